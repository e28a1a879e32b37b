/*
 * Computes the fields of a sample dungeon row from its index alone, and cuts a row file into views
 * of its records. The file begins with the number of records, and each record follows its own
 * length.
 */
#include "support/game/SampleRows.h"

#include <cstring>
#include <string>

namespace samples {

DungeonTable ExpectedDungeonRow(std::int32_t index)
{
    const std::string number = std::to_string(index);
    DungeonTable row;
    row.ID = 1000 + index;
    row.devName = index % 3 == 0 ? "" : "dev " + number;
    // Ten steps make a group: index 23 gives group 3, step 4.
    row.groupLevel = 1 + index / 10;
    row.stepLevel = 1 + index % 10;
    row.type = static_cast<DungeonTable::DungeonType>(index % 9);
    row.stageSceneName = "Stage_" + number;
    row.stageName = "[STAGE_" + number + "]";
    row.stageBgIconName = "bg";
    row.stageActorIconName = "bg";
    row.consumeID = 7;
    row.randomModuleID = -1;
    // Each fourth row, from index 0 on, leaves this field as constructed. Index 5 gets 65 in its
    // second entry.
    if (index % 4 != 0)
        row.starMissionCondition = {{0, 0, 0}, {60 + index, 1, 11}, {120, 2, 12}};
    row.useAdResurrection = 65535;
    row.infiniteType = DungeonTable::InfiniteType::InfiniteVertical;
    row.waveID = "Wave_" + number;
    row.playerModuleID = {{5, 2}};
    row.defenceModeLife = 20;
    row.targetDistanceLimit = 12.5f;
    row.inGamePlayerStatusID = "P";
    row.overrideEquipItemGrade = 255;
    row.validationGoldMultiplier = 1.1f;
    row.useCorePassiveOnly = index % 2 == 0;
    row.allResurrectionUse = true;
    row.gridCount = {10, 20};
    row.playerSpawnPoint = {2.7f, 3.9f};
    return row;
}

std::vector<std::span<const std::uint8_t>> SplitRows(std::span<const std::uint8_t> file)
{
    // Copied byte by byte, since records of odd length leave the next number unaligned.
    const auto numberAt = [file](std::size_t offset) {
        std::uint32_t number = 0;
        std::memcpy(&number, file.subspan(offset, sizeof(number)).data(), sizeof(number));
        return number;
    };
    std::vector<std::span<const std::uint8_t>> rows(numberAt(0));
    std::size_t offset = sizeof(std::uint32_t);
    // With two records of 3 and 5 bytes, the views begin at 8 and 15.
    for (std::span<const std::uint8_t>& row : rows) {
        row = file.subspan(offset + sizeof(std::uint32_t), numberAt(offset));
        offset += sizeof(std::uint32_t) + row.size();
    }
    return rows;
}

}
