/*
 * Holds the panel's actions as one std::function per operation, so that a command calls a plain
 * member and needn't know the lobby feature behind it. Each member is bound where it is declared,
 * through the base's Bind, to an operation of CheatLobby. The bindings run during construction,
 * once the base is ready. Commands reach them later through the model that LobbyCheatUI::Run
 * passes on.
 */
#pragma once

#include "lobby/cheat/CheatLobby.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The commands of the developers' panel, each bound to its operation of the lobby.
struct LobbyCheatUIModel : ScreenModel<UIManager::EUIType::LobbyCheatUI>
{
    using ScreenModel::ScreenModel;

    // The inherited constructors set none of these members, so the initialisers run whichever of
    // them is used. An action declared without one would stay empty, and calling it would throw
    // std::bad_function_call.
    std::function<void(std::int32_t amount)> ChargeChargeStamina = Bind(&CheatLobby::TryCheatChargeStamina);
    std::function<void(std::int32_t coreID, std::int32_t level)> CheatCore = Bind(&CheatLobby::TryCheatCore);
    // Callers are checked against the signature written here, not against CheatLobby's. A
    // std::function converts arguments between the two silently, so keep the types equal.
    std::function<void(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level)> CheatEquip =
        Bind(&CheatLobby::TryCheatEquip);
    std::function<void(bool isMail, std::int32_t amount)> CheatGold = Bind(&CheatLobby::TryCheatGold);
    std::function<void(bool isMail, std::int32_t amount)> CheatGem = Bind(&CheatLobby::TryCheatGem);
    // Takes the enumeration itself, so a number typed into a field must be converted before the
    // call. The same holds for CheatCountItem and CheatChangeUserState.
    std::function<void(bool isMail, ECurrencyType currencyType, std::int32_t amount)> CheatMoney =
        Bind(&CheatLobby::TryCheatMoney);
    std::function<void(bool isMail, EItemType type, std::int32_t amount)> CheatCountItem =
        Bind(&CheatLobby::TryCheatCountItem);
    std::function<void()> CheatDeleteEquip = Bind(&CheatLobby::TryCheatDeleteEquip);
    std::function<void()> CheatStamina0 = Bind(&CheatLobby::TryCheatStamina0);
    std::function<void()> CheatOpenStage = Bind(&CheatLobby::TryCheatOpenStage);
    // Member and operation have different names here; the binding is what links them when a call
    // is traced.
    std::function<void(std::int32_t value)> CheatTesttemp = Bind(&CheatLobby::TryCheatTest);
    std::function<void()> CheatStageIdleTime = Bind(&CheatLobby::TryCheatChangeStageIdleTime);
    std::function<void()> CheatAttendanceNextDay = Bind(&CheatLobby::TryCheatAttendanceNextDay);
    // One of six actions with isMail, which comes first in all of them.
    std::function<void(bool isMail, std::int32_t amount)> CheatAccountExpUp = Bind(&CheatLobby::TryCheatAccountExpUp);
    std::function<void()> CheatQuestNextDay = Bind(&CheatLobby::TryCheatQuestNextDay);
    std::function<void(std::int32_t days)> CheatHotDealPackageNextDay =
        Bind(&CheatLobby::TryCheatHotDealPackageNextDay);
    std::function<void(std::int32_t step)> CheatGuideQuestStepChange = Bind(&CheatLobby::TryCheatGuideQuestStepChange);
    std::function<void()> CheatGuideQuestFillCount = Bind(&CheatLobby::TryCheatGuideQuestFillCount);
    std::function<void()> CheatUnlockAll = Bind(&CheatLobby::TryCheatUnlockAll);
    std::function<void()> CheatProfileAll = Bind(&CheatLobby::TryCheatProfileAll);
    std::function<void(std::int32_t characterID)> CheatPurchaseCharacter = Bind(&CheatLobby::TryCheatPurchaseCharacter);
    std::function<void(std::int32_t passID)> CheatBattlePassNormalMax = Bind(&CheatLobby::TryCheatBattlePassNormalMax);
    std::function<void(std::int32_t passID, std::int32_t amount)> CheatBattlePassNormalAmountUp =
        Bind(&CheatLobby::TryCheatBattlePassNormalAmountUp);
    std::function<void(EUserStateType state)> CheatChangeUserState = Bind(&CheatLobby::TryCheatUserState);
    std::function<void(std::int32_t minutes)> CheatChangeUserCreateTime =
        Bind(&CheatLobby::TryCheatUserCreateTimeChange);
    std::function<void(std::int32_t eventID)> CheatPlusEventOneDay = Bind(&CheatLobby::TryCheatEventTimePlusOneDay);
    // The ID goes first and the minutes second; both are 32-bit numbers, so a swapped call
    // compiles.
    std::function<void(std::int32_t subscriptionID, std::int32_t minutes)> CheatSubscriptionElapse =
        Bind(&CheatLobby::TryCheatSubscription);
    std::function<void(std::int32_t amount)> ChargeEventCoin = Bind(&CheatLobby::TryCheatChargeEventCoin);
    std::function<void(std::int32_t amount)> ChangeDailyEventCoin = Bind(&CheatLobby::TryCheatChangeDailyEventCoin);
    std::function<void(std::int32_t days)> EventDungeonCoinSubDays = Bind(&CheatLobby::TryCheatEventDungeonCoinSubDays);
    std::function<void()> ZeroItemKey = Bind(&CheatLobby::TryCheatZeroItemKey);
    // CheatGuildDailyExp below has the same signature, so binding either to the other's operation
    // would compile.
    std::function<void(std::int32_t guildID, std::int32_t exp)> CheatGuildExp = Bind(&CheatLobby::TryCheatGuildExp);
    std::function<void(std::int32_t guildID, std::int32_t exp)> CheatGuildDailyExp =
        Bind(&CheatLobby::TryCheatGuildDailyExp);
    std::function<void(std::int32_t guildID)> CheatGuildDailyExpTime = Bind(&CheatLobby::TryCheatGuildDailyExpTime);
    std::function<void()> ItemKeyUpdateTimeYesterday = Bind(&CheatLobby::TryCheatItemKeyUpdateTimeYesterday);
    std::function<void()> EventDungeonAdViewCoolTimeReset = Bind(&CheatLobby::TryCheatEventDungeonAdViewCoolTimeReset);
    std::function<void(std::int32_t shopID, std::int32_t minutes)> CheatRepeatPeriodProductExpireTimeChange =
        Bind(&CheatLobby::TryCheatRepeatPeriodProductExpireTimeChange);
    // The currency comes as a plain number here, while CheatMoney takes ECurrencyType; neither
    // converts to the other implicitly.
    std::function<void(std::int32_t currencyID, std::int32_t amount)> CheatChargeResetCurrency =
        Bind(&CheatLobby::TryCheatChargeResetCurrency);
    // The only 64-bit argument of the model: a score of 3000000000 fits here, but not in the
    // std::int32_t that the other numbers use.
    std::function<void(std::int64_t score)> CheatChangeBossChallengeScore =
        Bind(&CheatLobby::TryCheatChangeBossChallengeScore);
    std::function<void(std::int32_t league)> CheatMoveBossChallengeLeague =
        Bind(&CheatLobby::TryCheatMoveBossChallengeLeague);
    std::function<void()> CheatFillBossChallengeLeagueDummy = Bind(&CheatLobby::TryCheatFillBossChallengeLeagueDummy);
    // The spellings of member and operation differ by a letter, so a text search for one misses
    // the other.
    std::function<void(std::int32_t amount)> CheatChargeTrophy = Bind(&CheatLobby::TryCheatChargeTropy);
    std::function<void(std::int32_t tier)> CheatCreateBossChallengeLeague =
        Bind(&CheatLobby::TryCheatCreateBossChallengeLeague);
};

}
