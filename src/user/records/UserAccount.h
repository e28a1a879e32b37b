#pragma once

#include "engine/DateTime.h"
#include "gamedesign/tables/CurrencyTable.h"

#include <cstdint>
#include <utility>

namespace Tarnwick {

struct AccountExpState
{
    std::int32_t NowLevel = -1; // -1: there are no levels
    std::int64_t NowTotalExp = 0;
    std::int64_t NowLevelExp = 0;     // gained within the level
    std::int64_t ToNextLevelExp = -1; // -1: this is the highest level

    float ExpRatio() const;
};

// The player as the lobby's top bar and the profile show him.
struct UserProfileState
{
    std::int64_t UserId = 0;
    AccountExpState AccountExp;
};

// Stamina as the server last sent it, before what has grown back since.
struct RawStaminaState
{
    std::int32_t LastValue = 0;
    engine::DateTime LastTime;
    engine::DateTime LastAdTime;
    std::int32_t LastAdTimeCount = 0; // charges on the game day of LastAdTime
    engine::DateTime LastGemTime;
    std::int32_t LastGemCount = 0; // charges on the game day of LastGemTime

    static RawStaminaState DefaultData(std::int32_t initValue);
};

// Stamina together with the rule by which it grows back. That runs on the device's clock, not on the game's.
struct StaminaState
{
    std::int32_t LastValue = 0;
    engine::DateTime LastTime;
    engine::TimeSpan ChargeGap;   // zero: nothing grows back
    std::int32_t ChargeValue = 0; // per gap
    std::int32_t MaxValue = 0;    // of growing back; more can be held
    engine::DateTime GemLastChargeDate;
    std::int32_t GemLastChargeDateCnt = 0;
    engine::DateTime AdLastChargeDate;
    std::int32_t AdLastChargeDateCnt = 0;

    static StaminaState New(const RawStaminaState& raw, std::int32_t chargeValue, engine::TimeSpan chargeGap,
                            std::int32_t maxValue);
    RawStaminaState GetRaw() const;

    std::int32_t NowStamina() const;
    std::int32_t MaxStamina() const { return MaxValue; }
    std::pair<engine::TimeSpan, std::int32_t> TimeChargeInfo() const { return {ChargeGap, ChargeValue}; }
    engine::TimeSpan NextChargeTime() const;
    engine::TimeSpan FullChargeTime() const;
    // Whether that much is there already, and how long it takes.
    std::pair<bool, engine::TimeSpan> GetTimeUntilCharged(std::int32_t targetStamina) const;
    // The stamina after the change, and the time from then to the next charge.
    std::pair<std::int32_t, engine::TimeSpan> SimulateAfterAdd(std::int32_t value) const;
    std::pair<std::int32_t, engine::TimeSpan> SimulateAfterConsume(std::int32_t value) const;
    // The last charge and the charges of its day.
    std::pair<engine::DateTime, std::int32_t> GemState() const { return {GemLastChargeDate, GemLastChargeDateCnt}; }
    std::pair<engine::DateTime, std::int32_t> AdState() const { return {AdLastChargeDate, AdLastChargeDateCnt}; }
};

struct CommonCostState
{
    std::int64_t Gem = 0;
    std::int64_t Gold = 0;
    std::int64_t Trophy = 0;
    std::int64_t GuildCoin = 0;

    // 0 for every other currency.
    std::int64_t Get(ECurrencyType currency) const;
};

// What the account has done in its lifetime.
struct EternalState
{
    std::int32_t CharacterID = 0;
    std::int32_t ResultedStageCnt = 0;
    std::int32_t VictoryCnt = 0;
    std::int32_t AttendanceCnt = 0;
    std::int32_t DidReview = 0;      // not 0: done
    std::int32_t ReviewCheckCnt = 0; // VictoryCnt when a review was last declined
    bool IsPurchased = false;
    bool IsFirstRewarded = false; // the reward of the first purchase was taken

    bool CheckReviewRequest() const { return DidReview == 0 && VictoryCnt - ReviewCheckCnt > 2; }
};

// Account settings that only a login brings.
struct NonUserState
{
    bool ExposedCouponEnter = false;
};

}
