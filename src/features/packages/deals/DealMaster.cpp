/*
 * Passes the shop IDs of an alert to DealLobby, unless that feature is absent or a stage is being
 * entered.
 */
#include "features/packages/deals/DealMaster.h"

#include "features/packages/deals/DealLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/ShopResults.h"

namespace Tarnwick {

void DealMaster::AlertShopHotDeal(const Result<Listen::COnAlertShopHotDeal>& result)
{
    if (auto* lobby = Lobby<DealLobby>(); lobby != nullptr && !Master().IsEnteringStage())
        lobby->AlertShopHotDeal(result->ShopProudctIDList);
}

}
