/*
 * Prepares the shop screen's model: the constructor sets an action that needs only the lobby, and
 * Read takes the player's dungeon and shop data on each call.
 */
#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"

#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

LobbyEventDungeonShopUIModel::LobbyEventDungeonShopUIModel(IOutGameManager& lobby) : ScreenModel(lobby)
{
    const auto TellNotBuilt = Bind(&IOutGameManager::TellNotBuilt);
    // The copy capture keeps TellNotBuilt usable after the constructor has returned.
    OpenShopProductDetail = [=](const auto&, std::int32_t) { TellNotBuilt("Shop", "details of a product"); };
}

void LobbyEventDungeonShopUIModel::Read(const IUserHandler& player)
{
    userEventDungeonModeData = player.User()->GetEventDungeonModeData();
    userShopState = player.User()->GetUserShop();
    // Bound here because the constructor gets no player.
    RegisterEventDungeonShopPrevResetTime =
        std::bind_front(&ILocalDB::RegisterEventDungeonShopPrevResetTime, player.Local());
}

}
