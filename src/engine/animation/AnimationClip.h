#pragma once

#include "engine/Curve.h"
#include "engine/assets/AssetKind.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class JsonValue;
struct Sprite;

// What a track moves. Position, size, rotation (degrees) and scale are relative to the object's resting pose, so that
// figures of different build share their clips: the scale multiplies it, the others are added to it.
enum class EAnimated : std::uint8_t
{
    Position,
    Size,
    Rotation,
    Scale,
    Opacity,
    Color, // red, green and blue
    Fill,
    Active, // in steps, as is the next
    Sprite,
};

// One property of one object over time.
struct AnimationTrack
{
    std::string path; // below the animated object; empty for itself
    EAnimated property = EAnimated::Position;
    std::array<Curve, 3> curves; // one for each of the property's numbers; one without keys leaves its number alone
    std::vector<std::shared_ptr<const Sprite>> sprites; // Sprite: the curve's values count them
};

// Calls an operation of a component; see Playback::CallEvents.
struct AnimationEvent
{
    float time = 0; // seconds
    std::string operation;
};

// An authored movement, for an Animator, a ClipPlayer or a TimelinePlayer. A tuning asset; docs/animation.md tells how
// it is written.
struct AnimationClip
{
    std::string name; // the last part of its address unless the file has one
    float length = 0; // seconds
    bool loops = false;
    float calmPace = 0;                 // of a loop; see CalmPace
    std::vector<AnimationEvent> events; // ascending in time
    std::vector<AnimationTrack> tracks;

    // Throws Error, which names the place.
    static AnimationClip Read(const JsonValue& json, std::string name);
};
ENGINE_ASSET(AnimationClip);

// "Walk" for "Clips/Imp/Walk" and "Clips/Walk.anim".
std::string ClipNameOf(std::string_view address);

}
