/*
 * Sends the score of a billiards turn to the server as an order and hands the outcome to
 * BilliardsLobby.
 */
#include "features/events/billiards/BilliardsMaster.h"

#include "features/events/billiards/BilliardsLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"

namespace Tarnwick {

void BilliardsMaster::PlayBilliardsRewardRequest(std::int32_t eventID, std::int32_t score)
{
    auto order = std::make_shared<Network::OrderSend::CPlayBilliardsRewardRequest>();
    order->EventID = eventID;
    order->Score = score;
    Master().ShotOrder(std::move(order),
                       Network::NewResult<Listen::CPlayBilliardsRewardResponse>(EOrderResponse::UNDEFINED));
}

void BilliardsMaster::PlayBilliardsRewardResponse(const Result<Listen::CPlayBilliardsRewardResponse>& result)
{
    // Any code but Success counts as a refusal and is shown as a toast.
    const bool isPaid = result->ResponseCode == EOrderResponse::Success;
    if (!isPaid)
        ToastRefusal(result->ResponseCode);
    // The lobby is told of a refusal as well, because the page waits for it to give back the
    // touches and offer another try.
    if (auto* lobby = Lobby<BilliardsLobby>())
        lobby->ResultBilliardsReward(isPaid, result->RewardList);
}

}
