/*
 * Counts events in one sum or in an entry for each actor, and wraps to 0 on the event that reaches
 * the threshold.
 */
#include "battle/combat/passives/EventCounter.h"

#include "battle/actors/core/Actor.h"

#include <algorithm>

void EventCounter::Clear()
{
    m_sum = 0;
    m_each.clear();
}

bool EventCounter::Count(PassiveData::ECountCheckType type, Actor* actor, std::int32_t threshold)
{
    if (type != PassiveData::ECountCheckType::Sum && type != PassiveData::ECountCheckType::Each)
        return false;
    // Met by every event without counting, even by one with a null actor.
    if (threshold <= 1)
        return true;
    if (type == PassiveData::ECountCheckType::Each && actor == nullptr)
        return false;
    std::int32_t& count = type == PassiveData::ECountCheckType::Sum ? m_sum : CountOf(*actor);
    // A threshold of 3 runs 1, 2, 0, so the third event answers true.
    count = (count + 1) % threshold;
    return count == 0;
}

std::int32_t& EventCounter::CountOf(Actor& actor)
{
    if (const auto found = std::ranges::find_if(m_each, [&actor](const Entry& entry) { return entry.actor == &actor; });
        found != m_each.end())
        return found->count;
    // Entries of actors that are gone are swept when a new actor comes, which keeps the list from
    // growing with them.
    std::erase_if(m_each, [](const Entry& entry) { return !entry.actor; });
    return m_each.emplace_back(Entry{&actor}).count;
}
