/*
 * Checks how monsters move and choose what to do: pursuit round obstacles, roaming, being moved
 * ahead of the player, and entering a portal in defence stages. Two tests look at the whole update
 * instead: one counts the allocations of a crowd, the other plays the same script with both kinds
 * of AI and compares them step by step. The portal tests build on a fixture that adds a portal to
 * the scene and turns the dungeon into a defence stage before the battle starts.
 */
#include "battle/actors/monsters/MonsterYard.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/waves/SpawnScheduler.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "support/AllocationCounter.h"

#include <sstream>

namespace {

using engine::Vector3;
using MonsterRoaming = MonsterYard;

TEST_F(MonsterRoaming, ItWalksRoundTheRockAndWaitsInRangeForItsSkill)
{
    Tune(Using("Bite", Skill("Normal", "Bite", R"("range": 3)")));
    TuneBattle(R"("PathFindingFrame": 2)");
    Start();
    MonsterActor& wolf = Enter({12, 0, 12});

    // The monster also idles before its bite, while it waits in range. Asking for a running
    // cooldown as well makes the wait end at the second Idle.
    EXPECT_EQ(ActionsUntil(wolf, [&] { return ActionOf(wolf) == "Idle" && !wolf.MonsterAI().CheckCooltime("Only"); }),
              "Move Idle Bite Idle");
    EXPECT_NEAR(wolf.DistanceToTarget(), 3, 0.1f);
}

TEST_F(MonsterRoaming, ItWandersUntilItSeesThePlayer)
{
    SetRow({{"roaming", "True"}, {"sightRange", "5"}});
    Start();
    MonsterActor& wolf = Enter({-12, 0, -12});
    battle.Step(25);
    EXPECT_FALSE(wolf.HasTarget());
    // It starts 12 * sqrt(2), about 16.97, from the player, so less than 16.5 means that it has
    // come nearer without having a target.
    EXPECT_LT(wolf.MC().Position().Length(), 16.5f); // its first heading is for the player

    battle.Player().MC().SetPosition(wolf.MC().Position() + Vector3{2, 0, 0});
    EXPECT_LT(SecondsUntil([&] { return wolf.HasTarget(); }), 0.53f);
}

// At 18 units the monster is beyond the limit of 12. After about half a second it must appear 5
// units from the player, give or take the noise of 1, and face the player.
TEST_F(MonsterRoaming, OneThatIsLeftBehindAppearsAheadOfThePlayer)
{
    SetRow({{"sightRange", "10"}});
    battle.stage.SetCells("DungeonTable", 0, {{"targetDistanceLimit", "12"}});
    TuneBattle(R"("RePositionDistance": 5, "RePositionNoise": 1)");
    Start();
    MonsterActor& wolf = Enter({0, 0, -18});
    // Fixes the direction the player faces, and with it what lies ahead.
    battle.Player().MC().SetRotation({});

    EXPECT_NEAR(SecondsUntil([&] { return ActionOf(wolf) == "Appear"; }), 0.5f, 0.03f);
    EXPECT_NEAR(wolf.MC().Position().Length(), 5, 1);
    EXPECT_LT(Angle(wolf.MC().Forward(), -wolf.MC().Position()), 0.5f);
}

// Twenty monsters at steps of 18 degrees form a full circle round the player.
TEST_F(MonsterRoaming, ACrowdThatChasesAndAttacksAllocatesNothing)
{
    battle.stage.Replace("tuning/Monster/GruntConstants.json", R"("weight": 1})",
                         R"("weight": 1}, {"skillKey": "Attack", "weight": 2})");
    Start();
    for (int i = 0; i < 20; ++i)
        battle.Spawn(SampleBattle::Grunt, engine::Quaternion::FromEuler(0, 18.f * i, 0) * Vector3{0, 0, 5});
    // Fifteen seconds of warm-up, so that containers have grown and skills have been used before
    // the counting begins.
    battle.Step(900);

    std::size_t allocations = 0;
    for (int step = 0; step < 200; ++step) {
        const AllocationCounter counter;
        // The monsters are updated directly instead of through Step, so the count covers their own
        // work and not the rest of the battle.
        for (MonsterActor* monster : battle.Logic().ActiveMonsterList)
            monster->CustomUpdate(StepTime);
        allocations += counter.Count();
    }
    EXPECT_EQ(allocations, 0u);
}

// Both kinds of AI get the same tuning, dungeon and script, so their logs must agree in every
// step. Row 111 has a constants name of its own, which lets the one tuning text be stored twice,
// once for the list and once for the graph.
TEST_F(MonsterRoaming, TheGraphAndTheBuiltInListDriveAMonsterAlike)
{
    const std::string tuning =
        R"("ReactionStatus": {"hitActions": ["Hit1"]}, "SkillDataArray": [)" +
        Skill("Normal", "Bite", R"("range": 1)") + "," + Skill("Casting", "Spit", R"("range": 4, "duration": 0.2)") +
        "," + Skill("ChargeHoming", "Ram", R"("range": 6, "duration": 0.6, "force": 9, "homingRotateSpeed": 2)") + "," +
        Skill("Jump", "Leap", R"("range": 6, "readyAnimSpeed": 2, "pushInfo": {"pushForce": 6, "pushForceMax": 3,
            "pushDeceleration": 5, "aerialForce": 6, "gravity": 20, "fallAcceleration": 25})") +
        R"(],
        "SkillSchedule": [{"skillGroupID": "G", "skillGroupCooltime": 1, "probability": 50, "skillUseType": "RandomOrder",
            "skillUseInfos": [{"skillKey": "Bite"}, {"skillKey": "Spit"}, {"skillKey": "Ram"}, {"skillKey": "Leap"}]}])";
    SetRow({{"roaming", "True"}, {"sightRange", "12"}});
    battle.stage.AddRowLike("MonsterActorTable/Sample", 2, {{"ID", "111"}, {"constantsName", "Twin"}});
    Tune(tuning, ByList);
    Tune(tuning, ByGraph, "Twin");

    const auto play = [this](std::int32_t id) {
        Start();
        MonsterActor& wolf = battle.Spawn(id, {0, 0, -13});
        std::vector<std::string> log;
        for (int step = 0; !wolf.IsDelete() && step < 2000; ++step) {
            // Hits fall on steps 249, 499, 749 and so on, provided that the monster can be
            // targeted then.
            if (step % 250 == 249 && wolf.CanTarget())
                wolf.AI().OnHitReaction(nullptr, {.state = EHitState::Hit, .actionID = "Hit1"});
            if (step == 900 || step == 1000)
                wolf.TrySetImmobilized(
                    {.state = step == 900 ? EImmobilizedState::SnowBall : EImmobilizedState::Petrification});
            if (step == 950 || step == 1050)
                wolf.ClearImmobilized();
            if (step == 1500)
                wolf.OnDead(nullptr, true, false);
            battle.Step();
            // Drawn from a copy, so the log shows the state of the random numbers without
            // advancing the battle's own. A single extra draw by one AI would show here, even
            // before it changes a movement.
            CorvexSDK::Well512 dice = battle.Logic().Randomizer();
            std::ostringstream line;
            // Hexadecimal output keeps the exact bits of each float, where rounded decimals could
            // hide a small drift. The action's name comes first because the last check looks for
            // it at the start of a line.
            line << std::hexfloat << ActionOf(wolf) << ' ' << wolf.MC().Position().x << ' ' << wolf.MC().Position().z
                 << ' ' << battle.Player().Status().HPRate() << ' ' << dice.Next(0, 1 << 30);
            log.push_back(line.str());
        }
        // Ends this battle, so that the next run can start afresh.
        battle.Leave();
        return log;
    };

    const std::vector<std::string> byList = play(Wolf);
    const std::vector<std::string> byGraph = play(111);
    // The loop below indexes both logs by the length of the first, so unequal lengths must stop
    // the test.
    ASSERT_EQ(byList.size(), byGraph.size());
    for (std::size_t step = 0; step < byList.size(); ++step)
        ASSERT_EQ(byList[step], byGraph[step]) << "in step " << step;
    // Equal logs would mean little if nothing had happened, so each skill and reaction must have
    // been seen at least once.
    for (const char* key : {"Bite", "SpitShot", "RamCharge", "LeapJump", "Hit1", "KnockOut1End"})
        EXPECT_TRUE(std::ranges::any_of(byList, [&](const std::string& line) { return line.starts_with(key); })) << key;
}

