/*
 * Sends the server the request about ended events and hands the outcome to the lobby. The request
 * goes out with an answer object whose code starts as UNDEFINED; NotiRefreshEndEventResponse later
 * reads the code and passes on only whether it equals Success.
 */
#include "features/events/core/EventMaster.h"

#include "features/events/core/EventLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"

namespace Tarnwick {

void EventMaster::TryNotiRefreshEndEvent()
{
    Master().ShotOrder(std::make_shared<Network::OrderSend::CNotiRefreshEndEventRequest>(),
                       Network::NewResult<Listen::CNotiRefreshEndEventResponse>(EOrderResponse::UNDEFINED));
}

void EventMaster::NotiRefreshEndEventResponse(const Result<Listen::CNotiRefreshEndEventResponse>& result)
{
    // Without a lobby feature to tell, the answer is dropped.
    if (auto* lobby = Lobby<EventLobby>())
        lobby->UpdateEvent(result->ResponseCode == EOrderResponse::Success);
}

}
