/*
 * Tests the event dungeon shop through its own screen. Purchases, coins and extra offers are laid
 * down first, then the shop is opened and its texts, buttons, toasts and orders are read. What
 * changes while the shop is open is written to lobby.User() and then followed by a refresh of
 * EventDungeonLobby. Many expectations turn on the shop's month, which begins at 05:00 on the
 * first day and not at midnight.
 */
#include "features/shop/slots/FeatureShopSlotUI.h"
#include "features/stage/dungeons/DungeonsTest.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "net/orders/ShopOrders.h"

using namespace Tarnwick;
using namespace testing;

namespace {

class DungeonShop : public DungeonsTest
{
protected:
    void Open() { DungeonsTest::Open(LobbySubUI::EventDungeonShop, noon); }
    UI::FeatureShopSlotUIList& Offers() { return ListOf<UI::FeatureShopSlotUIList>(Shop); }
    // Finds the offer by its ID, because its place in the list depends on the sort order and on
    // which rows are visible. The ID must be in the list.
    engine::SceneObject& Offer(std::int32_t shopID)
    {
        return Offers()
            .WidgetAt(Offers().IndexOf([=](const ShopTable* offer) { return offer->ID == shopID; }))
            ->Object();
    }
    void HaveBought(std::int32_t shopID, std::int32_t count, DateTime when)
    {
        lobby.notices.shopEventDungeonData[shopID] = {shopID, when, count};
    }
    void AddOffer(SampleStage::Cells cells)
    {
        // The shipped rows are taken once, before the first added row. Without them the table
        // would hold the added rows alone, and offers such as 61 would be gone; taking them again
        // could undo earlier rows.
        if (!std::exchange(m_hasOffers, true))
            lobby.content.TakeShippedTable("ShopTable/Shops");
        // insert keeps a key that is already there, so these are mere defaults: a test that passes
        // "visible" as "False" or its own product keeps its value.
        cells.insert({{"shopType", "EventDungeonShop"},
                      {"groupShopProductID", "[68]"},
                      {"conditionType", "AccountLevel"},
                      {"buyLimitType", "Monthly"},
                      {"visible", "True"}});
        lobby.content.AddRow("ShopTable/Shops", cells);
    }

private:
    bool m_hasOffers = false;
};

TEST_F(DungeonShop, ShowsWhatIsLeftThisMonthAndAnswersEachPress)
{
    HaveBought(61, 5, noon);
    HaveBought(62, 3, noon);
    // One minute before the June reset at 05:00, so these five purchases belong to May and offer
    // 64 still shows 5/5.
    HaveBought(64, 5, {2030, 6, 1, 4, 59});
    lobby.notices.eventDungeonMode.coinAmount = 100;
    Open();
    EXPECT_THAT(ShownTexts(Offer(61)), IsSupersetOf({"0/5 a month", "Sold out"}));
    EXPECT_THAT(ShownTexts(Offer(62)), IsSupersetOf({"2/3 a month", "150"}));
    EXPECT_THAT(ShownTexts(Offer(64)), IsSupersetOf({"5/5 a month", "500"}));
    EXPECT_FALSE(IsShown(Offer(64), "m_btnDetails"));
    EXPECT_TRUE(IsShown(Offer(70), "m_goLock"));
    Look(Shop, "offers");

    Tap(Offer(61), "m_btnSoldOut");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]"));
    // Offer 62 costs 150 and the player has 100 coins, so the press ends in a toast and sends no
    // purchase.
    Tap(Offer(62), "m_offer");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]"));
    Tap(Offer(70), "m_offer");
    EXPECT_EQ(lobby.TakeToast(), "");
    Tap(Offer(65), "m_offer");
    EXPECT_EQ(lobby.master.Sent<Network::OrderSend::CShopProductRequest>().ShopID, 65);
    Tap(Offer(65), "m_itemSlot");
    EXPECT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));
    // The purchase of offer 65 gets no answer here, so its order is dropped before the test goes
    // on to other presses.
    lobby.master.DropOrders();
    lobby.PressBackKey();
    lobby.RunFrames(2);
    Tap(Offer(62), "m_btnDetails");
    EXPECT_TRUE(lobby.IsOpen(EUIType::ShopProductDetailPopupUI));
}

