/*
 * Converts one file, or each table file of a folder, in the direction that its ending asks for.
 * The name without ending leads to the table through TableNames, the table to the record type, and
 * with that type DataParserOptimized reads and writes the rows. One set of table names serves the
 * whole run.
 */
#include "gamedesign/manager/TableConversion.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/manager/TableNames.h"

#include <algorithm>
#include <string>
#include <vector>

namespace CorvexSDK {

namespace {

constexpr std::string_view CsvEnding = ".csv";

// Changes the name only when the ending fits, so another ending can be tried after a failure.
bool TakeEnding(std::string& name, std::string_view ending)
{
    if (!name.ends_with(ending))
        return false;
    name.resize(name.size() - ending.size());
    return true;
}

// The relative name has the file's ending. False when that is none of a table.
bool Convert(const std::filesystem::path& file, std::string relativeName, const std::filesystem::path& targetFolder,
             const TableNames& tables)
{
    const bool isCsv = TakeEnding(relativeName, CsvEnding);
    if (!isCsv && !TakeEnding(relativeName, DataParserOptimized::FileEnding))
        return false;
    // Made absolute because the table may be known from the folder's name, which a bare file name
    // such as "a.csv" would not show.
    const std::filesystem::path folder = std::filesystem::absolute(file).lexically_normal().parent_path();
    const engine::RecordType& type = tables.RowTypeOf(folder / std::filesystem::path(relativeName).filename());
    if (isCsv) {
        DataParserOptimized::ParseFromBuffer(relativeName, engine::ReadTextFile(file), type, targetFolder);
    } else {
        // Stays alive through the writing, since the row pointers lead into its memory.
        const ParsedRows parsed = DataParserOptimized::ParseFromBin(engine::ReadFile(file), type);
        engine::ReplaceFile(targetFolder / (relativeName + std::string(CsvEnding)),
                            DataParserOptimized::WriteCsv(parsed.rows, type));
    }
    return true;
}

std::vector<std::filesystem::path> FilesIn(const std::filesystem::path& folder)
{
    // The list is complete before the first conversion, so results written below the source folder
    // are not picked up in the same run. Sorting makes the order independent of the file system.
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file())
            files.push_back(entry.path());
    }
    std::ranges::sort(files);
    return files;
}

}

std::size_t ConvertTables(const std::filesystem::path& source, const std::filesystem::path& targetFolder)
{
    const TableNames tables;
    const auto convert = [&](const std::filesystem::path& file, const std::filesystem::path& relativeName) {
        try {
            return Convert(file, relativeName.generic_string(), targetFolder, tables);
        } catch (const engine::Error& error) {
            // Puts the file's name in front of the message. The first such error ends the run;
            // files converted before it stay written.
            throw engine::Error(file.string() + ": " + error.what());
        }
    };
    if (!std::filesystem::is_directory(source)) {
        // A single file of another kind is an error, while in a folder such files are passed over
        // and not counted.
        if (!convert(source, source.filename()))
            throw engine::Error(source.string() + " is no folder, CSV file or row file");
        return 1;
    }
    std::size_t count = 0;
    for (const std::filesystem::path& file : FilesIn(source))
        count += convert(file, file.lexically_relative(source)) ? 1 : 0;
    return count;
}

}
