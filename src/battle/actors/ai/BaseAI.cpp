/*
 * Picks the graph that decides an actor's moves, starts and steps it, and keeps state flags and
 * task names beside it. Init has to come first, since it sets the actor and the graph that other
 * methods use. A graph is kept through a repeated Init while the graph name and the row stay the
 * same.
 */
#include "battle/actors/ai/BaseAI.h"

#include "battle/actors/ai/GraphAssetBT.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/tasks/MonsterTaskLists.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "kit/util/FlagExtensions.h"

#include <utility>

namespace {

// Only monsters have built-in lists.
std::unique_ptr<IAIGraph> CreateGraph(Actor& actor, std::string_view graphName, EGameLogicMode mode)
{
    // The built-in lists only know how to fight.
    if (mode == EGameLogicMode::InGame && actor.ActorConstants().UseSimpleBT &&
        dynamic_cast<MonsterActor*>(&actor) != nullptr)
        return Tarnwick::Task::CreateSimpleBT(actor, graphName);
    // Heroes, actors outside InGame and monsters without UseSimpleBT end up here.
    return std::make_unique<GraphAssetBT>();
}

}

void BaseAI::Init(Actor& actor, std::string_view graphName, EGameLogicMode mode)
{
    m_actor = &actor;
    m_aiState = EAIState::None;
    m_onContactEvent = {};
    m_currentAITask = {};

    // Rows share models, and so pools. Tasks keep the skills and actions of the row that they were made for.
    if (m_aiGraph == nullptr || graphName != m_graphName || &actor.BaseData() != m_row) {
        // Stops the old graph before it is replaced. The qualified call bypasses an override of
        // CleanUp in a derived class.
        BaseAI::CleanUp();
        m_aiGraph = CreateGraph(actor, graphName, mode);
        m_graphName = graphName;
        m_row = &actor.BaseData();
    }
    // Runs for a kept graph as well, which then starts over.
    m_aiGraph->Init(actor, m_graphName);
}

void BaseAI::CleanUp()
{
    if (m_aiGraph != nullptr)
        m_aiGraph->Stop();
}

void BaseAI::CustomUpdate(float dt)
{
    m_aiGraph->CustomUpdate(dt);
}

void BaseAI::OnHitReaction(Actor* attacker, const ActorReaction& reaction)
{
    SetAIState(EAIState::HitReaction);
    m_actor->SetHitReactionInfo(attacker, reaction);
}

void BaseAI::ClearAICache()
{
    m_skillStartOffset = 0;
    m_isOnFirstAttackEvent = false;
    m_actor->SC().TrySetSwitch({ESwitcherType::IgnoreTarget, false, EPrioirty::ActionEvent});
    m_actor->SC().TrySetSwitch({ESwitcherType::EnableCollider, true, EPrioirty::ActionEvent});
    m_actor->SC().TrySetSwitch({ESwitcherType::Visible, true, EPrioirty::ActionEvent});
}

void BaseAI::OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo&)
{
    m_isOnFirstAttackEvent = true;
}

void BaseAI::SetAIState(EAIState flags)
{
    // Adds to the flags already set; ReleaseAIState takes out just the ones it is given.
    m_aiState = static_cast<EAIState>(static_cast<std::int32_t>(m_aiState) | static_cast<std::int32_t>(flags));
}

void BaseAI::ReleaseAIState(EAIState flags)
{
    m_aiState = static_cast<EAIState>(static_cast<std::int32_t>(m_aiState) & ~static_cast<std::int32_t>(flags));
}

bool BaseAI::CheckAIState(EAIState flags) const
{
    return FlagExtensions::HasFlag(m_aiState, flags);
}

void BaseAI::SetAITask(std::string_view name)
{
    // Both names are views, not copies, so the text must outlive its use here. With Attack
    // current, setting Skill makes Attack the previous task; setting Skill again makes both Skill.
    m_prevAITask = std::exchange(m_currentAITask, name);
}
