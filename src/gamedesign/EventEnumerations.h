/*
 * Numbers the user states, event kinds, conditions and visited contents that the game tells apart,
 * each enumeration with its registered type name. Apart from the explicit starts, a value follows
 * from its position. Inserting or reordering names therefore shifts all numbers up to the next
 * explicit one, and data stored as numbers would change its meaning.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

// All is a value of its own, 1, and not a mask: Newbie is 2 and Return 3, so the values must be
// compared, not combined as bits.
ENGINE_ENUM(EUserStateType, std::int32_t, "Tarnwick.EUserStateType", None = 0, All, Newbie, Return);

ENGINE_ENUM(EEventType, std::int32_t, "Tarnwick.EEventType", None = 0, DailyQuest, RelayShop, HeroQuest, CollectQuest,
            ActiveDailyQuest, LuckyDraw, RelayQuest, CurrencyShop, EventStage, EventRoulette, NormalRoulette, Billiards,
            EventPass);

// There is no None here: a zeroed field means AccountLevel. The values form two runs, 0 to 53
// (EquipmentUpgrade) and from 100 (InsertPointType) on. A name added right after EquipmentUpgrade
// becomes 54 and moves nothing in the second run.
ENGINE_ENUM(EConditionType, std::int32_t, "Tarnwick.EConditionType", AccountLevel = 0, EquipmentEnhanceHighLevel,
            CoreEvolveHighLevel, PlayDungeonCount, FirstPlayDungeonID, LockHeroPlayer, ClearDungeonID, InsertCurrency,
            InsertPoint, ConsumeCurrency, GetEquipmentGrade, RandomBoxShop, MainStagePlay, MainStageFirstClear,
            StageIdleReward, Attendance, GetEquipment, EquipmentEnhance, EquipmentMerge, CoreEvolve, BuyInApp, AdView,
            PlayerStarLevel, PlayerStarUpgrade, DefeatStage, HardModeStagePlay, HeroPlayer1, HeroPlayer2, HeroPlayer3,
            HeroPlayer4, HeroPlayerLevel, ContentsJoin, PlayerUnlock, PlayerChange, UseEqiupment, AttendanceReward,
            StageStarReward, StageHardReward, MonsterKillValue, BossMonsterKillValue, EliteMonsterKillValue,
            DungeonMonsterKill, DungeonBossMonsterKill, MonsterKillCount, BossMonsterKillCount, EliteMonsterKillCount,
            GotaPowerUpPod, GotaChest, DungeonEliteMonsterKill, GotaGoldFreeValue, DefeatDungeonID,
            HardModeStagePlayCount, StackCountClearDungeonID, EquipmentUpgrade, InsertPointType = 100, StageKillMonster,
            StageKillMonsterID, StageClearWave, StageSkillGet, StageClearPlayer, GroggyMonster, GroggyMonsterID,
            UseEquipmentGrade, GotaChestGetItem, BuyShopProduct, EventPlay, StagePlay, StageMaxDamage,
            StackStageKillMonster, StackStageClearWave, StackStageSkillGet, StackStageClearPlayer,
            BossChallangeSeasonRanking, BossChallangeTierUp, GuildLevel, QuestTypeClear, StackGroggyMonster,
            StackInsertPoint);

// Contents whose first visit is reported to the server.
ENGINE_ENUM(EContentJoinType, std::int32_t, "Tarnwick.EContentJoinType", None = 0, EquipManual, ItemAllEquip,
            Attendance, Inventory, Package, FirstInAppPurchase, Notice, ShopGoldTap, CharacterChange);

}
