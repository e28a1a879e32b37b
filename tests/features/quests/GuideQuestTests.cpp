/*
 * Tests the popup with the chain of guide quests and the toast that follows a claim. The fixture
 * builds a chain of its own in the quest table before the lobby starts, Focus then sets the quest
 * in progress as the server would, and the tests drag, tap and read the popup. Steps count from 1
 * while the list's entries count from 0, and the helpers MiddleStep and Slot convert between them.
 */
#include "engine/ui/CheckScreen.h"
#include "features/quests/GuideQuestUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A chain of twelve quests from ID 101 on, each with the goal 5. The fifth and the last are highlighted.
class GuideQuests : public LobbyTest
{
protected:
    static constexpr EUIType Popup = EUIType::GuideQuestUI;

    GuideQuests()
    {
        // Steps 2 to 4 have conditions of their own, because the count, its background and the
        // button depend on them. The other steps use MainStagePlay.
        const std::map<int, std::string> conditions{
            {2, "ContentsJoin"}, {3, "MainStageFirstClear"}, {4, "GetEquipment"}};
        for (int step = 1; step <= 12; ++step) {
            lobby.content.AddRow("QuestTable/Quests",
                                 {{"ID", std::to_string(100 + step)},
                                  {"questType", "Guide"},
                                  {"step", std::to_string(step)},
                                  {"description", "[QUEST_1_DESC]"},
                                  {"conditionType", conditions.contains(step) ? conditions.at(step) : "MainStagePlay"},
                                  {"conditionValue", step == 2 ? "4" : "0"},
                                  {"goalCount", "5"},
                                  {"rewardID", step == 12 ? "104" : "204"},
                                  {"highlight", step == 5 || step == 12 ? "True" : "False"}});
        }
        lobby.Start();
    }

    void Focus(int step, int progress, EQuestEachState state = EQuestEachState::proceeding)
    {
        // The quest's ID has to match the row added above, so step 6 is 106. An open popup is
        // refreshed and a closed one is opened, so a test can call this again and again.
        lobby.User().UpdateGuideQuest({100 + step, step, progress, state});
        if (lobby.IsOpen(Popup))
            lobby->UpdateQuestUI();
        else
            lobby->Get<QuestLobby>().TryOpenGuideQuestUI();
        lobby.RunFrames(2);
    }

    // The quests that the server was asked to pay. It gives no answer.
    std::vector<int> TakeClaims()
    {
        std::vector<int> claims;
        // The exchange empties the list, so the next call sees new claims alone. The cast to a
        // reference throws for another kind of order, which fails the test instead of hiding it.
        for (const auto& order : std::exchange(lobby.master.sent, {}))
            claims.push_back(dynamic_cast<const Network::OrderSend::CQuestRewardRequest&>(*order).TargetQuestID);
        lobby.master.DropOrders();
        return claims;
    }

    void BeginDrag(int steps)
    {
        const engine::Vector2 start = TestPlayer::MiddleOf(List().Object());
        lobby.player.Press(start);
        // Two moves, a tenth of the way and then all of it, so that the list can recognise a drag.
        // One step is 230.5 wide, and a positive count pulls the list to the left, towards later
        // steps.
        for (const float share : {0.1f, 1.0f})
            lobby.player.MoveTo(start - engine::Vector2{230.5f * static_cast<float>(steps) * share, 0});
        lobby.RunSeconds(0.3);
    }
    void EndDrag()
    {
        lobby.player.Release();
        // The list needs this time to settle on a step after the release.
        lobby.RunSeconds(1);
    }

