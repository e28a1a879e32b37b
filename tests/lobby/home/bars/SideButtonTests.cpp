/*
 * Checks the buttons at the side of the lobby's home screen: when they appear, which dots and
 * texts they show, and what a press sends. Tests put data and callbacks straight into the side
 * model, which hangs on the home screen's model, and then call a refresh or reopen the side view
 * so that it takes them up. Callbacks are mostly replaced by lambdas that record their arguments
 * in local variables. Time moves only as the tests move it, so ends and waiting times can be
 * checked to the minute.
 */
#include "engine/ui/CheckScreen.h"
#include "features/events/core/EventUserInfo.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/side/EventGroupUI.h"
#include "lobby/home/side/LobbySideUI.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "support/ScreenParts.h"
#include "user/rules/DateTimeHelper.h"

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Lives as long as the program, so event infos built on it stay valid whether or not they keep a
// reference to it.
const EventTable AnyEvent;

class SideButtons : public LobbyTest
{
protected:
    static constexpr EUIType Home = EUIType::LobbyStageUI;

    SideButtons()
    {
        // Clock and guide quest are set in the constructor, before a test starts the lobby. From
        // noon the steps of an hour or so stay within one UTC day; the subscription test crosses
        // into the next on purpose.
        lobby.Clock().SetUtcNow(engine::DateTime(2026, 3, 10, 12, 0, 0));
        lobby.notices.quest.guideQuest = UserEachQuestData::VirtualInit(31);
    }

    // These helpers look everything up again at each call, so after a new login they reach the
    // model and view in use then.
    LobbyStageUIModel& HomeModel() const { return *lobby.ModelOf<LobbyStageUIModel>(Home); }
    LobbySideUIModel& Model() const { return *HomeModel().LobbySideUIModel; }
    engine::SceneObject& Side() const { return PartOf(lobby.Screen(Home).Object(), "m_lobbySideUI"); }
    // With what the test has put into the model.
    void Reopen() const { Side().GetComponent<LobbySideUI>()->Open(HomeModel().LobbySideUIModel); }
    // Without frames, as while the window is hidden.
    void PassMinutes(double minutes)
    {
        // One jump of the clock, then two frames: what watches the time sees a single large step
        // and none of the minutes between.
        lobby.Clock().SetUtcNow(engine::Clock::UtcNow().AddMinutes(minutes));
        lobby.RunFrames(2);
    }
    // Counted from the present time, so it fits PassMinutes: an end at InMinutes(10) is over after
    // PassMinutes(11).
    static engine::DateTime InMinutes(double minutes) { return DateTimeHelper::Now().AddMinutes(minutes); }

    void AddEventGroups(int count)
    {
        for (int group = 1; group <= count; ++group) {
            // Group 2 alone gets a text for a new event, the others an empty one. Tests add the
            // rows before they start the lobby.
            lobby.content.AddRow("EventGroupTable/EventGroups",
                                 {{"ID", std::to_string(group)},
                                  {"name", "[UI_LOBBY_SIDE_EVENT_TEXT]"},
                                  {"iconName", "contents_event"},
                                  {"newEventDesc", group == 2 ? "[EVENT_GROUP_1_NAME]" : ""}});
        }
    }
};

