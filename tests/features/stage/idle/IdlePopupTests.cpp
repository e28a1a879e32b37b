/*
 * Tests the idle reward popup, the quick idle popup and the preview by moving the clock and
 * reading what they show. Most tests write the player's state, hand in a server answer to open a
 * popup, let time pass and then compare rewards, button states and sent actions. With the
 * fixture's numbers a step is 10 minutes long and brings 120 gold and 30 experience, and the time
 * is capped at 200 minutes. The popup adds base steps by itself but has to ask the server when a
 * step brings extra rewards.
 */
#include "engine/text/Format.h"
#include "engine/ui/CheckScreen.h"
#include "features/stage/idle/IdleLobby.h"
#include "features/stage/idle/StageIdleSimplePopupUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "resources/ITextHandler.h"
#include "support/Folders.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"

#include <fstream>

using namespace Tarnwick;
using engine::TimeSpan;
using Network::OrderSend::CUserStageIdleRequest;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;
using testing::UnorderedElementsAre;
using enum EUIDisplayState;

namespace {

class IdlePopups : public LobbyTest
{
protected:
    static constexpr EUIType Idle = EUIType::StageIdleSimplePopupUI;
    static constexpr EUIType Rapid = EUIType::StageIdleRapidPopupUI;

    // Stage 1-1 is cleared. Subscription 1 gives 10 % gold, 0.5 % experience and two more quick idles.
    IdlePopups()
    {
        UnlockAllBut();
        lobby.Clock().SetUtcNow(engine::DateTime(2030, 1, 1).AddHours(6));
        lobby.notices.mainStageData[{1, 1}].clearCnt = 1;
        lobby.notices.mainStageData[{1, 2}] = UserDungeonData::Open(1, 2);
        // The shipped rows must be there before single cells are changed and rows added below.
        for (const char* table : {"StageIdleTable", "BuffBenefitTable", "SubscriptionTable", Rules})
            lobby.content.TakeShippedTable(table);
        // Amounts for one minute: 12 gold make 720 an hour and 120 a step, 3 experience make 180
        // an hour and 30 a step.
        lobby.content.SetCells("StageIdleTable", 0, {{"idleGold", "12"}, {"idleAccountExp", "3"}});
        // Buff rates count in thousandths, so 100 is 10 % and the 5 below is 0.5 %.
        lobby.content.SetCells("BuffBenefitTable", 1, {{"value", "100"}});
        lobby.content.AddRow("BuffBenefitTable", {{"ID", "91"}, {"type", "AddStageIdleExpRate"}, {"value", "5"}});
        lobby.content.AddRow("BuffBenefitTable", {{"ID", "92"}, {"type", "AddFastIdleDailyCount"}, {"value", "2"}});
        lobby.content.SetCells("SubscriptionTable", 0, {{"buffList", "[2][91][92]"}});
        SetRule("IDLE_REWARD_INTERVAL", 10);
        SetRule("IDLE_REWARD_MAXTIME", 200);
        SetRule("FASTIDLE_ADVIEW_DAILY_COUNT", 5);
    }

    // Finds the rule's row by reading the shipped CSV file, then changes the value in the test's
    // table. The rule must be in the file, and each row must take one line.
    void SetRule(const std::string& rule, int value)
    {
        std::ifstream file(ContentFolder() / "tables" / (Rules + std::string(".csv")));
        std::size_t row = 0;
        // The comma keeps a rule from matching a longer name that begins alike. The heading line
        // is counted too, hence row - 1 below.
        for (std::string line; std::getline(file, line) && !line.starts_with(rule + ",");)
            ++row;
        lobby.content.SetCells(Rules, row - 1, {{"value", std::to_string(value)}});
    }

