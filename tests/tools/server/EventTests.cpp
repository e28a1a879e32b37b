// The life of an event, by the requests that the client sends, on the program's own tables.

#include "net/packets/EventPackets.h"
#include "net/packets/ItemPackets.h"
#include "net/packets/MailPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"
#include "server/GameServer.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <set>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using Shared::EErrorCode;
using Shared::EEventState;
using Shared::EQuestState;
using testing::Contains;
using testing::Not;

namespace {

constexpr std::int32_t Tasks = 1;
constexpr std::int32_t FirstTask = 61;
constexpr std::int32_t Lantern = 6;
constexpr std::int32_t StageBefore = 10303;
constexpr std::int32_t FirstStage = 70101;
constexpr std::int32_t SecondStage = 70102;
constexpr std::int32_t ThirdStage = 70103;
constexpr std::int32_t FirstDaysBattles = 20110;
constexpr std::int32_t Pedlar = 20002;
constexpr std::int32_t Candies = 20081;
constexpr std::int32_t Pass = 20013;

struct FestivalTest : testing::Test
{
    ManualClock clock;
    LocalServer::GameServer server{{.tables = ContentFolder() / "generated/tables"}};

    FestivalTest() { clock.SetUtcNow(Start); }

    static EEventState StateOf(const CNotifyUserEventInfo& events, std::int32_t eventID)
    {
        return std::ranges::find(events.EventList, eventID, &Shared::CEventInfo::EventID)->EventState;
    }

    const engine::DateTime Start{2026, 3, 10, 12, 0, 0};
};

TEST_F(FestivalTest, ItBeginsForWhoHasComeFarEnoughAndSendsWhatWasNotClaimed)
{
    ServerClient novice(server, "novice");
    novice.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{novice.userID});
    EXPECT_TRUE(novice.Get<CNotifyUserEventInfo>().EventList.empty());
    server.ChangePlayer("novice",
                        [](LocalServer::Player& player) { player.stages.StageList = {{.StageID = StageBefore}}; });
    novice.Ask<CStartStageResponse>(CStartStageRequest{.StageID = StageBefore});
    novice.Ask<CFinishStageResponse>(
        CFinishStageRequest{.StageID = StageBefore,
                            .StagePlayResultState = Shared::EStagePlayResultState::Victory,
                            .StageUniqueKey = novice.Get<CNotifyUserStageTryInfo>().UniqueToken});
    EXPECT_EQ(StateOf(novice.Get<CNotifyUserEventInfo>(), Tasks), EEventState::EventProgress);

    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    EXPECT_EQ(StateOf(client.Get<CNotifyUserEventInfo>(), Tasks), EEventState::EventProgress);

    // Two steps of its first quest are done, but nobody comes to claim that. This once there were two days for it after
    // the close.
    server.ChangePlayer(std::string(LocalServer::VeteranAccount), [this](LocalServer::Player& player) {
        auto& tasks = *std::ranges::find(player.events.EventList, Tasks, &Shared::CEventInfo::EventID);
        tasks.CloseTime = Start.AddDays(10);
        tasks.EndTime = Start.AddDays(12);
        auto& quest = *std::ranges::find(player.quests.QuestList, FirstTask, &Shared::CQuestInfo::QuestID);
        quest.Count = 5;
        quest.State = EQuestState::Completed;
        player.mail.PostList.clear();
    });
    clock.SetUtcNow(Start.AddDays(11));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    EXPECT_EQ(StateOf(client.Get<CNotifyUserEventInfo>(), Tasks), EEventState::EventClose);
    clock.SetUtcNow(Start.AddDays(12).AddSeconds(1));
    client.Ask<CCheckEventEndStateResponse>(CCheckEventEndStateRequest());
    EXPECT_EQ(StateOf(client.Get<CNotifyUserEventInfo>(), Tasks), EEventState::EventPostReceived);
    ASSERT_EQ(client.Get<CNotifyPostInfo>().PostList.size(), 1);
    EXPECT_EQ(client.Get<CNotifyPostInfo>().PostList[0].RewardInfo.size(), 6);
    client.Ask<CCheckEventEndStateResponse>(CCheckEventEndStateRequest());
    EXPECT_THAT(client.IDs(), Not(Contains(2063))); // no more mail
    EXPECT_EQ(client.Ask<CPurchaseEventCurrencyResponse>(CPurchaseEventCurrencyRequest{.EventID = Tasks}).ErrorCode,
              EErrorCode::EVENT_NOT_PROGRESS_STATE);
}

