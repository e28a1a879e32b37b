/*
 * Plays one new player from the title through the tutorial, two more stages, the claims between
 * them, a killed program and a repeated stage. The helpers press the buttons that a player would,
 * while the battles after the tutorial are won through the director. Each step leaves the player
 * at home in the state that the next one checks, so their order in the test at the end is fixed. A
 * fatal assertion leaves only the helper it stands in, so the callers use ASSERT_NO_FATAL_FAILURE
 * where going on would make no sense.
 */
#include "app/Walk.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "services/store/ILocalDB.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <optional>

using namespace Tarnwick;
using namespace testing;

namespace {

using EUIType = UIManager::EUIType;

// A new player's first hour, by touches. Only the battles after the tutorial are cut short.
class Road : public Test
{
protected:
    static constexpr EUIType Home = EUIType::LobbyStageUI;

    Road() { FailOnWarnings(); }

    // The game is still empty if the test fails before FromTheTitleToHome has made it.
    void TearDown() override
    {
        if (HasFailure() && game)
            game->TakePicture("failed/road");
    }

    // The screen belongs to the game that runs now, so the reference must not be kept beyond the
    // restart in BeKilledInTheThirdStage.
    static engine::SceneObject& View(EUIType type) { return PlayedGame::Screen<UI::UIBase>(type).Object(); }
    static std::string Opening() { return std::string(View(Home).GetComponent<engine::Animator>()->StateName()); }
    static std::string GuideText() { return TextOf(View(Home), "m_guideQuest/textDesc"); }
    static std::int32_t Stamina() { return PlayedGame::User().GetStamina().NowStamina(); }
    static std::int64_t Gems() { return PlayedGame::User().GetCommonCostState().Gem; }
    static std::int64_t Gold() { return PlayedGame::User().GetCommonCostState().Gold; }
    // Group and step of the stage in focus, such as "1/2" after the tutorial.
    static std::string Focus()
    {
        const auto [group, step] = PlayedGame::Local().GetFocusMainDungeonState(0, 0).GetDungeonKey();
        return engine::Format("{0}/{1}", group, step);
    }
    // Written as one text, so that a failed comparison before and after the restart shows at once
    // what differs. Each stage adds its own piece, such as ", 1 wins, 3 stars, 0 paid". Stamina is
    // not part of it.
    static std::string Possessions()
    {
        const IUserCacheReader& user = PlayedGame::User();
        std::string text =
            engine::Format("{0} gems, {1} gold, {2} experience, guide {3}, focus {4}", Gems(), Gold(),
                           user.GetAccountExp().NowTotalExp, user.GetUserQuestState()->guideQuest.questId, Focus());
        for (const auto& [level, stage] : *user.GetMainDungeonStates())
            text += engine::Format(", {0} wins, {1} stars, {2} paid", stage->clearCnt, stage->clearGrade,
                                   stage->rewardedGrade);
        return text;
    }
    // Counted by the server of the present game, so the count starts at 0 again after a restart.
    int Entries() const { return game->server.ReceivedCount(Packet::C2GSPacket::StartStageRequest); }
    LevelDesign& Director() const { return game->Master().GameLogic().LevelDesign(); }

    void ExpectPursesShown() const
    {
        EXPECT_EQ(game->TextOf("m_textGem"), engine::Format("{0:N0}", Gems()));
        EXPECT_EQ(game->TextOf("m_textGold"), engine::Format("{0:N0}", Gold()));
        // The text goes on after the slash, so only its beginning is compared. With 30 it must
        // begin with "30/", which "300/" does not.
        EXPECT_THAT(game->TextOf("m_textStamina"), StartsWith(engine::Format("{0}/", Stamina())));
    }

    // In frames that are short enough not to be offered a lower quality afterwards.
    void Fight(double seconds) { game->clock.RunFrames(static_cast<int>(seconds * 40), 1.0 / 40); }

    // Holds the pad that way for half a second.
    void Walk(engine::Vector2 direction)
    {
        const engine::Vector2 pad{360, 330};
        game->player.Press(pad);
        // The distance from the pad's middle alternates between 90 and 91, so every move goes to a
        // new place although the direction stays the same.
        for (int move = 0; move < 25; ++move)
            game->player.MoveTo(pad + direction * static_cast<float>(90 + move % 2));
        game->player.Release();
    }

