/*
 * Turns the player's input and the automatic choice of skills into AI states, and keeps the slots,
 * cooltimes, combo and timers behind them. OnSkill makes a slot's skill the current one, while
 * SetReservedSkill keeps one for later. Neither starts a cooltime: that happens in
 * OnFirstAttackEvent, at the action's first attack event. Cooltimes and the automatic choice run
 * in CustomUpdateUseLevelClock, the combo and the disabling timers in CustomUpdate.
 * ESkillSlot::EOE stands for no skill. Running cooltimes and the reserved skill are copied to the
 * HUD's model where there is one.
 */
#include "battle/actors/player/PlayerAI.h"

#include "battle/action/ActionInfo.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tuning/InGameConstants.h"

#include <algorithm>

namespace {

constexpr float AutoSkillDelay = 0.5f;
constexpr float AutoSkillDelayAfterMove = 0.2f;

// Null in the lobby.
Tarnwick::UI::MainUIModel* HudModel()
{
    return GameLogicHandler::Logic().IMainUI().mainUIModel.get();
}

const PlayerSkillInfo* FindSkill(std::string_view skillID)
{
    return skillID.empty() ? nullptr : GameLogicHandler::Logic().Cache().GetPlayerSkillInfo(skillID);
}

std::size_t IndexOf(ESkillSlot slot)
{
    return static_cast<std::size_t>(slot);
}

// False when it was not running.
bool CountDown(float& timer, float dt)
{
    if (!(timer > 0))
        return false;
    // The step that reaches 0 still answers true: 0.02 less 0.03 gives 0 and true. So a caller can
    // act on the end once, and show the final 0.
    timer = std::max(timer - dt, 0.f);
    return true;
}

}

void PlayerAI::Init(Actor& actor, std::string_view graphName, EGameLogicMode mode)
{
    BaseAI::Init(actor, graphName, mode);
    SetDisableTimer(0, 0, 0);
    m_inputDirection = {};
    m_inputSensitivity = 0;
    m_enabledInputs = 0;
    m_attackComboTimer = 0;
    // Counted from 1, since the number becomes part of the attack's ID, as in "Attack1".
    m_attackComboIndex = 1;
    m_slots = {};
    m_currentSkill = m_prevUseSkill = m_reservedSkill = ESkillSlot::EOE;
    m_forceSkillID.clear();
    m_autoSkillTimer = 0;
    m_dashAttackCooltime = {};
    // The slots have just been emptied, so there is nothing running to scale; only the factor for
    // later cooltimes is read.
    SetCooldownFactor(false);
}

void PlayerAI::CleanUp()
{
    BaseAI::CleanUp();
    m_slots = {};
}

void PlayerAI::CustomUpdate(float dt)
{
    BaseAI::CustomUpdate(dt);
    for (float* timer :
         {&m_disableAttackTimer, &m_disableDashAttackTimer, &m_disableApproachTargetTimer, &m_autoSkillTimer})
        CountDown(*timer, dt);
    // True only in the step in which the timer runs out; the next attack then begins the combo
    // anew.
    if (CountDown(m_attackComboTimer, dt) && m_attackComboTimer <= 0)
        m_attackComboIndex = 1;
}

void PlayerAI::CustomUpdateUseLevelClock(float dt)
{
    UpdateAutoSkill(dt);
    UpdateSkillCooltime(dt);
}

void PlayerAI::OnLevelUp(std::int32_t level, const PlayerLevelTable& row)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    Actor& actor = *m_actor;
    if (!row.passiveID.empty())
        actor.AppendPassive(&actor, std::string_view(row.passiveID), false);
    actor.Status().ReCalcStatus(logic.LevelDesign().Data().inGamePlayerStatusID, level, false);
    const InGameConstants& tuning = logic.InGameConstants();
    SetDisableTimer(tuning.disableAttackTimeWhenLevelup, tuning.disableDashAttackTimeWhenLevelup,
                    tuning.disableApproachTargetTImeWhenLevelup);
    BattleCache::SetHPUI(actor);
    // Raised last, so that listeners find the status already recalculated for the new level.
    actor.SkillEventHandler().LevelUpEvent.Raise(actor);
}

void PlayerAI::OnMove(engine::Vector2 direction, float sensitivity)
{
    m_inputDirection = engine::Vector3::FromXZ(direction);
    m_inputSensitivity = sensitivity;
    SetAIState(EAIState::MoveInput);
    // Moving gives up the reserved skill. EOE passes the check in SetReservedSkill, which also
    // tells the HUD and restarts the automatic delay.
    if (m_reservedSkill != ESkillSlot::EOE)
        SetReservedSkill(ESkillSlot::EOE);
}

