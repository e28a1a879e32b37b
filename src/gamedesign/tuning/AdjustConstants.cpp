/*
 * Describes the event tokens in three forms: stages grouped by dungeon type, shop products, and a
 * flat list of stages.
 */
#include "gamedesign/tuning/AdjustConstants.h"

ENGINE_DESCRIBE(AdjustStageConstants::StageData, "AdjustStageConstants+StageData")
{
    ENGINE_MEMBERS(Stage, Token);
}

ENGINE_DESCRIBE(AdjustStageConstants::DungeonTypeStageData, "AdjustStageConstants+DungeonTypeStageData")
{
    // Stages is optional, so an entry without a list stays distinct from one whose list is empty.
    ENGINE_MEMBERS(Type, Stages);
}

ENGINE_DESCRIBE(AdjustStageConstants, "AdjustStageConstants")
{
    ENGINE_MEMBERS(StageDatas);
}

ENGINE_DESCRIBE(AdjustShopConstants::ShopData, "AdjustShopConstants+ShopData")
{
    ENGINE_MEMBERS(ProjectID, Token);
}

ENGINE_DESCRIBE(AdjustShopConstants, "AdjustShopConstants")
{
    ENGINE_MEMBERS(ShopDatas);
}

// StageData here is an alias of the AdjustStageConstants one, so it needs no description of its
// own.
ENGINE_DESCRIBE(AdjustConstants, "AdjustConstants")
{
    ENGINE_MEMBERS(StageDatas);
}
