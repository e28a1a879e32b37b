/*
 * Tests the season pass and the pass of an event: claiming rewards, the bonus after the last step,
 * buying points, selling the extra lanes and closing in time. Record writes the pass into the
 * notices that the lobby starts from, and the tests then tap rows of the step list. After the
 * start a changed record reaches the lobby through UpdateBattlePassInfo, and PayClaim sends it
 * ahead of the answer. The clock is set by hand, because countdowns, advert waits and closing all
 * depend on it.
 */
#include "engine/ui/lists/ListView.h"
#include "features/events/hub/EventHubLobby.h"
#include "features/passes/PassLobby.h"
#include "gamedesign/tables/EShortCutEx.h"
#include "lobby/core/Interests.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "net/orders/EOrderResponse.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "net/orders/ShopOrders.h"
#include "support/game/Belongings.h"

namespace {

using namespace Tarnwick;
using engine::DateTime;
using Network::OrderListen::CBattlePassAdViewResponse;
using Network::OrderListen::CBattlePassRewardResponse;
using Network::OrderSend::CBattlePassAdViewRequest;
using Network::OrderSend::CBattlePassJumpStepRequest;
using Network::OrderSend::CBattlePassRewardRequest;
using Network::OrderSend::CShopProductIAPSafeCheckRequest;

constexpr std::int32_t Season = 1;
constexpr std::int32_t Festival = 20013;

class Passes : public LobbyTest
{
protected:
    Passes()
    {
        screen = EUIType::SeasonPassUI;
        UnlockAllBut();
        // Now is declared below but is set by its own initialiser before this body runs, so it can
        // be used here.
        lobby.Clock().SetUtcNow(Now);
        lobby.notices.gem = 120;
    }

    UserBattlePassData& Record(std::int32_t passID)
    {
        // The entry is made if it is missing. A test that assigns a whole record to the reference
        // replaces the ID as well and has to give it again. Once the lobby runs, a write here
        // changes the notice alone, until it is handed to UpdateBattlePassInfo.
        UserBattlePassData& record = lobby.notices.battlePassData[passID];
        record.battlePassID = passID;
        return record;
    }
    void OpenSeason()
    {
        lobby.Start();
        lobby->OpenSubUI(LobbySubUI::SeasonPass);
        lobby.RunSeconds(0.5);
    }
    engine::ListView& Steps() const
    {
        return *PartOf(lobby.Screen(screen).Object(), "m_slotList").GetComponent<engine::ListView>();
    }
    void TapInRow(std::int32_t row, std::string_view part)
    {
        // In the season's list the row number is the step number, and row 31 after the last of the
        // 30 steps holds the bonus. The row has to be in sight, since its holder is used without a
        // check.
        lobby.player.Tap(PartOf(Steps().HolderOf(row)->Root(), part));
    }
    // The steps, of those in sight, whose reward in that lane waits for a press.
    std::vector<std::int32_t> ToClaim(std::string_view lane) const
    {
        std::vector<std::int32_t> steps;
        for (std::int32_t step = 1; step <= 7; ++step) {
            // A row out of sight may have no holder and is passed over, so a missing step means
            // either that nothing is due or that it is not in sight. Steps beyond 7 are not looked
            // at.
            const auto holder = Steps().HolderOf(step);
            if (holder != nullptr && IsShown(holder->Root(), std::string(lane) + "/goGet"))
                steps.push_back(step);
        }
        return steps;
    }
    // As the server does: the notice comes before the answer.
    void PayClaim(const UserBattlePassData& after)
    {
        lobby.User().UpdateBattlePassInfo({{after.battlePassID, after}});
        // Refreshing between the notice and the answer checks that a quest's update does not spoil
        // the claim under way.
        lobby->UpdateQuestUI(); // a quest counts what is paid
        const auto answer = std::make_shared<CBattlePassRewardResponse>();
        answer->ResponseCode = EOrderResponse::Success;
        answer->PassID = after.battlePassID;
        answer->ResultItems = {Currency(Gold, 300)};
        lobby.master.Answer(answer);
    }