void PlayerAI::OnMoveStop()
{
    m_inputDirection = {};
    m_inputSensitivity = 0;
    ReleaseAIState(EAIState::MoveInput);
    // Replaces whatever delay was left, so that automatic skills come back soon after a walk.
    m_autoSkillTimer = AutoSkillDelayAfterMove;
}

bool PlayerAI::HasFlag(EEnableInputType kinds) const
{
    const auto bits = static_cast<std::int32_t>(kinds);
    // Each bit that is asked for must be set: with 1 enabled, asking for 3 is refused.
    return (m_enabledInputs & bits) == bits;
}

bool PlayerAI::CheckEnableInput(EEnableInputType kind) const
{
    // When the actor's clock stands still for another reason than a pause, input of every kind is
    // let through.
    if (m_actor->Clock().TimeScale() <= 0 && !GameLogicHandler::Logic().IsPause())
        return true;
    // Standing and walking can be left for a skill or a move without a flag; other kinds, and
    // other tasks, need theirs.
    if ((kind == EEnableInputType::Skill || kind == EEnableInputType::Move) && (CheckAITask(IDLE) || CheckAITask(MOVE)))
        return true;
    return HasFlag(kind);
}

// A skill that already has a slot keeps it and becomes ready again; a new one takes the first
// empty slot. Gives the index, or -1 when the slots are full.
std::int32_t PlayerAI::SetSkillSlot(const PlayerSkillInfo& info)
{
    auto slot = std::ranges::find(m_slots, info.ID, &Slot::skillID);
    if (slot == m_slots.end())
        slot = std::ranges::find(m_slots, "", &Slot::skillID);
    if (slot == m_slots.end())
        return -1;
    slot->skillID = info.ID;
    slot->cooltime = {0, info.skillData->cooltime};
    return static_cast<std::int32_t>(slot - m_slots.begin());
}

bool PlayerAI::IsExistSkillSlot(const PlayerSkillInfo& info) const
{
    return GetSkillSlot(info.ID) >= 0;
}

void PlayerAI::ClearSkillSlot(std::string_view skillID)
{
    if (const std::int32_t index = GetSkillSlot(skillID); index >= 0) {
        m_slots[index].skillID.clear();
        m_slots[index].cooltime = {};
    }
}

std::int32_t PlayerAI::GetSkillSlot(std::string_view skillID) const
{
    const auto slot = std::ranges::find(m_slots, skillID, &Slot::skillID);
    // An empty ID would otherwise match the first empty slot.
    return skillID.empty() || slot == m_slots.end() ? -1 : static_cast<std::int32_t>(slot - m_slots.begin());
}

// Null for an empty slot and for one out of range, such as EOE or a cast -1. The cooltime methods
// rely on this instead of checking the slot themselves.
const PlayerAI::Slot* PlayerAI::FindFilled(ESkillSlot slot) const
{
    return IndexOf(slot) < SlotCount && !m_slots[IndexOf(slot)].skillID.empty() ? &m_slots[IndexOf(slot)] : nullptr;
}

// The text belongs to the slot, so the view holds only until the slot is cleared or given another
// skill.
std::string_view PlayerAI::GetSlotSkillID(ESkillSlot slot) const
{
    const Slot* filled = FindFilled(slot);
    return filled != nullptr ? filled->skillID : std::string_view();
}

void PlayerAI::EnableSkillSlot(ESkillSlot slot, bool value)
{
    if (IndexOf(slot) < SlotCount)
        m_slots[IndexOf(slot)].isEnabled = value;
}

void PlayerAI::EnableSkillSlotAll(bool value)
{
    for (Slot& slot : m_slots)
        slot.isEnabled = value;
}

// EOE counts as enabled, so that a reservation can be taken back through SetReservedSkill. Whether
// the slot holds a skill is not asked.
bool PlayerAI::CheckEnableSkillSlot(ESkillSlot slot) const
{
    if (IndexOf(slot) < SlotCount)
        return m_slots[IndexOf(slot)].isEnabled;
    if (slot != ESkillSlot::EOE)
        engine::Log::Error(std::string(engine::EnumerationText(slot)) + "에 대한 테스트 값이 없습니다.");
    return slot == ESkillSlot::EOE;
}

