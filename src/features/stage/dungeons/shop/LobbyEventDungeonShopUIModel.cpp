#include "features/stage/dungeons/shop/LobbyEventDungeonShopUIModel.h"

#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

LobbyEventDungeonShopUIModel::LobbyEventDungeonShopUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      SwitchingLobbySide(manager.Bind(&IOutGameManager::SwitchingLobbySide)),
      TryEnterSubUI(manager.Bind(&IOutGameManager::TryEnterSubUI)),
      OnClickItemCell(manager.Bind(&IOutGameManager::OnClickItemCell)),
      NoticeAfterResetTime(manager.Bind(&IOutGameManager::NoticeAfterResetTime))
{
    const auto TellNotBuilt = manager.Bind(&IOutGameManager::TellNotBuilt);
    TryShopProduct = [=](std::int32_t shopID) { TellNotBuilt("Shop", "buying the product " + std::to_string(shopID)); };
    OpenShopProductDetail = [=](const auto&, std::int32_t) { TellNotBuilt("Shop", "details of a product"); };
}

}
