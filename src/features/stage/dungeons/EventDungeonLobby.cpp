/*
 * Ties the event dungeon screens to the lobby. The constructor adds the mode and shop screens; the
 * select popup instead gets a new model at each opening. The update methods hand Refresh a pointer
 * to a model method, which names both the screen and its reaction.
 */
#include "features/stage/dungeons/EventDungeonLobby.h"

#include "features/stage/dungeons/EventDungeonModeSelectUIModel.h"
#include "features/stage/dungeons/LobbyEventDungeonModeUIModel.h"
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

using UI::LobbyEventDungeonModeUIModel;
using UI::LobbyEventDungeonShopUIModel;

EventDungeonLobby::EventDungeonLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyEventDungeonModeUIModel>();
    lobby.AddScreen<LobbyEventDungeonShopUIModel>();
}

void EventDungeonLobby::OpenEventDungeonModeSelect(std::int32_t eventDungeonModeID)
{
    // The ID must be set before OpenUI: the popup finds its season and its keys by it, and the
    // model starts with 0.
    const auto model = Lobby().NewModel<UI::EventDungeonModeSelectUIModel>();
    model->eventDungeonModeID = eventDungeonModeID;
    Lobby().OpenUI(model->UIType(), model);
}

void EventDungeonLobby::UpdateEventDungeonMode()
{
    Lobby().Refresh(&LobbyEventDungeonShopUIModel::OnOftenEventDungeon);
}

void EventDungeonLobby::RefreshEventDungeonShop()
{
    Lobby().Refresh(&LobbyEventDungeonShopUIModel::OnResultShopProduct);
}

void EventDungeonLobby::RefreshEventDungeonBuffs()
{
    Lobby().Refresh(&LobbyEventDungeonModeUIModel::OnResultSubscriptionReward);
}

}
