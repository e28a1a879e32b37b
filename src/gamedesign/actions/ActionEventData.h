#pragma once

#include "engine/Record.h"

#include <cstdint>
#include <string>

namespace CorvexSDK::Legacy::Action {

// What the events of both halves of an action's timeline have in common.
struct ActionEventData
{
    virtual ~ActionEventData() = default;
    // The number of the concrete class, and the key of the pool that has its runtime events.
    virtual std::int32_t Hash() const { return 0; }

    float time = 0; // seconds into the action
    bool disable = false;
    // Only for actions that are played for a skill:
    std::string skillKey;      // the event belongs to this skill alone; empty: to all
    std::uint8_t levelMin = 0; // of the skill
    std::uint8_t levelMax = 5; // below levelMin it counts as levelMin
};
ENGINE_RECORD(ActionEventData);

}