TEST_F(DungeonShop, FollowsNewCoinsAndPurchases)
{
    Open();
    lobby.User().UpdateEventDungeonMode({.coinAmount = 10, .updateTime = noon});
    lobby->Get<EventDungeonLobby>().UpdateEventDungeonMode();
    EXPECT_EQ(TextOf(Root(Shop), "m_textConsume"), "10");
    EXPECT_EQ(TextOf(Offer(68), "m_offer/m_items"), "50");

    // Four bought out of 30 leave 26. The new data shows after the refresh below.
    lobby.User().UpdateShopEventDungeon({{68, noon, 4}});
    lobby->Get<EventDungeonLobby>().RefreshEventDungeonShop();
    EXPECT_EQ(TextOf(Offer(68), "m_textBuyLimitCount"), "26/30 a month");
}

TEST_F(DungeonShop, TellsOfTheNewMonthOneSecondAfterItsResetHour)
{
    HaveBought(61, 5, noon);
    DungeonsTest::Open(LobbySubUI::EventDungeonShop, {2030, 6, 30, 23, 30});
    // 1.9 seconds lead to 05:00:00.9, still too early; 0.2 more lead to 05:00:01.1, past the one
    // second that the shop waits after the reset.
    lobby.Clock().SetUtcNow({2030, 7, 1, 4, 59, 59});
    lobby.RunSeconds(1.9);
    EXPECT_FALSE(lobby.IsOpen(Question));
    lobby.RunSeconds(0.2);
    ASSERT_TRUE(lobby.IsOpen(Question));
    EXPECT_THAT(ShownTexts(Root(Question)), Contains(lobby.Text("[UI_EVENTMODEDUNGEON_SHOP_CLOSE_DESC_TEXT]")));
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("NoticeAfterResetTime"));
    // The five purchases were made in June, so in July they no longer count.
    EXPECT_EQ(TextOf(Offer(61), "m_textBuyLimitCount"), "5/5 a month");
    lobby.Tap(Question, "m_buttonOk");
    EXPECT_FALSE(lobby.IsOpen(Question));

    lobby->OpenSubUI(LobbySubUI::EventDungeonShop, nullptr, true);
    EXPECT_TRUE(lobby.IsOpen(Question)) << "the coins are still those of June";
}

TEST_F(DungeonShop, AVisitPutsOutTheRedDotForTheMonthAndLeavesNoWait)
{
    DungeonsTest::Open(LobbySubUI::EventDungeonMode, noon);
    EXPECT_TRUE(IsShown(Root(Modes), "m_goShopRedDot"));
    Tap(Root(Modes), "m_btnShop");
    EXPECT_FALSE(lobby.IsOpen(Modes));
    lobby.PressBackKey();
    ASSERT_TRUE(lobby.IsOpen(Modes));
    EXPECT_FALSE(IsShown(Root(Modes), "m_goShopRedDot"));

    // An hour past the July reset. The shop was left before, so no question may come up, and the
    // dot returns after the new login.
    JumpTo({2030, 7, 1, 6});
    EXPECT_FALSE(lobby.IsOpen(Question));
    lobby.LogInAnew();
    EXPECT_TRUE(IsShown(Root(Modes), "m_goShopRedDot"));
}

TEST_F(DungeonShop, OrdersItsOffersAndHidesWhatTheyLack)
{
    AddOffer({{"ID", "90"}, {"slotOrder", "1"}, {"groupShopProductID", "[3]"}}); // no limit, and for gems
    AddOffer({{"ID", "91"}, {"slotOrder", "0"}});
    // Shares slot order 0 with 91. Offer 61 at index 1 shows that the hidden row has been left
    // out.
    AddOffer({{"ID", "92"}, {"slotOrder", "0"}, {"visible", "False"}});
    Open();
    EXPECT_THAT(TakeFaults("product 3 does not cost"), Not(IsEmpty()));
    for (const auto& [index, shopID] : {std::pair(0, 91), {1, 61}, {2, 90}})
        EXPECT_EQ(Offers().Data().at(static_cast<std::size_t>(index))->ID, shopID);
    EXPECT_FALSE(IsShown(Offer(90), "m_goSoldOut"));
    EXPECT_FALSE(IsShown(Offer(90), "m_offer/m_items"));
}

TEST_F(DungeonShop, OneOfferThatIsNotMonthlyStopsTheList)
{
    // The row is hidden, yet its Weekly limit still empties the whole list: the limit type counts
    // whether or not an offer is visible.
    AddOffer({{"ID", "90"}, {"buyLimitType", "Weekly"}, {"visible", "False"}});
    Open();
    EXPECT_FAULTS("90의 Weekly이 올바르지 않습니다.");
    EXPECT_EQ(Offers().Count(), 0);
}

}
