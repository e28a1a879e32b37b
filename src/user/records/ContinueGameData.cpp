/*
 * Describes the saved battle and its nested records to the engine by their members, turns the
 * dungeon's closing time into a storable form and back, and decides whether a record may be
 * resumed. The optional closing time is kept as a flag with a text beside it, and From and Parse
 * must agree on that pair.
 */
#include "user/records/ContinueGameData.h"

#include "engine/Device.h"
#include "user/convert/StringConvert.h"

ENGINE_DESCRIBE(ContinueGameData::DungeonScheduleInfo, "ContinueGameData+DungeonScheduleInfo")
{
    ENGINE_MEMBERS(hasDungeonCloseTime, dungeonCloseTime);
}

ENGINE_DESCRIBE(ContinueGameData::ModuleSelectInfo, "ContinueGameData+ModuleSelectInfo")
{
    ENGINE_MEMBERS(moduleSelections, selectedIndex);
}

ENGINE_DESCRIBE(ContinueGameData::DungeonOverrideInfo, "ContinueGameData+DungeonOverrideInfo")
{
    ENGINE_MEMBERS(useGlobalMonsterLevel, globalMonsterLevel);
}

ENGINE_DESCRIBE(ContinueGameData, "ContinueGameData")
{
    ENGINE_MEMBERS(dungeonScheduleInfo, groupLevel, stepLevel, stageID, gold, exp, level, remainADResurrection,
                   remainStatusResurrection, wave, remainReroll, modules, lastRequestModule, passiveModuleIds,
                   killCountPerStage, killCountPerGoldRushStage, uniqueToken, timeLimit, playTime, totalKillCount,
                   killCount, saveCount, maxHitCount, currentPlayerHP, powerUpPodIDs, defenceModeLife,
                   consumedItemIDToCount, monsterIDToGroggyCount, monsterIDToKillCountPerStage,
                   monsterIDToKillCountPerGoldRushStage, dungeonOverrideInfo, guildLevel, version);
}

ContinueGameData::DungeonScheduleInfo
ContinueGameData::DungeonScheduleInfo::From(const Tarnwick::DungeonScheduleInfo& schedule)
{
    // Without a closing time the flag stays false and the text empty, which Parse turns back into
    // no value.
    if (!schedule.dungeonCloseTime)
        return {};
    return {true, Tarnwick::StringConvert::BuildDateTime(*schedule.dungeonCloseTime)};
}

std::optional<Tarnwick::DungeonScheduleInfo> ContinueGameData::DungeonScheduleInfo::Parse() const
{
    // The flag alone decides; the text is not looked at when it is false.
    if (!hasDungeonCloseTime)
        return std::nullopt;
    return Tarnwick::DungeonScheduleInfo{Tarnwick::StringConvert::GetDateTime(dungeonCloseTime)};
}

bool ContinueGameData::CanResume() const
{
    // A default record fails at once on its empty version, before the device is asked. A saveCount
    // of 3 still passes and 4 does not. Just four members are examined, so true says nothing about
    // the ranges or lengths of the others.
    return !version.empty() && version == engine::Device::Facts().applicationVersion && !uniqueToken.empty() &&
           stageID != 0 && saveCount <= MaxSaveCount;
}
