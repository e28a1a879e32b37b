/*
 * Keeps the clock of one clip, mixes its pose at that time and calls the events the clock has
 * passed. Start sets all times together and Advance moves them on; poses and events then read
 * different ones, so a loop's pose may lag while its events keep to the true time. The receiver of
 * an event is sought from the player's object upwards.
 */
#include "engine/animation/Playback.h"

#include "engine/Log.h"
#include "engine/render/CalmPace.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

Component* FindReceiver(const Component& player, std::string_view operation)
{
    for (const SceneObject* object = &player.Object(); object != nullptr; object = object->Parent()) {
        if (Component* receiver = object->FindComponentWith(operation))
            return receiver;
    }
    return nullptr;
}

void Call(const Component& player, const std::string& operation)
{
    Component* receiver = FindReceiver(player, operation);
    if (receiver == nullptr)
        return Log::WarningOnce("Nothing at or above " + player.Object().Name() + " has the operation " + operation);
    CallHook(*receiver, "an animation's event", [&] { receiver->Invoke(operation); });
}

}

void Playback::Start(Pose::Bound bound, double time)
{
    m_bound = bound;
    m_time = m_shownTime = m_calledUntil = time > 0 ? time : 0;
    m_isAtStart = true;
    ++m_starts;
}

void Playback::Advance(double seconds)
{
    m_time += seconds;
    // A loop's pose moves on only when its pace is due; m_time goes on regardless.
    if (m_bound.clip == nullptr || CalmPace::IsDue(m_bound.clip->calmPace))
        m_shownTime = m_time;
}

void Playback::MixInto(Pose& pose, float weight) const
{
    const double length = Length();
    // With a length of 2, a loop at 5 reads 5 - 2 * 2 = 1; another clip stays at 2.
    const double time = Loops() ? m_shownTime - std::floor(m_shownTime / length) * length : std::min(m_time, length);
    pose.Mix(m_bound, static_cast<float>(time), weight);
}

void Playback::Show(Pose& pose) const
{
    MixInto(pose, 1);
    pose.Show();
}

void Playback::CallEvents(Component& player)
{
    if (m_time == m_calledUntil)
        return;
    // Settled before any event runs, so an event that steps the player again does not get the same
    // ones called twice.
    double from = std::exchange(m_calledUntil, m_time);
    bool includesFrom = std::exchange(m_isAtStart, false);
    if (m_bound.clip == nullptr || m_bound.clip->events.empty())
        return;
    const double length = Length();
    const double until = m_time;
    // With a length of 2, going from 0 to 7 leaves 5 to 7: an event at 0.5 is called once, at 6.5.
    if (Loops() && until - from > length) { // more than a round
        from = until - length;
        includesFrom = false;
    }

    const std::uint32_t starts = m_starts;
    const bool wasShown = player.Object().IsActiveInHierarchy();
    const double firstRound = Loops() ? std::floor(from / length) : 0;
    // What is left is at most one length long and so touches no more than two rounds.
    for (int round = 0; round < (Loops() ? 2 : 1); ++round) {
        for (const AnimationEvent& event : m_bound.clip->events) {
            const double time = (firstRound + round) * length + event.time;
            if (time > until || time < from || (time == from && !includesFrom))
                continue;
            Call(player, event.operation);
            // After a new Start, m_bound may hold another clip, whose events this loop must not go
            // on with.
            if (player.IsDestroyed() || m_starts != starts || (wasShown && !player.Object().IsActiveInHierarchy()))
                return;
        }
    }
}

bool Playback::Calls(const AnimationClip& clip, std::string_view operation, const Component& player)
{
    return std::ranges::count(clip.events, operation, &AnimationEvent::operation) > 0 &&
           FindReceiver(player, operation) != nullptr;
}

}
