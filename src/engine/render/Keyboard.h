#pragma once

#include "engine/Math.h"

#include <optional>
#include <string>

union SDL_Event;

namespace engine {

// Brings the window's keys and texts to the input, also what an input method composes of them.
class Keyboard
{
public:
    // Leaves other events alone.
    static void Take(const SDL_Event& event);
    static void TakeText(const std::string& text);
    // The chosen part is counted in characters; with a negative begin there is none.
    static void TakeComposition(const std::string& text, int begin, int length);
    // What is being composed counts as typed.
    static void EndComposition();
    // Input methods hear of the keys only while the player writes, and show their choices at that place.
    static void SetCaret(const std::optional<Rect>& place);
};

}
