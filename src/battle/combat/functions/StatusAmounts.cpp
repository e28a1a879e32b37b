/*
 * Reads one number from an actor's status, either the base or the current one, for callers that
 * scale an authored value by it. Ceiling then turns the scaled result into whole points.
 */
#include "battle/combat/functions/StatusAmounts.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/status/ActorStatus.h"
#include "engine/Math.h"

#include <cmath>

namespace StatusAmounts {

namespace {

// Attack and defence are calculated and rounded up here, whereas Base returns its numbers
// unrounded.
float CurrentStatus(const ActorStatus& values, EActorStatusDataType status)
{
    switch (status) {
    case EActorStatusDataType::MaxHP:
        return static_cast<float>(values.MaxHP());
    case EActorStatusDataType::AtkPower:
        return std::ceil(values.CalcAtkPower());
    case EActorStatusDataType::Defence:
        // The argument is the penetration to reckon with; 0 gives the defence that no attacker has
        // lowered.
        return std::ceil(values.CalcDefence(0));
    default:
        return static_cast<float>(values.GetValue(ActorStatus::ConvertStatusType(status)));
    }
}

}

float Base(const Actor& actor, EActorStatusDataType status)
{
    const ActorStatus& values = actor.Status();
    switch (status) {
    case EActorStatusDataType::MaxHP:
        return values.GetBaseMaxHP();
    case EActorStatusDataType::AtkPower:
        return values.GetBaseAtkPower();
    case EActorStatusDataType::Defence:
        return values.GetBaseDefence();
    default:
        return static_cast<float>(values.GetBaseValue(ActorStatus::ConvertStatusType(status)));
    }
}

float Current(const Actor& actor, ESource source, EActorStatusDataType status)
{
    const ActorStatus& values = actor.Status();
    switch (source) {
    case ESource::Status:
        return CurrentStatus(values, status);
    case ESource::AttackDamage:
        // DamageProcessor::Deal stores this and the next one before it calls the matching handler,
        // in full even when a shield took the hit.
        return static_cast<float>(values.PrevAttackDamage);
    case ESource::HitDamage:
        return static_cast<float>(values.PrevHitDamage);
    case ESource::HP:
        return static_cast<float>(values.HP());
    case ESource::Shield:
        return static_cast<float>(values.Shield());
    default:
        // The neutral factor: an authored 50 stays 50.
        return 1;
    }
}

std::int32_t Ceiling(float amount)
{
    // 2.1 becomes 3, and -2.1 becomes -2.
    return engine::SaturateToInt32(std::ceil(amount));
}

}
