/*
 * Plays authored actions on a grunt, or on the hero, and checks what their events do to actors,
 * bones, camera, sounds and shots. A test writes its actions and tuning first, calls Start, then
 * Play, and moves time on with Tick. Ticking drives the action alone, so bones, movement and the
 * camera must be updated by the test before their results can be read. The first tick after an
 * action begins stands at time 0 and later ones add their seconds, which is why expected values
 * fall on exact fractions.
 */
#include "battle/action/Timelines.h"
#include "battle/actors/body/BoneController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/camera/shake/CameraShaker.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/audio/Sounds.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Camera.h"
#include "engine/world/FeedbackPlayer.h"

namespace {

using engine::Vector3;
using Events = Timelines;

TEST_F(Events, StoppingTheActionUndoesWhatItsEventsBegan)
{
    battle.stage.Write("templates/Flash.json", R"({"components": [{"engine.FeedbackPlayer": {"duration": 9}}]})");
    // Everything here is given 9 seconds against a few ticks of play, so nothing can run out by
    // itself and whatever has gone after Stop was undone by Stop.
    Author("Test", 9,
           {{"Art.Scale", R"("duration": 9, "boneName": "Root", "scale": {"x": 2, "y": 2, "z": 2})"},
            {"Art.HideCollider", R"("duration": 9)"},
            {"Art.HideMesh", R"("duration": 9, "priority": 1)"},
            {"Art.Feedback", R"("feedbackName": "Flash")"},
            {"Art.CameraAnimation", R"("duration": 9)"},
            {"Art.Sound", R"("duration": 9, "destructionType": 1, "audioClipName": ["Roar"])"},
            {"GameDesign.Invincible", R"("duration": 9)"},
            {"GameDesign.DamageImmune", R"("duration": 9)"},
            {"GameDesign.IgnoreTarget", R"("duration": 9)"},
            {"GameDesign.EnableAttack", R"("duration": 9)"},
            {"GameDesign.ReactionStatus", R"("duration": 9, "status": {"pushMultiplier": 7})"},
            {"GameDesign.NormalProjectile", R"("projectile": {"duration": 9, "destructionType": 1})"}});
    Start();
    engine::Sounds::AddGroups({{{"Roar", {{.length = 9}}, 1}}});
    battle.Player().SetTarget(grunt);
    // Each answer is true while one event has its hold. They follow the authored order, leaving
    // out EnableAttack, so the position of a wrong answer leads to its event.
    const auto states = [this] {
        // The scale reaches the bone only in this update; zero seconds applies it without moving
        // time on.
        grunt->BC().CustomUpdate(0);
        const auto voice = engine::Sounds::Play("Roar"); // there is room for one
        // A probe that did get to play must give up the single place again, or it would block the
        // next one.
        if (voice)
            voice->Stop();
        // The third answer is read from a refusal: while HideMesh holds the Visible switch, a
        // request to show the mesh as ActionEvent is turned down, and once the action has stopped
        // the same request is granted.
        return std::vector<bool>{grunt->FindBone("Root")->LocalScale().x == 2,
                                 !grunt->MC().Collider().IsEnabled(),
                                 !grunt->SC().TrySetSwitch({ESwitcherType::Visible, true, EPrioirty::ActionEvent}),
                                 grunt->GetComponentInChildren<engine::FeedbackPlayer>() != nullptr,
                                 battle.Logic().CameraController().Mode() == CameraController::EMode::Animation,
                                 voice == nullptr,
                                 grunt->Invincible(),
                                 grunt->DamageImmune(),
                                 grunt->IgnoreFindTarget(),
                                 grunt->RS().pushMultiplier == 7,
                                 !battle.Logic().ProjectileList.at(0)->IsDone()};
    };
    Play("Test");
    Tick(3);
    EXPECT_THAT(states(), testing::Each(true));
    // IgnoreTarget also takes the grunt away from a hero who had already targeted it before the
    // action began.
    EXPECT_EQ(battle.Player().TargetActor(), nullptr);
    Actions().Stop();
    EXPECT_THAT(states(), testing::Each(false));
}

TEST_F(Events, ADashStopsShortOfWallsAndOfTheActorsItNames)
{
    // The text passes through Format, so doubled braces come out as single ones and only {0} and
    // {1} are filled in. Five units in half a second make a speed of 10.
    const auto dash = [this](std::string_view key, int stopActorType, float z) {
        Author(key, 1,
               {{"GameDesign.Move",
                 engine::Format(R"("duration": 0.5, "distance": 5, "direction": {{"z": {0}}}, "stopActorType": {1})", z,
                                stopActorType)}});
    };
    dash("ToAll", 5, 1);
    dash("ToMonsters", 2, 1);
    dash("Back", 0, -1);
    Start();
    // Each run starts from its own place, so the cases do not depend on one another. Play fires
    // the event once, and after that the movement advances through the MC alone.
    const auto endOf = [this](std::string_view key, float start, float seconds) {
        grunt->MC().SetPosition({0, 0, start});
        Play(key);
        for (float time = 0; time < seconds; time += Step)
            grunt->MC().CustomUpdate(Step);
        return grunt->MC().Position().z;
    };
    // Unhindered, 0.25 seconds at speed 10 would carry it from -3 to -0.5. It halts at -1, where
    // its edge meets that of the hero standing at 0.
    EXPECT_NEAR(endOf("ToAll", -3, 0.25f), -1, 0.01f);
    // The run outlasts the half second of the dash, so the full distance is covered: -3 + 5 = 2,
    // straight through the hero.
    EXPECT_NEAR(endOf("ToMonsters", -3, 0.55f), 2, 0.01f) << "neither the hero nor the grunt itself is in its way";
    // Two units back from -17.5 would be -19.5; the grunt's radius of 0.5 keeps its centre at -19.
    EXPECT_NEAR(endOf("Back", -17.5f, 0.2f), -19, 0.01f) << "the wall's face is at -19.5";
}

TEST_F(Events, TeleportsLandBesideTheTargetAndInsideTheWalls)
{
    // Places are worked out from the hero, who stands at the origin and faces +z. The
    // displacement's y becomes z in the world, equal minRange and maxRange leave one possible
    // distance, and the last case asks for z 30 but is held at 19, half a unit before the wall.
    const std::pair<std::string, Vector3> cases[] = {
        {R"("teleportType": 1, "direction": 1)", {0, 0, -1}},
        {R"("teleportType": 1, "direction": 2)", {1, 0, 0}},
        {R"("teleportType": 2, "displacement": {"x": 2, "y": 3})", {2, 0, 3}},
        {R"("minRange": 4, "maxRange": 4, "rotationAngle": 90)", {4, 0, 0}},
        {R"("teleportType": 2, "displacement": {"x": 2, "y": 30})", {2, 0, 19}},
    };
    for (std::size_t index = 0; index < std::size(cases); ++index)
        Author(std::to_string(index), 1, {{"GameDesign.Teleport", cases[index].first}});
    Start();
    // The expected places hold only for a hero facing +z, so its heading is set here rather than
    // left to what happened during Start.
    battle.Player().MC().SetRotation({});
    for (std::size_t index = 0; index < std::size(cases); ++index) {
        Play(std::to_string(index));
        // The grunt is not put back between cases: a landing place depends on the target and not
        // on where the last teleport ended.
        EXPECT_LT(Distance(grunt->MC().Position(), cases[index].second), 0.001f) << cases[index].first;
    }
}

TEST_F(Events, BonesBlendAndAMissingOneChangesNothing)
{
    // Both events work on the same bone, so the scale and the turn must not wipe each other out. A
    // lerpDuration of 0 and 0.5 means no blend at the start and one over the last half second.
    Author("Grow", 1,
           {{"Art.Scale", R"("duration": 1, "boneName": "Root", "useLerp": true, "lerpDuration": {"x": 0, "y": 0.5},
                             "inScale": {"x": 3}, "outScale": {"x": 5})"},
            {"GameDesign.TargetRotate", R"("duration": 1, "speed": 99, "rotateDirection": 2, "onlyBone": true,
                                           "boneName": "Root")"}});
    Author("Lost", 1, {{"Art.Scale", R"("duration": 1, "boneName": "Tail", "useLerp": true)"}});
    Start();
    const engine::Transform& root = *grunt->FindBone("Root");
    std::vector<float> scales;
    Play("Grow");
    for (int tick = 0; tick < 3; ++tick) {
        // Quarter seconds put the three samples at 0.25, 0.5 and 0.75 of the one-second action.
        Tick(1, 0.25f);
        grunt->BC().CustomUpdate(0);
        scales.push_back(root.LocalScale().x);
    }
    // At 0.5 the closing blend only begins, so the scale is still 3; at 0.75 it is halfway from 3
    // to 5.
    EXPECT_THAT(scales, testing::ElementsAre(3, 3, 4));
    EXPECT_EQ(root.Forward(), Vector3::Right());

    Play("Lost");
    Tick(3);
    grunt->BC().CustomUpdate(0);
    // The new action ends what Grow did to the bone, and its own event finds no Tail and leaves
    // the others alone, so Root is back at its plain pose.
    EXPECT_EQ(root.LocalScale(), Vector3::One());
    EXPECT_EQ(root.Forward(), Vector3::Forward());
    EXPECT_FAULTS("Tail");
}

TEST_F(Events, TheCameraOffsetBlendsInAndOut)
{
    Author("Test", 2, {{"Art.Camera", R"("duration": 1, "inDuration": 0.25, "outDuration": 0.25, "addFOV": 8)"}});
    Start();
    CameraController& camera = battle.Logic().CameraController();
    std::vector<float> added;
    Play("Test");
    for (int tick = 0; tick < 9; ++tick) {
        Tick(1, 0.125f);
        // The camera takes up the offset in its own update, which has to follow the action's tick
        // for the sample to belong to that tick.
        camera.CustomUpdate(Step);
        added.push_back(camera.MainCamera().FieldOfView() - 40);
    }
    // Samples are 0.125 apart. The first is halfway through the 0.25 second blend, 8 / 2 = 4; the
    // seventh, at 0.875, is halfway out again, and from 1.0 on nothing is added although the
    // action itself lasts 2 seconds.
    EXPECT_THAT(added, testing::ElementsAre(4, 8, 8, 8, 8, 8, 4, 0, 0));
}

TEST_F(Events, ASalvoOutlivesItsActionAndPassesOverAnUnknownShot)
{
    // Bean is named by the group but defined nowhere. The 9 seconds of a Pea keep the first shot
    // in the list until the second has joined it.
    battle.stage.Write("tuning/ProjectileConstants.json", R"({
        "projectileDatas": {"Pea": {"key": "Pea",
            "projectileData": {"__type__": "NormalProjectileData", "__value__": {"duration": 9}}}},
        "groupProjectileDatas": {"Fan": [{"projectileKey": "Pea", "position": {"x": 1}}, {"projectileKey": "Bean"},
                                         {"projectileKey": "Pea", "position": {"x": 2}, "delay": 0.5}]}})");
    Author("Test", 0.1f, {{"GameDesign.GroupProjectile", R"("groupProjectileID": "Fan")"}});
    Start();
    const auto& shots = battle.Logic().ProjectileList;
    Play("Test");
    EXPECT_EQ(shots.size(), 0u);
    // The action of 0.1 seconds is over by now, while the half second of delay is not.
    Tick(20);
    EXPECT_EQ(shots.size(), 1u);
    // The delayed shot still comes after the action has ended, as long as the action player goes
    // on being ticked.
    Tick(40);
    ASSERT_EQ(shots.size(), 2u);
    // The offset of 2 is added to the grunt's place at z -3.
    EXPECT_EQ(shots[1]->Position(), (Vector3{2, 0, -3}));
    EXPECT_FAULTS("Bean로 데이터를 찾을 수 없습니다.");
}

TEST_F(Events, WorkIsHandedToTheBattlesServices)
{
    battle.stage.TakeShipped("world");
    battle.stage.Write("tuning/ReactionConstants.json", R"({"m_shakeCameraList": [{"key": "Thud"}]})");
    // Events without a time fire in the tick that Play makes, so their results are checked at
    // once. The last two wait for 0.1 and need the further tick below.
    Author("Test", 1,
           {{"Art.Effect", R"("templateName": "FX_Common_SpawnAlert", "attachType": 1)"},
            {"GameDesign.ShakeCamera", R"("shakeDataKey": "Thud")"},
            {"GameDesign.ApplyFunction",
             R"("functionData": [{"__type__": "FunctionData+PlayerAddExp", "__value__": {"exp": 5}}])"},
            {"GameDesign.Indicator", R"("duration": 1, "castingTime": 1, "radius": 2)"},
            {"GameDesign.ApplyPassive", R"("targetType": 1, "passiveID": [{"Path": "Buff/StatusUp/Power"}])"},
            {"GameDesign.ColliderRadius", R"("targetRadius": 2)"},
            {"GameDesign.InstantTimeScale", R"("clockType": 5, "name": "Slow", "scaleDuration": 9)"},
            {"GameDesign.RemoveActorTimeScale", R"("time": 0.1, "name": "Slow")"},
            {"GameDesign.Suicide", R"("time": 0.1)"}});
    Start();
    battle.Logic().CameraController().SetTarget(battle.Player());
    Play("Test");
    using namespace CorvexSDK::Legacy::Game;
    EXPECT_NE(grunt->GetComponentInChildren<EffectBehaviour>(), nullptr);
    EXPECT_EQ(engine::SceneManager::FindComponent<CameraShaker>()->ShakeInstances().size(), 1u);
    // The 5 points fill half of the bar, so this also shows that they were granted once.
    EXPECT_EQ(battle.Logic().Cache().ExpRatio(), 0.5f);
    EXPECT_EQ(battle.Logic().IndicatorList.size(), 1u);
    EXPECT_TRUE(battle.Player().HasPassive(PassiveData::ESubType::StatusUp));
    EXPECT_EQ(grunt->MC().Collider().Radius(), 2);
    EXPECT_TRUE(grunt->Clock().HasInstantTimeScale("Slow"));
    Tick(1, 0.1f);
    // The slowdown was to last 9 seconds, so only the removal by name can have ended it.
    EXPECT_FALSE(grunt->Clock().HasInstantTimeScale("Slow"));
    EXPECT_TRUE(grunt->IsDead());
}

TEST_F(Events, AHeroIsPushedAndTakesInputOnlyWithinTheWindows)
{
    Author("Test", 1,
           {{"GameDesign.MoveInput", R"("duration": 1, "speed": 4, "distance": 2, "direction": {"x": 1})"},
            {"GameDesign.EnableMove", R"("duration": 0.25)"},
            {"GameDesign.EnableSkill", R"("time": 0.25, "duration": 0.5)"},
            {"GameDesign.EnableAttack", R"("time": 0.5, "duration": 0.25, "nextAttackStartOffset": 0.1)"}});
    Start();
    grunt->SetDelete(true);
    PlayerActor& hero = battle.Player();
    hero.MC().SetRotation({});
    // The hero plays the grunt's action through its own player, since Play and Tick would drive
    // the grunt.
    hero.ActionPlayer().PlayAction("Grunt_Test", -1, 1, 0, false, nullptr);
    std::vector<std::string> states;
    for (int tick = 0; tick < 4; ++tick) {
        using enum PlayerAI::EEnableInputType;
        // The four ticks stand at 0, 0.25, 0.5 and 0.75.
        hero.ActionPlayer().CustomUpdate(0.25f);
        hero.MC().CustomUpdate(Step);
        // The push is read from the rigid body, so both movement updates have to run before the
        // velocity is looked at.
        hero.MC().CustomFixedUpdate();
        std::string& state = states.emplace_back(hero.GetComponent<engine::RigidBody>()->Velocity().x > 0 ? ">" : "");
        for (const auto& [input, letter] : {std::pair{Move, 'm'}, {Skill, 's'}, {Attack, 'a'}}) {
            if (hero.PlayerAI().HasFlag(input))
                state += letter;
        }
    }
    // Two units at speed 4 take half a second, hence a push in the first two samples only. A
    // window is open at its start and closed at its end: skill input, from 0.25 to 0.75, is
    // missing from the last sample.
    EXPECT_THAT(states, testing::ElementsAre(">m", ">s", "sa", ""));
    // The offset stays readable after the attack window has closed.
    EXPECT_EQ(hero.PlayerAI().AttackStartOffset(), 0.1f);
}

}
