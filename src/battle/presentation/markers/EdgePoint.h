#pragma once

#include "engine/Math.h"

#include <cmath>

namespace Tarnwick::UI {

// Where a ray from the centre of a rectangle leaves it.
struct EdgePoint
{
    engine::Vector2 point; // from the centre
    bool isOnSide = false; // left or right

    // No direction counts as upwards.
    static EdgePoint Along(engine::Vector2 direction, engine::Vector2 halfSize)
    {
        const float across = std::abs(direction.x);
        const float up = std::abs(direction.y);
        if (halfSize.x * up < halfSize.y * across)
            return {direction * (halfSize.x / across), true};
        return {up > 0 ? direction * (halfSize.y / up) : engine::Vector2{0, halfSize.y}, false};
    }
};

}
