#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace engine {

class Collider2D;

// Physics in the plane of the UI, without gravity. It moves with the fixed step, after the 3D physics.
class Physics2D
{
public:
    // Lets templates name the body and the colliders.
    static void RegisterComponents();

    // A collider or trigger on a layer of the mask that overlaps the circle; null when there is none. It sees every
    // pose that was written before it, with or without a step.
    static Collider2D* OverlapCircle(Vector2 center, float radius, std::uint32_t layerMask);
};

}