// The player has stayed away when it ended.
TEST_F(FestivalTest, ItBeginsAnewOnceItIsOver)
{
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    server.ChangePlayer(account, [](LocalServer::Player& player) {
        auto& quest = *std::ranges::find(player.quests.QuestList, FirstTask, &Shared::CQuestInfo::QuestID);
        quest.Count = 2;
        quest.State = EQuestState::Completed;
        auto& stage = *std::ranges::find(player.stages.StageList, FirstStage, &Shared::CStageInfo::StageID);
        stage.ClearCount = 1;
        stage.BestClearGrade = 1; // his star is not claimed either
        player.stages.StageList.push_back({.StageID = SecondStage, .ClearCount = 1});
        for (const std::int32_t shopID : {Pedlar, Candies})
            player.products.ShopProductInfoList.push_back({.ShopTableID = shopID, .PurchaseCount = 2});
        player.mail.PostList.clear();
    });
    clock.SetUtcNow(Start.AddDays(40));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    EXPECT_EQ(StateOf(client.Get<CNotifyUserEventInfo>(), Tasks), EEventState::EventProgress);
    for (const auto& packet : client.packets) {
        if (const auto* stages = packet.As<CNotifyStageListInfo>())
            EXPECT_GT(stages->StageList.size(), 15u) << "a login's last list counts";
    }
    server.ChangePlayer(account, [this](const LocalServer::Player& player) {
        const auto& events = player.events.EventList;
        EXPECT_EQ(std::ranges::find(events, Tasks, &Shared::CEventInfo::EventID)->StartTime, Start.AddDays(40));
        EXPECT_EQ(
            std::ranges::count(player.mail.PostList, EPostType::EventDailyQuestReward, &Shared::CPostInfo::PostType), 2)
            << "of the tasks and of the trail";
        EXPECT_EQ(std::ranges::find(player.quests.QuestList, FirstTask, &Shared::CQuestInfo::QuestID)->State,
                  EQuestState::Progress);
        EXPECT_EQ(std::ranges::find(player.stages.StageList, FirstStage, &Shared::CStageInfo::StageID)->ClearCount, 0);
        EXPECT_EQ(std::ranges::count(player.stages.StageList, SecondStage, &Shared::CStageInfo::StageID), 0)
            << "is open";
        for (const Shared::CShopProductInfo& product : player.products.ShopProductInfoList) {
            if (product.ShopTableID == Pedlar || product.ShopTableID == Candies)
                EXPECT_EQ(product.PurchaseCount, 0);
        }
    });
}

