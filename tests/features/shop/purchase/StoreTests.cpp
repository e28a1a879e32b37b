/*
 * Checks how the lobby buys for real money, with the tests answering for both the server and the
 * store. A purchase first asks the server for a check, then goes to the store; what the store
 * delivers is sent to the server with its receipt and is consumed once the server has granted it.
 * A purchase that is not consumed stays with the store and is sent again when the stage screen
 * opens. The tests read this path from the orders and calls that lobby.master records.
 */
#include "features/shop/PurchaseLobby.h"
#include "features/shop/purchase/StoreLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "user/rules/DateTimeHelper.h"

using namespace Tarnwick;
using namespace testing;
using Network::OrderListen::CShopProductIAPSafeCheckResponse;
using Network::OrderListen::CShopProductResponse;
using Network::OrderSend::CShopProductIAPSafeCheckRequest;
using Network::OrderSend::CShopProductRequest;
using Shared::CInAppPurchaseInfo;

namespace {

constexpr std::string_view Restored = "[UI_SHOP_TOASTPOPUP_INAPP_EXCEPTION_TEXT]";
constexpr std::string_view Unavailable = "[CODE_PURCHASINGUNAVAILABLE_TEXT]";

// Shop 1 sells gems_500 and shop 2 gems_1200.
class StoreTests : public LobbyTest
{
protected:
    // Starting leaves orders and calls of its own; they are cleared so that a test can compare its
    // list exactly.
    void Start()
    {
        lobby.Start();
        Clear();
    }
    void Clear()
    {
        // Dropping orders does not empty the two records, so those are cleared separately.
        lobby.master.DropOrders();
        lobby.master.sent.clear();
        lobby.master.calls.clear();
    }
    // Up to the store, if the server's check leads there.
    void Buy(std::int32_t shopID)
    {
        lobby->Get<PurchaseLobby>().TryShopProduct(shopID);
        // The answer is always a success for the same shop, so a test that needs the shop code
        // alone calls TryShopProduct itself.
        auto check = std::make_shared<CShopProductIAPSafeCheckResponse>();
        check->ResponseCode = EOrderResponse::Success;
        check->ShopID = shopID;
        lobby.master.Answer(check);
    }
    void Answer(EOrderResponse code, PureItemList rewards = {})
    {
        auto result = std::make_shared<CShopProductResponse>();
        result->ResponseCode = code;
        // The flag is repeated from the receipt sent last, so this works only after an order that
        // carries one. A free product has no receipt, and its test builds the answer by hand.
        result->IsRestore = SentReceipt().IsRestore;
        result->Results = std::move(rewards);
        lobby.master.Answer(result);
    }
    const CInAppPurchaseInfo& SentReceipt() const { return lobby.master.Sent<CShopProductRequest>().IAPInfo.value(); }
    // Of the receipt that the stage screen sends again; empty when it sends none.
    std::string Restore()
    {
        // Only orders added after this count are searched. Without it, a product order from an
        // earlier purchase would pass for a restored one.
        const auto former = static_cast<std::ptrdiff_t>(lobby.master.sent.size());
        lobby->OpenSubUI(LobbySubUI::Stage, nullptr, true);
        const bool isSent = std::any_of(lobby.master.sent.begin() + former, lobby.master.sent.end(), [](auto& order) {
            return order->ID() == Network::EOrderID::ShopProductRequest;
        });
        // The receipt is read only when a new product order was found.
        return isSent ? SentReceipt().PurchaseID : "";
    }
};

TEST_F(StoreTests, APurchaseIsConsumedWhenTheServerHasGrantedIt)
{
    Start();
    Buy(1);
    EXPECT_EQ(lobby.master.Sent<CShopProductIAPSafeCheckRequest>().ShopID, 1);
    EXPECT_TRUE(lobby.master.IsBusy()) << "nothing else is bought while the store asks";
    lobby.master.store->Deliver("gems_500", "A");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 1);
    EXPECT_EQ(SentReceipt().MarketProductID, "gems_500");
    EXPECT_EQ(SentReceipt().PurchaseToken, "token of A");
    EXPECT_FALSE(SentReceipt().IsRestore || SentReceipt().IsTester);
    Answer(EOrderResponse::Success, {Currency(Gold, 5)});
    // The order matters: the purchase is consumed last, after the grant. Consumed earlier, it
    // could not be sent again if the server's answer went missing.
    EXPECT_THAT(lobby.master.TakeCalls(),
                ElementsAre("Purchase gems_500", "ReportPaid gems_500", "ReportGranted gems_500", "ConsumeItem A"));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

TEST_F(StoreTests, OnlyAnAnswerToItsReceiptConsumesIt)
{
    Start();
    Buy(1);
    lobby.master.store->Deliver("gems_500", "A");
    // This error says nothing about a grant, so the purchase must stay in the store's list to be
    // tried again.
    Answer(EOrderResponse::RECEIPT_WEB_API_ERROR);
    EXPECT_NE(lobby.TakeToast(), "");
    EXPECT_TRUE(lobby.master.store->HavePurchasedList());

    Buy(1);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_EXISTINGPURCHASEPENDING_TEXT]")) << "it is paid already";
    lobby->Get<PurchaseLobby>().TryShopProduct(11); // a free one
    // A success arrives while "A" is still waiting, but it answers the free product. Consuming on
    // any success would lose the paid one.
    lobby.master.Answer([] {
        auto granted = std::make_shared<CShopProductResponse>();
        granted->ResponseCode = EOrderResponse::Success;
        return granted;
    }());
    EXPECT_TRUE(lobby.master.store->HavePurchasedList());

