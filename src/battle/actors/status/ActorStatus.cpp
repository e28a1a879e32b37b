/*
 * Works out an actor's statistics and keeps its hit points and shield. Table rows give the base
 * values, account values join them when ReCalcStatus runs, and keyed additions change the
 * calculated sums at once and can be taken out by key. Damage and healing go through WriteHP,
 * which keeps a challenge boss's hit points apart and turns its death into a delayed level-up.
 * CustomUpdate carries out due level-ups and then regenerates. Init comes before these, since it
 * sets the actor they use.
 */
#include "battle/actors/status/ActorStatus.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/status/StatusRows.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "gamedesign/tables/DefaultStatusTable.h"
#include "gamedesign/tables/StatusTable.h"

#include <algorithm>
#include <cmath>

namespace {

using EType = ActorStatus::EType;
using EMonsterType = MonsterActorTable::EMonsterType;

// Float statistics are stored as whole thousandths: 1500 reads as 1.5.
constexpr float Thousandth = 0.001f;
// Counted in calls of CustomUpdate: the fifth after the deadly blow carries out the level-up.
constexpr std::int32_t StepsUntilBossLevelUp = 5;

engine::Global<std::uint32_t> s_attributeKey;

constexpr std::size_t Index(EType type)
{
    return static_cast<std::size_t>(type);
}

constexpr bool IsStatistic(EType type)
{
    return Index(type) < Index(EType::EOE);
}

// Sums wrap round, so that taking away always undoes adding.
void Add(std::int32_t& sum, std::int64_t value)
{
    // 2147483647 plus 1 becomes -2147483648, and taking 1 away restores it. Clamping would lose
    // the difference.
    sum = static_cast<std::int32_t>(sum + value);
}

// Rounding up keeps a small positive share of hit points from becoming 0.
std::int32_t Ceiling(float value)
{
    return engine::SaturateToInt32(std::ceil(value));
}

// The lobby's figures have neither bars nor a run.
bool IsInBattle()
{
    return GameLogicHandler::HasLogic() && GameLogicHandler::Logic().HasLevelDesign();
}

void AddToBattleCounters(EType type, std::int32_t value)
{
    if ((type != EType::Reroll && type != EType::Resurrection) || !IsInBattle())
        return;
    BattleCache& cache = GameLogicHandler::Logic().Cache();
    if (type == EType::Reroll) {
        cache.SetResetCount(engine::SaturateToInt32(static_cast<double>(cache.GetRerollData().rerollCount) + value));
        return;
    }
    BattleCache::ResurrectionData resurrections = cache.GetResurrectionData();
    Add(resurrections.statusCount, value);
    Add(resurrections.statusMaxCount, value);
    cache.SetResurrectionData(resurrections);
}

}

EType ActorStatus::ConvertStatusType(EDataType type)
{
    // The two orders differ in that Wit, WitRate and the seven after them stand elsewhere.
    const auto shifted = [type](EDataType from, EType to) {
        return static_cast<EType>(static_cast<std::int32_t>(type) - static_cast<std::int32_t>(from) +
                                  static_cast<std::int32_t>(to));
    };
    if (type < EDataType::MaxHP || type >= EDataType::EOE || type == EDataType::AddGroggyPoint)
        return EType::EOE;
    if (type == EDataType::Wit)
        return EType::Wit;
    if (type == EDataType::WitRate)
        return EType::WitRate;
    // Keeps the distance from the start of the range, so the types in it must stand in the same
    // order in both enumerations.
    if (type >= EDataType::CriticalRate && type <= EDataType::Cooldown)
        return shifted(EDataType::CriticalRate, EType::CriticalRate);
    if (type >= EDataType::LvMaxHP && type <= EDataType::GoldGrowth)
        return shifted(EDataType::LvMaxHP, EType::LvMaxHP);
    return static_cast<EType>(type);
}

std::uint32_t ActorStatus::GenerateAttributeKey()
{
    return ++*s_attributeKey;
}

// Starts from the table rows alone. Former additions are dropped, while account values are kept
// but count in the sums only after ReCalcStatus.
void ActorStatus::Init(Actor& actor, std::string_view overrideStatusID)
{
    m_actor = &actor;
    m_level = 1;
    InitStatusValue(overrideStatusID.empty() ? actor.BaseData().statusID : overrideStatusID, m_level);
    m_calculatedValue = m_baseValue;
    m_additionalValues.clear();
    m_hp = m_maxHP = m_calculatedValue[Index(EType::MaxHP)];
    m_bossChallenge = {};
    // Both stores are filled, whichever of them HP() reads later.
    m_bossChallenge.hp = m_maxHP;
    m_shield = 0;
    if (GetValue(EType::MaxShield) > 0)
        ResetShield();
    m_hpRegenTimer = GetValueFloat(EType::HPRegenTime);
    m_prevLevelHP = 0;
    PrevAttackDamage = PrevHitDamage = 0;
}

