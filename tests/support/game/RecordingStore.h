/*
 * Plays a store whose payments are made by hand. Purchase remembers the product under way; Deliver
 * or Fail ends it and raises the completion event, and until then IsPurchasing is true. Deliver
 * also adds a receipt to the purchased ones of the base class, which ConsumeItem removes again.
 */
#pragma once

#include "services/purchases/CIAPBase.h"

#include <map>
#include <string>
#include <utility>
#include <vector>

// Stands in for the app store: the test pays, or does not. What is asked of it becomes a line of the list.
class RecordingStore final : public Tarnwick::IAP::CIAPBase
{
public:
    explicit RecordingStore(std::vector<std::string>& calls) : m_calls(calls) {}

    std::map<std::string, std::pair<std::string, engine::Decimal>> prices; // by product
    // When false, Purchase is still noted but returns false and leaves nothing under way.
    bool sells = true;

    // The store has a payment for that product: of the purchase under way, or of an earlier one.
    void Deliver(const std::string& productID, const std::string& purchaseID)
    {
        const auto purchase = std::make_shared<Receipt>(productID, purchaseID);
        AddPurchased(purchase);
        // With "a" under way, delivering "b" adds its receipt but raises no event, and "a" stays
        // under way.
        if (productID != m_underWay)
            return;
        // Cleared before the event, so a listener finds the store idle and can buy again.
        m_underWay.clear();
        m_purchaseComplete.Raise(true, purchase, {});
    }
    void Fail(const std::string& error)
    {
        m_underWay.clear();
        m_purchaseComplete.Raise(false, nullptr, error);
    }

    std::pair<std::string, engine::Decimal> GetStoreProductPrice(const std::string& productID) const override
    {
        const auto price = prices.find(productID);
        return price != prices.end() ? price->second : CIAPBase::GetStoreProductPrice(productID);
    }
    bool Purchase(const std::string& productID) override
    {
        m_calls.push_back("Purchase " + productID);
        m_underWay = sells ? productID : "";
        return sells;
    }
    bool IsPurchasing() const override { return !m_underWay.empty(); }
    void ConsumeItem(Purchased purchase) override
    {
        m_calls.push_back("ConsumeItem " + purchase->PurchaseID());
        // The receipt is gone from the purchased ones by the time the event is raised.
        RemovePurchased(purchase->ProductID());
        m_consumeComplete.Raise(purchase->ProductID(), {});
    }

private:
    struct Receipt final : Tarnwick::IAP::IPurchasedProductInfo
    {
        Receipt(std::string productID, std::string purchaseID)
            : product(std::move(productID)), purchase(std::move(purchaseID))
        {
        }
        std::string ProductID() const override { return product; }
        std::string PurchaseID() const override { return purchase; }
        std::string GetValidPurchaseToken() const override { return "token of " + purchase; }

        std::string product;
        std::string purchase;
    };

    // Belongs to the creator of the store and must outlive it.
    std::vector<std::string>& m_calls;
    std::string m_underWay;
};
