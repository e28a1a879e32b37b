#include "engine/assets/Theme.h"
#include "engine/scene/Template.h"
#include "engine/ui/CheckScreen.h"
#include "features/shop/PurchaseLobby.h"
#include "features/shop/offers/OfferButtons.h"
#include "lobby/core/Interests.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "user/rules/DateTimeHelper.h"

using namespace Tarnwick;
using namespace testing;
using engine::DateTime;
using Network::OrderListen::CShopProductResponse;
using Network::OrderSend::CShopProductRequest;

namespace {

constexpr std::string_view SoldOut = "[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]";
constexpr std::string_view CostLacking = "[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]";
constexpr std::string_view TooSoon = "[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]";

// At noon of a day that began at five. Entry and product of a case have the same ID.
class PurchaseTests : public LobbyTest
{
protected:
    static constexpr std::int32_t Entry = 900;

    PurchaseTests()
    {
        lobby.Clock().SetUtcNow(noon);
        lobby.content.TakeShippedTable("ShopTable/Shops");
        lobby.content.TakeShippedTable("ShopProductTable/ShopProducts");
        lobby.notices.gem = 100;
    }

    void Sell(SampleStage::Cells shop, SampleStage::Cells product)
    {
        const std::string id = std::to_string(Entry + m_count++);
        shop.insert({{"ID", id}, {"groupShopProductID", "[" + id + "]"}, {"conditionType", "AccountLevel"}});
        product.insert({{"ID", id}, {"name", "[ITEM_CURRENCY_GOLD_NAME]"}, {"rewardID", "503"}});
        lobby.content.AddRow("ShopTable/Shops", std::move(shop));
        lobby.content.AddRow("ShopProductTable/ShopProducts", std::move(product));
    }
    void Start()
    {
        lobby.Start();
        DateTimeHelper::RegisterNet(nullptr, engine::TimeSpan::FromHours(5));
        lobby.master.sent.clear();
        lobby.master.DropOrders();
    }
    // What the press leads to: the toast, or the entry that was ordered.
    std::string Buy(std::int32_t shopID = Entry)
    {
        lobby.master.DropOrders();
        lobby.master.sent.clear();
        lobby->Get<PurchaseLobby>().TryShopProduct(shopID);
        const std::string toast = lobby.TakeToast();
        return lobby.master.sent.empty() ? toast
                                         : std::to_string(lobby.master.Sent<CShopProductRequest>().ShopID) + toast;
    }

    const DateTime noon{2030, 6, 15, 12};

private:
    int m_count = 0;
};

TEST_F(PurchaseTests, EachShopCountsItsLimitInItsOwnWay)
{
    const SampleStage::Cells free{{"costType", "Free"}, {"buyLimitCount", "1"}};
    const DateTime yesterday{2030, 6, 15, 4, 59};
    for (const char* type : {"ShopCurrency", "ShopCurrency", "DailyHotPackage", "DailyHotPackage", "PeriodHotDeal"})
        Sell({{"shopType", type}, {"buyLimitType", "Daily"}}, free);
    lobby.notices.shopCurrencyData[900] = {.ShopID = 900, .SetTime = noon, .TotalBuyCount = 1};
    lobby.notices.shopCurrencyData[901] = {.ShopID = 901, .SetTime = yesterday, .TotalBuyCount = 1};
    lobby.notices.shopPackageState.validList = {{.ShopID = 902, .TotalBuyCount = 1, .UpdateTime = noon},
                                                {.ShopID = 903, .TotalBuyCount = 1, .UpdateTime = yesterday}};
    lobby.notices.shopHotDealData[904] = {.ShopID = 904, .TotalBuyCount = 1};
    Start();
    EXPECT_EQ(Buy(900), lobby.Text(SoldOut));
    EXPECT_EQ(Buy(901), "901");
    EXPECT_EQ(Buy(902), lobby.Text(SoldOut));
    EXPECT_EQ(Buy(903), "903");
    EXPECT_EQ(Buy(904), "904") << "the server judges a deal";
    lobby->Get<PurchaseLobby>().TryShopProduct(903);
    EXPECT_THAT(lobby.master.sent, SizeIs(1)) << "two fingers on two buttons";
}

TEST_F(PurchaseTests, ItemsAndAdvertsPay)
{
    const SampleStage::Cells shop{{"shopType", "ShopCurrency"}, {"buyLimitType", "None"}};
    Sell(shop, {{"costType", "ConsumeID"}, {"costValue", "15"}}); // 100 gems
    Sell(shop, {{"costType", "ConsumeID"}, {"costValue", "11"}}); // 300
    for (int count = 0; count < 3; ++count)
        Sell(shop, {{"costType", "AdView"}, {"buyLimitCount", count == 2 ? "0" : "5"}, {"adCoolTime", "60"}});
    lobby.notices.shopCurrencyData[902] = {.ShopID = 902, .SetTime = noon, .LastAdTime = noon.AddSeconds(-30)};
    lobby.notices.shopCurrencyData[903] = {.ShopID = 903, .SetTime = noon, .LastAdTime = noon.AddSeconds(-60)};
    Start();
    EXPECT_EQ(Buy(900), "900");
    EXPECT_EQ(Buy(901), lobby.Text(CostLacking));
    EXPECT_EQ(Buy(902), lobby.Text(TooSoon));
    EXPECT_EQ(Buy(904), lobby.Text(SoldOut));
    EXPECT_EQ(Buy(903), "");
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 903);
}

