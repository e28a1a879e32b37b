/*
 * Decides which skill a monster uses next and whether it may start. SelectSkill walks a schedule,
 * Passes filters its groups, and StartGroup draws one entry or queues a whole ordered group; Use
 * then stores the choice that CheckSkillAvailable reads. The action's first attack event charges
 * the cool-down, and CustomUpdateUseLevelClock counts it down and drops a choice held too long.
 * Groups and entries are pointers into the monster's tuning, which must stay in place while they
 * are held. Init has to come first, since it sets m_monster and builds the roulettes.
 */
#include "battle/actors/monsters/MonsterAI.h"

#include "battle/action/ActionInfo.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/MonsterConstants.h"

#include <algorithm>

namespace {

using ESkillUseType = MonsterSkillGroup::ESkillUseType;

constexpr float MostCooltimeNoise = 3; // seconds
constexpr std::size_t UsualCooltimeCount = 8;

bool IsOrdered(const MonsterSkillGroup& group)
{
    return group.skillUseType != ESkillUseType::Base;
}

bool IsWithin(float value, engine::Vector2 range)
{
    // Both ends belong to the range.
    return range.x <= value && value <= range.y;
}

float CalcCoolTime(const MonsterSkillData& skill)
{
    if (!skill.useCooltimeNoise)
        return skill.coolTime;
    // The noise only lengthens the wait: 5 seconds become something between 5 and 8. Each call
    // draws anew, so call it once per start.
    return skill.coolTime + GameLogicHandler::Logic().RollDice(0.f, MostCooltimeNoise);
}

}

void MonsterAI::Init(Actor& actor, std::string_view graphName, EGameLogicMode mode)
{
    // The reference cast throws std::bad_cast for an actor of another class. BuildRoulettes below
    // needs the pointer.
    m_monster = &dynamic_cast<MonsterActor&>(actor);
    BaseAI::Init(actor, graphName, mode);
    // The graph's name doubles as a switch: the text may stand anywhere in it.
    m_enableTargetingAtDefenseMode = graphName.find("EnableTargeting") != std::string_view::npos;
    m_nextStartSkillGroupIndex = 0;
    m_orderSkillUseCount = 0;
    m_skillHoldingTimer = 0;
    // CleanUp leaves the cool-downs alone, so it is here that a reused AI loses its old ones.
    m_cooltimes.clear();
    m_cooltimes.reserve(UsualCooltimeCount);
    BuildRoulettes();
    if (mode == EGameLogicMode::InGame)
        GameLogicHandler::Logic().Cache().BuildMonsterSkill(*m_monster);
}

void MonsterAI::BuildRoulettes()
{
    m_weightedGroups.clear();
    const MonsterConstants& constants = m_monster->MonsterConstants();
    for (const auto* schedule : {&constants.SkillSchedule, &constants.PrioritySkillSchedule}) {
        for (const SkillGroup& group : *schedule) {
            // A group left out here needs no draw: StartGroup takes the front of a single entry,
            // queues an ordered group, and never sees an empty one because Passes rejects it.
            if (IsOrdered(group) || group.skillUseInfos.size() < 2)
                continue;
            std::vector<const SkillUseInfo*> entries;
            for (const SkillUseInfo& entry : group.skillUseInfos)
                entries.push_back(&entry);
            m_weightedGroups.push_back({&group, {entries, [](const SkillUseInfo* entry) { return entry->weight; }}});
        }
    }
}

void MonsterAI::CleanUp()
{
    BaseAI::CleanUp();
    CancelSkill();
    // CancelSkill does not touch this pointer into the tuning.
    m_prevSkillGroup = nullptr;
}

void MonsterAI::CustomUpdateUseLevelClock(float dt)
{
    for (NamedCooltime& cooltime : m_cooltimes) {
        // The clamp matters, since CanUseAnySkill compares with exactly 0: 0.1 left and a step of
        // 0.25 give 0, not -0.15.
        if (cooltime.time.value > 0)
            cooltime.time.value = std::max(cooltime.time.value - dt, 0.f);
    }
    // A timer that starts at 0 never gets in here, which is what makes 0 mean no limit. Running
    // out also discards the rest of an ordered group, as CancelSkill empties the queue.
    if (m_skillHoldingTimer > 0) {
        m_skillHoldingTimer -= dt;
        if (m_skillHoldingTimer <= 0)
            CancelSkill();
    }
}

void MonsterAI::OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo& actionInfo)
{
    if (IsOnFirstAttackEvent())
        return;
    BaseAI::OnFirstAttackEvent(actionInfo);

    if (const SkillGroup* group = m_currentSkillGroup) {
        // An ordered group pays once, at its end. With three single-use entries, the first two
        // attacks still find entries queued and the third finds none, so it starts the cool-down.
        const bool goesOn = IsOrdered(*group) && !m_skillOrderQueue.empty();
        // AppendCooltime adds to what is left, so this check keeps a running cool-down from
        // growing.
        if (!goesOn && CheckCooltime(group->skillGroupID))
            AppendCooltime(group->skillGroupID, group->skillGroupCooltime);
        return;
    }
    const auto* skill = dynamic_cast<const MonsterSkillInfo*>(actionInfo.skillInfo);
    if (skill != nullptr && CheckCooltime(skill->skillKey))
        StartCooltime(*skill);
}

