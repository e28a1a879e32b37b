#pragma once

#include "battle/flow/waves/EventWaveTriggerBase.h"
#include "engine/Math.h"

#include <vector>

// Makes a trigger of its own for each key, as children in place of all others, so that each repeats by itself.
class EventWaveTrigger_New final : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(EventWaveTrigger_New);

    void OnStart() override;

    std::vector<std::string> m_keys;
};
ENGINE_RECORD(EventWaveTrigger_New);

// The trigger of one key. An entry without a wave ID holds for every stage.
class EventWaveRepeatTypeTrigger final : public EventWaveTriggerBase
{
public:
    void InitTriggerData(const Entry& data, engine::Vector3 colliderSize);

private:
    void OnPlayerEnter() override;

    const Entry* m_data = nullptr;
    std::int32_t m_publishCount = 0;
};
ENGINE_RECORD(EventWaveRepeatTypeTrigger);
