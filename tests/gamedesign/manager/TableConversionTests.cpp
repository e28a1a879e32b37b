/*
 * Runs ConvertTables on small tables in a temporary folder, from text to row files and back, and
 * then holds the shipped content against the code that reads it. The conversion test expects a
 * full round trip to give the same text again. The two content tests only read: one compares the
 * list of tables with the files in the table folders, the other looks up the row type of each
 * table file and checks its header against that type.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Csv.h"
#include "gamedesign/manager/ParserUtil.h"
#include "gamedesign/manager/TableConversion.h"
#include "gamedesign/manager/TableNames.h"
#include "support/Folders.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using CorvexSDK::ConvertTables;

// The row mixes bracketed lists, names of enum values, a fraction and booleans. Its header and
// spelling must be just what the conversion writes, since the way back is compared as one whole
// text.
constexpr const char* Spawns = "ID,monsterID,waitingTime,spawnAreaKeys,circleAreaNumber,spawnType,lookPlayer,"
                               "lookCircleDirection,includeKillCount,ignoreNormalMonsterMaxCount\n"
                               "A,7,0.5,[A][B],[1][255],CircleArea,LookPlayerAxis,False,True,False\n";

TEST(TableConversion, ConvertsFoldersThereAndBack)
{
    const TemporaryDevice device;
    const std::filesystem::path folder = device.Folder();
    // Named like another table, but its folder counts.
    engine::ReplaceFile(folder / "csv/SpawnTable/DungeonTable.csv", Spawns);
    engine::ReplaceFile(folder / "csv/ItemTable/ItemMatTable.csv", "ID\n1\n");
    engine::ReplaceFile(folder / "csv/Notes.txt", "");
    // Three files lie in the folder, but the count is 2: Notes.txt is passed over without an
    // error.
    EXPECT_EQ(ConvertTables(folder / "csv", folder / "rows"), 2u);
    EXPECT_EQ(ConvertTables(folder / "rows", folder / "back"), 2u);
    EXPECT_EQ(engine::ReadTextFile(folder / "back/SpawnTable/DungeonTable.csv"), Spawns);
    EXPECT_EQ(ConvertTables(folder / "csv/ItemTable/ItemMatTable.csv", folder / "single"), 1u);
    EXPECT_TRUE(std::filesystem::exists(folder / "single/ItemMatTableBin.bytes"));

    EXPECT_THROW(ConvertTables(folder / "nowhere", folder / "rows"), engine::Error);
    // A csv file whose place and name belong to no table stops the conversion. It is written last
    // because it would make the earlier conversions of this folder throw too.
    engine::ReplaceFile(folder / "csv/NoTable.csv", "ID\n1\n");
    EXPECT_THROW(ConvertTables(folder / "csv", folder / "rows"), engine::Error);
}

// The game reads only those files of a folder that the list names.
TEST(Content, TheListNamesAllTablesInFolders)
{
    const std::filesystem::path tables = ContentFolder() / "tables";
    std::set<std::string> listed;
    // The first two cells of a line, joined without a separator, give a path relative to the table
    // folder.
    for (const engine::CsvRow& line :
         engine::SplitCsv(engine::ReadTextFile(ContentFolder() / "builtin/CSV/CsvList.txt")))
        listed.insert(line.at(0) + line.at(1));
    std::set<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        const std::string name = entry.path().lexically_relative(tables).generic_string();
        // Files directly in the table folder have no slash in their relative path and need no line
        // in the list; those below ItemTable are left out as well.
        if (entry.is_regular_file() && name.find('/') != std::string::npos && !name.starts_with("ItemTable/"))
            files.insert(name);
    }
    // Comparing whole sets finds both a file that the list forgot and a listed name without a
    // file.
    EXPECT_EQ(listed, files);
}

// A table without its file is an error line at its first look-up.
TEST(Content, EveryTableHasAFileWithKnownColumns)
{
    const CorvexSDK::TableNames names;
    std::set<const engine::RecordType*> tables;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / "tables")) {
        if (!entry.is_regular_file())
            continue;
        // The type is looked up by folder and file name without the extension.
        const engine::RecordType& type = names.RowTypeOf(entry.path().parent_path() / entry.path().stem());
        // Several files may share one type. The set counts it once, so that its size can be
        // compared with the number of known tables.
        tables.insert(&type);
        const std::vector<engine::CsvRow> lines = engine::SplitCsv(engine::ReadTextFile(entry.path()));
        for (const std::string& column : lines.at(0))
            EXPECT_TRUE(CorvexSDK::ParserUtil::HasField(type, column)) << entry.path() << ": " << column;
    }
    EXPECT_EQ(tables.size(), names.Count());
}

}
