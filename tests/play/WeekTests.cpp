/*
 * Plays seven days in a row as one player and checks what each day brings: a stamp, rewards, a
 * patrol, a battle, quests and experience for the guild. The device outlasts every start of the
 * program, while the game on it is replaced or left running from one day to the next. A day begins
 * in the lobby and ends on the guild's quests, which is where a night with the program open has to
 * start. The helpers press real buttons by name, so their order follows the way through the
 * screens.
 */
#include "engine/Files.h"
#include "engine/animation/Animator.h"
#include "features/quests/PointTrackUI.h"
#include "features/quests/QuestSlotUI.h"
#include "master/GameMaster.h"
#include "server/NewPlayer.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/records/UserQuests.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"

#include <optional>
#include <utility>

using namespace Tarnwick;
using namespace testing;
using EUIType = UIManager::EUIType;

namespace {

// What the veteran does each day. Every other night the program is killed and started anew, and the nights between it
// stays open on the guild's quests.
class Week : public Test
{
protected:
    Week() { FailOnWarnings(); }

    void TearDown() override
    {
        // The game is empty until the first Start, and a test can fail before that.
        if (HasFailure() && game)
            game->TakePicture("failed/week");
    }

    void Start(engine::DateTime now)
    {
        const std::string account(LocalServer::VeteranAccount);
        // Has to be read before emplace, which destroys the former game and fills the optional
        // again.
        const bool isFirst = !game;
        game.emplace(device, WholeGameSetup{.account = account});
        // Set before the sign-in, so that the lobby starts on the right day.
        game->clock.SetUtcNow(now);
        // Done once alone: later starts must keep the stamps gathered so far, as the step has to
        // reach the day's number.
        if (isFirst)
            game->server.ChangePlayer(account, [](LocalServer::Player& player) {
                player.attendance.AttendanceList.front() = {.AttendanceID = 1};
            });
        game->StartInLobby();
    }

    void StayOpenOverNight()
    {
        constexpr int UntilHeartbeat = 61; // seconds
        // The whole day passes in a single frame of 86400 seconds; the frames after it last one
        // second each, for the heartbeat to come due.
        game->clock.RunFrame(24 * 3600);
        game->clock.RunFrames(UntilHeartbeat, 1);
        // Polls the quests' own date, which changes once the answer for the new day has arrived.
        game->clock.RunUntil([this] { // nobody waits for its answer
            return DateTimeHelper::CheckSameDayFromResetHour(game->User().GetUserQuestState()->dailyQuest.setTime);
        });
        game->Pass(1);
        game->DismissRewards();
        game->Go({"m_btnClose"});
        game->DismissRewards(); // a new offer
        game->Go({"m_slot3"});
    }

    void Claim(std::string_view button)
    {
        game->Press(button);
        EXPECT_THAT(game->DismissRewards(), Contains(EUIType::ItemResultGridUI)) << button;
    }

    void ClaimMailsAndTheAdvertsReward()
    {
        game->Go({"m_btnSideMenu", "m_btnMail", "m_btnReceiveAll"});
        game->DismissRewards();
        game->Go({"m_btnClose", "m_btnDailyAttendance"});
        Claim("btnAds");
    }

    void Patrol()
    {
        game->Go({"m_btnStageIdle"});
        Claim("m_btnRun");
        game->Go({"m_btnRapid"});
        Claim("m_btnConsume");
        // The number of windows still open may differ, so this closes them until no close button
        // is shown.
        while (game->Shows("m_btnClose"))
            game->Go({"m_btnClose"});
    }

    void WinBattle()
    {
        game->Press("m_btnStart");
        game->Settle();
        ASSERT_NE(game->Master().MaybeInGameFocus(), nullptr);
        // The focus can be there while the loading screen still covers the battle, so this waits
        // for that to go.
        game->clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
        game->EndBattle(true);
        game->LeaveBattle();
        game->Pass(1); // what the lobby begins with comes after a pause
        game->DismissRewards();
    }

