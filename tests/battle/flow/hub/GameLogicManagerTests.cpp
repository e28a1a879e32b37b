/*
 * Checks the battle's central logic: collision queries and attacks, markers for monsters out of
 * view, the lists of active actors, random draws, the figures shown in the lobby and the
 * preloading of effects. The Hub tests place monsters around a hero at the origin and mostly query
 * at once, without a step that could move them. Deletions and markers take effect in a step, so
 * those tests step first and then look. The remaining tests build their own surroundings, as they
 * need a bare logic, a lobby or other data before the start.
 */
#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/showcase/RotateMe.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Light.h"
#include "engine/world/MeshRenderer.h"
#include "gamedesign/battle/combat/AreaEffectData.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "support/TestLog.h"
#include "support/game/battle/BareLogic.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using engine::Vector3;
using CollisionInfo = GameLogicManager::CollisionInfo;
using EHitActorType = GameLogicManager::EHitActorType;
using EMonsterType = MonsterActorTable::EMonsterType;
using testing::ElementsAre;

// The angle is the full opening, so 90 reaches 45 degrees to either side. The offset is set to
// zero here and in Box, which puts the shape's origin right at the one who asks.
CollisionInfo Fan(float angle, float range)
{
    return {.offset = {}, .angle = angle, .range = range, .height = 2};
}

CollisionInfo Box(Vector3 size, float rotationAngle = 0)
{
    return {.shape = CollisionInfo::EShape::Box, .offset = {}, .rotationAngle = rotationAngle, .size = size};
}

// The hero stands at the origin and looks along z. Bodies have a radius of 0.5.
class Hub : public testing::Test
{
protected:
    Hub()
    {
        // The template gives its objects the tag Spark, by which a test counts the hit effects
        // shown. Both files have to be written before the battle starts.
        battle.stage.Write("templates/Spark.json", R"({"template": "FX_Common_SpawnAlert", "tag": "Spark"})");
        battle.stage.Write("tuning/HitEffectConstants.json",
                           R"({"HitEffectDict": {"Slash": {"effectName": "Spark"}}})");
        battle.StartQuiet();
        battle.Player().MC().SetPosition({});
        battle.Player().GetTransform().SetRotation({});
    }
    // Ready to be hit, and not stepped since.
    MonsterActor& Place(Vector3 position, std::int32_t id = SampleBattle::Grunt)
    {
        MonsterActor& monster = battle.Spawn(id, position);
        monster.InitState();
        // Set once more after spawning and InitState, so that the monster stands exactly where the
        // test's distances assume.
        monster.GetTransform().SetPosition(position);
        return monster;
    }

    SampleBattle battle;
};

TEST_F(Hub, AttacksReachBodiesAndExplosionsCentres)
{
    // Both kinds add the body's 0.5 to the range, so 3.4 is within a range of 3 and 3.6 is not. At
    // the sides of a fan they differ: (2.5, 0, 2) lies at 51 degrees, outside the 45, but only
    // 0.35 from the edge, so an attack touches the body while an explosion, judging by its centre,
    // misses. At (3, 0, 2) the edge is 0.71 away and both miss.
    const struct
    {
        const char* what;
        CollisionInfo shape;
        Vector3 place;
        // The box starts at the attacker and reaches 4 forward. An attack's box stands on the
        // ground and spans heights from 0 to 2, so it contains 1.5; an explosion's does not reach
        // that high.
        bool isAttacked;
        bool isInExplosion;
    } cases[] = {
        {"ahead", Fan(90, 3), {0, 0, 3.4f}, true, true},
        {"too far", Fan(90, 3), {0, 0, 3.6f}, false, false},
        {"grazed by the right edge", Fan(90, 5), {2.5f, 0, 2}, true, false},
        {"grazed by the left edge", Fan(90, 5), {-2.5f, 0, 2}, true, false},
        {"beside", Fan(90, 5), {3, 0, 2}, false, false},
        {"behind, but overlapping", Fan(10, 3), {0, 0, -0.4f}, true, false},
        {"all round", Fan(360, 3), {0, 0, -2}, true, true},
        {"above the fan", Fan(360, 3), {0, 2.6f, 1}, false, false},
        {"in the box", Box({2, 2, 4}), {1.4f, 0, 3}, true, true},
        {"behind the box", Box({2, 2, 4}), {0, 0, -0.6f}, false, false},
        {"only the attack's box stands on the ground", Box({2, 2, 4}), {0, 1.5f, 2}, true, false},
        {"in the turned box", Box({2, 2, 4}, 90), {4, 0, 0}, true, true},
    };
    MonsterActor& grunt = Place({});
    GameLogicManager& logic = battle.Logic();
    for (const auto& [what, shape, place, isAttacked, isInExplosion] : cases) {
        grunt.GetTransform().SetPosition(place);
        // The bool compares as 0 or 1, so this also checks that the one grunt is not reported
        // twice and the hero not at all.
        EXPECT_EQ(logic.TryCheckCollision(battle.Player(), shape).size(), isAttacked) << what;
        EXPECT_EQ(logic.TryCheckCollision({}, Vector3::Forward(), EHitActorType::Monster, shape).size(), isInExplosion)
            << what;
    }
}