TEST_F(SideButtons, AppearWithTheirUnlockNoticeAndSendTheirPresses)
{
    using enum EContentsType;
    // Each content locked here belongs to one of the eight buttons below, so all of them start
    // hidden.
    UnlockAllBut({Inventory, Quest, Attendance, ShopPackageTable, BattlePass, Event, Subscriptions, NormalRoulette});
    lobby.Start();
    const char* const buttons[] = {"m_btnInventory",  "m_btnQuest", "m_btnDailyAttendance", "m_btnPackage",
                                   "m_btnSeasonPass", "m_btnEvent", "m_btnSubscription",    "m_btnNormalRoulette"};
    for (const char* button : buttons)
        EXPECT_FALSE(IsShown(Side(), button)) << button;

    lobby.User().UpdateAccountExp(100'000);
    // Again the notice names one content only, but the experience given before it opens the others
    // too, and all eight buttons must appear.
    lobby->NoticeUnlock({static_cast<std::int32_t>(Subscriptions)});
    for (const char* button : buttons)
        EXPECT_TRUE(IsShown(Side(), button)) << button;
    lobby->OnClose(EUIType::ContentsUnlockUI);

    // The hot deal button needs a running deal, which is written into the model. That alone
    // changes nothing on screen, so the refresh has to follow.
    Model().PeriodHotDealAble = {true, 2, InMinutes(60), InMinutes(60)};
    Model().RefreshButtonUI();
    lobby.TakePicture("LobbyStageUI/side-buttons");
    EXPECT_THAT(engine::CheckScreen(Side()), IsEmpty());

    std::vector<ELobbySideUI> pressed;
    // Takes the place of the real handler, so the five taps leave only their order in the list.
    Model().TryOpenLobbySideUI = [&pressed](ELobbySideUI button) { pressed.push_back(button); };
    for (const char* button :
         {"m_btnInventory", "m_btnQuest", "m_btnHotDeal", "m_btnFirstPurchase", "m_btnSubscription"})
        lobby.Tap(Home, button);
    EXPECT_THAT(pressed, ElementsAre(ELobbySideUI::Inventory, ELobbySideUI::Quest, ELobbySideUI::HotDeal,
                                     ELobbySideUI::FirstPurchase, ELobbySideUI::Subscription));
    // These two are recognised by the toast they leave, so each toast is taken before the next
    // tap.
    lobby.Tap(Home, "m_btnNormalRoulette");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_CONTENTS_EVENTUNLOCK_TEXT]"));
    lobby.Tap(Home, "m_btnEvent");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_EVENT_TOASTPOPUP_CLOSE_DESC_TEXT]"));
}

TEST_F(SideButtons, TheGuideQuestFollowsItsChainAndComesBackForTheNextPlayer)
{
    lobby.Start();
    // User and model both get the quest before the update, so the view cannot find one of them
    // still at the step before.
    const auto focus = [this](const UserEachQuestData& quest) {
        lobby.User().UpdateGuideQuest(quest);
        HomeModel().FocusGuideQuest = quest;
        HomeModel().UpdateQuestState();
    };
    const std::string first = TextOf(Side(), "m_guideQuest/textDesc");
    EXPECT_THAT(first, testing::StartsWith("<color=#55fffd>"));
    EXPECT_FALSE(IsShown(Side(), "m_guideQuest/redDot"));

    // Step 32 must bring another text than step 31, and because it is rewardable, the red dot as
    // well.
    focus({32, 1, 1000, EQuestEachState::rewardable});
    EXPECT_NE(TextOf(Side(), "m_guideQuest/textDesc"), first);
    EXPECT_TRUE(IsShown(Side(), "m_guideQuest/redDot"));
    lobby.Tap(Home, "reward");
    EXPECT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));

    // With step 43 complete the box has nothing left to show and disappears.
    focus({43, 1, 1000, EQuestEachState::complete});
    EXPECT_FALSE(IsShown(Side(), "m_guideQuest"));
    EXPECT_FALSE(Model().TakeFirstOpening());

    // The steps above changed the user and the model, not the notices, which still hold quest 31.
    // The new login therefore starts the chain again, and the box returns with the first text.
    lobby.LogInAnew();
    EXPECT_TRUE(IsShown(Side(), "m_guideQuest"));
    EXPECT_EQ(TextOf(Side(), "m_guideQuest/textDesc"), first);
}

