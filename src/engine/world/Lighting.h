#pragma once

#include "engine/Math.h"

namespace engine {

// How a view is lit. The defaults are the warm light and blue shade of a scene that has no light of its own.
struct Lighting
{
    Vector3 direction = Quaternion::FromEuler(50, 50, 0) * Vector3::Forward(); // in which the light falls
    Color color{1, 0.957f, 0.863f};
    float intensity = 1.12f;
    Color shade{0.498f, 0.525f, 0.722f};         // what faces get that it does not reach
    Color shadow{0.078f, 0.188f, 0.235f, 0.34f}; // of the discs below figures
    float shadowStrength = 1;                    // 0 to 1

    friend bool operator==(const Lighting&, const Lighting&) = default;
};

}