TEST_F(Hub, QueriesTellTheSidesApart)
{
    MonsterActor& grunt = Place({0, 0, 1});
    GameLogicManager& logic = battle.Logic();
    Actor* const hero = &battle.Player();
    CollisionInfo all = Fan(360, 3);
    EXPECT_THAT(logic.TryCheckCollision(grunt, all), ElementsAre(hero));
    // Even when all sides are asked for, the attacker does not find itself. A query from a mere
    // point has no attacker and finds both.
    all.overrideHitActorType = EHitActorType::All;
    EXPECT_THAT(logic.TryCheckCollision(*hero, all), ElementsAre(&grunt));
    EXPECT_EQ(logic.TryCheckCollision({}, {}, EHitActorType::All, all).size(), 2u);
    // A full circle needs no direction, but a narrower fan finds nobody without one, not even
    // those who stand at its origin.
    EXPECT_TRUE(logic.TryCheckCollision({}, {}, EHitActorType::All, Fan(170, 3)).empty()) << "without a direction";

    EXPECT_THAT(logic.TryCheckActorCollision({}, EHitActorType::All, {.range = 1}), ElementsAre(hero, &grunt));
    // Here only centres count and the edge belongs to the range: the grunt at 1 is found with a
    // range of 1 but not with 0.9, although its body overlaps that circle.
    EXPECT_THAT(logic.TryCheckActorCollision({}, EHitActorType::All, {.range = 0.9f}), ElementsAre(hero));
    AreaEffectCollision strip{.shape = AreaEffectCollision::EShape::Box, .size = {4, 1, 1}};
    EXPECT_TRUE(logic.TryCheckActorCollision({}, EHitActorType::Monster, strip).empty());
    // Unturned, the strip's length of 4 runs along x and misses the grunt at z = 1. The quarter
    // turn lays it along z.
    strip.rotationAngle = 90;
    EXPECT_THAT(logic.TryCheckActorCollision({}, EHitActorType::Monster, strip), ElementsAre(&grunt));

    // The hero put in beforehand must survive, since DetectInRange appends to the list and does
    // not clear it. It also counts the actor it is asked about.
    std::vector<Actor*> found{hero};
    logic.DetectInRange(grunt, 2, EActorType::Monster, found);
    EXPECT_THAT(found, ElementsAre(hero, &grunt));
}

TEST_F(Hub, AnAttackHitsAllItsTargetsThoughAHitAsksAgain)
{
    for (const float x : {-2.f, -1.f, 0.f, 1.f, 2.f})
        Place({x, 0, 1});
    const engine::Subscription hits =
        GlobalSkillEventManager::Instance().HitEvent.Subscribe([&](Actor*, Actor&, const FunctionContext&) {
            // Asks for the other side in the middle of the attack. If this answer overwrote the
            // attack's own list of targets, the remaining grunts would not be hit.
            battle.Logic().TryCheckCollision({}, {}, EHitActorType::Player, Fan(360, 1));
        });
    ReactionInfo reaction;
    reaction.dealDamage.IsEnabled = true;
    const auto hit = std::make_shared<Hit>();
    hit->IsEnabled = true;
    reaction.hit = hit;
    battle.Logic().TryAttackCollision(battle.Player(), Fan(360, 5), reaction, nullptr, 1);
    EXPECT_EQ(engine::SceneManager::FindAllWithTag("Spark").size(), 3u) << "only the first show their effect";
    for (const MonsterActor* grunt : battle.Logic().ActiveMonsterList)
        EXPECT_EQ(grunt->Status().HP(), 50);
}

