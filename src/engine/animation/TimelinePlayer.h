#pragma once

#include "engine/Event.h"
#include "engine/animation/Playback.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/Component.h"

namespace engine {

// Runs a cut scene once: shows an animation clip, if it has one, and tells the TimelineClips of its object when they
// begin. Enabled, it is stepped by frame time between Update and LateUpdate; disabled, only by Step. Times are seconds.
class TimelinePlayer : public Component
{
public:
    // The authored one, or else the animation's length.
    float Duration();
    void SetDuration(float seconds) { m_duration = seconds; }

    // From the present time, which is 0 after a run; a run that is under way goes on.
    void Play();
    void Stop();
    bool IsPlaying() const { return m_isPlaying; }
    // Once per run: at its end, by Stop or when the object is hidden, but not when it is destroyed.
    Event<>& Stopped() { return m_stopped; }

    float Time() const { return static_cast<float>(m_playback.Time()); }
    // What lies between is skipped; what starts at this very time begins in the next step. Within a step, as from
    // TimelineClip::OnBegin, it ends that step, and the run goes on from there with the next.
    void SetTime(float seconds);

    void Step(float seconds);

private:
    ENGINE_DESCRIBES_PRIVATE(TimelinePlayer);

    void OnEnabled() override;
    void OnDisabled() override;
    void OnAnimate() override;

    void Seek(float seconds);
    void BeginClips(double from, bool includesFrom);
    // Whether something that the step called has moved, stopped or destroyed the player.
    bool WasInterrupted() const { return m_wasSet || IsDestroyed(); }

    AssetField<AnimationClip> m_animation;
    float m_duration = 0;
    bool m_playsWhenEnabled = false; // also whenever the object becomes active

    Pose m_pose;
    Playback m_playback;
    Event<> m_stopped;
    bool m_isPlaying = false;
    bool m_wasSet = true; // the time, since the last step began
};
ENGINE_RECORD(TimelinePlayer);

}
