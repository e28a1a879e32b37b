#pragma once

#include "battle/actors/graph/ActorActionTask.h"
#include "gamedesign/battle/actors/EAIState.h"

#include <string_view>

class PlayerAI;
class PlayerActor;
struct PlayerSkillInfo;

namespace GraphTasks::Player {

// How a player's tasks show in a graph's description.
std::string Summary(std::string_view text);

// The base of the actions of a player's graph, with the questions and steps that they share.
class PlayerActionTask : public CorvexSDK::Legacy::Game::BT::ActorActionTask
{
protected:
    static constexpr std::string_view CommonActions = "PlayerCommon"; // the name of those that all players have
    static constexpr float UsualTransition = -1;
    static constexpr float RetargetInterval = 0.2f; // seconds

    void OnInit() override;

    // Succeed and Fail end the task, and answer true for a check of interruptions.
    bool Succeed();
    bool Fail();
    // True when the time has run out.
    bool CountDown(float& timer, float speed = 1) const;

    bool Is(EAIState state) const;
    void Release(std::initializer_list<EAIState> states) const;
    // Names the AI's task and forgets what the last action left.
    void BeginTask(std::string_view name) const;
    // Drops the chosen skill and the wish for one.
    void DropSkill() const;
    // The same at an action's end, but for a skill that has just broken it off.
    void DropSkillUnlessDue() const;
    bool HasPadInput() const;
    bool WantsSkill() const { return Is(EAIState::ManualSkill) || Is(EAIState::AutoSkill); }
    // Whether the action that plays lets that wish break it off.
    bool YieldsToMove() const;
    bool YieldsToSkill() const;
    // While this holds, only a target for the attack ends the action: what would be asked after it waits.
    bool AllowsAttack() const;
    // For the attack at that place of the chain. Without one the present target is dropped.
    bool HasTargetForAttack(std::int32_t comboIndex) const;
    void Retarget(const PlayerSkillInfo* skill) const;

    // The weapon's own action of that key if it has one, else the common one.
    std::string WeaponAction(std::string_view key) const;
    // At speed 1. These give the action's length.
    float PlayOnce(std::string_view ID, float transition = UsualTransition) const;
    float PlayLoop(std::string_view ID, float transition = UsualTransition) const;
    // Unless it plays already, as for the next.
    void KeepLooping(std::string_view ID, float transition = UsualTransition, float speed = 1) const;
    void PlayMoveAnimation(std::string_view ID) const;
    const std::string& OwnAction(std::string_view key) const;
    static const std::string& CommonAction(std::string_view key);

    PlayerActor* m_actor = nullptr;
    PlayerAI* m_ai = nullptr;
};
ENGINE_RECORD(PlayerActionTask);

// Each lets graphs name the actions of one file.
void RegisterReactionActions();
void RegisterLifeActions();
void RegisterLobbyActions();

}
