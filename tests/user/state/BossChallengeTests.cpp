/*
 * Checks the boss challenge state a user cache keeps and the season, round and tier rules computed
 * from tables. State tests log in first, then send updates through the user and read them back.
 * The season rules take no arguments: they answer from the mode table and the test clock, so both
 * are set before asking. The rank rule is a plain calculation and needs no login.
 */
#include "support/game/UserStateTest.h"
#include "user/rules/BossChallengeHelper.h"

using namespace Tarnwick;
using engine::DateTime;

namespace {

TEST_F(UserStateTest, RankingPagesAddUpUntilTheListIsCleared)
{
    Login();
    EXPECT_FALSE(user->GetBossChallengeRankings());
    user->UpdateBossChallengeRankingList({{{.UserID = 1}, {.UserID = 2}}});
    // A missing page neither adds players nor drops those already listed, so paging goes on with
    // user 3.
    user->UpdateBossChallengeRankingList(std::nullopt);
    user->UpdateBossChallengeRankingList({{{.UserID = 3}}});
    EXPECT_EQ(user->GetBossChallengeRankings(),
              (std::vector<UserBossChallengeRankingData>{{.UserID = 1}, {.UserID = 2}, {.UserID = 3}}));
    user->ClearBossChallengeRankingList();
    // After clearing, the list is present but empty; before the first page it was absent.
    EXPECT_TRUE(user->GetBossChallengeRankings()->empty());
}

TEST_F(UserStateTest, AnAbsentRoundRecordKeepsTheOldOneButAnAbsentParticipationDoesNot)
{
    Login();
    user->UpdateBossChallengeRoundRecord(UserBossChallengeRoundRecordData{.Record = 5});
    user->UpdateBossChallengeRoundRecord(std::nullopt);
    EXPECT_EQ(user->GetBossChallengeRoundRecord()->Record, 5);
    user->UpdateBossChallengeParticipation(UserBossChallengeParticipationData{.SeasonID = 5});
    user->UpdateBossChallengeParticipation(std::nullopt);
    EXPECT_FALSE(user->GetBossChallengeParticipation());
}

TEST_F(UserStateTest, SeasonsAndRoundsEnd)
{
    resources.WriteTable("BossChallengeModeTable", "ID,round,startTime,endTime\n"
                                                   "1,1,2024-05-01 00:00:00,2024-05-05 00:00:00\n"
                                                   "1,2,2024-05-10 00:00:00,2024-05-15 00:00:00\n"
                                                   "2,1,2024-05-20 00:00:00,2024-05-25 00:00:00\n");
    Login();
    struct Case
    {
        int day;
        bool isNextSeasonPending;
        bool isSeasonEnded;
        bool isRoundEnded;
    };
    // Day 7 lies between two rounds of season 1, so just the round has ended. Day 17 is past the
    // season's last round: the season counts as ended and the round does not. Day 27 answers the
    // same although no later season is in the table.
    for (const Case& expected : {Case{3, false, false, false}, Case{7, false, false, true}, Case{17, true, true, false},
                                 Case{22, false, false, false}, Case{27, true, true, false}}) {
        clock.SetUtcNow(DateTime(2024, 5, expected.day));
        EXPECT_EQ(BossChallengeHelper::CheckNextSeasonPedning(), expected.isNextSeasonPending) << expected.day;
        EXPECT_EQ(BossChallengeHelper::CheckEndedSeason(), expected.isSeasonEnded) << expected.day;
        EXPECT_EQ(BossChallengeHelper::CheckEndedRound(), expected.isRoundEnded) << expected.day;
    }
}

TEST(BossChallengeRanks, SharesOfALeagueAreRoundedUp)
{
    struct Case
    {
        std::int32_t tierUp;
        std::int32_t tierKeep;
        std::int32_t players;
        std::pair<std::int32_t, std::int32_t> ranks;
    };
    for (const Case& expected :
         {Case{100, 500, 7, {1, 4}}, Case{100, 100, 5, {1, 2}}, Case{0, 300, 100, {0, 31}}, Case{100, 100, 0, {0, 0}}})
        EXPECT_EQ(BossChallengeHelper::GetTierRankByEndRankCheckType(expected.tierUp, expected.tierKeep,
                                                                     expected.players, EEndRankCheckType::Rate),
                  expected.ranks);
    // Int takes the numbers as ranks: 10 stays 10 with seven players.
    EXPECT_EQ(BossChallengeHelper::GetTierRankByEndRankCheckType(3, 10, 7, EEndRankCheckType::Int), std::pair(3, 10));
}

}
