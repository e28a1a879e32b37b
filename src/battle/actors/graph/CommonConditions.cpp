/*
 * Supplies the yes-or-no questions that behaviour graphs ask of an actor. Questions without a
 * parameter are rows of one table, which AddListedTasks turns into a task type per row; those with
 * an authored value are structs that describe the value as a record member. Both kinds answer
 * through Holds, which ActorConditionTask calls with the actor it fetched on init.
 * RegisterConditions makes both known to the graph register.
 */
#include "battle/actors/graph/CommonConditions.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/graph/ActorConditionTask.h"
#include "battle/actors/graph/ListedTasks.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "engine/text/Format.h"

namespace GraphTasks::Common {

namespace {

using CorvexSDK::Legacy::Game::BT::ListedCondition;
using Condition = CorvexSDK::Legacy::Game::BT::ActorConditionTask<Actor>;

bool IsInsidePortal(const Actor& actor)
{
    // The pointer cast lets the question be put to any actor: one that is no MonsterActor answers
    // false instead of throwing.
    const auto* monster = dynamic_cast<const MonsterActor*>(&actor);
    return monster != nullptr && monster->IsInsidePortal();
}

// The table is a template argument of AddListedTasks and its tasks keep references to the rows, so
// it needs static storage. The first column is the data name of the task; changing it cuts off
// graphs that use the old one.
constexpr ListedCondition<Actor> PlainConditions[] = {
    {"GraphTasks.Common.CheckClearPetrification", "석화 Clear 직후 상태면",
     [](const Actor& actor) { return actor.ClearAfterPetrification(); }},
    {"GraphTasks.Common.CheckDead", "죽었으면", [](const Actor& actor) { return actor.IsDead(); }},
    {"GraphTasks.Common.CheckImmobilize", "Immobilize 상태면",
     [](const Actor& actor) { return actor.IsImmobilized(); }},
    {"GraphTasks.Common.CheckTargetMissing", "타겟이 없으면", [](const Actor& actor) { return !actor.HasTarget(); }},
    {"GraphTasks.Common.CheckIsInsidePortal", "포탈안에 있다면", IsInsidePortal},
};

struct CheckAIState final : Condition
{
    EAIState State{}; // all of these flags

    std::string Info() const override { return engine::Format("{0} 상태면", engine::EnumerationText(State)); }
    bool Holds(const Actor& actor) override { return actor.AI().CheckAIState(State); }
};
ENGINE_RECORD(CheckAIState);

ENGINE_DESCRIBE(CheckAIState, "GraphTasks.Common.CheckAIState")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(State);
}

struct CheckAnyImmobilized final : Condition
{
    EImmobilizedState state{};

    std::string Info() const override { return engine::Format("{0} 상태이면", engine::EnumerationText(state)); }
    // Compares for equality, so it matches one state, where CheckAIState tests a set of flags.
    bool Holds(const Actor& actor) override { return actor.CurrentImmobilized().state == state; }
};
ENGINE_RECORD(CheckAnyImmobilized);

ENGINE_DESCRIBE(CheckAnyImmobilized, "GraphTasks.Common.CheckAnyImmobilized")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(state);
}

struct CheckTargetSelected final : Condition
{
    bool m_hasTarget = false; // false: it has none, or one of the player's team

    std::string Info() const override { return m_hasTarget ? "타겟이 있으면" : "타겟이 없으면"; }
    bool Holds(const Actor& actor) override
    {
        // TargetActor() is reached only when there is a target, because || stops at a missing one.
        // An actor whose target is on the player's team passes with either setting of m_hasTarget.
        return m_hasTarget ? actor.HasTarget() : !actor.HasTarget() || actor.TargetActor()->IsPlayerTeam();
    }
};
ENGINE_RECORD(CheckTargetSelected);

ENGINE_DESCRIBE(CheckTargetSelected, "GraphTasks.Common.CheckTargetSelected")
{
    record.Base<engine::ConditionTask>();
    ENGINE_MEMBERS(m_hasTarget);
}

}

void RegisterConditions()
{
    AddListedTasks<PlainConditions>();
    engine::GraphRegister::Add<CheckAIState, CheckAnyImmobilized, CheckTargetSelected>();
}

}
