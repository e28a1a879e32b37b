/*
 * Hands a currency purchase to ResetCurrencyMaster and, when the answer comes back with rewards,
 * shows them and refreshes the event hub for RelayQuest.
 */
#include "features/events/shops/ResetCurrencyLobby.h"

#include "features/events/hub/EventHubLobby.h"
#include "features/events/shops/ResetCurrencyMaster.h"
#include "lobby/core/OutGameManager.h"

namespace Tarnwick {

void ResetCurrencyLobby::PurchaseResetCurrency(std::int32_t eventID, EPurchaseAction action)
{
    Master<ResetCurrencyMaster>().PurchaseResetCurrency(eventID, action);
}

void ResetCurrencyLobby::ResultPurchaseResetCurrency(const PureItemList& rewards)
{
    Lobby().ResultRewardList(rewards);
    Lobby().Get<EventHubLobby>().Refresh(EEventType::RelayQuest);
}

}
