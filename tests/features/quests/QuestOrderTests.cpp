#include "features/quests/QuestLobby.h"
#include "features/quests/QuestMaster.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/AccountOrders.h"
#include "net/orders/GuildOrders.h"
#include "net/orders/QuestOrders.h"
#include "net/orders/QuestResults.h"

using namespace Tarnwick;
using namespace Network::OrderSend;
using Network::OrderListen::CQuestRewardResponse;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

using QuestOrders = LobbyTest;

TEST_F(QuestOrders, EachClaimTakesItsOwnTypesAndRefusalsAreTold)
{
    lobby.Start();
    QuestMaster& quests = lobby.master.Features().Get<QuestMaster>();
    quests.TryRewardQuest(EQuestType::DailyProgress, 1);
    quests.TryRewardQuestProgress(EQuestType::Daily);
    EXPECT_THAT(lobby.master.sent, IsEmpty());

    quests.TryRewardQuest(EQuestType::GuildQuest, 51);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuest, EQuestType::GuildQuest);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuestID, 51);
    lobby.master.Answer(CQuestRewardResponse::Fail(EOrderResponse::GUILD_QUEST_NOT_EXIST));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[SERVER_ERROR_CODE_25101_TEXT]"));
    lobby.master.Sent<CGuildBundleRequest>();
    EXPECT_TRUE(lobby.User().CheckGuildErrorRefresh());
    lobby.master.DropOrders();

    quests.TryRewardQuestProgress(EQuestType::WeeklyProgress);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuest, EQuestType::WeeklyProgress);
    EXPECT_EQ(lobby.master.Sent<CQuestRewardRequest>().TargetQuestID, 0);
    lobby.master.Answer(CQuestRewardResponse::Fail(EOrderResponse::UNDEFINED));
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[CODE_ORDER_REFUSED_TEXT]"));
}

TEST_F(QuestOrders, AVisitIsReportedOnlyWhenTheGuideAsksForItAndItsMarkEndsOnce)
{
    lobby.content.AddRow(
        "QuestTable/Quests",
        {{"ID", "7"}, {"questType", "Guide"}, {"conditionType", "ContentsJoin"}, {"conditionValue", "4"}});
    lobby.notices.quest.guideQuest = UserEachQuestData::VirtualInit(7);
    lobby.Start();
    QuestLobby& quests = lobby->Get<QuestLobby>();
    quests.TryContentsJoin(EContentJoinType::Notice);
    EXPECT_THAT(lobby.master.sent, IsEmpty());
    quests.TryContentsJoin(EContentJoinType::Inventory);
    EXPECT_EQ(lobby.master.Sent<CContentsJoinRequest>().TargetType, EContentJoinType::Inventory);

    std::vector<bool> marks;
    lobby.Local().RegisterContentsJoin(EContentJoinType::ShopGoldTap);
    lobby->RegisterContentsJoinCellData(EContentJoinType::ShopGoldTap,
                                        {.SwitchExperienceGuide = [&marks](bool on) { marks.push_back(on); }});
    quests.RunContentsJoin(EContentJoinType::ShopGoldTap);
    quests.RunContentsJoin(EContentJoinType::ShopGoldTap);
    EXPECT_THAT(marks, ElementsAre(true, false));
    EXPECT_THAT(lobby.Local().GetNeedContentsJoin(), IsEmpty());
}

}