TEST_F(Hub, AMarkerPointsAtTheNearestOfATypeThatIsOutOfView)
{
    battle.Step(120); // the camera settles
    battle.Logic().Pause(true);
    Place({90, 0, 0}, SampleBattle::Boss);
    MonsterActor& nearer = Place({-60, 0, 0}, SampleBattle::Boss);
    battle.Step();
    EXPECT_EQ(battle.EntityUI().indicated[EMonsterType::Boss], &nearer);
    // The other boss is still out of view at 90, yet the marker goes away: only the nearest of the
    // type counts, and that one is now visible.
    nearer.GetTransform().SetPosition({2, 0, 0});
    battle.Step();
    EXPECT_EQ(battle.EntityUI().indicated[EMonsterType::Boss], nullptr);
}

TEST_F(Hub, DeletedMonstersLeaveBothListsInTheirPassAlsoWhilePaused)
{
    std::vector<MonsterActor*> grunts;
    for (const float x : {10.f, 12.f, 14.f, 16.f})
        grunts.push_back(&Place({x, 0, 0}));
    battle.Logic().Pause(true);
    // SetDelete only marks the monster; the next step takes it out of the lists. The two removed
    // are not neighbours, so this also shows that the others keep their order.
    grunts[0]->SetDelete(true);
    grunts[2]->SetDelete(true);
    battle.Step();
    EXPECT_THAT(battle.Logic().ActiveMonsterList, ElementsAre(grunts[1], grunts[3]));
    EXPECT_EQ(battle.Logic().ActiveMonsterByType[0], battle.Logic().ActiveMonsterList);
    EXPECT_EQ(GameLogicHandler::Clock().PlayerGroupClock()->TimeScale(), 0);
    EXPECT_EQ(GameLogicHandler::Clock().CameraClock()->TimeScale(), 1);

    EXPECT_EQ(battle.Logic().CreateMonsterActor(999, {}, {}), nullptr);
    EXPECT_FAULTS("no row 999");
}

TEST(HubDice, ChancesAndShufflesDrawAsAgreed)
{
    const ManualClock clock;
    const TemporaryDevice device;
    const auto logic = MakeBareLogic(7);
    CorvexSDK::Well512 twin(7);
    // The twin has the same seed and makes one draw for each question, so the logic has to draw
    // even where the answer seems certain. Draws run from 0 to 1000 inclusive: 1000 cannot fail,
    // but 0 still succeeds on a draw of 0.
    for (const std::int32_t probability : {0, 1, 333, 500, 999, 1000})
        EXPECT_EQ(logic->SuccessOrNot(probability, 1000), twin.Next(0, 1001) <= probability);

    // Shuffling a single element must not draw, or the twin would be out of step from here on.
    std::vector one{1};
    logic->Shuffle(one);
    std::vector three{0, 1, 2};
    std::vector expected = three;
    logic->Shuffle(three);
    // The shuffle goes from the back: the last place is swapped with one of three, then the middle
    // one with one of two. The equal NextDouble at the end shows that nothing else was drawn.
    std::swap(expected[twin.Next(0, 3)], expected[2]);
    std::swap(expected[twin.Next(0, 2)], expected[1]);
    EXPECT_EQ(three, expected);
    EXPECT_EQ(logic->Randomizer().NextDouble(), twin.NextDouble());
}