bool MonsterAI::SelectSkill(bool selectPriority)
{
    // ReleaseSkill keeps m_prevSkillGroup and the queue, so an ordered group resumes here. It
    // comes before either schedule, even a priority search, and does not go through Passes again.
    if (m_prevSkillGroup != nullptr && IsOrdered(*m_prevSkillGroup)) {
        if (!m_skillOrderQueue.empty()) {
            UseQueueHead(*m_prevSkillGroup);
            return true;
        }
        m_prevSkillGroup = nullptr;
    }

    const MonsterConstants& constants = m_monster->MonsterConstants();
    const std::vector<SkillGroup>& schedule =
        selectPriority ? constants.PrioritySkillSchedule : constants.SkillSchedule;
    // The priority schedule is searched from its top, so earlier groups win. The normal one takes
    // turns: with four groups and a start of 3 it tries 3, 0, 1, 2, and if 0 passes the next
    // search starts at 1.
    const std::size_t start = selectPriority ? 0 : m_nextStartSkillGroupIndex;
    for (std::size_t tried = 0; tried < schedule.size(); ++tried) {
        const std::size_t index = (start + tried) % schedule.size();
        if (!Passes(schedule[index]))
            continue;
        StartGroup(schedule[index]);
        if (!selectPriority)
            m_nextStartSkillGroupIndex = (index + 1) % schedule.size();
        return true;
    }
    return false;
}

// In this order, since the chance draws.
bool MonsterAI::Passes(const SkillGroup& group) const
{
    // Emptiness is tested first because StartGroup takes the front entry. The roll leaves out its
    // upper bound, as the shuffle in StartGroup also requires, so it is 1 to 100 and a probability
    // of 30 passes on 30 of these; above 99 nothing is drawn.
    return !group.skillUseInfos.empty() && CheckCooltime(group.skillGroupID) &&
           (group.probability > 99 || GameLogicHandler::Logic().RollDice(1, 101) <= group.probability) &&
           (!group.checkHP || IsWithin(m_monster->Status().HPRate(), group.hpRange)) &&
           (!group.checkDistanceRange || IsWithin(m_monster->DistanceToTarget(), group.distanceRange)) &&
           (!group.checkCombatTime || IsWithin(m_monster->CombatTime(), group.combatTimeRange)) &&
           (!group.checkPassive || m_monster->HasPassive(group.passiveID));
}

void MonsterAI::StartGroup(const SkillGroup& group)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    if (!IsOrdered(group)) {
        // Found by address, so the group must be the element of the schedule itself and not a
        // copy.
        const auto weighted = std::ranges::find(m_weightedGroups, &group, &WeightedGroup::group);
        const bool isAlone = weighted == m_weightedGroups.end();
        Use(group, isAlone ? group.skillUseInfos.front() : *weighted->roulette.Pick(&logic.Randomizer()));
        return;
    }

    m_skillOrderQueue.clear();
    m_orderSkillUseCount = 0;
    for (const SkillUseInfo& entry : group.skillUseInfos)
        m_skillOrderQueue.push_back(&entry);
    if (group.skillUseType == ESkillUseType::RandomOrder) {
        // Each place takes one of those that are left, which keep their order.
        for (auto place = m_skillOrderQueue.begin(); place != m_skillOrderQueue.end(); ++place) {
            // The upper bound is excluded, so drawn + 1 never passes the end. For A B C D and a
            // first draw of 2, the rotation gives C A B D, and the next place draws from A B D.
            const auto drawn = place + logic.RollDice(0, static_cast<std::int32_t>(m_skillOrderQueue.end() - place));
            std::rotate(place, drawn, drawn + 1);
        }
    }
    UseQueueHead(group);
}

void MonsterAI::UseQueueHead(const SkillGroup& group)
{
    // Refers to the entry in the tuning and not to the queue's slot, so the erase below does not
    // invalidate it.
    const SkillUseInfo& head = *m_skillOrderQueue.front();
    Use(group, head);
    // A count of 0 marks a fresh head. With numberOfUse 3 the count runs 3, 2, 1 and the third use
    // removes the entry; a numberOfUse of 0 is raised to 1, or the decrement would wrap to 255.
    if (m_orderSkillUseCount == 0)
        m_orderSkillUseCount = std::max<std::uint8_t>(head.numberOfUse, 1);
    if (--m_orderSkillUseCount == 0)
        m_skillOrderQueue.erase(m_skillOrderQueue.begin());
}

