/*
 * Checks the list of event dungeons and its popup in a lobby without battles, where an entry shows
 * up as an "EnterStage" call. Tests change the mode table, keys, ads or records first and then
 * call Open; later they move the clock or update the user and look at the cards again. The
 * subjects are what a card shows, when the day's reset refills it, and which questions or refusals
 * come before an entry.
 */
#include "features/stage/dungeons/DungeonsTest.h"
#include "features/stage/dungeons/EventDungeonLobby.h"
#include "features/stage/dungeons/EventDungeonSlotUI.h"
#include "screens/widgets/items/ItemSlotLists.h"

using namespace Tarnwick;
using namespace testing;

namespace {

constexpr std::int32_t GoldRush = 60101;
constexpr std::int32_t Defence = 40101;
constexpr std::int32_t GoldRushKey = 7001;

class DungeonModes : public DungeonsTest
{
protected:
    void Open() { DungeonsTest::Open(LobbySubUI::EventDungeonMode, noon); }
    void Reopen()
    {
        lobby->OpenSubUI(LobbySubUI::EventDungeonMode, nullptr, true);
        lobby.RunFrames(2);
    }
    UI::EventDungeonSlotUIList& Cards() { return ListOf<UI::EventDungeonSlotUIList>(Modes); }
    engine::SceneObject& Card(std::int32_t index) { return Cards().WidgetAt(index)->Object(); }

    void HoldKeys(std::int32_t count, DateTime changed)
    {
        // The brackets create the entry if there is none. It goes into the notices, so it has to
        // be set before Open.
        UserItemKeyData& keys = lobby.notices.keyItems[GoldRushKey];
        keys.ItemID = GoldRushKey;
        keys.Count = count;
        keys.UpdateTime = changed;
    }
    void SetSeason(std::size_t row, const SampleStage::Cells& cells)
    {
        // exchange returns the former value, so the shipped table is taken only at the first call
        // and the cells changed by earlier calls stay.
        if (!std::exchange(m_hasSeasons, true))
            lobby.content.TakeShippedTable("EventDungeonModeTable");
        lobby.content.SetCells("EventDungeonModeTable", row, cells);
    }

private:
    bool m_hasSeasons = false;
};

TEST_F(DungeonModes, ShowsTheRunningModesAndTheDaysCoins)
{
    Open();
    ASSERT_EQ(Cards().Count(), 3);
    EXPECT_THAT(ShownTexts(Card(0)), UnorderedElementsAre("Gold mine", "2 / 2", "Enter", "New"));
    // The player has level 2, so this mode is listed but locked.
    EXPECT_THAT(ShownTexts(Card(2)), Contains("From account level 6"));
    EXPECT_TRUE(IsShown(Card(0), "m_goEnterRedDot") && !IsShown(Card(2), "m_goEnterRedDot"));
    EXPECT_EQ(TextOf(Root(Modes), "m_textCoin"), "120 / 500");
    EXPECT_EQ(TextOf(Root(Modes), "m_textConsume"), "1,250");
    EXPECT_FALSE(IsShown(Root(Modes), "m_warningBubble"));
    // The modes that were unlocked when first shown are remembered locally, which is why "New" is
    // gone after reopening.
    EXPECT_THAT(lobby.Local().GetUnlockEventDungeon(), UnorderedElementsAre(GoldRush, Defence));
    EXPECT_TRUE(lobby->GetItemExperienceGuideCellData(EItemExperienceGuide::EventCoin).GetCellExtra);
    Look(Modes, "keys");

    Tap(Card(2), "m_btnEnter");
    EXPECT_FALSE(lobby.IsOpen(Select)) << "it is locked";
    Reopen();
    EXPECT_FALSE(IsShown(Card(0), "goNew")) << "once a season";
    Tap(Card(2), "m_btnHelp");
    EXPECT_TRUE(lobby.IsOpen(EUIType::HelpCenterPopupUI)) << "also for a locked one";
}

TEST_F(DungeonModes, ASubscriptionRaisesTheLimitAtOnce)
{
    lobby.content.TakeShippedTable("BuffBenefitTable");
    // The benefit adds 100 to the daily limit of 500, which gives the 600 below.
    lobby.content.SetCells("BuffBenefitTable", 1, {{"type", "AddEventModePointLimit"}, {"value", "100"}});
    Open();
    lobby.User().UpdateSubscriptionInfo({{1, {.subscriptionId = 1, .endTime = noon.AddDays(3)}}});
    // Changing the subscription alone does not redraw the open screen; this call brings the new
    // limit to it.
    lobby->Get<EventDungeonLobby>().RefreshEventDungeonBuffs();
    EXPECT_EQ(TextOf(Root(Modes), "m_textCoin"), "120 / <color=#00A421>600</color>");
    EXPECT_TRUE(IsShown(Root(Modes), "m_goCoinBuff"));
}

TEST_F(DungeonModes, TheResetRefillsTheKeysAndEmptiesTheGauge)
{
    HoldKeys(1, noon);
    Open();
    // The popup stays open through the reset, so that its key count is checked along with the
    // card's.
    Tap(Card(0), "m_btnEnter");
    // One second of frames leads to 4:59:51, still before the reset at five, so the single key and
    // the old day must remain.
    JumpTo({2030, 6, 16, 4, 59, 50});
    EXPECT_EQ(TextOf(Card(0), "m_textKey"), "<color=#E03155>1</color> / 2");
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());

