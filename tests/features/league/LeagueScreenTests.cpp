/*
 * Checks the league's boss challenge in the lobby: its schedule, the requests for the player's
 * standing, keys, quick raids, tier changes, guide and refusals. Time is set by hand in hours from
 * a fixed midnight, and two rounds are written into the content before the lobby starts. The
 * server's part is played by the Tell methods and SetKeys, which write the user's state; the Tell
 * methods then send an answer that makes the screen read it. `screen` names the part of the
 * interface under test and has to follow what is open.
 */
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "engine/text/Format.h"
#include "lobby/core/controller/LobbyTest.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "net/orders/BossChallengeOrders.h"
#include "net/orders/BossChallengeResults.h"
#include "screens/core/controls/OxButton.h"
#include "user/rules/DateTimeHelper.h"

namespace {

using namespace Tarnwick;
using namespace Network::OrderListen;
using namespace Network::OrderSend;
using engine::DateTime;
using Shared::EBossChallengeJoinState;
using testing::HasSubstr;

class League : public LobbyTest
{
protected:
    static constexpr EUIType Main = EUIType::BossChallengeUI;
    static constexpr EUIType QuickRaid = EUIType::BossChallengeQuickRaidUI;
    static constexpr EUIType Promotion = EUIType::BossChallengeTierPromotionUI;
    static constexpr std::int32_t Key = 7002;

    League()
    {
        screen = Main;
        UnlockAllBut();
        // The hours are start, close and end. Round 1 is fought until hour 48 and settled until
        // 50; after a gap of two hours round 2 begins at 52, closes at 100 and ends with the
        // season at 102.
        AddRound(1, 0, 48, 50);
        AddRound(2, 52, 100, 102);
        lobby.Clock().SetUtcNow(At(1));
    }

    // Takes fractions and negative hours. A jump to 48.001 lands 3.6 seconds after the change at
    // hour 48.
    static DateTime At(double hour) { return DateTime(2026, 3, 2).AddHours(hour); }
    void AddRound(int round, int start, int close, int end)
    {
        // Only day and hour are filled in, so a round must start on a full hour and stay within
        // the month. Hour 52 gives day 04 and 04:00.
        const auto text = [](int hour) {
            const DateTime time = At(hour);
            return engine::Format("2026-03-{0:D2} {1:D2}:00:00", time.Day(), time.Hour());
        };
        lobby.content.AddRow("BossChallengeModeTable", {{"ID", "1"},
                                                        {"round", std::to_string(round)},
                                                        {"startTime", text(start)},
                                                        {"closeTime", text(close)},
                                                        {"endTime", text(end)},
                                                        {"roundByDungeonID", "30101"},
                                                        {"monsterActorID", "201"}});
    }

    // With nothing that it would ask for by itself.
    void Open()
    {
        lobby.Start();
        // Hour 1000 is later than any hour these tests reach, so by this entry no minute has
        // passed since the last join and none is due for that reason.
        lobby.Local().RegisterBossChallengeLastJoinTime(At(1000));
        lobby->TryEnterSubUI(LobbySubUI::BossChallengeMode);
        // Leaves no order pending that could hold up the test's first press.
        lobby.master.DropOrders();
    }
    // The frames let the screen notice the new time and ask for what it needs; those orders are
    // then dropped, so that the next jump can ask again.
    void JumpTo(double hour)
    {
        lobby.Clock().SetUtcNow(At(hour));
        lobby.RunFrames(2);
        lobby.master.DropOrders();
    }
    // Counts from the beginning of the test: dropped orders still stand in `sent`. Callers compare
    // with a running total or with an earlier count.
    std::ptrdiff_t Joins() const
    {
        return std::ranges::count_if(lobby.master.sent, [](const auto& order) {
            return dynamic_cast<const CJoinBossChallengeRequest*>(order.get()) != nullptr;
        });
    }

    // As the server does; the game master has written it into the player's state.
    void TellStanding(const UserBossChallengeParticipationData& standing)
    {
        const std::vector<UserBossChallengeRankingData> best{
            {.UserID = 5, .Rank = 1, .Nickname = "Juniper", .PortraitID = 8001},
            {.UserID = 6, .Rank = 2, .Nickname = "올빼미", .PortraitID = 8001}};
        // The state has to be written first. The answer below carries no data and only tells the
        // screen to look.
        lobby.User().UpdateBossChallengeParticipation(standing);
        lobby.User().UpdateBossChallengeRanker(best);
        lobby.master.Answer(std::make_shared<CUserOftenBossChallengeParticipation>());
    }
    // Works as TellStanding does, for the player's best damage in one round of season 1.
    void TellRecord(int round, std::int64_t damage)
    {
        lobby.User().UpdateBossChallengeRoundRecord(
            UserBossChallengeRoundRecordData{.SeasonID = 1, .RoundID = round, .Record = damage});
        lobby.master.Answer(std::make_shared<CUserOftenBossChallengeRoundRecord>());
    }
    // The time decides as much as the count. Zero keys updated at hour -1 show as 3/3, since a new
    // day has begun; zero keys updated at hour 1 are spent until midnight.
    void SetKeys(int count, DateTime updated)
    {
        UserItemKeyData keys;
        keys.ItemID = Key;
        keys.Count = count;
        keys.UpdateTime = updated;
        lobby.User().UpdateKeyItems({{Key, keys}});
    }

