// Guilds, the league and profiles, by the requests that the client sends, on the program's own tables.

#include "engine/Log.h"
#include "net/packets/BossChallengePackets.h"
#include "net/packets/GuildPackets.h"
#include "net/packets/QuestPackets.h"
#include "net/packets/ShopPackets.h"
#include "net/packets/StagePackets.h"
#include "server/GameServer.h"
#include "server/People.h"
#include "server/Player.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/game/ServerClient.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <set>

using namespace Tarnwick;
using namespace Tarnwick::Packet::C2GSPacketData;
using namespace Tarnwick::Packet::GS2CPacketData;
using LocalServer::GameServer;
using Shared::CGuildMemberInfo;
using Shared::EErrorCode;
using Shared::EGuildJoinType;
using Shared::EGuildMemberClass;
using testing::Contains;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

constexpr std::int32_t BossStage = 30101;

struct CommunityTest : testing::Test
{
    ManualClock clock;
    GameServer server{{.tables = ContentFolder() / "generated/tables"}};

    CommunityTest()
    {
        clock.SetUtcNow(engine::DateTime(2024, 1, 3, 12)); // a Wednesday, in the first round of a season
        for (const char* name : {"ann", "bob"})
            server.ChangePlayer(name, [name](LocalServer::Player& player) {
                player.money.Gem = 2'000;
                player.profile.UserNickname = name;
            });
    }
};

CCreateGuildRequest NewGuild(const std::string& name)
{
    return {.Name = name, .IconTableID = 1, .BackgroundTableID = 101, .Jointype = EGuildJoinType::SignUp};
}

