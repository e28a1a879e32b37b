/*
 * Plays small battles and checks what happens around a monster's fights: death and loot, shield,
 * groggy state, boss entrance, the reuse of its object, event stages, power-up pods and the lobby
 * figure. A test edits tables and tuning first, then calls Start, and then lets a monster in with
 * Enter or Spawn. Time passes through Step, RunUntil and similar waits, and ActionsUntil returns
 * the names of the actions played meanwhile, in order. The player starts at the origin, so a
 * monster's coordinates also give its offset from the player.
 */
#include "battle/actors/monsters/MonsterYard.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/waves/SpawnScheduler.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"

namespace {

using CorvexSDK::Legacy::Game::EffectBehaviour;
using engine::Vector3;
using MonsterLife = MonsterYard;

// One way to die, with the actions expected between the killing call and the removal. The type
// also names the test, so two cases must not share one.
struct DeathCase
{
    std::string type, actions;
    float seconds; // until it is removed
};

class EachKindOfDeath : public MonsterYard, public testing::WithParamInterface<DeathCase>
{
};

TEST_P(EachKindOfDeath, DropsTheLootAndRemovesTheMonster)
{
    // The raw string stops after the opening quote of the value, so the closing quote is added by
    // hand.
    Tune(R"("enemyDeadType": ")" + GetParam().type + '"');
    Start();
    MonsterActor& wolf = Enter({0, 0, 12});
    const SpawnTable spawn;
    const auto scheduler = std::make_shared<SpawnScheduler>(&spawn, 1, 1);
    wolf.SetScheduler(scheduler);
    // Read before the killing call, so that the measured time covers the whole death.
    const float start = battle.Director().Clock().ElapsedTime();

    wolf.OnDead(&battle.Player(), true, false);
    // Being marked as deleted is not enough to end the wait: the DEAD task must be running as
    // well.
    EXPECT_EQ(ActionsUntil(wolf, [&] { return wolf.AI().CheckAITask(BaseAI::DEAD) && wolf.IsDelete(); }),
              GetParam().actions);
    EXPECT_NEAR(battle.Director().Clock().ElapsedTime() - start, GetParam().seconds, 0.1f);
    EXPECT_EQ(scheduler->count, 0);
    EXPECT_EQ(battle.Logic().Cache().Gold(), 1);
    EXPECT_EQ(battle.Logic().FieldDropItemList.size(), 1u);
}

// The length follows from what is played: Dissolve has no action of its own, Dead adds one, and
// Knockout passes through a start, a loop and an end.
INSTANTIATE_TEST_SUITE_P(
    , EachKindOfDeath,
    testing::Values(DeathCase{"Dissolve", "Move Idle", 1}, DeathCase{"Dead", "Move Idle Dead", 1.3f},
                    DeathCase{"Knockout", "Move Idle KnockOut1Start KnockOut1Loop KnockOut1End", 2.15f}),
    [](const auto& info) { return info.param.type; });

// The corpse starts at z = 18 and flies away from the player. Ending below 17.5 shows that it came
// back, since one that merely stopped at the wall would lie at 18 or beyond. This death has no
// killer and passes false as the second argument, and it must yield neither gold nor an item.
TEST_F(MonsterLife, ACorpseThatIsThrownAtAWallComesBackFromIt)
{
    Tune(R"("enemyDeadType": "Knockout", "ReactionStatus": {"useWallImpact": true})");
    Start();
    MonsterActor& wolf = Enter({0, 0, 18});

    wolf.OnDead(nullptr, false, false);
    RunUntilAction(wolf, "KnockOut1End");
    EXPECT_LT(wolf.MC().Position().z, 17.5f);
    EXPECT_EQ(battle.Logic().Cache().Gold(), 0);
    EXPECT_TRUE(battle.Logic().FieldDropItemList.empty());
}

TEST_F(MonsterLife, AGoldMonsterTakesOneDamageAndDropsAtEachHit)
{
    SetRow({{"monsterType", "Gold"}, {"hitDropTableID", "1"}});
    Start();
    MonsterActor& wolf = Enter({0, 0, 12});
    FunctionContext hit = FunctionContext::Begin(true, true);
    hit.value = 500;

    // The hit is worth 500, yet one point is lost: 99 of 100 health gives the rate of 0.99. The
    // gold and the item come at once, while the monster still lives.
    wolf.OnHit(&battle.Player(), hit, "");
    EXPECT_FLOAT_EQ(wolf.Status().HPRate(), 0.99f);
    EXPECT_EQ(battle.EntityUI().damageNumbers, 0);
    EXPECT_EQ(battle.Logic().Cache().Gold(), 1);
    EXPECT_EQ(battle.Logic().FieldDropItemList.size(), 1u);
}

// A step lasts a 60th of a second. The second hit comes 1 + 57 = 58 steps after the first, about
// 0.97 seconds, and gets no flash; the third comes after 62 steps, about 1.03 seconds, and gets
// one. The refused hit therefore doesn't restart the wait.
TEST_F(MonsterLife, AShieldFlashesTowardTheAttackerOnceASecond)
{
    battle.stage.SetCells("DefaultStatusTable", 1, {{"maxShield", "30"}});
    battle.stage.Write(
        "templates/FX_Common_MonsterShieldHit.json",
        R"({"components": [{"CorvexSDK.Legacy.Game.EffectBehaviour": {}}, {"engine.ParticleSystem": {}}]})");
    Start();
    MonsterActor& wolf = Enter({12, 0, 0});
    // OnHit answers through the context: it clears playHitEffect when the shield's flash replaces
    // the usual hit effect. A new context for each call keeps an earlier answer out.
    const auto flashes = [&] {
        FunctionContext hit = FunctionContext::Begin(true, true);
        wolf.OnHit(&battle.Player(), hit, "");
        return !hit.playHitEffect;
    };

    EXPECT_TRUE(flashes());
    battle.Step();
    const auto effects = engine::SceneManager::FindComponents<EffectBehaviour>();
    const auto flash = std::ranges::find(effects, "FX_Common_MonsterShieldHit", &EffectBehaviour::TemplateName);
    // Stops the test when the flash is not found, because the iterator is dereferenced next.
    ASSERT_NE(flash, effects.end());
    EXPECT_LT(Angle((*flash)->GetTransform().Forward(), {-1, 0, 0}), 1);
    battle.Step(57);
    EXPECT_FALSE(flashes());
    battle.Step(4);
    EXPECT_TRUE(flashes());
}

TEST_F(MonsterLife, AGroggyMonsterTakesHitsForItsGroggyTimeAndTheCameraStaysSound)
{
    battle.stage.SetCells("DefaultStatusTable", 1, {{"endurability", "10"}, {"groggyTime", "3000"}});
    TuneBattle(R"("GroggyBulletTimeScale": 0, "GroggyCameraAddFOV": 5)"); // no durations, and a step that takes no time
    Tune(R"("enemyDeadType": "Dead")", ByGraph);
    Start();
    MonsterActor& wolf = Enter({0, 0, 12});

    // Ten groggy points use up the endurability of 10 in one hit.
    wolf.TryGroggyHit({.groggyPoint = 10}, &battle.Player());
    // An ordinary hit on a groggy monster shows as GroggyHit between two loops, not as Hit1, and
    // must not count as a second groggy state.
    wolf.AI().OnHitReaction(nullptr, {.state = EHitState::Hit, .actionID = "Hit1"});
    RunUntilAction(wolf, "GroggyLoop");
    const float start = wolf.Clock().ElapsedTime();

    EXPECT_EQ(ActionsUntil(wolf, [&] { return !wolf.IsGroggy(); }), "GroggyLoop GroggyHit GroggyLoop GroggyEnd Move");
    EXPECT_NEAR(wolf.Clock().ElapsedTime() - start, 2.3f, 0.04f);
    EXPECT_EQ(battle.Logic().Cache().GroggyRecord.TotalGroggyCount(), 1);
    EXPECT_EQ(battle.Hud().Count("Dimed"), 1);
    // With durations of zero, a division by them could spoil the field of view. A NaN would fail
    // this comparison too.
    EXPECT_NEAR(battle.Logic().CameraController().MainCamera().FieldOfView(), 40, 1);
}

TEST_F(MonsterLife, ABossThatIsRemovedDuringItsEntranceGetsNoBar)
{
    Start();
    MonsterActor& boss = battle.Spawn(SampleBattle::Boss, {0, 0, 12});
    battle.Step(5);
    // Five steps in, the bar has begun to rise but has no boss assigned yet. The removal must keep
    // that assignment from coming later.
    boss.OnDelete();
    battle.Step(2);
    EXPECT_EQ(battle.Hud().Count("PlayRiseBossHP"), 1);
    EXPECT_EQ(battle.Hud().Count("AssignBossHP"), 0);
}

// A removed monster's object is used again for the next one. The two rows differ in area radius, 1
// against 2, and in skills, so anything kept from the first life would show in the second.
TEST_F(MonsterLife, AnObjectThatReturnsUnderAnotherRowHasThatRowsSkillsAndArea)
{
    battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"monsterAreaRadius", "1"}});
    SetRow({{"monsterAreaRadius", "2"}});
    Tune(Using("Spit", Skill("Casting", "Spit", R"("range": 30)")));
    Start();
    MonsterActor& grunt = Enter({0, 0, 12}, SampleBattle::Grunt);
    grunt.OnDelete();
    battle.Step(2);

    MonsterActor& wolf = Enter({0, 0, 12});
    // Without the same object, the checks below would prove nothing about reuse.
    ASSERT_EQ(&wolf, &grunt);
    EXPECT_EQ(ActionOf(wolf), "SpitCastStart");
    EXPECT_EQ(wolf.Object().FindBelow("MonsterArea")->GetComponent<engine::SphereCollider>()->Radius(), 2);
}