    bool Shows(std::string_view part) const { return IsShown(lobby.Screen(screen).Object(), part); }
    // Looks at the main screen whatever `screen` says, so it can tell that the figure still waits
    // behind a popup.
    bool HasSteppedOut() const
    {
        const auto& panel = *PartOf(lobby.Screen(Main).Object(), "m_actorProfileUI").GetComponent<UI::ActorProfileUI>();
        return panel.ShownActor()->AI().CheckAIState(EAIState::LobbyAppear);
    }
};

TEST_F(League, TheScreenFollowsTheScheduleAndAsksForTheStandingAtEachChange)
{
    Open();
    // Every row but the first lies 3.6 seconds after a change. At 48.001 there are 1.999 hours
    // left until 50, shown as 1 h 59 min, and 53.999 until 102, shown as 2 d 5 h.
    const struct
    {
        double hour;
        std::string round, season, refusal;
        bool hasWays, hasFinalRanking;
    } changes[] = {
        {1, "Round ends in 1 d 22 h", "Season: 4 d 4 h", "", true, false},
        {48.001, "Settled in 1 h 59 min", "Season: 2 d 5 h", "This round is being settled.", true, false},
        {50.001, "Next round in 1 h 59 min", "Season: 2 d 3 h", "The next round has not begun yet.", false, false},
        {52.001, "Round ends in 1 d 23 h", "Season: 2 d 1 h", "", true, false},
        {100.001, "The season's last round is over.", "Season: 1 h 59 min", "The season's last round is over.", true,
         false},
        {102.001, "The season's last round is over.", "Soon: a new season", "The next season has not begun yet.", false,
         true},
    };
    std::ptrdiff_t joins = 1; // as nothing is known of this player
    for (const auto& [hour, round, season, refusal, hasWays, hasFinalRanking] : changes) {
        SCOPED_TRACE(hour);
        JumpTo(hour);
        // One more request is due at each row, so the total runs from 2 at the first to 7 at the
        // last.
        EXPECT_EQ(Joins(), ++joins);
        // The message belongs to the start of round 2 alone, the row at hour 52.001.
        EXPECT_EQ(lobby.TakeToast(), hour > 52 && hour < 53 ? "A new round has begun!" : "");
        // Only the first request is answered. From then on the player is known, and further
        // requests come from the changes of schedule.
        if (hour < 2)
            TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 2});
        EXPECT_EQ(Shown("m_textRound"), round);
        EXPECT_EQ(Shown("m_textSeason"), season);
        // These buttons stay while a round is being settled and go in the gap after it and after
        // the season.
        for (const char* way : {"m_btnRanking", "m_btnRoundReward", "m_btnSeasonReward", "m_btnQuickRaid"})
            EXPECT_EQ(Shows(way), hasWays) << way;
        EXPECT_EQ(Shows("m_btnTopRanking"), hasFinalRanking);
        EXPECT_EQ(Shows("textInvalid"), !refusal.empty());
        if (!refusal.empty()) {
            Press("m_btnDungeon");
            EXPECT_EQ(lobby.TakeToast(), refusal);
        }
    }
    Look(Main, "between-seasons");
}

TEST_F(League, TheStandingIsAskedForEachMinuteAndAtOnceWhenTheRankingKnowsBetter)
{
    Open();
    TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 2, .UserRank = 9});
    const auto openAnew = [this] { lobby->OpenSubUI(LobbySubUI::BossChallengeMode, nullptr, true); };
    const auto joinsIn = [this](
                             double seconds, const std::function<void()>& first = [] {}) {
        // Counted before `first` runs, so that a request made by opening the screen is included.
        const auto before = Joins();
        first();
        lobby.RunSeconds(seconds);
        lobby.master.DropOrders();
        return Joins() - before;
    };
    // From this moment requests are due after about 60 and 120 seconds: none by 55, one by 65,
    // none more by 115, the second by 125.
    lobby.Local().RegisterBossChallengeLastJoinTime(DateTimeHelper::Now());
    EXPECT_EQ(joinsIn(55, openAnew), 0);
    EXPECT_EQ(joinsIn(10), 1);
    EXPECT_EQ(joinsIn(50), 0);
    EXPECT_EQ(joinsIn(10), 1);

    lobby.Local().RegisterBossChallengeLastJoinTime(DateTimeHelper::Now());
    // The ranking was looked up after the last join, so it may be newer than the standing. That
    // alone asks for nothing; it takes a differing rank, 8 against the standing's 9.
    lobby.Local().RegisterBossChallengeLastSearchTime(DateTimeHelper::Now().AddSeconds(1));
    EXPECT_EQ(joinsIn(1, openAnew), 0);
    lobby.User().UpdateBossChallengeMyRanking(UserBossChallengeRankingData{.UserID = 1, .Rank = 8});
    EXPECT_EQ(joinsIn(1, openAnew), 1);
    // Away from the league screen the minutes pass without a request.
    EXPECT_EQ(joinsIn(200, [this] { lobby->TryEnterSubUI(LobbySubUI::Stage); }), 0);
}

