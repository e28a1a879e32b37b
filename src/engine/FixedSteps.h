#pragma once

#include "engine/Takeover.h"

#include <optional>

namespace engine {

// Who takes the fixed steps: the main loop, by frame time, unless a game mode has taken them over. One step is
//  1. OnStart of the components that wait for it, then OnFixedStep of all enabled ones;
//  2. physics: bodies move and are pushed apart, then triggers tell who entered or left;
//  3. the tasks that await NextFixedStep.
class FixedSteps
{
public:
    // Each Step(seconds) of the handle is one fixed step of that length. In a step of length 0 no body moves, not even
    // out of another: that is a pause. The loop takes no steps while the handle lives, and never makes up for them.
    static Takeover Take();
    static bool IsTaken();

private:
    friend class Time;

    // Of the handle's step under way, else of its last one that was no pause.
    static std::optional<double> TakenLength();
    static void Step(float seconds);
};

}
