#pragma once

#include "gamedesign/actions/CollisionInfo.h"
#include "gamedesign/battle/actors/EActorType.h"
#include "gamedesign/battle/flow/ESurfaceType.h"

#include <cstdint>
#include <optional>
#include <string_view>

namespace Script::Extension {

using EHitActorType = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EHitActorType;

namespace EActorTypeExtensions {

// Throws Error for what is no side.
EHitActorType ToHitActorType(EActorType actorType);

}

namespace EHitActorTypeExtension {

// Whom an attack hits: `forced` unless that is 0, else the opponents of the caster, or `own` without one.
EHitActorType Override(EHitActorType own, EHitActorType forced, std::optional<EActorType> caster);
// The physics layers of the hit volumes.
std::uint32_t ToLayerMask(EHitActorType hitType);

}

namespace ESurfaceTypeExtensions {

// "Big" or "Small"; throws Error for any other name.
ESurfaceType ConvertToType(std::string_view name);

}

}