TEST_F(SideButtons, TheHotDealThrobsBeforeTheFirstEndAndGoesWithTheLast)
{
    lobby.Start();
    EXPECT_FALSE(IsShown(Side(), "m_btnHotDeal"));
    // Two deals: the first ends in 40 minutes, the last in 90. The button shows their number.
    Model().PeriodHotDealAble = {
        .able = true, .ableCount = 2, .lastAbleTime = InMinutes(90), .firstAbleTime = InMinutes(40)};
    Model().RefreshButtonUI();
    const auto throbs = [this] {
        return PartOf(Side(), "m_btnHotDeal/icon").GetComponent<engine::Animator>()->IsEnabled();
    };
    EXPECT_EQ(TextOf(Side(), "m_btnHotDeal/text"), "2");

    // After 9 minutes the first end is 31 away and the icon rests; after 11 it is 29 away and the
    // icon throbs. So the change lies at about half an hour.
    PassMinutes(9);
    EXPECT_FALSE(throbs());
    PassMinutes(2);
    EXPECT_TRUE(throbs());
    // After 89 minutes the last deal has one minute left and the button stays; after 91 it is
    // gone.
    PassMinutes(78);
    EXPECT_TRUE(IsShown(Side(), "m_btnHotDeal"));
    PassMinutes(2);
    EXPECT_FALSE(IsShown(Side(), "m_btnHotDeal"));
}

TEST_F(SideButtons, TheSeasonPassShowsItsProgressUntilItEnds)
{
    UnlockAllBut();
    lobby.Start();
    EXPECT_EQ(TextOf(Side(), "textStep"), "0");
    EXPECT_THAT(TextOf(Side(), "textStepProgress"), testing::StartsWith("0/"));
    EXPECT_FALSE(IsShown(Side(), "m_btnSeasonPass/redDot"));

    // A reference into the model, so the times set below reach it directly. The user's points
    // equal the total of the pass, which puts the step at the last one and the progress at MAX.
    BattlePassInfo& pass = Model().BattlePassInfo.at(1);
    Model().UserBattlePassDataList[1] = {.battlePassID = 1, .nowValue = pass.TotalNormalPoint};
    pass.CloseTime = InMinutes(10);
    pass.EndTime = InMinutes(20);
    Model().RefreshButtonUI();
    EXPECT_EQ(TextOf(Side(), "textStep"), std::to_string(pass.FinalNormalStep()));
    EXPECT_EQ(TextOf(Side(), "textStepProgress"), "MAX");
    EXPECT_TRUE(IsShown(Side(), "m_btnSeasonPass/redDot"));

    // After 11 minutes the pass is closed but has not ended, so the button stays. After 21 the end
    // at 20 is past and it goes.
    PassMinutes(11);
    EXPECT_TRUE(IsShown(Side(), "m_btnSeasonPass"));
    PassMinutes(10);
    EXPECT_FALSE(IsShown(Side(), "m_btnSeasonPass"));
}

TEST_F(SideButtons, AttendanceKeepsItsDotUntilTheRewardWasTaken)
{
    UnlockAllBut();
    lobby.Start();
    std::vector<bool> forced;
    // Records the flag, then answers true to the first call only, as the list has one entry just
    // then.
    Model().TryOpenAttendanceUI = [&forced](std::int32_t, bool force) {
        forced.push_back(force);
        return forced.size() == 1;
    };
    // Both refreshes ask without force and the tap asks with it, hence false, false, true. The dot
    // outlasts the tap and goes only with the update below.
    Model().RefreshButtonUI();
    Model().RefreshButtonUI();
    lobby.Tap(Home, "m_btnDailyAttendance");
    EXPECT_THAT(forced, ElementsAre(false, false, true));
    EXPECT_TRUE(IsShown(Side(), "m_btnDailyAttendance/redDot"));
    Model().UpdateDailyAttendanceRedDot();
    EXPECT_FALSE(IsShown(Side(), "m_btnDailyAttendance/redDot"));
}

