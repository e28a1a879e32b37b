/*
 * Describes the stage row and the three small structs nested in it. Each struct has a description
 * of its own because the row holds them as the elements of its vectors.
 */
#include "gamedesign/tables/DungeonTable.h"

// The plus sign in the name joins the outer struct and the nested one.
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
    record.Base<CorvexSDK::GameDesignData>();
    ENGINE_MEMBERS(devName, groupLevel, stepLevel, type, stageSceneName, stageName, stageBgIconName, stageActorIconName,
                   consumeID, randomModuleID, starMissionCondition, baseRewardID, clearRewardID, useAdResurrection,
                   infiniteType);
    // The two Vector2 columns go through ROW_VECTOR instead of the member list. The list is split
    // around them so that the columns stay in the header's order.
    ROW_VECTOR(gridCount);
    ROW_VECTOR(playerSpawnPoint);
    ENGINE_MEMBERS(waveID, firstClearRewardID, timeOfDayKey, playerModuleID, monsterModuleID, defenceModeLife,
                   targetDistanceLimit, inGamePlayerStatusID, overrideEquipItemGrade, overrideEquipItemLevel,
                   validationMonsterKillCount, validationGoldMultiplier, validationCandyMultiplier, useCorePassiveOnly,
                   overrideOutGameHeroLevel, allResurrectionUse);
}
