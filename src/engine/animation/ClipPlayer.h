#pragma once

#include "engine/animation/Playback.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays one of a few clips at a time, without layers and fades, and writes nothing once it has ended. A clip is named
// by the last part of its address; the present one is the first until another is played. Hiding the object stops it.
//
// Enabled, it is stepped by frame time between Update and LateUpdate. Disabled, it moves only by Step, as effects and
// damage numbers do on their own clocks. Times are seconds.
class ClipPlayer : public Component
{
public:
    void AddClip(std::shared_ptr<const AnimationClip> clip);
    bool HasClip(std::string_view name);
    // 0 when there is no such clip.
    float LengthOf(std::string_view name);

    // From the beginning, whose pose shows at once: the first clip, or the named one. An empty name does nothing. An
    // unknown one warns once and counts as a clip of length 0 that has ended.
    void Play();
    void Play(std::string_view name);
    // All stays as it is.
    void Stop();
    // False once a clip that does not loop has ended.
    bool IsPlaying() const { return IsStarted() && !m_playback.HasEnded(); }

    // Of the present clip.
    float Length();
    // From Play to Stop it runs on, also behind the clip's end.
    float Time() const { return static_cast<float>(m_playback.Time()); }
    // Shows that pose at once, playing or not; the events between are not called.
    void SetTime(float seconds);

    // Between Play and Stop: advances, writes the pose, then calls the events passed; the object may be destroyed or
    // hidden in them.
    void Step(float seconds);

private:
    ENGINE_DESCRIBES_PRIVATE(ClipPlayer);

    void OnEnabled() override;
    void OnAnimate() override;

    bool IsStarted() const { return m_startedIn == Showing(); }
    std::uint32_t Showing() const;
    void Prepare();
    Pose::Bound FindClip(std::string_view name);
    void Begin(Pose::Bound clip);

    std::vector<AssetField<AnimationClip>> m_clips;
    bool m_playsWhenEnabled = false; // the first clip, also whenever the object becomes active

    std::vector<Pose::Bound> m_bound; // for each clip, from the first use on
    Pose m_pose;
    Playback m_playback;
    std::optional<std::uint32_t> m_startedIn; // the showing of its object in which the clip began
};
ENGINE_RECORD(ClipPlayer);

}
