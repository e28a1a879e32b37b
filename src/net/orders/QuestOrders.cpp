/*
 * Makes quest reward requests: each public factory passes its own EQuestType to RewardOf, which
 * creates the record and fills in type and ID.
 */
#include "net/orders/QuestOrders.h"

namespace Tarnwick::Network::OrderSend {
namespace {

// Each call gives a new object, and an ID of any value is taken over as it is.
std::shared_ptr<CQuestRewardRequest> RewardOf(EQuestType quest, std::int32_t questID)
{
    auto order = std::make_shared<CQuestRewardRequest>();
    order->TargetQuest = quest;
    order->TargetQuestID = questID;
    return order;
}

}

std::shared_ptr<CQuestRewardRequest> CQuestRewardRequest::Daily(std::int32_t questID)
{
    return RewardOf(EQuestType::Daily, questID);
}

std::shared_ptr<CQuestRewardRequest> CQuestRewardRequest::Weekly(std::int32_t questID)
{
    return RewardOf(EQuestType::Weekly, questID);
}

std::shared_ptr<CQuestRewardRequest> CQuestRewardRequest::Achievement(std::int32_t questID)
{
    return RewardOf(EQuestType::Achievement, questID);
}

std::shared_ptr<CQuestRewardRequest> CQuestRewardRequest::Guide(std::int32_t questID)
{
    return RewardOf(EQuestType::Guide, questID);
}

}
