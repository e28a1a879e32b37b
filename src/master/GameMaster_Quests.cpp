/*
 * Claims quest rewards and reports joined contents to the server, as orders that ShotOrder queues.
 * The answers come back through the Response methods, where a refusal becomes a toast and a
 * success goes on to the lobby or the quest UI. Contents still waiting to be joined are kept in
 * the local store, and settling them there sends no order.
 */
#include "gamedesign/tables/QuestTable.h"
#include "master/GameMaster.h"
#include "master/IGameMasterSlaveOutGame.h"
#include "master/NotBuilt.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

#include <algorithm>

namespace Tarnwick {

namespace {

// A track is claimed as a whole, so its order names no quest and carries the ID 0.
bool IsPointTrack(EQuestType type)
{
    return type == EQuestType::DailyProgress || type == EQuestType::WeeklyProgress || type == EQuestType::GuildProgress;
}

std::shared_ptr<Network::OrderSend::CQuestRewardRequest> RewardOrder(EQuestType type, std::int32_t questID)
{
    auto order = std::make_shared<Network::OrderSend::CQuestRewardRequest>();
    order->TargetQuest = type;
    order->TargetQuestID = questID;
    return order;
}

}

void GameMaster::TryRewardQuest(EQuestType type, std::int32_t questID)
{
    // A point track is dropped here silently: it has to come through TryRewardQuestProgress.
    if (!IsPointTrack(type))
        ShotOrder(RewardOrder(type, questID));
}

void GameMaster::TryRewardQuestProgress(EQuestType type)
{
    if (IsPointTrack(type))
        ShotOrder(RewardOrder(type, 0));
}

void GameMaster::QuestRewardResponse(const Result<Listen::CQuestRewardResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::GUILD_QUEST_NOT_EXIST) {
        NotBuilt("Social", "asking for the guild again after a refused guild quest");
        ToastPopup(ServerErrorText(Shared::EErrorCode::GUILD_QUEST_NOT_EXIST_GUILD));
    } else if (result->ResponseCode != EOrderResponse::Success) {
        ToastRefusal(result->ResponseCode);
    } else if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus()) {
        lobby->ResultQuestReward(*result);
    }
}

void GameMaster::TryContentsJoin(EContentJoinType type)
{
    const QuestTable* row = nullptr;
    // The lookup comes first because it fills row for the two tests after it. A join is reported
    // only while the current guide quest asks for this very content.
    if (!ResourceHandler::Instance()->TryFindGuideQuestTable(User().GetUserQuestState()->guideQuest.questId, row) ||
        row->conditionType != EConditionType::ContentsJoin || row->conditionValue != static_cast<std::int32_t>(type))
        return;
    auto order = std::make_shared<Network::OrderSend::CContentsJoinRequest>();
    order->TargetType = type;
    ShotOrder(std::move(order));
}

void GameMaster::ContentsJoinResponse(const Result<Listen::CContentsJoinResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::Success)
        RefreshQuestUI();
    else
        ToastRefusal(result->ResponseCode);
}

void GameMaster::CompleteContentsJoin(EContentJoinType type)
{
    if (std::ranges::count(Local().GetNeedContentsJoin(), type) == 0)
        return;
    Local().CompleteContentsJoin(type);
    // The lobby is told after the store has changed, and only if the content was still waiting.
    if (IGameMasterSlaveOutGame* lobby = MaybeOutGameFocus())
        lobby->NoticeUnRegisterContentsJoin(type);
}

}