class PortalYard : public MonsterYard
{
protected:
    PortalYard()
    {
        battle.stage.SetCells("DungeonTable", 0, {{"type", "Defence"}, {"defenceModeLife", "5"}});
        battle.desc.dungeonType = DungeonTable::DungeonType::Defence;
        // The portal goes in front of the scene's present children. Its text ends with a comma and
        // therefore relies on at least one child following it.
        battle.stage.Replace("scenes/SampleStage.json", R"("children": [)", R"("children": [
            {"name": "Portal", "layer": "Portal", "position": {"x": -10, "z": -12}, "components": [
                {"engine.SphereCollider": {"radius": 3, "trigger": true}}, {"Portal": {"m_monsterDeleteInterval": 0.1}}]},)");
        TuneBattle(R"("defenseModeLifeSubDelay": 0.4)");
    }
};

TEST_F(PortalYard, AMonsterVanishesAlongTheCurvesAndCostsOneLifeInEachOfItsOwn)
{
    TuneBattle(R"("HideInPortal": {"positionDirection": "AnimationCurve", "scaleTime": 0.7, "positionTime": 0.7,
        "positionXCurve": {"keys": [{"value": 1}, {"time": 1}]}, "positionZCurve": {"keys": [{"value": 1}]},
        "positionYCurve": {"keys": [{}, {"time": 1, "value": 4}]},
        "scaleXCurve": {"keys": [{"value": 1}, {"time": 1}]}})");
    // A minimal graph: spawn first, then keep asking whether the monster is inside the portal, and
    // if so let it vanish.
    battle.stage.Write("graphs/Vanish.json", R"({"__type__": "Sequence", "__value__": {"children": [
        {"__type__": "Always", "__value__": {"child": {"__type__": "GraphTasks.Monster.SpawnAction", "__value__": {}}}},
        {"__type__": "Repeat", "__value__": {"child": {"__type__": "If", "__value__": {
            "conditions": [{"__type__": "GraphTasks.Common.CheckIsInsidePortal", "__value__": {}}],
            "child": {"__type__": "GraphTasks.Monster.DefenseMode_InsidePortalAction", "__value__": {}}}}}}]}})");
    Tune(R"("enemyDeadType": "Dead")", R"("GraphName": "Vanish")");
    Start();

    for (const int livesLost : {1, 2}) {
        MonsterActor& wolf = Enter({0, 0, -11});
        // The vanishing shrinks the monster, so the second round also shows that the next life
        // begins at full size and can be hit.
        EXPECT_EQ(wolf.MC().Scale(), Vector3::One());
        EXPECT_TRUE(wolf.MC().HitCollider().IsEnabled());
        // About 2.2 units from the portal's centre at (-10, -12), and so within its radius of 3.
        wolf.MC().SetPosition({-8, 0, -11});
        battle.RunUntil([&] { return wolf.AI().CheckAITask(BaseAI::DEAD); }, 1);
        battle.Step(21); // half of its time
        // After 21 of 42 steps the X curve stands at 0.5, Z at 1 and Y at 2. X and Z scale the
        // offset (2, 1) from the portal, which gives -10 + 1 = -9 and -12 + 1 = -11, while Y is
        // added as height.
        EXPECT_LT(Distance(wolf.MC().Position(), Vector3{-9, 2, -11}), 0.05f);
        EXPECT_NEAR(wolf.MC().Scale().x, 0.5f, 0.02f);
        battle.Step(30);
        EXPECT_TRUE(battle.Logic().ActiveMonsterList.empty());
        EXPECT_EQ(battle.Hud().mainUIModel->DefenceModeLifeCount, livesLost);
    }
}

