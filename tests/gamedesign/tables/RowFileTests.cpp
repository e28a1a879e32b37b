/*
 * Reads row files from the test data into records and writes records back, to pin down the binary
 * format in both directions. SplitRows cuts a file into one stream per row, which the reader fills
 * into a record by its description. Further tests compare written bytes with stored ones, read a
 * row whose class has changed, and feed in cut and spoiled streams, which may fail only with
 * engine::Error.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Nrbf.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "support/Folders.h"
#include "support/game/SampleRows.h"

#include <gmock/gmock.h>

#include <algorithm>

namespace {

using testing::ElementsAre;
using testing::Pair;
using Bytes = std::vector<std::uint8_t>;

// The same row of a later version.
struct LaterGuildLevelTable
{
    // The extra list comes first and the shared members stand in another order, so a reader that
    // went by position would fill the wrong ones. The values match those of the row in
    // MatchesMembersByName.
    std::vector<std::int16_t> added{1, 2, 3};
    std::int64_t playerModuleID = 501;
    std::int32_t ID = 1;
    std::uint8_t maxMember = 30;
};
ENGINE_RECORD(LaterGuildLevelTable);

// The description carries the name of the other class, so the stream looks like one of its rows.
ENGINE_DESCRIBE(LaterGuildLevelTable, "GuildLevelTable")
{
    ENGINE_MEMBERS(added, playerModuleID, ID, maxMember);
}

Bytes ReadRowFile(std::string_view name)
{
    return engine::ReadFile(TestDataFolder() / "rows" / name);
}

TEST(RowFile, ReadsStageRowsOfAnotherRuntime)
{
    const Bytes file = ReadRowFile("DungeonTableBin.bytes");
    const auto rows = samples::SplitRows(file);
    ASSERT_EQ(rows.size(), 40u);
    // One reader takes all rows, so anything that it keeps from one row must not disturb the next.
    engine::NrbfReader reader;
    for (std::int32_t index = 0; index < 40; ++index) {
        SCOPED_TRACE(index);
        DungeonTable row;
        row.monsterModuleID = {{1, 1}}; // null in the file, which empties it
        reader.Read(rows[index], engine::RecordOf<DungeonTable>(), &row);
        // Halfway through, the reader is replaced by its own copy, and the temporary is gone
        // afterwards. The remaining rows show that a copy stands on its own and keeps no pointer
        // into the object it came from.
        if (index == 20)
            reader = engine::NrbfReader(reader);

        const DungeonTable expected = samples::ExpectedDungeonRow(index);
        // The written bytes cover all described columns at once. The checks below name single
        // columns, which also catches a mistake that writing would make on both sides alike.
        EXPECT_EQ(engine::WriteNrbf(row), engine::WriteNrbf(expected));
        EXPECT_EQ(row.ID, expected.ID);
        EXPECT_EQ(row.type, expected.type);
        EXPECT_EQ(row.starMissionCondition.size(), expected.starMissionCondition.size());
        EXPECT_EQ(row.gridCount, expected.gridCount);
        EXPECT_TRUE(row.monsterModuleID.empty());
    }
}

TEST(RowFile, ReadsRowsWhoseKeyIsAText)
{
    const Bytes file = ReadRowFile("GlobalRuleTableBin.bytes");
    std::vector<std::pair<std::string, std::int32_t>> rules;
    for (const auto stream : samples::SplitRows(file)) {
        const auto row = engine::ReadNrbf<GlobalRuleTable>(stream);
        rules.emplace_back(row.ID, row.value);
    }
    // The last pair tests a key outside ASCII and the smallest 32-bit number.
    EXPECT_THAT(rules, ElementsAre(Pair("DAILY_RESET_TIME", 4), Pair("STAMINA_MAX", 30),
                                   Pair("STAMINA_REGEN_INTERVAL", -600), Pair("규칙", -2147483648)));
}

TEST(RowFile, ReadsTextsWithRepetitionsAndNulls)
{
    const Bytes file = ReadRowFile("SpawnTableBin.bytes");
    const auto row = engine::ReadNrbf<SpawnTable>(samples::SplitRows(file)[0]);
    EXPECT_EQ(row.ID, "A");
    EXPECT_EQ(row.monsterID, 7);
    EXPECT_EQ(row.waitingTime, 0.5f);
    // A std::string cannot be null, so an absent text can only appear as an empty one. The two
    // empty entries must keep their places, or "B" would move forward.
    EXPECT_THAT(row.spawnAreaKeys, ElementsAre("A", "", "", "B", "B"));
    EXPECT_THAT(row.circleAreaNumber, ElementsAre(1, 255));
    EXPECT_EQ(row.spawnType, SpawnTable::ESpawnType::CircleArea);
    EXPECT_EQ(row.lookPlayer, SpawnTable::ELookPlayerType::LookPlayerAxis);
    EXPECT_FALSE(row.lookCircleDirection);
    EXPECT_TRUE(row.includeKillCount);
    EXPECT_FALSE(row.ignoreNormalMonsterMaxCount);
}

TEST(RowFile, WritesWhatTheOtherRuntimeWrites)
{
    const Bytes file = ReadRowFile("ItemEquipGradeTableBin.bytes");
    const auto original = samples::SplitRows(file)[0];
    const auto row = engine::ReadNrbf<ItemEquipGradeTable>(original);
    EXPECT_EQ(row.ID, 100);
    EXPECT_EQ(row.enhanceStatusRate, 250);
    EXPECT_EQ(row.statusType, Tarnwick::EActorStatusType::CriticalRate);
    EXPECT_EQ(row.upCostType, Tarnwick::EUpCostType::ConsumeID);
    EXPECT_EQ(row.startModule.at(0).ID, 77);
    ASSERT_EQ(row.modules.size(), 2u);
    EXPECT_EQ(row.modules[1].ID, 6);
    EXPECT_EQ(row.modules[1].Level, 3);
    EXPECT_EQ(row.moduleRandomID, -3);

    // All bytes are the same but for the library's name.
    const Bytes written = engine::WriteNrbf(row);
    // The stream header takes 17 bytes, the kind of the library record 1 and its number 4, which
    // makes 22.
    const std::size_t nameAt = 22; // behind the header of the stream and the number of the library
    const auto behindName = [](std::span<const std::uint8_t> stream) {
        // The byte at 22 holds the length of the name, and the name starts at 23. A length of 10
        // therefore continues at 33. One byte is enough for names of up to 127 bytes.
        return Bytes(stream.begin() + nameAt + 1 + stream[nameAt], stream.end());
    };
    EXPECT_EQ(behindName(written), behindName(original));
}

TEST(RowFile, MatchesMembersByName)
{
    GuildLevelTable row;
    row.ID = 1;
    row.maxMember = 30;
    row.playerModuleID = 501;
    const Bytes written = engine::WriteNrbf(row);
    EXPECT_EQ(written.size(), 126u);

    // The unknown list is skipped and the other members are found by name. Written again, the row
    // must give the same bytes as one that never had the list.
    const auto later = engine::ReadNrbf<GuildLevelTable>(engine::WriteNrbf(LaterGuildLevelTable()));
    EXPECT_EQ(engine::WriteNrbf(later), written);
}

TEST(RowFile, DamagedRowsFailCleanly)
{
    const Bytes file = ReadRowFile("SpawnTableBin.bytes");
    const auto row = samples::SplitRows(file)[0];
    // Each shorter length is tried, from the empty stream to one that lacks just the last byte.
    // None may pass as a complete row.
    for (std::size_t size = 0; size < row.size(); ++size) {
        const Bytes cut(row.begin(), row.begin() + size); // its own block, so that reading behind it is seen
        EXPECT_THROW(engine::ReadNrbf<SpawnTable>(cut), engine::Error) << size;
    }
    int failures = 0;
    for (std::size_t index = 0; index < row.size(); ++index) {
        Bytes spoiled(row.begin(), row.end());
        // One byte is spoiled at a time, in a fresh copy. Some changes still give a readable row,
        // for example inside a text, so returning normally is allowed; another kind of exception
        // would leave the loop and fail the test.
        spoiled[index] = 0xFF;
        try {
            engine::ReadNrbf<SpawnTable>(spoiled);
        } catch (const engine::Error&) {
            ++failures;
        }
    }
    // The lower bound makes sure that damage is really noticed and not just read over.
    EXPECT_GT(failures, 100);
}

// Everything that the format offers besides what rows use, in members that nobody wants; "ID" comes last.
}