    JumpTo({2030, 6, 16, 5});
    EXPECT_THAT(lobby.master.TakeCalls(), Contains("NoticeAfterResetTime"));
    EXPECT_EQ(TextOf(Card(0), "m_textKey"), "2 / 2");
    EXPECT_EQ(TextOf(Root(Select), "m_textKey"), "2 / 2");
    EXPECT_EQ(TextOf(Root(Modes), "m_textCoin"), "0 / 500");

    // The login cookie still bears noon of the 15th, so opening the screen on the next game day
    // asks the server again.
    JumpTo({2030, 6, 16, 9});
    Reopen();
    EXPECT_THAT(lobby.master.TakeCalls(), Contains("NoticeAfterResetTime")) << "the login was yesterday";
}

TEST_F(DungeonModes, AModeThatEndsLeavesTheListAndCannotBeEntered)
{
    // At noon the first mode has an hour left and the third begins only in two, so two cards are
    // shown. At 13:00:01 only the second remains.
    SetSeason(0, {{"endTime", "2030-06-15 13:00"}});
    SetSeason(2, {{"startTime", "2030-06-15 14:00"}});
    Open();
    ASSERT_EQ(Cards().Count(), 2);
    Tap(Card(0), "m_btnEnter");

    JumpTo({2030, 6, 15, 13, 0, 1});
    EXPECT_EQ(Cards().Count(), 1);
    EXPECT_FALSE(IsShown(Root(Select), "m_goEnterRedDot"));
    // The popup was opened while the mode still ran. Its button must check the period again when
    // pressed.
    lobby.Tap(Select, "m_btnEnter");
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());

    lobby->Get<EventDungeonLobby>().OpenEventDungeonModeSelect(GoldRush);
    EXPECT_FALSE(lobby.IsOpen(Select));
}

TEST_F(DungeonModes, ALockedModeNamesTheStageThatOpensIt)
{
    // 10604 is read as group 6, step 4, and appears as "6-4".
    SetSeason(2, {{"conditionType", "ClearDungeonID"}, {"conditionValue", "10604"}});
    Open();
    EXPECT_THAT(ShownTexts(Card(2)), Contains("After stage 6-4"));
}

TEST_F(DungeonModes, WithoutKeysACardOffersAdsWhileThereAreAny)
{
    // One ad was watched at 11:59:30, only 30 seconds before the screen opens, so the next one is
    // refused for now.
    lobby.notices.eventDungeonModeAds[GoldRush] = {GoldRush, 1, {2030, 6, 29, 11, 59, 30}};
    const DateTime late(2030, 6, 29, 12);
    HoldKeys(0, late);
    // Two ads are the day's limit. These were watched an hour ago, so it is the count and not the
    // wait that refuses here.
    lobby.notices.eventDungeonModeAds[80101] = {80101, 2, late.AddHours(-1)};
    // Lowering the required level to 1 unlocks the third card for this player of level 2.
    SetSeason(2, {{"conditionValue", "1"}});
    DungeonsTest::Open(LobbySubUI::EventDungeonMode, late);
    // From noon on the 29th there are 12 hours to midnight, 24 for the 30th and 5 more until the
    // game day begins on 1 July: 41.
    EXPECT_TRUE(IsShown(Root(Modes), "m_warningBubble")) << "the shop's month ends in 41 hours";
    Look(Modes, "ads");

    Tap(Card(0), "m_btnEnterAds");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"));
    Tap(Card(2), "m_btnEnter");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_DAILYCOUNT_NOTI_TEXT]"));
    EXPECT_FALSE(lobby.IsOpen(Select));

    EXPECT_EQ(TextOf(Card(1), "m_textAdsCount"), "2 / 2") << "no record is no ad watched";
    Tap(Card(1), "m_btnEnterAds");
    lobby.Tap(Select, "m_btnEnterAds");
    // The fourth number is 1 for an entry by ad; entries by key in the other tests have 0 there.
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("EnterStage 3 1 1 1 1"));
    lobby.Tap(Select, "m_btnClose");

    // With the second of frames in JumpTo, about 62 seconds have passed since the ad, and the
    // popup offers another.
    JumpTo(late.AddSeconds(31));
    EXPECT_FALSE(IsShown(Card(0), "m_btnEnterAds"));
    Tap(Card(0), "m_btnEnter");
    EXPECT_TRUE(IsShown(Root(Select), "m_btnEnterAds"));
    EXPECT_EQ(TextOf(Root(Select), "m_textAdsCount"), "<color=#E03155>1</color> / 2");
    lobby.RunSeconds(3);
    Look(Select, "ads");
}

