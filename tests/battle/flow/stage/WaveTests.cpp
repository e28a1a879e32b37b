/*
 * Runs the sample stage with changed wave rows and checks how waves begin, end, overlap and
 * report. Tests rewrite table cells first, start the battle, then step it or wait for a wave and
 * read the director, the HUD or the active monsters. Rows count from 0 and waves from 1, so row 1
 * is wave 2. Event waves run beside the main ones and are started by a wave's own list, by the
 * event bus or by a trigger in the scene. The Triggers tests run once for each of two trigger
 * components.
 */
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/events/InGameEventBus.h"
#include "battle/flow/map/Portal.h"
#include "battle/flow/stage/StageTest.h"
#include "battle/presentation/hud/MainUIModel.h"

namespace {

using Waves = StageTest;

TEST_F(Waves, AWaveWithoutTargetsEndsByItsDurationAndKeepsItsFieldFilled)
{
    battle.stage.SetCells("WaveTable/Sample", 0,
                          {{"targetKillCount", "[0][0][0]"}, {"duration", "12"}, {"spawnInterval", "1"}});
    battle.Start();
    battle.RunUntil([this] { return battle.Director().State() == EState::Battle; });
    const float begin = battle.Director().PlayTime;
    std::size_t mostAlive = 0;
    // The condition is checked again and again while the battle runs, so it also serves to record
    // the highest number alive. The dead can still be in the list and are not counted.
    battle.RunUntil([&] {
        mostAlive = std::max<std::size_t>(mostAlive,
                                          std::ranges::count(battle.Logic().ActiveMonsterList, false, &Actor::IsDead));
        return battle.Director().CurrentWave() == 2;
    });
    EXPECT_EQ(mostAlive, 3u);
    EXPECT_NEAR(battle.Director().PlayTime - begin, 12, 0.1f);
    // A stage that ends its waves by their targets brings 8 kills, so more than that shows that
    // the first wave kept sending monsters.
    EXPECT_GT(battle.PlayToEnd().monsterKillInfoList.at(0).KillCount, 8);
}

TEST_F(Waves, TimeRunningOutLosesTheStage)
{
    // Without monsters the kill target cannot be met, so the 2 seconds must run out.
    battle.stage.SetCells("WaveTable/Sample", 0, {{"spawnCount", "0"}, {"timeLimit", "2"}});
    battle.Start();
    EXPECT_FALSE(battle.PlayToEnd().result);
    EXPECT_EQ(battle.Director().State(), EState::StageFail);
    EXPECT_EQ(battle.master.reports.size(), 1u);
}

TEST_F(Waves, TheSecondOfAStepAddsItsTimeUpToTheStepsLimitAndMaySpeak)
{
    battle.stage.SetCells("WaveTable/Sample", 1, {{"waveStep", "1"}, {"timeLimit", "50"}, {"speechBubbleKey", "More"}});
    battle.stage.SetCells("WaveTable/Sample", 2, {{"waveStep", "2"}});
    battle.stage.Write("tuning/SpeechBubbleConstants.json", R"({"m_speechBubbleDict": {"More": {"showDelay": 0.2}}})");
    battle.Start();
    battle.RunUntil([this] { return battle.Director().CurrentWave() == 2; });
    // The second wave's 50 is added to the time already given and does not replace it.
    EXPECT_EQ(battle.Director().TimeLimit, 120);
    EXPECT_THAT(battle.Hud().mainUIModel->TotalKillCountPerStep, testing::ElementsAre(5, 0, 0));
    // The bubble waits for its showDelay of 0.2 s, so it is still missing when the wave begins and
    // has been shown by the end.
    EXPECT_EQ(battle.EntityUI().speechBubbles, 0);
    EXPECT_EQ(battle.PlayToEnd().waveStep, 2);
    EXPECT_EQ(battle.EntityUI().speechBubbles, 1);
    // One banner for each of the two steps, although there are three waves.
    EXPECT_EQ(battle.Hud().Count("PlayPhase"), 2);
}

TEST_F(Waves, WhoeverWasStillToComeStaysAwayFromTheNextWave)
{
    battle.stage.SetCells("WaveTable/Sample", 0, {{"targetKillCount", "[0][0][0]"}, {"duration", "1"}});
    battle.stage.SetCells("WaveTable/Sample", 1, {{"spawnCount", "0"}});
    // The wait of 1.5 s is longer than the wave's duration of 1 s, so the booked monsters are
    // still to come when it ends.
    battle.stage.SetCells("SpawnTable/Sample", 0, {{"waitingTime", "1.5"}});
    battle.Start();
    battle.RunUntil([this] { return battle.Director().CurrentWave() == 2; });
    // Long enough for the old booking to have come due. Wave 2 brings nothing itself, so a monster
    // here could only be a leftover.
    battle.Step(200);
    EXPECT_EQ(MonsterCount(), 0u);
}

TEST_F(Waves, OneMayBringSeveralPicks)
{
    battle.stage.SetCells("WaveTable/Sample", 1, {{"powerUpCount", "2"}});
    battle.Start();
    GoToWave(3);
    EXPECT_EQ(battle.View(Tarnwick::UIManager::EUIType::ModuleRequestUI).openings, 3)
        << "the pick and two further ones";
}

TEST_F(Waves, AStageWhoseHeroCannotBeMadeIsLost)
{
    battle.desc.playerID = 99;
    battle.Start();
    EXPECT_FALSE(battle.PlayToEnd().result);
    // The fault that names the missing player is expected, so the test takes it up itself.
    TakeFaults("99");
}

TEST_F(Waves, EventWavesRunBesideTheirWaveAlsoWhenOneNamesItself)
{
    battle.stage.AddRowLike("SpawnTable/Sample", 0, {{"ID", "Sample_Guest"}, {"includeKillCount", "False"}});
    // The wave lists itself among its event waves, and must still be started once and not again
    // and again.
    AddEventWave("Extra", {{"spawnID", "Sample_Guest"}, {"eventWaveIDs_1", "[Extra]"}});
    battle.stage.SetCells("WaveTable/Sample", 0,
                          {{"eventWaveIDs_1", "[Extra]"}, {"levelApplyType", "AddPlayerLevel"}, {"baseLevel", "4"}});
    battle.StartQuiet();
    battle.Step(60);
    ASSERT_EQ(MonsterCount(), 1u);
    // The base level of 4 is added to the hero's level of 1.
    EXPECT_EQ(battle.Logic().ActiveMonsterList[0]->Status().Level(), 5) << "by the main wave's rule";

    // The guest's row has includeKillCount off, so its death must leave the step's number at 3.
    battle.Logic().ActiveMonsterList[0]->OnDead(&battle.Player(), true, false);
    battle.Step(2);
    EXPECT_THAT(battle.Hud().mainUIModel->TotalKillCountPerStep, testing::ElementsAre(3, 0, 0)) << "a guest's death";
}

TEST_F(Waves, AnEventWaveMayComeByChanceOrOnlyAfterItsFirstInterval)
{
    AddEventWave("Never", {{"spawnProbability", "0"}});
    AddEventWave("Later", {{"ignoreZeroTick", "True"}, {"spawnInterval", "3"}});
    battle.stage.SetCells("WaveTable/Sample", 0, {{"eventWaveIDs_1", "[Never][Later]"}});
    battle.StartQuiet();
    // At 60 steps a second this is 2.5 s, before the first interval of 3 s is over. After the next
    // 150 it is 5 s: the tick at 3 s has passed and the one at 6 s has not.
    battle.Step(150);
    EXPECT_EQ(MonsterCount(), 0u);
    battle.Step(150);
    EXPECT_EQ(MonsterCount(), 1u);
}

TEST_F(Waves, AnEventWaveGoesOnInTheNextMainWave)
{
    AddEventWave("Raid", {{"spawnInterval", "1"}});
    battle.stage.SetCells("WaveTable/Sample", 1, {{"spawnCount", "0"}});
    battle.StartQuiet();
    // Starts the raid through the bus during wave 1, so it is not on the list of any main wave.
    InGameEventBus::Publish({.EventWaveID = "Raid"});
    // Wave 2 has no monsters of its own and can reach its target only if the raid outlives the
    // change of wave.
    GoToWave(2);
    EXPECT_NO_THROW(battle.RunUntil([this] { return battle.Director().CurrentWave() == 3; }))
        << "only raiders can be killed for it";
}

TEST_F(Waves, TheirMonstersMayShareTheRightToStrike)
{
    battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"skillTokenType", "-1"}});
    battle.stage.SetCells("DefaultStatusTable", 1, {{"maxHP", "1000000"}});
    // The single token takes 1000 s to come back, far longer than the 1200 steps, so the monsters
    // together can strike once. Their large life keeps them from dying before that.
    battle.stage.SetCells("WaveTable/Sample", 0, {{"skillTokenCount", "1"}, {"skillTokenRegenTime", "1000"}});
    battle.Start();
    int strikes = 0;
    // The subscription has to stay alive while the battle steps. It is declared after strikes,
    // which its handler refers to, and is therefore destroyed first.
    const engine::Subscription listening = GlobalSkillEventManager::Instance().SkillEvent.Subscribe(
        [&strikes](const Actor& actor, const SkillInfo*) { strikes += actor.IsPlayerTeam() ? 0 : 1; });
    battle.Step(1200);
    EXPECT_EQ(strikes, 1);
}

