#include "engine/animation/Animator.h"
#include "features/quests/PointTrackUI.h"
#include "features/quests/QuestLobby.h"
#include "features/quests/QuestSlotUI.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/GuildResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"

#include <limits>

using namespace Tarnwick;
using engine::DateTime;
using Network::OrderListen::CQuestRewardResponse;
using Network::OrderSend::CGuildBundleRequest;
using Network::OrderSend::CGuildPointRequest;
using Network::OrderSend::CQuestRewardRequest;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Days that begin at four; chests at 20, 60 and 100 points a day, and at 100 and 300 a week.
class QuestScreens : public LobbyTest
{
protected:
    QuestScreens()
    {
        screen = EUIType::QuestUI;
        UnlockAllBut();
        lobby.content.TakeShippedTable("GlobalRuleTable/GlobalRules");
        lobby.content.SetCells("GlobalRuleTable/GlobalRules", 0, {{"ID", "DAILY_RESET_TIME"}, {"value", "4"}});
        // In place of the shipped rows.
        lobby.content.AddRow("QuestTable/Social", {{"ID", "900"}, {"questType", "EventQuest"}});
        lobby.content.AddRow("PointStepTable/Social", {{"ID", "900"}});
        AddQuest(1, "Daily", 1, "MainStagePlay", 10);
        AddQuest(2, "Daily", 1, "EquipmentEnhance", 2);
        AddQuest(3, "Daily", 1, "StageIdleReward", 1);
        AddQuest(11, "Weekly", 1, "RandomBoxShop", 5);
        AddQuest(21, "Achievement", 1, "AccountLevel", 5);
        AddQuest(21, "Achievement", 2, "AccountLevel", 10);
        AddStep(2, 1, 20, 101);
        AddStep(2, 2, 60, 102);
        AddStep(2, 3, 100, 103);
        AddStep(3, 1, 100, 102);
        AddStep(3, 2, 300, 104);
    }

    void AddQuest(int id, const char* type, int step, const char* condition, int goal)
    {
        lobby.content.AddRow("QuestTable/Quests", {{"ID", std::to_string(id)},
                                                   {"questType", type},
                                                   {"step", std::to_string(step)},
                                                   {"description", "[QUEST_1_DESC]"},
                                                   {"conditionType", condition},
                                                   {"goalCount", std::to_string(goal)},
                                                   {"rewardID", "201"}});
    }
    void AddStep(int point, int step, int need, int reward)
    {
        lobby.content.AddRow("PointStepTable/PointSteps", {{"ID", std::to_string(point)},
                                                           {"step", std::to_string(step)},
                                                           {"needPoint", std::to_string(need)},
                                                           {"rewardID", std::to_string(reward)}});
    }

    void Open(DateTime now)
    {
        lobby.Start();
        lobby.Clock().SetUtcNow(now);
        lobby->OnLobbySideUI(ELobbySideUI::Quest);
        lobby.RunSeconds(1);
    }

    engine::SceneObject& View() const { return lobby.Screen(screen).Object(); }
    UI::QuestSlotUIList& Rows() const { return *View().GetComponentInChildren<UI::QuestSlotUIList>(); }
    UI::QuestRewardSlotUIList& Chests() const { return *View().GetComponentInChildren<UI::QuestRewardSlotUIList>(); }
    // Quest, progress and button of each.
    std::vector<std::string> RowTexts() const
    {
        std::vector<std::string> texts;
        for (std::int32_t index = 0; index < Rows().Count(); ++index) {
            engine::SceneObject& row = Rows().WidgetAt(index)->Object();
            texts.push_back(std::to_string(Rows().Data()[static_cast<std::size_t>(index)].questId) + ": " +
                            TextOf(row, "m_textProgress") + " " + TextOf(row, "m_rewardButton"));
        }
        return texts;
    }
    float BarValue() const
    {
        return View()
            .GetComponentInChildren<UI::PointTrackUI>()
            ->Object()
            .GetComponentInChildren<engine::Slider>()
            ->Value();
    }

    const DateTime Monday{2030, 7, 1};
};

