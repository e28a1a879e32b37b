#pragma once

#include "engine/Event.h"

#include <string>

// How the stage's triggers ask the running wave to add an event wave. The bus outlives every battle.
class InGameEventBus
{
public:
    struct AddEventWaveParam
    {
        std::string EventWaveID;
        float StartDelay = 0; // seconds
    };
    using AddEventWave = engine::Event<const AddEventWaveParam&>;

    static engine::Subscription Subscribe(AddEventWave::Call listener);
    static void Publish(const AddEventWaveParam& param);
    static bool IsListenerExist();
};