TEST_F(Waves, TheBossTakesThePlaceOfTheExperience)
{
    battle.Start();
    GoToWave(2);
    EXPECT_EQ(battle.Hud().Count("SetActiveExpUI"), 0);
    GoToWave(3);
    // Wave 3 is the boss's, and reaching it switches the experience display once.
    EXPECT_EQ(battle.Hud().Count("SetActiveExpUI"), 1);
}

class Triggers : public StageTest, public testing::WithParamInterface<std::string>
{
protected:
    // Adds a trigger box at x -10, away from the origin, so the hero can walk in and out again.
    // The test's parameter names the component, and both kinds take the same keys.
    void AddTrap() const
    {
        AddToScene(R"({"name": "Trap", "layer": "FieldDropItem", "position": {"x": -10}, "components": [
        {"engine.BoxCollider": {"trigger": true}}, {")" +
                   GetParam() + R"(": {"m_keys": ["Trap"]}}]})");
    }
};

TEST_P(Triggers, AddAWaveAndAreArmedAgainAfterTheirInterval)
{
    AddEventWave("Ambush", {{"spawnID", "Sample_Boss"}});
    battle.stage.Write("tuning/EventWaveTriggerConstants.json", R"({"m_eventWaveTriggerDatas": {"Trap": {
        "waveID": "Sample", "eventWaveID": "Ambush", "repeatType": 1,
        "startDelay": 0.5, "repeatByTimeNCount": {"interval": 2, "addCount": 1}}}})");
    AddTrap();
    battle.frameSeconds = 1.0 / 30;
    battle.StartQuiet();
    // Sends the hero into the trap and out, checks that nothing comes at once, and returns the
    // number of monsters after a little more than 1.2 s of play time. That length matters: the
    // second pass falls within the interval of 2 s and the third after it.
    const auto walkThrough = [this] {
        const std::size_t before = MonsterCount();
        MoveHero({-10, 0, 0});
        MoveHero({});
        const float end = battle.Director().PlayTime + 1.2f;
        battle.Step(42);
        EXPECT_EQ(MonsterCount(), before) << "it comes after its delay";
        battle.RunUntil([&] { return battle.Director().PlayTime > end; });
        return MonsterCount();
    };
    EXPECT_EQ(walkThrough(), 1u);
    EXPECT_EQ(walkThrough(), 1u) << "too early";
    EXPECT_EQ(walkThrough(), 2u);
    // This pass is too early again, so that the next one lies past the interval and fails for lack
    // of repeats alone.
    walkThrough();
    EXPECT_EQ(walkThrough(), 2u) << "it has no repeat left";
}

