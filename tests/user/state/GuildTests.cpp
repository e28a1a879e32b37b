/*
 * Checks the guild state of a user: requests to join, the wait after leaving, members, cached
 * lists and rewards. Guild info and members arrive in one bundle, and later updates change single
 * parts of it. Waiting times come from the rule table and are measured against the test clock, so
 * the tests move the clock to the limit and past it.
 */
#include "engine/Clock.h"
#include "services/store/LocalDBHandler.h"
#include "support/game/UserStateTest.h"
#include "user/state/UserHandler.h"

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using Shared::EGuildMemberClass;

namespace {

class Guild : public UserStateTest
{
protected:
    Guild()
    {
        resources.WriteTable("GlobalRuleTable/Rules",
                             "ID,value\nGUILD_REJOIN_WAIT_HOUR,24\nGUILD_RECOMMAND_COOLTIME,30\n"
                             "GUILD_JOIN_REQUEST_CANCEL_COOLTIME,60\n");
        resources.WriteTable("GuildLevelTable", "ID,needGuildEXP\n1,0\n2,100\n");
    }
};

TEST_F(Guild, RequestsToJoinCanBeTakenBackAfterAWhile)
{
    Login();
    EXPECT_FALSE(user->CheckSendedJoinList());
    // No request to guild 7 is known, so no waiting time holds it back.
    EXPECT_TRUE(user->CheckCancelTime(7));

    user->OnJoinGuildAdd(7);
    user->OnJoinGuildAdd(9);
    clock.Advance(60);
    // Exactly 60 seconds are not enough; the wait must be exceeded, as the extra second below
    // shows.
    EXPECT_FALSE(user->CheckCancelTime(7));
    // The list replaces the old one. Guild 7 keeps the time of its request, guild 9 is dropped,
    // and guild 5 is new without a time and can be cancelled at once.
    user->SetJoinGuildList({5, 7});
    EXPECT_TRUE(user->IsJoinGuild(5));
    EXPECT_TRUE(user->CheckCancelTime(5));
    EXPECT_FALSE(user->CheckCancelTime(7));
    EXPECT_FALSE(user->IsJoinGuild(9));
    clock.Advance(1);
    EXPECT_TRUE(user->CheckCancelTime(7));

    user->OnJoinGuildRemove(5);
    user->OnJoinGuildRemove(7);
    // An emptied list still counts as known; clearing it makes it unknown again.
    EXPECT_TRUE(user->CheckSendedJoinList());
    user->OnJoinGuildClear();
    EXPECT_FALSE(user->CheckSendedJoinList());
}

TEST_F(Guild, WhoLeftOneWaitsForTheNext)
{
    Login();
    TimeSpan remaining;
    EXPECT_TRUE(user->CheckGuildJoinTime(remaining));
    EXPECT_EQ(remaining, TimeSpan());
    // The player left at 10:00 and waits 24 hours: at 09:00 the next day one hour remains, and at
    // 10:00 sharp joining is allowed.
    user->UpdateGuildBundleInfo({.WithdrawTime = DateTime(2024, 1, 1, 10)}, 0);
    clock.SetUtcNow(DateTime(2024, 1, 2, 9));
    EXPECT_FALSE(user->CheckGuildJoinTime(remaining));
    EXPECT_EQ(remaining, TimeSpan::FromHours(1));
    clock.SetUtcNow(DateTime(2024, 1, 2, 10));
    EXPECT_TRUE(user->CheckGuildJoinTime(remaining));
}

TEST_F(Guild, MembersComeAndGo)
{
    Login();
    UserHandler handler;
    handler.RegisterUserCacheReader(user);
    handler.RegisterLocal(std::make_shared<LocalDBHandler>());
    // The cookie makes user 1 the one who is logged in.
    handler.Local()->RegisterLoginCookie({.UserID = 1});

    user->UpdateGuildBundleInfo({.GuildInfo = Shared::CGuildInfo{.Exp = 100, .MemberCount = 3},
                                 .GuildMemberInfo = {{.UserID = 1, .Class = EGuildMemberClass::Leader},
                                                     {.UserID = 2, .Class = EGuildMemberClass::Member},
                                                     {.UserID = 3, .Class = EGuildMemberClass::Member}}},
                                0);
    // 100 experience is exactly what level 2 needs.
    EXPECT_EQ(user->GetGuildLevel(), 2);
    user->UpdateMemberClass(3, EGuildMemberClass::SubLeader);
    EXPECT_EQ(user->GetGuildMemberInfo(1)->Class, EGuildMemberClass::Leader);
    // A guild has one leader: naming user 2 turns user 1 into a plain member. Naming a sub-leader
    // above left the leader alone.
    user->UpdateMemberClass(2, EGuildMemberClass::Leader);
    EXPECT_EQ(user->GetGuildMemberInfo(1)->Class, EGuildMemberClass::Member);
    EXPECT_EQ(user->GetGuildMemberInfo(2)->Class, EGuildMemberClass::Leader);

    user->SetGuildJoinMemberData({{.UserID = 3}, {.UserID = 4}});
    // User 3 is in the guild as well as on the request list and leaves both, which takes the
    // member count from 3 to 2. User 4 is just on the list, so the count stays.
    user->OnGuildJoinMemberListRemove(3);
    user->OnGuildJoinMemberListRemove(4);
    EXPECT_TRUE(user->GetReceivedJoinMemberList()->empty());
    EXPECT_FALSE(user->GetGuildMemberInfo(3));
    EXPECT_EQ(user->GetMyGuildInfo()->MemberCount, 2);

    user->UpdateGuildInfo(std::nullopt);
    EXPECT_EQ(user->GetGuildLevel(), 0);
}

TEST_F(Guild, ListsAreAskedForAgainOnceTheirTimeHasCome)
{
    Login();
    EXPECT_TRUE(user->IsGuildBundleRefreshTime());
    EXPECT_EQ(user->GetGuildSearchList(), nullptr);
    user->SetGuildSearchListListData({{.GuildID = 1}});
    // This is a handle to the live list and not a copy, so it shows below that the list has been
    // emptied.
    const auto found = user->GetGuildSearchList();
    ASSERT_EQ(found->size(), 1U);

    const double now = engine::Time::Real();
    // The second argument is the moment from which the bundle may be asked for again.
    user->UpdateGuildBundleInfo({}, now + 60);
    user->SetGuildRecommendListData({{.GuildID = 2}}, now);
    EXPECT_TRUE(found->empty()) << "a recommendation ends the search";
    EXPECT_FALSE(user->IsGuildRecommendRefreshTime());
    // 30 seconds end the wait for recommendations exactly, while the bundle has 30 more to go.
    clock.Advance(30);
    EXPECT_TRUE(user->IsGuildRecommendRefreshTime());
    EXPECT_FALSE(user->IsGuildBundleRefreshTime());
    user->UpdateGuildInfo(Shared::CGuildInfo{.GuildID = 3});
    EXPECT_TRUE(user->IsGuildBundleRefreshTime()) << "a guild has taken the player in meanwhile";
}

TEST_F(Guild, PointsAndQuestsHaveRewardsToTake)
{
    resources.WriteTable("PointTable/Points", "ID,type\n8,GuildPoint\n");
    resources.WriteTable("PointStepTable/Steps", "ID,step,needPoint\n8,1,100\n8,2,300\n");
    resources.WriteTable("QuestTable/Quests", "ID,questType,step,goalCount\n40,GuildQuest,1,3\n");
    const engine::DateTime now = DateTimeHelper::Now();
    // Step 1 has been taken already, so the next reward is step 2 at 300 points.
    notices.pointStepData[8] = {8, 0, 1, now};
    notices.quest.guildQuest.setTime = now;
    Login();
    EXPECT_FALSE(user->CheckAnyGuildQuestRewardable());
    user->UpdateGuildPointInfo({{8, 300, now}});
    EXPECT_TRUE(user->CheckAnyGuildQuestRewardable());
    user->UpdateGuildPointInfo({{8, 299, now}});
    EXPECT_FALSE(user->CheckAnyGuildQuestRewardable());
    // Last week's steps no longer count, so step 1 is open again and 299 points are enough for its
    // 100.
    user->UpdatePointStep({{8, {8, 0, 2, now.AddDays(-7)}}});
    EXPECT_TRUE(user->CheckAnyGuildQuestRewardable()) << "its steps begin anew each week";
    // Points from last week are worth nothing now.
    user->UpdateGuildPointInfo({{8, 300, now.AddDays(-7)}});
    EXPECT_FALSE(user->CheckAnyGuildQuestRewardable());

    // The quest has reached its goal of 3 and counts although its state still says proceeding.
    user->UpdateQuestList(EQuestType::GuildQuest, {{40, 1, 3, EQuestEachState::proceeding}});
    EXPECT_TRUE(user->CheckAnyGuildQuestRewardable());
}

}
