/*
 * Describes the event wave triggers, with each of the two repeat settings as a record of its own.
 */
#include "gamedesign/tuning/EventWaveTriggerConstants.h"

ENGINE_DESCRIBE(EventWaveTriggerConstants::RepeatByTimeNCount, "EventWaveTriggerConstants+RepeatByTimeNCount")
{
    ENGINE_MEMBERS(interval, addCount);
}

ENGINE_DESCRIBE(EventWaveTriggerConstants::RepeatByWaveStep, "EventWaveTriggerConstants+RepeatByWaveStep")
{
    ENGINE_MEMBERS(step);
}

ENGINE_DESCRIBE(EventWaveTriggerConstants::EventWaveTriggerData, "EventWaveTriggerConstants+EventWaveTriggerData")
{
    // Both repeat blocks are described for each entry, whatever its repeatType, so values in the
    // block that does not apply are still part of the record.
    ENGINE_MEMBERS(waveID, eventWaveID, startDelay, repeatType, repeatByTimeNCount, repeatByWaveStep);
}

ENGINE_DESCRIBE(EventWaveTriggerConstants, "EventWaveTriggerConstants")
{
    ENGINE_MEMBERS(m_eventWaveTriggerDatas);
}
