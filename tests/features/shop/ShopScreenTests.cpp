#include "engine/Clock.h"
#include "engine/ui/CheckScreen.h"
#include "features/shop/screen/ShopLobby.h"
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
        auto& market = lobby.notices.shopDailyShopState.emplace();
        market.SetTime = engine::Clock::UtcNow();
        for (const auto [shop, product] :
             {std::pair(21, 21), {22, 22}, {16011, 16011}, {16012, 16012}, {16013, 16013}, {16014, 16014}})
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
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, 21);
    EXPECT_FALSE(lobby.IsOpen(EUIType::PurchaseCurrencyUI));
    lobby.master.DropOrders();

    Press("m_btnReset");
    lobby.RunFrames(2);
    Look(EUIType::SelectRerollPopupUI, "first");
    lobby.Tap(EUIType::SelectRerollPopupUI, "m_btnReroll");
    EXPECT_TRUE(lobby.master.Sent<CShopDailyMarketRefreshRequest>().IsManualReset);
    lobby.master.DropOrders();
}

TEST_F(ShopScreen, ThePlusAtTheGoldLeadsToIt)
{
    lobby.Start();
    lobby->TryEnterCost(ECostType::Gem);
    lobby.RunSeconds(1);
    Look(screen, "currency");
    lobby->TryEnterCost(ECostType::Gold);
    lobby.RunSeconds(1);
    Look(screen, "gold");
}

TEST_F(ShopScreen, YesterdaysMarketIsAskedForAnewOnce)
{
    lobby.notices.shopDailyShopState->SetTime = engine::Clock::UtcNow().AddDays(-1);
    lobby.Start();
    lobby->Get<ShopLobby>().OpenShop(ShopSubUI::Special);
    lobby.RunSeconds(3);
    EXPECT_EQ(lobby.master.sent.size(), 1);
    EXPECT_FALSE(lobby.master.Sent<CShopDailyMarketRefreshRequest>().IsManualReset);
    lobby.master.DropOrders();
}

}
