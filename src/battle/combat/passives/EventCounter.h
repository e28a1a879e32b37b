#pragma once

#include "engine/Ref.h"
#include "gamedesign/battle/combat/PassiveData.h"

#include <cstdint>
#include <vector>

class Actor;

// Counts events up to a threshold, for all actors together or for each. An actor's count ends with its life.
class EventCounter
{
public:
    void Clear();
    // True, and back to 0, when this event reaches the threshold. Never for an unknown type. A null actor is a new one
    // each time.
    bool Count(PassiveData::ECountCheckType type, Actor* actor, std::int32_t threshold);

private:
    struct Entry
    {
        engine::Ref<Actor> actor;
        std::int32_t count = 0;
    };

    std::int32_t& CountOf(Actor& actor);

    std::int32_t m_sum = 0;
    std::vector<Entry> m_each;
};
