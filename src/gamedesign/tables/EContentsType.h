#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// Up to Guild: contents that unlock. From TryToEquipAll on: steps of the guides shown at a first visit.
ENGINE_ENUM(EContentsType, std::int32_t, "Tarnwick.EContentsType", UnDefined, Equip, EquipEnhance, EquipEnhanceTry,
            EquipMerge, StageIdle, Shop, Inventory, Quest, Attendance, Core, Stage, CoreEvolve, FirstBuyInAppReward,
            ShopPackageTable, HardMode, Character, BattlePass, Event, MainStageStarReward, Subscriptions, EventDungeon,
            NormalRoulette, BossChallenge, Guild, TryToEquipAll = 100, TouchWeaponSlot, TryToEquipEnhance,
            TouchCommonCubeOpen, IntoMerge, TryToMergeAll, IntoQuickPatrol, TryToQuickPatrolEnergy, TryCoreEvolve,
            TryIntoCharacterEnhance, TryCharacterEnhance, TryOpenProfileUI, TryOpenProfilePotraitUI, TryOpenNickNameUI,
            TryOpenProfileTitleUI, TryCheckProfileRecord, TryToSpin, TouchBossChallengeTier,
            TouchBossChallengeTotalDamage, TouchOpenLobbyBossChallengeStageInfoUI, TouchBossChallengeBattlePopupStart,
            TouchBossChallengeSweepPopupUI, TouchBossChallengeSeasonReward, TouchLobbyBossChallengeRanking,
            TouchBossChallengeRoundReward, TouchLobbyBossChallengeShopUI, TryOpenGuild, TryOpenGuildQuest,
            TryOpenGuildShop, TryOpenGuildBenefitPopUp, IntroMiniGame1, IntroMiniGame2, IntroMiniGame3, IntroMiniGame4,
            TouchBilliardsSnowball, TouchBilliardsPoint, TryToBilliardsStart, GoldPassUnlock = 200, PrismPassUnlock);

}
