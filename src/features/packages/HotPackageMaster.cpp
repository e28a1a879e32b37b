/*
 * Sends the claim for package progress and passes a successful answer on to the lobby feature; a
 * refusal ends in a toast.
 */
#include "features/packages/HotPackageMaster.h"

#include "features/packages/HotPackageLobby.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"

namespace Tarnwick {

void HotPackageMaster::RewardShopPackageProgress()
{
    ShotByPlayer(std::make_shared<Network::OrderSend::CShopPackageProgressRewardRequest>());
}

void HotPackageMaster::ShopPackageProgressRewardResponse(
    const Result<Listen::CShopPackageProgressRewardResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        return ToastRefusal(result->ResponseCode);
    // The answer comes later than the request, and there may be no lobby by then.
    if (auto* lobby = Lobby<HotPackageLobby>())
        lobby->ResultShopPackageProgressReward(result->Results);
}

}
