/*
 * Checks the binary row files that are made from CSV tables: the way there and back, the order of
 * rows, the report of bad cells and the refusal of damaged bytes. The fixture converts CSV text on
 * a temporary device and returns the bytes of the file. The cases parse these bytes with the
 * record type of the row and look at the rows or at the faults.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "gamedesign/manager/DataParserOptimized.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/StringFilterTable.h"
#include "support/Folders.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

#include <string>
#include <vector>

namespace {

using CorvexSDK::DataParserOptimized;
using testing::ElementsAre;

class RowFiles : public testing::Test
{
protected:
    TemporaryDevice device;

    template <class Row>
    std::vector<std::uint8_t> Convert(std::string_view csv) const
    {
        // The name is a path below the device's folder, and the file gets the ending "Bin.bytes"
        // in place of an extension.
        DataParserOptimized::ParseFromBuffer("Folder/Table", csv, engine::RecordOf<Row>(), device.Folder());
        return engine::ReadFile(device.Folder() / "Folder/TableBin.bytes");
    }
};

// The rows are untyped pointers, so Row has to be the type that the file was parsed with; the cast
// does not check it. An index past the end throws.
template <class Row>
const Row& RowAt(const CorvexSDK::ParsedRows& parsed, std::size_t index)
{
    return *static_cast<const Row*>(parsed.rows.at(index));
}

TEST_F(RowFiles, AreMadeFromCsvAndBack)
{
    const std::string csv = "ID,needGuildEXP,maxMember,playerModuleID\n1,0,30,501\n";
    const std::vector<std::uint8_t> file = Convert<GuildLevelTable>(csv);
    // The file starts with two little-endian numbers of four bytes each, 1 and 0x7E = 126. The
    // second is the length of what follows: 8 + 126 = 134.
    EXPECT_EQ(file.size(), 134u);
    EXPECT_THAT(std::vector(file.begin(), file.begin() + 8), ElementsAre(1, 0, 0, 0, 0x7E, 0, 0, 0));
    const auto& type = engine::RecordOf<GuildLevelTable>();
    const CorvexSDK::ParsedRows parsed = DataParserOptimized::ParseFromBin(file, type);
    EXPECT_EQ(RowAt<GuildLevelTable>(parsed, 0).playerModuleID, 501);
    EXPECT_EQ(DataParserOptimized::WriteCsv(parsed.rows, type), csv);
}

TEST_F(RowFiles, KeepTheOrderOfManyRows)
{
    // The texts are 1 to 301 characters long, so rows differ in size and a mix-up between
    // neighbours shows.
    const auto textOf = [](int id) { return std::string(id % 7 * 50 + 1, 'x'); };
    std::string csv = "ID,KO\n";
    for (int id = 0; id < 100; ++id)
        csv += std::to_string(id) + "," + textOf(id) + "\n";
    const std::vector<std::uint8_t> file = Convert<StringFilterTable>(csv);
    const CorvexSDK::ParsedRows parsed = DataParserOptimized::ParseFromBin(file, engine::RecordOf<StringFilterTable>());
    ASSERT_EQ(parsed.rows.size(), 100u);
    for (int id = 0; id < 100; ++id) {
        EXPECT_EQ(RowAt<StringFilterTable>(parsed, id).ID, id);
        EXPECT_EQ(RowAt<StringFilterTable>(parsed, id).KO, textOf(id));
    }
}

TEST_F(RowFiles, BadCellsAreReportedWithTheirPlace)
{
    const std::vector<std::uint8_t> file =
        Convert<GuildLevelTable>("ID,MaxMember,x,nothing\n1,many,3,4\n,5\n2,40\n \n");
    const CorvexSDK::ParsedRows parsed = DataParserOptimized::ParseFromBin(file, engine::RecordOf<GuildLevelTable>());
    ASSERT_EQ(parsed.rows.size(), 2u);
    EXPECT_EQ(RowAt<GuildLevelTable>(parsed, 0).maxMember, 0);
    EXPECT_EQ(RowAt<GuildLevelTable>(parsed, 1).maxMember, 40);
    EXPECT_THAT(TakeFaults(), ElementsAre(testing::EndsWith("(maxMember)-many-GuildLevelTable at line 2"),
                                          testing::EndsWith("(x)-3-GuildLevelTable at line 2")));
}

TEST_F(RowFiles, AreNeverEnciphered)
{
    const auto& type = engine::RecordOf<GuildLevelTable>();
    const std::vector<std::uint8_t> file = Convert<GuildLevelTable>("ID\n1\n");
    // With the last argument true both directions refuse: each leaves a fault and returns no rows,
    // and no file is written.
    EXPECT_TRUE(DataParserOptimized::ParseFromBin(file, type, true).rows.empty());
    EXPECT_TRUE(DataParserOptimized::ParseFromBuffer("Secret", "ID\n1\n", type, device.Folder(), true).rows.empty());
    EXPECT_FALSE(std::filesystem::exists(device.Folder() / "SecretBin.bytes"));
    EXPECT_EQ(TakeFaults().size(), 2u);
}

TEST(DamagedRowFiles, AreRefusedOrReadButNeverLeft)
{
    const std::vector<std::uint8_t> file = engine::ReadFile(TestDataFolder() / "rows/SpawnTableBin.bytes");
    const auto& type = engine::RecordOf<SpawnTable>();
    // An engine::Error counts as no rows; any other exception escapes and fails the test.
    const auto read = [&type](const std::vector<std::uint8_t>& bytes) {
        try {
            return DataParserOptimized::ParseFromBin(bytes, type).rows.size();
        } catch (const engine::Error&) {
            return std::size_t{0};
        }
    };
    EXPECT_EQ(read(file), 1u);
    // Each shorter beginning of the file has to give no rows, down to the empty one.
    for (std::size_t size = 0; size < file.size(); ++size)
        EXPECT_EQ(read({file.begin(), file.begin() + static_cast<std::ptrdiff_t>(size)}), 0u) << size;
    for (std::size_t index = 0; index < file.size(); ++index) {
        std::vector<std::uint8_t> damaged = file;
        // The changed byte may belong to a value rather than to the structure, so one row is as
        // acceptable as none.
        damaged[index] = 0xFF;
        EXPECT_LE(read(damaged), 1u);
    }
    // Bytes written for one table are refused when read as rows of another.
    EXPECT_THROW(DataParserOptimized::ParseFromBin(file, engine::RecordOf<ItemEquipGradeTable>()), engine::Error);
    // Zeros are not a table without rows.
    EXPECT_THROW(DataParserOptimized::ParseFromBin(std::vector<std::uint8_t>(file.size()), type), engine::Error);
}

}
