/*
 * Follows the hero through what happens to it besides fighting: entrance, level-up, death and
 * return, victory and the end of a stage. Tests begin with Start, when the entrance is over, or
 * with StartEntrance, which stops while it still plays so that the steps to its end can be
 * counted. Then they set AI states, deal damage or place a pod, and compare the noted actions with
 * the sword, the collider and the HUD's call counts. The entrance takes 60 steps and a pose 30,
 * and what follows shows a step or two later.
 */
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/player/HeroTest.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/physics/Collider.h"
#include "services/store/ILocalDB.h"
#include "services/store/OxPrefs.h"

namespace {

class HeroLife : public HeroTest
{
protected:
    void StartEntrance()
    {
        // No grunts come with the wave, so nothing disturbs the entrance.
        battle.stage.SetCells("WaveTable/Sample", 0, {{"spawnCount", "0"}});
        battle.Start();
        battle.RunUntil([this] {
            // The hero may not be there yet, so each try looks again. The null check has to come
            // first, because Action() reads through the pointer.
            hero = battle.Logic().FindPlayer();
            return hero != nullptr && Action().ID == "Hero_Appear";
        });
    }

    // Tells whether the switch was accepted at the priority of action events.
    bool TrySwitch(ESwitcherType type, bool state) const
    {
        return Hero().SC().TrySetSwitch({type, state, EPrioirty::ActionEvent});
    }
};

TEST_F(HeroLife, ItsEntranceEndsWithAllThatItBringsAlong)
{
    // Comes on top of the 1000 that the hero has without it, hence the 1300 below.
    battle.stage.SetCells("PlayerStatusLevelTable/Sample", 0, {{"maxHP", "300"}});
    battle.stage.AddRow("ModuleTable",
                        {{"ID", "300"}, {"level", "1"}, {"moduleType", "Core"}, {"skillId", "Sword01_DashAttack"}});
    // Names the module added above, ID 300 at level 1, so the dash attack comes from the stage and
    // not from the account.
    battle.stage.SetCells("DungeonTable", 0, {{"playerModuleID", "[300,1]"}});
    StartEntrance();

    std::vector<std::int32_t> lifeAtSkills;
    const auto listening = Hero().SkillEventHandler().NewSkillAcquiredEvent.Subscribe([&](Actor&) {
        lifeAtSkills.push_back(Hero().Status().HP());
        EXPECT_FALSE(IsSwordShown());
    });
    const int pauseButtons = battle.Hud().Count("ShowPauseButton");
    // The entrance lasts 1 s, so up to step 60 nothing may be handed out; the step after it brings
    // everything at once.
    Step(60);
    EXPECT_THAT(lifeAtSkills, IsEmpty());
    EXPECT_EQ(battle.Hud().Count("ShowPauseButton"), pauseButtons);

    // The account's three attacks and the resurrection; after the recalculation the stage's dash attack.
    Step();
    constexpr std::int32_t Life = 1300;
    EXPECT_THAT(lifeAtSkills, ElementsAre(1000, 1000, 1000, 1000, Life));
    EXPECT_TRUE(IsSwordShown());
    EXPECT_EQ(battle.Hud().Count("ShowPauseButton"), pauseButtons + 1);
    battle.Logic().ContinueGameService().SetUniqueToken("token");
    battle.Logic().ContinueGameService().CommitSaveData();
    EXPECT_EQ(battle.Local().GetContinueGameData()->currentPlayerHP, Life);

    // 7 lies within the dash's range of 3 to 8, so the hero uses the skill that it got from the
    // stage.
    Grunt(Hero().MC().Position() + Vector3{0, 0, 7});
    StepUntil("Sword01_DashAttack");
}

TEST_F(HeroLife, LeavingDuringTheEntranceDoesNotCompleteIt)
{
    StartEntrance();
    const int pauseButtons = battle.Hud().Count("ShowPauseButton");
    battle.Leave();
    EXPECT_EQ(battle.Logic().Cache().GetPlayerSkillInfo("Attack1"), nullptr);
    // The end of the entrance would have shown the button once more, as the test above counts.
    EXPECT_EQ(battle.Hud().Count("ShowPauseButton"), pauseButtons);
}

TEST_F(HeroLife, ActionsMayHideItAndItsSwordOnceItHasEntered)
{
    Start();
    EXPECT_TRUE(TrySwitch(ESwitcherType::Visible, false));
    Step(60); // every step of idling shows it again
    EXPECT_TRUE(IsSwordShown());
    // No step may come between this and the check, because idling would show the sword again.
    Hero().SetVisibleAll(false, false, false);
    EXPECT_FALSE(IsSwordShown());
}

TEST_F(HeroLife, OnAutoPlayItFetchesAPodAndPoses)
{
    Start();
    AI().SetAuto(true);
    // Lies within the find distance of 10 that the fixture sets. The Ref is kept because the pod
    // is still looked at after its death.
    const engine::Ref<MonsterActor> pod = &battle.Spawn(Pod, {4, 0, 0});
    StepUntil("Hero_LevelUp");
    EXPECT_TRUE(pod->IsDead());
    EXPECT_NEAR(Distance(Hero().MC().Position(), pod->MC().Position()), 0, 0.01f);
    // The hero came along x, yet it has turned to -z for the pose.
    EXPECT_NEAR(Hero().MC().Forward().z, -1, 0.001f);
    EXPECT_FALSE(Hero().MC().Collider().IsEnabled());
    EXPECT_EQ(battle.Hud().Count("PlayPointUp"), 1);
    EXPECT_EQ(Tarnwick::OxPrefs::GetInt("CLEARED_TUTORIAL_ID", 0), 1);
    EXPECT_FALSE(battle.Logic().Cache().IsEndurabilityRecoveryState());

    StepUntil("PlayerCommon_Idle");
    EXPECT_TRUE(battle.Logic().Cache().IsEndurabilityRecoveryState());
    EXPECT_TRUE(Hero().MC().Collider().IsEnabled());
    EXPECT_TRUE(TrySwitch(ESwitcherType::EnableCollider, false));
}

TEST_F(HeroLife, ALevelUpWithoutAPodPosesOnlyIfAPoseWasAskedFor)
{
    Start();
    const ESkillSlot slash = Learn("Slash");
    // This state brings no pose: it is gone once the skill has ended. The LevelUp state further
    // down is the one that plays it.
    AI().SetAIState(EAIState::ImmediatelyLevelUp);
    AI().OnSkill(slash, true);
    Step(40);
    EXPECT_THAT(TakePlayed(), ElementsAre("Sword01_Slash", "PlayerCommon_Idle"));
    EXPECT_FALSE(AI().CheckAIState(EAIState::ImmediatelyLevelUp));

    AI().SetAIState(EAIState::LevelUp);
    StepUntil("PlayerCommon_Idle");
    EXPECT_THAT(TakePlayed(), ElementsAre("PlayerCommon_Move", "Hero_LevelUp", "PlayerCommon_Idle"));
    // The walk to a pod did begin, but with no pod there it leads nowhere.
    EXPECT_EQ(Hero().MC().Position(), Vector3());
}

TEST_F(HeroLife, DeadItIsOfferedOneReturnAndComesBackWhole)
{
    battle.stage.SetCells("DungeonTable", 0, {{"allResurrectionUse", "True"}, {"useAdResurrection", "1"}});
    Start();
    const ESkillSlot slash = Learn("Slash");
    // Far longer than the test takes, so Slash can be ready at the end only because the return
    // clears its cool-down.
    AI().AppendSkillCooltime(slash, 100);
    Hurt(nullptr, 5000);
    Actor::Reaction killingBlow; // not to be played after the return
    killingBlow.state = EHitState::KnockOut;
    killingBlow.actionID = "KnockOut1";
    AI().OnHitReaction(nullptr, killingBlow);
    StepUntil("PlayerCommon_Dead");
    // The offer opens a second after the Dead action began: not by step 60, but in step 61.
    Step(60);
    EXPECT_FALSE(battle.Hud().isReviveOpen);
    Step();
    EXPECT_TRUE(battle.Hud().isReviveOpen);

    battle.Logic().OnResrrectionSuccess(Tarnwick::UI::EResurrectionType::AD);
    Hurt(nullptr, 5000); // it misses a hero that is on its way back
    StepUntil("Hero_Resurrect");
    // The 30 steps of Hero_Resurrect and two for the change. A knock-out left over from the
    // killing blow would come in between and lengthen it.
    EXPECT_EQ(StepUntil("PlayerCommon_Idle"), 32);
    EXPECT_TRUE(Hero().Status().IsHPFull());
    EXPECT_TRUE(Hero().MC().Collider().IsEnabled());
    EXPECT_TRUE(AI().CheckSkillCooltime(slash));

    // The one return is used up, so this death ends the battle.
    Hurt(nullptr, 5000);
    EXPECT_FALSE(battle.PlayToEnd().result);
}

TEST_F(HeroLife, VictoryEndsAWalkForGood)
{
    Start();
    // The pad is not let go again, so it is the victory that has to stop the walk.
    AI().OnMove({0, 1}, 1);
    Step(10);
    TakePlayed();
    AI().SetAIState(EAIState::Victory);
    StepUntil("Hero_Victory");
    const Vector3 place = Hero().MC().Position();
    TakePlayed();
    Step(70);
    // 70 steps hold the 30 of the pose and the beginnings of two idles. The second is noted
    // because Idle does not run as a loop here, and Step leaves out only loops.
    EXPECT_THAT(TakePlayed(), ElementsAre("PlayerCommon_Idle", "PlayerCommon_Idle"));
    EXPECT_EQ(Hero().MC().Position(), place);
    EXPECT_FALSE(IsSwordShown());
}

TEST_F(HeroLife, TheEndOfAnEventStageLeavesItStanding)
{
    Start();
    Grunt({0, 0, 12});
    AI().SetAuto(true);
    StepUntil("PlayerCommon_Move");
    // The grunt at 12 is within the auto sight of 15 and would still draw the hero on.
    battle.Director().SetState(LevelDesign::EState::StageEnd);
    StepUntil("PlayerCommon_Idle");
    const Vector3 place = Hero().MC().Position();
    Step(30);
    EXPECT_EQ(Hero().MC().Position(), place);
}

TEST_F(HeroLife, WithoutItsGraphItStandsThere)
{
    battle.stage.Write(HeroTuning, R"({"GraphName": "Unknown"})");
    // Start would wait for the idle task, which needs the graph. So hero stays null here, and the
    // player is reached through battle.
    battle.StartQuiet();
    battle.Step(100);
    EXPECT_TRUE(battle.Player().ActionPlayer().IsEmpty());
    EXPECT_FAULTS("Unknown");
}

}