TEST(Showcase, FiguresComeAndGoByTheirUID)
{
    SampleBattle battle;
    battle.Start(); // which switches the main light off
    battle.Leave();
    battle.StartLobby();
    GameLogicManager& logic = battle.Logic();
    EXPECT_TRUE(logic.MainLight()->Object().IsActive());
    EXPECT_FALSE(GameLogicHandler::HasContinueGameService());

    // A Ref, since the next player with the same UID replaces this one and the test has to see it
    // become null. The boss may share the UID, as players and monsters are kept apart.
    const engine::Ref first = logic.SpawnProfilePlayer({.uid = 1, .actorID = 1});
    PlayerActor* second = logic.SpawnProfilePlayer({.uid = 1, .actorID = 1, .initLogicDesc = true});
    MonsterActor* boss = logic.SpawnProfileMonster({.uid = 1, .actorID = SampleBattle::Boss});
    // The failed spawn uses the UID of the second player, who must nevertheless stay in the list.
    EXPECT_EQ(logic.SpawnProfilePlayer({.uid = 1, .actorID = 44}), nullptr);
    EXPECT_FAULTS("44가 유효하지 않습니다.");
    battle.Step();
    EXPECT_FALSE(first);
    EXPECT_THAT(logic.ActivePlayerList, ElementsAre(second));
    EXPECT_THAT(logic.ActiveMonsterList, ElementsAre(boss));

    logic.SetPlayerLobbyAppearState(*second, true);
    logic.SetPlayerLobbyIdleState(*second);
    EXPECT_EQ(second->AI().AIState(), EAIState::LobbyIdle);
    engine::Transform& stand = engine::SceneObject::Create("Stand").GetTransform();
    logic.PlaceToCaptureCamera(*second, &stand);
    EXPECT_EQ(logic.GetCaptureCamera(), &stand);

    logic.RotatePanPlayer(*second, 90);
    // Panning by 90 turns the figure to -x, the opposite sense of a yaw of 90.
    EXPECT_NEAR(second->GetTransform().Forward().x, -1, 1e-5);
    // Halfway from 0 to 270 is 315 and not 135, because the rotation takes the shorter way through
    // 360.
    logic.RotateLerpPlayer(*second, {}, engine::Quaternion::FromEuler(0, 270, 0), 0.5f);
    EXPECT_NEAR(second->GetTransform().EulerAngles().y, 315, 1e-2);

    logic.DeleteProfileMonster(1);
    // There is no monster with this UID, and asking for its deletion does no harm.
    logic.DeleteProfileMonster(2);
    battle.Step();
    EXPECT_TRUE(logic.ActiveMonsterList.empty());
}

TEST(Showcase, ADecorationTumblesAboutTheMiddleOfWhatItShows)
{
    ManualClock clock;
    engine::SceneObject& decoration = engine::SceneObject::Create("Shards");
    std::vector<engine::Transform*> shards;
    for (const float x : {1.0f, 3.0f}) {
        engine::SceneObject& shard = engine::SceneObject::Create("Shard", &decoration);
        // The middle is that of what is rendered, so the shards at 1 and 3 need renderers to give
        // (2, 0, 0). If the decoration turned about its own origin, that middle would move along
        // with them.
        shard.AddComponent<engine::MeshRenderer>();
        shards.push_back(&shard.GetTransform());
        shards.back()->SetLocalPosition({x, 0, 0});
    }
    decoration.AddComponent<RotateMe>();
    clock.RunFrames(100);
    EXPECT_GT(std::abs(shards[0]->Position().z), 0.1f);
    EXPECT_LT(Distance((shards[0]->Position() + shards[1]->Position()) / 2, {2, 0, 0}), 0.01f);
}

TEST(Preloader, FillsTheEffectsPoolsUpToTheQualitysLimit)
{
    SampleBattle battle;
    for (const std::string name : {"Follows", "Own", "Stage", "Hit", "Skill_attack", "Skill_Fire"})
        battle.stage.Write("templates/" + name + ".json",
                           R"({"template": "FX_Common_SpawnAlert", "tag": ")" + name + "\"}");
    battle.stage.Write("tuning/PreloadConstants.json", R"({
        "m_commonPreloadDatas": {"Follows": {"FollowQualitySetting": true}, "Own": {"PreloadCount": 15}},
        "m_dungeonToEffectFair": [{"key": {"GroupLevel": 1, "StepLevel": 1}, "value": {"Stage": 40, "Follows": 2}}],
        "m_weaponHitEffectDic": {"Sword": {"HitEffects": {"Hit": 2}, "ArtEffects": {"Skill_attack": 3, "Skill_Fire": 3}}}})");
    // Counts inactive objects as well, since those waiting in a pool are not active.
    const auto count = [](std::string_view tag) {
        int found = 0;
        engine::SceneManager::Visit(engine::ESearch::All, [&](const engine::SceneObject& object) {
            found += object.Tag() == tag;
            return true;
        });
        return found;
    };
    battle.Start();
    // The limit yields 11 objects. Follows asks to be filled up to it, and Stage is cut down to it
    // from 40. Own has a count of its own and keeps its 15, and the 2 listed for Follows on the
    // stage add nothing.
    EXPECT_THAT((std::array{count("Follows"), count("Own"), count("Stage"), count("Hit")}), ElementsAre(11, 15, 11, 0));
    // The weapon's effects are filled only after the start, so the test has to run on until the
    // first appear. Skill_Fire stays empty although it is listed for the same weapon with the same
    // count as Skill_attack.
    battle.RunUntil([&] { return count("Hit") > 0; }, 5);
    EXPECT_THAT((std::array{count("Hit"), count("Skill_attack"), count("Skill_Fire")}), ElementsAre(2, 3, 0));
}

}
