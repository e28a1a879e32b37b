#pragma once

#include "battle/flow/waves/EventWaveTriggerBase.h"

#include <limits>
#include <optional>
#include <vector>

// One trigger collider for all the keys whose entry is of this stage: they fire together. The first of them says how it
// repeats; by waves, the first entering only arms it.
class EventWaveTrigger final : public EventWaveTriggerBase
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventWaveTrigger);

    void OnPlayerEnter() override;
    void CheckRepeatType(const std::vector<const Entry*>& entries);

    std::vector<std::string> m_keys;

    std::size_t m_nextWaveStep = 0; // place in the first entry's list
    std::int32_t m_waitWaveStep = std::numeric_limits<std::int32_t>::max();
    std::optional<std::int32_t> m_remainCount;
};
ENGINE_RECORD(EventWaveTrigger);
