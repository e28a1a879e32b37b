/*
 * Fires several event waves from one collider and plans when it is armed again. Each entering
 * gathers the entries of the present stage, disarms the collider, publishes the entries if they
 * are due, and then sets a wait by time or by wave. The base class ends that wait in its fixed
 * step.
 */
#include "battle/flow/waves/EventWaveTrigger.h"

ENGINE_DESCRIBE(EventWaveTrigger, "EventWaveTrigger")
{
    record.Base<EventWaveTriggerBase>();
    ENGINE_MEMBERS(m_keys);
}

void EventWaveTrigger::OnPlayerEnter()
{
    std::vector<const Entry*> entries;
    for (const std::string& key : m_keys) {
        if (const Entry* entry = FindEntry(key); entry != nullptr && entry->waveID == CurrentDungeonWaveID())
            entries.push_back(entry);
    }
    // Comes before the empty check, so a trigger without entries for this stage stays off after
    // the first entering.
    Disarm();
    if (entries.empty())
        return;
    // The awaited wave starts at the largest integer, which holds back the first entering. With
    // steps 3 and 5 it arms for 3, publishes there and arms for 5, publishes again and stays off.
    if (entries.front()->repeatType != ERepeatType::WaveStep || CurrentWave() >= m_waitWaveStep) {
        for (const Entry* entry : entries)
            Publish(*entry);
    }
    CheckRepeatType(entries);
}

void EventWaveTrigger::CheckRepeatType(const std::vector<const Entry*>& entries)
{
    const Entry& first = *entries.front();
    const std::size_t stepCount = first.repeatType == ERepeatType::WaveStep ? first.repeatByWaveStep.step.size() : 0;
    for (const Entry* entry : entries) {
        if (entry->repeatType == ERepeatType::None)
            return;
        if (entry->repeatType == ERepeatType::TimeNCount && !AwaitsTime()) {
            // The count starts at addCount and drops once per entering, since a further timed
            // entry finds the wait already set. An addCount of 2 gives three firings.
            const std::int32_t remain = m_remainCount.value_or(entry->repeatByTimeNCount.addCount);
            if (remain < 1)
                return;
            m_remainCount = remain - 1;
            RearmAfter(entry->repeatByTimeNCount.interval);
        } else if (entry->repeatType == ERepeatType::WaveStep && !AwaitsWave() && m_nextWaveStep < stepCount) {
            m_waitWaveStep = first.repeatByWaveStep.step[m_nextWaveStep++];
            RearmInWave(m_waitWaveStep);
        }
    }
}