// Its stars come by mail, and in the new festival it counts for nothing.
TEST_F(FestivalTest, ABattleThatWasEnteredInTimeIsPaidOnceAfterTheEnd)
{
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    engine::DateTime begin = Start;
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    for (const std::int32_t stageID : {FirstStage, SecondStage}) {
        SCOPED_TRACE(stageID);
        server.ChangePlayer(account, [](LocalServer::Player& player) {
            player.stages.StageList.push_back({.StageID = SecondStage});
            player.mail.PostList.clear();
        });
        clock.SetUtcNow(begin.AddDays(14).AddSeconds(-120));
        client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = stageID});
        const CFinishStageRequest victory{.StageID = stageID,
                                          .StagePlayResultState = Shared::EStagePlayResultState::Victory,
                                          .StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken};
        begin = begin.AddDays(14).AddSeconds(180);
        clock.SetUtcNow(begin);
        std::set<std::int64_t> gold;
        for (int ask = 0; ask < 2; ++ask) {
            const auto& answer = client.Ask<CFinishStageResponse>(victory);
            EXPECT_EQ(answer.ErrorCode, EErrorCode::SUCCESS);
            EXPECT_EQ(answer.PlayStageInfo->PlayCount, 0);
            EXPECT_FALSE(answer.RewardList.empty());
            gold.insert(client.Get<CNotifyMoneyInfo>().Gold);
        }
        EXPECT_EQ(gold.size(), 1u);
        server.ChangePlayer(account, [](const LocalServer::Player& player) {
            const auto& mails = player.mail.PostList;
            ASSERT_EQ(std::ranges::count(mails, EPostType::EventDailyQuestReward, &Shared::CPostInfo::PostType), 1);
            EXPECT_EQ(mails.back().RewardInfo.size(), 4u) << "for three stars";
            const auto& stages = player.stages.StageList;
            EXPECT_EQ(std::ranges::find(stages, FirstStage, &Shared::CStageInfo::StageID)->PlayCount, 0);
            EXPECT_EQ(std::ranges::count(stages, SecondStage, &Shared::CStageInfo::StageID), 0);
            EXPECT_EQ(std::ranges::count(stages, ThirdStage, &Shared::CStageInfo::StageID), 0);
            const auto& quests = player.quests.QuestList;
            EXPECT_EQ(std::ranges::find(quests, FirstDaysBattles, &Shared::CQuestInfo::QuestID)->Count, 0);
        });
    }
}

TEST_F(FestivalTest, TheTrailPaysTheCandiesThatWereGathered)
{
    using enum Shared::EStagePlayResultState;
    constexpr std::int32_t Candy = 7;
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    server.ChangePlayer(std::string(LocalServer::VeteranAccount),
                        [](LocalServer::Player& player) { player.stamina.Stamina = 100; });
    const auto finish = [&client](Shared::EStagePlayResultState result,
                                  const std::vector<Shared::CInGameItemInfo>& gathered) {
        client.Ask<CStartStageResponse>(CStartStageRequest{.StageID = FirstStage});
        CFinishStageRequest request{.StageID = FirstStage, .StagePlayResultState = result};
        request.StageUniqueKey = client.Get<CNotifyUserStageTryInfo>().UniqueToken;
        request.InGameItemInfoList = gathered;
        client.Ask<CFinishStageResponse>(request);
        std::int64_t candies = 0;
        for (const auto& item : client.Ask<CFinishStageResponse>(request).RewardList) { // sent twice, paid once
            if (item.ItemType == EItemType::Currency && item.ItemTableID == Candy)
                candies += item.Quantity;
        }
        return candies;
    };
    const auto held = [&] {
        std::int64_t candies = 0;
        server.ChangePlayer(std::string(LocalServer::VeteranAccount), [&](const LocalServer::Player& player) {
            candies = std::ranges::find(player.currencies.ResetCurrencyInfoList, Candy,
                                        &Shared::CResetCurrencyInfo::CurrencyID)
                          ->Quantity;
        });
        return candies;
    };
    finish(Victory, {}); // with the reward of its first clear
    const std::int64_t before = held();
    EXPECT_EQ(finish(Victory, {{1, 90}, {15, 9}, {16, 4}}), 13);
    EXPECT_EQ(finish(Defeat, {{15, 5}, {17, 8}}), 5);
    EXPECT_EQ(held(), before + 18);
    EXPECT_EQ(finish(Victory, {{15, 2'000'000'000}, {16, 2'000'000'000}}), 500) << "as many as there are monsters";
}

TEST_F(FestivalTest, ItBeginsNowWhenTheClockWasAhead)
{
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    clock.SetUtcNow(Start.AddDays(60));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    clock.SetUtcNow(Start);
    client.Ask<CHeartBeatResponse>(CHeartBeatRequest());
    const auto& events = client.Get<CNotifyUserEventInfo>().EventList;
    const auto tasks = std::ranges::find(events, Tasks, &Shared::CEventInfo::EventID);
    ASSERT_NE(tasks, events.end());
    EXPECT_EQ(tasks->StartTime, Start);
    EXPECT_LT(tasks->CloseTime, Start.AddDays(40));
}