    // Each round does the one thing the screen asks for and then lets the fight run on. The drag
    // lesson goes before the buttons, and the hero walks his own way only when there is nothing to
    // press. At most 600 rounds of half a second, five minutes of fighting, keep a stuck tutorial
    // from running forever.
    void PlayTutorial()
    {
        for (int deed = 0; deed < 600 && !game->IsOpen(EUIType::InGameResultUI); ++deed) {
            if (game->IsOpen(EUIType::TutorialUI) && IsShown(View(EUIType::TutorialUI), "m_touchDrag"))
                Walk({1, 0});
            else if (game->Shows("m_buttonSelect"))
                game->Press("m_buttonSelect");
            else if (game->Shows("m_buttonNext"))
                game->Press("m_buttonNext");
            else if (game->Shows("m_buttonFullSizeNext"))
                game->Press("m_buttonFullSizeNext");
            else if (const std::optional<engine::Vector2> way = app::WayForHero())
                Walk(*way);
            Fight(0.5);
        }
        ASSERT_TRUE(game->IsOpen(EUIType::InGameResultUI));
        EXPECT_TRUE(game->Local().GetCompletedGameTutorial());
    }

    // Takes the first power of every offer meanwhile.
    void FightUntil(const std::function<bool()>& isReached)
    {
        // The condition also acts: while an offer is open it presses the button as soon as that
        // shows, and gives false even if the goal is reached. The caller thus goes on with no
        // offer in front of him.
        game->clock.RunUntil([&] {
            if (!game->IsOpen(EUIType::ModuleRequestUI))
                return isReached();
            if (game->Shows("m_buttonSelect"))
                game->Press("m_buttonSelect");
            return false;
        });
    }

    // Ends when the director is in the state Battle, with the offers before it already answered.
    void StartBattle()
    {
        game->Press("m_btnStart");
        game->Settle();
        ASSERT_NE(game->Master().MaybeInGameFocus(), nullptr);
        FightUntil([this] { return Director().State() == LevelDesign::EState::Battle; });
    }

    // Returns from the first wait at once if StartBattle has just done it. The 40 are added before
    // ClearStage, so the stage ends with them on its clock. LeaveResult comes last, so a fatal
    // failure there skips nothing here and still reaches the caller's check.
    void WinBattle()
    {
        FightUntil([this] { return Director().State() == LevelDesign::EState::Battle; });
        Director().PlayTime += 40;
        Director().ClearStage();
        LeaveResult();
    }

    void LeaveResult()
    {
        FightUntil([this] { return game->Shows("m_btnExit"); });
        Fight(3);
        game->Press("m_btnExit");
        game->Settle();
        ASSERT_TRUE(game->IsOpen(Home));
    }

    // DismissRewards closes the screens that pop up and gives their types. The item grid must be
    // among them, and the purses on the screen must then match the user's state.
    void Claim(std::string_view button)
    {
        game->Press(button);
        EXPECT_THAT(game->DismissRewards(), Contains(EUIType::ItemResultGridUI)) << button;
        ExpectPursesShown();
    }

    // To be called at home with the quest fulfilled, as it first reads the text and the red dot
    // there. The quest's screen may have closed by itself after the claim, hence the question at
    // the end.
    void ClaimGuideQuest(std::string_view text)
    {
        EXPECT_THAT(GuideText(), HasSubstr(text));
        EXPECT_TRUE(IsShown(View(Home), "m_guideQuest/redDot")) << text;
        game->Press("btnOpenUI");
        Claim("m_btnReward");
        if (game->IsOpen(EUIType::GuideQuestUI))
            game->Press("m_btnClose");
    }

    // Pages through the stage select, and takes the stage that many further on.
    void SelectStage(int steps)
    {
        game->Press("m_btnFocusDungeon");
        game->Pass(1);
        const engine::Vector2 middle = TestPlayer::MiddleOf(PartOf(View(EUIType::StageSelectUI), "m_scrollList"));
        for (int page = 0; page < std::abs(steps); ++page) {
            // To go forward the finger moves left. With -20 it presses 240 right of the middle and
            // makes 24 moves of 20, to 240 left of it. With 0 steps there is no drag, and the
            // stage in focus is taken.
            const engine::Vector2 way{steps > 0 ? -20.0f : 20.0f, 0};
            game->player.Press(middle - way * 12);
            for (int move = -11; move <= 12; ++move)
                game->player.MoveTo(middle + way * static_cast<float>(move));
            // Holding still before letting go keeps the drag from ending as a flick, which could
            // carry the list further than one page.
            game->Pass(0.5);
            game->player.Release();
            game->Pass(1);
        }
        game->Press("m_btnSelect");
        game->Pass(0.5);
    }

