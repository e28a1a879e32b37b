/*
 * Sends the player's claims for star rewards and passes the answer on to the lobby. The claims for
 * a single step differ in nothing but the dungeon type and share one sender, while the claim for
 * all fills a request of its own. Nothing is sent while the master is busy. A refusal ends in a
 * toast, and a success is shown if the lobby has the focus.
 */
#include "master/GameMaster.h"
#include "master/IGameMasterSlaveOutGame.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"

namespace Tarnwick {

using Network::OrderSend::CStageStarRewardRequest;

void GameMaster::StageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    RequestStarReward(DungeonTable::DungeonType::MainStage, groupLv, stepLv);
}

void GameMaster::HardStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    RequestStarReward(DungeonTable::DungeonType::HardStage, groupLv, stepLv);
}

void GameMaster::EventStageStarReward(std::int32_t groupLv, std::int32_t stepLv)
{
    RequestStarReward(DungeonTable::DungeonType::EventStage, groupLv, stepLv);
}

void GameMaster::RequestStarReward(DungeonTable::DungeonType type, std::int32_t groupLv, std::int32_t stepLv)
{
    if (IsBusy())
        return;
    auto order = std::make_shared<CStageStarRewardRequest>();
    order->DungeonType = type;
    order->groupLv = groupLv;
    order->stepLv = stepLv;
    ShotOrder(std::move(order));
}

void GameMaster::StageStarRewardAll()
{
    if (IsBusy())
        return;
    auto order = std::make_shared<CStageStarRewardRequest>();
    // The flag is all that is set here: type, group and step keep the record's defaults.
    order->isAll = true;
    ShotOrder(std::move(order));
}

// The records of the stages have come before it, in a notice.
void GameMaster::StageStarRewardResponse(const Result<Listen::CStageStarRewardResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->ResultStageStarReward(result->IsAll, result->ResultItems);
}

}
