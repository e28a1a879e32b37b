#pragma once

#include "engine/Math.h"

namespace engine {

// How a view is lit.
struct Lighting
{
    // Of a scene without a light: with the palette's "Sunlight", "Shade" and "Shadow". Content without a palette keeps
    // the colourless ones below.
    static const Lighting& Usual();

    Vector3 direction = Quaternion::FromEuler(50, 50, 0) * Vector3::Forward(); // in which the light falls
    Color color = Color::White();
    float intensity = 1.12f;
    Color shade{0.5f, 0.5f, 0.5f}; // what faces get that it does not reach
    Color shadow{0, 0, 0, 0.3f};   // of the discs below figures
    float shadowStrength = 1;      // 0 to 1

    friend bool operator==(const Lighting&, const Lighting&) = default;
};

}
