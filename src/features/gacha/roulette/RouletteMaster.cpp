#include "features/gacha/roulette/RouletteMaster.h"

#include "features/gacha/roulette/RouletteLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/EventOrders.h"
#include "net/orders/EventResults.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

using Shared::ERouletteSpinType;

namespace {

std::shared_ptr<Network::OrderSend::CSpinRouletteRequest> SpinOrder(std::int32_t eventID, ERouletteSpinType type)
{
    auto order = std::make_shared<Network::OrderSend::CSpinRouletteRequest>();
    order->EventID = eventID;
    order->RouletteSpinType = type;
    return order;
}

}

void RouletteMaster::SpinRouletteRequest(std::int32_t eventID, ERouletteSpinType type)
{
    ShotByPlayer(SpinOrder(eventID, type));
}

void RouletteMaster::SpinRouletteAdsRequest(std::int32_t eventID)
{
    if (!Master().IsBusy())
        Master().ProcessRunAd([=, this] { Master().ShotOrder(SpinOrder(eventID, ERouletteSpinType::Ad)); });
}

void RouletteMaster::NotifyRouletteInfo(const Result<Listen::CNotifyRouletteInfo>& result)
{
    UserWriter().UpdateRouletteInfoData(result->RouletteInfoData);
}

void RouletteMaster::SpinRouletteResponse(const Result<Listen::CSpinRouletteResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    if (auto* lobby = Lobby<RouletteLobby>())
        lobby->ResultRoulette(result);
    Master().CompleteTutoGuideContents(EContentsType::TryToSpin);
}

}