    // The player gave up on an answer that would have brought the goods.
    EXPECT_EQ(Restore(), "A");
    EXPECT_TRUE(SentReceipt().IsRestore);
    // The calls of the earlier steps are cleared, so that the list below holds only what this
    // answer causes.
    lobby.master.calls.clear();
    // A duplicate means that the server has already taken this receipt, so it is consumed although
    // the code is not Success. This answer carries no rewards.
    Answer(EOrderResponse::SHOP_RECEIPT_DUPLICATED);
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("ConsumeItem A", "OnReconnect"));
}

TEST_F(StoreTests, PendingPurchasesComeOneByOneAndBlockNothing)
{
    Start();
    // The first product belongs to no shop here. It must be passed over without holding up the two
    // behind it.
    for (const char* product : {"from a newer version", "gems_500", "weekly_bundle"})
        lobby.master.store->Deliver(product, product);
    lobby->Get<PurchaseLobby>().TryShopProduct(2);
    EXPECT_THAT(lobby.master.sent, IsEmpty()) << "first comes what is paid";

    EXPECT_EQ(Restore(), "gems_500");
    // A receipt that awaits its answer is not sent a second time, and the next one does not
    // overtake it.
    EXPECT_EQ(Restore(), "") << "it is on its way";
    Answer(EOrderResponse::Success);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(Restored));
    EXPECT_EQ(Restore(), "weekly_bundle");
    // The last purchase is refused for an unclear reason. Having been tried, it no longer keeps
    // the player from buying something else.
    Answer(EOrderResponse::UNDEFINED);
    Clear();
    Buy(2);
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("Purchase gems_1200"));
}

TEST_F(StoreTests, APaidPurchaseGoesToTheShopThatSoldIt)
{
    lobby.content.TakeShippedTable("ShopTable/Shops");
    // Shop 900 sells product 1, as shop 1 does, so the store's product name alone cannot tell
    // which of them sold it. The shipped table is taken before the row is added, and both happen
    // before the lobby starts.
    lobby.content.AddRow("ShopTable/Shops", {{"ID", "900"},
                                             {"shopType", "ShopCurrency"},
                                             {"groupShopProductID", "[1]"},
                                             {"conditionType", "AccountLevel"}});
    Start();
    Buy(900);
    lobby.master.store->Fail("");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(Unavailable));
    // The store delivers after it has reported a failure. The failure has cleared the memory of
    // shop 900, so the product leads to shop 1.
    lobby.master.store->Deliver("gems_500", "A");
    EXPECT_EQ(Restore(), "A");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 1) << "what has failed is forgotten";
    Answer(EOrderResponse::Success);

    Buy(900);
    lobby.master.store->Deliver("gems_500", "B");
    // The order is dropped without an answer, as if the connection had been lost. This time
    // nothing has failed, so the restored receipt still names shop 900.
    lobby.master.DropOrders();
    EXPECT_EQ(Restore(), "B");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 900);
}

