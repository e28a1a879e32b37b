/*
 * Turns the player's choice into an order for the server and its answer into a call on the lobby.
 * Both kinds of package share Use and one response handler, and an order that could not be sent
 * takes the same way back as a refusal.
 */
#include "features/packages/items/PackageItemMaster.h"

#include "features/packages/items/PackageItemLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ItemOrders.h"
#include "net/orders/ItemResults.h"

namespace Tarnwick {

void PackageItemMaster::OpenItemAllPackage(std::int32_t packageID, std::int32_t useCount)
{
    auto order = std::make_shared<Network::OrderSend::CUseItemAllPackageRequest>();
    order->PacakgeID = packageID;
    order->UseCount = useCount;
    Use(std::move(order));
}

void PackageItemMaster::OpenItemSelectPackage(std::int32_t packageID,
                                              const std::map<std::int32_t, std::int32_t>& choices)
{
    auto order = std::make_shared<Network::OrderSend::CUseItemSelectPackageRequest>();
    order->PacakgeID = packageID;
    for (const auto& [position, count] : choices) {
        // The popup's map also holds zeros, for positions merely displayed or stepped back down.
        // Choices {0: 2, 1: 0, 3: 1} are sent as {0: 2, 3: 1}.
        if (count > 0)
            order->SelectValues[position] = count;
    }
    Use(std::move(order));
}

void PackageItemMaster::Use(std::shared_ptr<const Network::IOrderData> order)
{
    const auto notSent = Listen::CUseItemPackageResponse::Fail(EOrderResponse::NONE);
    if (Master().IsBusy())
        UseItemPackResponse(notSent);
    else
        Master().ShotOrder(std::move(order), notSent);
}

void PackageItemMaster::UseItemPackResponse(const Result<Listen::CUseItemPackageResponse>& result)
{
    auto* lobby = Lobby<PackageItemLobby>();
    // NONE marks an order that got no answer, so there is no refusal to explain and no toast; the
    // popup is still told below.
    if (result->ResponseCode != EOrderResponse::Success && result->ResponseCode != EOrderResponse::NONE)
        ToastRefusal(result->ResponseCode);
    if (lobby != nullptr && result->ResponseCode == EOrderResponse::Success)
        lobby->ResultPackage(result->ResultGetItems);
    else if (lobby != nullptr)
        lobby->ResultRefusedPackage();
}

}