    const DateTime Now{2026, 3, 10, 12, 0, 0};
};

TEST_F(Passes, OnePressClaimsAllAndTheListRunsOverTheSteps)
{
    UserBattlePassData& record = Record(Season);
    // At 100 points a step, 520 points reach step 5 with 20 towards the next. The default lane is
    // paid up to 3, which leaves 4 and 5, and the gold lane up to 1, which leaves 2 to 5. The
    // prism lane is not active and offers nothing.
    record = {
        .battlePassID = Season, .nowValue = 520, .rewardedStep = 3, .rewardedGoldStep = 1, .activateGoldPass = true};
    OpenSeason();
    Look(screen, "to-claim");
    EXPECT_EQ(Shown("m_textFocusStep"), "5");
    EXPECT_EQ(Shown("m_textFocusStepValue"), "20/100");
    EXPECT_THAT(ToClaim("m_defaultReward"), testing::ElementsAre(4, 5));
    EXPECT_THAT(ToClaim("m_goldReward"), testing::ElementsAre(2, 3, 4, 5));
    EXPECT_THAT(ToClaim("m_prismReward"), testing::IsEmpty());
    TapInRow(4, "m_defaultReward/reward");
    EXPECT_FALSE(lobby.master.Sent<CBattlePassRewardRequest>().IsBonusCase);

    // One press on step 4 pays both lanes up to step 5, so both counters move in a single record.
    record.rewardedStep = record.rewardedGoldStep = 5;
    PayClaim(record);
    const auto pause = lobby.ModelOf<UI::DelayVoidPopupUIModel>(EUIType::DelayVoidPopupUI);
    ASSERT_NE(pause, nullptr);
    EXPECT_DOUBLE_EQ(pause->Delay.TotalSeconds(), 1);
    // 0.4 s is still within the pause of one second, so the results must not be there yet. With
    // the next 0.8 s it makes 1.2 s, and they are.
    lobby.RunSeconds(0.4);
    lobby.TakePicture("SeasonPassUI/claimed");
    EXPECT_FALSE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(0.8);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    EXPECT_GT(Steps().Speed(), 0) << "it runs for two seconds";
    // This makes 2.2 s since the answer, just past the two seconds for which the list runs.
    lobby.RunSeconds(1);
    EXPECT_EQ(Steps().Speed(), 0);
}

TEST_F(Passes, TheSeasonCountsDownToTheEndOfItsMonth)
{
    lobby.Clock().SetUtcNow({2026, 3, 31, 23, 59, 50});
    OpenSeason();
    EXPECT_EQ(Shown("m_textRemainTime"), "Closes in 10 s");
    Look(screen, "last-seconds");
    // Eleven seconds carry the clock just over midnight into 1 April. April has 30 days, so a
    // little under 30 days remain, shown as 29 d 23 h.
    lobby.RunSeconds(11);
    EXPECT_EQ(Shown("m_textRemainTime"), "Closes in 29 d 23 h");
    Look(screen, "next-month");
}

TEST_F(Passes, APictureLeadsToTheNextGreatReward)
{
    OpenSeason();
    // Row 11 is set against the far end of the view, so that row 12 has yet to come into sight
    // when the picture is tapped.
    Steps().ScrollTo(11, {.viewport = 1, .point = 1});
    lobby.RunFrames(2);
    lobby.player.Tap(PartOf(lobby.Screen(screen).Object(), "m_itemSlotNextHighlight"));
    lobby.RunSeconds(0.5);
    const engine::ListHolder* next = Steps().HolderOf(12);
    ASSERT_NE(next, nullptr);
    // A holder may exist for a row just past the edge, so its centre has to lie within the list to
    // prove that the row was brought into view.
    EXPECT_TRUE(Steps().GetRect().Contains(engine::LayoutRect::Of(next->Root())->WorldBounds().Center()));
}

TEST_F(Passes, ABonusPaysWithoutAnyEffect)
{
    UserBattlePassData& record = Record(Season);
    // All 30 steps are paid, so the one thing left to claim is the bonus in row 31.
    record = {.battlePassID = Season, .nowValue = 3120, .rewardedStep = 30};
    OpenSeason();
    lobby.RunSeconds(0.5);
    Look(screen, "bonus");
    EXPECT_EQ(Shown("m_textFocusStepValue"), lobby.Text("[UI_BATTLEPASS_POINT_MAX_TEXT]"));
    TapInRow(31, "btnBonusReward");
    EXPECT_TRUE(lobby.master.Sent<CBattlePassRewardRequest>().IsBonusCase);
    record.bonusRewardedCount = 1;
    PayClaim(record);
    // A step's reward waits a full second for its effect. The bonus has none and waits a quarter
    // of that.
    EXPECT_DOUBLE_EQ(lobby.ModelOf<UI::DelayVoidPopupUIModel>(EUIType::DelayVoidPopupUI)->Delay.TotalSeconds(), 0.25);
    // This outlasts the short pause, so that the results are open when the back key is pressed.
    lobby.RunSeconds(1.5);
    lobby.PressBackKey();
    lobby.RunSeconds(3);
    TapInRow(31, "btnBonusReward");
    lobby.RunFrames(2);
    Look(screen, "bonus-rewards");
    TapInRow(31, "btnBonusRewardClose");
    TapInRow(31, "btnBonusNoti");
    lobby.RunFrames(2);
    Look(screen, "bonus-notice");
    const engine::Vector2 middle = TestPlayer::MiddleOf(Steps().Object());
    lobby.player.Press(middle);
    // The finger moves in three parts with a frame after each, so that the list sees a drag and
    // not a single jump. The drag is what has to close the notice.
    for (const float way : {20.0f, 60.0f, 100.0f}) {
        lobby.player.MoveTo({middle.x, middle.y - way});
        lobby.RunFrames();
    }
    lobby.player.Release();
    EXPECT_FALSE(IsShown(Steps().HolderOf(31)->Root(), "btnBonusNotiClose"));
}

TEST_F(Passes, PointsAreBoughtForGemsOrAdvertsUntilThePassCloses)
{
    UserBattlePassData& record = Record(Season);
    // 130 points are step 1 and 30 of the 100 towards step 2, so the jump is offered in row 2.
    record = {.battlePassID = Season, .nowValue = 130, .rewardedStep = 1};
    OpenSeason();
    TapInRow(2, "btnJumpStep");
    lobby.RunSeconds(0.3);
    Look(EUIType::ConsumeActionUI, "gems");
    lobby.Tap(EUIType::ConsumeActionUI, "m_items");
    EXPECT_EQ(lobby.master.Sent<CBattlePassJumpStepRequest>().PassID, Season);
    EXPECT_FALSE(lobby.IsOpen(EUIType::ConsumeActionUI));
    lobby.master.DropOrders();

    Press("m_normalAdPointUp/m_ad");
    lobby.master.EndAd(true);
    EXPECT_EQ(lobby.master.Sent<CBattlePassAdViewRequest>().PassID, Season);
    record.nowValue = 150;
    // The last view is stamped with the present time, so the second press below falls within the
    // wait and gets a toast instead of an advert.
    record.lastAdViewTime = Now;
    record.lastAdCount = 1;
    lobby.User().UpdateBattlePassInfo({{Season, record}});
    const auto answer = std::make_shared<CBattlePassAdViewResponse>();
    answer->ResponseCode = EOrderResponse::Success;
    lobby.master.Answer(answer);
    lobby.RunFrames(2);
    EXPECT_EQ(Shown("m_textFocusStepValue"), "50/100");
    Press("m_normalAdPointUp/m_ad");
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[UI_TOASTPOPUP_DELAY_TIME_NOTI_TEXT]"));

    const auto isSold = [this] { return IsShown(lobby.Screen(screen).Object(), "m_normalAdPointUp"); };
    EXPECT_TRUE(isSold());
    // The pass ends in two stages. One second into 1 January points are no longer sold, but the
    // screen stays open. One second into 8 January the screen closes too.
    lobby.Clock().SetUtcNow({2099, 1, 1, 0, 0, 1});
    lobby.RunFrames(3);
    EXPECT_FALSE(isSold());
    EXPECT_FALSE(IsShown(Steps().HolderOf(2)->Root(), "btnJumpStep"));
    EXPECT_FALSE(IsShown(Steps().HolderOf(2)->Root(), "goUnderHighlight"));
    // The offer is pressed before the clock jumps again, so that the closing has to take the popup
    // along with the screen under it.
    Press("m_goldExtension/m_offer");
    lobby.Clock().SetUtcNow({2099, 1, 8, 0, 0, 1});
    lobby.RunFrames(3);
    EXPECT_FALSE(lobby.IsOpen(EUIType::BattlePassExtensionUI));
    EXPECT_FALSE(lobby.IsOpen(screen));
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
}

TEST_F(Passes, ALaneIsSoldWithWhatItPaysAtOnce)
{
    UserBattlePassData& record = Record(Season);
    // The default lane is paid up to the step reached, and gold is not active. A tap on a gold
    // reward therefore leads to the offer and not to a claim.
    record = {.battlePassID = Season, .nowValue = 430, .rewardedStep = 4};
    // These amounts have an exact binary form, so the way through float does not change them.
    lobby.master.store->prices = {{"gold_pass", {"USD", engine::Decimal::FromFloat(7.5f)}},
                                  {"prism_pass", {"USD", engine::Decimal::FromFloat(12.5f)}},
                                  {"both_passes", {"USD", engine::Decimal::FromFloat(16)}}};
    OpenSeason();
    TapInRow(4, "m_goldReward/reward");
    lobby.RunSeconds(0.3);
    Look(EUIType::BattlePassExtensionUI, "both");
    lobby.Tap(EUIType::BattlePassExtensionUI, "m_store");
    EXPECT_EQ(lobby.master.Sent<CShopProductIAPSafeCheckRequest>().ShopID, 31);
    lobby.master.DropOrders();

    record.activateGoldPass = true;
    // The record comes first and the call to the open screens second, so that they read the new
    // state when they are told. The popup then closes, as its offer has been bought.
    lobby.User().UpdateBattlePassInfo({{Season, record}});
    lobby->TellOpen(&IShowsOffers::OnOffersChanged);
    lobby.RunSeconds(0.3);
    EXPECT_FALSE(lobby.IsOpen(EUIType::BattlePassExtensionUI));
    EXPECT_TRUE(IsShown(lobby.Screen(screen).Object(), "m_goldExtension/m_btnDisable"));
    Look(screen, "gold");
    Press("m_prismExtension/m_offer");
    lobby.RunSeconds(0.3);
    Look(EUIType::BattlePassExtensionUI, "gold-bought");
    lobby->Get<PassLobby>().TryShopBattlePass(Season, EBattlePassExtensionType::AllinOnePass);
    EXPECT_FALSE(lobby.master.IsBusy()) << "both lanes are sold to who has one";
}

TEST_F(Passes, AnEventHasOneInItsHub)
{
    Record(Festival) = {.battlePassID = Festival, .nowValue = 140};
    const DateTime end{2099, 1, 8, 0, 0, 0};
    // Points stop seven days before the end, on 1 January 2099, and the pass can still be opened
    // until 8 January.
    lobby.notices.eventData[Festival] = RunningEvent(Festival, Now, end.AddDays(-7), end);
    screen = EUIType::LobbyEventUI;
    lobby.Start();
    lobby->Get<EventHubLobby>().OnOpenLobbyEventUI(1);
    lobby.RunSeconds(0.5);
    Look(screen, "pass");
    EXPECT_EQ(Shown("m_textFocusStepValue"), "140/180");
    TapInRow(2, "m_defaultReward/reward");
    EXPECT_EQ(lobby.master.Sent<CBattlePassRewardRequest>().PassID, Festival);
    PayClaim({.battlePassID = Festival, .nowValue = 140, .rewardedStep = 3});
    lobby.RunSeconds(0.3);
    EXPECT_FALSE(IsShown(Steps().HolderOf(2)->Root(), "m_defaultReward/goGet"));
    lobby->UpdateQuestUI(); // does not disturb the list
    EXPECT_GT(Steps().Speed(), 0);

    lobby->OpenSubUI(LobbySubUI::Stage);
    // The new record leaves rewardedStep at zero, so the first reward is due again and the list
    // has to open at its start. The clock is then set one day before the end, after the points
    // have stopped.
    Record(Festival) = {.battlePassID = Festival, .nowValue = 240};
    lobby.User().UpdateBattlePassInfo(lobby.notices.battlePassData);
    lobby.Clock().SetUtcNow(end.AddDays(-1));
    lobby->Get<EventHubLobby>().OnOpenLobbyEventUI(1);
    lobby.RunSeconds(1);
    EXPECT_EQ(Steps().OffsetFromStart(), 0) << "where the first reward is due, also after it has closed";
}

TEST_F(Passes, AShortCutLeadsToOne)
{
    lobby.Start();
    lobby->TryShortCutEx(EShortCutEx::SeasonPass, Season, EUIType::LobbyStageUI);
    EXPECT_TRUE(lobby.IsOpen(screen));
    lobby.PressBackKey();
    EXPECT_TRUE(lobby.IsOpen(EUIType::LobbyStageUI));
}

}
