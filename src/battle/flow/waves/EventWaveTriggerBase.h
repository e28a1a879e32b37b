#pragma once

#include "engine/physics/ITriggerListener.h"
#include "engine/scene/Component.h"
#include "gamedesign/tuning/EventWaveTriggerConstants.h"

#include <cstdint>
#include <string>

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
    void SetArmed(bool isArmed);
    // In seconds of the stage's clock.
    engine::Routine RearmAfter(float interval);
    // Never, if that wave has been passed.
    engine::Routine RearmInWave(std::int32_t wave);

private:
    virtual void OnPlayerEnter() = 0;

    engine::Task<> PublishWhenHeard(const Entry& entry);
    engine::Task<> WaitForTime(float interval);
    engine::Task<> WaitForWave(std::int32_t wave);
};
ENGINE_RECORD(EventWaveTriggerBase);