    void FromTheTitleToHome()
    {
        game.emplace(device);
        game->Begin();
        game->Download();
        game->WaitFor("m_btnSelectAll"); // the consents
        ASSERT_TRUE(game->Start());
        ASSERT_NE(game->Master().MaybeInGameFocus(), nullptr);
        ASSERT_NO_FATAL_FAILURE(PlayTutorial());
        ASSERT_NO_FATAL_FAILURE(LeaveResult());

        EXPECT_EQ(Opening(), "OpenUnlocking");
        // The tutorial counts as stage 1-1, so the focus has already moved on.
        EXPECT_EQ(Focus(), "1/2");
        EXPECT_THAT(game->DismissRewards(), IsSupersetOf({EUIType::AccountLevelUpUI, EUIType::ContentsUnlockUI}));
        // The patrol must be unlocked by now, since Patrol presses this button later.
        EXPECT_FALSE(IsShown(View(Home), "m_btnStageIdle/goLock"));
        ExpectPursesShown();
        game->TakePicture("LobbyStageUI/first");
    }

    // The order matters: taking the stars with m_btnGetAll fulfils the quest that is claimed last,
    // and it must also put out the red dot.
    void ClaimQuestsAndStars()
    {
        ClaimGuideQuest("Clear stage 1-1");
        EXPECT_TRUE(IsShown(View(Home), "m_btnStageRewardTotal/redDot"));
        game->Press("m_btnStageRewardTotal");
        Claim("m_btnGetAll");
        game->Press("m_btnClose");
        EXPECT_FALSE(IsShown(View(Home), "m_btnStageRewardTotal/redDot"));
        ClaimGuideQuest("Claim a star reward");
    }

    void WinTheSecondStage()
    {
        EXPECT_TRUE(IsShown(View(Home), "m_goStageExperienceGuide")) << "the guide quest marks the start button";
        SelectStage(0);
        // Read just before the battle, so that the gain below is the stage's and not that of an
        // earlier claim.
        const std::int64_t gold = Gold();
        ASSERT_NO_FATAL_FAILURE(StartBattle());
        ASSERT_NO_FATAL_FAILURE(WinBattle());
        // Only this stage has sent a request to start. The tutorial sent none.
        EXPECT_EQ(Entries(), 1);
        EXPECT_GT(Gold(), gold);
        EXPECT_EQ(Focus(), "1/3");
        EXPECT_THAT(game->DismissRewards(), Contains(EUIType::ContentsUnlockUI));
        ClaimGuideQuest("Clear stage 1-2");
    }

    void Patrol()
    {
        game->Press("m_btnStageIdle");
        game->Press("m_btnRapid");
        Claim("m_btnConsume");
        // Several screens with such a button can lie on top of each other, so they are closed
        // until none shows.
        while (game->Shows("m_btnClose"))
            game->Press("m_btnClose");

        // One frame of five minutes moves the clock on without playing them through, which gives
        // the patrol something to collect.
        game->clock.RunFrame(5 * 60);
        game->Settle();
        const std::int64_t gold = Gold();
        game->Press("m_btnStageIdle");
        Claim("m_btnRun");
        EXPECT_GT(Gold(), gold);
        game->Press("m_btnClose");
        ClaimGuideQuest("Collect a patrol reward");
    }

    void ChargeStamina()
    {
        // Read once for both offers: the first costs 100 gems and the second, the advert, none, so
        // the same sum is expected after each. Stamina is read anew in each round, as both must
        // raise it.
        const std::int64_t gems = Gems();
        game->Press("m_buttonStamina");
        game->Pass(0.5);
        for (const std::string_view offer : {"m_slotGem/m_btnClick", "m_slotAds/m_btnClick"}) {
            const std::int32_t stamina = Stamina();
            // Both offers call their button m_btnClick, so it is found through its slot.
            game->player.Tap(PartOf(View(EUIType::StaminaChargePopupUI), offer));
            EXPECT_THAT(game->DismissRewards(), ElementsAre(EUIType::ItemExperienceGuideUI)) << offer;
            EXPECT_GT(Stamina(), stamina) << offer;
            EXPECT_EQ(Gems(), gems - 100) << offer;
            ExpectPursesShown();
        }
        game->Press("m_btnClose");
    }