TEST_F(FestivalTest, APassThatAnEarlierServerHasBegunClosesWithItsFestival)
{
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    server.ChangePlayer(account, [](LocalServer::Player& player) {
        auto& pass = *std::ranges::find(player.events.EventList, Pass, &Shared::CEventInfo::EventID);
        pass.CloseTime = pass.ExpireTime = engine::DateTime(2099, 1, 1);
    });
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto& events = client.Get<CNotifyUserEventInfo>().EventList;
    const auto closing = [&events](std::int32_t id) {
        return std::ranges::find(events, id, &Shared::CEventInfo::EventID)->CloseTime;
    };
    EXPECT_EQ(closing(Pass), closing(Tasks));
}

TEST_F(FestivalTest, LanternsAreSoldForGemsAndThreeAdvertsADay)
{
    using enum Shared::EEventCurrencyPurchaseType;
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    const auto buy = [&client](Shared::EEventCurrencyPurchaseType type) {
        return client.Ask<CPurchaseEventCurrencyResponse>(CPurchaseEventCurrencyRequest{Tasks, type}).ErrorCode;
    };
    EXPECT_EQ(buy(PurchaseType2), EErrorCode::SUCCESS);
    const auto& currencies = client.Get<CNotifyResetCurrencyInfo>().ResetCurrencyInfoList;
    EXPECT_EQ(currencies.at(0).CurrencyID, Lantern);
    EXPECT_GE(currencies.at(0).Quantity, 10);
    EXPECT_EQ(buy(AdView), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(AdView), EErrorCode::EVENT_VIEW_ADS_REMAIN_INTERVAL);
    for (int times = 0; times < 2; ++times) {
        clock.SetUtcNow(engine::Clock::UtcNow().AddMinutes(11));
        EXPECT_EQ(buy(AdView), EErrorCode::SUCCESS);
    }
    clock.SetUtcNow(engine::Clock::UtcNow().AddMinutes(11));
    EXPECT_EQ(buy(AdView), EErrorCode::EVENT_USED_MAX_ADVIEW_COUNT);
}

TEST_F(FestivalTest, EachDayOfTheCalendarBringsItsQuests)
{
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    for (const std::int32_t day : {1, 2, 3}) {
        client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
        const auto quests = client.Get<CNotifyQuestListInfo>().QuestList;
        const auto isThere = [&quests](std::int32_t headline) {
            return std::ranges::count(quests, headline, &Shared::CQuestInfo::QuestID) == 1;
        };
        EXPECT_TRUE(isThere(20100 + 10 * day));
        EXPECT_FALSE(isThere(20110 + 10 * day)) << "tomorrow's";
        clock.SetUtcNow(Start.Date().AddDays(day));
    }

    for (const int day : {11, 13}) {
        clock.SetUtcNow(Start.AddDays(day));
        EXPECT_EQ(client.Ask<CReceiveStageAutoIdleResponse>(CReceiveStageAutoIdleRequest()).ErrorCode,
                  EErrorCode::SUCCESS);
    }
    server.ChangePlayer(std::string(LocalServer::VeteranAccount), [](LocalServer::Player& player) {
        constexpr std::int32_t Patrol = 20111;
        EXPECT_EQ(std::ranges::find(player.quests.QuestList, Patrol, &Shared::CQuestInfo::QuestID)->Count, 2);
    });
}