TEST_F(CommunityTest, AGuildIsFoundedAndLed)
{
    ServerClient ann(server, "ann");
    const auto bundle = [&ann]() -> const CGetGuildBundleResponse& {
        return ann.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest());
    };
    EXPECT_FALSE(bundle().GuildInfo);
    const auto create = [&ann](const CCreateGuildRequest& request) {
        return ann.Ask<CCreateGuildResponse>(request).ErrorCode;
    };
    CCreateGuildRequest locked = NewGuild("Owls");
    locked.IconTableID = 2;
    EXPECT_EQ(create(locked), EErrorCode::GUILD_CREATE_WRONG_GUILD_OPTION);
    EXPECT_EQ(create(NewGuild("A!")), EErrorCode::GUILD_CREATE_WRONG_GUILD_OPTION);
    EXPECT_EQ(create(NewGuild("dawnBREAKERS")), EErrorCode::GUILD_CREATE_ALREADY_EXIST_NAME);
    EXPECT_EQ(create(NewGuild("𠮷𠮷")), EErrorCode::SUCCESS);
    EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().Gem, 1'500);
    EXPECT_EQ(create(NewGuild("Second")), EErrorCode::GUILD_CREATE_ALREADY_EXIST_GUILD);

    const std::int32_t id = bundle().GuildInfo->GuildID;
    EXPECT_THAT(bundle().GuildMemberInfo, ElementsAre(Field(&CGuildMemberInfo::Nickname, "ann")));
    EXPECT_EQ(bundle().JoinRequestCount, 3);
    const std::vector<CGuildMemberInfo> applicants =
        ann.Ask<CGetGuildReceivedJoinResponse>(CGetGuildReceivedJoinRequest{id}).ReceivedJoinMemberInfos;
    ASSERT_THAT(applicants, SizeIs(3));
    EXPECT_NE(applicants[0].Nickname, applicants[1].Nickname);

    const auto refuse = [&](std::int64_t userID) {
        const auto& answer = ann.Ask<CDeleteGuildMemberResponse>(CDeleteGuildMemberRequest{id, userID});
        EXPECT_EQ(answer.UserID, userID);
        return answer.ErrorCode;
    };
    EXPECT_EQ(refuse(applicants[0].UserID), EErrorCode::SUCCESS);
    EXPECT_EQ(refuse(applicants[0].UserID), EErrorCode::GUILD_DELETE_MEMBER_TARGET_NOT_GUILD_MEMBER);
    EXPECT_EQ(ann.Ask<CAcceptGuildMemberResponse>(CAcceptGuildMemberRequest{id, applicants[1].UserID}).ErrorCode,
              EErrorCode::SUCCESS);
    EXPECT_EQ(ann.Ask<CAcceptGuildMemberAllResponse>(CAcceptGuildMemberAllRequest{id}).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(bundle().GuildInfo->MemberCount, 3);
    EXPECT_EQ(bundle().JoinRequestCount, 0);

    const auto rank = [&](std::int64_t userID, EGuildMemberClass memberClass) {
        return ann
            .Ask<CChangeGuildMemberClassResponse>(
                CChangeGuildMemberClassRequest{.GuildID = id, .TargetUserID = userID, .TargetClass = memberClass})
            .ErrorCode;
    };
    EXPECT_EQ(rank(applicants[1].UserID, EGuildMemberClass::SubLeader), EErrorCode::SUCCESS);
    EXPECT_EQ(rank(applicants[1].UserID, EGuildMemberClass::SubLeader), EErrorCode::GUILD_CHANGE_CLASS_SAME_CLASS);
    EXPECT_EQ(ann.Ask<CChangeGuildNameResponse>(CChangeGuildNameRequest{id, "Finches"}).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().Gem, 1'300);

    // The others work for the guild, and more of them come.
    clock.SetUtcNow(engine::DateTime(2024, 1, 6, 12));
    const Shared::CGuildInfo grown = *bundle().GuildInfo;
    EXPECT_GT(grown.DailyExp, 0);
    EXPECT_GT(grown.Exp, grown.DailyExp) << "that of the last day alone";
    EXPECT_GT(bundle().JoinRequestCount, 0);
    const auto leave = [&] {
        return ann.Ask<CCancelGuildMemberResponse>(CCancelGuildMemberRequest{id, EGuildMemberClass::Leader}).ErrorCode;
    };
    EXPECT_EQ(leave(), EErrorCode::GUILD_CANCEL_MEMBER_CAN_CANCEL_ONLY_ONE);
    EXPECT_EQ(refuse(applicants[1].UserID), EErrorCode::SUCCESS);
    EXPECT_EQ(refuse(applicants[2].UserID), EErrorCode::SUCCESS);
    EXPECT_THAT(ann.Ask<CGetGuildHistoryResponse>(CGetGuildHistoryRequest{id}).Histories,
                Contains(Field(&Shared::CGuildHistoryInfo::HistoryType, EGuildHistoryType::Expulsion)).Times(2));
    EXPECT_EQ(leave(), EErrorCode::SUCCESS);
    EXPECT_FALSE(bundle().GuildInfo);
}

TEST_F(CommunityTest, PlayersMeetInAGuild)
{
    ServerClient ann(server, "ann");
    ServerClient bob(server, "bob");
    ASSERT_EQ(ann.Ask<CCreateGuildResponse>(NewGuild("Finches")).ErrorCode, EErrorCode::SUCCESS);
    const auto found = bob.Ask<CSearchGuildResponse>(CSearchGuildRequest{"finch"}).SearchedGuildInfos;
    ASSERT_THAT(found, SizeIs(1));
    const std::int32_t id = found[0].GuildID;
    const auto join = [&](EGuildJoinType type) {
        return bob.Ask<CJoinGuildMemberResponse>(CJoinGuildMemberRequest{id, type}).ErrorCode;
    };
    EXPECT_EQ(join(EGuildJoinType::Free), EErrorCode::GUILD_JOIN_MEMBER_CHANGED_GUILD_TYPE);
    EXPECT_EQ(join(EGuildJoinType::SignUp), EErrorCode::SUCCESS);
    EXPECT_THAT(bob.Ask<CGetGuildSendedJoinResponse>(CGetGuildSendedJoinRequest()).SendedJoinGuildInfos, SizeIs(1));
    EXPECT_EQ(ann.Ask<CAcceptGuildMemberResponse>(CAcceptGuildMemberRequest{id, bob.userID}).ErrorCode,
              EErrorCode::SUCCESS);
    EXPECT_THAT(bob.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest()).GuildMemberInfo, SizeIs(2));
    EXPECT_EQ(ann.Ask<CGetGuildUserProfileResponse>(CGetGuildUserProfileRequest{bob.userID}).ProfileInfo->UserNickname,
              "bob");
    EXPECT_EQ(bob.Ask<CCancelGuildMemberResponse>(CCancelGuildMemberRequest{id, EGuildMemberClass::Member}).ErrorCode,
              EErrorCode::SUCCESS);

    // Who leads a guild without playing thinks for a minute.
    const auto recommended = bob.Ask<CGetGuildRecommendResponse>(CGetGuildRecommendRequest()).RecommendedGuildInfos;
    const auto other = std::ranges::find_if(recommended, [&](const Shared::CGuildInfo& guild) {
        return guild.JoinType == EGuildJoinType::SignUp && guild.MinStage == 0 && guild.GuildID != id;
    });
    ASSERT_NE(other, recommended.end());
    EXPECT_EQ(bob.Ask<CJoinGuildMemberResponse>(CJoinGuildMemberRequest{other->GuildID, other->JoinType}).ErrorCode,
              EErrorCode::SUCCESS);
    EXPECT_FALSE(bob.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest()).GuildInfo);
    clock.Advance(61);
    EXPECT_EQ(bob.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest()).GuildInfo->GuildID, other->GuildID);
}