TEST_F(QuestScreens, QuestsOfTheDayCanBeClaimedUntilItsResetAndThenBeginAnew)
{
    lobby.notices.quest.dailyQuest = {Monday.AddHours(4),
                                      {{1, 1, 10, EQuestEachState::proceeding}, {2, 1, 2, EQuestEachState::complete}}};
    lobby.notices.pointStepData[2] = {2, 60, 1, Monday.AddHours(23)};
    Open(Monday.AddDays(1).AddHours(3.98));
    EXPECT_THAT(RowTexts(), ElementsAre("1: 10/10 Claim", "3: 0/1 Go", "2: 2/2 Done"));
    EXPECT_EQ(Shown("m_textRewardScore"), "60");
    Look(screen, "daily");
    Press("m_rewardButton");
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuestID, 1);
    lobby.master.DropOrders();

    lobby.Clock().SetUtcNow(Monday.AddDays(1).AddHours(4));
    lobby.RunSeconds(1);
    EXPECT_THAT(RowTexts(), ElementsAre("1: 0/10 Go", "2: 0/2 Go", "3: 0/1 Go"));
    EXPECT_EQ(Shown("m_textRewardScore"), "0");
}

TEST_F(QuestScreens, TabsShowTheirQuestsAndAGoLeadsThere)
{
    lobby.notices.quest.weeklyQuest = {Monday.AddHours(4), {{11, 1, 7, EQuestEachState::proceeding}}};
    lobby.notices.quest.achivement.eachList = {{21, 2, 6, EQuestEachState::proceeding}};
    Open(Monday.AddDays(6));
    EXPECT_TRUE(IsShown(View(), "m_tapWeekly/redDot"));
    EXPECT_FALSE(IsShown(View(), "m_tapDaily/redDot"));
    Press("m_tapWeekly");
    EXPECT_THAT(RowTexts(), ElementsAre("11: 5/5 Claim"));
    EXPECT_EQ(Chests().Count(), 2);
    Press("m_tapAchievement");
    EXPECT_THAT(RowTexts(), ElementsAre("21: 6/10 Go"));
    EXPECT_FALSE(IsShown(View(), "m_rewardView"));
    Look(screen, "achievements");
    Press("m_rewardButton");
    EXPECT_FALSE(lobby.IsOpen(screen));
}

TEST_F(QuestScreens, AReachedChestSpringsOpenAndTheOthersShowWhatTheyHold)
{
    lobby.notices.pointStepData[2] = {2, 70, 1, Monday.AddHours(5)};
    Open(Monday.AddHours(6));
    EXPECT_NEAR(BarValue(), 0.66f, 0.001f);
    const auto press = [this](std::int32_t step) {
        lobby.player.Tap(PartOf(Chests().WidgetAt(step - 1)->Object(), "m_btnClick"));
        lobby.RunSeconds(0.5);
    };
    const auto animation = [this](std::int32_t step) {
        return std::string(
            Chests().WidgetAt(step - 1)->Object().GetComponentInChildren<engine::Animator>()->StateName());
    };
    EXPECT_EQ(animation(1), "UI_ANIM_QuestBox_Idle");
    EXPECT_EQ(animation(2), "UI_ANIM_QuestBox");
    press(3);
    EXPECT_TRUE(IsShown(View(), "m_speechBubbleItemSlotUI"));
    Look(screen, "chest");
    lobby.Tap(screen, "CloseSelf");
    EXPECT_FALSE(IsShown(View(), "m_speechBubbleItemSlotUI"));
    press(1);
    EXPECT_TRUE(IsShown(View(), "m_speechBubbleItemSlotUI"));
    lobby.PressBackKey();
    EXPECT_FALSE(IsShown(View(), "m_speechBubbleItemSlotUI"));
    EXPECT_TRUE(lobby.IsOpen(screen));
    EXPECT_THAT(lobby.master.sent, IsEmpty());

    press(2);
    lobby.TakePicture("QuestUI/opening");
    press(2);
    ASSERT_EQ(lobby.master.sent.size(), 1u);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuest, EQuestType::DailyProgress);
    lobby.RunSeconds(1.5);
    EXPECT_EQ(animation(2), "UI_ANIM_QuestBox") << "without an answer it falls shut";

    lobby.User().UpdatePointStep({{2, {2, 90, 2, Monday.AddHours(6)}}});
    lobby->UpdateQuestUI();
    EXPECT_EQ(animation(2), "UI_ANIM_QuestBox_Idle");
    lobby->ResultRewardList({Currency(Gold, 10)});
    lobby.RunSeconds(2);
    EXPECT_NEAR(BarValue(), 0.66f, 0.001f) << "it fills when the player sees it again";
    lobby->CloseUI(EUIType::ItemResultGridUI);
    lobby.RunSeconds(2);
    EXPECT_NEAR(BarValue(), 0.87f, 0.001f);
}

