#pragma once

#include "gamedesign/battle/actors/EActorStatusDataType.h"

#include <cstdint>

class Actor;

// The numbers of an actor that functions and modules multiply their authored values by.
namespace StatusAmounts {

// Numbered as the calculation types of the records that deal damage.
enum class ESource : std::int32_t
{
    None, // 1: the value is the amount
    Status,
    AttackDamage, // of its last attack
    HitDamage,    // of the last hit that it took
    HP,
    Shield,
};

// Without the layers of passives.
float Base(const Actor& actor, EActorStatusDataType status);
// As it stands now; the statistic counts only with ESource::Status.
float Current(const Actor& actor, ESource source, EActorStatusDataType status);
// Rounded up; what does not fit gives the nearer end of the range.
std::int32_t Ceiling(float amount);

}