TEST_F(CommunityTest, FinishedGuildQuestsPayTogetherAndTheGuildGrows)
{
    ServerClient ann(server, "ann");
    ASSERT_EQ(ann.Ask<CCreateGuildResponse>(NewGuild("Finches")).ErrorCode, EErrorCode::SUCCESS);
    std::vector<std::int32_t> finished;
    server.ChangePlayer("ann", [&](LocalServer::Player& player) {
        for (Shared::CQuestInfo& quest : player.quests.QuestList) {
            if (quest.QuestID == 51 || quest.QuestID == 25021) {
                quest.State = Shared::EQuestState::Completed;
                finished.push_back(quest.QuestID);
            }
        }
    });
    ASSERT_THAT(finished, SizeIs(2));
    EXPECT_EQ(ann.Ask<CRewardQuestResponse>(CRewardQuestRequest{51}).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().GuildCoin, 40);
    EXPECT_THAT(ann.Get<CNotifyQuestListInfo>().QuestList, SizeIs(2));
    EXPECT_EQ(ann.Ask<CRewardQuestResponse>(CRewardQuestRequest{25021}).ErrorCode,
              EErrorCode::QUEST_ALREADY_GET_QUEST_REWARD);
    const auto& bundle = ann.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest());
    EXPECT_EQ(bundle.GuildInfo->Exp, 20);
    const std::int32_t id = bundle.GuildInfo->GuildID;
    EXPECT_EQ(ann.Ask<CGetGuildPointResponse>(CGetGuildPointRequest{id}).Points.at(0).PointValue, 20);

    const auto buy = [&ann](std::int32_t shopID) {
        return ann.Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = shopID}).ErrorCode;
    };
    EXPECT_EQ(buy(25222), EErrorCode::SUCCESS);
    EXPECT_EQ(buy(25224), EErrorCode::GUILD_SHOP_NOT_ENOUGH_GUILD_LEVEL);
    EXPECT_EQ(ServerClient(server, "bob")
                  .Ask<CPurchaseProductResponse>(CPurchaseProductRequest{.ShopTableID = 25222})
                  .ErrorCode,
              EErrorCode::GUILD_SHOP_NOT_EXIST_GUILD);

    server.ChangeWorld([&](LocalServer::World& world) { world.guilds.back().points.at(0).PointValue = 350; });
    EXPECT_THAT(ann.Ask<CRewardPointStepResponse>(CRewardPointStepRequest{8}).RewardList, SizeIs(2));
    EXPECT_NE(ann.Ask<CRewardPointStepResponse>(CRewardPointStepRequest{8}).ErrorCode, EErrorCode::SUCCESS);
}

