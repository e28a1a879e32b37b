#pragma once

#include "engine/Device.h"
#include "engine/Log.h"
#include "support/TemporaryDevice.h"
#include "support/TestPlayer.h"

#include <string>
#include <utility>
#include <vector>

// A start of the program with its own content, ready for the first screen, and a player before it. Several may follow
// each other on one device.
class GameScreen
{
public:
    explicit GameScreen(const TemporaryDevice& device,
                        engine::ESystemLanguage language = engine::ESystemLanguage::Other);

    // What was logged since the last call, but no information.
    std::vector<std::string> TakeFaults() { return std::exchange(m_faults, {}); }

    ManualClock clock;
    TestPlayer player{clock};

private:
    std::vector<std::string> m_faults;
    engine::Subscription m_listening;
};
