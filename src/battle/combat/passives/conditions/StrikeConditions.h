#pragma once

// The conditions on hits and heals, from the side of who deals them or of who takes them.

#include "battle/combat/passives/EventCounter.h"
#include "battle/combat/passives/conditions/PassiveConditionBase.h"

struct FunctionContext;
enum class EHitState : std::int32_t;

class CheckAttackCondition final : public ConditionWith<PassiveData::CheckAttack>
{
private:
    void Start() override;
    void OnAttack(Actor* attacker, Actor& victim, const FunctionContext& context);

    bool IsVictimWanted(const Actor& victim) const;
    bool IsStreakDue() const;

    EventCounter m_attacks;
};

// What the conditions before and after a hit's damage share.
class TakenHitCondition : public ConditionWith<PassiveData::HitCondition>
{
protected:
    void OnHit(Actor* attacker, Actor& victim, const FunctionContext& context);

    EventCounter m_hits;
    bool m_ignoresShielded = false;
};

class CheckHitCondition final : public TakenHitCondition
{
public:
    using Record = PassiveData::CheckHit;

private:
    void Start() override;
};

// Its block can still change how the hit lands.
class CheckHitBeforeDamageCondition final : public TakenHitCondition
{
public:
    using Record = PassiveData::CheckHitBeforeDamage;

private:
    void Start() override;
};

// An attack on one who is groggy, knocked back or knocked out.
class CheckReactionAttackCondition final : public ConditionWith<PassiveData::CheckReactionAttack>
{
private:
    void Start() override;
    void OnAttack(Actor* attacker, Actor& victim, const FunctionContext& context);

    EventCounter m_attacks;
};

class CheckReactionHitCondition final : public ConditionWith<PassiveData::CheckReactionHit>
{
private:
    void Start() override;
    void OnReaction(Actor* attacker, Actor& actor, EHitState state);

    EventCounter m_reactions;
};

class CheckHealCondition final : public ConditionWith<PassiveData::CheckHeal>
{
private:
    void Start() override;
    void OnHeal(Actor* healer, Actor& healed, const FunctionContext& context);

    // Adds it to the sum, where that is what counts.
    bool IsEnough(std::int32_t amount, const Actor& tested);

    EventCounter m_heals;
    std::int64_t m_sumValue = 0; // HP healed since it was last met
};

// Met at every stretch of time in which no hit has cost HP.
class CheckNoDamageCondition final : public ConditionWith<PassiveData::CheckNoDamage>
{
private:
    void Start() override;
    void Update(float deltaTime) override;
    void OnHit(Actor* attacker, Actor& victim, const FunctionContext& context);

    float m_timer = 0; // seconds left
};