TEST_F(SideButtons, SubscriptionsPaidOnAnotherDayAskOnceForTheNewDay)
{
    UnlockAllBut();
    // Both rewards carry the present time, so there is nothing to ask for at the start.
    lobby.notices.UserSubscriptionData[1] = {.subscriptionId = 1, .rewardedTime = engine::Clock::UtcNow()};
    lobby.notices.UserSubscriptionData[2] = {.subscriptionId = 2, .rewardedTime = engine::Clock::UtcNow()};
    lobby.Start();
    EXPECT_EQ(std::ranges::count(lobby.startCalls, "NoticeAfterResetTime"), 0);
    // A whole day later both subscriptions are due, yet reopening the view must lead to one call,
    // not one for each.
    PassMinutes(24 * 60);
    Reopen();
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("NoticeAfterResetTime"));
}

TEST_F(SideButtons, EventGroupsFillRowsOfFourAndANewOneIsAnnouncedOnce)
{
    UnlockAllBut();
    AddEventGroups(13);
    lobby.Start();
    std::vector<std::int32_t> groups{1, 2, 99, 4, 5}; // 99 has no row
    std::int32_t opened = 0;
    // Reads the captured list at each call, so assigning new groups further down is enough to
    // change what the view gets.
    Model().GetEventGroupList = [&groups] { return groups; };
    Model().CheckEventGroupAlert = [](std::int32_t group) { return group == 4; };
    Model().TryOpenEventUI = [&opened](std::int32_t group) { opened = group; };
    Model().RefreshButtonUI();
    lobby.TakePicture("LobbyStageUI/side-balloon");
    EXPECT_TRUE(IsShown(Side(), "m_goNewEventGroupAlert"));
    const auto shownSlots = [this] {
        return PartOf(Side(), "m_eventGroupUI").GetComponentsInChildren<EventGroupSlotUI>();
    };

    lobby.Tap(Home, "m_btnEvent");
    lobby.TakePicture("LobbyStageUI/side-events");
    const auto slots = shownSlots();
    // Group 99 is skipped, so the slots hold 1, 2, 4 and 5. The third still shares the first one's
    // parent while the fourth has another, so a new row starts there.
    ASSERT_EQ(slots.size(), 4);
    EXPECT_EQ(slots[0]->Object().Parent(), slots[2]->Object().Parent());
    EXPECT_NE(slots[0]->Object().Parent(), slots[3]->Object().Parent());
    // The third slot is group 4, the one the alert callback answers for; the fourth is group 5,
    // which the tap must report.
    EXPECT_TRUE(IsShown(slots[2]->Object(), "m_goRedDot"));
    lobby.player.Tap(slots[3]->Object());
    EXPECT_EQ(opened, 5);
    // The balloon was shown by the first refresh and the list has been opened since, so another
    // refresh must not bring it back.
    Model().RefreshButtonUI();
    EXPECT_FALSE(IsShown(Side(), "m_goNewEventGroupAlert"));

    // Thirteen groups, all with a row, must give twelve slots: the list is cut there and still has
    // to fit its layout.
    groups = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13};
    lobby->TryOpenEventGroupUI(false);
    lobby.RunFrames();
    EXPECT_EQ(shownSlots().size(), 12);
    EXPECT_THAT(engine::CheckScreen(PartOf(Side(), "m_eventGroupUI")), IsEmpty());
    // The back key closes the list and is used up by that, so the screen that asks about leaving
    // must not open.
    lobby.PressBackKey();
    EXPECT_THAT(shownSlots(), IsEmpty());
    EXPECT_FALSE(lobby.IsOpen(UIManager::EUIType::ToastEscapeUI));
}

