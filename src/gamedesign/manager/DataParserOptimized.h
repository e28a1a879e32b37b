#pragma once

#include "gamedesign/manager/RowBatch.h"

#include <cstdint>
#include <filesystem>
#include <span>
#include <string>
#include <string_view>

namespace CorvexSDK {

// Reads and writes the row files of the design tables. A row file holds the number of its rows as 32 bits, then for
// each row its length as 32 bits and a binary record. Authors write tables as CSV.
class DataParserOptimized
{
public:
    static constexpr std::string_view FileEnding = "Bin.bytes";

    // From the asset of a table's stored name. A missing or damaged one is an error line and gives no rows.
    static ParsedRows Parse(std::string_view filename, const engine::RecordType& type);

    // Throws Error for a file that is damaged, goes on after its last row or holds rows of another class.
    // There is no cipher for row files: `decrypt` is an error line and gives no rows.
    static ParsedRows ParseFromBin(std::span<const std::uint8_t> file, const engine::RecordType& type,
                                   bool decrypt = false);

    // Makes the row file of a CSV text, `folder/filename` with the ending of row files. A cell that cannot be read is
    // an error line and leaves its column at the default. `encrypt` is an error line and makes no file.
    static ParsedRows ParseFromBuffer(std::string_view filename, std::string_view csv, const engine::RecordType& type,
                                      const std::filesystem::path& folder, bool encrypt = false);
    // The CSV text that gives these rows. Throws Error for a row that no CSV can express.
    static std::string WriteCsv(const StoredRows& rows, const engine::RecordType& type);
};

}
