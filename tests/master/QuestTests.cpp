/*
 * Checks which quest claims and visits turn into orders, and what the player is told or shown
 * afterwards. The scripted order layer keeps what is sent and gets its answers from the test.
 * Content and player records are taken in by Launch, so a test that needs its own quest adds it
 * before.
 */
#include "lobby/core/OutGameManager.h"
#include "master/ScriptedGame.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/AccountResults.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"

using namespace Tarnwick;
using namespace Tarnwick::Network::OrderSend;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct Quests : testing::Test, ScriptedGame
{
};

TEST_F(Quests, EachClaimTakesItsOwnTypesAndRefusalsAreTold)
{
    Launch();
    // Both claims use the wrong method for their type, and no order is made of either.
    Master().TryRewardQuest(EQuestType::DailyProgress, 1);
    Master().TryRewardQuestProgress(EQuestType::Daily);
    EXPECT_FALSE(Master().HasOrder());

    Master().TryRewardQuest(EQuestType::GuildQuest, 51);
    orders.Answer(Listen::CQuestRewardResponse::Fail(EOrderResponse::GUILD_QUEST_NOT_EXIST));
    EXPECT_EQ(ToastText(), "[SERVER_ERROR_CODE_25101_TEXT]");
    // The answered order makes room for the next one with this frame.
    Clock().RunFrame();
    Master().TryRewardQuestProgress(EQuestType::WeeklyProgress);
    orders.Answer(Listen::CQuestRewardResponse::Fail(EOrderResponse::UNDEFINED));
    EXPECT_THAT(ToastText(), HasSubstr("UNDEFINED"));

    const auto sent = orders.Sent<CQuestRewardRequest>();
    ASSERT_THAT(sent, SizeIs(2));
    EXPECT_EQ(std::pair(sent[0]->TargetQuest, sent[0]->TargetQuestID), std::pair(EQuestType::GuildQuest, 51));
    // A progress claim names no single quest, so 0 goes out as its number.
    EXPECT_EQ(std::pair(sent[1]->TargetQuest, sent[1]->TargetQuestID), std::pair(EQuestType::WeeklyProgress, 0));
}

TEST_F(Quests, AVisitIsReportedOnlyWhenTheGuideAsksForItAndItsMarkEndsOnce)
{
    stage.AddRow("QuestTable/Quests",
                 {{"ID", "7"}, {"questType", "Guide"}, {"conditionType", "ContentsJoin"}, {"conditionValue", "4"}});
    player.quest.guideQuest = UserEachQuestData::VirtualInit(7);
    Launch();
    // The guide quest's condition value 4 is met by Inventory and not by Notice, so this visit
    // ends without an order.
    Master().TryContentsJoin(EContentJoinType::Notice);
    EXPECT_FALSE(Master().HasOrder());
    Master().TryContentsJoin(EContentJoinType::Inventory);
    ASSERT_THAT(orders.Sent<CContentsJoinRequest>(), SizeIs(1));
    EXPECT_EQ(orders.Sent<CContentsJoinRequest>()[0]->TargetType, EContentJoinType::Inventory);

    std::vector<bool> marks;
    Local().RegisterContentsJoin(EContentJoinType::ShopGoldTap);
    OutGameManager& lobby = *OutGameManager::Instance();
    lobby.RegisterContentsJoinCellData(EContentJoinType::ShopGoldTap,
                                       {.SwitchExperienceGuide = [&marks](bool on) { marks.push_back(on); }});
    lobby.RunContentsJoin(EContentJoinType::ShopGoldTap);
    lobby.RunContentsJoin(EContentJoinType::ShopGoldTap);
    // One registration and two runs give a single on and a single off; the second run finds
    // nothing left to end.
    EXPECT_THAT(marks, ElementsAre(true, false));
    EXPECT_THAT(Local().GetNeedContentsJoin(), IsEmpty());
}

}
