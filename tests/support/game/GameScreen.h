#pragma once

#include "engine/Device.h"
#include "support/TemporaryDevice.h"
#include "support/TestPlayer.h"

// A start of the program with its own content, ready for the first screen, and a player before it. Several may follow
// each other on one device.
class GameScreen
{
public:
    explicit GameScreen(const TemporaryDevice& device,
                        engine::ESystemLanguage language = engine::ESystemLanguage::Other);

    ManualClock clock;
    TestPlayer player{clock};
};
