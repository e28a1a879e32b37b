#pragma once

#include "services/IIAPHandler.h"

namespace Tarnwick::IAP {

// What the adapters of all stores have: the callbacks and the pending purchases. By itself it is a store that sells
// nothing.
class CIAPBase : public Network::IIAPHandler
{
public:
    // The adapter of this build's store.
    static std::shared_ptr<Network::IIAPHandler> Build();

    void Initialize(const std::vector<std::string>&) override {}
    void CancelInitialize() override {}

    engine::Subscription AddCallbackInitialized(InitializedCallback callback) override;
    engine::Subscription AddCallbackPurchaseComplete(PurchaseCompleteCallback callback) override;
    engine::Subscription AddCallbackConsumeComplete(ConsumeCompleteCallback callback) override;

    bool HaveRestoreData() const override { return HavePurchasedList(); }
    bool HavePurchasedList() const override { return !m_purchased.empty(); }
    const std::vector<Purchased>& GetPurchasedList() const override { return m_purchased; }

    void SetNetLoadingUI(std::function<void()> open, std::function<void()> close) override;
    bool Purchase(const std::string&) override { return true; }
    bool IsPurchasing() const override { return false; }
    void ConsumeItem(Purchased) override {}
    void ConsumeAll() override {}

    std::string GetStoreProductFormatedPrice(const std::string&) const override { return "0"; }
    std::pair<std::string, engine::Decimal> GetStoreProductPrice(const std::string&) const override;

protected:
    CIAPBase() = default;

    // Not if one of the same product is pending.
    void AddPurchased(const Purchased& purchase);
    void RemovePurchased(const std::string& productID);
    void OpenNetLoadingUI() const;
    void CloseNetLoadingUI() const;

    engine::Event<bool, const std::string&> m_initialized;
    engine::Event<bool, Purchased, const std::string&> m_purchaseComplete;
    engine::Event<const std::string&, const std::string&> m_consumeComplete;

private:
    std::vector<Purchased> m_purchased; // in order of arrival
    std::function<void()> m_openNetLoadingUI;
    std::function<void()> m_closeNetLoadingUI;
};

}
