#pragma once

#include "engine/FunctionRef.h"
#include "engine/Record.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Design tables as their authors write them: the first line names the members, each further line is one record.

// The cells of one line; doubled quotes stay doubled.
std::vector<std::string_view> SplitCsvLine(std::string_view line);

using CsvRow = std::vector<std::string>;

// The header and the records; lines whose first cell is empty are left out. Doubled quotes become single ones.
std::vector<CsvRow> SplitCsv(std::string_view text);

// "MaxHp" names the member maxHp, "ID" stays "ID". Throws Error for a name of a single character.
std::string CsvMemberName(std::string_view column);

// Converts one text into a default-constructed value. Lists are "[1][2]", or "[1,5][2,6]" for records, whose members
// follow in their order; vectors are "(1,2)". Throws Error, and then leaves the value unspecified.
void ReadCsvCell(std::string_view cell, const ValueType& type, void* value);

struct CsvProblem
{
    std::string_view message;
    std::string_view member;
    std::string_view cell;
};

// Fills a default-constructed record. Empty cells and unknown columns are passed over; a bad cell is reported and
// leaves its member as it was.
void ReadCsvRecord(std::span<const std::string> header, std::span<const std::string> cells, const RecordType& type,
                   void* record, FunctionRef<void(const CsvProblem&)> report);

CsvRow CsvHeader(const RecordType& type);
// The cells that read as this record. Throws Error for a record that no cells can express.
CsvRow WriteCsvRecord(const RecordType& type, const void* record);
// One line, without its line feed. Throws Error for cells that would not read back from it.
std::string JoinCsvLine(std::span<const std::string> cells);

}
