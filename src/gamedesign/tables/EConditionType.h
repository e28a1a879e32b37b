/*
 * Lists the kinds of condition that design rows can name, and the places whose visits a
 * ContentsJoin condition counts. A row pairs a kind with an integer, as conditionType and
 * conditionValue do in BattlePassTable, and what that integer means depends on the kind.
 */
#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The values run from AccountLevel at 0 to EquipmentUpgrade at 53, then go on from InsertPointType
// at 100. A kind added to the first block belongs at its end, or the later ones are renumbered.
// There is no None: a condition left at its default reads as AccountLevel.
ENGINE_ENUM(EConditionType, std::int32_t, "Tarnwick.EConditionType", AccountLevel, EquipmentEnhanceHighLevel,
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

// What a ContentsJoin condition counts the visits of.
ENGINE_ENUM(EContentJoinType, std::int32_t, "Tarnwick.EContentJoinType", None, EquipManual, ItemAllEquip, Attendance,
            Inventory, Package, FirstInAppPurchase, Notice, ShopGoldTap, CharacterChange);

}
