/*
 * Turns the panel's commands into log lines and declares the handlers for cheat responses. A
 * command method passes its own name and arguments to Drop, which joins them into one text for
 * LogDropped. The handlers form a separate path: they override virtual methods of the base class
 * and don't depend on a command having been called before.
 */
#pragma once

#include "master/MasterFeature.h"

#include <string>
#include <string_view>

namespace Tarnwick {

// Declarations with a fixed underlying type are enough here, because Drop only casts the values to
// an integer.
enum class ECurrencyType : std::uint8_t;
enum class EItemType : std::uint8_t;
enum class EUserStateType : std::int32_t;

// What the developers' panel asks of the game master, and how the answers are shown. This client sends no cheat to a
// server: it only logs them.
class CheatMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    // The name in the log comes from __func__, so renaming a command method also changes its log
    // line. With true, -1, 2 and 3 this one logs "CheatEquip 1 -1 2 3".
    void CheatEquip(bool isMail, std::int32_t equipID, std::int32_t grade, std::int32_t level)
    {
        Drop(__func__, isMail, equipID, grade, level);
    }
    // The type is logged as its number, not as its name, and isMail as 1 or 0.
    void CheatCurrency(bool isMail, ECurrencyType type, std::int32_t amount) { Drop(__func__, isMail, type, amount); }
    // Same arguments as CheatCurrency; only the logged name tells the two apart.
    void CheatMoney(bool isMail, ECurrencyType type, std::int32_t amount) { Drop(__func__, isMail, type, amount); }
    void CheatCountItemAll(bool isMail, EItemType type, std::int32_t amount) { Drop(__func__, isMail, type, amount); }
    void CheatChargeStamina(std::int32_t amount) { Drop(__func__, amount); }
    void CheatCore(std::int32_t coreID, std::int32_t level) { Drop(__func__, coreID, level); }
    // Without arguments the log line is the bare name.
    void CheatDeleteEquip() { Drop(__func__); }
    void CheatStamina0() { Drop(__func__); }
    void CheatOpenStage() { Drop(__func__); }
    void CheatChangeStageIdleTime() { Drop(__func__); }
    void CheatAttendanceNextDay() { Drop(__func__); }
    void CheatAccountExpUp(bool isMail, std::int32_t amount) { Drop(__func__, isMail, amount); }
    void CheatQuestNextDay() { Drop(__func__); }
    void CheatHotDealPackageNextDay(std::int32_t days) { Drop(__func__, days); }
    void CheatGuideQuestStepChange(std::int32_t step) { Drop(__func__, step); }
    void CheatGuideQuestFillCount() { Drop(__func__); }
    void CheatUnlockAll() { Drop(__func__); }
    void CheatProfileAll() { Drop(__func__); }
    void CheatPurchaseCharacter(std::int32_t characterID) { Drop(__func__, characterID); }
    void CheatBattlePassNormalMax(std::int32_t passID) { Drop(__func__, passID); }
    // CheatLobby reaches this from TryCheatBattlePassNormalAmountUp, so the two names differ.
    void CheatBattlePassAmountUp(std::int32_t passID, std::int32_t amount) { Drop(__func__, passID, amount); }
    void CheatUserState(EUserStateType state) { Drop(__func__, state); }
    void CheatUserCreateTimeChange(std::int32_t minutes) { Drop(__func__, minutes); }
    void CheatEventTimePlusOneDay(std::int32_t eventID) { Drop(__func__, eventID); }
    void CheatSubscription(std::int32_t subscriptionID, std::int32_t minutes)
    {
        Drop(__func__, subscriptionID, minutes);
    }
    void CheatChargeEventCoin(std::int32_t amount) { Drop(__func__, amount); }
    void CheatChangeDailyEventCoin(std::int32_t amount) { Drop(__func__, amount); }
    void CheatEventDungeonCoinSubDays(std::int32_t days) { Drop(__func__, days); }
    void CheatZeroItemKey() { Drop(__func__); }
    void CheatGuildExp(std::int32_t guildID, std::int32_t exp) { Drop(__func__, guildID, exp); }
    void CheatGuildDailyExp(std::int32_t guildID, std::int32_t exp) { Drop(__func__, guildID, exp); }
    void CheatGuildDailyExpTime(std::int32_t guildID) { Drop(__func__, guildID); }
    void CheatItemKeyUpdateTimeYesterday() { Drop(__func__); }
    void CheatEventDungeonAdViewCoolTimeReset() { Drop(__func__); }
    void CheatRepeatPeriodProductExpireTimeChange(std::int32_t shopID, std::int32_t minutes)
    {
        Drop(__func__, shopID, minutes);
    }
    void CheatChargeResetCurrency(std::int32_t currencyID, std::int32_t amount) { Drop(__func__, currencyID, amount); }
    // Drop widens to 64 bits, so the score is logged without loss.
    void CheatChangeBossChallengeScore(std::int64_t score) { Drop(__func__, score); }
    void CheatMoveBossChallengeLeague(std::int32_t league) { Drop(__func__, league); }
    void CheatFillBossChallengeLeagueDummy() { Drop(__func__); }
    void CheatChargeTrophy(std::int32_t amount) { Drop(__func__, amount); }
    void CheatCreateBossChallengeLeague(std::int32_t tier) { Drop(__func__, tier); }

    // The base class declares these handlers; override makes the compiler reject a signature that
    // no longer matches it.
    void SimpleCheatResponse(const Result<Listen::CSimpleCheatResponse>& result) override;
    void CheatEliminateEquipsResponse(const Result<Listen::CCheatEliminateEquipResponse>& result) override;
    void CheatFullOpenStageResponse(const Result<Listen::CCheatFullOpenStageResponse>& result) override;
    void CheatExpandStageIdleTimeResponse(const Result<Listen::CCheatExpandStageIdleTimeResponse>& result) override;
    // Tells a refusal from a success, and stores a core only if the answer carries one.
    void CheatCoreResponse(const Result<Listen::CCheatCoreResponse>& result) override;

private:
    // "CheatCore 3 10"
    template <class... Arguments>
    void Drop(std::string_view name, Arguments... arguments)
    {
        // The fold below appends the arguments from left to right, each after a space. Casting to
        // std::int64_t lets bool, enums and both integer widths share one std::to_string overload,
        // and std::to_string would not take a scoped enum without it.
        std::string command(name);
        ((command += " " + std::to_string(static_cast<std::int64_t>(arguments))), ...);
        LogDropped(command);
    }
    // Not a template, so its body can stay in the source file and this header needs no logging
    // include.
    static void LogDropped(std::string_view command);
    // Shows nothing when no lobby is in focus.
    void Toast(std::string_view text) const;
    void ToastOutcome(EOrderResponse code) const;
};

}
