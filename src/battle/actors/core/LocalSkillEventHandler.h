#pragma once

#include "battle/flow/events/SkillEvents.h"

namespace Tarnwick {
enum class EActorStatusType : std::int32_t;
}

// What happens to one actor, for the passives that watch it. Whoever causes an event raises it: on the other actor's
// hub where there is one, on the actor's own, and then on the battle's.
class LocalSkillEventHandler
{
public:
    void CleanUp();

    SkillEvents::Strike AttackEvent;
    SkillEvents::Skill SkillEvent;
    SkillEvents::Strike HitEvent;
    SkillEvents::CheckHP CheckHPEvent;
    SkillEvents::Dead DeadEvent;
    SkillEvents::Abnormal AbnormalEvent;
    SkillEvents::Immobilize ImmobilizeEvent;
    SkillEvents::Strike HealEvent;
    SkillEvents::DoPassive PassiveEvent;
    SkillEvents::Reaction ReactionEvent;
    SkillEvents::Function FunctionEvent;
    SkillEvents::Groggy GroggyEvent;
    SkillEvents::Strike ComboUpEvent;

    // Their listeners stay when CleanUp ends all others.
    SkillEvents::Skill SkillFinishEvent;
    SkillEvents::Strike HitBeforeDamageEvent;
    SkillEvents::DoPassive AppendPassiveEvent;
    // Level-ups, new skills and statistics have no event in the battle's hub.
    engine::Event<Actor&> LevelUpEvent;
    engine::Event<Actor&> NewSkillAcquiredEvent;
    engine::Event<Actor&, Tarnwick::EActorStatusType> StatusChangeEvent;
};