TEST_F(PurchaseTests, TheAnswerBringsTheGoodsOrATextForItsCode)
{
    Start();
    const auto answer = [&](EOrderResponse code, PureItemList rewards = {}) {
        auto result = std::make_shared<CShopProductResponse>();
        result->ResponseCode = code;
        result->Results = std::move(rewards);
        lobby.master.Answer(result);
        return lobby.TakeToast();
    };
    EXPECT_EQ(answer(EOrderResponse::SHOP_FAIL_MAXCOUNT), lobby.Text(SoldOut));
    EXPECT_EQ(answer(EOrderResponse::SHOPBOX_FAIL_CANT_MAINCOST), lobby.Text(CostLacking));
    EXPECT_EQ(answer(EOrderResponse::SHOP_RECEIPT_DUPLICATED), "");
    EXPECT_EQ(answer(EOrderResponse::UNDEFINED), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
    EXPECT_EQ(answer(EOrderResponse::Success, {Currency(Gold, 500)}), "");
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

// The price of each kind, beside what it looks like when it cannot be bought now.
TEST_F(PurchaseTests, AButtonShowsHowItIsPaid)
{
    using UI::OfferButtons;
    lobby.master.store->prices = {{"gems_500", {"USD", *engine::Decimal::Parse("4.99")}}};
    Start();
    const auto& purchases = lobby->Get<PurchaseLobby>();
    EXPECT_EQ(purchases.StorePriceText("gems_500", 2), "$ 9.98");
    EXPECT_EQ(purchases.StorePriceText("unknown", 2), "");

    std::string cells;
    for (int cell = 0; cell < 8; ++cell)
        cells += std::string(cell > 0 ? "," : "") + R"({"OfferButtons": "Cell)" + std::to_string(cell) +
                 R"(", "owned": true})";
    engine::SceneObject& panel = engine::Template(R"({"Popup": "Offers", "title": "[UI_BUTTON_OK_TEXT]", "children": [
            {"Tiles": "", "cellSize": [240, 76], "columns": 2, "children": [)" +
                                                      cells + "]}]}",
                                                  "Test", engine::LoadPartOrTemplate)
                                     .Instantiate();
    int shown = 0;
    const auto show = [&](const ShopProductTable& row, DateTime lastAd, EUIDisplayState look) -> OfferButtons& {
        auto& buttons = *PartOf(panel, "Cell" + std::to_string(shown++)).GetComponent<OfferButtons>();
        buttons.Show(purchases.PriceOf(row, lastAd), look);
        return buttons;
    };
    const auto product = [](EShopCostType type, std::int32_t cost = 0) {
        ShopProductTable row;
        row.costType = type;
        row.costValue = cost;
        row.storeProductID = "gems_500";
        row.adCoolTime = 60;
        return row;
    };
    for (const EUIDisplayState look : {EUIDisplayState::Normal, EUIDisplayState::Disable}) {
        EXPECT_THAT(ShownTexts(show(product(EShopCostType::Free), {}, look).Object()), ElementsAre("Free"));
        EXPECT_THAT(ShownTexts(show(product(EShopCostType::ConsumeID, 15), {}, look).Object()), ElementsAre("100"));
        EXPECT_THAT(ShownTexts(show(product(EShopCostType::IAP), {}, look).Object()), ElementsAre("$ 4.99"));
    }
    EXPECT_THAT(ShownTexts(show(product(EShopCostType::ConsumeID, 17), {}, {}).Object()), ElementsAre("50/0"));
    OfferButtons& advert = show(product(EShopCostType::AdView), noon.AddSeconds(-30), {});
    EXPECT_TRUE(advert.IsWaiting());
    EXPECT_THAT(ShownTexts(advert.Object()), ElementsAre("30 s"));
    lobby.RunFrames(2);
    EXPECT_THAT(engine::CheckScreen(panel), IsEmpty());
    lobby.TakePicture("widgets/offer-buttons");

    int readied = 0;
    const engine::Subscription ready = advert.Ready().Subscribe([&] { ++readied; });
    lobby.Clock().SetUtcNow(noon.AddSeconds(31));
    lobby.RunSeconds(0.4);
    EXPECT_EQ(readied, 1);
    EXPECT_THAT(ShownTexts(advert.Object()), ElementsAre("Free"));
}

}
