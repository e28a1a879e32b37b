#pragma once

#include "battle/flow/events/SkillEvents.h"
#include "kit/core/Singleton.h"

// What happens to any actor, for listeners anywhere in the battle, most of them the conditions of passives. Whoever
// causes an event raises it: `Instance().HitEvent.Raise(attacker, victim, context)`.
class GlobalSkillEventManager final : public CorvexSDK::Legacy::Singleton<GlobalSkillEventManager>
{
public:
    // At the end of every run.
    static void CleanUp();

    SkillEvents::Strike AttackEvent;
    SkillEvents::Skill SkillEvent;
    SkillEvents::Strike HitEvent;
    SkillEvents::CheckHP CheckHPEvent;
    SkillEvents::Dead DeadEvent;
    SkillEvents::Abnormal AbnormalEvent;
    SkillEvents::Immobilize ImmobilizeEvent;
    SkillEvents::Strike HealEvent;       // the healer, the healed
    SkillEvents::DoPassive PassiveEvent; // one starts or stacks up
    SkillEvents::Reaction ReactionEvent;
    SkillEvents::Function FunctionEvent;
    SkillEvents::Groggy GroggyEvent;
    SkillEvents::Strike ComboUpEvent;
    engine::Event<> WaveClearEvent;

    // Their listeners stay when CleanUp ends all others.
    SkillEvents::Skill SkillFinishEvent;
    SkillEvents::Strike HitBeforeDamageEvent;
    SkillEvents::DoPassive AppendPassiveEvent; // one starts
    engine::Event<bool /*isAd*/> PlayerResurrectionEvent;
    engine::Event<bool /*isMoving*/> PlayerMoveInputEvent;
};
