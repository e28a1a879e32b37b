#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Csv.h"
#include "gamedesign/manager/TableConversion.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

#include <set>

namespace {

using CorvexSDK::ConvertTables;

constexpr const char* Spawns = "ID,monsterID,waitingTime,spawnAreaKeys,circleAreaNumber,spawnType,lookPlayer,"
                               "lookCircleDirection,includeKillCount,ignoreNormalMonsterMaxCount\n"
                               "A,7,0.5,[A][B],[1][255],CircleArea,LookPlayerAxis,False,True,False\n";

TEST(TableConversion, ConvertsFoldersThereAndBack)
{
    const TemporaryDevice device;
    const std::filesystem::path folder = device.Folder();
    engine::ReplaceFile(folder / "csv/SpawnTable/First.csv", Spawns);
    engine::ReplaceFile(folder / "csv/ItemTable/ItemMatTable.csv", "ID\n1\n");
    engine::ReplaceFile(folder / "csv/Notes.txt", "");
    EXPECT_EQ(ConvertTables(folder / "csv", folder / "rows"), 2u);
    EXPECT_EQ(ConvertTables(folder / "rows", folder / "back"), 2u);
    EXPECT_EQ(engine::ReadTextFile(folder / "back/SpawnTable/First.csv"), Spawns);
    EXPECT_EQ(ConvertTables(folder / "csv/ItemTable/ItemMatTable.csv", folder / "single"), 1u);
    EXPECT_TRUE(std::filesystem::exists(folder / "single/ItemMatTableBin.bytes"));

    engine::ReplaceFile(folder / "csv/NoTable.csv", "ID\n1\n");
    EXPECT_THROW(ConvertTables(folder / "csv", folder / "rows"), engine::Error);
}

// The game reads only those files of a folder that the list names.
TEST(Content, TheListNamesAllTablesInFolders)
{
    const std::filesystem::path tables = CONTENT_FOLDER "/tables";
    std::set<std::string> listed;
    for (const engine::CsvRow& line : engine::SplitCsv(engine::ReadTextFile(CONTENT_FOLDER "/builtin/CSV/CsvList.txt")))
        listed.insert(line.at(0) + line.at(1));
    std::set<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(tables)) {
        const std::string name = entry.path().lexically_relative(tables).generic_string();
        if (entry.is_regular_file() && name.find('/') != std::string::npos && !name.starts_with("ItemTable/"))
            files.insert(name);
    }
    EXPECT_EQ(listed, files);
}

}