void ActorStatus::InitStatusValue(std::string_view statusID, std::int32_t level)
{
    m_baseValue = {};
    const auto take = [this](EType type, std::int32_t value) { Add(m_baseValue[Index(type)], value); };
    // The defaults and m_useBlock come from the actor's own statusID, even when the level rows are
    // taken from another.
    const DefaultStatusTable* defaults = DefaultStatusTable::Find(m_actor->BaseData().statusID);
    m_useBlock = defaults != nullptr && defaults->useBlock;
    if (defaults != nullptr)
        StatusRows::ForEachValue(*defaults, take);
    // The level is held within the table: with three rows, level 0 takes the first and level 5 the
    // third. Without rows only the defaults count.
    if (const auto rows = StatusTable::FindGroup(statusID); !rows.empty())
        StatusRows::ForEachValue(*rows[std::min(static_cast<std::size_t>(std::max(level, 1)), rows.size()) - 1], take);
}

void ActorStatus::ReCalcStatus(std::string_view statusID, std::int32_t level, bool initHP)
{
    m_level = level;
    InitStatusValue(statusID, level);
    for (std::size_t i = 0; i < m_baseValue.size(); ++i) {
        // Rated account values join the base, which RatedBase multiplies by a rate; unrated ones
        // join only the calculated sum.
        Add(m_baseValue[i], m_ratedAccountValue[i]);
        m_calculatedValue[i] = m_baseValue[i];
        Add(m_calculatedValue[i], m_unratedAccountValue[i]);
    }
    for (const AdditionalValue& added : m_additionalValues)
        Add(m_calculatedValue[Index(added.type)], added.value);

    // Saved before CalcMaxHP overwrites it. Unless initHP fills them, the hit points grow by the
    // change in the level's share: if that goes from 60 to 120, 500 become 560, capped at the
    // maximum.
    const float formerLevelHP = m_prevLevelHP;
    const std::int32_t gain = Ceiling(CalcMaxHP() - formerLevelHP);
    WriteHP(initHP ? m_maxHP : std::min(engine::SaturateToInt32(static_cast<double>(HP()) + gain), m_maxHP));
    m_hpRegenTimer = GetValueFloat(EType::HPRegenTime);
    RefreshCooldownFactor(false);
    if (!initHP)
        RaiseCheckHP(nullptr);
    if (GetValue(EType::MaxShield) > 0)
        ResetShield();
}

void ActorStatus::CustomUpdate(float dt)
{
    UpdateBossLevelUps();
    Regenerate(dt);
}

void ActorStatus::Regenerate(float dt)
{
    if (m_hpRegenTimer <= 0 || m_actor->IsDead())
        return;
    m_hpRegenTimer -= dt;
    if (m_hpRegenTimer > 0)
        return;
    // Set anew before the checks below, so the rhythm goes on at full hit points. A call heals at
    // most once, however long dt is. A time of 0 stops regeneration until the timer is set again.
    m_hpRegenTimer = GetValueFloat(EType::HPRegenTime);
    const std::int32_t amount = GetValue(EType::HPRegenValue);
    if (amount < 1 || IsHPFull() || !IsInBattle())
        return;
    Heal(m_actor, amount);
    BattleCache::SetHPUI(*m_actor);
    if (m_actor->IsPlayerTeam())
        GameLogicHandler::Logic().IEntityUI().SetDamageUI(*m_actor, amount, "Recover");
}

// A sum below zero reads as 0 but is stored as it is: -50 and 30 read as 0, and taking the -50 out
// brings back 30.
std::int32_t ActorStatus::GetValue(EType type) const
{
    return IsStatistic(type) ? std::max(m_calculatedValue[Index(type)], 0) : 0;
}

// For a type that is not a float type it logs an error and gives 0, which would make a product
// with it 0 too.
float ActorStatus::GetValueFloat(EType type) const
{
    if (IsFloatType(type))
        return static_cast<float>(GetValue(type)) * Thousandth;
    engine::Log::Error("Use GetValue for \"" + engine::EnumerationText(type) + "\"");
    return 0;
}

std::int32_t ActorStatus::GetBaseValue(EType type) const
{
    return IsStatistic(type) ? m_baseValue[Index(type)] : 0;
}