    static engine::DateTime In(double seconds) { return DateTimeHelper::Now() + TimeSpan::FromSeconds(seconds); }
    // Negative seconds give a subscription that has already ended.
    void Subscribe(double seconds) { lobby.User().UpdateSubscriptionInfo({{1, {1, In(seconds)}}}); }
    // After the server's answer, with that much idle time.
    void OpenIdle(double minutes, const PureItemList& expected = {})
    {
        // The start time must be written before the answer, which opens the popup and counts from
        // it.
        lobby.User().UpdateStageIdleSimpleState({In(-minutes * 60)});
        AnswerExpected(true, expected);
        lobby.RunFrames();
    }
    // Hands in a successful refresh. With isOpenCase it is the answer that opens the popup;
    // without, it just brings new rewards to one that is open.
    void AnswerExpected(bool isOpenCase, const PureItemList& expected)
    {
        const auto answer = Network::NewResult<Network::OrderListen::CRefreshStageIdle>(EOrderResponse::Success);
        answer->IsOpenCase = isOpenCase;
        answer->ExpectedRewards = expected;
        lobby.master.Answer(answer);
    }
    // What was asked of the server since the last call. It gives no answer.
    std::vector<EStageIdleAction> TakeActions()
    {
        std::vector<EStageIdleAction> actions;
        // Emptying the list while reading it means that the next call sees new orders alone. An
        // order of another type makes the cast throw and so fails the test.
        for (const auto& order : std::exchange(lobby.master.sent, {}))
            actions.push_back(dynamic_cast<const CUserStageIdleRequest&>(*order).StageIdleAction);
        // The orders get no answer, and a pending one would hold back the next press.
        lobby.master.DropOrders();
        return actions;
    }
    void OpenRapid(const UserStageIdleRapidState& state)
    {
        lobby.User().UpdateStageIdleRapidState(state);
        lobby->Get<IdleLobby>().OnOpenStageIdleRapid();
        lobby.RunFrames();
    }
    // One long frame, then 0.4 seconds of normal ones in which the popup can catch up. Those count
    // too: 9.9 minutes and Pass(6) make 594 + 6.4 = 600.4 seconds, just past the first step.
    void Pass(double seconds)
    {
        lobby.RunFrame(seconds);
        lobby.RunSeconds(0.4);
    }

    engine::SceneObject& Root(EUIType screen) { return lobby.Screen(screen).Object(); }
    std::string Text(EUIType screen, std::string_view path) { return TextOf(Root(screen), path); }
    EUIDisplayState Look(EUIType screen, std::string_view button)
    {
        return PartOf(Root(screen), button).GetComponent<CorvexSDK::Legacy::UI::OxButton>()->ButtonState();
    }
    // "Currency 2 x120", and " buffed" with that mark.
    std::vector<std::string> Rewards(EUIType screen = Idle)
    {
        std::vector<std::string> shown;
        // Reads the list's data and not its widgets, so items scrolled out of view are included.
        for (const auto& [item, marks] :
             PartOf(Root(screen), "m_scrollView").GetComponent<UI::ItemSlotUIListBaseExInfo>()->Data())
            shown.push_back(engine::Format("{0} {1} x{2}{3}", item->ItemType(), ItemConvert::GetItemID(*item),
                                           item->Count(), marks.buffCount ? " buffed" : ""));
        return shown;
    }
    // The action that the press has sent, if need be after an ad, or else its toast.
    std::string Press(EUIType screen, std::string_view button)
    {
        lobby.Tap(screen, button);
        // Harmless for a button without an ad; for one with an ad, the order goes out after the ad
        // has ended.
        lobby.master.EndAd(true);
        const std::vector<EStageIdleAction> actions = TakeActions();
        return actions.empty() ? lobby.TakeToast() : engine::EnumerationText(actions.back());
    }
    void Inspect(EUIType screen, std::string_view state)
    {
        lobby.TakePicture(PictureOf(screen, state));
        EXPECT_THAT(engine::CheckScreen(Root(screen)), IsEmpty());
    }