class DefenceStage : public PortalYard, public testing::WithParamInterface<std::string>
{
};

TEST_P(DefenceStage, AMonsterEntersThePortalRisesFromItsPlaceAndCostsALife)
{
    // The player is about 19 units away from where the monster enters, far outside this sight.
    SetRow({{"sightRange", "3"}});
    Tune(Using("Ram", Skill("ChargeHoming", "Ram", R"("range": 1, "duration": 1, "force": 5, "homingRotateSpeed": 5)")),
         R"("UseSimpleBT": true, "GraphName": "DefenceMode_)" + GetParam() + '"');
    Start();
    MonsterActor& wolf = Enter({-15, 0, 12});
    const SpawnTable spawn;
    const auto scheduler = std::make_shared<SpawnScheduler>(&spawn, 1, 1);
    wolf.SetScheduler(scheduler);

    const std::string actions = ActionsUntil(wolf, [&] { return wolf.AI().CheckAITask(BaseAI::DEAD); });
    // The charge must occur under PortalTargeting and must be absent under the other two graphs.
    EXPECT_EQ(actions.find("RamCharge") != std::string::npos, GetParam() == "PortalTargeting") << actions;
    // The monster leaves its wave when it enters the portal. The same check after the removal
    // makes sure that it isn't counted off twice.
    EXPECT_EQ(scheduler->count, 0);

    const Vector3 entered = wolf.MC().Position();
    battle.Step(18);
    EXPECT_LT(Distance(wolf.MC().Position(), entered + Vector3{0, 0.5f, 0}), 0.01f);
    battle.RunUntil([&] { return wolf.IsDelete(); }, 0.4);
    EXPECT_EQ(battle.Hud().mainUIModel->DefenceModeLifeCount, 1);
    EXPECT_EQ(scheduler->count, 0);
}

INSTANTIATE_TEST_SUITE_P(, DefenceStage, testing::Values("EnableTargeting", "DisableTargeting", "PortalTargeting"),
                         [](const auto& info) { return info.param; });

}