std::int32_t ActorStatus::GetAppendedValue(EType type) const
{
    std::int32_t sum = 0;
    for (const AdditionalValue& added : m_additionalValues) {
        if (added.type == type)
            Add(sum, added.value);
    }
    return sum;
}

float ActorStatus::RatedBase(EType type, EType rate) const
{
    return static_cast<float>(GetBaseValue(type)) * GetValueFloat(rate);
}

float ActorStatus::Unrated(EType type) const
{
    return static_cast<float>(m_unratedAccountValue[Index(type)]) + static_cast<float>(GetAppendedValue(type));
}

float ActorStatus::PerLevel(EType type) const
{
    // Multiplied in 64 bits, since level times value may not fit in 32.
    return static_cast<float>(std::int64_t{m_level} * GetValue(type));
}

float ActorStatus::RatePerLevel(EType rate) const
{
    return GetValueFloat(rate) * static_cast<float>(m_level);
}

// Sets m_maxHP but returns the level's share of it. At level 2, with a value of 1000, a rate of
// 0.05 and an LvMaxHP of 10, the share is 100 + 20 = 120 and the maximum 1120.
float ActorStatus::CalcMaxHP()
{
    const float value = GetBaseMaxHP() + Unrated(EType::MaxHP);
    m_prevLevelHP = value * RatePerLevel(EType::LVMaxHPRate) + PerLevel(EType::LvMaxHP);
    m_maxHP = Ceiling(value + m_prevLevelHP);
    return m_prevLevelHP;
}

float ActorStatus::CalcAtkPower() const
{
    const float value = GetBaseAtkPower() + Unrated(EType::AtkPower);
    return value + PerLevel(EType::LvAtkPower) + value * RatePerLevel(EType::LvAtkPowerRate);
}

// Penetration lessens only the fixed amount from levels. With a value of 100, 40 from levels, a
// total level rate of 0.1 and a penetration of 0.25, the result is 30 + 100 + 10 = 140.
float ActorStatus::CalcDefence(float penetration) const
{
    const float value = GetBaseDefence() + Unrated(EType::Defence);
    return (1 - penetration) * PerLevel(EType::LvDefence) + value + value * RatePerLevel(EType::LvDefenceRate);
}

void ActorStatus::AppendAdditionalValue(std::uint32_t key, EType type, float value, bool, bool invokeEvent)
{
    if (!IsStatistic(type))
        return;
    // Both are taken before the sums change, as FollowMaxHP compares the new maximum with them.
    const std::int32_t formerMaxHP = m_maxHP;
    const float formerRate = HPRate();
    const std::int32_t whole = engine::SaturateToInt32(value);
    // Repeated additions are summed in one entry per key and type. RemoveAdditionalValue relies on
    // this: a key's entries then fit its array, which has one place per statistic.
    const auto entry = std::ranges::find_if(
        m_additionalValues, [&](const AdditionalValue& added) { return added.key == key && added.type == type; });
    if (entry != m_additionalValues.end())
        Add(entry->value, whole);
    else
        m_additionalValues.push_back({key, type, whole});
    Add(m_calculatedValue[Index(type)], whole);

    if (type == EType::MaxHP || type == EType::MaxHPRate)
        FollowMaxHP(formerMaxHP, formerRate);
    else if (type == EType::MaxShield)
        ResetShield();
    else if (type == EType::HPRegenTime)
        m_hpRegenTimer = GetValueFloat(type);
    else if (type == EType::Cooldown)
        RefreshCooldownFactor(true);
    AddToBattleCounters(type, whole);
    // Raised last, so that listeners read the new values.
    if (invokeEvent)
        m_actor->SkillEventHandler().StatusChangeEvent.Raise(*m_actor, type);
}

void ActorStatus::RemoveAdditionalValue(std::uint32_t key, bool invokeEvent)
{
    const std::int32_t formerMaxHP = m_maxHP;
    const float formerRate = HPRate();
    // Taken out first: listeners add and remove others.
    std::array<AdditionalValue, Index(EType::EOE)> room;
    const auto isOfGroup = [key](const AdditionalValue& added) { return added.key == key; };
    const std::span group(room.begin(), std::ranges::copy_if(m_additionalValues, room.begin(), isOfGroup).out);
    std::erase_if(m_additionalValues, isOfGroup);

    for (const AdditionalValue& added : group) {
        // The sums change entry by entry, so a listener called for one type still finds the
        // group's later types in GetValue, though GetAppendedValue no longer has them.
        Add(m_calculatedValue[Index(added.type)], -std::int64_t{added.value});
        if (added.type == EType::MaxHP || added.type == EType::MaxHPRate)
            FollowMaxHP(formerMaxHP, formerRate);
        else if (added.type == EType::MaxShield && GetValue(EType::MaxShield) < m_shield)
            ResetShield();
        else if (added.type == EType::Cooldown)
            RefreshCooldownFactor(false);
        if (invokeEvent)
            m_actor->SkillEventHandler().StatusChangeEvent.Raise(*m_actor, added.type);
    }
}

