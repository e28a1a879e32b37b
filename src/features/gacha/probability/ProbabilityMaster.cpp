/*
 * Sends a box's wishes to the server and hands a successful answer back to the lobby feature,
 * which shows the result.
 */
#include "features/gacha/probability/ProbabilityMaster.h"

#include "features/gacha/probability/ProbabilityLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"

namespace Tarnwick {

void ProbabilityMaster::UpdatePickRandomBox(std::int32_t boxID, const std::vector<RandomBoxPickData>& wishes)
{
    auto order = std::make_shared<Network::OrderSend::CPickRandomBoxRequest>();
    order->BoxId = boxID;
    order->PickData = wishes;
    ShotByPlayer(std::move(order));
}

void ProbabilityMaster::PickRandomBoxResponse(const Result<Listen::CPickRandomBoxResponse>& result)
{
    // A refusal ends in a toast. A success without a lobby at hand is dropped, as nobody is there
    // to show it.
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<ProbabilityLobby>())
        lobby->ResultPickRandomResponse();
}

}
