/*
 * Sends the claims for star rewards and hands the answer to StarLobby. Both claims use the same
 * order: one names a stage, the other just sets isAll. A refusal becomes a toast, and a success
 * that arrives while there is no lobby shows nothing.
 */
#include "features/stage/stars/StarMaster.h"

#include "features/stage/stars/StarLobby.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"

namespace Tarnwick {

using Network::OrderSend::CStageStarRewardRequest;

void StarMaster::RequestStarReward(DungeonTable::DungeonType type, std::int32_t groupLv, std::int32_t stepLv)
{
    auto order = std::make_shared<CStageStarRewardRequest>();
    order->DungeonType = type;
    order->groupLv = groupLv;
    order->stepLv = stepLv;
    ShotByPlayer(std::move(order));
}

void StarMaster::StageStarRewardAll()
{
    auto order = std::make_shared<CStageStarRewardRequest>();
    // The kind and levels keep their defaults.
    order->isAll = true;
    ShotByPlayer(std::move(order));
}

// The records of the stages have come before it, in a notice.
void StarMaster::StageStarRewardResponse(const Result<Listen::CStageStarRewardResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (auto* lobby = Lobby<StarLobby>())
        lobby->ResultStageStarReward(result->IsAll, result->ResultItems);
}

}