void MonsterAI::Use(const SkillGroup& group, const SkillUseInfo& entry)
{
    PickSkill(entry.skillKey);
    m_currentSkillGroup = &group;
    m_prevSkillGroup = &group;
    m_skillHoldingTimer = entry.holdingTime;
    // Player stands for no overwrite here and keeps the present target. Another type replaces it,
    // even with null when nothing is found.
    if (entry.overwriteTargetType != ETargetType::Player)
        m_monster->SetTarget(m_monster->FindTarget(entry.overwriteTargetType));
}

const MonsterSkillInfo* MonsterAI::PickSkill(std::string_view skillKey)
{
    m_selectedSkillInfo = m_monster->FindSkill(skillKey);
    if (m_selectedSkillInfo == nullptr)
        engine::Log::WarningOnce(m_monster->Data().constantsName + " has no skill \"" + std::string(skillKey) + '"');
    return m_selectedSkillInfo;
}

void MonsterAI::ReleaseSkill()
{
    m_selectedSkillInfo = nullptr;
    m_currentSkillGroup = nullptr;
}

void MonsterAI::CancelSkill()
{
    ReleaseSkill();
    m_skillOrderQueue.clear();
    m_orderSkillUseCount = 0;
}

bool MonsterAI::CheckSkillAvailable() const
{
    if (m_selectedSkillInfo == nullptr || m_monster->DistanceToTarget() > m_selectedSkillInfo->skillData->range)
        return false;
    // A skill combo skips the token but not the range or the cool-down. The key finds cool-downs
    // of single skills; those of groups were checked in Passes.
    return (CheckAIState(EAIState::SkillCombo) || CheckSkillToken()) && CheckCooltime(m_selectedSkillInfo->skillKey);
}

bool MonsterAI::CanStartSkill(SkillData::EType kind) const
{
    return m_selectedSkillInfo != nullptr && m_selectedSkillInfo->skillData->Type() == kind && CheckSkillAvailable();
}

bool MonsterAI::CanUseAnySkill() const
{
    return std::ranges::any_of(m_cooltimes, [](const NamedCooltime& cooltime) { return cooltime.time.value == 0; });
}

bool MonsterAI::UsesSkillToken() const
{
    // If either is 0 the monster is outside the token scheme: CheckSkillToken lets it start and
    // UseSkillToken does nothing.
    return m_monster->Data().skillTokenType != 0 && m_skillTokenUID != 0;
}

bool MonsterAI::CheckSkillToken() const
{
    return !UsesSkillToken() || GameLogicHandler::Logic().Cache().CheckSkillToken(m_skillTokenUID);
}

void MonsterAI::UseSkillToken()
{
    if (UsesSkillToken())
        GameLogicHandler::Logic().Cache().UseSkillToken(m_skillTokenUID);
}

float MonsterAI::GetCooltime(std::string_view id) const
{
    const auto found = std::ranges::find(m_cooltimes, id, &NamedCooltime::id);
    // An ID that was never started reads as 0, which CheckCooltime takes as ready.
    return found != m_cooltimes.end() ? found->time.value : 0;
}

void MonsterAI::AppendCooltime(std::string_view id, float seconds)
{
    const auto found = std::ranges::find(m_cooltimes, id, &NamedCooltime::id);
    // Adds to a running wait: 2 seconds left and 5 more make 7. A finished entry stays in the list
    // at 0 and starts again from there.
    if (found != m_cooltimes.end())
        found->time.value += seconds;
    else
        m_cooltimes.push_back({std::string(id), {seconds, seconds}});
}

void MonsterAI::RemoveCooltime(std::string_view id)
{
    const auto found = std::ranges::find(m_cooltimes, id, &NamedCooltime::id);
    // Set to 0 and not erased, so CanUseAnySkill counts it as run out.
    if (found != m_cooltimes.end())
        found->time.value = 0;
}

void MonsterAI::ClearCoolTime()
{
    for (NamedCooltime& cooltime : m_cooltimes)
        cooltime.time.value = 0;
}

void MonsterAI::MigrateCooltime(const MonsterActor& other)
{
    const MonsterConstants& constants = other.MonsterConstants();
    for (const auto* schedule : {&constants.SkillSchedule, &constants.PrioritySkillSchedule}) {
        for (const SkillGroup& group : *schedule) {
            // Looks up group IDs alone, so waits kept under a skill's key are not carried over.
            if (const float left = other.MonsterAI().GetCooltime(group.skillGroupID); left != 0)
                AppendCooltime(group.skillGroupID, left);
        }
    }
}

void MonsterAI::StartCooltime(const MonsterSkillInfo& skill)
{
    // Unlike OnFirstAttackEvent, this does not ask whether the wait is already running, so a
    // second call lengthens it.
    if (m_currentSkillGroup != nullptr)
        AppendCooltime(m_currentSkillGroup->skillGroupID, m_currentSkillGroup->skillGroupCooltime);
    else
        AppendCooltime(skill.skillKey, CalcCoolTime(*skill.skillData));
}
