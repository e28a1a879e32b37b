/*
 * Runs one passive on its actor, from an optional delay to its end. Init sets up conditions and
 * module and applies the activation blocks; CustomUpdate then drives time, ticks and both of them,
 * and either may call back to apply a block or to end the passive. A block's functions can end or
 * clean up this very passive, so the state flags are tested again after such calls. Finish marks
 * the end, and CleanUp gives the pooled parts back.
 */
#include "battle/combat/passives/Passive.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/combat/TriggerDepth.h"
#include "battle/combat/functions/FunctionProcessor.h"
#include "battle/combat/passives/BlockTargets.h"
#include "battle/combat/passives/conditions/PassiveConditionBase.h"
#include "battle/combat/passives/modules/SubTypeBase.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/hub/KindUsage.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Log.h"
#include "kit/util/FlagExtensions.h"

#include <algorithm>

void Passive::Begin(const Desc& desc)
{
    m_desc = desc;
    // A passive without a caster counts as cast by its own actor, so the code below needs no null
    // test.
    if (m_desc.caster == nullptr)
        m_desc.caster = m_desc.actor;
    m_caster = m_desc.caster;
    m_pause = false;
    m_isDeactivating = false;
    m_isDone = false;
    m_isCleanedUp = false;
}

void Passive::Reserve(const Desc& desc)
{
    // Only the delay starts here. CustomUpdate calls Init once it has run out.
    Begin(desc);
    m_reserve = true;
    m_delay = Data().activeDelay;
}

void Passive::Init(const Desc& desc)
{
    Begin(desc);
    m_reserve = false;
    m_isFirstFrame = true;
    m_stack = 1;
    Refresh();

    for (const PassiveData::Condition& entry : Data().conditions)
        AppendCondition(entry.condition.get(), &entry.satisfied);
    for (const auto& record : Data().terminateConditions)
        AppendCondition(record.get(), nullptr);
    AppendSubTypeModule();
    // Last, so that conditions and module are in place when the activation blocks run. A passive
    // that ends during its own activation is not announced as appended.
    if (TryActivate()) {
        m_desc.caster->SkillEventHandler().AppendPassiveEvent.Raise(m_desc.caster, *m_desc.actor, *this);
        GlobalSkillEventManager::Instance().AppendPassiveEvent.Raise(m_desc.caster, *m_desc.actor, *this);
    }
}

// Shared by Init and StackUp: another stack restarts the duration, the tick and the count of
// ticks.
void Passive::Refresh()
{
    m_duration = Data().duration;
    m_overTimeActiveCount = 0;
    m_overTimeTick = Data().overTimeTick;
}

// Without a block the condition ends the passive.
void Passive::AppendCondition(const PassiveData::ConditionBase* record, const PassiveData::Satisfied* block)
{
    if (HasEnded() || record == nullptr || record->Type() == PassiveData::EConditionType::None)
        return;
    PassiveConditionBase* condition = GameLogicHandler::ObjectPool().SpawnPassiveCondition(record->Type());
    if (condition == nullptr)
        return;
    // Listed first: it can be met at once, and so end the passive.
    m_conditionList.push_back(condition);
    // The callback holds this passive and a pointer into its data, so both must outlive the
    // condition, which CleanUp gives back.
    condition->Init({m_desc.caster, m_desc.actor, record, [this, block](Actor* attacker, Actor* victim) {
                         if (block != nullptr)
                             OnSatisfied(*block, false, attacker, victim);
                         else
                             Remove();
                     }});
}

void Passive::AppendSubTypeModule()
{
    // The subtype PassiveSkill has no module, so it passes without the warning below.
    if (HasEnded() || Data().subType == PassiveData::ESubType::PassiveSkill)
        return;
    const SubTypeModuleData::Base* record = Data().subTypeModule.get();
    if (record == nullptr)
        return engine::Log::WarningOnce("The passive \"" + Data().ID + "\" has no module");
    m_subTypeModule = GameLogicHandler::ObjectPool().SpawnPassiveSubTypeModule(record->Type());
    if (m_subTypeModule == nullptr)
        return;
    KindUsage::Note(KindUsage::EFamily::Module, record->Type());
    m_subTypeModule->Init({m_desc.caster, m_desc.actor, record, Data().duration, [this] { Remove(); }});
}

bool Passive::TryActivate()
{
    // StackUp comes here again, and the effects kept from the last activation would otherwise play
    // beside the new ones.
    m_effects.Stop();
    ApplyUntilEnded(Data().activated, true);
    // A zero tick counted here uses up one of the limit: with an overTimeActiveCount of 3, two
    // more can follow.
    if (Data().includeZeroTick && ApplyUntilEnded(Data().overTime, false))
        m_overTimeActiveCount = 1;
    if (HasEnded())
        return false;

    GameLogicHandler::Logic().IEntityUI().SetDamageUI(*m_desc.actor, Data());
    m_desc.actor->SkillEventHandler().PassiveEvent.Raise(m_desc.caster, *m_desc.actor, *this);
    // A handler of the event above may have cleaned this passive up.
    if (!m_isCleanedUp)
        GlobalSkillEventManager::Instance().PassiveEvent.Raise(m_desc.caster, *m_desc.actor, *this);
    return !m_isCleanedUp;
}

