#pragma once

#include "engine/scene/Component.h"

namespace engine {

class TimelinePlayer;

// Something that happens at a time of the TimelinePlayer on the same object. Derived classes say what.
class TimelineClip : public Component
{
public:
    // Seconds.
    float Start() const { return m_start; }
    void SetStart(float seconds) { m_start = seconds; }

    // Whenever the player's time passes the start, or runs on from it.
    virtual void OnBegin(TimelinePlayer& player) = 0;

private:
    ENGINE_DESCRIBES_PRIVATE(TimelineClip);

    float m_start = 0;
};
ENGINE_RECORD(TimelineClip);

}
