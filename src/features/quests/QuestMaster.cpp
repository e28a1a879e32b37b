#include "features/quests/QuestMaster.h"

#include "features/guild/GuildMaster.h"
#include "features/quests/QuestLobby.h"
#include "modes/IGameMasterHandler.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

namespace {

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

void QuestMaster::TryRewardQuest(EQuestType type, std::int32_t questID)
{
    if (!IsPointTrack(type))
        ShotByPlayer(RewardOrder(type, questID));
}

void QuestMaster::TryRewardQuestProgress(EQuestType type)
{
    if (IsPointTrack(type))
        ShotByPlayer(RewardOrder(type, 0));
}

void QuestMaster::QuestRewardResponse(const Result<Listen::CQuestRewardResponse>& result)
{
    if (result->ResponseCode == EOrderResponse::GUILD_QUEST_NOT_EXIST) {
        Master().Features().Get<GuildMaster>().GuildBundleRequest(true);
        ToastRefusal(Shared::EErrorCode::GUILD_QUEST_NOT_EXIST_GUILD);
    } else if (result->ResponseCode != EOrderResponse::Success) {
        ToastRefusal(result->ResponseCode);
    } else if (auto* lobby = Lobby<QuestLobby>()) {
        lobby->ResultQuestReward(*result);
    }
}

void QuestMaster::TryContentsJoin(EContentJoinType type)
{
    const QuestTable* row = nullptr;
    if (!Design().TryFindGuideQuestTable(User().GetUserQuestState()->guideQuest.questId, row) ||
        row->conditionType != EConditionType::ContentsJoin || row->conditionValue != static_cast<std::int32_t>(type))
        return;
    auto order = std::make_shared<Network::OrderSend::CContentsJoinRequest>();
    order->TargetType = type;
    Master().ShotOrder(std::move(order));
}

void QuestMaster::ContentsJoinResponse(const Result<Listen::CContentsJoinResponse>& result)
{
    if (result->ResponseCode != EOrderResponse::Success)
        ToastRefusal(result->ResponseCode);
    else if (IGameMasterSlaveOutGame* lobby = Master().MaybeOutGameFocus())
        lobby->UpdateQuestUI();
}

}
