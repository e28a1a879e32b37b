#pragma once

#include "lobby/cheat/IOutGameCheats.h"
#include "lobby/core/IUIModelBase.h"

#include <functional>

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

// The commands of the developers' panel, each bound to its operation of the lobby.
struct LobbyCheatUIModel : IUIModelBase
{
    explicit LobbyCheatUIModel(IOutGameManager& manager);

    std::function<void(std::int32_t amount)> ChargeChargeStamina;
    std::function<void(std::int32_t coreID, std::int32_t level)> CheatCore;
    std::function<void(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level)> CheatEquip;
    std::function<void(bool isMail, std::int32_t amount)> CheatGold;
    std::function<void(bool isMail, std::int32_t amount)> CheatGem;
    std::function<void(bool isMail, ECurrencyType currencyType, std::int32_t amount)> CheatMoney;
    std::function<void(bool isMail, EItemType type, std::int32_t amount)> CheatCountItem;
    std::function<void()> CheatDeleteEquip;
    std::function<void()> CheatStamina0;
    std::function<void()> CheatOpenStage;
    std::function<void(std::int32_t value)> CheatTesttemp;
    std::function<void()> CheatStageIdleTime;
    std::function<void()> CheatAttendanceNextDay;
    std::function<void(bool isMail, std::int32_t amount)> CheatAccountExpUp;
    std::function<void()> CheatQuestNextDay;
    std::function<void(std::int32_t days)> CheatHotDealPackageNextDay;
    std::function<void(std::int32_t step)> CheatGuideQuestStepChange;
    std::function<void()> CheatGuideQuestFillCount;
    std::function<void()> CheatUnlockAll;
    std::function<void()> CheatProfileAll;
    std::function<void(std::int32_t characterID)> CheatPurchaseCharacter;
    std::function<void(std::int32_t passID)> CheatBattlePassNormalMax;
    std::function<void(std::int32_t passID, std::int32_t amount)> CheatBattlePassNormalAmountUp;
    std::function<void(EUserStateType state)> CheatChangeUserState;
    std::function<void(std::int32_t minutes)> CheatChangeUserCreateTime;
    std::function<void(std::int32_t eventID)> CheatPlusEventOneDay;
    std::function<void(std::int32_t subscriptionID, std::int32_t minutes)> CheatSubscriptionElapse;
    std::function<void(std::int32_t amount)> ChargeEventCoin;
    std::function<void(std::int32_t amount)> ChangeDailyEventCoin;
    std::function<void(std::int32_t days)> EventDungeonCoinSubDays;
    std::function<void()> ZeroItemKey;
    std::function<void(std::int32_t guildID, std::int32_t exp)> CheatGuildExp;
    std::function<void(std::int32_t guildID, std::int32_t exp)> CheatGuildDailyExp;
    std::function<void(std::int32_t guildID)> CheatGuildDailyExpTime;
    std::function<void()> ItemKeyUpdateTimeYesterday;
    std::function<void()> EventDungeonAdViewCoolTimeReset;
    std::function<void(std::int32_t shopID, std::int32_t minutes)> CheatRepeatPeriodProductExpireTimeChange;
    std::function<void(std::int32_t currencyID, std::int32_t amount)> CheatChargeResetCurrency;
    std::function<void(std::int64_t score)> CheatChangeBossChallengeScore;
    std::function<void(std::int32_t league)> CheatMoveBossChallengeLeague;
    std::function<void()> CheatFillBossChallengeLeagueDummy;
    std::function<void(std::int32_t amount)> CheatChargeTrophy;
    std::function<void(std::int32_t tier)> CheatCreateBossChallengeLeague;
};

}