void PlayerAI::OnSkill(ESkillSlot slot, bool isManual)
{
    if (!CheckEnableSkillSlot(slot)) {
        // A refused skill also drops the one that was current.
        m_currentSkill = ESkillSlot::EOE;
        return;
    }
    m_currentSkill = slot;
    SetAIState(EAIState::AutoSkill);
    // A manual skill has both states, an automatic one only the first.
    if (isManual)
        SetAIState(EAIState::ManualSkill);
}

void PlayerAI::SetReservedSkill(ESkillSlot slot)
{
    // A disabled slot leaves an earlier reservation and the timer as they are.
    if (!CheckEnableSkillSlot(slot))
        return;
    m_reservedSkill = slot;
    m_autoSkillTimer = AutoSkillDelay;
    ShowReservedSkill();
}

void PlayerAI::ReleaseSkill(bool resetAutoTimer)
{
    m_currentSkill = m_reservedSkill = ESkillSlot::EOE;
    ShowReservedSkill();
    if (resetAutoTimer)
        m_autoSkillTimer = AutoSkillDelay;
}

void PlayerAI::ShowReservedSkill() const
{
    if (Tarnwick::UI::MainUIModel* model = HudModel()) {
        model->ReservedSkill = m_reservedSkill;
        model->ReservedSkillIsDirty = true;
    }
}

void PlayerAI::OnForceSkill(std::string_view skillID)
{
    // Stored before the state is set, so that GetForceSkillInfo can already answer when the state
    // is seen. Slots and cooltimes play no part.
    m_forceSkillID = skillID;
    SetAIState(EAIState::ForceSkill);
}

void PlayerAI::ReleaseForceSkill()
{
    m_forceSkillID.clear();
    ReleaseAIState(EAIState::ForceSkill);
}

const PlayerSkillInfo* PlayerAI::GetCurrentSkillInfo() const
{
    // Without a current skill, this is the attack at the present place in the combo.
    return m_currentSkill == ESkillSlot::EOE ? GetAttackInfo(m_attackComboIndex)
                                             : FindSkill(GetSlotSkillID(m_currentSkill));
}

const PlayerSkillInfo* PlayerAI::GetForceSkillInfo() const
{
    return FindSkill(m_forceSkillID);
}

const PlayerSkillInfo* PlayerAI::GetAttackInfo(std::int32_t comboIndex)
{
    return FindSkill("Attack" + std::to_string(comboIndex)); // too short to allocate
}

// Picks a random ready skill for the player. It waits while a skill is reserved or the actor is
// moving, and the delay is not counted here in that time.
void PlayerAI::UpdateAutoSkill(float dt)
{
    if (!m_isAuto || m_reservedSkill != ESkillSlot::EOE || CheckAITask(MOVE) || HasInputDirection())
        return;
    m_autoSkillTimer -= dt;
    if (m_autoSkillTimer > 0)
        return;
    // Restarted even when nothing turns out to be ready, so the next look comes after a full
    // delay.
    m_autoSkillTimer = AutoSkillDelay;

    std::array ready{ESkillSlot::Skill1, ESkillSlot::Skill2, ESkillSlot::Skill3, ESkillSlot::Skill4};
    // The ready slots are gathered at the front and end marks where they stop; what lies behind it
    // must not be read.
    auto end = std::remove_if(ready.begin(), ready.end(),
                              [this](ESkillSlot slot) { return !CheckSkillCooltime(slot) || slot == m_currentSkill; });
    // The last skill is left out only when there is another choice: with slots 1 and 3 ready after
    // skill 1 it takes 3, but with 1 alone it repeats it.
    if (end - ready.begin() >= 2)
        end = std::remove(ready.begin(), end, m_prevUseSkill);
    if (end == ready.begin())
        return;
    const ESkillSlot chosen =
        ready[GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(end - ready.begin()))];
    // A skill that is under way is not cut short; the choice is reserved instead.
    if (m_currentSkill != ESkillSlot::EOE || CheckAITask(SKILL))
        SetReservedSkill(chosen);
    else
        OnSkill(chosen, false);
}

bool PlayerAI::CheckSkillCooltime(ESkillSlot slot) const
{
    const Slot* filled = FindFilled(slot);
    return filled != nullptr && filled->cooltime.value <= 0;
}

BaseAI::Cooltime* PlayerAI::GetCooltime(ESkillSlot slot)
{
    return FindFilled(slot) != nullptr ? &m_slots[IndexOf(slot)].cooltime : nullptr;
}

void PlayerAI::AppendSkillCooltime(ESkillSlot slot, float cooltime)
{
    if (Cooltime* running = GetCooltime(slot)) {
        // The factor applies to both values, so the display starts full: 10 seconds at a factor of
        // 0.8 give 8 of 8.
        running->value = running->maxValue = m_cooldownFactor * cooltime;
        ShowCooltime(IndexOf(slot));
    }
}

