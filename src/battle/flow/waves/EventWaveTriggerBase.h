#pragma once

#include "engine/physics/ITriggerListener.h"
#include "engine/scene/Component.h"
#include "gamedesign/tuning/EventWaveTriggerConstants.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// A place in a stage that adds an event wave when the player walks into it. What it adds, and when it is armed again,
// is an entry of the EventWaveTriggerConstants. Its waits follow the battle's steps.
class EventWaveTriggerBase : public engine::Component, public engine::ITriggerListener
{
public:
    using Entry = EventWaveTriggerConstants::EventWaveTriggerData;
    using ERepeatType = EventWaveTriggerConstants::ERepeatType;

    // Null for a key that the tuning lacks.
    static const Entry* FindEntry(const std::string& key);

    void OnTriggerEnter(engine::Collider& other) final;

protected:
    // That of the stage's row, also in the tutorial.
    static const std::string& CurrentDungeonWaveID();
    static std::int32_t CurrentWave();

    // Between two waves nobody listens; then it waits for the next.
    void Publish(const Entry& entry);
    void Disarm() { SetArmed(false); }
    // In seconds of the stage's clock.
    void RearmAfter(float interval);
    bool AwaitsTime() const { return m_armingTime.has_value(); }
    // Never, if that wave has been passed.
    void RearmInWave(std::int32_t wave) { m_armingWave = wave; }
    bool AwaitsWave() const { return m_armingWave.has_value(); }

private:
    virtual void OnPlayerEnter() = 0;
    void OnFixedStep() final;

    void SetArmed(bool isArmed);

    std::vector<const Entry*> m_unheard;
    std::optional<float> m_armingTime; // on the stage's clock
    std::optional<std::int32_t> m_armingWave;
};
ENGINE_RECORD(EventWaveTriggerBase);