    void BeKilledInTheThirdStage()
    {
        ASSERT_NO_FATAL_FAILURE(StartBattle());
        Fight(4);
        Director().SkipWave();
        FightUntil([this] { return Director().CurrentWave() == 2; });
        const std::string possessions = Possessions();
        // Taken from the old game before it goes. The new one is set a minute later, so that time
        // does not run backwards for the player.
        const engine::DateTime now = engine::Clock::UtcNow();

        // Destroys the running game in the middle of the battle, with no leave or farewell, and
        // builds another on the same device. What the player still has must come from there.
        game.emplace(device);
        game->clock.SetUtcNow(now.AddSeconds(60));
        ASSERT_TRUE(game->Start());
        EXPECT_EQ(Possessions(), possessions);
        // The offer to go on with the battle has come once its No shows. Ok accepts it.
        game->WaitFor("m_buttonNo");
        game->Press("m_buttonOk");
        game->Settle();
        ASSERT_NE(game->Master().MaybeInGameFocus(), nullptr);
        FightUntil([this] { return Director().State() == LevelDesign::EState::Battle; });
        // The same stage and the same wave as before the kill: the battle goes on and does not
        // begin anew.
        EXPECT_EQ(Director().Data().ID, 10103);
        EXPECT_EQ(Director().CurrentWave(), 2);
        ASSERT_NO_FATAL_FAILURE(WinBattle());
        // The new server has seen no request to start, so the resumed battle was not entered, or
        // paid for, a second time.
        EXPECT_EQ(Entries(), 0);
        game->DismissRewards();
        // Has to come before the claim, as it brings the player back home, where the guide quest
        // is read.
        MeetMira();
        ClaimGuideQuest("Clear stage 1-3");
        EXPECT_TRUE(game->Shows("btnOpenUI")) << "the guide goes on with the equipment";
    }

    // She introduces herself when the shop has opened.
    void MeetMira()
    {
        game->WaitFor("m_btnDetail");
        game->Press("m_btnClose");
        game->Settle();
        EXPECT_EQ(TextOf(View(EUIType::LobbyCharacterSelectUI), "TextName"), "Mira");
        game->Press("m_btnClose");
        game->Press("m_slot3");
        game->Settle();
        ASSERT_TRUE(game->IsOpen(Home));
    }

    void WinTheFirstStageAgain()
    {
        EXPECT_EQ(Focus(), "2/1");
        // Three pages back from 2/1, by way of 1/3 and 1/2, to 1/1.
        SelectStage(-3);
        ASSERT_EQ(Focus(), "1/1");
        ASSERT_NO_FATAL_FAILURE(StartBattle());
        ASSERT_NO_FATAL_FAILURE(WinBattle());
        // One win from the tutorial and one from this battle.
        EXPECT_EQ(game->User().GetMainDungeonStates()->at({1, 1})->clearCnt, 2);
        // A stage won again moves the focus nowhere and unlocks nothing, so home opens in the
        // normal way.
        EXPECT_EQ(Focus(), "1/1");
        EXPECT_EQ(Opening(), "OpenNormal");
        game->DismissRewards();
        game->TakePicture("LobbyStageUI/after-the-road");
    }

    // Outlives both games that are built on it, the one that is killed and the one that goes on.
    TemporaryDevice device;
    std::optional<PlayedGame> game;
};

// The steps called without ASSERT_NO_FATAL_FAILURE hold only EXPECT checks or, like the last one,
// have nothing after them that would need them.
TEST_F(Road, ANewPlayerGoesFromTheTitleThroughThreeStagesAndLosesNothing)
{
    ASSERT_NO_FATAL_FAILURE(FromTheTitleToHome());
    ClaimQuestsAndStars();
    ASSERT_NO_FATAL_FAILURE(WinTheSecondStage());
    Patrol();
    ChargeStamina();
    ASSERT_NO_FATAL_FAILURE(BeKilledInTheThirdStage());
    WinTheFirstStageAgain();
}

}