void Passive::StackUp()
{
    if (HasEnded() || m_pause || m_reserve)
        return;
    // With a stackCount of 3, the step from 2 to 3 activates again. At 3 the stack stays, but the
    // time restarts and the module and conditions are still told.
    const bool wasAtCap = m_stack >= Data().stackCount;
    m_stack = wasAtCap ? Data().stackCount : m_stack + 1;
    Refresh();
    if (m_subTypeModule != nullptr)
        m_subTypeModule->StackUp(m_stack);
    for (PassiveConditionBase* condition : m_conditionList)
        condition->StackUp();
    if (!wasAtCap)
        TryActivate();
}

void Passive::CustomUpdate(float deltaTime)
{
    if (m_pause || m_isCleanedUp)
        return;
    if (m_reserve) {
        m_delay -= deltaTime;
        // Init overwrites m_desc, so it gets a copy and not a reference to the member. A passive
        // that ended while it waited does not start.
        if (m_delay <= 0 && !m_isDone)
            Init(Desc(m_desc));
        return;
    }
    // The first update after Init only clears the flag; its time does not count.
    if (std::exchange(m_isFirstFrame, false))
        return;
    if (IsCasterLost() || BreaksCasterDistance())
        Remove();
    if (!HasEnded())
        Update(deltaTime);
}

// A caster outside the player's team is also lost when it can't be targeted; one of the player's
// team only by death. Without linkCaster neither ends the passive.
bool Passive::IsCasterLost() const
{
    return Data().linkCaster && (m_caster.IsDead() || (!m_caster->IsPlayerTeam() && !m_caster->CanTarget()));
}

bool Passive::BreaksCasterDistance() const
{
    // The setting names the distance that ends the passive, bound included: MoreThan with 5 ends
    // it at 5 and at 7, and lets it live at 4.
    switch (Data().checkCasterDistance) {
    case PassiveData::ECheckCasterDistance::LessThan:
        return m_desc.actor->DistanceTo(*m_caster) <= Data().casterDistanceValue;
    case PassiveData::ECheckCasterDistance::MoreThan:
        return m_desc.actor->DistanceTo(*m_caster) >= Data().casterDistanceValue;
    default:
        return false;
    }
}

// The step in which it ends still runs to its end, unless it is cleaned up.
void Passive::Update(float deltaTime)
{
    // A negative duration never runs out.
    if (Data().duration >= 0) {
        m_duration -= deltaTime;
        if (m_duration <= 0) {
            // Running out goes straight to Finish, so these blocks take the place of the
            // deactivated ones that Remove applies.
            ApplyBlocks(Data().timeOutPanelty);
            Finish();
        }
    }
    UpdateConditions(deltaTime);
    if (m_subTypeModule != nullptr)
        m_subTypeModule->CustomUpdate(deltaTime);
    UpdateOverTime(deltaTime);
}

void Passive::UpdateConditions(float deltaTime)
{
    // By index, with the size read anew each round: a condition that is met can lead to CleanUp,
    // which empties the list and would invalidate an iterator.
    for (std::size_t index = 0; index < m_conditionList.size(); ++index) {
        PassiveConditionBase& condition = *m_conditionList[index];
        condition.CustomUpdate(deltaTime);
        if (condition.IsDone())
            Remove();
    }
}

void Passive::UpdateOverTime(float deltaTime)
{
    m_overTimeTick -= deltaTime;
    // A limit of 0 means no limit.
    const std::uint8_t limit = Data().overTimeActiveCount;
    if (m_overTimeTick > 0 || (limit > 0 && m_overTimeActiveCount >= limit))
        return;
    if (ApplyBlocks(Data().overTime))
        ++m_overTimeActiveCount;
    // Set back in full, without the overshoot: a tick of 1 with steps of 0.4 fires at 1.2 and then
    // at 2.4, and at most once in an update.
    m_overTimeTick = Data().overTimeTick;
}

bool Passive::ApplyBlocks(const std::vector<PassiveData::Satisfied>& blocks)
{
    bool hasApplied = false;
    for (const PassiveData::Satisfied& block : blocks)
        hasApplied = OnSatisfied(block, false, nullptr, nullptr);
    return hasApplied;
}

// Skips the remaining blocks once one has ended the passive, where ApplyBlocks goes on until it is
// cleaned up.
bool Passive::ApplyUntilEnded(const std::vector<PassiveData::Satisfied>& blocks, bool keepEffectKey)
{
    bool hasApplied = false;
    for (const PassiveData::Satisfied& block : blocks)
        hasApplied = !HasEnded() && OnSatisfied(block, keepEffectKey, nullptr, nullptr);
    return hasApplied;
}

