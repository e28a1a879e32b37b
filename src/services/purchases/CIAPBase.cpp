/*
 * Keeps what a store adapter needs besides the store itself: the three events, the hooks of the
 * loading screen and the list of pending purchases. An adapter derives from it and raises the
 * events; Build makes the one in use. The list goes by product ID, so it holds at most one
 * purchase of a product.
 */
#include "services/purchases/CIAPBase.h"

#include "engine/Log.h"
#include "services/purchases/PurchaseManager_Store.h"

#include <algorithm>

namespace Tarnwick::IAP {

std::shared_ptr<Network::IIAPHandler> CIAPBase::Build()
{
    return std::make_shared<PurchaseManager_Store>();
}

engine::Subscription CIAPBase::AddCallbackInitialized(InitializedCallback callback)
{
    return m_initialized.Subscribe(std::move(callback));
}

engine::Subscription CIAPBase::AddCallbackPurchaseComplete(PurchaseCompleteCallback callback)
{
    return m_purchaseComplete.Subscribe(std::move(callback));
}

engine::Subscription CIAPBase::AddCallbackConsumeComplete(ConsumeCompleteCallback callback)
{
    return m_consumeComplete.Subscribe(std::move(callback));
}

void CIAPBase::SetNetLoadingUI(std::function<void()> open, std::function<void()> close)
{
    m_openNetLoadingUI = std::move(open);
    m_closeNetLoadingUI = std::move(close);
}

std::pair<std::string, engine::Decimal> CIAPBase::GetStoreProductPrice(const std::string&) const
{
    // The word stands in the place of the currency code, which is how a caller can tell it from a
    // real price.
    return {"Error", engine::Decimal()};
}

void CIAPBase::AddPurchased(const Purchased& purchase)
{
    // The first one stays: a second purchase of a pending product is dropped here, even if its
    // purchase ID differs.
    if (std::ranges::find(m_purchased, purchase->ProductID(), &IPurchasedProductInfo::ProductID) != m_purchased.end())
        return;
    m_purchased.push_back(purchase);
    engine::Log::Information("AddPurchased >> " + purchase->ProductID() + ", " + purchase->PurchaseID());
}

void CIAPBase::RemovePurchased(const std::string& productID)
{
    if (std::erase_if(m_purchased, [&](const Purchased& pending) { return pending->ProductID() == productID; }) > 0)
        engine::Log::Information("Removed item from Consume !! " + productID);
}

void CIAPBase::OpenNetLoadingUI() const
{
    // The hooks are optional, and calling an empty std::function would throw.
    if (m_openNetLoadingUI)
        m_openNetLoadingUI();
}

void CIAPBase::CloseNetLoadingUI() const
{
    if (m_closeNetLoadingUI)
        m_closeNetLoadingUI();
}

}
