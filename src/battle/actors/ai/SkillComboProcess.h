#pragma once

#include "gamedesign/battle/actors/SkillComboData.h"

#include <cstdint>
#include <string_view>

class Actor;

// Watches the attack or skill that an actor runs, and asks its AI for the follow-up once the condition is met. The
// actor owns and steps it; whoever plays the action starts and stops it.
class SkillComboProcess
{
public:
    struct Desc
    {
        Actor* attacker = nullptr;
        Actor* target = nullptr;
        bool targetIsDodge = false;
        std::string_view attackEventUID = {};
        std::uint32_t skillActionUID = 0;
        SkillComboCondition::ConditionType conditionType = SkillComboCondition::ConditionType::Attack;
    };

    void Init(Actor& actor);
    // Null data: there is no follow-up.
    void StartProcess(const SkillComboData* data, SkillInfoType type, std::uint32_t skillUID, float actionSpeed);
    void Stop();
    void CheckCondtion(const Desc& desc);
    // The check that follows every start.
    void CheckUseSkill();
    // On the actor's clock.
    void CustomUpdate(float dt);

private:
    bool CountHit(const AttackCondition& condition, const Desc& desc);

    Actor* m_caster = nullptr;
    const SkillComboData* m_data = nullptr;
    SkillInfoType m_type = SkillInfoType::Attack;
    std::uint32_t m_skillActionUID = 0;
    std::int32_t m_attackCount = 0;
    bool m_hasEnoughHits = false;
    bool m_onSatisfied = false;
    float m_delay = 0; // seconds left at speed 1
    float m_actionSpeed = 1;
};
