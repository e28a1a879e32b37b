/*
 * Sends the orders to raise or recycle a core and applies their answers. Sending changes nothing
 * in the player's data: that happens only when a successful answer brings the core's new record.
 * The record is written first and then handed to the lobby, whose core screen reads that data
 * again.
 */
#include "features/cores/CoreMaster.h"

#include "engine/Enumeration.h"
#include "features/cores/CoreLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "user/state/IUserCacheWriter.h"

namespace Tarnwick {

void CoreMaster::CoreLevelUp(std::int32_t coreID, std::int32_t levels)
{
    auto order = std::make_shared<Network::OrderSend::CCoreLevelUpRequest>();
    order->CoreID = coreID;
    order->UpLevel = levels;
    ShotByPlayer(std::move(order));
}

void CoreMaster::CoreRecycle(std::int32_t coreID)
{
    auto order = std::make_shared<Network::OrderSend::CCoreRecycleRequest>();
    order->CoreID = coreID;
    ShotByPlayer(std::move(order));
}

void CoreMaster::CoreLevelUpResponse(const Result<Listen::CCoreLevelUpResponse>& result)
{
    // The record is tested as well as the code, since it is dereferenced below.
    if (result->ResponseCode != EOrderResponse::Success || !result->updateCore)
        return ToastRefusal(result->ResponseCode);
    // Must precede the call to the lobby, which reads the screen's model from this data.
    UserWriter().UpdateCore(*result->updateCore);
    Master().CompleteExperienceUnlockContents(EContentsType::CoreEvolve);
    if (auto* lobby = Lobby<CoreLobby>())
        lobby->UpdateCoreState(*result->updateCore);
    Master().CompleteTutoGuideContents(EContentsType::TryCoreEvolve);
}

void CoreMaster::CoreRecycleResponse(const Result<Listen::CCoreRecycleResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success || !result->recycleCore)
        return ToastRefusal(result->ResponseCode);
    UserWriter().UpdateCore(*result->recycleCore);
    // There may be no lobby at this moment; the player's data is up to date all the same.
    if (auto* lobby = Lobby<CoreLobby>())
        lobby->AfterCoreRecycle(result->recycleCore->coreID, result->recycleCost);
}

}