bool Passive::OnSatisfied(const PassiveData::Satisfied& block, bool keepEffectKey, Actor* attacker, Actor* victim)
{
    if (m_isCleanedUp)
        return false;
    // A block can set off other passives, and those this one again. The depth is held until this
    // call returns, and a chain that gets too deep is cut here.
    const TriggerDepth depth(Data().ID);
    if (depth.IsTooDeep())
        return false;
    // The roll is 1 to 100, so a value of 30 passes on 1 to 30. At 100 no dice are used.
    if (block.probabilityValue < 100 && GameLogicHandler::Logic().RollDice(1, 101) > block.probabilityValue)
        return false;

    // The list works as a stack, since applying a block can lead back here. A nested call appends
    // behind this call's targets and shrinks the list to where it began. Growth may move the
    // storage, hence the index and the fixed end.
    const std::size_t first = m_targets.size();
    BlockTargets{*m_desc.actor, *m_desc.caster, attacker, victim}.Append(block, m_targets);
    for (std::size_t index = first, end = m_targets.size(); index < end && !m_isCleanedUp; ++index)
        ApplyTo(*m_targets[index], block, keepEffectKey);
    m_targets.resize(first);
    // True says that the block was run, even if it reached no one.
    return true;
}

void Passive::ApplyTo(Actor& target, const PassiveData::Satisfied& block, bool keepEffectKey)
{
    FunctionProcessor::Do({.passiveCaster = m_desc.caster,
                           .functionGiver = m_desc.actor,
                           .functionTaker = &target,
                           .functionDataArray = block.functions,
                           .IsPassive = true});
    if (!m_isCleanedUp)
        target.AppendPassives(m_desc.actor, block.passiveIDs, false);
    // CleanUp has stopped the kept effects already, so one kept after it would have nothing left
    // to stop it.
    if (m_isCleanedUp)
        return;
    if (keepEffectKey)
        m_effects.Play(target, block.effectSetting);
    else
        KeptEffects::PlayOnce(target, block.effectSetting);
}

void Passive::Remove()
{
    // Its own last blocks, and its module's end, may well ask for this again.
    if (HasEnded() || std::exchange(m_isDeactivating, true))
        return;
    // Applied before Finish, while the module is still in place.
    ApplyBlocks(Data().deactivated);
    Finish();
}

void Passive::TryDone()
{
    // Kept passives wait in pause; the others end without their deactivated blocks.
    if (Data().keepWhenResurrection)
        Pause();
    else
        Finish();
}

void Passive::Finish()
{
    // Set before the module goes, so that a Remove asked for by its CleanUp does not apply the
    // deactivated blocks.
    m_isDeactivating = true;
    DropModule();
    if (HasEnded())
        return;
    // Set before the links are followed: when two passives link to each other, the second finds
    // this one ended and the ring stops.
    m_isDone = true;

    if (Data().linkPassive == PassiveData::ECheckPassiveType::None)
        return;
    if (FlagExtensions::HasFlag(Data().linkSearchRange, PassiveData::ELinkSearchRange::Owner))
        m_desc.actor->CheckLinkPassive(Data());
    if (FlagExtensions::HasFlag(Data().linkSearchRange, PassiveData::ELinkSearchRange::Caster))
        m_desc.caster->CheckLinkPassive(Data());
}

void Passive::CheckLinkPassive(const PassiveData& linkData)
{
    using ECheck = PassiveData::ECheckPassiveType;
    // The link data belongs to the passive that ended; this one goes with it when its ID, subtype
    // or type is the one named there.
    const auto isThis = [this](const PassiveID& passiveID) { return passiveID.ID() == Data().ID; };
    if ((linkData.linkPassive == ECheck::PassiveID && std::ranges::any_of(linkData.linkPassiveIDs, isThis)) ||
        (linkData.linkPassive == ECheck::PassiveSubType && linkData.linkPassiveESubType == Data().subType) ||
        (linkData.linkPassive == ECheck::PassiveType && linkData.linkEPassiveType == Data().type))
        Remove();
}

void Passive::DropModule()
{
    // The field is emptied first, so a call that comes back here from the module's CleanUp can't
    // despawn it twice.
    if (SubTypeBase* module = std::exchange(m_subTypeModule, nullptr)) {
        module->CleanUp();
        GameLogicHandler::ObjectPool().DespawnPassiveSubTypeModule(*module);
    }
}

void Passive::SetPause(bool pause)
{
    m_pause = pause;
    if (m_subTypeModule != nullptr)
        m_subTypeModule->SetPause(pause);
    for (PassiveConditionBase* condition : m_conditionList)
        condition->SetPause(pause);
}

void Passive::LockSubModuleCleanUp()
{
    if (m_subTypeModule != nullptr)
        m_subTypeModule->LockCleanUp();
}

void Passive::CleanUp()
{
    // The flag goes up before the rest, so a call that leads back here returns at once and
    // OnSatisfied refuses further blocks. No deactivated blocks are applied.
    if (std::exchange(m_isCleanedUp, true))
        return;
    m_duration = 0;
    m_stack = 0;
    for (PassiveConditionBase* condition : m_conditionList) {
        condition->CleanUp();
        GameLogicHandler::ObjectPool().DespawnPassiveCondition(*condition);
    }
    m_conditionList.clear();
    // Does nothing after Finish, which has dropped the module already; it is for a passive cleaned
    // up while still running.
    DropModule();
    m_effects.Stop();
    m_caster = nullptr;
}
