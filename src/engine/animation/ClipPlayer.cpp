/*
 * Plays one clip of a list by joining a Pose, which writes the values, to a Playback, which keeps
 * the time. Clips are bound on first use: the public calls that need one go through Prepare, which
 * also makes the first the present clip. Begin notes the showing of the object in which a clip
 * started, and Step moves on only while that showing lasts.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(ClipPlayer, "engine.ClipPlayer")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_clips, "clips");
    ENGINE_MEMBER_AS(m_playsWhenEnabled, "playsWhenEnabled");
}

void ClipPlayer::AddClip(std::shared_ptr<const AnimationClip> clip)
{
    m_clips.emplace_back().Set(std::move(clip));
}

bool ClipPlayer::HasClip(std::string_view name)
{
    return FindClip(name).clip != nullptr;
}

float ClipPlayer::LengthOf(std::string_view name)
{
    const AnimationClip* clip = FindClip(name).clip;
    return clip != nullptr ? clip->length : 0;
}

void ClipPlayer::Play()
{
    Prepare();
    Begin(m_bound.empty() ? Pose::Bound() : m_bound.front());
}

void ClipPlayer::Play(std::string_view name)
{
    if (name.empty())
        return;
    if (!HasClip(name))
        Log::WarningOnce("The clip player of " + Object().Name() + " has no clip " + std::string(name));
    Begin(FindClip(name));
}

void ClipPlayer::Stop()
{
    m_startedIn.reset();
    m_playback.Start(m_playback.Bound(), m_playback.Time()); // ends a call of events that is under way
}

float ClipPlayer::Length()
{
    Prepare();
    return m_playback.Length();
}

void ClipPlayer::SetTime(float seconds)
{
    Prepare();
    // m_startedIn is left alone, so a stopped player shows the pose without starting to run.
    m_playback.Start(m_playback.Bound(), seconds);
    m_playback.Show(m_pose);
}

void ClipPlayer::Step(float seconds)
{
    if (!IsStarted())
        return;
    // Taken before advancing, so the step that crosses the end still writes the last pose and
    // later ones write none.
    const bool wasPlaying = IsPlaying();
    m_playback.Advance(std::max(0.0f, seconds));
    if (wasPlaying)
        m_playback.Show(m_pose);
    if (!IsDestroyed())
        m_playback.CallEvents(*this);
}

void ClipPlayer::OnEnabled()
{
    if (m_playsWhenEnabled)
        Play();
}

// Grows whenever the object is hidden, which no hook tells a disabled player.
std::uint32_t ClipPlayer::Showing() const
{
    // With a count of 3 it is 3 while shown and 4 while hidden, so a clip begun while shown no
    // longer matches m_startedIn.
    return Object().ActivationCount() + (Object().IsActiveInHierarchy() ? 0 : 1);
}

void ClipPlayer::OnAnimate()
{
    Step(static_cast<float>(engine::Time::Delta()));
}

void ClipPlayer::Prepare()
{
    // m_bound[i] belongs to m_clips[i]. A clip that cannot be loaded takes its place as an empty
    // Bound, which keeps the order.
    while (m_bound.size() < m_clips.size()) {
        m_bound.push_back(m_pose.Bind(m_clips[m_bound.size()].Get(), Object()));
        if (m_bound.size() == 1)
            m_playback.Start(m_bound.front(), 0);
    }
}

Pose::Bound ClipPlayer::FindClip(std::string_view name)
{
    Prepare();
    const auto found = std::ranges::find_if(
        m_bound, [name](Pose::Bound bound) { return bound.clip != nullptr && bound.clip->name == name; });
    return found != m_bound.end() ? *found : Pose::Bound();
}

void ClipPlayer::Begin(Pose::Bound clip)
{
    // Set before Show, whose hooks may call Stop; set afterwards, it would undo that.
    m_startedIn = Showing();
    m_playback.Start(clip, 0);
    m_playback.Show(m_pose);
}

}
