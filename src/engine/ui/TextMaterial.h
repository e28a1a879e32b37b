#pragma once

#include "engine/Math.h"

namespace engine {

// How letters are painted beyond their colour.
struct TextMaterial
{
    Color outlineColor = Color::Black();
    float outlineWidth = 0; // canvas units
};
ENGINE_RECORD(TextMaterial);

}
