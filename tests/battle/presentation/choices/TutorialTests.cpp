/*
 * Plays the tutorial battle and checks how its steps wait for the player, how they cope with
 * interruptions and that nothing of them stays behind. The fixture's constructor launches the
 * battle, and progress is read from the tutorial list that the test's master keeps. A test that
 * wants a later step writes to that list before it lets any time pass. The list holds the index of
 * the last finished step, counted from zero, so writing 7 means that eight steps are done and the
 * ninth is next.
 */
#include "battle/actors/player/PlayerAI.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/choices/ChoiceTest.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/render/Screen.h"
#include "services/store/ILocalDB.h"

using namespace Tarnwick;

namespace {

struct Tutorial : ChoiceTest
{
    static constexpr EUIType Overlay = EUIType::TutorialUI;

    Tutorial() { Launch({.isTutorial = true}); }

    std::int32_t Completed() const
    {
        // Without an entry nothing is finished, which must be told apart from index 0, where the
        // first step is done.
        const auto& groups = battle.master.tutorials.tutorialList;
        return groups.contains(1) ? groups.at(1) + 1 : 0;
    }
    void RunUntilCompleted(std::int32_t steps)
    {
        // Waits for the exact number, so a count that jumped past it between two looks would not
        // be noticed.
        battle.RunUntil([&] { return Completed() == steps; });
    }
    void AwaitFirstStep()
    {
        battle.RunUntil([this] { return Shows(Overlay, "m_touchDrag"); });
        battle.Step(2);
    }
    void AwaitOverlay()
    {
        battle.RunUntil([this] { return Root(Overlay).IsActive(); });
        battle.Step(2);
    }
    void HoldKey()
    {
        // Raw events are queued because the key has to stay down through all 45 steps in between.
        engine::Input::Queue(engine::KeyEvent{engine::EKey::D, true});
        battle.Step(45);
        engine::Input::Queue(engine::KeyEvent{engine::EKey::D, false});
    }
    // The target is tapped too soon, and then in time.
    void TapStep(std::int32_t step)
    {
        // Five steps in, the box is there but does not take taps yet; after 55 more it does. So
        // the first tap must leave the count at step - 1, and the second must bring it to step.
        battle.Step(5);
        EXPECT_TRUE(battle.Logic().IsPause()) << step;
        Tap(Overlay, "m_tutorialBox");
        EXPECT_EQ(Completed(), step - 1);
        battle.Step(55);
        Look(Root(Overlay), engine::Format("step-{0:D2}", step));
        Tap(Overlay, "m_tutorialBox");
        EXPECT_EQ(Completed(), step);
    }
};

TEST_F(Tutorial, ANewPlayerIsLedThroughAllStepsToAVictory)
{
    AwaitFirstStep();
    EXPECT_FALSE(Shows(EUIType::MainUI, "m_autoBtn")) << "that comes last";
    Look(Root(Overlay), "step-01");
    const engine::Vector2 pad = TestPlayer::MiddleOf(Part(Overlay, "m_touchDrag"));
    player.Press(pad);
    int drags = 0;
    // The finger swings between 40 and 41 to the right of the middle, so each pass is a real move.
    // The increment is skipped once the step is done, which leaves drags at the number of moves
    // made. The limit of 200 ends the loop if the step is never completed.
    while (Completed() == 0 && ++drags < 200)
        player.MoveTo(pad + engine::Vector2{40.0f + static_cast<float>(drags % 2), 0});
    player.Release();
    EXPECT_EQ(drags, 38) << "0.6 s of steps";

    // Steps 2, 3 and 7 finish without a tap, while 4 to 6 each want one on the box.
    RunUntilCompleted(2);
    battle.Step(60);
    Look(Root(Overlay), "step-03");
    RunUntilCompleted(3);
    for (std::int32_t step = 4; step <= 6; ++step)
        TapStep(step);
    RunUntilCompleted(7);
    EXPECT_FALSE(Root(Overlay).IsActive() || battle.Logic().IsPause());

    // The player fights and picks.
    const auto play = [this](engine::FunctionRef<bool()> isDone) {
        // Auto is set afresh at each look: on while the hero should fight, off while a pick is
        // open or the tutorial is playing, as those wait for the player. The end is tested after
        // the input, so a pick can still be taken in the last round.
        battle.RunUntil([&] {
            const bool isPicking = Root(EUIType::ModuleRequestUI).IsActive();
            battle.Player().PlayerAI().SetAuto(!isPicking &&
                                               !battle.Logic().SituationSignReceiver().IsTutorialPlaying());
            if (isPicking)
                player.Press(engine::EKey::Return);
            return isDone();
        });
    };
    // Steps 8 and 9 come up only in the course of the fight, so the hero plays on until each box
    // appears.
    play([this] { return Shows(Overlay, "m_tutorialBox"); });
    TapStep(8);
    play([this] { return Shows(Overlay, "m_tutorialBox"); });
    TapStep(9);
    battle.Step();
    EXPECT_EQ(battle.Player().PlayerAI().CurrentSkill(), ESkillSlot::Skill1) << "the step has pressed the button";
    battle.Step(120);
    Look(Root(Overlay), "step-10");
    // Step 10 finishes by itself. The box of step 11 lies on the auto button, so its tap switches
    // auto on and closes the tutorial.
    RunUntilCompleted(10);
    TapStep(11);
    EXPECT_TRUE(battle.Player().PlayerAI().IsAuto());
    EXPECT_TRUE(battle.Local().GetCompletedGameTutorial());
    play([this] { return !battle.master.reports.empty(); });
    EXPECT_TRUE(battle.master.reports.front().result);
}

TEST_F(Tutorial, TheBattleWaitsForAPlayerWhoDoesNotMoveAndKeysMoveTheHeroToo)
{
    AwaitFirstStep();
    // So long a wait without input may bring no new wave, no level and no finished step.
    battle.Step(3600);
    EXPECT_EQ(battle.Director().CurrentWave(), 1);
    EXPECT_EQ(battle.Logic().Cache().Level(), 1);
    EXPECT_EQ(Completed(), 0);
    battle.TakePicture("TutorialUI/waiting");
    HoldKey();
    // At least one, because the held key may carry the hero beyond the first step.
    EXPECT_GE(Completed(), 1);
}

TEST_F(Tutorial, TheCountIsPointedAtWhileMonstersAreLeft)
{
    // Three steps count as done, so the pause awaited below is that of step 4.
    battle.master.tutorials.tutorialList[1] = 2;
    AwaitOverlay();
    battle.RunUntil([this] { return battle.Logic().IsPause(); });
    EXPECT_EQ(battle.Logic().IMainUI().mainUIModel->TotalKillCountPerStep.at(0), 3);
}

TEST_F(Tutorial, TheSkillsLessonWaitsForASkillAndTheVictoryEndsIt)
{
    battle.master.tutorials.tutorialList[1] = 7;
    AwaitOverlay();
    // The hero has no skill for the ninth step to show, so no pause may come in this time. Taking
    // module 201 below is what sets the lesson off.
    battle.Step(300);
    EXPECT_FALSE(battle.Logic().IsPause());

    BattleCache& cache = battle.Logic().Cache();
    cache.CompleteUpRequestModule(*cache.FindNextLevel(201), false, false);
    battle.RunUntil([this] { return battle.Logic().IsPause(); });
    EXPECT_TRUE(Shows(Overlay, "m_tutorialBox"));
    // The first Escape opens the pause screen and the second closes it again; the lesson's own
    // pause has to outlast both.
    for (int press = 0; press < 2; ++press) {
        player.Press(engine::EKey::Escape);
        battle.Step(2);
    }
    EXPECT_TRUE(battle.Logic().IsPause()) << "after a look at the pause screen";
    battle.Director().ClearStage();
    battle.Step(10);
    EXPECT_FALSE(Root(Overlay).IsActive() || battle.Logic().IsPause());
}

TEST_F(Tutorial, WhoTakesAPowerBeforeItsLessonGoesOnToTheNext)
{
    battle.master.tutorials.tutorialList[1] = 6;
    AwaitOverlay();
    battle.Step(100);
    EXPECT_FALSE(battle.Logic().IsPause()) << "there is no pod";
    BattleCache& cache = battle.Logic().Cache();
    cache.CompleteUpRequestModule(*cache.FindNextLevel(201), false, false);
    // The module was taken without the eighth step's lesson. Once the picks are through, the next
    // pause is therefore that of step 9, and the digit key finishes it.
    battle.Logic().ModuleHandler().TryOpenModuleRequestUI(0, false, 0, true, 0);
    battle.RunUntil([this] { return Root(EUIType::ModuleRequestUI).IsActive(); });
    while (Root(EUIType::ModuleRequestUI).IsActive()) {
        player.Press(engine::EKey::Return);
        battle.Step(10);
    }
    battle.RunUntil([this] { return battle.Logic().IsPause(); });
    // As many steps as TapStep lets pass before its second tap, the one that counts.
    battle.Step(60);
    player.Press(engine::EKey::Digit1);
    EXPECT_EQ(Completed(), 9) << "the skill's lesson, by its key";
}

TEST_F(Tutorial, TheBoxStaysOnItsTargetWhenTheWindowChanges)
{
    // Ten steps are done, which leaves the last, the one that points at the auto button.
    battle.master.tutorials.tutorialList[1] = 9;
    AwaitOverlay();
    battle.Step(60);
    engine::Screen::SetWindow({1280, 720});
    // The box gets four steps to follow the button to its new place, and may then be off by less
    // than one unit.
    battle.Step(4);
    const engine::Vector2 box = TestPlayer::MiddleOf(Part(Overlay, "m_tutorialBox"));
    EXPECT_LT((box - TestPlayer::MiddleOf(Part(EUIType::MainUI, "m_autoBtn"))).Length(), 1);
}

TEST_F(Tutorial, NothingOfItReachesTheNextBattle)
{
    AwaitFirstStep();
    HoldKey();
    RunUntilCompleted(2);
    // The battle is left with the attack guide on the screen, so there is something that could be
    // carried over.
    battle.Step(5);
    ASSERT_TRUE(Shows(EUIType::MainUI, "m_attackGuideIcon"));
    battle.Leave();
    Begin();
    // Moving is what the first lesson waits for, so a tutorial that had lived on would have its
    // cue here.
    battle.Player().PlayerAI().OnMove({1, 0}, 1);
    battle.Step(300);
    EXPECT_FALSE(Root(Overlay).IsActive() || Shows(EUIType::MainUI, "m_attackGuideIcon"));
}

}
