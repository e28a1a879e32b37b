#pragma once

#include "services/providers/IStoreProvider.h"
#include "services/purchases/CIAPBase.h"

namespace Tarnwick::IAP {

// Purchases through the store's billing library. Start-up initialises it; the shop buys and consumes through the order
// layer.
class PurchaseManager_Store final : public CIAPBase, public IStoreListener
{
public:
    void Initialize(const std::vector<std::string>& productIDs) override;
    bool HaveRestoreData() const override { return m_IsAvailable && HavePurchasedList(); }

    bool Purchase(const std::string& productID) override;
    bool IsPurchasing() const override { return !m_activatedProductID.empty(); }
    void ConsumeItem(Purchased purchase) override;
    void ConsumeAll() override;

    std::string GetStoreProductFormatedPrice(const std::string& storeProductID) const override;
    std::pair<std::string, engine::Decimal> GetStoreProductPrice(const std::string& storeProductID) const override;

    // The last attempt has ended, well or not.
    bool IsInitialized() const { return m_IsInitialized; }

private:
    void OnInitialized() override;
    void OnInitializeFailed(EStoreInitFailure reason, const std::optional<std::string>& message) override;
    void ProcessPurchase(const std::shared_ptr<const StoreProduct>& product) override;
    void OnPurchaseFailed(const StoreProduct& product, EPurchaseFailure reason) override;

    void EndPurchase();
    void ReportInitialized(bool success, const std::string& error);
    // Logs when the store is not.
    bool CheckAvailable() const;
    // By one of its two IDs; null also while the store is not available.
    std::shared_ptr<const StoreProduct> FindProduct(std::string StoreProduct::* key, const std::string& id) const;

    bool m_IsInitialized = false;
    bool m_IsAvailable = false;
    std::string m_activatedProductID; // of the purchase that is under way
};

}
