#pragma once

#include "engine/animation/TimelineClip.h"

namespace CorvexSDK {

// Makes the cut scene of its object jump when its start is reached. A jump back is a loop.
class GotoEventClip : public engine::TimelineClip
{
public:
    void OnBegin(engine::TimelinePlayer& director) override;

    float gotoTime = 0; // seconds

private:
    void OnCreated() override;
};
ENGINE_RECORD(GotoEventClip);

// Marks a cut scene that has such clips.
class TimeMachineTrack : public engine::Component
{
};
ENGINE_RECORD(TimeMachineTrack);

}
