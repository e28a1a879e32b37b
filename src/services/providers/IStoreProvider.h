#pragma once

#include "engine/Enumeration.h"
#include "engine/Ref.h"
#include "engine/text/Decimal.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick {

ENGINE_ENUM(EStoreInitFailure, std::int32_t, "Tarnwick.EStoreInitFailure", PurchasingUnavailable, NoProductsAvailable,
            AppNotKnown);
ENGINE_ENUM(EPurchaseFailure, std::int32_t, "Tarnwick.EPurchaseFailure", PurchasingUnavailable, ExistingPurchasePending,
            ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown);

struct StoreReceipt
{
    std::string orderID;
    std::string purchaseToken;
};

// A product as the store knows it; the store keeps it up to date.
struct StoreProduct
{
    std::string id;
    std::string storeSpecificID;
    bool isAvailable = true;
    std::string priceText;
    std::string currencyCode; // ISO
    engine::Decimal price;
    std::optional<StoreReceipt> receipt; // from the purchase until it is confirmed
};

// Who hears the store.
class IStoreListener : public engine::Referable
{
public:
    virtual ~IStoreListener() = default;

    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(EStoreInitFailure reason, const std::optional<std::string>& message) = 0;
    // The purchase stays pending in the store, which delivers it after every initialisation until it is confirmed.
    virtual void ProcessPurchase(const std::shared_ptr<const StoreProduct>& product) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& product, EPurchaseFailure reason) = 0;
};

// The app store's billing library. All but Initialize is for the time after OnInitialized.
class IStoreProvider
{
public:
    virtual ~IStoreProvider() = default;

    // An ID may be listed more than once.
    virtual void Initialize(const std::vector<std::string>& consumableIDs, engine::Ref<IStoreListener> listener) = 0;
    virtual std::vector<std::shared_ptr<const StoreProduct>> Products() const = 0;
    virtual void InitiatePurchase(const StoreProduct& product) = 0;
    virtual void ConfirmPendingPurchase(const StoreProduct& product) = 0;
};

}
