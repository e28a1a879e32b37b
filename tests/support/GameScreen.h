#pragma once

#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestPlayer.h"

#include <string>
#include <vector>

// The program's own content on a device without a past, ready for its screens, and a player before it.
class GameScreen
{
public:
    GameScreen();

    // Another start of the program on the same device, whose system speaks that language.
    void Restart(engine::ESystemLanguage language = engine::ESystemLanguage::English);
    // What was logged since the last call, but no information.
    std::vector<std::string> TakeFaults();

    ManualClock clock;
    TemporaryDevice device;
    TestPlayer player{clock};

private:
    std::vector<std::string> m_faults;
    engine::Subscription m_listening;
};