TEST_F(League, TheKeysOfADayLeadToTheBattleAndToQuickRaids)
{
    lobby.LogIn();
    SetKeys(0, At(-1));
    Open();
    EXPECT_EQ(Shown("textKey"), "3/3") << "spent before the round began";
    EXPECT_TRUE(HasSteppedOut());
    for (const char* moment : {"1-coming", "2-coming", "3-roaring"}) {
        lobby.RunSeconds(0.45);
        lobby.TakePicture(PictureOf(Main, moment));
    }
    TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 2, .UserRank = 25, .UserScore = 1'234'567});
    // The standing already holds a score, but without a record in this round the screen shows
    // none, and a quick raid is refused.
    EXPECT_EQ(Shown("m_textRecord"), "No record");
    Press("m_btnQuickRaid");
    EXPECT_EQ(lobby.TakeToast(), "Fight the boss once in this round first.");
    TellRecord(1, 456'000);
    // The figure is the standing's score of 1,234,567, not the record of 456,000, which the quick
    // raid shows as 456K.
    EXPECT_EQ(Shown("m_textRecord"), "1.2M");
    EXPECT_EQ(Shown("m_textRank"), "25");
    lobby.RunSeconds(3);
    Look(Main, "open");

    Press("m_btnDungeon");
    ASSERT_TRUE(lobby.IsOpen(EUIType::StageInfoUI));
    // Clears earlier calls, so that the stage entry below comes from the start button.
    lobby.master.TakeCalls();
    lobby.Tap(EUIType::StageInfoUI, "m_btnStart");
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains("EnterStage 2 1 1 0 1"));
    lobby->CloseUI(EUIType::StageInfoUI);

    Press("m_btnQuickRaid");
    screen = QuickRaid;
    EXPECT_EQ(Shown("m_textPrevRecord"), "456K");
    Look(QuickRaid, "open");
    // Spent at hour 1 of the running day, so no keys are refilled and the raid is refused.
    SetKeys(0, At(1));
    Press("m_btnOk");
    EXPECT_EQ(lobby.TakeToast(), "You have no seals left for today.");
    SetKeys(1, At(1));
    Press("m_btnOk");
    EXPECT_EQ(lobby.master.Sent<CSweepBossChallengeRequest>().DungeonID, 30101);
    // The used key is written before the answer, so that both screens show the waiting time
    // afterwards.
    SetKeys(0, At(1));
    const auto spoils = std::make_shared<CSweepBossChallengeResponse>();
    spoils->ResponseCode = EOrderResponse::Success;
    spoils->RewardList = {Currency(Gold, 500)};
    lobby.master.Answer(spoils);
    EXPECT_TRUE(lobby.IsOpen(EUIType::ItemResultGridUI));
    lobby.RunSeconds(2);
    lobby.PressBackKey();
    // From hour 1 to midnight are 23 hours, less the seconds this test has run.
    EXPECT_EQ(Shown("m_textKey"), "22 h 59 min");
    Look(QuickRaid, "spent");
    screen = Main;
    EXPECT_EQ(Shown("textKey"), "22 h 59 min");
    EXPECT_FALSE(Shows("m_btnDungeon/redDot"));

    // Just past midnight the keys are full again, though nothing has updated them.
    JumpTo(24.001);
    EXPECT_EQ(Shown("textKey"), "3/3");
    // The round closes under the open quick raid, which has to close itself and leave a popup in
    // its place.
    JumpTo(48.001);
    EXPECT_FALSE(lobby.IsOpen(QuickRaid));
    EXPECT_TRUE(lobby.IsOpen(EUIType::SelectPopupUI));
}

