/*
 * Drives the shop screen of a sample lobby by taps and checks the orders it sends, the popups it
 * opens and the buttons it shows. The fixture fills the account, the store's prices and a daily
 * market, and a test that needs other data changes it before lobby.Start(). After that the
 * player's state is changed through lobby.User(), and open screens hear of changed offers through
 * TellOpen. Orders gather in lobby.master, where the tests read them.
 */
#include "engine/Clock.h"
#include "engine/ui/CheckScreen.h"
#include "features/shop/screen/ShopLobby.h"
#include "lobby/core/Interests.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "support/Pictures.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CShopDailyMarketRefreshResponse;
using Network::OrderSend::CShopDailyMarketRefreshRequest;
using Network::OrderSend::CShopProductRequest;

class ShopScreen : public LobbyTest
{
protected:
    ShopScreen()
    {
        screen = EUIType::LobbyShopUI;
        UnlockAllBut();
        lobby.notices.accountExp = 14500;
        lobby.notices.gem = 500;
        lobby.notices.gold = 5000;
        // One price does for all five, since no test here compares an amount.
        for (const char* product : {"gems_100", "gems_500", "gems_1200", "market_chest", "stage_package_3"})
            lobby.master.store->prices[product] = {"USD", engine::Decimal::FromFloat(4.99F)};
        auto& market = lobby.notices.shopDailyShopState.emplace();
        // A market set now is today's, so opening the shop sends no refresh. The last test moves
        // this time back a day and gets one.
        market.SetTime = engine::Clock::UtcNow();
        // Each pair is a shop and the product it offers; only 16012 offers one with another
        // number, 16106. The comparison gives shop 22 a count of 1 and the others 0, so one stall
        // starts as bought. Keep the order: the last test picks entries by position, 2 being 16011
        // and 4 being 16013.
        for (const auto [shop, product] :
             {std::pair(21, 21), {22, 22}, {16011, 16011}, {16012, 16106}, {16013, 16013}, {16014, 16014}})
            market.ValidList.push_back({.ShopID = shop, .TotalBuyCount = shop == 22, .PickShopProductID = product});
    }
};

TEST_F(ShopScreen, AStallIsBoughtForGemsAndTheMarketDrawnAnew)
{
    lobby.Start();
    lobby->Get<ShopLobby>().OpenShop(ShopSubUI::Special);
    lobby.RunSeconds(1);
    Look(screen, "market");
    EXPECT_TRUE(lobby.master.sent.empty());
    Press("m_goDaily");
    lobby.RunFrames(2);
    Look(EUIType::PurchaseCurrencyUI, "for-gems");
    lobby.Tap(EUIType::PurchaseCurrencyUI, "m_items");
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 16011);
    EXPECT_FALSE(lobby.IsOpen(EUIType::PurchaseCurrencyUI));
    // The purchase gets no answer here, so it is dropped before the refresh is tried.
    lobby.master.DropOrders();

    Press("m_btnReset");
    lobby.RunFrames(2);
    Look(EUIType::SelectRerollPopupUI, "first");
    lobby.Tap(EUIType::SelectRerollPopupUI, "m_btnReroll");
    // The flag tells the player's own reroll from the refresh that a stale market causes, which
    // carries false.
    EXPECT_TRUE(lobby.master.Sent<CShopDailyMarketRefreshRequest>().IsManualReset);
    lobby.master.DropOrders();
}

TEST_F(ShopScreen, ThePlusAtTheGoldLeadsToIt)
{
    lobby.Start();
    // The shop has not been opened yet, so asking for gems must bring it up; asking for gold then
    // finds it open already.
    lobby->TryEnterCost(ECostType::Gem);
    lobby.RunSeconds(1);
    Look(screen, "currency");
    lobby->TryEnterCost(ECostType::Gold);
    lobby.RunSeconds(1);
    Look(screen, "gold");
}

TEST_F(ShopScreen, APackageForEachStageIsSoldOnce)
{
    for (const auto [group, step] : {std::pair(1, 3), {2, 3}, {3, 3}})
        lobby.notices.mainStageData[{group, step}] = {.groupLv = group, .stepLv = step, .clearCnt = 1};
    // With 16501 bought, 16502 and 16503 are left. The second package is therefore shown first,
    // with a way forward and none back.
    lobby.notices.shopStagePackageData[16501] = {.ShopID = 16501, .TotalBuyCount = 1};
    lobby.Start();
    lobby->Get<ShopLobby>().OpenShop(ShopSubUI::Special);
    lobby.RunSeconds(1);
    // The screen's object is looked up at each call, so the pair (previous, next) is that of the
    // moment.
    const auto showsButtons = [this] {
        engine::SceneObject& shop = lobby.Screen(screen).Object();
        return std::pair(IsShown(shop, "m_btnPrev"), IsShown(shop, "m_btnNext"));
    };
    EXPECT_EQ(Shown("m_stagePackages/m_textStage"), lobby.Text("[SHOP_STAGE_PACKAGE_2_NAME]"));
    EXPECT_EQ(showsButtons(), std::pair(false, true));
    Press("m_btnNext");
    lobby.RunSeconds(0.5);
    EXPECT_EQ(showsButtons(), std::pair(true, false));
    Look(screen, "stage-packages");

    // This changes only the player's data; the buttons follow once TellOpen has told the open
    // screens. Selling 16503, the one in view, leaves 16502 alone without arrows, and selling that
    // one too hides the whole block.
    lobby.User().UpdateShopStage({{.ShopID = 16503, .TotalBuyCount = 1}});
    lobby->TellOpen(&IShowsOffers::OnOffersChanged);
    EXPECT_EQ(showsButtons(), std::pair(false, false));
    lobby.User().UpdateShopStage({{.ShopID = 16502, .TotalBuyCount = 1}});
    lobby->TellOpen(&IShowsOffers::OnOffersChanged);
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "StagePackages"));
}

TEST_F(ShopScreen, YesterdaysMarketIsAskedForAnewOnce)
{
    lobby.notices.shopDailyShopState->SetTime = engine::Clock::UtcNow().AddDays(-1);
    lobby.notices.shopDailyShopState->ValidList[4].TotalBuyCount = 1; // the one for an advert
    lobby.Start();
    lobby->Get<ShopLobby>().OpenShop(ShopSubUI::Special);
    lobby.RunSeconds(3);
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_tabSpecial/redDot")); // the player has seen it today
    Press("m_tabCurrency");
    Press("m_tabSpecial");
    // Leaving the tab and coming back must not ask again, even though the first refresh is still
    // unanswered.
    EXPECT_EQ(lobby.master.sent.size(), 1);
    EXPECT_FALSE(lobby.master.Sent<CShopDailyMarketRefreshRequest>().IsManualReset);
    lobby.master.DropOrders();

    // What was asked about in a popup is sold no more when the new one comes.
    Press("m_goDaily");
    // A copy is changed, so the popup that is open still stands for the former product of entry 2,
    // shop 16011.
    UserShopDailyShopState market = *lobby.notices.shopDailyShopState;
    market.ValidList[2].PickShopProductID = 21;
    lobby.User().UpdateShopDailyMarket(market);
    lobby.Tap(EUIType::PurchaseCurrencyUI, "m_items");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_SHOPBOX_EXPIARED_TEXT]"));
    // DropOrders leaves the record of sent orders alone, so the 1 is still the refresh and no
    // purchase was added.
    EXPECT_EQ(lobby.master.sent.size(), 1);
    EXPECT_FALSE(lobby.IsOpen(EUIType::PurchaseCurrencyUI));
}

}
