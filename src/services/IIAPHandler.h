#pragma once

#include "engine/Event.h"
#include "engine/text/Decimal.h"
#include "services/IPurchasedProductInfo.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Tarnwick::Network {

// Purchases in the app store. All products are consumables: a purchase stays pending, also over a restart, until the
// game server has granted it and ConsumeItem is called.
class IIAPHandler
{
public:
    using Purchased = std::shared_ptr<Tarnwick::IAP::IPurchasedProductInfo>;
    using InitializedCallback = std::function<void(bool success, const std::string& error)>;
    // A failure has no purchase, and its error is the key of a text, or empty.
    using PurchaseCompleteCallback = std::function<void(bool success, Purchased purchase, const std::string& error)>;
    using ConsumeCompleteCallback = std::function<void(const std::string& productID, const std::string& error)>;

    virtual ~IIAPHandler() = default;

    // Each call is answered by one call of the initialised callbacks, which may be at once.
    virtual void Initialize(const std::vector<std::string>& productIDs) = 0;
    virtual void CancelInitialize() = 0;

    // A callback is removed by ending its subscription, which it may do itself.
    virtual engine::Subscription AddCallbackInitialized(InitializedCallback callback) = 0;
    virtual engine::Subscription AddCallbackPurchaseComplete(PurchaseCompleteCallback callback) = 0;
    virtual engine::Subscription AddCallbackConsumeComplete(ConsumeCompleteCallback callback) = 0;

    virtual bool HaveRestoreData() const = 0;
    virtual bool HavePurchasedList() const = 0;
    // The live list of pending purchases, one per product at most.
    virtual const std::vector<Purchased>& GetPurchasedList() const = 0;

    // Called around a purchase, to open and close the waiting overlay.
    virtual void SetNetLoadingUI(std::function<void()> open, std::function<void()> close) = 0;
    // True: it has started, and the purchase-complete callbacks will be called once.
    virtual bool Purchase(const std::string& productID) = 0;
    // Until that call.
    virtual bool IsPurchasing() const = 0;
    virtual void ConsumeItem(Purchased purchase) = 0;
    virtual void ConsumeAll() = 0;

    // Empty for an unknown product.
    virtual std::string GetStoreProductFormatedPrice(const std::string& storeProductID) const = 0;
    // ISO currency code and price; ("Error", 0) for an unknown product.
    virtual std::pair<std::string, engine::Decimal> GetStoreProductPrice(const std::string& storeProductID) const = 0;
};

}
