/*
 * Walks through the event hub and its pages: the tabs, the relay shop, the purchase of lanterns,
 * the daily quests and the trail of stages. The fixture gives currencies and quest progress, and a
 * test adds the events that it needs before it opens the hub. The tests then tap what is on the
 * screen, read the order that went out and play the server's part: they update the user's record
 * first and hand in the answer after it. Changes that come with time are made by setting the clock
 * and running two frames.
 */
#include "engine/ui/lists/ListView.h"
#include "features/events/EventHubTest.h"
#include "features/events/hub/EventTabSlotUI.h"
#include "features/events/hub/LobbyEventUIModel.h"
#include "features/events/shops/RelayShopSlotUI.h"
#include "features/events/stages/EventStageSlotUI.h"
#include "net/orders/EventOrders.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/ShopOrders.h"
#include "net/orders/ShopResults.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using engine::DateTime;
using Network::OrderListen::CPurchaseResetCurrencyResponse;
using Network::OrderListen::CShopProductResponse;
using Network::OrderSend::CNotiRefreshEndEventRequest;
using Network::OrderSend::CPurchaseResetCurrencyRequest;
using Network::OrderSend::CQuestRewardRequest;
using Network::OrderSend::CShopProductRequest;
using testing::IsEmpty;

constexpr std::int32_t Quests = 1;
constexpr std::int32_t Calendar = 20001;
constexpr std::int32_t Pedlar = 20002;
constexpr std::int32_t CandyStall = 20008;
constexpr std::int32_t Trail = 20009;
constexpr std::int32_t Lantern = 6;
constexpr std::int32_t Candy = 7;

class EventHub : public EventHubTest
{
protected:
    EventHub()
    {
        lobby.notices.gem = 500;
        Own(Lantern, 3);
        Own(Candy, 120);
        lobby.notices.eventQuest[61] = {61, 2, 5, EQuestEachState::proceeding};
    }

    std::shared_ptr<UI::LobbyEventUIModel> Hub() const { return lobby->OpenModel<UI::LobbyEventUIModel>(); }
    // By its place in the strip.
    void TapTab(std::size_t place)
    {
        // Places count from 0, and at() throws if the strip has fewer tabs than the test believes.
        lobby.player.Tap(
            lobby.Screen(screen).Object().GetComponentsInChildren<UI::EventTabSlotUI>().at(place)->Object());
        lobby.RunSeconds(0.5);
    }
    // Moving the clock alone changes nothing on the screen; the frames after it let the pages see
    // the new time.
    void PassTo(DateTime time)
    {
        lobby.Clock().SetUtcNow(time);
        lobby.RunFrames(2);
    }
};

TEST_F(EventHub, EachTabLeadsToItsPage)
{
    // The tabs stand in the order of these three, so place 1 is the relay shop and place 2 the
    // currency shop.
    for (const std::int32_t eventID : {Quests, Pedlar, CandyStall})
        Run(eventID, Start.AddDays(20));
    lobby.notices.shopEventRelayShopData[Pedlar] = {.ShopID = Pedlar, .TotalBuyCount = 2};
    OpenHub();
    Look(screen, "quests");
    // The 3 is the count of lanterns from the fixture, and the 120 further down that of candies,
    // which shows that each page reads its own currency.
    EXPECT_EQ(Shown("m_textCurrency"), "3");
    TapTab(1);
    Look(screen, "relay-shop");
    TapTab(2);
    Look(screen, "currency-shop");
    EXPECT_EQ(Shown("m_textConsume"), "120");
}

