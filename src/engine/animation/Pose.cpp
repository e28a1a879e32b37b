/*
 * Blends clips into one set of values and writes the result to the scene. Bind turns each track
 * into an index into m_values, so tracks of several clips that move the same property meet in one
 * entry. Mix gathers numbers there, NextLayer makes them the base of the next layer, and Show
 * writes them and sets the entries back to rest for the next round.
 */
#include "engine/animation/Pose.h"

#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// The value of the last key that has come, or of the first.
float StepAt(const Curve& curve, float time)
{
    // Keys must ascend in time, and there must be at least one. With keys at 0, 1 and 2, time 1
    // gives the key at 1 and time -1 the one at 0.
    const auto next = std::ranges::upper_bound(curve.keys, time, {}, &CurveKey::time);
    return (next == curve.keys.begin() ? next : next - 1)->value;
}

}

Pose::Bound Pose::Bind(std::shared_ptr<const AnimationClip> clip, SceneObject& root)
{
    if (!clip)
        return {};
    if (const auto kept = std::ranges::find(m_clips, clip, &KeptClip::clip); kept != m_clips.end())
        return {clip.get(), kept->firstTrack};
    const Bound bound{clip.get(), static_cast<std::uint32_t>(m_valueOfTrack.size())};
    for (const AnimationTrack& track : clip->tracks) {
        // A track without a target keeps its place as NoValue, because Mix walks tracks and
        // indices side by side.
        m_valueOfTrack.push_back(FindOrAdd(track, root));
        if (m_valueOfTrack.back() == NoValue)
            Log::WarningOnce("The clip " + clip->name + " finds nothing to move at \"" + track.path + "\" of " +
                             root.Name());
    }
    // Holding the clip keeps the bare pointers in Bound and Mixed::sprite valid.
    m_clips.push_back({std::move(clip), bound.firstTrack});
    return bound;
}

std::uint32_t Pose::FindOrAdd(const AnimationTrack& track, SceneObject& root)
{
    SceneObject* object = track.path.empty() ? &root : root.FindBelow(track.path);
    if (object == nullptr)
        return NoValue;
    for (std::uint32_t index = 0; index < m_values.size(); ++index) {
        if (m_values[index].value.Is(*object, track.property))
            return index;
    }
    std::optional<AnimatedValue> value = AnimatedValue::Find(*object, track.property);
    if (!value)
        return NoValue;
    // Braces are evaluated in member order, so both Neutral calls run before the move; value must
    // stay declared behind them.
    m_values.push_back({.numbers = value->Neutral(), .below = value->Neutral(), .value = std::move(*value)});
    return static_cast<std::uint32_t>(m_values.size() - 1);
}

void Pose::Clear()
{
    Show();
    m_values.clear();
    m_valueOfTrack.clear();
    m_clips.clear();
}

void Pose::Mix(Bound bound, float time, float weight)
{
    if (bound.clip == nullptr || !(weight > 0))
        return;
    const std::uint32_t* index = m_valueOfTrack.data() + bound.firstTrack;
    for (const AnimationTrack& track : bound.clip->tracks) {
        if (*index != NoValue)
            MixTrack(m_values[*index], track, time, weight);
        ++index;
    }
}

void Pose::MixTrack(Mixed& mixed, const AnimationTrack& track, float time, float weight)
{
    mixed.isMixed = true;
    // A switch or a sprite cannot be blended, so the clip takes over from half the weight on.
    if (track.property == EAnimated::Active || track.property == EAnimated::Sprite) {
        if (weight < 0.5f)
            return;
        mixed.numbers[0] = StepAt(track.curves[0], time);
        if (track.property == EAnimated::Sprite)
            mixed.sprite = &track.sprites[static_cast<std::size_t>(mixed.numbers[0])];
        return;
    }
    for (std::size_t axis = 0; axis < track.curves.size(); ++axis) {
        if (track.curves[axis].keys.empty())
            continue;
        const float number = track.curves[axis].Evaluate(time);
        // Measured from the layer below, not from the sum so far, so clips of one layer add up:
        // from 0, weight 0.25 towards 10 and 0.75 towards 20 give 17.5.
        const float way = number - mixed.below[axis];
        // A rotation takes the short way: from 350 towards 10, -340 becomes 20, and half the
        // weight gives 360.
        if (weight >= 1)
            mixed.numbers[axis] = number;
        else
            mixed.numbers[axis] += weight * (track.property == EAnimated::Rotation ? std::remainder(way, 360.0f) : way);
    }
}

void Pose::NextLayer()
{
    for (Mixed& mixed : m_values)
        mixed.below = mixed.numbers;
}

void Pose::Show()
{
    // Switching an object runs hooks, which may bind or show again: each value is settled before it is written.
    for (std::size_t index = 0; index < m_values.size(); ++index) {
        Mixed& mixed = m_values[index];
        if (!mixed.isMixed && !mixed.wasMixed)
            continue;
        mixed.wasMixed = std::exchange(mixed.isMixed, false);
        const AnimatedValue::Numbers numbers = mixed.numbers;
        mixed.numbers = mixed.below = mixed.value.Neutral();
        if (mixed.value.Property() == EAnimated::Sprite)
            mixed.value.WriteSprite(std::exchange(mixed.sprite, nullptr));
        else
            mixed.value.Write(numbers);
    }
}

void Pose::LetGo()
{
    for (Mixed& mixed : m_values)
        mixed.wasMixed = false;
}

}
