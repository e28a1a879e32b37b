#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>

namespace Tarnwick {

// The list of the event dungeons, and their shop.
class EventDungeonLobby final : public LobbyFeature
{
public:
    explicit EventDungeonLobby(OutGameManager& lobby);

    void OpenEventDungeonModeSelect(std::int32_t eventDungeonModeID);
    // Only the shop shows new coins while it is open.
    void UpdateEventDungeonMode();
    // For after a purchase, and after a subscription's reward, which may raise the day's limit of coins.
    void RefreshEventDungeonShop();
    void RefreshEventDungeonBuffs();
};

}