TEST_F(EventHub, TheRelayShopStampsWhatWasBoughtAndGoesOn)
{
    Run(Pedlar, Start.AddDays(20));
    lobby.notices.shopEventRelayShopData[Pedlar] = {.ShopID = Pedlar, .TotalBuyCount = 2};
    OpenHub();
    // Two pieces are bought already, so the second slot, at place 1, belongs to them and answers
    // with a toast.
    lobby.player.Tap(lobby.Screen(screen).Object().GetComponentsInChildren<UI::RelayShopSlotUI>().at(1)->Object());
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_SHOP_POPUP_BUY_LIMIT_NOTI_TEXT]"));
    const auto page = lobby->Get<EventHubLobby>().FocusedPage<UI::EventRelayShopUIModel>();
    ASSERT_NE(page, nullptr);
    // Asks the page's model to buy, without a tap on the slot.
    page->TryShopProduct(Pedlar);
    EXPECT_EQ(lobby.master.Sent<CShopProductRequest>().ShopID, Pedlar);

    // The new count goes into the user's record before the answer, because the answer names the
    // shop but not how much was bought.
    lobby.User().UpdateShopEventRelay({{.ShopID = Pedlar, .TotalBuyCount = 3}});
    auto bought = std::make_shared<CShopProductResponse>();
    bought->ResponseCode = EOrderResponse::Success;
    bought->ShopID = Pedlar;
    lobby.master.Answer(bought);
    lobby.RunFrames(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::BlockUI)); // nothing can be pressed meanwhile
    // The picture is taken while the stamp is shown and the screen still blocked; a second later
    // the block must be gone.
    lobby.RunSeconds(1.2);
    Look(screen, "relay-shop-bought");
    lobby.RunSeconds(1);
    EXPECT_FALSE(lobby.IsOpen(EUIType::BlockUI));
}

TEST_F(EventHub, AnEndIsToldOnceAndTheLastOneLeadsHome)
{
    // The hub opens at 11:00, so the quests end at 12:00 and the candy stall one minute later.
    const DateTime noon = Start.AddHours(1);
    Run(Quests, noon);
    Run(CandyStall, noon.AddMinutes(1));
    OpenHub();
    // One second before the end both events are listed; one tick after it a single one is left.
    PassTo(noon.AddSeconds(-1));
    EXPECT_EQ(Hub()->UserEventInfo.size(), 2);
    PassTo(noon + engine::TimeSpan(1));
    EXPECT_EQ(Hub()->UserEventInfo.size(), 1);
    EXPECT_TRUE(lobby.IsOpen(EUIType::SelectPopupUI));
    // The page of the quests has gone, and the hub has moved to the candy stall, which shows its
    // 120 candies.
    EXPECT_EQ(Shown("m_textConsume"), "120");
    // Shut here, so that the popup pressed at the end can only be the one for the second event.
    lobby->CloseUI(EUIType::SelectPopupUI);

    // Now the last event is over too, and the hub closes itself and gives way to the stage screen.
    PassTo(noon.AddMinutes(10));
    EXPECT_FAULTS("이벤트 그룹"); // there is none left to list
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
    lobby.Tap(EUIType::SelectPopupUI, "m_buttonOk");
    EXPECT_TRUE(lobby.master.Sent<CNotiRefreshEndEventRequest>().ID() != Network::EOrderID::None);
    EXPECT_FALSE(lobby.IsOpen(EUIType::SelectPopupUI));
}

TEST_F(EventHub, LanternsAreBoughtForGemsOrThreeAdvertsADay)
{
    Run(Quests, Start.AddDays(20));
    OpenHub();
    Press("btnOnce/m_items");
    EXPECT_EQ(lobby.master.Sent<CPurchaseResetCurrencyRequest>().purchaseAction, EPurchaseAction::BuyOnce);
    // The purchase for gems is dropped without an answer, so that it does not stand in the way of
    // the advert.
    lobby.master.DropOrders();

    Press("btnAd/m_ad");
    // The order goes out after the advert has been watched to its end, not at the press.
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CPurchaseResetCurrencyRequest>().purchaseAction, EPurchaseAction::BuyAdSuccess);
    auto bought = std::make_shared<CPurchaseResetCurrencyResponse>();
    bought->ResponseCode = EOrderResponse::Success;
    bought->EventID = Quests;
    // Three adverts are used up as of now, which leaves 0 of 3 on the button, and the next press
    // brings a toast.
    bought->UserData = UserEventRelayQuestData{Quests, 3, DateTimeHelper::Now()};
    lobby.master.Answer(bought);
    lobby.RunFrames(2);
    EXPECT_EQ(Shown("textAdCount"), "0/3");
    Press("btnAd/m_ad");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"));
    // One second past midnight the count is back at 3 of 3. No answer came in between, so the page
    // works it out from the time of the last advert.
    PassTo(Start.Date().AddDays(1).AddSeconds(1));
    EXPECT_EQ(Shown("textAdCount"), "3/3");
}

