#pragma once

#include <cstdint>

namespace Tarnwick::NavMeshUtility {

// Where an actor may walk whose collider has this radius in the world.
std::uint32_t GetActorAreaMask(float scale);

}
