/*
 * Works out stamina from a stored value and its time instead of counting it up, and derives waits
 * and previews of a change from that. It also gives the experience ratio and currency amounts.
 * Nothing here changes a state, and stamina results depend on the clock at the moment of the call.
 */
#include "user/records/UserAccount.h"

#include "engine/Clock.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/ItemCount.h"

#include <algorithm>

namespace Tarnwick {
namespace {

constexpr engine::TimeSpan Second(engine::TimeSpan::TicksPerSecond);

// Must hold before ChargesFor is called or ticks are divided by the gap, since it rules out a zero
// divisor in both.
bool GrowsBack(const StaminaState& state)
{
    return state.ChargeGap >= Second && state.ChargeValue > 0;
}

// A device clock that is behind the server's doesn't take anything away.
engine::TimeSpan Elapsed(const StaminaState& state)
{
    return std::max(engine::Clock::UtcNow() - state.LastTime, engine::TimeSpan());
}

// The charges that it takes to gain that much.
std::int64_t ChargesFor(const StaminaState& state, std::int64_t gain)
{
    // Rounds up: a gain of 7 at 5 a charge takes (7 + 5 - 1) / 5 = 2 charges.
    return (gain + state.ChargeValue - 1) / state.ChargeValue;
}

engine::TimeSpan Gaps(const StaminaState& state, std::int64_t count)
{
    return engine::TimeSpan::FromSeconds(state.ChargeGap.TotalSeconds() * static_cast<double>(count));
}

std::pair<std::int32_t, engine::TimeSpan> SimulateAfterChange(const StaminaState& state, std::int64_t change)
{
    const std::int32_t now = state.NowStamina();
    const std::int32_t after = ToItemCount(now + change);
    // Below the maximum before and after, the charge under way keeps running. Spending from a full
    // state starts a whole gap, and a gain that reaches the maximum gives the maximum and no wait.
    if (now < state.MaxValue && after < state.MaxValue)
        return {after, state.NextChargeTime()};
    if (now >= state.MaxValue && change < 0)
        return {after, state.ChargeGap};
    return {state.MaxValue, engine::TimeSpan()};
}

}

float AccountExpState::ExpRatio() const
{
    return ToNextLevelExp == -1 ? 1 : static_cast<float>(NowLevelExp) / static_cast<float>(ToNextLevelExp);
}

RawStaminaState RawStaminaState::DefaultData(std::int32_t initValue)
{
    return {.LastValue = initValue, .LastTime = DateTimeHelper::Now()};
}

StaminaState StaminaState::New(const RawStaminaState& raw, std::int32_t chargeValue, engine::TimeSpan chargeGap,
                               std::int32_t maxValue)
{
    return {.LastValue = raw.LastValue,
            .LastTime = raw.LastTime,
            .ChargeGap = chargeGap,
            .ChargeValue = chargeValue,
            .MaxValue = maxValue,
            .GemLastChargeDate = raw.LastGemTime,
            .GemLastChargeDateCnt = raw.LastGemCount,
            .AdLastChargeDate = raw.LastAdTime,
            .AdLastChargeDateCnt = raw.LastAdTimeCount};
}

RawStaminaState StaminaState::GetRaw() const
{
    return {.LastValue = LastValue,
            .LastTime = LastTime,
            .LastAdTime = AdLastChargeDate,
            .LastAdTimeCount = AdLastChargeDateCnt,
            .LastGemTime = GemLastChargeDate,
            .LastGemCount = GemLastChargeDateCnt};
}

std::int32_t StaminaState::NowStamina() const
{
    // A stored value above the maximum is kept, not cut down. A negative maximum must leave here
    // too, as the clamp below needs an upper bound of at least 0.
    if (LastValue > MaxValue || MaxValue < 0 || !GrowsBack(*this))
        return std::max(LastValue, 0);
    const std::int64_t missing = std::int64_t{MaxValue} - LastValue;
    // With 10 stored, a maximum of 30 and 5 per 10 minutes, 25 minutes give min(2, 4) = 2 charges,
    // so 20. The second bound keeps the product small however old the stored time is.
    const std::int64_t charges = std::min(Elapsed(*this).Ticks() / ChargeGap.Ticks(), ChargesFor(*this, missing));
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(LastValue + charges * ChargeValue, 0, MaxValue));
}

engine::TimeSpan StaminaState::NextChargeTime() const
{
    if (NowStamina() >= MaxValue)
        return ChargeGap;
    if (!GrowsBack(*this))
        return engine::TimeSpan::Largest();
    // 25 minutes into gaps of 10 leaves 10 - 5 = 5 minutes.
    return engine::TimeSpan(ChargeGap.Ticks() - Elapsed(*this).Ticks() % ChargeGap.Ticks());
}

engine::TimeSpan StaminaState::FullChargeTime() const
{
    if (LastValue >= MaxValue || !GrowsBack(*this))
        return engine::TimeSpan();
    // Counted from the stored time, not from now: 4 gaps of 10 minutes less 25 elapsed leave 15.
    const engine::TimeSpan total = Gaps(*this, ChargesFor(*this, std::int64_t{MaxValue} - LastValue));
    return std::max(total - Elapsed(*this), engine::TimeSpan());
}

std::pair<bool, engine::TimeSpan> StaminaState::GetTimeUntilCharged(std::int32_t targetStamina) const
{
    const std::int32_t now = NowStamina();
    if (now >= targetStamina)
        return {true, engine::TimeSpan()};
    if (!GrowsBack(*this))
        return {false, engine::TimeSpan::Largest()};
    // The first charge is already under way, so it costs only its remainder: from 20 to 28 at 5 a
    // charge takes 2, hence 5 + 10 = 15 minutes.
    return {false, NextChargeTime() + Gaps(*this, ChargesFor(*this, std::int64_t{targetStamina} - now) - 1)};
}

std::pair<std::int32_t, engine::TimeSpan> StaminaState::SimulateAfterAdd(std::int32_t value) const
{
    return SimulateAfterChange(*this, value);
}

std::pair<std::int32_t, engine::TimeSpan> StaminaState::SimulateAfterConsume(std::int32_t value) const
{
    // Widened before the sign changes, because the smallest 32-bit number has no 32-bit opposite.
    return SimulateAfterChange(*this, -std::int64_t{value});
}

std::int64_t CommonCostState::Get(ECurrencyType currency) const
{
    switch (currency) {
    case ECurrencyType::Gold:
        return Gold;
    case ECurrencyType::Gem:
        return Gem;
    case ECurrencyType::Trophy:
        return Trophy;
    case ECurrencyType::GuildCoin:
        return GuildCoin;
    default:
        return 0;
    }
}

}
