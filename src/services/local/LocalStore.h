#pragma once

#include "engine/Record.h"
#include "services/local/ServicesLog.h"
#include "services/local/StandInFile.h"
#include "services/local/dialog/TestDialogs.h"
#include "services/providers/IStoreProvider.h"

#include <utility>

namespace Tarnwick {

// Stands in for the app store: it sells whatever is listed, for no money. A receipt stays in a file until it is
// confirmed.
class LocalStore final : public IStoreProvider
{
public:
    struct Order
    {
        std::string ProductID;
        std::string OrderID;
        std::string Token;
    };

    explicit LocalStore(TestDialogs dialogs) : m_dialogs(std::move(dialogs)) {}

    void Initialize(const std::vector<std::string>& consumableIDs, engine::Ref<IStoreListener> listener) override;
    std::vector<std::shared_ptr<const StoreProduct>> Products() const override;
    void InitiatePurchase(const StoreProduct& product) override;
    void ConfirmPendingPurchase(const StoreProduct& product) override;

private:
    engine::Task<> Connect();
    engine::Task<> Sell(std::shared_ptr<StoreProduct> product);
    // None when the product has its receipt now.
    std::optional<EPurchaseFailure> Charge(StoreProduct& product, ETestAnswer answer) const;
    // Null when it is not listed.
    std::shared_ptr<StoreProduct> Find(const std::string& productID) const;

    TestDialogs m_dialogs;
    StandInFile<std::vector<Order>> m_orders{"purchases.json"};
    ServicesLog m_log{"store"};
    std::vector<std::shared_ptr<StoreProduct>> m_products;
    engine::Ref<IStoreListener> m_listener;
};
ENGINE_RECORD(LocalStore::Order);

}