    static constexpr const char* Rules = "GlobalRuleTable/GlobalRules";
};

TEST_F(IdlePopups, AddsEachBaseStepAndAsksTheServerAtAnExtraStep)
{
    lobby.Start();
    OpenIdle(25, {Currency(Gold, 240)});
    for (int step = 1; step <= 3; ++step) {
        // From 25 minutes the third step is 5 minutes away, the later ones 10 each. The server's
        // 240 gold stands for the first two steps; the popup adds to it and reaches 600 gold and
        // 90 experience at 50 minutes.
        Pass(step == 1 ? 300 : 600);
        EXPECT_THAT(Rewards(), UnorderedElementsAre(engine::Format("Currency 2 x{0}", 240 + 120 * step),
                                                    engine::Format("Point 1 x{0}", 30 * step)));
    }
    EXPECT_THAT(TakeActions(), IsEmpty());

    Pass(600);
    Pass(600);
    // The steps at 60 and 70 minutes add nothing by themselves and send one request between them:
    // while it is unanswered, the list stands still and no second one follows.
    EXPECT_THAT(TakeActions(), ElementsAre(EStageIdleAction::RefreshUI));
    EXPECT_THAT(Rewards(), UnorderedElementsAre("Currency 2 x600", "Point 1 x90"));

    // The answer replaces the whole list, so the 90 experience are gone, and the step at 80
    // minutes adds 120 gold and 30 experience to what the server named.
    AnswerExpected(false, {Currency(Gold, 840)});
    EXPECT_TRUE(IsShown(Root(Idle), "m_btnRun/redDot"));
    Pass(600);
    EXPECT_THAT(Rewards(), UnorderedElementsAre("Currency 2 x960", "Point 1 x30"));
}

TEST_F(IdlePopups, ClaimIsRefusedBeforeTheFirstStepAndStartsTheNextPeriod)
{
    lobby.Start();
    OpenIdle(9.9);
    EXPECT_EQ(Look(Idle, "m_btnRun"), Disable);
    EXPECT_TRUE(IsShown(Root(Idle), "m_goNoReward"));
    Inspect(Idle, "idle-empty");
    // A disabled button still takes the press and explains itself with a toast; no order is sent.
    EXPECT_EQ(Press(Idle, "m_btnRun"), lobby.Text("[UI_STAGEIDLE_REWARD_EARNINGS_EMPTY_TEXT]"));

    Pass(6);
    EXPECT_EQ(Look(Idle, "m_btnRun"), Normal);
    EXPECT_FALSE(IsShown(Root(Idle), "m_goNoReward"));
    EXPECT_EQ(Press(Idle, "m_btnRun"), "GetNormal");

    // The answer brings a new start time, the present, so the popup is back before its first step:
    // no rewards and a disabled button.
    lobby.master.Answer(Network::OrderListen::CUserStageIdleResponse::NormalSuccess({In(0)}, {Currency(Gold, 120)}));
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_THAT(Rewards(), IsEmpty());
    EXPECT_EQ(Look(Idle, "m_btnRun"), Disable);
}

TEST_F(IdlePopups, StandsStillAtTheCap)
{
    lobby.Start();
    OpenIdle(1);
    // 500 minutes are cut to the cap of 200. The popup is already open here, so this also covers a
    // second opening answer.
    OpenIdle(500);
    EXPECT_EQ(Look(Idle, "m_btnRun"), Normal);
    EXPECT_TRUE(IsShown(Root(Idle), "m_btnRun/redDot"));
    const std::string full = Text(Idle, "m_textElapsedTime");
    Pass(3600);
    EXPECT_EQ(Text(Idle, "m_textElapsedTime"), full);

    // One minute below the cap, the clock still runs; an hour later it must show the same text as
    // before and not 259 minutes. Reaching the cap asks nothing of the server.
    OpenIdle(199);
    EXPECT_NE(Text(Idle, "m_textElapsedTime"), full);
    Pass(3600);
    EXPECT_EQ(Text(Idle, "m_textElapsedTime"), full);
    EXPECT_THAT(TakeActions(), IsEmpty());
}

TEST_F(IdlePopups, BonusesShowUntilTheSubscriptionEnds)
{
    lobby.content.SetCells("StageIdleTable", 0, {{"idleGold", "7"}});
    lobby.Start();
    Subscribe(60);
    OpenIdle(125, {Currency(Gold, 800), Currency(3, 20), Currency(Gold, 40)});
    EXPECT_EQ(Text(Idle, "m_textGoldPerTime"), "420<color=#00A421>(+41)</color>/h");
    // 0.5 % of 180 is 0.9, which is cut to a whole number and shown as +0.
    EXPECT_EQ(Text(Idle, "m_textAccountExpPerTime"), "180<color=#00A421>(+0)</color>/h");
    // The two lots of gold, 800 and 40, are shown as one item. Currency 3 has no bonus and so no
    // mark.
    EXPECT_THAT(Rewards(), UnorderedElementsAre("Currency 2 x840 buffed", "Currency 3 x20"));
    Inspect(Idle, "idle");

    // The subscription ends after 60 seconds while the popup is open. The marks and bonus texts
    // go, but the amounts that the server has named stay.
    Pass(61);
    EXPECT_EQ(Text(Idle, "m_textGoldPerTime"), "420/h");
    EXPECT_THAT(Rewards(), UnorderedElementsAre("Currency 2 x840", "Currency 3 x20"));
}

TEST_F(IdlePopups, OpensForAPlayerWithoutStagesButNotWithoutATier)
{
    lobby.notices.mainStageData.clear();
    lobby.Start();
    OpenIdle(9.9);
    Pass(6);
    EXPECT_TRUE(IsShown(Root(Idle), "m_goNonValidStage"));
    // Without any cleared stage the rewards still grow by the base amounts; a notice is shown
    // beside them.
    EXPECT_THAT(Rewards(), UnorderedElementsAre("Currency 2 x120", "Point 1 x30"));
    Inspect(Idle, "idle-no-stage");

    // A cleared stage that no tier of the idle table fits. The popup must then not be open, and no
    // wait may be left that would ask the server an hour later.
    UserDungeonData unknown = UserDungeonData::Open(99, 9);
    unknown.clearCnt = 1;
    lobby.User().UpdateMainDungeonData(unknown);
    OpenIdle(25);
    EXPECT_FALSE(lobby.IsOpen(Idle));
    Pass(3600);
    EXPECT_THAT(TakeActions(), IsEmpty());
}

using IdleWithoutRules = LobbyTest;

TEST_F(IdleWithoutRules, BothPopupsOpenAndPassOverAnUnknownItem)
{
    UnlockAllBut();
    // The only rule in the table; the length of a step and the number of ads are missing.
    lobby.content.AddRow("GlobalRuleTable/GlobalRules", {{"ID", "IDLE_REWARD_MAXTIME"}, {"value", "60"}});
    lobby.standIns = {EUIType::LobbyStageUI, EUIType::LobbyBaseTopUI};
    lobby.Start();
    lobby.User().UpdateStageIdleSimpleState({DateTimeHelper::Now()});
    // Item 9999 does not exist. It has to be passed over without keeping the gold or the popups
    // from appearing.
    lobby->Get<IdleLobby>().RefreshStageIdle(true, {Currency(9999, 1), Currency(Gold, 10)});
    lobby.RunFrame(600);
    lobby.RunSeconds(0.4);
    lobby.Tap(EUIType::StageIdleSimplePopupUI, "m_btnRapid");
    lobby.RunSeconds(0.4);
    EXPECT_TRUE(lobby.IsOpen(EUIType::StageIdleRapidPopupUI));
    TakeFaults("There is no");
}

TEST_F(IdlePopups, UsedUpAdsComeBackWithTheNextDay)
{
    lobby.Start();
    lobby.Clock().SetUtcNow({2030, 1, 1, 23, 55});
    // The last ad was an hour ago, well past the cool-down, so the used-up count alone keeps the
    // dot away.
    lobby.User().UpdateStageIdleRapidState({.LastAdsTime = In(-3600), .LastAdsDayCount = 5});
    OpenIdle(5);
    EXPECT_FALSE(IsShown(Root(Idle), "m_btnRapid/redDot"));
    lobby.Tap(Idle, "m_btnRapid");
    EXPECT_THAT(Text(Rapid, "m_textAdsNoti"), HasSubstr("0/5"));
    // The ads' day changes at midnight. Both popups stay open over the change and must follow it
    // without being opened again.
    lobby.Clock().SetUtcNow(engine::DateTime(2030, 1, 2).AddSeconds(1));
    lobby.RunFrames(2);
    EXPECT_TRUE(IsShown(Root(Idle), "m_btnRapid/redDot"));
    EXPECT_THAT(Text(Rapid, "m_textAdsNoti"), HasSubstr("5/5"));
}

TEST_F(IdlePopups, ThePreviewInStepsNeedsNoServer)
{
    const EUIType preview = EUIType::StageIdlePopupUI;
    lobby.Start();
    Subscribe(9000);
    lobby.User().UpdateStageIdleSimpleState({In(-25 * 60)});
    lobby->OpenUI(preview);
    EXPECT_EQ(lobby.Screen(preview).UIType(), preview);
    // The preview shows the base rate, 12 gold times 60, although the subscription is running.
    EXPECT_EQ(Text(preview, "m_textGoldPerTime"), "720/h");
    const std::vector<std::string> first = Rewards(preview);
    EXPECT_THAT(first, UnorderedElementsAre(StartsWith("Currency 2"), StartsWith("Point 1")));

    AnswerExpected(false, {});
    // Even an answer meant to open the idle popup must neither open it here nor change the
    // preview's rewards.
    AnswerExpected(true, {});
    EXPECT_FALSE(lobby.IsOpen(Idle));
    EXPECT_EQ(Rewards(preview), first);
    // 25 and 35 minutes make 60, which is six steps of 30 experience. The idle popup would ask the
    // server at this point; the preview counts on alone.
    Pass(35 * 60);
    EXPECT_THAT(Rewards(preview), testing::Contains("Point 1 x180"));
    EXPECT_THAT(TakeActions(), IsEmpty());
    Inspect(preview, "idle-preview");
    lobby.Tap(preview, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(preview));
}

TEST_F(IdlePopups, QuickIdleByAdKeepsItsCountAndCoolDown)
{
    lobby.Start();
    // Three of five ads are used, and the last was 510 seconds ago. After Pass(30) about 540
    // seconds have gone by, still too few; after Pass(60) about 600, and the ad is free again.
    OpenRapid({.LastAdsTime = In(-510), .LastAdsDayCount = 3, .IsNotFree = true});
    EXPECT_THAT(Text(Rapid, "m_textAdsNoti"), HasSubstr("2/5"));
    EXPECT_FALSE(IsShown(Root(Rapid), "m_btnAds/icon"));
    Inspect(Rapid, "quick-idle-waiting");
    const std::string first = Text(Rapid, "m_btnAds/text");
    Pass(30);
    EXPECT_NE(Text(Rapid, "m_btnAds/text"), first);
    EXPECT_EQ(Press(Rapid, "m_btnAds"), lobby.Text("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"));

    Pass(60);
    EXPECT_TRUE(IsShown(Root(Rapid), "m_btnAds/redDot"));
    EXPECT_FALSE(IsShown(Root(Rapid), "m_btnAds/text"));
    EXPECT_EQ(Press(Rapid, "m_btnAds"), "GetRapidAdSuccess");

    // Both limits apply here, the count and the cool-down. The toast must name the count, as
    // waiting a few minutes would not help.
    OpenRapid({.LastAdsTime = In(-5), .LastAdsDayCount = 5});
    EXPECT_THAT(Text(Rapid, "m_textAdsNoti"), HasSubstr("0/5"));
    EXPECT_FALSE(IsShown(Root(Rapid), "m_btnAds/redDot"));
    EXPECT_EQ(Press(Rapid, "m_btnAds"), lobby.Text("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"));
}

TEST_F(IdlePopups, QuickIdleByCostKeepsItsCountAndPrice)
{
    lobby.Start();
    const std::string sent = "GetRapidConsume";
    const std::string usedUp = lobby.Text("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]");
    const struct
    {
        bool isNotFree;
        int used;
        int stamina;
        bool isSubscribed;
        std::string note;
        EUIDisplayState look;
        std::string answer;
    } cases[] = {
        {false, 3, 0, false, "", Normal, sent},
        {true, 2, 15, false, "Left today: 1/3", Normal, sent},
        {true, 2, 14, false, "Left today: 1/3", Disable, lobby.Text("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]")},
        {true, 3, 15, false, "Left today: 0/3", Disable, usedUp},
        {true, 4, 15, true, "Left today: 1/3<color=#00A421>(+2)</color>", Normal, sent},
        {true, 5, 15, true, "Left today: 0/3<color=#00A421>(+2)</color>", Disable, usedUp},
    };
    for (const auto& sample : cases) {
        SCOPED_TRACE(&sample - cases);
        // The cases share one player, so a subscription from an earlier case has to be ended
        // explicitly.
        Subscribe(sample.isSubscribed ? 900 : -1);
        lobby.User().UpdateStamina(RawStaminaState::DefaultData(sample.stamina));
        // Dated to the present, so that the used turns count for today.
        OpenRapid({.LastConsumeTime = In(0), .LastConsumeCount = sample.used, .IsNotFree = sample.isNotFree});
        EXPECT_EQ(Text(Rapid, "m_btnConsume/text"), sample.isNotFree ? "15" : "Free");
        EXPECT_EQ(Text(Rapid, "m_textConsumeNoti"), sample.note);
        EXPECT_EQ(Look(Rapid, "m_btnConsume"), sample.look);
        if (!sample.isNotFree)
            Inspect(Rapid, "quick-idle");
        EXPECT_EQ(Press(Rapid, "m_btnConsume"), sample.answer);
    }
}

TEST_F(IdlePopups, KoreanTextsFit)
{
    lobby.Start();
    // The language is changed before either popup opens, so both are built with Korean texts.
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    Subscribe(900);
    OpenIdle(125, {Currency(Gold, 1440)});
    Inspect(Idle, "idle-korean");
    OpenRapid({.LastAdsTime = In(-5), .LastAdsDayCount = 1, .IsNotFree = true});
    Inspect(Rapid, "quick-idle-korean");
}

TEST_F(IdlePopups, PointersFindTheirButtonsAndClosingEndsAllWaits)
{
    lobby.Start();
    Subscribe(60);
    OpenIdle(59);
    // The ad's cool-down has some 50 seconds left. With the subscription ending in 60 seconds and
    // the step at 60 minutes one minute away, three waits are running when the popups close.
    lobby.User().UpdateStageIdleRapidState({.LastAdsTime = In(-550), .LastAdsDayCount = 1});
    lobby.master.TakeCalls();
    lobby.Tap(Idle, "m_btnRapid");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("CompleteTutoGuideContents 106"));
    for (const auto& [step, screen, button, order] :
         {std::tuple(EContentsType::IntoQuickPatrol, Idle, "m_btnRapid", 30),
          std::tuple(EContentsType::TryToQuickPatrolEnergy, Rapid, "m_btnConsume", 50)}) {
        // The guide's pointer must lie on the middle of the button it speaks of, and be sorted by
        // the popup that holds it: the quick idle popup, opened later, has the higher order.
        const CellContentsData cell = lobby->GetContentsGuideCellData(step);
        ASSERT_TRUE(cell.GetCellExtra);
        EXPECT_NEAR(cell.GetCellExtra().CellPosRatioX, TestPlayer::MiddleOf(PartOf(Root(screen), button)).x, 0.01);
        EXPECT_EQ(cell.GetBelongSortingOrder(), order);
    }

    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Rapid));
    lobby.Tap(Idle, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(Idle));
    // Long enough for all three waits to run out. The step at 60 minutes would ask the server if
    // the closed popup were still counting.
    Pass(120);
    EXPECT_THAT(TakeActions(), IsEmpty());
}

}
