/*
 * Passes news about subscriptions to the lobby. Rewards go straight to its popup only while a
 * lobby exists and no stage is being entered. Otherwise they wait in the local store, where
 * SubscriptionLobby::QueueStartResult finds them.
 */
#include "features/subscriptions/SubscriptionMaster.h"

#include "features/subscriptions/SubscriptionLobby.h"
#include "modes/IGameMasterHandler.h"
#include "net/orders/ShopResults.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

void SubscriptionMaster::OftenSubscriptionInfo(const Result<Listen::CUserOftenSubscription>&)
{
    if (auto* lobby = Lobby<SubscriptionLobby>())
        lobby->UpdateSubscription();
}

// What comes during a battle is shown when the lobby starts.
void SubscriptionMaster::AlertSubscriptionRewards(const Result<Listen::COnAlertSubscriptionRewards>& result)
{
    if (auto* lobby = Lobby<SubscriptionLobby>(); lobby != nullptr && !Master().IsEnteringStage())
        lobby->ResultSubscriptionReward(result->RewardsBySubscription);
    else
        Local().RegisterAlertSubscriptionRewardsByLogin(result->RewardsBySubscription);
}

}