// A higher maximum keeps the rate: 50 of 100 becomes 100 of 200. A lower one leaves the hit points
// alone unless they exceed it: at a new maximum of 80, 30 stay 30, while 90 lead to ResetHP.
void ActorStatus::FollowMaxHP(std::int32_t formerMaxHP, float formerRate)
{
    CalcMaxHP();
    if (m_maxHP > formerMaxHP)
        SetHPRate(formerRate);
    else if (HP() > m_maxHP)
        ResetHP();
}

void ActorStatus::RefreshCooldownFactor(bool rescaleRunning) const
{
    if (auto* ai = m_actor->GetAI<PlayerAI>())
        ai->SetCooldownFactor(rescaleRunning);
}

// Does not touch the calculated sums; GetValue shows the change after the next ReCalcStatus.
void ActorStatus::AddCharacterValue(EType type, float value)
{
    if (IsStatistic(type))
        Add(m_ratedAccountValue[Index(type)], engine::SaturateToInt32(value));
}

void ActorStatus::AddEquipValue(EType type, float value)
{
    AddCharacterValue(type, value);
    AddToBattleCounters(type, engine::SaturateToInt32(value));
}

// CalcMaxHP, CalcAtkPower and CalcDefence read these values directly through Unrated, while
// GetValue has them only after ReCalcStatus.
void ActorStatus::AddOwnedValue(EType type, float value)
{
    if (IsStatistic(type))
        Add(m_unratedAccountValue[Index(type)], engine::SaturateToInt32(value));
}

void ActorStatus::AddCoreValue(EType type, float value)
{
    AddOwnedValue(type, value);
    AddToBattleCounters(type, engine::SaturateToInt32(value));
}

void ActorStatus::AppendSubStatusValue(std::string_view key, std::int32_t value)
{
    Add(m_subStatusDict[std::string(key)], value);
}

// The counter stops at 0, so 2 less 3 leaves 0. An unknown key is not created.
void ActorStatus::RemoveSubStatusValue(std::string_view key, std::int32_t value)
{
    if (const auto counter = m_subStatusDict.find(key); counter != m_subStatusDict.end()) {
        Add(counter->second, -std::int64_t{value});
        counter->second = std::max(counter->second, 0);
    }
}

std::int32_t ActorStatus::GetSubStatus(std::string_view key) const
{
    const auto counter = m_subStatusDict.find(key);
    return counter != m_subStatusDict.end() ? counter->second : 0;
}

float ActorStatus::GetSubStatusFloat(std::string_view key) const
{
    return static_cast<float>(GetSubStatus(key)) * Thousandth;
}

std::int32_t ActorStatus::HP() const
{
    return IsChallengeBoss() ? m_bossChallenge.hp : m_hp;
}

float ActorStatus::HPRate() const
{
    return m_maxHP != 0 ? static_cast<float>(HP()) / static_cast<float>(m_maxHP) : 0;
}

void ActorStatus::WriteHP(std::int32_t value)
{
    if (!IsChallengeBoss()) {
        m_hp = value;
        return;
    }
    // A challenge boss is held at 1 hit point, and a level-up is queued in place of its death.
    m_bossChallenge.hp = std::max(value, 1);
    if (value < 1)
        m_bossChallenge.levelUps.push_back({StepsUntilBossLevelUp, !TrySetNextLevel()});
}

// True means that the shield took the hit, even a greater one: 50 against a shield of 10 leaves 0,
// and the other 40 are not handed back.
bool ActorStatus::DealDamageToShield(Actor*, std::int32_t damage)
{
    if (m_actor->Invincible() || damage <= 0 || m_shield <= 0)
        return false;
    m_shield -= damage;
    if (m_shield < 1)
        SetShield(0);
    return true;
}

void ActorStatus::DealDamage(Actor* attacker, std::int32_t damage)
{
    if (damage < 1 || m_actor->Invincible())
        return;
    const std::int32_t hp = HP();
    if (damage < hp) {
        WriteHP(hp - damage);
    } else if (m_actor->NarrowEscape()) {
        // NarrowEscape is asked only about a blow that would bring the hit points to 0.
        WriteHP(1);
        GameLogicHandler::Logic().IEntityUI().SetDamageUI(*m_actor, m_actor->NarrowEscapeFontKey());
    } else {
        // Of 100 damage against 30 hit points, 70 are kept for a challenge boss's next level. A
        // remainder of 0 is queued too, and DealDamage later ignores it.
        SaveRemainDamage(damage - std::max(hp, 0), attacker);
        WriteHP(0);
    }
    RaiseCheckHP(attacker);
}

