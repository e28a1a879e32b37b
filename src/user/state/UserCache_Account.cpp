/*
 * Holds the account-wide part of the cached user state: experience, currencies, stamina and reset
 * currencies. The plain amounts are overwritten by their updates and read back as they are.
 * Stamina is kept as a raw last value and time, so the current state is worked out only when it is
 * read, with a cap that follows from the stored experience.
 */
#include "gamedesign/tables/AccountLevelTable.h"
#include "user/rules/AccountLevel.h"
#include "user/rules/Design.h"
#include "user/state/UserCache.h"

namespace Tarnwick {

NonUserState UserCache::GetNonUserState() const
{
    return m_nonUserState;
}

EternalState UserCache::GetEternalState() const
{
    return m_eternalState;
}

AccountExpState UserCache::GetAccountExp() const
{
    return AccountExpOf(m_accountExp);
}

StaminaState UserCache::GetStamina() const
{
    // The regeneration amount, the interval in seconds and the cap are read anew at each call, so
    // experience stored by UpdateAccountExp can change the cap without touching m_staminaState.
    return StaminaState::New(m_staminaState, GetGlobalAmount(EGlobalRuleID::STAMINA_REGEN_GET),
                             engine::TimeSpan::FromSeconds(GetGlobalAmount(EGlobalRuleID::STAMINA_REGEN_INTERVAL)),
                             GetMaxStamina());
}

CommonCostState UserCache::GetCommonCostState() const
{
    return {.Gem = m_gem, .Gold = m_gold, .Trophy = m_trophy, .GuildCoin = m_guildCoin};
}

UserCache::Held<std::int32_t, UserItemCurrencyData> UserCache::GetResetCurrency() const
{
    return Share(m_resetCurrency);
}

std::int32_t UserCache::GetMaxStamina() const
{
    std::int64_t remainExp = 0;
    const AccountLevelTable* level = nullptr;
    // The condition is evaluated before either branch, so level is read only after a successful
    // lookup has filled it. When no level row fits the total experience, the global STAMINA_MAX
    // applies.
    return Design().TryFindAccountLevelTableByTotalExp(m_accountExp, remainExp, level)
               ? level->maxStamina
               : GetGlobalAmount(EGlobalRuleID::STAMINA_MAX);
}

void UserCache::UpdateAccountExp(std::int64_t totalExp)
{
    m_accountExp = totalExp;
}

void UserCache::UpdateGold(std::int64_t value)
{
    m_gold = value;
}

void UserCache::UpdateGem(std::int64_t value)
{
    m_gem = value;
}

void UserCache::UpdateGuildCoin(std::int64_t value)
{
    m_guildCoin = value;
}

void UserCache::UpdateTrophy(std::int64_t value)
{
    m_trophy = value;
}

void UserCache::UpdateStamina(engine::DateTime lastTime, std::int32_t lastValue)
{
    m_staminaState.LastTime = lastTime;
    m_staminaState.LastValue = lastValue;
}

void UserCache::UpdateStamina(const RawStaminaState& rawState)
{
    m_staminaState = rawState;
}

void UserCache::UpdateResetCurrency(const ByID<UserItemCurrencyData>& updateResetCurrency)
{
    HoldEach(m_resetCurrency, updateResetCurrency, &UserItemCurrencyData::CurrencyID);
}

void UserCache::UpdateEternalState(const EternalState& updateReviewState)
{
    m_eternalState = updateReviewState;
}

}
