/*
 * Ties a delivered product to a copy of its receipt and to the adapter that received it, so that
 * the adapter can recognise its own purchases.
 */
#pragma once

#include "services/IPurchasedProductInfo.h"
#include "services/providers/IStoreProvider.h"

#include <memory>
#include <utility>

namespace Tarnwick::IAP {

class PurchaseManager_Store;

// A delivered purchase. It keeps the identifiers of its receipt also after it is consumed.
class PurchasedProductInfo_Store final : public IPurchasedProductInfo
{
public:
    // The product must not be null. m_receipt is read from m_product, so m_product has to stay
    // declared first: members are initialised in the order of their declaration.
    PurchasedProductInfo_Store(std::shared_ptr<const StoreProduct> product, const PurchaseManager_Store& service)
        : m_product(std::move(product)), m_receipt(m_product->receipt.value_or(StoreReceipt())), m_service(&service)
    {
    }

    std::string ProductID() const override { return m_product->id; }
    std::string PurchaseID() const override { return m_receipt.orderID; }
    std::string GetValidPurchaseToken() const override { return m_receipt.purchaseToken; }

    const StoreProduct& Product() const { return *m_product; }
    // Compares addresses only; the adapter is not accessed.
    bool IsMadeBy(const PurchaseManager_Store& service) const { return m_service == &service; }

private:
    std::shared_ptr<const StoreProduct> m_product;
    StoreReceipt m_receipt;
    const PurchaseManager_Store* m_service;
};

}
