#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

namespace Tarnwick {

enum class EPurchaseAction : std::int32_t;

// Buying an event's own currency on the page of its quests.
class ResetCurrencyLobby final : public LobbyFeature
{
public:
    using LobbyFeature::LobbyFeature;

    void PurchaseResetCurrency(std::int32_t eventID, EPurchaseAction action);
    void ResultPurchaseResetCurrency(const PureItemList& rewards);
};

}