TEST_F(DungeonModes, ThePopupShowsRewardsAndTheBestRecord)
{
    // The two values differ in each record, so the text shows which one is read: the second popup
    // displays 7 and not 99.
    lobby.notices.goldRushStageData[{1, 1}] = {.groupLv = 1, .stepLv = 1, .nonClearWaveValue = 9, .recordValue = 1};
    lobby.notices.defenseStageData[{1, 1}] = {.groupLv = 1, .stepLv = 1, .nonClearWaveValue = 7, .recordValue = 99};
    Open();
    Tap(Card(0), "m_btnEnter");
    EXPECT_THAT(ShownTexts(Root(Select)), IsSupersetOf({"Most kills", "No record yet"}));
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Select));

    Tap(Card(1), "m_btnEnter");
    EXPECT_THAT(ShownTexts(Root(Select)),
                UnorderedElementsAre("Portal of the glade", "Waves", "7", "Possible rewards", "2 / 2", "Enter"));
    EXPECT_EQ(ListOf<UI::ItemSlotUIListBaseExInfo>(Select).Count(), 3) << "stones, coins, and the gold only once";
    Look(Select, "keys");
    lobby.Tap(Select, "m_btnEnter");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("EnterStage 3 1 1 0 1"));
}

TEST_F(DungeonModes, EntryAsksFirstOnceTodaysCoinsAreGathered)
{
    Open();
    const struct
    {
        std::int32_t harvest;
        DateTime when;
        bool asks;
    } cases[] = {{499, noon, false}, {500, noon, true}, {600, noon, true}, {500, {2030, 6, 15, 4, 59}, false}};
    // 499 is below the limit of 500 and asks nothing, while 500 and 600 do ask. The last case has
    // 500 too, but from 4:59, before the game day began at five, so those coins are yesterday's.
    for (const auto& sample : cases) {
        SCOPED_TRACE(sample.harvest);
        lobby.User().UpdateEventDungeonMode({.updateTime = sample.when, .harvestAmount = sample.harvest});
        lobby->Get<EventDungeonLobby>().OpenEventDungeonModeSelect(GoldRush);
        lobby.RunFrames(2);
        lobby.Tap(Select, "m_btnEnter");
        // A fatal check, because the steps that follow depend on whether the question is open.
        ASSERT_EQ(lobby.IsOpen(Question), sample.asks);
        if (sample.asks) {
            EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
            lobby.RunFrames(2);
            lobby.Tap(Question, "m_buttonOk");
        }
        // Whether asked or not, each case must end in exactly one entry by key.
        EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("EnterStage 6 1 1 0 1"));
    }
}

TEST_F(DungeonModes, TheQualityQuestionFollowsThatAboutTheCoins)
{
    lobby.notices.eventDungeonMode.harvestAmount = 500;
    Open();
    SettingData settings = lobby.Local().GetSettingData();
    settings.QualityType = EQualityType::High;
    lobby.Local().RegisterSettingData(settings);
    lobby.Local().RegisterAverageFPS(20);
    Tap(Card(0), "m_btnEnter");
    Tap(Root(Select), "m_btnEnter");
    Tap(Root(Question), "m_buttonOk");
    // Both questions use the same popup type, so it must be open again after the first was
    // answered. "No" turns down the lower quality, not the entry.
    ASSERT_TRUE(lobby.IsOpen(Question));
    Tap(Root(Question), "m_buttonNo");
    EXPECT_THAT(lobby.master.TakeCalls(), ElementsAre("EnterStage 6 1 1 0 1"));
}

TEST_F(DungeonModes, WrongRowsCostLinesAndLeaveTheScreenUsable)
{
    SetSeason(0, {{"ID", "10101"}}); // a main stage, which costs stamina
    SetSeason(1, {{"ID", "999"}});
    // This text is no date, so the row has no valid period and the list of three shrinks to two.
    SetSeason(2, {{"endTime", "soon"}});
    Open();
    EXPECT_EQ(Cards().Count(), 2);
    // Besides the three changed rows, 5 is asked for, which is in none of them. A popup may or may
    // not open, but no call to enter may follow.
    for (const std::int32_t modeID : {10101, 999, 80101, 5}) {
        lobby->Get<EventDungeonLobby>().OpenEventDungeonModeSelect(modeID);
        lobby.RunFrames(2);
        if (lobby.IsOpen(Select))
            lobby.Tap(Select, "m_btnEnter");
    }
    EXPECT_THAT(lobby.master.TakeCalls(), IsEmpty());
    // Each wrong value must have left a line in the log. Taking the lines out also keeps them from
    // failing the test as warnings.
    for (const char* line :
         {"999가 유효하지", "MainStage이 올바르지", "no valid period", "5가 올바르지", "1가 유효하지"})
        EXPECT_THAT(TakeFaults(line), Not(IsEmpty())) << line;
}

}