TEST_F(FestivalTest, TheWheelTurnsOnceForNothingThenForAdvertsAndTakesItsPiecesForTheJackpot)
{
    using enum Shared::ERouletteSpinType;
    constexpr std::int32_t Wheel = 20011;
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto spin = [&client](Shared::ERouletteSpinType type) {
        return client.Ask<CSpinRouletteResponse>(CSpinRouletteRequest{.EventID = Wheel, .RouletteSpinType = type});
    };
    EXPECT_EQ(spin(Consume).ErrorCode, EErrorCode::REQUEST_PARAMETER_ERROR);
    EXPECT_EQ(spin(Free).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(client.Get<CNotifyRouletteInfo>().RouletteList.at(0).FreeSpinCount, 1);
    EXPECT_EQ(spin(Free).ErrorCode, EErrorCode::REQUEST_PARAMETER_ERROR);
    EXPECT_EQ(spin(Ad).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(spin(Ad).ErrorCode, EErrorCode::ROULETTE_REMAIN_AD_COOLTIME);
    clock.SetUtcNow(Start.AddDays(1));
    EXPECT_EQ(spin(Free).ErrorCode, EErrorCode::SUCCESS);

    for (int day = 2; day < 28; ++day) {
        server.ChangePlayer(account, [](LocalServer::Player& player) {
            player.miscellaneous.ItemETCList = {{9001, 2}, {20901, 1}}; // all, so that any spin completes them
        });
        clock.SetUtcNow(Start.AddDays(day));
        const CSpinRouletteResponse won = spin(Free);
        EXPECT_FALSE(won.SpinRewardList.empty());
        EXPECT_EQ(won.BonusRewardList.size(), 2);
        for (const Shared::CItemETCInfo& piece : client.Get<CNotifyItemETCListInfo>().ItemETCList)
            EXPECT_EQ(piece.Quantity, 0);
    }
}

TEST_F(FestivalTest, ATurnOfMarblesCostsOneAndPaysForItsScore)
{
    constexpr std::int32_t Marbles = 20012;
    ServerClient client(server, std::string(LocalServer::VeteranAccount));
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto play = [&client](std::int32_t score) {
        return client.Ask<CReceiveBilliardsRewardResponse>(CReceiveBilliardsRewardRequest{Marbles, score});
    };
    EXPECT_EQ(play(-1).ErrorCode, EErrorCode::REQUEST_PARAMETER_ERROR);
    for (const std::size_t score : {0u, 7u, 1u, 2u}) {
        const auto answer = play(static_cast<std::int32_t>(score));
        EXPECT_EQ(answer.ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(answer.RewardList.size(), 1 + score);
    }
    EXPECT_EQ(play(1).ErrorCode, EErrorCode::COMMON_NOT_ENOUGH_COST);
}

TEST_F(FestivalTest, ADrawEndsWithTheBoardAndItsPointsAreNotLost)
{
    constexpr std::int32_t Lanterns = 20006;
    constexpr std::int32_t Wishes = 6;
    const std::string account(LocalServer::VeteranAccount);
    ServerClient client(server, account);
    client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
    const auto draw = [&client](std::int32_t count) {
        return client.Ask<CPlayLuckyDrawResponse>(CPlayLuckyDrawRequest{Lanterns, count});
    };
    EXPECT_EQ(draw(50).ErrorCode, EErrorCode::COMMON_NOT_ENOUGH_COST);
    server.ChangePlayer(account, [](LocalServer::Player& player) {
        std::ranges::find(player.currencies.ResetCurrencyInfoList, Lantern, &Shared::CResetCurrencyInfo::CurrencyID)
            ->Quantity = 20;
        player.mail.PostList.clear();
    });
    auto answer = draw(18);
    EXPECT_EQ(answer.RewardItemInfoList.size(), 16u);
    EXPECT_EQ(answer.RemainDrawCount, 2);
    EXPECT_EQ(answer.GameCount, 1);
    EXPECT_EQ(client.Get<CNotifyResetCurrencyInfo>().ResetCurrencyInfoList.at(0).Quantity, 4);
    answer = draw(2);
    EXPECT_EQ(answer.GamePerDrawCount, 2);
    const auto& points = client.Get<CNotifyPointStepListInfo>().PointStepList;
    EXPECT_EQ(std::ranges::find(points, Wishes, &Shared::CPointSetpInfo::PointID)->PointValue, 36);

    clock.SetUtcNow(Start.AddDays(15));
    client.Ask<CCheckEventEndStateResponse>(CCheckEventEndStateRequest());
    const auto& mails = client.Get<CNotifyPostInfo>().PostList;
    EXPECT_EQ(std::ranges::count(mails, EPostType::EventDailyQuestReward, &Shared::CPostInfo::PostType), 1);
    EXPECT_EQ(draw(1).GamePerDrawCount, 1) << "the next festival's board";
}

}
