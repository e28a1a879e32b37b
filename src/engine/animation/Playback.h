#pragma once

#include "engine/animation/Pose.h"

namespace engine {

// Where one clip stands, and which of its events have been called. Without a clip it has length 0 and has ended. For
// the three players of clips.
class Playback
{
public:
    // Events from that time on are to come, one at this very time too.
    void Start(Pose::Bound bound, double time);
    void Advance(double seconds);

    Pose::Bound Bound() const { return m_bound; }
    float Length() const { return m_bound.clip != nullptr ? m_bound.clip->length : 0; }
    bool Loops() const { return m_bound.clip != nullptr && m_bound.clip->loops && Length() > 0; }
    bool HasEnded() const { return !Loops() && m_time >= Length(); }
    // Seconds since the beginning; it goes on behind the end.
    double Time() const { return m_time; }

    void MixInto(Pose& pose, float weight) const;
    // As the only clip.
    void Show(Pose& pose) const;
    // Each event that time has passed, once, on a component of the player's object or of the nearest one above that has
    // the operation. Ends early when an event starts the playback anew, hides the object or destroys the player.
    void CallEvents(Component& player);
    // Whether such a clip would call the operation, and somebody would hear it.
    static bool Calls(const AnimationClip& clip, std::string_view operation, const Component& player);

private:
    Pose::Bound m_bound;
    double m_time = 0;
    double m_shownTime = 0; // of a loop
    double m_calledUntil = 0;
    std::uint32_t m_starts = 0;
    bool m_isAtStart = true; // events at m_calledUntil itself are still to come
};

}