    engine::SceneObject& View() const { return lobby.Screen(Popup).Object(); }
    UI::GuideQuestScrollView& List() const { return *View().GetComponentInChildren<UI::GuideQuestScrollView>(); }
    // The list has to hold at least one quest, as the nearest entry is used without a check.
    int MiddleStep() const { return List().View().NearestToMiddle()->Entry() + 1; }
    engine::SceneObject& Slot(int step) const { return List().WidgetAt(step - 1)->Object(); }
    // A hidden button gives an empty text, so one comparison covers both whether it is there and
    // what it says.
    std::string Button() const { return IsShown(View(), "m_btnReward") ? TextOf(View(), "btnText") : ""; }
};

TEST_F(GuideQuests, TheFocusedStepShowsItsProgressAndWhatCanBeDone)
{
    const struct
    {
        int step, progress;
        std::string count, button;
        // Step 12 has progress 7 but shows 5/5, as the count stops at the goal. Steps 12 and 6 can
        // be claimed though their state still says proceeding. Step 6 stands last because the
        // checks after the loop need it in focus.
        bool hasCountGround;
    } cases[] = {{1, 3, "3/5", "Go", true}, {2, 0, "", "Go", false},       {3, 1, "1/5", "Go", false},
                 {4, 3, "3/5", "", true},   {12, 7, "5/5", "Claim", true}, {6, 5, "5/5", "Claim", true}};
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.step);
        Focus(expected.step, expected.progress);
        EXPECT_EQ(MiddleStep(), expected.step);
        EXPECT_EQ(TextOf(View(), "m_textGuideQuest"), "Guide " + std::to_string(expected.step));
        EXPECT_EQ(TextOf(View(), "m_textGuideQuestCount"), expected.count);
        EXPECT_EQ(IsShown(View(), "m_goTextBg"), expected.hasCountGround);
        EXPECT_EQ(Button(), expected.button);
        EXPECT_FALSE(IsShown(View(), "m_btnMoveLeft") || IsShown(View(), "m_btnMoveRight"));
        EXPECT_THAT(engine::CheckScreen(View()), IsEmpty());
    }
    // With step 6 in focus, step 5 is done and dimmed, step 6 has the arrow and step 7 is still
    // locked.
    EXPECT_TRUE(IsShown(Slot(5), "goDimmed") && IsShown(Slot(5), "goHighlight"));
    EXPECT_TRUE(IsShown(Slot(6), "m_goArrow") && IsShown(Slot(7), "m_goLock"));
    EXPECT_FALSE(IsShown(Slot(7), "m_goArrow") || IsShown(Slot(6), "m_goLock"));
    lobby.TakePicture("GuideQuestUI/list");
}

TEST_F(GuideQuests, DraggingShowsOtherStepsAndArrowsLeadBack)
{
    // One step away from the focus no arrow is shown. A step ahead of the focus counts 0/5, and
    // one behind it counts as full but has nothing left to claim.
    Focus(6, 5, EQuestEachState::rewardable);
    BeginDrag(1);
    EXPECT_EQ(Button(), "");
    EndDrag();
    EXPECT_EQ(TextOf(View(), "m_textGuideQuest"), "Guide 7");
    EXPECT_EQ(TextOf(View(), "m_textGuideQuestCount"), "0/5");
    EXPECT_FALSE(IsShown(View(), "m_btnMoveLeft"));

    // Seven steps back from step 7 would be step 0, so the list has to stop at step 1. The focus
    // then lies to the right, and so does the arrow.
    BeginDrag(-7);
    EXPECT_TRUE(IsShown(View(), "m_btnMoveRight"));
    EndDrag();
    EXPECT_EQ(TextOf(View(), "m_textGuideQuest"), "Guide 1");
    EXPECT_EQ(TextOf(View(), "m_textGuideQuestCount"), "5/5");
    EXPECT_EQ(Button(), "");

    lobby.Tap(Popup, "m_btnMoveRight");
    EXPECT_EQ(MiddleStep(), 6);
    EXPECT_EQ(Button(), "Claim");
    EXPECT_FALSE(IsShown(View(), "m_btnMoveRight"));

    // One notch of the wheel moves the list by one step, from 6 to 5.
    engine::Input::Queue(engine::WheelEvent{TestPlayer::MiddleOf(List().Object()), {0, 1}});
    lobby.RunSeconds(1);
    EXPECT_EQ(TextOf(View(), "m_textGuideQuest"), "Guide 5");
}