TEST_F(EventHub, EachDayBringsItsQuestsAndWhatWasMissedExpires)
{
    Run(Calendar, Start.AddDays(20));
    // With the start moved back by a day, today is the second day and the third one is still to
    // come.
    lobby.notices.eventData[Calendar].startTime = Start.AddDays(-1);
    lobby.notices.eventQuest[20120] = {20120, 1, 600, EQuestEachState::proceeding}; // the headline
    lobby.notices.eventQuest[20121] = {20121, 1, 1, EQuestEachState::proceeding};
    lobby.notices.eventQuest[20122] = {20122, 1, 2, EQuestEachState::rewardable};
    lobby.notices.eventQuest[20123] = {20123, 1, 2, EQuestEachState::complete};
    // A quest of the third day, ready for its reward before that day has opened.
    lobby.notices.eventQuest[20131] = {20131, 1, 4, EQuestEachState::rewardable};
    OpenHub();
    Look(screen, "daily-quests");
    // The progress of 600 is shown cut to the goal of 500. It also pays out below, although the
    // state still says that the quest goes on.
    EXPECT_EQ(Shown("textProgress"), "500/500") << "the second day is the latest";
    Press("rewardSlotUI");
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuestID, 20120);
    lobby.master.DropOrders();

    // Looks the first line up afresh at each call, since changing the day or the time can redraw
    // the list. The return type is written out so that the object itself comes back and not a
    // copy.
    const auto first = [this]() -> engine::SceneObject& {
        return PartOf(lobby.Screen(screen).Object(), "scrollView")
            .GetComponent<engine::ListView>()
            ->HolderOf(0)
            ->Root();
    };
    Press("Day3");
    lobby.RunFrames(2);
    Look(screen, "daily-quests-locked");
    // The button stays hidden despite the rewardable state, until midnight opens the day.
    EXPECT_FALSE(PartOf(first(), "m_rewardButton").IsActive());
    PassTo(Start.Date().AddDays(1).AddSeconds(1));
    EXPECT_TRUE(PartOf(first(), "m_rewardButton").IsActive()) << "the day has begun";

    Press("Day2");
    // Run ends the tasks a day before the event, at 19 days of the 20. One second later the hub is
    // still open, but what was not done has expired.
    PassTo(Start.AddDays(19).AddSeconds(1));
    lobby.RunFrames(2);
    Look(screen, "daily-quests-expired");
    Press("m_btnOpenPos0RewardList");
    lobby.RunFrames(2);
    Look(EUIType::DailyQuestDetailUI, "week");
}

TEST_F(EventHub, AVictoryOpensTheNextStageOfTheTrail)
{
    Run(Trail, Start.AddDays(20));
    // The first stage was cleared at grade 2 and rewarded up to grade 1. Having been cleared, it
    // opens the second.
    lobby.notices.eventStageData[{1, 1}] = {.groupLv = 1,
                                            .stepLv = 1,
                                            .playCnt = 1,
                                            .clearCnt = 1,
                                            .clearGrade = 2,
                                            .rewardedGrade = 1,
                                            .bestPlayTime = engine::TimeSpan::FromSeconds(95)};
    OpenHub();
    Look(screen, "stages");
    const auto cards = lobby.Screen(screen).Object().GetComponentsInChildren<UI::EventStageSlotUI>();
    // Uses the cards gathered above by their place, so the page must not be rebuilt between the
    // presses. It taps the button inside the named part, not the part itself.
    const auto press = [&](std::size_t card, std::string_view part) {
        lobby.player.Tap(*PartOf(cards.at(card)->Object(), part).GetComponentInChildren<engine::Button>());
        lobby.RunFrames(2);
    };
    press(0, "m_btnStar");
    Look(EUIType::HardModeMissionToolTipPopupUI, "event-stage");
    lobby.PressBackKey();
    press(1, "m_btnStart");
    EXPECT_EQ(lobby.master.TakeCalls().back(), "EnterStage 7 1 2 0 1");
}

}
