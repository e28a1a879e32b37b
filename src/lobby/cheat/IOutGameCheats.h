/*
 * Gives the developers' panel one abstract list of grants, resets and time shifts to ask the lobby
 * for. The constructor of LobbyCheatUIModel takes the address of each operation and binds it
 * through the manager, so a button ends in a virtual call and the panel needn't know the
 * implementing class. Nothing is returned, so a caller can't tell from the call itself whether the
 * request succeeded.
 */
#pragma once

#include <cstdint>

namespace Tarnwick {

// The fixed underlying types let these be passed by value without their headers; the full
// definitions must name the same types.
enum class ECurrencyType : std::uint8_t;
enum class EItemType : std::uint8_t;
enum class EUserStateType : std::int32_t;

// The part of IOutGameManager that the developers' panel uses. With isMail a grant comes by mail.
class IOutGameCheats
{
public:
    virtual ~IOutGameCheats() = default;

    // An overload of an operation in this class would make a plain &IOutGameCheats::Name ambiguous
    // for Bind, which deduces the signature from it.
    virtual void TryCheatChargeStamina(std::int32_t amount) = 0;
    virtual void TryCheatCore(std::int32_t coreID, std::int32_t level) = 0;
    // Three numbers of the same type follow the flag, so a call that swaps ID, grade and level
    // still compiles.
    virtual void TryCheatEquip(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level) = 0;
    virtual void TryCheatGold(bool isMail, std::int32_t amount) = 0;
    virtual void TryCheatGem(bool isMail, std::int32_t amount) = 0;
    virtual void TryCheatMoney(bool isMail, ECurrencyType currencyType, std::int32_t amount) = 0;
    virtual void TryCheatCountItem(bool isMail, EItemType type, std::int32_t amount) = 0;
    virtual void TryCheatDeleteEquip() = 0;
    virtual void TryCheatStamina0() = 0;
    virtual void TryCheatOpenStage() = 0;
    virtual void TryCheatTest(std::int32_t value) = 0;
    virtual void TryCheatChangeStageIdleTime() = 0;
    virtual void TryCheatAttendanceNextDay() = 0;
    virtual void TryCheatAccountExpUp(bool isMail, std::int32_t amount) = 0;
    virtual void TryCheatQuestNextDay() = 0;
    virtual void TryCheatHotDealPackageNextDay(std::int32_t days) = 0;
    virtual void TryCheatGuideQuestStepChange(std::int32_t step) = 0;
    virtual void TryCheatGuideQuestFillCount() = 0;
    virtual void TryCheatUnlockAll() = 0;
    virtual void TryCheatProfileAll() = 0;
    virtual void TryCheatPurchaseCharacter(std::int32_t characterID) = 0;
    virtual void TryCheatBattlePassNormalMax(std::int32_t passID) = 0;
    virtual void TryCheatBattlePassNormalAmountUp(std::int32_t passID, std::int32_t amount) = 0;
    virtual void TryCheatUserState(EUserStateType state) = 0;
    virtual void TryCheatUserCreateTimeChange(std::int32_t minutes) = 0;
    virtual void TryCheatEventTimePlusOneDay(std::int32_t eventID) = 0;
    virtual void TryCheatSubscription(std::int32_t subscriptionID, std::int32_t minutes) = 0;
    virtual void TryCheatChargeEventCoin(std::int32_t amount) = 0;
    virtual void TryCheatChangeDailyEventCoin(std::int32_t amount) = 0;
    virtual void TryCheatEventDungeonCoinSubDays(std::int32_t days) = 0;
    virtual void TryCheatZeroItemKey() = 0;
    // Both numbers have the same type, so the guild must stay first and the experience second in
    // the declaration and in its callers.
    virtual void TryCheatGuildExp(std::int32_t guildID, std::int32_t exp) = 0;
    virtual void TryCheatGuildDailyExp(std::int32_t guildID, std::int32_t exp) = 0;
    virtual void TryCheatGuildDailyExpTime(std::int32_t guildID) = 0;
    virtual void TryCheatItemKeyUpdateTimeYesterday() = 0;
    virtual void TryCheatEventDungeonAdViewCoolTimeReset() = 0;
    virtual void TryCheatRepeatPeriodProductExpireTimeChange(std::int32_t shopID, std::int32_t minutes) = 0;
    // The currency is a plain number here, unlike the ECurrencyType of TryCheatMoney.
    virtual void TryCheatChargeResetCurrency(std::int32_t currencyID, std::int32_t amount) = 0;
    // The one 64-bit argument of the interface: a score above 2147483647 would be lost if a caller
    // narrowed it on the way.
    virtual void TryCheatChangeBossChallengeScore(std::int64_t score) = 0;
    virtual void TryCheatMoveBossChallengeLeague(std::int32_t league) = 0;
    virtual void TryCheatFillBossChallengeLeagueDummy() = 0;
    virtual void TryCheatChargeTropy(std::int32_t amount) = 0;
    virtual void TryCheatCreateBossChallengeLeague(std::int32_t tier) = 0;
};

}