    // A finished quest, or a chest that its points have reached.
    static engine::SceneObject* FindDue(engine::SceneObject& screen)
    {
        auto& quests = *screen.GetComponentInChildren<UI::QuestSlotUIList>();
        // Looks at the top row alone, so a finished quest has to stand there to be found.
        if (engine::SceneObject& first = quests.WidgetAt(0)->Object(); TextOf(first, "m_rewardButton") == "Claim")
            return &PartOf(first, "m_rewardButton");
        auto& chests = *screen.GetComponentInChildren<UI::QuestRewardSlotUIList>();
        for (std::int32_t index = 0; index < chests.Count(); ++index) {
            engine::SceneObject& chest = PartOf(chests.WidgetAt(index)->Object(), "m_btnClick");
            // The chest's animation is what tells that it can be opened.
            if (chest.GetComponent<engine::Animator>()->StateName() == "UI_ANIM_QuestBox")
                return &chest;
        }
        return nullptr;
    }

    int ClaimQuests(EUIType screen)
    {
        int claims = 0;
        // Searches anew after each claim, because a claim changes the rows and may bring a chest
        // within reach.
        while (engine::SceneObject* due = FindDue(PlayedGame::Screen<UI::UIBase>(screen).Object())) {
            game->player.Tap(*due);
            game->Pass(1);
            EXPECT_THAT(game->DismissRewards(), Contains(EUIType::ItemResultGridUI));
            // Twenty claims are allowed and the 21st throws, which ends the loop if a claimed
            // entry stays due.
            if (++claims > 20)
                throw engine::Error("A claim changes nothing");
        }
        return claims;
    }

    // Kept through all starts, so a new game finds the files of the one before.
    TemporaryDevice device;
    std::optional<PlayedGame> game;
};

TEST_F(Week, BringsAStampQuestsAndABattleEachDayAndTheGuildGrows)
{
    constexpr std::string_view WholeWeek = "event attnd7";
    const engine::DateTime monday(2024, 1, 8, 12);
    std::int64_t guildExperience = 0;
    // Days 0, 1, 3 and 5 start the program, and days 2, 4 and 6 follow a night with it open.
    for (int day = 0; day < 7; ++day) {
        SCOPED_TRACE("day " + std::to_string(day + 1));
        if (day % 2 == 0 && day > 0)
            StayOpenOverNight();
        else
            Start(monday.AddDays(day));
        if (day == 0)
            game->clock.RunFrame(3 * 3600); // the first patrol comes home
        game->Pass(1);
        const auto news = game->DismissRewards();
        if (day == 1)
            EXPECT_THAT(news, Contains(EUIType::SubscriptionResultUI)) << "the licence's daily reward";
        EXPECT_EQ(game->User().GetDailyAttendance()->step, day + 1);
        const std::string reports = engine::ReadTextFile(device.DataFolder() / "services.log");
        // Holds in both directions: the report must be missing on the first six days and present
        // on the seventh.
        EXPECT_EQ(reports.find(WholeWeek) != std::string::npos, day == 6);

        ClaimMailsAndTheAdvertsReward();
        Patrol();
        // A failed ASSERT leaves WinBattle alone, so this wrapper is needed to end the test as
        // well.
        ASSERT_NO_FATAL_FAILURE(WinBattle());
        game->Go({"m_btnQuest"});
        EXPECT_GE(ClaimQuests(EUIType::QuestUI), 2) << "a quest and a chest";
        game->Go({"m_btnClose", "m_slot5"});
        game->DismissRewards(); // the guild's next level
        game->Go({"m_btnQuest"});
        EXPECT_GE(ClaimQuests(EUIType::LobbyGuildQuestUI), 1);
        // Stores the new experience and yields the old one, which is 0 on the first day.
        const std::int64_t former = std::exchange(guildExperience, game->User().GetMyGuildInfo()->Exp);
        EXPECT_GT(guildExperience, former);
        // Skipped on odd days, whose night goes on from the guild's quests that are open now.
        if (day % 2 == 0) {
            EXPECT_THAT(game->ChangesByNewLogin(), IsEmpty());
            game->Pass(1);
            EXPECT_THAT(game->DismissRewards(), IsEmpty()) << "what a former login has brought";
        }
    }
}

}
