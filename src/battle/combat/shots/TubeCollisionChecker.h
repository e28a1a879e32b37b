#pragma once

#include "engine/Math.h"

#include <span>

namespace engine {

class Collider;

}

// The overlap query for a level ring, in the manner of engine::Physics.
class TubeCollisionChecker
{
public:
    // All that reaches into the outer circle and does not lie wholly in the hole. The height is the ring's whole one.
    static std::span<engine::Collider*> OverlapNonAlloc(engine::Vector3 center, float innerRadius, float radius,
                                                        float height, engine::Quaternion rotation,
                                                        std::span<engine::Collider*> room, std::uint32_t mask);
};
