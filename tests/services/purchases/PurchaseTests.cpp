/*
 * Takes the store handler through purchase, restart, consumption and failure, and checks what it
 * reports. Build makes a store and connects its overlay and callbacks to one shared list of texts,
 * so a test compares the order of events as well as their content. Heard calls Run and then
 * empties that list, so an expectation covers just what came since the last one. Start and Buy
 * wrap these steps for the common cases.
 */
#include "services/StandInTest.h"
#include "services/purchases/CIAPBase.h"

namespace {

using namespace Tarnwick;
using Network::IIAPHandler;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::SizeIs;
using testing::StartsWith;

struct Purchases : StandInTest
{
    std::shared_ptr<IIAPHandler> store;
    // Grows by three with each Build and is not cleared there, so after a restart it also holds
    // the subscriptions to the earlier store.
    std::vector<engine::Subscription> callbacks;
    std::vector<std::string> heard;

    std::filesystem::path Receipts() const { return device.DataFolder() / "services/purchases.json"; }

    void Build()
    {
        store = IAP::CIAPBase::Build();
        store->SetNetLoadingUI([this] { heard.emplace_back("open"); }, [this] { heard.emplace_back("close"); });
        // A failure is recorded as its bare error text, which lets a test compare the message
        // itself.
        callbacks.push_back(store->AddCallbackInitialized(
            [this](bool success, const std::string& error) { heard.push_back(success ? "ready" : error); }));
        callbacks.push_back(store->AddCallbackPurchaseComplete(
            [this](bool success, const IIAPHandler::Purchased& purchase, const std::string& error) {
                heard.push_back(success ? "bought " + purchase->ProductID() : error);
            }));
        callbacks.push_back(store->AddCallbackConsumeComplete(
            [this](const std::string& id, const std::string& error) { heard.push_back("consumed " + id + error); }));
    }
    std::vector<std::string> Heard()
    {
        // Run comes first, because a purchase reports its result after the call that began it has
        // returned.
        Run(0.2);
        return std::exchange(heard, {});
    }
    std::vector<std::string> Start()
    {
        Build();
        // gems_500 is named twice to show that a repeated product does not disturb the start,
        // which still reports a single "ready".
        store->Initialize({"gems_500", "hero", "gems_500"});
        return Heard();
    }
    std::vector<std::string> Buy(const std::string& productID)
    {
        // True means that the purchase was begun, not that it succeeded: a refused payment passes
        // here too and shows in the returned texts.
        EXPECT_TRUE(store->Purchase(productID));
        return Heard();
    }
};

TEST_F(Purchases, APurchaseOutlastsAKillUntilItIsConsumed)
{
    EXPECT_THAT(Start(), ElementsAre("ready"));
    EXPECT_THAT(Buy("gems_500"), ElementsAre("open", "close", "bought gems_500"));
    const IIAPHandler::Purchased bought = store->GetPurchasedList().at(0);
    EXPECT_THAT(bought->PurchaseID(), StartsWith("TEST-"));
    EXPECT_THAT(bought->GetValidPurchaseToken(), SizeIs(32));

    Restart();
    EXPECT_THAT(Start(), ElementsAre("ready"));
    EXPECT_TRUE(store->HaveRestoreData());
    ASSERT_THAT(store->GetPurchasedList(), SizeIs(1));
    const IIAPHandler::Purchased restored = store->GetPurchasedList()[0];
    EXPECT_EQ(restored->PurchaseID(), bought->PurchaseID());
    EXPECT_EQ(restored->GetValidPurchaseToken(), bought->GetValidPurchaseToken());

    store->ConsumeItem(store->GetPurchasedList()[0]);
    EXPECT_THAT(Heard(), ElementsAre("consumed gems_500"));
    EXPECT_FALSE(store->HavePurchasedList());
    EXPECT_EQ(engine::ReadTextFile(Receipts()), "[]");

    // One handle was consumed just now and the other comes from the store before the restart.
    // Neither may be consumed again: two faults are expected, and no further report.
    store->ConsumeItem(restored);
    store->ConsumeItem(bought);
    EXPECT_FAULTS("hasReceipt == false", "no purchase of this store");
    Restart();
    EXPECT_THAT(Start(), ElementsAre("ready"));
}

TEST_F(Purchases, AFailedPurchaseClosesTheOverlayAndSaysWhy)
{
    Start();
    Settings().Purchase = ETestAnswer::Leave;
    EXPECT_THAT(Buy("hero"), ElementsAre("open", "close", "[UI_BUTTON_CANCEL_TEXT]"));
    Settings().Purchase = ETestAnswer::Refuse;
    EXPECT_THAT(Buy("hero"), ElementsAre("open", "close", "[CODE_PAYMENTDECLINED_TEXT]"));
    // An unknown product is turned down by the return value alone, without overlay or callback.
    EXPECT_FALSE(store->Purchase("unknown"));
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_FALSE(store->HavePurchasedList());

    Settings().Purchase = ETestAnswer::Accept;
    Buy("hero");
    // The first hero is still unconsumed, so a second one fails as a duplicate.
    EXPECT_THAT(Buy("hero"), ElementsAre("open", "close", "[CODE_DUPLICATETRANSACTION_TEXT]"));
    Buy("gems_500");
    EXPECT_THAT(store->GetPurchasedList(), SizeIs(2));
    store->ConsumeAll();
    // ConsumeAll gives no report per product, unlike ConsumeItem, so the empty list and the empty
    // file have to show that it worked.
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_FALSE(store->HavePurchasedList());
    EXPECT_EQ(engine::ReadTextFile(Receipts()), "[]");
}

TEST_F(Purchases, ConsumingOneProductLeavesThePurchaseOfAnotherItsReport)
{
    Start();
    Buy("hero");
    store->Purchase("gems_500");
    // Heard is not called in between, so gems_500 is still under way here and the first entry of
    // the list is hero.
    store->ConsumeItem(store->GetPurchasedList()[0]);
    EXPECT_THAT(Heard(), ElementsAre("open", "consumed hero", "close", "bought gems_500"));
}

TEST_F(Purchases, PricesAndPurchasesNeedAStartedStore)
{
    Build();
    EXPECT_THAT(store->GetStoreProductPrice("hero"), Pair("Error", engine::Decimal()));
    EXPECT_FALSE(store->Purchase("hero"));
    EXPECT_FAULTS("Purchasing is not initialized");

    // A folder where the receipts file belongs makes the start fail. It stays empty, so a plain
    // remove is enough to clear it later.
    std::filesystem::create_directories(Receipts());
    EXPECT_THAT(Start(), ElementsAre(StartsWith("PurchasingUnavailable : ")));
    EXPECT_FAULTS("Billing failed to initialize! PurchasingUnavailable | ");
    std::filesystem::remove(Receipts());

    Start();
    EXPECT_THAT(store->GetStoreProductPrice("gems_500"), Pair("XTS", engine::Decimal::Parse("4.99")));
    EXPECT_EQ(store->GetStoreProductFormatedPrice("hero"), "1.00 XTS");
    EXPECT_EQ(store->GetStoreProductFormatedPrice("unknown"), "");
    store->Initialize({});
    // Reads the list directly, without Run: a repeated Initialize has to report "ready" within the
    // call, besides logging its fault.
    EXPECT_THAT(heard, ElementsAre("ready"));
    EXPECT_FAULTS("Duplicated Init!!");
}

}
