/*
 * Holds the triggers as an ordered map whose entries pair a wave with an event wave, a delay and a
 * way to repeat. The repeat type acts as a tag for the two settings blocks beside it, and readers
 * get the map through a const accessor.
 */
#pragma once

#include "engine/OrderedMap.h"
#include "engine/Record.h"

#include <cstdint>
#include <string>
#include <vector>

// Event waves that start beside the waves of a stage.
struct EventWaveTriggerConstants
{
    ENGINE_NESTED_ENUM(ERepeatType, std::int32_t, "EventWaveTriggerConstants+ERepeatType", None = 0, TimeNCount = 1,
                       WaveStep = 2);

    struct RepeatByTimeNCount
    {
        float interval = 0; // seconds
        std::int32_t addCount = 0;
    };

    struct RepeatByWaveStep
    {
        std::vector<std::int32_t> step;
    };

    struct EventWaveTriggerData
    {
        std::string waveID;
        std::string eventWaveID;
        float startDelay = 0; // seconds
        // Starts as None, the zero value, so an entry that sets no type asks for no repeat.
        ERepeatType repeatType{};
        // Goes with TimeNCount, as the next block goes with WaveStep; both exist in every entry.
        RepeatByTimeNCount repeatByTimeNCount;
        RepeatByWaveStep repeatByWaveStep;
    };

    engine::OrderedMap<std::string, EventWaveTriggerData> m_eventWaveTriggerDatas;

    // Hands out the map itself, not a copy, so the reference must not outlive this object.
    const engine::OrderedMap<std::string, EventWaveTriggerData>& EventWaveTriggerDatas() const
    {
        return m_eventWaveTriggerDatas;
    }
};
ENGINE_RECORD(EventWaveTriggerConstants::RepeatByTimeNCount);
ENGINE_RECORD(EventWaveTriggerConstants::RepeatByWaveStep);
ENGINE_RECORD(EventWaveTriggerConstants::EventWaveTriggerData);
ENGINE_RECORD(EventWaveTriggerConstants);
