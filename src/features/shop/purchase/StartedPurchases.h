#pragma once

#include "engine/Enumeration.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Tarnwick {

// Whose order takes the receipt.
ENGINE_ENUM(EIAPCase, std::int32_t, "Tarnwick.EIAPCase", Shop, Character);

// What the player wanted to buy: a shop, or a character.
struct PurchaseTarget
{
    EIAPCase IAPCase{};
    std::int32_t OrderID = 0;
};

// The device's memory of what was started in the app store, from before it is paid until it is consumed. Several shops
// may sell under one product of the store.
namespace StartedPurchases {

std::optional<PurchaseTarget> Find(const std::string& storeProductID);
// None takes it away.
void Set(const std::string& storeProductID, std::optional<PurchaseTarget> target);

}

}