TEST_F(QuestScreens, ACountIsShownHoweverLargeItIs)
{
    constexpr std::int32_t Most = std::numeric_limits<std::int32_t>::max();
    lobby.notices.quest.dailyQuest = {Monday.AddHours(4), {{1, 1, Most, EQuestEachState::proceeding}}};
    lobby.notices.pointStepData[2] = {2, Most, Most, Monday.AddHours(5)};
    Open(Monday.AddHours(6));
    EXPECT_EQ(Shown("m_textRewardScore"), "2147483647");
    EXPECT_EQ(BarValue(), 1);
}

TEST_F(QuestScreens, TheGuildEarnsItsPointsTogetherAndEachMemberClaimsHisChests)
{
    screen = EUIType::LobbyGuildQuestUI;
    AddQuest(51, "GuildQuest", 1, "MainStagePlay", 5);
    AddQuest(52, "GuildQuest", 1, "EquipmentEnhance", 2);
    for (const auto& [step, need] : {std::pair(1, 100), {2, 300}, {3, 600}})
        AddStep(8, step, need, 103);
    lobby.notices.quest.guildQuest = {Monday.AddHours(5), {{51, 1, 5, EQuestEachState::proceeding}}};
    lobby.notices.pointStepData[8] = {8, 0, 1, Monday.AddDays(-1)}; // of last week
    lobby.Start();
    lobby.User().UpdateGuildPointInfo({{8, 200, Monday.AddHours(5)}});
    lobby.Clock().SetUtcNow(Monday.AddHours(6));
    lobby->OpenSubUI(LobbySubUI::GuildQuest);
    lobby.RunSeconds(1);
    EXPECT_THAT(RowTexts(), ElementsAre("51: 5/5 Claim", "52: 0/2 Go"));
    EXPECT_EQ(Shown("m_textRewardScore"), "200");
    EXPECT_NEAR(BarValue(), 0.5f, 0.001f);
    Look(screen, "quests");

    lobby.player.Tap(PartOf(Chests().WidgetAt(0)->Object(), "m_btnClick"));
    lobby.RunSeconds(0.5);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuest, EQuestType::GuildProgress);
    lobby.User().UpdateGuildInfo(Shared::CGuildInfo{.GuildID = 7});
    lobby.master.Answer(CQuestRewardResponse::Success({Currency(Gold, 10)}));
    lobby.master.Sent<CGuildBundleRequest>();
    const auto bundle = std::make_shared<Network::OrderListen::CGuildBundleResponse>();
    bundle->GuildData = UserGuildData{.GuildInfo = Shared::CGuildInfo{.GuildID = 7}};
    lobby.master.Answer(bundle);
    EXPECT_EQ(lobby.master.Sent<CGuildPointRequest>().GuildUID, 7);
    const auto points = std::make_shared<Network::OrderListen::CGuildPointResponse>();
    points->Points = {{8, 210, Monday.AddHours(6)}};
    lobby.master.Answer(points);
    EXPECT_EQ(Shown("m_textRewardScore"), "210");
    lobby->CloseUI(EUIType::ItemResultGridUI);
    lobby.RunSeconds(2);

    lobby.player.Tap(PartOf(Chests().WidgetAt(2)->Object(), "m_btnClick"));
    lobby.RunSeconds(0.1);
    Look(screen, "chest");

    lobby.Clock().SetUtcNow(Monday.AddDays(1).AddHours(4));
    lobby.RunSeconds(1);
    EXPECT_THAT(RowTexts(), ElementsAre("51: 0/5 Go", "52: 0/2 Go"));
    EXPECT_EQ(Shown("m_textRewardScore"), "210");
}

}