TEST_F(CommunityTest, ALeagueRanksPaysAndPromotes)
{
    ServerClient ann(server, "ann");
    const auto standing = [&ann] {
        ann.Ask<CJoinBossChallengeResponse>(CJoinBossChallengeRequest());
        return *ann.Get<CNotifyBossChallengeParticipationInfo>().ParticipationInfo;
    };
    EXPECT_EQ(standing().JoinState, Shared::EBossChallengeJoinState::JoinSeason);
    EXPECT_THAT(ann.Get<CNotifyBossChallengeParticipationInfo>().RankerList, SizeIs(3));
    EXPECT_EQ(standing().JoinState, Shared::EBossChallengeJoinState::None);
    EXPECT_EQ(ann.Ask<CSweepBossChallengeStageResponse>(CSweepBossChallengeStageRequest{BossStage}).ErrorCode,
              EErrorCode::RANKING_NOT_EXISTS_PARTICIPATION_INFO);

    const auto fight = [&ann](std::int64_t damage) {
        EXPECT_EQ(ann.Ask<CStartStageResponse>(CStartStageRequest{.StageID = BossStage}).ErrorCode,
                  EErrorCode::SUCCESS);
        CFinishStageRequest finish{
            .StageID = BossStage, .StagePlayResultState = Shared::EStagePlayResultState::Victory, .PlayTimeSec = 95};
        finish.StageUniqueKey = ann.Get<CNotifyUserStageTryInfo>().UniqueToken;
        finish.ModuleInfoList = {{501, 2}};
        finish.BossChallengeDemaged = damage;
        return ann.Ask<CFinishStageResponse>(finish);
    };
    EXPECT_TRUE(fight(20'000).IsNewBossChallengeRoundBestScore);
    const std::int32_t first = ann.Get<CNotifyBossChallengeParticipationInfo>().ParticipationInfo->UserRank;
    EXPECT_GT(first, 15);
    EXPECT_EQ(fight(90'000'000).BossChallengeTotalScore, 90'020'000);
    EXPECT_EQ(ann.Get<CNotifyBossChallengeParticipationInfo>().ParticipationInfo->UserRank, 1);
    EXPECT_EQ(ann.Get<CNotifyBossChallengeBestRecordInfo>().Score, 90'000'000);
    EXPECT_THAT(ann.Ask<CSweepBossChallengeStageResponse>(CSweepBossChallengeStageRequest{BossStage}).RewardList,
                testing::Not(IsEmpty()));

    const auto& page = ann.Ask<CSearchBossChallengeRankingResponse>(CSearchBossChallengeRankingRequest{1});
    EXPECT_EQ(page.LeagueUserCount, 50);
    EXPECT_EQ(page.MyRankingSeasonRecordInfo->Nickname, "ann");
    EXPECT_EQ(page.MyRankingSeasonRecordInfo->Skills, "501:2");
    std::set<std::int64_t> users;
    for (const auto& record : page.RankingSeasonRecordInfoList)
        users.insert(record.UserID);
    EXPECT_THAT(users, SizeIs(50));

    // The next round: the reward has come by mail, and the best rise by a tier.
    clock.SetUtcNow(engine::DateTime(2024, 1, 8, 12));
    const auto next = standing();
    EXPECT_EQ(next.JoinState, Shared::EBossChallengeJoinState::JoinRound);
    EXPECT_EQ(next.PrevTierID, 1);
    EXPECT_EQ(next.TierID, 2);
    EXPECT_EQ(next.UserRank, 0);
    EXPECT_THAT(ann.Get<CNotifyPostInfo>().PostList,
                ElementsAre(Field(&Shared::CPostInfo::PostType, EPostType::BossChallengeRoundReward)));

    // Between two seasons everybody sees the top tier.
    clock.SetUtcNow(engine::DateTime(2024, 3, 31, 23));
    standing();
    const auto& top = ann.Ask<CSearchBossChallengeRankingResponse>(CSearchBossChallengeRankingRequest{3});
    EXPECT_EQ(top.LeagueUserCount, 150);
    EXPECT_THAT(top.RankingSeasonRecordInfoList, SizeIs(50));
    EXPECT_THAT(top.RankingSeasonRecordInfoList,
                Contains(Field(&Shared::CBossChallengeSeasonRecordInfo::EquipItems, testing::HasSubstr(":5:40"))))
        << "its best have raised their equipment as far as a player can";
}

// They are in the third tier when the last round begins. One fights in it, one only looks on, one stays away.
TEST_F(CommunityTest, TheEndOfASeasonPaysEachTierAlsoWithoutABattle)
{
    const std::vector<std::string> names{"ann", "bob", "cid"};
    clock.SetUtcNow(engine::DateTime(2024, 3, 27, 12));
    for (const std::string& name : names) {
        server.ChangePlayer(name, [](LocalServer::Player& player) {
            player.league = Shared::CBossChallengeSeasonParticipationInfo{
                .SeasonID = 2, .RoundID = 12, .TierID = 3, .UserRank = 20};
            player.nextTier = 3;
            player.mail.PostList.clear();
        });
    }
    for (const std::string name : {"ann", "bob"})
        ServerClient(server, name).Ask<CJoinBossChallengeResponse>(CJoinBossChallengeRequest());
    server.ChangeWorld([&](LocalServer::World& world) { world.leagues.back().records.front().Score = 90'000'000; });

    clock.SetUtcNow(engine::DateTime(2024, 4, 1, 12));
    std::vector<std::int32_t> tiers;
    std::vector<std::int64_t> pay;
    for (const std::string& name : names) {
        ServerClient client(server, name);
        client.Ask<CJoinBossChallengeResponse>(CJoinBossChallengeRequest());
        tiers.push_back(client.Get<CNotifyBossChallengeParticipationInfo>().ParticipationInfo->TierID);
        const auto& mails = client.Get<CNotifyPostInfo>().PostList;
        const auto season =
            std::ranges::find(mails, EPostType::BossChallengeSeasonReward, &Shared::CPostInfo::PostType);
        ASSERT_NE(season, mails.end()) << name;
        pay.push_back(season->RewardInfo.front().Quantity);
        client.Ask<CJoinBossChallengeResponse>(CJoinBossChallengeRequest());
        EXPECT_THAT(client.IDs(), testing::Not(Contains(2063))) << "it is paid once";
    }
    EXPECT_THAT(tiers, ElementsAre(3, 1, 1)) << "the fourth begins in the third, the second in the first";
    EXPECT_GT(pay[0], pay[1]);
    EXPECT_EQ(pay[1], pay[2]);
}

// Earlier servers did not write down that they had paid it, and paid only those who had fought in the last round.
TEST_F(CommunityTest, ASeasonThatAnEarlierServerHasPaidIsNotPaidAgain)
{
    clock.SetUtcNow(engine::DateTime(2024, 4, 1, 12));
    for (const std::int32_t rank : {20, 0}) {
        const std::string name = "rank " + std::to_string(rank);
        server.ChangePlayer(name, [rank](LocalServer::Player& player) {
            player.league = Shared::CBossChallengeSeasonParticipationInfo{
                .SeasonID = 2, .RoundID = 13, .TierID = 3, .UserRank = rank};
            player.nextTier = 3;
            player.mail.PostList.clear();
        });
        ServerClient client(server, name);
        client.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{client.userID});
        EXPECT_EQ(client.Get<CNotifyPostInfo>().PostList.size(), rank > 0 ? 0u : 1u) << name;
    }
}

TEST_F(CommunityTest, NamesAndDecorationsChange)
{
    ServerClient ann(server, "ann");
    const auto rename = [&ann](const std::string& name) {
        return ann.Ask<CChangeUserNicknameResponse>(CChangeUserNicknameRequest{name});
    };
    EXPECT_EQ(rename("").ErrorCode, EErrorCode::PROFILE_WRONG_NICKNAME_DATA);
    EXPECT_EQ(rename("an!").afterUserNickname, "ann");
    EXPECT_FALSE(rename("앤").IsAbleFreechange);
    EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().Gem, 2'000);
    EXPECT_EQ(rename("Annie").ErrorCode, EErrorCode::SUCCESS);
    EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().Gem, 1'800);

    server.ChangePlayer("ann", [](LocalServer::Player& player) {
        EXPECT_GE(player.profileItems.ItemProfileList.size(), 2) << "faces to choose from at once";
        player.profileItems.ItemProfileList = {{8001, EProfileItemSlotType::Portrait}};
    });
    CAttachUserItemProfileRequest attach;
    attach.AttachProfileItemDictionary[EProfileItemSlotType::Title] = 8001;
    EXPECT_EQ(ann.Ask<CAttachUserItemProfileResponse>(attach).ErrorCode,
              EErrorCode::ITEM_PROFILE_TRY_TO_EQUIP_WRONG_TYPE);
    attach.AttachProfileItemDictionary.clear();
    attach.AttachProfileItemDictionary[EProfileItemSlotType::Portrait] = 8001;
    EXPECT_EQ(ann.Ask<CAttachUserItemProfileResponse>(attach).ErrorCode, EErrorCode::SUCCESS);
    EXPECT_THAT(ann.Get<CNotifyUserItemProfileAttached>().ProfileItemAttachDictionary, SizeIs(1));
}

// Each day brings a battle, all that can be claimed, and another start of the server.
TEST_F(CommunityTest, AWeekPasses)
{
    const TemporaryDevice device;
    std::vector<std::string> warnings;
    const engine::Subscription listening = engine::Log::Written().Subscribe([&warnings](const engine::LogLine& line) {
        if (line.level != engine::ELogLevel::Information)
            warnings.emplace_back(line.text);
    });
    std::int64_t lastExperience = 0;
    for (int day = 0; day < 7; ++day) {
        clock.SetUtcNow(engine::DateTime(2024, 1, 8 + day, 12));
        GameServer home({.tables = ContentFolder() / "generated/tables", .players = device.Folder() / "players.json"});
        if (day == 0)
            home.ChangePlayer("ann", [](LocalServer::Player& player) { player.money.Gem = 2'000; });
        ServerClient ann(home, "ann");
        ann.Ask<CGetUserInfoResponse>(CGetUserInfoRequest{ann.userID});
        EXPECT_EQ(
            ann.Ask<CRewardAttendanceResponse>(CRewardAttendanceRequest{.AttendanceID = 1}).AttendanceInfo->DaysCount,
            day + 1);
        if (day == 0)
            EXPECT_EQ(ann.Ask<CCreateGuildResponse>(NewGuild("Finches")).ErrorCode, EErrorCode::SUCCESS);
        const std::int32_t id = ann.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest()).GuildInfo->GuildID;
        EXPECT_EQ(ann.Ask<CAcceptGuildMemberAllResponse>(CAcceptGuildMemberAllRequest{id}).ErrorCode,
                  EErrorCode::SUCCESS);

        EXPECT_EQ(ann.Ask<CStartStageResponse>(CStartStageRequest{.StageID = 10101}).ErrorCode, EErrorCode::SUCCESS);
        CFinishStageRequest finish{
            .StageID = 10101, .StagePlayResultState = Shared::EStagePlayResultState::Victory, .PlayTimeSec = 100};
        finish.StageUniqueKey = ann.Get<CNotifyUserStageTryInfo>().UniqueToken;
        finish.MonsterKillInfoList = {{101, 600}, {102, 10}, {201, 3}};
        EXPECT_EQ(ann.Ask<CFinishStageResponse>(finish).ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(ann.Ask<CRewardQuestResponse>(CRewardQuestRequest{25001}).ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(ann.Ask<CRewardPointStepResponse>(CRewardPointStepRequest{2}).ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(ann.Ask<CRewardQuestResponse>(CRewardQuestRequest{25022}).ErrorCode, EErrorCode::SUCCESS);
        EXPECT_EQ(ann.Get<CNotifyMoneyInfo>().GuildCoin, 60 * (day + 1)) << "three guild quests";

        const auto& guild = *ann.Ask<CGetGuildBundleResponse>(CGetGuildBundleRequest()).GuildInfo;
        EXPECT_GE(guild.Exp, lastExperience + 30);
        lastExperience = guild.Exp;
    }
    EXPECT_THAT(warnings, IsEmpty());
}

}
