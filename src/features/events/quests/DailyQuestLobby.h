#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

// The quests that an event hands out day by day.
class DailyQuestLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    // The rewards of each day's headline quest.
    void OpenDailyQuestDetailUI(std::int32_t eventID);
};

}
