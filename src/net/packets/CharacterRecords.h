/*
 * Defines small value records for cores, characters and modules, which packets embed singly or in
 * lists, together with the enums for how characters are gained.
 */
#pragma once

#include "engine/Record.h"

#include <cstdint>

namespace Tarnwick::Shared {

ENGINE_ENUM(EGetCharacterType, std::int32_t, "Tarnwick.Shared.EGetCharacterType", None, Direct, Replace);
ENGINE_ENUM(ECharacterUnlockType, std::int32_t, "Tarnwick.Shared.ECharacterUnlockType", None, IAP, Consume, Reward);
/* No value is written out, so position sets the number: StagePlay is 1 and RouletteBonusReward is
   16. Inserting a name in the middle would renumber those after it. */
ENGINE_ENUM(ECharacterReplaceContentsType, std::int32_t, "Tarnwick.Shared.ECharacterReplaceContentsType", None,
            StagePlay, AutoStageIdle, FastStageIdle, AccountLevelUp, Attendance, QuestClear, PointStepReward,
            PackageItemUse, BuyShopProduct, FirstBuyIAPReward, StageStarMissionReward, GetMailReward, BattlePassReward,
            SubscriptionReward, RouletteSpinReward, RouletteBonusReward);

struct CCoreInfo
{
    std::int32_t CoreTableID = 0;
    std::int16_t CoreLevel = 0;
    bool IsLock = false;
};
ENGINE_RECORD(CCoreInfo);

struct CCharacterInfo
{
    std::int32_t CharacterID = 0;
    std::int16_t Level = 0;
    bool IsAttach = false;
};
ENGINE_RECORD(CCharacterInfo);

struct CModuleInfo
{
    std::int32_t ModuleID = 0;
    std::int32_t Level = 0;
};
ENGINE_RECORD(CModuleInfo);

}
