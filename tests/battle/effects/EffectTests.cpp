/*
 * Plays effects through the handler of a running battle and checks when they are refused, reused,
 * moved and ended. Each play returns a key, with 0 for nothing played, and a test follows the
 * effect by asking FindEffect for that key. The objects behind the keys are pooled: a reused one
 * gets a new key, and the old key then finds nothing. Two templates serve the tests, Glow, which
 * loops until something ends it, and Puff, which ends by itself.
 */
#include "battle/action/ActionPlayer.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/EffectManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/LineRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "gamedesign/actions/ArtEventData.h"
#include "services/store/SettingData.h"
#include "support/AllocationCounter.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

#include <deque>

namespace {

using namespace CorvexSDK::Legacy::Game;
using CorvexSDK::Legacy::Action::Art::EffectEventData;
using engine::Vector3;

class Effects : public testing::Test
{
protected:
    Effects()
    {
        // The templates, the lowered show count and the table cell have to be in place before
        // StartQuiet starts the battle with them.
        battle.stage.Write("templates/Glow.json", R"({"components": [
            {"CorvexSDK.Legacy.Game.EffectBehaviour": {"m_lowQualityParticles": ["Core"]}}], "children": [
            {"name": "Core", "components": [{"engine.ParticleSystem": {"looping": true}}]},
            {"name": "Rays", "components": [{"engine.ParticleSystem": {"looping": true}}, {"engine.LineRenderer": {}}]}]})");
        battle.stage.Write("templates/Puff.json", R"({"components": [
            {"CorvexSDK.Legacy.Game.EffectBehaviour": {}}, {"engine.ParticleSystem": {"duration": 0.2, "life": 0.2}}]})");
        battle.stage.Replace("tuning/SettingConstants.json", R"("m_showCount": 10)", R"("m_showCount": 2)");
        battle.stage.SetCells("MonsterActorTable/Sample", 1, {{"effectRule", "False"}});
        battle.StartQuiet();
    }
    static Tarnwick::IEffectHandler& Handler() { return GameLogicHandler::Effect(); }
    // A finished effect may still be found under its key or may already be gone, and both count as
    // not running.
    static bool IsRunning(std::uint32_t key)
    {
        return Handler().FindEffect(key) && !Handler().FindEffect(key)->IsDone();
    }
    static std::uint32_t PlayAt(std::string_view name, Vector3 position, bool force = false)
    {
        return Handler().PlayEffectFromInGame(name, nullptr, position, {}, 1, nullptr, force);
    }
    // The duration is set whatever the destruction type, but only a test that asks for Duration
    // relies on it. The caller may change the returned data before playing it.
    EffectEventData& Glow(EDestructionType end = EDestructionType::None)
    {
        EffectEventData& data = m_events.emplace_back();
        data.templateName = "Glow";
        data.destructionType = end;
        data.duration = 0.5f;
        return data;
    }
    Vector3 InView() const { return battle.Player().MC().Position(); }
    Vector3 OutOfView() const { return InView() + Vector3{200, 0, 0}; }

    // A deque, since emplace_back leaves the references that Glow has handed out valid. It stands
    // before the battle so that it is destroyed after it.
    std::deque<EffectEventData> m_events;
    SampleBattle battle;
};

TEST_F(Effects, WhatIsOffScreenOrOfLowQualityIsNotShownUnlessForced)
{
    EXPECT_NE(PlayAt("Puff", InView()), 0u);
    EXPECT_EQ(PlayAt("Puff", OutOfView()), 0u);
    EXPECT_EQ(PlayAt("", InView()), 0u);
    // The two monsters differ in their rule: off screen, a hit effect on the grunt is dropped,
    // while one on the boss plays.
    EXPECT_EQ(Handler().PlayHitEffect(battle.Spawn(SampleBattle::Grunt, OutOfView()), "Puff"), 0u);
    EXPECT_NE(Handler().PlayHitEffect(battle.Spawn(SampleBattle::Boss, OutOfView()), "Puff"), 0u);

    GameLogicHandler::SettingData().QualityType = Tarnwick::EQualityType::Low;
    // At low quality Glow is refused even in view. Forcing it overrides both this and the view
    // check, but of its children only Core, named in m_lowQualityParticles, is active.
    EXPECT_EQ(PlayAt("Glow", InView()), 0u);
    const engine::SceneObject& forced = Handler().FindEffect(PlayAt("Glow", OutOfView(), true))->Object();
    EXPECT_TRUE(forced.FindBelow("Core")->IsActive());
    EXPECT_FALSE(forced.FindBelow("Rays")->IsActive());
    EXPECT_NO_FAULTS();
}

