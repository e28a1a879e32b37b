#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

#include <functional>
#include <string>

class Actor;

namespace Tarnwick::UI {

// A line that an actor says.
struct SpeechBubbleDesc
{
    std::string message; // a text key
    engine::Ref<Actor> target;
    engine::Vector2 offset;             // world units, added to the actor's x and y
    engine::Vector2 padding;            // added to the text's size
    float Duration = 0;                 // seconds; 0 or less: no limit
    float FontSize = 0;                 // 0 or less: as authored
    std::function<bool()> IsHideMethod; // true ends the bubble
};

}
