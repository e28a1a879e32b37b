#pragma once

#include "engine/Math.h"
#include "engine/Takeover.h"
#include "engine/tween/Sequence.h"

#include <functional>
#include <string>

namespace engine {

class Graphic;
class LayoutRect;
class OpacityGroup;
class Slider;
class Transform;

// Moves values to a target over a duration in seconds. Each function gives a plan, to be started or put into a larger
// one; see Sequence:
//
//     Tweens::Fade(group, 0, 0.3f).Delay(1).Start();
//
// A tween always ends exactly on its target. One that begins takes its value over: older ones write it no more, while
// their other steps and callbacks go on. All advance by frame time in EPhase::Animation, unless a mode has taken them.
class Tweens
{
public:
    // In the world; from the anchors. The two count as one value.
    static Sequence Move(Transform& transform, Vector3 to, float duration);
    static Sequence MoveAnchored(LayoutRect& rect, Vector2 to, float duration);

    // The local scale.
    static Sequence Scale(Transform& transform, Vector3 to, float duration);
    static Sequence Scale(Transform& transform, float to, float duration);
    // Swings the local scale by the strength, ever less, in vibrato × duration half swings and at least one; those
    // below the start are multiplied by the elasticity. It ends on its start value, or where a tween that it took the
    // scale from was heading.
    static Sequence Punch(Transform& transform, Vector3 strength, float duration, float vibrato, float elasticity);

    // The local rotation in degrees, about each axis the shorter way round.
    static Sequence Rotate(Transform& transform, Vector3 to, float duration);

    static Sequence Recolor(Graphic& graphic, Color to, float duration);
    static Sequence Fade(OpacityGroup& group, float to, float duration);

    // The slider raises Changed on the way.
    static Sequence Slide(Slider& slider, float to, float duration);

    // Any number. It ends with the owner; the name tells it from the owner's other numbers.
    static Sequence Number(const Referable& owner, std::string name, std::function<float()> get,
                           std::function<void(float)> set, float to, float duration);

    // For the battle and the lobby, which call the handle's Step with their own steps.
    static Takeover Take();
    static void KillAll();
    // Those under way, paused ones too.
    static std::size_t Count();
};

}