TEST_F(Effects, AtTheCapAFinishedOneOrTheOldestStartsAnew)
{
    std::vector<std::uint32_t> keys;
    // With m_showCount at 2, three still get objects of their own; the fourth request is the first
    // that has to reuse one.
    for (int count = 0; count < 3; ++count)
        keys.push_back(PlayAt("Glow", InView()));
    const EffectBehaviour* oldest = Handler().FindEffect(keys[0]);
    const EffectBehaviour* second = Handler().FindEffect(keys[1]);
    Handler().StopEffect(keys[1]);

    // The stopped one is taken although it is not the oldest. With none stopped, the next request
    // takes the oldest while it is still running.
    EXPECT_EQ(Handler().FindEffect(PlayAt("Glow", InView())), second);
    EXPECT_FALSE(second->IsDone());
    EXPECT_EQ(Handler().FindEffect(PlayAt("Glow", InView() + Vector3::Up())), oldest);
    EXPECT_EQ(oldest->GetTransform().Position(), InView() + Vector3::Up());
    EXPECT_EQ(Handler().FindEffect(keys[0]), nullptr);
}

TEST_F(Effects, EachEndsByItsRuleOnItsClock)
{
    PlayerActor& hero = battle.Player();
    const std::uint32_t puff = PlayAt("Puff", InView());
    const std::uint32_t timed = Handler().PlayEffectEvent(hero, Glow(EDestructionType::Duration));
    // Puff lasts 0.4 s, its duration plus the life of its particles, and the timed Glow 0.5 s. The
    // 100 paused steps would outlast both if they counted. After 5 + 26 steps Puff is over, and
    // one more step ends the Glow.
    battle.Step(5);
    battle.Logic().Pause(true);
    battle.Step(100);
    battle.Logic().Pause(false);
    EXPECT_TRUE(IsRunning(puff));
    battle.Step(26);
    EXPECT_FALSE(IsRunning(puff));
    EXPECT_TRUE(IsRunning(timed));
    battle.Step();
    EXPECT_EQ(Handler().FindEffect(timed), nullptr);

    const std::uint32_t ofAction = Handler().PlayEffectEvent(hero, Glow(EDestructionType::ActionFinished));
    const std::uint32_t ofLife = Handler().PlayEffectEvent(hero, Glow(EDestructionType::OnDead));
    // Stopping the action ends its effect at once, without a step, and leaves the one bound to the
    // hero's death alone.
    hero.ActionPlayer().Stop();
    EXPECT_FALSE(IsRunning(ofAction));
    EXPECT_TRUE(IsRunning(ofLife));
    Handler().StopAllIfOnDead(hero);
    EXPECT_FALSE(IsRunning(ofLife));
}

TEST_F(Effects, AReusedOneDoesNotEndWithItsFormerOwnerAndNoneHangsOnARemovedOne)
{
    MonsterActor& grunt = battle.Spawn(SampleBattle::Boss, {15, 0, 15});
    // Played and stopped so that its object goes back to the pool with the boss as its last owner.
    // The hero's Glow then takes it over, and the boss's death must not reach it there.
    Handler().StopEffect(Handler().PlayEffectEvent(grunt, Glow(EDestructionType::OnDead)));
    battle.Step();
    const std::uint32_t reused = Handler().PlayEffectEvent(battle.Player(), Glow());
    Handler().StopAllIfOnDead(grunt);
    EXPECT_TRUE(IsRunning(reused));

    const std::uint32_t timed = Handler().PlayEffectEvent(grunt, Glow(EDestructionType::Duration));
    const std::uint32_t ofLife = Handler().PlayEffectEvent(grunt, Glow(EDestructionType::OnDead));
    // Nobody calls StopAllIfOnDead here, so the OnDead effect has to end through the removal of
    // its owner.
    grunt.SetDelete(true);
    battle.Step(40);
    EXPECT_FALSE(IsRunning(timed));
    EXPECT_FALSE(IsRunning(ofLife));
}

