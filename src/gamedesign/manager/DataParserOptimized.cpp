#include "gamedesign/manager/DataParserOptimized.h"

#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/ParallelRanges.h"
#include "engine/formats/Csv.h"
#include "engine/formats/Nrbf.h"
#include "engine/text/Format.h"
#include "engine/text/Pieces.h"
#include "kit/util/AssetLoader.h"

#include <algorithm>
#include <cstring>
#include <utility>

namespace CorvexSDK {

namespace {

using Record = std::span<const std::uint8_t>;

constexpr std::size_t LengthSize = 4;
constexpr std::size_t RowsPerBatch = 32;
constexpr float SlowSeconds = 1;
constexpr std::string_view NoCipher = "row files cannot be enciphered";

// Takes a number of rows or bytes from the front.
std::size_t TakeLength(Record& file)
{
    std::int32_t length = 0;
    if (file.size() < LengthSize)
        throw engine::Error("the file ends too early");
    std::memcpy(&length, file.data(), LengthSize);
    if (length < 0)
        throw engine::Error("the length " + std::to_string(length) + " is negative");
    file = file.subspan(LengthSize);
    return static_cast<std::size_t>(length);
}

std::vector<Record> SplitRecords(Record file)
{
    const std::size_t count = TakeLength(file);
    if (count > file.size() / LengthSize)
        throw engine::Error("the file is too short for " + std::to_string(count) + " rows");
    std::vector<Record> records;
    records.reserve(count);
    while (records.size() < count) {
        const std::size_t length = TakeLength(file);
        if (length > file.size())
            throw engine::Error("row " + std::to_string(records.size() + 1) + " goes beyond the end");
        records.push_back(file.first(length));
        file = file.subspan(length);
    }
    if (!file.empty())
        throw engine::Error(std::to_string(file.size()) + " bytes follow the last row");
    return records;
}

void AppendLength(std::vector<std::uint8_t>& file, std::size_t length)
{
    const auto number = static_cast<std::int32_t>(length);
    const auto* bytes = reinterpret_cast<const std::uint8_t*>(&number);
    file.insert(file.end(), bytes, bytes + LengthSize);
}

std::vector<std::uint8_t> WriteBin(const StoredRows& rows, const engine::RecordType& type)
{
    std::vector<std::uint8_t> file;
    AppendLength(file, rows.size());
    for (const void* row : rows) {
        const std::vector<std::uint8_t> record = engine::WriteNrbf(type, row);
        AppendLength(file, record.size());
        file.insert(file.end(), record.begin(), record.end());
    }
    return file;
}

}

ParsedRows DataParserOptimized::Parse(std::string_view filename, const engine::RecordType& type)
{
    const double start = engine::Time::Real();
    const std::shared_ptr<const engine::Bytes> file = AssetLoader::LoadGameDesignDataBin(filename);
    if (!file) {
        engine::Log::Error("fail to load bin file - " + std::string(filename));
        return {};
    }
    ParsedRows parsed;
    try {
        parsed = ParseFromBin(*file, type);
    } catch (const engine::Error& error) {
        engine::Log::Error("damaged bin file - " + std::string(filename) + ": " + error.what());
    }
    const auto seconds = static_cast<float>(engine::Time::Real() - start);
    if (seconds > SlowSeconds)
        engine::Log::Information(engine::Format("<color=cyan>[load {0}]</color> ► {1} sec", filename, seconds));
    return parsed;
}

ParsedRows DataParserOptimized::ParseFromBin(std::span<const std::uint8_t> file, const engine::RecordType& type,
                                             bool decrypt)
{
    if (decrypt) {
        engine::Log::Error(NoCipher);
        return {};
    }
    const std::vector<Record> records = SplitRecords(file);
    ParsedRows parsed;
    if (records.empty())
        return parsed;
    parsed.rows.resize(records.size());
    for (std::size_t begin = 0; begin < records.size(); begin += RowsPerBatch)
        parsed.memory.emplace_back(type, std::min(RowsPerBatch, records.size() - begin));

    const auto readBatch = [&](std::size_t begin, std::size_t end, engine::NrbfReader& reader) {
        RowBatch& batch = parsed.memory[begin / RowsPerBatch];
        for (std::size_t index = begin; index < end; ++index) {
            void* row = batch.Add();
            reader.Read(records[index], type, row);
            parsed.rows[index] = row;
        }
    };
    engine::NrbfReader reader;
    const std::size_t firstEnd = std::min(RowsPerBatch, records.size());
    readBatch(0, firstEnd, reader);
    // By now the reader knows the rows' class headers, and so do its copies.
    engine::ParallelRanges(records.size() - firstEnd, RowsPerBatch, [&](std::size_t begin, std::size_t end) {
        engine::NrbfReader copy = reader;
        readBatch(firstEnd + begin, firstEnd + end, copy);
    });
    return parsed;
}

ParsedRows DataParserOptimized::ParseFromBuffer(std::string_view filename, std::string_view csv,
                                                const engine::RecordType& type, const std::filesystem::path& folder,
                                                bool encrypt)
{
    if (encrypt) {
        engine::Log::Error(NoCipher);
        return {};
    }
    const std::vector<engine::CsvRow> lines = engine::SplitCsv(csv.substr(0, csv.find_last_not_of(engine::Blanks) + 1));
    if (lines.empty())
        throw engine::Error(std::string(filename) + ": the line with the column names is missing");
    ParsedRows parsed;
    RowBatch& batch = parsed.memory.emplace_back(type, lines.size() - 1);
    for (std::size_t line = 1; line < lines.size(); ++line) {
        void* row = batch.Add();
        engine::ReadCsvRecord(lines[0], lines[line], type, row, [&](const engine::CsvProblem& problem) {
            engine::Log::Error(engine::Format("{0}({1})-{2}-{3} at line {4}", problem.message, problem.member,
                                              problem.cell, type.Name(), line + 1));
        });
        parsed.rows.push_back(row);
    }
    engine::ReplaceFile(folder / (std::string(filename) + std::string(FileEnding)), WriteBin(parsed.rows, type));
    return parsed;
}

std::string DataParserOptimized::WriteCsv(const StoredRows& rows, const engine::RecordType& type)
{
    std::string csv = engine::JoinCsvLine(engine::CsvHeader(type)) + "\n";
    for (const void* row : rows)
        csv += engine::JoinCsvLine(engine::WriteCsvRecord(type, row)) + "\n";
    return csv;
}

}
