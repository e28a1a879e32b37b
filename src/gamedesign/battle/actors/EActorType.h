#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// The side an actor fights on: Actor::EActorType.
ENGINE_ENUM(EActorType, std::int32_t, "Actor+EActorType", Player = 0, Monster = 1, EOE = 2);