TEST_F(Effects, TheCreationRuleSkipsOrReplacesTheOwnersEarlierOne)
{
    const std::uint32_t first = Handler().PlayEffectEvent(battle.Player(), Glow());
    EffectEventData& data = Glow();
    data.creationType = ECreationType::SkipAtSameResource;
    EXPECT_EQ(Handler().PlayEffectEvent(battle.Player(), data), 0u);
    // The hero's Glow does not count against the boss, as the rule looks only at effects of the
    // same owner.
    EXPECT_NE(Handler().PlayEffectEvent(battle.Spawn(SampleBattle::Boss, {}), data), 0u);

    data.creationType = ECreationType::ReplaceSameResource;
    EXPECT_TRUE(IsRunning(Handler().PlayEffectEvent(battle.Player(), data)));
    EXPECT_FALSE(IsRunning(first));
}

TEST_F(Effects, TheyAreLeftBehindFollowOrTurnWithTheirActor)
{
    const struct
    {
        EAttachType attachType;
        Vector3 position; // once the hero has moved and turned
        Vector3 forward;
    } cases[] = {
        {EAttachType::None, {1, 0, 0}, Vector3::Right()},
        {EAttachType::Attach, {5, 0, -1}, -Vector3::Forward()},
        {EAttachType::AttachButNotRotate, {5, 0, -1}, Vector3::Forward()},
    };
    MovingController& body = battle.Player().MC();
    for (const auto& expected : cases) {
        body.SetPosition({});
        // Turned by 90 degrees the hero looks along x, so the offset of 1 forward puts the effect
        // at (1, 0, 0). After the move to (5, 0, 0) and the turn to 180 the same offset points to
        // (5, 0, -1). AttachButNotRotate follows to that place too, but looks along the world's z
        // and not along the hero's first direction.
        body.SetRotation(engine::Quaternion::FromEuler(0, 90, 0));
        EffectEventData& data = Glow();
        data.attachType = expected.attachType;
        data.positionOffset = Vector3::Forward();
        const engine::Transform& effect =
            Handler().FindEffect(Handler().PlayEffectEvent(battle.Player(), data))->GetTransform();
        body.SetPosition({5, 0, 0});
        body.SetRotation(engine::Quaternion::FromEuler(0, 180, 0));
        battle.Step(2);
        EXPECT_LT(Distance(effect.Position(), expected.position), 0.001f) << static_cast<int>(expected.attachType);
        EXPECT_LT(Distance(effect.Forward(), expected.forward), 0.001f) << static_cast<int>(expected.attachType);
    }
}

TEST_F(Effects, OnceThePoolIsWarmTheyComeAndGoWithoutAllocating)
{
    auto& manager = static_cast<Tarnwick::EffectManager&>(Handler());
    const auto comeAndGo = [&] {
        manager.StopEffect(manager.PlayHitEffect(battle.Player(), "Glow"));
        // Called directly instead of stepping the battle, so that allocations of other parts are
        // not counted.
        manager.CustomUpdate();
    };
    comeAndGo();
    comeAndGo(); // tables grow at the second
    const AllocationCounter allocations;
    comeAndGo();
    EXPECT_EQ(allocations.Count(), 0u);
}

TEST_F(Effects, ALineFollowsItsEndAndMayEndWithItsParent)
{
    engine::Transform& start = engine::SceneObject::Create("Start").GetTransform();
    engine::Transform& end = engine::SceneObject::Create("End").GetTransform();
    // Without a transform for its start, the line begins at the fixed point (1, 0, 0), while its
    // other point is read from End as that moves. Start serves only as the parent.
    const std::uint32_t key = Handler().PlayLineEffect("Glow", nullptr, {1, 0, 0}, &end, 1, &start);
    end.SetPosition({0, 0, 4});
    battle.Step(2);
    EXPECT_THAT(Handler().FindEffect(key)->GetComponentInChildren<engine::LineRenderer>()->Points(),
                testing::ElementsAre(Vector3{1, 0, 0}, Vector3{0, 0, 4}));

    start.Object().DestroyNow();
    battle.Step(2);
    EXPECT_EQ(Handler().FindEffect(key), nullptr);
    // The pool has to go on working after an effect has ended with its parent.
    EXPECT_TRUE(IsRunning(PlayAt("Glow", InView())));
}

}
