/*
 * Passes purchases to the store provider and turns the provider's answers into the events of the
 * base class. Initialize registers this object as the listener, and buying and consuming are
 * refused until OnInitialized has set m_IsAvailable. Purchase notes the product in
 * m_activatedProductID; only an answer for that product ends the purchase and raises the
 * completion event. What is delivered waits in the base's pending list until it is consumed, which
 * also confirms it to the store.
 */
#include "services/purchases/PurchaseManager_Store.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "services/providers/ServiceProviders.h"
#include "services/purchases/PurchasedProductInfo_Store.h"

namespace Tarnwick::IAP {

using engine::Format;
using engine::Log;

namespace {

// A reason without a row here is reported with an empty text.
constexpr std::pair<EPurchaseFailure, std::string_view> FailureTexts[] = {
    {EPurchaseFailure::PurchasingUnavailable, "[CODE_PURCHASINGUNAVAILABLE_TEXT]"},
    {EPurchaseFailure::ExistingPurchasePending, "[CODE_EXISTINGPURCHASEPENDING_TEXT]"},
    {EPurchaseFailure::ProductUnavailable, "[CODE_PRODUCTUNAVAILABLE_TEXT]"},
    {EPurchaseFailure::SignatureInvalid, "[CODE_SIGNATUREINVALID_TEXT]"},
    {EPurchaseFailure::UserCancelled, "[UI_BUTTON_CANCEL_TEXT]"},
    {EPurchaseFailure::PaymentDeclined, "[CODE_PAYMENTDECLINED_TEXT]"},
    {EPurchaseFailure::DuplicateTransaction, "[CODE_DUPLICATETRANSACTION_TEXT]"}};

std::string TextOf(EPurchaseFailure reason)
{
    for (const auto& [failure, text] : FailureTexts) {
        if (failure == reason)
            return std::string(text);
    }
    return {};
}

ProviderSlot<IStoreProvider>& Store()
{
    return ServiceProviders::Current().store;
}

}

void PurchaseManager_Store::Initialize(const std::vector<std::string>& productIDs)
{
    // Stays false while the attempt runs; ReportInitialized sets it again on success and on
    // failure.
    m_IsInitialized = false;
    // After a success the store is not asked again and the subscribers get their answer at once.
    // After a failure m_IsAvailable is still false, so another attempt goes through.
    if (m_IsAvailable) {
        Log::Error("Duplicated Init!!");
        return ReportInitialized(true, {});
    }
    Store()->Initialize(productIDs, this);
}

void PurchaseManager_Store::OnInitialized()
{
    Log::Information("Billing is initialized.");
    // Set before the report, so that a subscriber can buy or ask for prices right away.
    m_IsAvailable = true;
    ReportInitialized(true, {});
}

void PurchaseManager_Store::OnInitializeFailed(EStoreInitFailure reason, const std::optional<std::string>& message)
{
    Log::Warning(Format("Billing failed to initialize! {0}{1}", reason, message ? " | " + *message : ""));
    // With a message the subscribers get "reason : message", without one just the reason.
    ReportInitialized(false, message ? Format("{0} : {1}", reason, *message) : Format("{0}", reason));
}

void PurchaseManager_Store::ReportInitialized(bool success, const std::string& error)
{
    // Comes before the event, so that subscribers already see IsInitialized as true.
    m_IsInitialized = true;
    m_initialized.Raise(success, error);
}

// True means only that the request went to the store; the outcome comes later through
// ProcessPurchase or OnPurchaseFailed. After false no event follows, and the loading screen was
// not opened.
bool PurchaseManager_Store::Purchase(const std::string& productID)
{
    if (!CheckAvailable())
        return false;
    const std::shared_ptr<const StoreProduct> product = FindProduct(&StoreProduct::id, productID);
    if (product == nullptr || !product->isAvailable) {
        Log::Warning((product == nullptr ? "No product has id " : "Not Available ") + productID);
        return false;
    }
    Log::Information("Purchase : " + productID);
    OpenNetLoadingUI();
    // The answers are matched against this ID, so it is in place before the request goes out.
    m_activatedProductID = productID;
    Store()->InitiatePurchase(*product);
    return true;
}

void PurchaseManager_Store::ProcessPurchase(const std::shared_ptr<const StoreProduct>& product)
{
    Log::Information("ProcessPurchase " + product->id);
    const Purchased purchase = std::make_shared<PurchasedProductInfo_Store>(product, *this);
    // Comes before the check of the ID, so that an earlier purchase delivered late becomes pending
    // too, though no event is raised for it.
    AddPurchased(purchase);
    if (product->id != m_activatedProductID)
        return; // the store delivers an earlier one, perhaps while another is under way
    EndPurchase();
    m_purchaseComplete.Raise(true, purchase, {});
}

void PurchaseManager_Store::OnPurchaseFailed(const StoreProduct& product, EPurchaseFailure reason)
{
    Log::Information(Format("Purchase failed: {0}, {1}", product.id, reason));
    // A failure of some other product must not end the purchase that is under way.
    if (product.id != m_activatedProductID)
        return;
    EndPurchase();
    m_purchaseComplete.Raise(false, nullptr, TextOf(reason));
}

// Before the report, which may start the next one.
void PurchaseManager_Store::EndPurchase()
{
    m_activatedProductID.clear();
    CloseNetLoadingUI();
}

void PurchaseManager_Store::ConsumeItem(Purchased purchase)
{
    if (!CheckAvailable())
        return;
    // The cast also gives null for a null purchase, so one test covers null, another store's type
    // and an item made by another instance.
    const auto* item = dynamic_cast<const PurchasedProductInfo_Store*>(purchase.get());
    if (item == nullptr || !item->IsMadeBy(*this))
        return Log::Error("ConsumeItem was given no purchase of this store");
    const std::string productID = item->ProductID();
    Log::Information(Format("ConsumeItem.ProductID : '{0}', PurchaseID : '{1}'", productID, item->PurchaseID()));
    // Asks the product itself, because the item's own copy of the receipt exists even when the
    // product had none.
    if (!item->Product().receipt)
        return Log::Error(" item.product.hasReceipt == false ");

    // The list may drop its reference here; the parameter, taken by value, keeps the item alive
    // for the lines below.
    RemovePurchased(productID);
    Store()->ConfirmPendingPurchase(item->Product());
    Log::Information("Consume !! " + productID);
    m_consumeComplete.Raise(productID, {});
}

void PurchaseManager_Store::ConsumeAll()
{
    if (!CheckAvailable())
        return;
    // Goes through the store's products rather than the pending list, so a receipt that was never
    // delivered here is confirmed as well. Unlike ConsumeItem it raises no event.
    for (const std::shared_ptr<const StoreProduct>& product : Store()->Products()) {
        if (product->receipt) {
            RemovePurchased(product->id);
            Store()->ConfirmPendingPurchase(*product);
        }
    }
    Log::Information("Consume All !! ");
}

std::string PurchaseManager_Store::GetStoreProductFormatedPrice(const std::string& storeProductID) const
{
    // Prices are looked up by the store's own ID, while Purchase takes the game's product ID.
    const auto product = FindProduct(&StoreProduct::storeSpecificID, storeProductID);
    return product != nullptr ? product->priceText : std::string();
}

std::pair<std::string, engine::Decimal>
PurchaseManager_Store::GetStoreProductPrice(const std::string& storeProductID) const
{
    const auto product = FindProduct(&StoreProduct::storeSpecificID, storeProductID);
    if (product == nullptr)
        return CIAPBase::GetStoreProductPrice(storeProductID);
    return {product->currencyCode, product->price};
}

bool PurchaseManager_Store::CheckAvailable() const
{
    if (!m_IsAvailable)
        Log::Error("Purchasing is not initialized");
    return m_IsAvailable;
}

// The member pointer chooses which ID is compared; the first match wins. The check of
// m_IsAvailable comes first, so the provider is not asked for products before it is ready.
std::shared_ptr<const StoreProduct> PurchaseManager_Store::FindProduct(std::string StoreProduct::* key,
                                                                       const std::string& id) const
{
    if (!m_IsAvailable)
        return nullptr;
    for (const std::shared_ptr<const StoreProduct>& product : Store()->Products()) {
        if ((*product).*key == id)
            return product;
    }
    return nullptr;
}

}