// The reverse of a plain reuse: the pod's life switches the body off and the area on, and the
// grunt needs the opposite of both, along with an AI that attacks.
TEST_F(MonsterLife, APodsObjectReturnsAsAMonsterWithABodyAndAnotherDrive)
{
    SetRow({{"monsterType", "Product"}, {"baseMoveSpeed", "0"}, {"monsterAreaRadius", "2"}});
    Tune(R"("enemyDeadType": "Dead")", R"("GraphName": "PowerUpPodAI")");
    Start();
    MonsterActor& pod = Enter({0, 0, 12});
    battle.Step(5);
    EXPECT_FALSE(pod.MC().Collider().IsEnabled());
    pod.OnDelete();
    battle.Step(2);

    MonsterActor& grunt = Enter({0, 0, 5}, SampleBattle::Grunt);
    ASSERT_EQ(&grunt, &pod);
    battle.RunUntil([&] { return battle.Player().Status().HPRate() < 1; }, 5);
    EXPECT_TRUE(grunt.CanTarget());
    EXPECT_TRUE(grunt.MC().Collider().IsEnabled());
    EXPECT_FALSE(grunt.Object().FindBelow("MonsterArea")->GetComponent<engine::SphereCollider>()->IsEnabled());
}

TEST_F(MonsterLife, TheEndOfAnEventStageParksIt)
{
    Start();
    MonsterActor& wolf = Enter({0, 0, 12});
    battle.Step(10);
    battle.Director().SetState(LevelDesign::EState::StageEnd);
    // Sent after the stage has ended, to show that a late hit doesn't set the monster moving
    // again.
    wolf.AI().OnHitReaction(nullptr, {.state = EHitState::Hit, .actionID = "Hit1"});
    battle.Step(3);

    const Vector3 parked = wolf.MC().Position();
    battle.Step(30);
    EXPECT_EQ(wolf.MC().Position(), parked);
}