TEST_F(GuideQuests, TheTeaserLeadsFromHighlightToHighlight)
{
    Focus(3, 0);
    // From step 3 the teaser leads to 5 and from there to 12. After that no highlight is left, and
    // it disappears. The arrow to the left shows that the focus stayed at 3.
    for (const int step : {5, 12}) {
        lobby.Tap(Popup, "m_btnHighlight");
        EXPECT_EQ(MiddleStep(), step);
        EXPECT_EQ(TextOf(View(), "m_textGuideQuest"), "Guide " + std::to_string(step));
        EXPECT_TRUE(IsShown(View(), "m_btnMoveLeft"));
    }
    EXPECT_FALSE(IsShown(View(), "m_goHighlight"));
    Focus(4, 0); // the fifth is in sight
    // Step 12 alone has reward 104, so this text proves that the teaser has passed over step 5.
    EXPECT_EQ(TextOf(View(), "m_itemHighlight/textLevel"), "100");
}

TEST_F(GuideQuests, ButtonAndSlotClaimOnlyWhatIsRewardable)
{
    Focus(6, 5, EQuestEachState::rewardable);
    lobby.Tap(Popup, "m_btnReward");
    lobby.player.Tap(PartOf(Slot(6), "m_itemReward")); // too soon
    // Two presses make one claim, since the first has not been answered. Taking the claims also
    // drops the order, which lets the slot claim again.
    EXPECT_THAT(TakeClaims(), ElementsAre(106));
    lobby.player.Tap(PartOf(Slot(6), "m_itemReward"));
    EXPECT_THAT(TakeClaims(), ElementsAre(106));

    lobby.player.Tap(PartOf(Slot(7), "m_itemReward"));
    EXPECT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));
    lobby.PressBackKey();

    Focus(12, 5, EQuestEachState::complete);
    EXPECT_EQ(Button(), "OK");
    lobby.Tap(Popup, "m_btnReward");
    EXPECT_FALSE(lobby.IsOpen(Popup));

    // With 4 of 5 done the same button leads away instead of claiming. The check for claims below
    // also covers the locked slot and the finished chain, as none were taken in between.
    Focus(6, 4);
    lobby.Tap(Popup, "m_btnReward"); // leads to the stages
    EXPECT_FALSE(lobby.IsOpen(Popup));
    EXPECT_THAT(TakeClaims(), IsEmpty());
}

using QuestRewards = LobbyTest;

TEST_F(QuestRewards, OnlyRepeatedQuestsAreAnnouncedAsClaimedTogether)
{
    lobby.Start();
    // The first pair gives the type for the whole list. The toast is taken in each round, so one
    // left over cannot pass for the next.
    for (const auto& [questID, isTold] :
         {std::pair{1, true}, {11, true}, {51, true}, {21, false}, {31, false}, {0, false}}) {
        auto result = Network::OrderListen::CQuestRewardResponse::Success({Currency(Gold, 10)});
        result->QuestID = questID;
        lobby.master.Answer(result);
        EXPECT_EQ(lobby.TakeToast(), isTold ? "All finished quests were claimed." : "") << questID;
    }
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
}

TEST_F(QuestRewards, ThePopupOpensWithoutAnyGuideQuest)
{
    // The one quest added is a daily one, so the popup has to open and close with an empty chain.
    lobby.content.AddRow("QuestTable/Quests", {{"ID", "1"}, {"questType", "Daily"}, {"step", "1"}});
    lobby.Start();
    lobby->Get<QuestLobby>().TryOpenGuideQuestUI();
    lobby.Tap(EUIType::GuideQuestUI, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(EUIType::GuideQuestUI));
}

}
