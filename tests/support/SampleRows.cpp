/*
 * Describes the table records, builds the rows that the tests expect and cuts a row file into its
 * records. ReadFile gives the bytes and SplitRows gives views into them, so a test keeps the bytes
 * while it reads rows from the views. ExpectedDungeonRow computes the same row from its number,
 * for comparison with what was read.
 */
#include "support/SampleRows.h"

#include <cstring>
#include <fstream>
#include <iterator>
#include <stdexcept>

namespace samples {

ENGINE_DESCRIBE(DungeonTableBase, "DungeonTableBase")
{
    ENGINE_MEMBERS(ID);
}

ENGINE_DESCRIBE(DungeonTable::StarValue, "DungeonTable+StarValue")
{
    ENGINE_MEMBERS(Time, Star, RewardID);
}

ENGINE_DESCRIBE(DungeonTable::ClearRewardValue, "DungeonTable+ClearRewardValue")
{
    ENGINE_MEMBERS(Time, RewardID);
}

ENGINE_DESCRIBE(DungeonTable::Module, "DungeonTable+Module")
{
    ENGINE_MEMBERS(ID, Level);
}

ENGINE_DESCRIBE(DungeonTable, "DungeonTable")
{
    // The ID lives in the base record, so it is described there and not listed again below.
    record.Base<DungeonTableBase>();
    ENGINE_MEMBERS(devName, groupLevel, stepLevel, type, stageSceneName, stageName, stageBgIconName, stageActorIconName,
                   consumeID, randomModuleID, starMissionCondition, baseRewardID, clearRewardID, useAdResurrection,
                   infiniteType, waveID, firstClearRewardID, timeOfDayKey, playerModuleID, monsterModuleID,
                   defenceModeLife, targetDistanceLimit, inGamePlayerStatusID, overrideEquipItemGrade,
                   overrideEquipItemLevel, validationMonsterKillCount, validationGoldMultiplier,
                   validationCandyMultiplier, useCorePassiveOnly, overrideOutGameHeroLevel, allResurrectionUse);
    ENGINE_MEMBER_AS(gridCount, "gridCount", "_gridCount_");
    ENGINE_MEMBER_AS(playerSpawnPoint, "playerSpawnPoint", "_playerSpawnPoint_");
}

// Members that are not set here keep their defaults from the struct, and a test expects those as
// well. Row 13 has ID 1013, group 2, step 4, type 13 % 9 = 4, which is TempType2, and a devName of
// "dev 13".
DungeonTable ExpectedDungeonRow(std::int32_t index)
{
    const std::string number = std::to_string(index);
    DungeonTable row;
    row.ID = 1000 + index;
    // Every third row has an empty text, row 0 included.
    row.devName = index % 3 == 0 ? "" : "dev " + number;
    // Ten steps make a group: row 9 is group 1, step 10, and row 10 is group 2, step 1.
    row.groupLevel = 1 + index / 10;
    row.stepLevel = 1 + index % 10;
    row.type = static_cast<DungeonTable::DungeonType>(index % 9);
    row.stageSceneName = "Stage_" + number;
    row.stageName = "[STAGE_" + number + "]";
    row.stageBgIconName = "bg";
    row.stageActorIconName = "bg";
    row.consumeID = 7;
    row.randomModuleID = -1;
    // Rows 0, 4, 8 and so on keep an empty list; the others start with an element of zeros, so
    // both cases are met.
    if (index % 4 != 0)
        row.starMissionCondition = {{0, 0, 0}, {60 + index, 1, 11}, {120, 2, 12}};
    // The largest value of 16 bits, which a signed reading would turn into -1.
    row.useAdResurrection = 65535;
    row.infiniteType = DungeonTable::InfiniteType::InfiniteVertical;
    row.waveID = "Wave_" + number;
    row.playerModuleID = {{5, 2}};
    row.defenceModeLife = 20;
    row.targetDistanceLimit = 12.5f;
    row.inGamePlayerStatusID = "P";
    // The largest value of 8 bits.
    row.overrideEquipItemGrade = 255;
    row.validationGoldMultiplier = 1.1f;
    row.useCorePassiveOnly = index % 2 == 0;
    row.allResurrectionUse = true;
    row.gridCount = {10, 20};
    row.playerSpawnPoint = {2.7f, 3.9f};
    return row;
}

std::vector<std::uint8_t> ReadFile(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file)
        throw std::runtime_error("cannot open " + path.string());
    // The stream iterators copy each byte as it is, white space included; an empty file gives an
    // empty vector.
    return {std::istreambuf_iterator<char>(file), {}};
}

// The file is a count of rows, then for each row its size and its bytes, with numbers of 32 bits.
// With two rows of 3 and 5 bytes, the sizes lie at offsets 4 and 11 and the rows at 8 and 15.
// Counts and sizes are used as they stand, so the file must be whole.
std::vector<std::span<const std::uint8_t>> SplitRows(std::span<const std::uint8_t> file)
{
    const auto numberAt = [file](std::size_t offset) {
        std::uint32_t number = 0;
        // A row can have any length, so a number may lie at an offset that is not a multiple of 4;
        // copying the bytes allows that.
        std::memcpy(&number, file.subspan(offset, sizeof(number)).data(), sizeof(number));
        return number;
    };
    std::vector<std::span<const std::uint8_t>> rows(numberAt(0));
    std::size_t offset = sizeof(std::uint32_t);
    for (std::span<const std::uint8_t>& row : rows) {
        row = file.subspan(offset + sizeof(std::uint32_t), numberAt(offset));
        // Uses the size of the row just cut, so it must come after the assignment.
        offset += sizeof(std::uint32_t) + row.size();
    }
    return rows;
}

}