TEST_F(MonsterLife, APodWaitsUntilThePlayerComesAndVanishesWhenCollected)
{
    SetRow({{"monsterType", "Product"}, {"baseMoveSpeed", "0"}});
    Tune(R"("enemyDeadType": "Dead")", R"("GraphName": "PowerUpPodAI")");
    Start();
    MonsterActor& pod = Enter({0, 0, 17});
    EXPECT_EQ(ActionsUntil(pod, [&] { return ActionOf(pod) == "Idle"; }), "Appear Idle");
    battle.Step(60);
    EXPECT_FALSE(pod.CanTarget());
    EXPECT_EQ(battle.Player().TargetProduct(), nullptr);

    // One unit away is near enough for the pod to become the player's product; 17 units were not.
    battle.Player().MC().SetPosition({0, 0, 16});
    battle.RunUntil([&] { return battle.Player().TargetProduct() == &pod; }, 0.1);
    EXPECT_EQ(ActionsUntil(pod, [&] { return pod.IsDelete(); }), "Idle Dead");
    EXPECT_EQ(battle.Logic().Cache().GetTotalKillCountPerStage(MonsterActor::EMonsterType::Product), 1);
}

TEST_F(MonsterLife, APodIsCollectedAtOnceByAPlayerThatCannotStopItsAttack)
{
    SetRow({{"monsterType", "Product"}, {"baseMoveSpeed", "0"}});
    Tune(R"("enemyDeadType": "Dead")", R"("GraphName": "PowerUpPodAI")");
    // With a sight range of 20 the player attacks the boss that enters below. The test needs it in
    // the middle of an attack when the pod arrives.
    battle.stage.Replace("tuning/Weapon/Sword01Constants.json", R"("sightRange": 0)", R"("sightRange": 20)");
    battle.stage.Write("passives/PassiveSkill/Player.json", R"([{"ID": "Player_Levelup_Effect", "duration": 1}])");
    Start();
    MonsterActor& pod = Enter({0, 0, 17});
    battle.Step(60);
    Enter({0, 0, 2}, SampleBattle::Boss);
    battle.RunUntil([&] { return battle.Player().AI().CheckAITask(BaseAI::ATTACK); }, 5);

    pod.MC().SetPosition(battle.Player().MC().Position());
    // One step must do it all: the pod dies, the passive is granted and the HUD shows its point.
    battle.Step();
    EXPECT_TRUE(pod.IsDead());
    EXPECT_TRUE(battle.Player().HasPassive(PassiveID("PassiveSkill/Player/Player_Levelup_Effect")));
    EXPECT_EQ(battle.Hud().Count("PlayPointUp"), 1);
}

