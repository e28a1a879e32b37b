#pragma once

#include <string>

namespace Tarnwick::IAP {

// A purchase that the store has delivered and the game has not consumed yet.
class IPurchasedProductInfo
{
public:
    virtual ~IPurchasedProductInfo() = default;

    virtual std::string ProductID() const = 0;
    // The store's order ID and its token; each is empty when the receipt has none.
    virtual std::string PurchaseID() const = 0;
    virtual std::string GetValidPurchaseToken() const = 0;
};

}
