/*
 * Plays the popup of timed deals: its pages, the announcement of new deals, the point steps and a
 * deal brought by a battle. The fixture puts two deals into the login notices, and the lobby must
 * be started after that. Buy then plays the server for the deal on the page, and Alert announces
 * deals by id. Two states decide what opens: the user's deals, with their end and purchase count,
 * and the local list of alerts not yet shown. The last test uses a played game with its own server
 * instead of the fixture.
 */
#include "engine/Clock.h"
#include "engine/scene/Template.h"
#include "features/packages/deals/DealLobby.h"
#include "features/packages/deals/HotDealPackageStepSlotUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "resources/ITemplateHandler.h"
#include "resources/items/ItemInfo.h"
#include "server/Player.h"
#include "support/game/PlayedGame.h"
#include "user/rules/Design.h"

using namespace Tarnwick;
using namespace testing;
using Network::OrderListen::COnAlertShopHotDeal;
using Network::OrderListen::CShopProductResponse;
using Network::OrderSend::CShopProductRequest;

namespace {

constexpr std::int32_t Supplies = 16511; // for money
constexpr std::int32_t Merchant = 16512; // for gems

// Two deals: the first ends in a day, the second in ten seconds.
class Deals : public LobbyTest
{
protected:
    Deals()
    {
        screen = EUIType::PeriodHotDealPackageUI;
        const engine::DateTime now = engine::Clock::UtcNow();
        lobby.notices.eternalState.ResultedStageCnt = 20;
        lobby.notices.gem = 500;
        // The deal for money takes its price from the store, so the store must know the product
        // before the page is shown.
        lobby.master.store->prices["supplies_deal"] = {"USD", engine::Decimal::FromFloat(4.99F)};
        lobby.notices.shopHotDealData = {{Supplies, {.ShopID = Supplies, .EndTime = now.AddHours(24)}},
                                         {Merchant, {.ShopID = Merchant, .EndTime = now.AddSeconds(10)}}};
    }
    bool IsOpen() const { return lobby.IsOpen(screen); }
    // Carries ids alone. The deals themselves must already be in the user's data.
    void Alert(std::vector<std::int32_t> shopIDs)
    {
        auto alert = std::make_shared<COnAlertShopHotDeal>();
        alert->ShopProudctIDList = std::move(shopIDs);
        lobby.master.Answer(alert);
    }
    // Of the deal on the page.
    void Buy()
    {
        lobby.Tap(screen, "m_items");
        const std::int32_t shopID = lobby.master.Sent<CShopProductRequest>().ShopID;
        // The count of 1 marks the deal as bought, and it is stored before the answer so that the
        // page finds it sold when it refreshes. The end time is copied from the notices to keep
        // the deal otherwise as it was.
        lobby.User().UpdateShopHotDeal(
            {{.ShopID = shopID, .TotalBuyCount = 1, .EndTime = lobby.notices.shopHotDealData[shopID].EndTime}});
        auto result = std::make_shared<CShopProductResponse>();
        result->ResponseCode = EOrderResponse::Success;
        result->ShopID = shopID;
        lobby.master.Answer(result);
    }
};

TEST_F(Deals, HaveAPageEachUntilTheyAreBoughtOrOver)
{
    lobby.Start();
    lobby->OnLobbySideUI(ELobbySideUI::HotDeal);
    EXPECT_EQ(Shown("m_textPage"), "1/2");
    lobby.RunFrames(2);
    Look(screen, "for-money");
    Press("m_btnNext");
    lobby.RunFrames(2);
    Look(screen, "for-gems");
    Buy();
    // One deal is left, so there is nothing to turn to and the page controls are hidden.
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_goPages"));
    lobby.PressBackKey();
    EXPECT_FALSE(IsOpen());

    // The remaining deal now ends in 3 seconds. The popup is still open after 2 and must have
    // closed itself after 4.
    lobby.User().UpdateShopHotDeal({{.ShopID = Supplies, .EndTime = engine::Clock::UtcNow().AddSeconds(3)}});
    lobby->OnLobbySideUI(ELobbySideUI::HotDeal);
    lobby.RunSeconds(2);
    EXPECT_TRUE(IsOpen());
    lobby.RunSeconds(2);
    EXPECT_FALSE(IsOpen());
    lobby->OnLobbySideUI(ELobbySideUI::HotDeal);
    EXPECT_FALSE(IsOpen()) << "none is left";
}

TEST_F(Deals, EachNewOneIsAnnouncedByItself)
{
    lobby.Start();
    lobby.Local().RegisterAlertShopProductInfo({Supplies, Merchant});
    // Both are announced together but shown one after the other. The merchant's is on the page and
    // off the list, while the supplies wait until it is done with.
    Alert({Merchant, Supplies});
    EXPECT_FALSE(IsShown(lobby.Screen(screen).Object(), "m_goPages"));
    EXPECT_THAT(lobby.Local().GetAlertShopProductInfo(), ElementsAre(Supplies));
    // Buying the first deal makes room for the second, whose alert is then used up as well.
    Buy();
    EXPECT_TRUE(IsOpen()) << "the other one's";
    EXPECT_THAT(lobby.Local().GetAlertShopProductInfo(), IsEmpty());
    lobby.PressBackKey();
    EXPECT_FALSE(IsOpen());

    // An alert for a deal that was already bought. The next start must clear it without opening
    // the popup.
    lobby.Local().RegisterAlertShopProductInfo({Merchant});
    lobby.Sleep();
    lobby.Start();
    EXPECT_FALSE(IsOpen()) << "it is sold out, and the other one was seen";
    EXPECT_THAT(lobby.Local().GetAlertShopProductInfo(), IsEmpty());
}

TEST_F(Deals, PointStepsAreClaimedOnceTheyAreReached)
{
    lobby.Start();
    // The slot is built straight from its template, without a parent or a popup, so its view can
    // be checked by itself.
    auto& slot = *ResourceHandler::Instance()
                      ->Template()
                      .FindTemplate("HotDealPackageStepSlotUI")
                      ->Instantiate(nullptr)
                      .GetComponent<UI::HotDealPackageStepSlotUI>();
    std::shared_ptr<ItemInfo> item;
    ASSERT_TRUE(Design().TryBuildItemCurrencyInfo(Gold, 500, item));
    // Handed over by pointer and refilled for each case, so it is declared outside the loop.
    PointStepTable row;
    // With 7 points and step 2 already rewarded, step 2 offers nothing, step 3 can be claimed at 5
    // and also at exactly 7, and step 4 at 10 is still out of reach.
    for (const auto& [step, needed, isClaimable] :
         {std::tuple(2, 3, false), {3, 5, true}, {3, 7, true}, {4, 10, false}}) {
        row.step = step;
        row.needPoint = needed;
        slot.UpdateViews({.pointStepTable = &row, .itemInfo = item, .nowValue = 7, .rewardedStep = 2});
        EXPECT_EQ(IsShown(slot.Object(), "m_btnStepSlot"), isClaimable) << needed;
    }
}

TEST(DealsOfTheServer, ABattleBringsOneThatIsOfferedAtHome)
{
    // Declared before the game that uses it, and therefore destroyed after it.
    TemporaryDevice device;
    PlayedGame game(device, {.account = "fighter"});
    // Changed on the server before the lobby starts, so the login already brings the new count.
    game.server.ChangePlayer("fighter", [](LocalServer::Player& player) { player.eternal.TotalPlayCnt = 11; });
    game.StartInLobby();
    game.EnterBattle({1, 1});
    game.EndBattle(false);
    game.LeaveBattle();
    const std::vector<UIManager::EUIType> seen = game.DismissRewards();
    EXPECT_THAT(seen, Contains(UIManager::EUIType::PeriodHotDealPackageUI));
    // Showing the page among the rewards has used up the alert, while the deal itself can still be
    // bought.
    EXPECT_THAT(PlayedGame::Local().GetAlertShopProductInfo(), IsEmpty());
    EXPECT_EQ(PlayedGame::User().CheckAnyPurchasableShopHotDeal().ableCount, 1);
}

}
