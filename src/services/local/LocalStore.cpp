#include "services/local/LocalStore.h"

#include "engine/Cryptography.h"
#include "engine/text/Format.h"
#include "services/DeploymentSettings.h"

#include <algorithm>

namespace Tarnwick {

ENGINE_DESCRIBE(LocalStore::Order, "Tarnwick.LocalStore+Order")
{
    ENGINE_MEMBERS(ProductID, OrderID, Token);
}

namespace {

constexpr std::size_t OrderNumberSize = 8; // bytes
constexpr std::size_t TokenSize = 16;

StoreProduct Offer(const std::string& productID)
{
    const auto& prices = DeploymentSettings::Current().StandIns.Prices;
    const auto listed = std::ranges::find(prices, productID, &StandInSettings::ProductPrice::ProductID);
    const engine::Decimal price = listed != prices.end() ? listed->Price : engine::Decimal(1);
    return {.id = productID,
            .storeSpecificID = productID,
            .priceText = engine::Format("{0:N2} {1}", price, TestCurrency),
            .currencyCode = std::string(TestCurrency),
            .price = price};
}

}

void LocalStore::Initialize(const std::vector<std::string>& consumableIDs, engine::Ref<IStoreListener> listener)
{
    m_listener = std::move(listener);
    m_products.clear();
    for (const std::string& id : consumableIDs) {
        if (Find(id) == nullptr)
            m_products.push_back(std::make_shared<StoreProduct>(Offer(id)));
    }
    Connect().Forget();
}

engine::Task<> LocalStore::Connect()
{
    co_await engine::NextFrame();
    if (!m_listener)
        co_return;
    std::vector<std::shared_ptr<StoreProduct>> unconfirmed;
    try {
        for (const Order& order : m_orders.Read()) {
            if (const std::shared_ptr<StoreProduct> product = Find(order.ProductID)) {
                product->receipt = {order.OrderID, order.Token};
                unconfirmed.push_back(product);
            }
        }
    } catch (const engine::Error& error) {
        m_listener->OnInitializeFailed(EStoreInitFailure::PurchasingUnavailable, error.what());
        co_return;
    }
    m_log.Write(engine::Format("started with {0} products", m_products.size()));
    m_listener->OnInitialized();
    for (const std::shared_ptr<StoreProduct>& product : unconfirmed) {
        if (m_listener && product->receipt)
            m_listener->ProcessPurchase(product);
    }
}

std::vector<std::shared_ptr<const StoreProduct>> LocalStore::Products() const
{
    return {m_products.begin(), m_products.end()};
}

void LocalStore::InitiatePurchase(const StoreProduct& product)
{
    Sell(Find(product.id)).Forget();
}

engine::Task<> LocalStore::Sell(std::shared_ptr<StoreProduct> product)
{
    // What is still owned is refused without a question.
    const ETestAnswer preset = product->receipt ? ETestAnswer::Accept : DeploymentSettings::Current().StandIns.Purchase;
    const TestReply reply = co_await m_dialogs.Ask({.icon = "Theme:Shop",
                                                    .headingKey = "[TEST_STORE_HEADING]",
                                                    .messageKey = "[TEST_STORE_MESSAGE]",
                                                    .subject = product->priceText,
                                                    .detail = product->id,
                                                    .acceptKey = "[TEST_BUY]",
                                                    .refuseKey = "[TEST_DECLINED]",
                                                    .leaveKey = "[TEST_CANCEL]"},
                                                   preset);
    const std::optional<EPurchaseFailure> failure = Charge(*product, reply.answer);
    if (const double seconds = DeploymentSettings::Current().StandIns.PurchaseSeconds; !failure && seconds > 0)
        co_await engine::Seconds(seconds);
    if (!m_listener)
        co_return;
    if (failure)
        m_listener->OnPurchaseFailed(*product, *failure);
    else
        m_listener->ProcessPurchase(product);
}

std::optional<EPurchaseFailure> LocalStore::Charge(StoreProduct& product, ETestAnswer answer) const
{
    if (answer != ETestAnswer::Accept)
        return answer == ETestAnswer::Refuse ? EPurchaseFailure::PaymentDeclined : EPurchaseFailure::UserCancelled;
    if (product.receipt)
        return EPurchaseFailure::DuplicateTransaction;

    const Order order{product.id, "TEST-" + engine::RandomHexadecimal(OrderNumberSize),
                      engine::RandomHexadecimal(TokenSize)};
    try {
        std::vector<Order> orders = m_orders.Read();
        orders.push_back(order);
        m_orders.Write(orders);
    } catch (const engine::Error& error) {
        engine::Log::Exception("The test store", error);
        return EPurchaseFailure::PurchasingUnavailable;
    }
    product.receipt = {order.OrderID, order.Token};
    m_log.Write(engine::Format("sold {0} for {1} as {2}", product.id, product.priceText, order.OrderID));
    return std::nullopt;
}

void LocalStore::ConfirmPendingPurchase(const StoreProduct& product)
{
    try {
        std::vector<Order> orders = m_orders.Read();
        std::erase_if(orders, [&](const Order& order) { return order.ProductID == product.id; });
        m_orders.Write(orders);
    } catch (const engine::Error& error) { // it is delivered again after the next start
        return engine::Log::Exception("The test store", error);
    }
    if (const std::shared_ptr<StoreProduct> listed = Find(product.id))
        listed->receipt.reset();
    m_log.Write("confirmed " + product.id);
}

std::shared_ptr<StoreProduct> LocalStore::Find(const std::string& productID) const
{
    const auto found = std::ranges::find(m_products, productID, &StoreProduct::id);
    return found != m_products.end() ? *found : nullptr;
}

}
