#pragma once

#include "battle/actors/ai/IAIGraph.h"
#include "battle/flow/hub/EGameLogicMode.h"
#include "engine/Math.h"
#include "gamedesign/battle/actors/EAIState.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class Actor;
struct ActorReaction;
struct ActorTable;
namespace CorvexSDK::Legacy::Action {
struct ActionInfo;
}

// Runs an actor's graph, and keeps what the graph's tasks share. The actor owns and steps it.
class BaseAI
{
public:
    using EAIState = ::EAIState;
    // Gets the normal of the wall that the thrown actor has met.
    using ContactEvent = std::function<void(engine::Vector3)>;

    // Seconds.
    struct Cooltime
    {
        float value = 0;
        float maxValue = 0;
    };

    // What an actor can be busy with.
    static constexpr std::string_view IDLE = "Idle";
    static constexpr std::string_view MOVE = "Move";
    static constexpr std::string_view ATTACK = "Attack";
    static constexpr std::string_view DASHATTACK = "DashAttack";
    static constexpr std::string_view SKILL = "Skill";
    static constexpr std::string_view CHARGESKILL = "ChargeSkill";
    static constexpr std::string_view JUMPSKILL = "JumpSkill";
    static constexpr std::string_view CASTINGSKILL = "CastingSkill";
    static constexpr std::string_view REACTION = "Reaction";
    static constexpr std::string_view LEVELUP = "LevelUp";
    static constexpr std::string_view VICTORY = "Victory";
    static constexpr std::string_view DEAD = "Dead";
    static constexpr std::string_view RESURRECT = "Resurrect";
    static constexpr std::string_view GROGGY = "Groggy";

    virtual ~BaseAI() = default;

    virtual void Init(Actor& actor, std::string_view graphName, EGameLogicMode mode);
    virtual void CleanUp();
    // The first on the actor's clock, the second on the stage's.
    virtual void CustomUpdate(float dt);
    virtual void CustomUpdateUseLevelClock([[maybe_unused]] float dt) {}

    virtual void OnHitReaction(Actor* attacker, const ActorReaction& reaction);
    // Undoes what the events of an interrupted action may have left.
    virtual void ClearAICache();
    virtual void ClearCoolTime() {}
    virtual void OnFirstAttackEvent(const CorvexSDK::Legacy::Action::ActionInfo& actionInfo);
    bool IsOnFirstAttackEvent() const { return m_isOnFirstAttackEvent; }

    const std::string& GraphName() const { return m_graphName; }
    // Names the attack or skill that runs.
    std::uint32_t SkillActionUID() const { return m_skillActionUID; }
    std::uint32_t GenerateSkillUID() { return ++m_skillActionUID; }
    // Seconds into its action at which the next one starts.
    float AttackStartOffset() const { return m_attackStartOffset; }
    float SkillStartOffset() const { return m_skillStartOffset; }
    void SetAttackStartOffset(float offset) { m_attackStartOffset = offset; }
    void SetSkillStartOffset(float offset) { m_skillStartOffset = offset; }

    const ContactEvent& OnContactEvent() const { return m_onContactEvent; }
    void SetContactEvent(ContactEvent listener) { m_onContactEvent = std::move(listener); }

    EAIState AIState() const { return m_aiState; }
    void SetAIState(EAIState flags);
    void ReleaseAIState(EAIState flags);
    // All of them.
    bool CheckAIState(EAIState flags) const;

    // The name is one of the constants above, or empty.
    void SetAITask(std::string_view name);
    bool CheckAITask(std::string_view name) const { return m_currentAITask == name; }
    bool CheckPrevAITask(std::string_view name) const { return m_prevAITask == name; }

    void SetBlackboard(std::string_view name, std::any value) { m_aiGraph->SetVariableValue(name, std::move(value)); }
    template <class T>
    T GetBlackboard(std::string_view name) const
    {
        return m_aiGraph->GetvariableValue<T>(name);
    }

protected:
    Actor* m_actor = nullptr;
    bool m_isOnFirstAttackEvent = false;

private:
    std::unique_ptr<IAIGraph> m_aiGraph;
    std::string m_graphName;
    const ActorTable* m_row = nullptr; // that the graph was made for
    EAIState m_aiState = EAIState::None;
    std::uint32_t m_skillActionUID = 0;
    float m_attackStartOffset = 0;
    float m_skillStartOffset = 0;
    ContactEvent m_onContactEvent;
    std::string_view m_currentAITask;
    std::string_view m_prevAITask;
};