TEST_F(League, ANewRoundShowsHowTheTierHasChangedAndANewSeasonWhereItBegins)
{
    Open();
    // Not fighting changes the words only in some cases: staying in tier 1 or falling to 2
    // mentions it, while staying in tier 2 just reads as keeping the tier.
    const struct
    {
        int former, tier;
        bool hasPaused;
        std::string summary;
    } rounds[] = {{3, 4, false, "You were among the best: you rise!"},
                  {1, 1, true, "You didn't fight in the last round. Try this one!"},
                  {2, 2, true, "You keep your tier."},
                  {3, 2, true, "You didn't fight in the last round, and fall."},
                  {3, 2, false, "Others were stronger: you fall. Strike back!"}};
    for (const auto& [former, tier, hasPaused, summary] : rounds) {
        SCOPED_TRACE(summary);
        screen = Promotion;
        TellStanding({.SeasonID = 1,
                      .RoundID = 2,
                      .TierID = tier,
                      .PrevTierID = former,
                      .IsPrevRoundNoPlay = hasPaused,
                      .JoinState = EBossChallengeJoinState::JoinRound});
        // The figure must not make its entrance until the popup is gone, or the player would miss
        // it.
        EXPECT_FALSE(HasSteppedOut());
        EXPECT_EQ(Shown("m_textSummary"), summary);
        // Only a rise has the breaking scene. Its pictures are taken 0.95, 1.4 and 1.85 seconds
        // in.
        if (former < tier) {
            for (const char* moment : {"1-cracking", "2-breaking", "3-shining"}) {
                lobby.RunSeconds(moment[0] == '1' ? 0.95 : 0.45);
                lobby.TakePicture(PictureOf(Promotion, moment));
            }
        }
        lobby.RunSeconds(3);
        Look(Promotion, std::to_string(former) + "-to-" + std::to_string(tier));
        lobby.player.Tap({4, 4});
        EXPECT_FALSE(lobby.IsOpen(Promotion));
        EXPECT_TRUE(HasSteppedOut());
    }
    TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 3, .JoinState = EBossChallengeJoinState::JoinSeason});
    lobby.RunSeconds(2);
    Look(EUIType::BossChallengeSeasonAlertUI, "open");
    // The same standing without a join state is ordinary news, so no promotion may open.
    TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 3});
    EXPECT_FALSE(lobby.IsOpen(Promotion));
}

TEST_F(League, TheGuideWaitsForWhatItExplains)
{
    Open();
    // Joins the names of all marks on show, so equality with one name also proves that no other
    // mark is visible.
    const auto marker = [this] {
        std::string shown;
        for (const char* mark : {"m_guideTier", "m_guideRecord", "m_guideDungeon", "m_guideQuickRaid",
                                 "m_guideSeasonReward", "m_guideRanking", "m_guideRoundReward", "m_guideShop"}) {
            if (Shows(mark))
                shown += mark;
        }
        return shown;
    };
    EXPECT_EQ(marker(), "") << "no tier yet";
    TellStanding({.SeasonID = 1, .RoundID = 1, .TierID = 2});
    EXPECT_EQ(marker(), "m_guideTier");
    lobby.RunSeconds(0.5);
    Look(Main, "guide");
    Press("m_guideTier");
    EXPECT_EQ(marker(), "m_guideRecord");
    Press("m_guideRecord");
    EXPECT_EQ(marker(), "m_guideDungeon");
    // Presses the button itself instead of its mark. The guide moves on once the battle has been
    // started and the screen is opened anew.
    Press("m_btnDungeon");
    lobby.Tap(EUIType::StageInfoUI, "m_btnStart");
    lobby->CloseUI(EUIType::StageInfoUI);
    lobby->OpenSubUI(LobbySubUI::BossChallengeMode, nullptr, true);
    EXPECT_EQ(marker(), "m_guideQuickRaid");
    // The mark passes the press on to the button beneath. The raid is refused, yet the guide goes
    // on to the next mark.
    Press("m_guideQuickRaid");
    EXPECT_EQ(lobby.TakeToast(), "Fight the boss once in this round first.");
    EXPECT_EQ(marker(), "m_guideSeasonReward");
    lobby.RunSeconds(0.5);
    Look(Main, "guide-of-the-side");
}

TEST_F(League, RefusalsAreTold)
{
    Open();
    const auto join = std::make_shared<CJoinBossChallengeResponse>();
    join->ResponseCode = EOrderResponse::RANKING_SERVER_TIME_OUT;
    lobby.master.Answer(join);
    EXPECT_EQ(lobby.TakeToast(), "The ranking does not answer. Please try again.");
    const auto page = std::make_shared<CSearchBossChallengeRankingResponse>();
    // With an undefined response code the error code decides, and its text is looked up among the
    // server's messages.
    page->ResponseCode = EOrderResponse::UNDEFINED;
    page->ErrorCode = Shared::EErrorCode::RANKING_SEASON_IS_NOT_RUNNING;
    lobby.master.Answer(page);
    EXPECT_EQ(lobby.TakeToast(), lobby.Text("[SERVER_ERROR_CODE_18006_TEXT]"));
}

}