TEST_F(StoreTests, ANewDayChargesTheStepThatItShows)
{
    const engine::DateTime noon{2030, 6, 15, 12};
    // The clock is set before the start, so that the purchase recorded below lies one day back.
    lobby.Clock().SetUtcNow(noon);
    lobby.content.TakeShippedTable("ShopTable/Shops");
    lobby.content.TakeShippedTable("ShopProductTable/ShopProducts");
    // Each step may be bought once and is named in the store by its own ID, so the recorded store
    // call shows which step was charged.
    for (const char* step : {"901", "902"})
        lobby.content.AddRow("ShopProductTable/ShopProducts",
                             {{"ID", step}, {"costType", "IAP"}, {"buyLimitCount", "1"}, {"storeProductID", step}});
    lobby.content.AddRow("ShopTable/Shops", {{"ID", "900"},
                                             {"shopType", "ShopCurrency"},
                                             {"buyLimitType", "Daily"},
                                             {"groupShopProductID", "[901][902]"},
                                             {"conditionType", "AccountLevel"}});
    // One purchase would lead on to step 902 if it still counted. It was made yesterday and the
    // limit is daily, so the shop is back at 901.
    lobby.notices.shopCurrencyData[900] = {.ShopID = 900, .SetTime = noon.AddDays(-1), .TotalBuyCount = 1};
    Start();
    Buy(900);
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("Purchase 901"));
    lobby.master.store->Fail("[CODE_PAYMENTDECLINED_TEXT]");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_PAYMENTDECLINED_TEXT]"));
    // From here the store sells nothing, so the purchase ends in a message even though the
    // server's check succeeds.
    lobby.master.store->sells = false;
    Buy(900);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text(Unavailable));
}

TEST_F(StoreTests, TheFirstPurchaseHasARewardOfItsOwn)
{
    screen = EUIType::FirstIAPRewardPopupUI;
    UnlockAllBut();
    Start();
    lobby->OnLobbySideUI(ELobbySideUI::FirstPurchase);
    lobby.TakePicture("FirstIAPRewardPopupUI/before");
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_btnReward"));

    // The state is changed directly, without a purchase, and the open popup shows its button only
    // after it has been told.
    lobby.User().UpdateEternalState({.IsPurchased = true});
    lobby->TellOpen(&IShowsOffers::OnOffersChanged);
    lobby.RunFrames(2);
    lobby.TakePicture("FirstIAPRewardPopupUI/claim");
    Press("m_btnReward");
    // The result is not used; the call is there to require that the order was sent.
    lobby.master.Sent<Network::OrderSend::CFirstIAPRewardRequest>();
    auto result = std::make_shared<Network::OrderListen::CFirstIAPRewardResponse>();
    // A refusal must leave the popup open with its button working, since the next press is to
    // claim the reward.
    result->ResponseCode = EOrderResponse::SHOP_FAIL_NOT_EXIST;
    lobby.master.Answer(result);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
    Press("m_btnReward");
    // The same answer object is changed and given again, which works because the first answer has
    // been dealt with.
    result->ResponseCode = EOrderResponse::Success;
    result->Results = {Currency(Gold, 5)};
    lobby.master.Answer(result);
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

TEST_F(StoreTests, ABoughtPassIsCelebrated)
{
    screen = EUIType::ProductUnlockUI;
    Start();
    auto pass = std::make_shared<PureItemPassPortData>();
    pass->BattlePassID = 1;
    pass->Grade = 1;
    // The result is handed over directly, with no order before it, so only the display of the
    // reward is tested.
    lobby->Get<PurchaseLobby>().ResultShopProduct(31, {pass});
    // A pass has a screen of its own and must not show up in the item grid as well.
    EXPECT_FALSE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(2);
    EXPECT_EQ(Shown("m_textName"), lobby.Text("[SHOP_PRODUCT_31_NAME]"));
    lobby.TakePicture("ProductUnlockUI/gold");
    Press("m_btnClose");

    // Press works on the screen named here, so it is changed before the second popup's close
    // button is pressed.
    screen = EUIType::ProductDetailPopupUI;
    lobby->Get<PurchaseLobby>().OpenProductDetail("[PASS_1_TITLE]", "[PASS_1_DESC]", "[PASS_1_POINT_DESC]");
    lobby.RunFrames(2);
    lobby.TakePicture("ProductDetailPopupUI/pass");
    Press("m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(screen));
}

}
