#pragma once

// The conditions on what actors do and what becomes of them, hits and heals apart.

#include "battle/combat/passives/EventCounter.h"
#include "battle/combat/passives/conditions/PassiveConditionBase.h"

class Passive;
struct SkillInfo;

// Counts the uses of skills, each after the record's delay.
template <class Record>
class SkillUseCondition : public ConditionWith<Record>
{
protected:
    void ForgetUses();
    void Use(Actor& user);

private:
    struct Reserve
    {
        engine::Ref<Actor> attacker;
        float delay = 0; // seconds left
    };

    void Update(float deltaTime) final;
    void Count(Actor* user);

    EventCounter m_uses;
    std::vector<Reserve> m_reserveList; // the oldest first
};
extern template class SkillUseCondition<PassiveData::CheckSkill>;
extern template class SkillUseCondition<PassiveData::CheckSkillFinish>;

class CheckSkillCondition final : public SkillUseCondition<PassiveData::CheckSkill>
{
private:
    void Start() override;
    void OnSkill(Actor& user, const SkillInfo* skill);

    bool IsNamed(const Actor& user, const SkillInfo* skill) const;
};

class CheckSkillFinishCondition final : public SkillUseCondition<PassiveData::CheckSkillFinish>
{
private:
    void Start() override;
    void OnSkillFinish(Actor& user, const SkillInfo* skill);
};

// Deaths are told without a skill, so one that asks for a kind of skill is never met.
class CheckKillCondition final : public ConditionWith<PassiveData::CheckKill>
{
private:
    void Start() override;
    void OnKill(Actor* killer, Actor& victim, const SkillInfo* skill);

    EventCounter m_kills;
};

class CheckDeadCondition final : public ConditionWith<PassiveData::CheckDead>
{
private:
    void Start() override;
    void OnDead(Actor* killer, Actor& victim, const SkillInfo* skill);

    EventCounter m_deaths;
};

// Each change of HP that matches is answered later, one in a step.
class CheckHPCondition final : public ConditionWith<PassiveData::CheckHP>
{
private:
    struct Reserve
    {
        engine::Ref<Actor> attacker;
        engine::Ref<Actor> victim;
    };

    void Start() override;
    void Update(float deltaTime) override;
    void OnHPCheck(Actor* attacker, Actor& victim);

    std::vector<Reserve> m_reserveList; // the oldest first
};

// By how often that actor has been groggy.
class CheckGroggyCondition final : public ConditionWith<PassiveData::CheckGroggy>
{
private:
    void Start() override;
    void OnGroggy(Actor* attacker, Actor& victim, std::int32_t groggyCount);
};

// By how often the watched actor has made another groggy since the passive's start.
class CheckGroggyPlayerCondition final : public ConditionWith<PassiveData::CheckGroggyPlayer>
{
private:
    void Start() override;
    void OnGroggy(Actor* attacker, Actor& victim, std::int32_t groggyCount);

    std::int32_t m_groggyCount = 0;
};

// Nothing raises its event.
class CheckFunctionCondition final : public ConditionWith<PassiveData::CheckFunction>
{
private:
    void Start() override;
    void OnFunction(Actor* giver, Actor& taker, FunctionData::EType type);
};

// A passive starts or stacks on the watched actor; or, with checkEveryFrame, an actor near the caster holds one.
class CheckPassiveCondition final : public ConditionWith<PassiveData::CheckPassive>
{
private:
    static constexpr float CheckInterval = 0.1f; // seconds between two looks around

    void Start() override;
    void Update(float deltaTime) override;
    void OnPassive(Actor* caster, Actor& actor, Passive& passive);

    float m_checkAccTime = 0;
};

// A passive that the watched actor has cast starts.
class CheckAppendPassiveCondition final : public ConditionWith<PassiveData::CheckAppendPassive>
{
private:
    void Start() override;
    void OnAppendPassive(Actor* caster, Actor& actor, Passive& passive);
};