TEST_P(Triggers, EnteredTooEarlyWaitForTheirWaveAndThenForItsStart)
{
    AddEventWave("Ambush", {{"spawnID", "Sample_Boss"}});
    // Wave 2 gets no monsters of its own, so the count shows the ambush alone.
    battle.stage.SetCells("WaveTable/Sample", 1, {{"spawnCount", "0"}, {"powerUpDelay", "0"}});
    battle.stage.Write("tuning/EventWaveTriggerConstants.json", R"({"m_eventWaveTriggerDatas": {"Trap": {
        "waveID": "Sample", "eventWaveID": "Ambush", "repeatType": 2, "repeatByWaveStep": {"step": [2]}}}})");
    AddTrap();
    battle.StartQuiet();
    for (const int wave : {1, 2}) {
        GoToWave(wave);
        MoveHero({-10, 0, 0});
        MoveHero({});
        battle.Step(120);
        // None in wave 1, as the trigger waits for step 2, and one in wave 2.
        EXPECT_EQ(MonsterCount(), static_cast<std::size_t>(wave - 1));
    }
}

// The parameter itself becomes the test's name, so further values may contain only letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(, Triggers, testing::Values("EventWaveTrigger", "EventWaveTrigger_New"),
                         [](const auto& info) { return info.param; });

TEST_F(Waves, ADefenceEndsWhenItsPortalHasTakenEnoughMonsters)
{
    battle.desc.dungeonType = DungeonTable::DungeonType::Defence;
    battle.stage.SetCells("DungeonTable", 0, {{"type", "Defence"}, {"defenceModeLife", "2"}});
    // The hero cannot kill monsters with this much life in time, so they reach the portal, which
    // has to take two of them to use up the defence's life.
    battle.stage.SetCells("DefaultStatusTable", 1, {{"maxHP", "100000"}});
    battle.stage.Replace("tuning/Monster/GruntConstants.json", R"("MonsterAI")", R"("DefenceMode_DisableTargeting")");
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"defenseModeLifeSubDelay": 0.4,)");
    AddToScene(R"({"name": "Gate", "layer": "Portal", "position": {"z": -14}, "components": [
        {"engine.SphereCollider": {"radius": 2, "trigger": true}}, {"Portal": {}}]})");
    battle.Start();
    battle.PlayToEnd();
    // Losing the last life ends this mode as a finished stage and not as a failed one.
    EXPECT_EQ(battle.Director().State(), EState::StageEnd);
    EXPECT_FALSE(battle.Player().IsDead());
    EXPECT_LT(battle.Director().PlayTime, 30);
    EXPECT_TRUE(battle.Hud().mainUIModel->DefenseModeLifeCountDirty);
}

}