TEST_F(SideButtons, EachEventsEndIsToldAfterTheNoticeOfTheOneBefore)
{
    lobby.Start();
    LobbySideUIModel::ByID<std::shared_ptr<const EventUserInfo>> events;
    // The minutes serve as the key too. One event is already over when the view opens and must not
    // be told at all.
    for (const int minutes : {30, 10, -5, 50})
        events[minutes] = std::make_shared<EventUserInfo>(AnyEvent, UserEventData{.endTime = InMinutes(minutes)});
    std::vector<std::function<void()>> notices;
    Model().GetEventList = [&events] { return events; };
    // Keeps the function that closes each notice, so the test decides when a notice ends.
    Model().OnEndEventNotify = [&notices](std::function<void()> close) { notices.push_back(std::move(close)); };
    Reopen();

    // After 9 minutes nothing has ended. After 11 the event of minute 10 is told, and once that
    // notice is closed, the one of minute 30 follows at minute 31.
    PassMinutes(9);
    EXPECT_THAT(notices, IsEmpty());
    PassMinutes(2);
    ASSERT_EQ(notices.size(), 1);
    notices[0]();
    PassMinutes(20);
    ASSERT_EQ(notices.size(), 2);

    // The second notice is closed only after the home screen. By minute 91 the event of minute 50
    // is over as well, but a closed screen must not tell it.
    lobby->CloseUI(Home);
    notices[1]();
    PassMinutes(60);
    EXPECT_EQ(notices.size(), 2);
}

TEST_F(SideButtons, TheMenuShowsWhatWaitsAndItsNoticeButtonCoolsDown)
{
    lobby.Start();
    std::vector<ENoticeSubUI> tabs;
    bool hasMail = false;
    Model().CheckAnyUnProcessedMail = [&hasMail] { return hasMail; };
    // Besides the tab it stores the time of opening, from which the button's waiting time is
    // counted.
    Model().OpenNoticePopup = [&](ENoticeSubUI tab, std::int32_t) {
        tabs.push_back(tab);
        lobby.Local().RegisterRecentTimeOpenNotice(engine::Clock::ToLocal(engine::Clock::UtcNow()));
    };
    bool isFirstVisit = true;
    Model().RegisterContentsJoin = [&isFirstVisit](EContentJoinType join, const CellContentsData& cell) {
        // The join is compared first, so other joins do not use up the flag. The exchange gives
        // true once and false from then on.
        if (join == EContentJoinType::Notice && std::exchange(isFirstVisit, false))
            cell.SwitchExperienceGuide(true);
    };
    EXPECT_FALSE(IsShown(Side(), "m_goSideMenuRedDot"));
    Model().ValidNotice.emplace_back();
    Model().RefreshButtonUI();
    EXPECT_TRUE(IsShown(Side(), "m_goCommonRedDotImage"));
    // Mail takes the place of the common dot on the menu button. Inside the menu, mail and notice
    // each show their own dot.
    hasMail = true;
    Model().RefreshButtonUI();
    EXPECT_TRUE(IsShown(Side(), "m_goMailRedDotImage"));
    EXPECT_FALSE(IsShown(Side(), "m_goCommonRedDotImage"));

    lobby.Tap(Home, "m_btnSideMenu");
    lobby.TakePicture("LobbyStageUI/side-menu");
    EXPECT_THAT(engine::CheckScreen(PartOf(Side(), "m_sideMenuUI")), IsEmpty());
    EXPECT_TRUE(IsShown(Side(), "m_goMailRedDot"));
    EXPECT_TRUE(IsShown(Side(), "m_goNoticeRedDot"));
    lobby.Tap(Home, "m_btnNotice");
    EXPECT_FALSE(IsShown(Side(), "m_sideMenuUI"));

    // The notice was opened a moment ago, so this tap opens nothing and the menu stays.
    lobby.Tap(Home, "m_btnSideMenu");
    lobby.Tap(Home, "m_btnNotice");
    EXPECT_TRUE(IsShown(Side(), "m_sideMenuUI"));
    // The stored opening now lies an hour ahead of the clock. That must not lock the button, so
    // the tap counts and the second tab is recorded.
    PassMinutes(-60); // the clock is set back
    lobby.Tap(Home, "m_btnNotice");
    EXPECT_THAT(tabs, ElementsAre(ENoticeSubUI::Normal, ENoticeSubUI::Event));
}

}