void ActorStatus::Heal(Actor* caster, std::int32_t amount)
{
    if (amount < 1)
        return;
    // Added in 64 bits, so that a large amount is capped at the maximum instead of overflowing.
    WriteHP(static_cast<std::int32_t>(std::min<std::int64_t>(std::int64_t{HP()} + amount, m_maxHP)));
    RaiseCheckHP(caster);
}

void ActorStatus::SetHP(std::int32_t value)
{
    WriteHP(value);
    if (IsInBattle())
        BattleCache::SetHPUI(*m_actor);
}

void ActorStatus::SetHPRate(float rate)
{
    WriteHP(Ceiling(static_cast<float>(m_maxHP) * rate));
    RefreshOwnedBar();
}

void ActorStatus::SetShield(std::int32_t value)
{
    if (m_actor->IsBossHPMonsterType())
        return;
    m_shield = value;
    RefreshOwnedBar();
    m_actor->ToggleShieldEffect();
}

void ActorStatus::RefreshOwnedBar() const
{
    if (IsInBattle() && BattleCache::CheckAutoOwnedHPUI(m_actor))
        BattleCache::SetHPUI(*m_actor);
}

// The attacker is null when ReCalcStatus raises this, so listeners must allow for that.
void ActorStatus::RaiseCheckHP(Actor* attacker) const
{
    m_actor->SkillEventHandler().CheckHPEvent.Raise(attacker, *m_actor);
    GlobalSkillEventManager::Instance().CheckHPEvent.Raise(attacker, *m_actor);
}

std::int32_t ActorStatus::CalculateNSaveServerSendHPRate()
{
    // Rounded up to a whole percent: 1 hit point of 1000 gives 1, not 0.
    return m_serverSendHPRate = Ceiling(HPRate() * 100);
}

bool ActorStatus::IsChallengeBoss() const
{
    // The null check allows a call before Init, and IsInBattle must come before Logic() is used.
    return m_actor != nullptr && m_actor->IsMonsterType(EMonsterType::Boss) && IsInBattle() &&
           GameLogicHandler::Logic().LogicDesc().dungeonType == DungeonTable::DungeonType::BossChallenge;
}

void ActorStatus::SaveRemainDamage(std::int32_t damage, Actor* attacker)
{
    if (IsChallengeBoss())
        m_bossChallenge.remainDamageQueue.push_back({damage, attacker});
}

// The result tells whether another level follows the next one. With three rows, level 1 gives 2
// and true, while level 2 gives 3 and false, so 3 is shown as the last.
bool ActorStatus::TrySetNextLevel()
{
    const auto rowCount = static_cast<std::int32_t>(StatusTable::FindGroup(m_actor->BaseData().statusID).size());
    m_bossChallenge.nextLevel = std::max(std::min(m_level + 1, rowCount), 1);
    return m_level + 1 < rowCount;
}

void ActorStatus::UpdateBossLevelUps()
{
    BossChallenge& boss = m_bossChallenge;
    for (BossChallenge::LevelUp& levelUp : boss.levelUps)
        --levelUp.stepsLeft;
    // Level-ups are queued with equal counts, so the front one is due first.
    while (!boss.levelUps.empty() && boss.levelUps.front().stepsLeft <= 0) {
        const bool isLevelMax = boss.levelUps.front().isLevelMax;
        boss.levelUps.erase(boss.levelUps.begin());
        // Fills the hit points of the new level before the HUD is given the boss and the saved
        // damage is taken off.
        ReCalcStatus(m_actor->BaseData().statusID, boss.nextLevel, true);
        Tarnwick::UI::IMainUI& hud = GameLogicHandler::Logic().IMainUI();
        hud.AssignBossHP(*m_actor);
        hud.SetBossLevelUI(boss.nextLevel, isLevelMax);
        if (!boss.remainDamageQueue.empty()) {
            const BossChallenge::RemainDamage remain = boss.remainDamageQueue.front();
            boss.remainDamageQueue.erase(boss.remainDamageQueue.begin());
            // If the remainder kills this level too, the new level-up waits its own five steps, so
            // the loop does not rush through several levels at once.
            DealDamage(remain.Attacker.Get(), remain.Damage);
        }
    }
}
