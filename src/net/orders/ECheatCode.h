#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The client's developer cheats; the server numbers them otherwise.
ENGINE_ENUM(ECheatCode, std::int32_t, "Tarnwick.ECheatCode", ChargeStamina = 0, Stamina0 = 1, ChargeGold = 2,
            ChargeGem = 3, DeleteEquip = 4, OpenStage = 5, ChangeStageIdleTime = 6, AttendanceNextDay = 7,
            AccountExpUp = 8, QuestNextDay = 9, UnlockContents = 10, HotDealPackageNextDay = 11,
            GuideQuestStepChange = 12, GuideQuestFillCount = 13, ChargePassPoint = 14, ChangeUserState = 15,
            ChangeUserCreateTime = 16, PlusEventTimeOneDay = 17, ChargeEventCoin = 18, ZeroEventCoin = 19,
            EventCoinSubDays = 20, ZeroItemKey = 21, ItemKeyUpdateTimeYesterday = 22,
            EventDungeonAdViewCoolTimeReset = 23, RepeatPeriodProductExpireTimeChange = 24, ChargeResetCurrency = 25,
            CheatAllProfile = 26, PurchaseCharacter = 27, ChangeBossChallengeScore = 28, MoveBossChallengeLeague = 29,
            FillBossChallengeLeagueDummy = 30, ChargeTrohpy = 31, CreateBossChallengeLeague = 32, ChargeMoney = 33,
            UpdateGuildExp = 34, UpdateGuildDailyExp = 35, ResetGuildUpdateTime = 36);

}
