/*
 * Moves one clock through a cut scene: a step shows the pose, calls the animation's events, begins
 * the TimelineClips passed and stops the run at its end, in that order. Each jump in time goes
 * through Seek, which sets m_wasSet. Step clears it first, so finding it set again means that
 * something called in between moved or stopped the player, and the remaining clips and the end are
 * skipped.
 */
#include "engine/animation/TimelinePlayer.h"

#include "engine/Clock.h"
#include "engine/animation/TimelineClip.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(TimelinePlayer, "engine.TimelinePlayer")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_animation, "animation");
    ENGINE_MEMBER_AS(m_duration, "duration");
    ENGINE_MEMBER_AS(m_playsWhenEnabled, "playsWhenEnabled");
}

float TimelinePlayer::Duration()
{
    const std::shared_ptr<const AnimationClip> animation = m_animation.Get();
    return m_duration > 0 || !animation ? m_duration : animation->length;
}

void TimelinePlayer::Play()
{
    if (!std::exchange(m_isPlaying, true))
        SetTime(Time());
}

void TimelinePlayer::Stop()
{
    if (!std::exchange(m_isPlaying, false))
        return;
    // Done before Raise, so a listener that calls Play starts from 0. Seek does not show, so the
    // last pose stays.
    Seek(0);
    m_stopped.Raise();
}

void TimelinePlayer::SetTime(float seconds)
{
    Seek(seconds);
    m_playback.Show(m_pose);
}

void TimelinePlayer::Seek(float seconds)
{
    m_playback.Start(m_pose.Bind(m_animation.Get(), Object()), seconds);
    m_wasSet = true;
}

void TimelinePlayer::Step(float seconds)
{
    if (!m_isPlaying || !(seconds > 0))
        return;
    const double from = m_playback.Time();
    const bool includesFrom = std::exchange(m_wasSet, false);
    const bool ends = from + seconds >= Duration();
    // With a duration of 5, a step of 0.2 from 4.9 moves by 0.1 only, and clips that start behind
    // 5 do not begin.
    m_playback.Advance(ends ? std::max(0.0, Duration() - from) : seconds);
    m_playback.Show(m_pose);
    if (!IsDestroyed())
        m_playback.CallEvents(*this);
    BeginClips(from, includesFrom);
    if (ends && !WasInterrupted())
        Stop();
}

void TimelinePlayer::BeginClips(double from, bool includesFrom)
{
    std::vector<TimelineClip*> clips = Object().GetComponents<TimelineClip>();
    std::ranges::stable_sort(clips, {}, &TimelineClip::Start);
    for (TimelineClip* clip : clips) {
        if (WasInterrupted())
            return;
        // A step from 1 to 1.5 takes the starts behind 1 up to and including 1.5; one at 1 counts
        // only if the time was set there.
        const bool isPassed =
            (clip->Start() > from || (includesFrom && clip->Start() == from)) && clip->Start() <= m_playback.Time();
        if (isPassed && !clip->IsDestroyed())
            CallHook(*clip, "OnBegin", [&] { clip->OnBegin(*this); });
    }
}

void TimelinePlayer::OnEnabled()
{
    if (m_playsWhenEnabled)
        Play();
}

void TimelinePlayer::OnDisabled()
{
    // Disabling the component alone does not end the run, as Step can still move it.
    if (!IsDestroyed() && !Object().IsActiveInHierarchy())
        Stop();
}

void TimelinePlayer::OnAnimate()
{
    Step(static_cast<float>(engine::Time::Delta()));
}

}
