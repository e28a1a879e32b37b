#pragma once

namespace engine {

// For what never stops moving, like a figure that breathes. While the player does nothing it moves on only so many
// times a second, all of it in the same frames: the picture stays as it is in between, and need not be drawn.
class CalmPace
{
public:
    // Whether it moves on in this frame. It always does while the player is active, in a mode that has taken the
    // FixedSteps, and at a pace of 0.
    static bool IsDue(float timesPerSecond);
};

}