void PlayerAI::RemoveSkillCooltime(ESkillSlot slot)
{
    if (Cooltime* running = GetCooltime(slot)) {
        running->value = 0;
        ShowCooltime(IndexOf(slot));
    }
}

void PlayerAI::ClearCoolTime()
{
    for (std::size_t i = 0; i < SlotCount; ++i)
        RemoveSkillCooltime(static_cast<ESkillSlot>(i));
}

void PlayerAI::SetCooldownFactor(bool applyCurrentValue)
{
    m_cooldownFactor = m_actor->Status().GetValueFloat(Tarnwick::EActorStatusType::Cooldown);
    for (std::size_t i = 0; applyCurrentValue && i < SlotCount; ++i) {
        if (Cooltime* running = GetCooltime(static_cast<ESkillSlot>(i))) {
            // What is left is multiplied by the new factor, 5 seconds at 0.8 becoming 4, while the
            // maximum stays. Each call that asks for this scales again.
            running->value *= m_cooldownFactor;
            ShowCooltime(i);
        }
    }
}

void PlayerAI::UpdateSkillCooltime(float dt)
{
    for (std::size_t i = 0; i < SlotCount; ++i) {
        // Only slots that were running are shown, including the step in which they reach 0.
        if (CountDown(m_slots[i].cooltime.value, dt))
            ShowCooltime(i);
    }
    // The dash attack has no slot, so the HUD is not told.
    CountDown(m_dashAttackCooltime.value, dt);
}

void PlayerAI::ShowCooltime(std::size_t index) const
{
    if (Tarnwick::UI::MainUIModel* model = HudModel()) {
        Tarnwick::UI::MainUIModel::SkillSlotModel& shown = model->SkillSlotModels[index];
        shown.cooltime = m_slots[index].cooltime.value;
        shown.maxCooltime = m_slots[index].cooltime.maxValue;
        shown.cooltimeDirty = true;
    }
}

void PlayerAI::OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo& actionInfo)
{
    // Asked before the base class handles the event, so that later attack events of the same
    // action start no cooltime.
    if (IsOnFirstAttackEvent())
        return;
    BaseAI::OnFirstAttackEvent(actionInfo);
    const auto* skill = dynamic_cast<const PlayerSkillInfo*>(actionInfo.skillInfo);
    // Also leaves when the action has no skill, or one that is not a player's.
    if (skill == nullptr || skill->skillData == nullptr)
        return;
    const float cooltime = skill->skillData->cooltime;
    if (skill->Type == SkillInfo::EType::Skill) {
        StartCooltimeIfReady(skill->ID, cooltime);
        // The slot may hold the base skill instead of the one used. If both IDs name the same
        // slot, the second call finds it running and leaves it.
        StartCooltimeIfReady(skill->baseSkillID, cooltime);
    } else if (skill->Type == SkillInfo::EType::Attack && skill->skillData->Type() == PlayerSkillType::DashAttack &&
               m_dashAttackCooltime.value <= 0) {
        AppendDashAttackCooltime(cooltime);
    }
}

void PlayerAI::StartCooltimeIfReady(std::string_view skillID, float cooltime)
{
    // An ID without a slot gives -1, which CheckSkillCooltime refuses. A cooltime that is running
    // is not started again.
    if (const auto slot = static_cast<ESkillSlot>(GetSkillSlot(skillID)); CheckSkillCooltime(slot))
        AppendSkillCooltime(slot, cooltime);
}

void PlayerAI::ResetAttackCombo()
{
    m_attackComboIndex = 1;
    SetAttackStartOffset(0);
}

void PlayerAI::SetDisableTimer(float attack, float dashAttack, float approach)
{
    m_disableAttackTimer = attack;
    m_disableDashAttackTimer = dashAttack;
    m_disableApproachTargetTimer = approach;
}

void PlayerAI::ClearDisableTimer(bool attack, bool dashAttack, bool approach)
{
    // A timer whose flag is false is written back with its own value, so it goes on running.
    SetDisableTimer(attack ? 0 : m_disableAttackTimer, dashAttack ? 0 : m_disableDashAttackTimer,
                    approach ? 0 : m_disableApproachTargetTimer);
}

bool PlayerAI::CanPowerUp() const
{
    // Refused from the moment the state is set until the task is over as well.
    return !CheckAIState(EAIState::LevelUp) && !CheckAITask(LEVELUP);
}