TEST_F(MonsterLife, TheLobbysFigureMakesItsEntranceBeforeItsCamera)
{
    battle.stage.Write("tuning/ActorFigureConstants.json",
                       R"({"commonFigureData": {"Offset": {"y": -1}, "Distance": 4}})");
    battle.StartLobby();
    engine::Transform& anchor = engine::SceneObject::Create("Anchor").GetTransform();
    anchor.SetPosition({100, 5, 0});
    MonsterActor& figure = *battle.Logic().SpawnProfileMonster({.actorID = Wolf});
    battle.Logic().PlaceToCaptureCamera(figure, &anchor);

    battle.Logic().SetMonsterBossChallengeAppearState(figure);
    battle.Step();
    EXPECT_EQ(ActionsUntil(figure, [&] { return ActionOf(figure) == "LobbyIdle"; }), "LobbyAppear LobbyIdle");
    battle.Logic().SetMonsterBossChallengeIdleState(figure);
    anchor.SetPosition({200, 5, 0});
    battle.Step(3);
    // The anchor's new place plus the offset and the distance: y = 5 - 1 = 4 and z = 0 + 4 = 4.
    // The figure must follow an anchor that moves after it was placed.
    EXPECT_EQ(figure.MC().Position(), (Vector3{200, 4, 4}));
}

}
