#pragma once

#include "engine/OrderedMap.h"
#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <cstdint>

namespace Tarnwick {

// The subscriptions' screen, and the popup with what they give each day.
class SubscriptionLobby final : public LobbyFeature
{
public:
    using Rewards = engine::OrderedMap<std::int32_t, PureItemList>; // by subscription; empty for one that has ended

    explicit SubscriptionLobby(OutGameManager& lobby);

    // Tells what is missing while they are locked.
    void OnOpenSubscriptionUI();
    void OpenSubscriptionResult(const Rewards& rewards);
    // By the lobby's start: what came with the login, and who has ended since.
    void QueueStartResult();

    // Told by SubscriptionMaster.
    void ResultSubscriptionReward(const Rewards& rewards);
    void UpdateSubscription();
};

}
