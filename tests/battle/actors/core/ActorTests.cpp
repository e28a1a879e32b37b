/*
 * Checks the actor itself: targeting, the order in which blows are announced, protection, shield,
 * stuns, knock-out, groggy state and what is cleared between lives. Blows go in through Hurt or
 * Shake, and events come out as names in one shared list, so that order can be compared across
 * several sources. Times are counted in steps of 0.0166 seconds, often stopping one step short of
 * a limit and then crossing it.
 */
#include "battle/actors/ActorBench.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/flow/clocks/EntityClock.h"
#include "engine/Curve.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"

namespace {

using EAbnormal = Actor::AbnormalState::EState;

class ActorTest : public ActorBench
{
protected:
    template <class Event>
    void Listen(Event& event, std::string name)
    {
        // Works for events of different signatures, since the handler ignores its arguments. The
        // subscription is kept so that it lasts as long as the test.
        m_listening.push_back(event.Subscribe([this, name](const auto&...) { heard.push_back(name); }));
    }
    template <class Hub>
    void ListenToBlows(Hub& hub, const std::string& owner)
    {
        Listen(hub.HitBeforeDamageEvent, owner + " before");
        Listen(hub.CheckHPEvent, owner + " HP");
        Listen(hub.HitEvent, owner + " hit");
        Listen(hub.HealEvent, owner + " heal");
        Listen(hub.DeadEvent, owner + " dead");
    }
    // A shieldDamage above 0 stands for a hit that the shield took.
    static void Shake(Actor& victim, std::int32_t points, std::int32_t shieldDamage = 0)
    {
        victim.TryGroggyHit({.shieldDamage = shieldDamage, .groggyPoint = points}, nullptr);
    }

    std::vector<std::string> heard;

private:
    // Declared after heard and therefore destroyed before it, since the handlers write there.
    std::vector<engine::Subscription> m_listening;
};

TEST_F(ActorTest, MeasuresItsTargetFromEdgeToEdgeAndForgetsOneThatIsRemoved)
{
    battle.stage.SetCells("MonsterActorTable/Sample", 0, {{"scale", "2"}, {"colliderCenter_z", "0.25"}});
    Start();
    MonsterActor& grunt = Enter({3, 0, -4});
    Hero().SetTarget(&grunt);
    // The centres are 5 apart (3, 4, 5). The hero takes off its radius of 0.5, the grunt 1.5: its
    // scale of 2 times the radius and the shift of the collider, 2 x (0.5 + 0.25).
    EXPECT_FLOAT_EQ(Hero().DistanceToTarget(), 5 - 1.5f - 0.5f);
    EXPECT_THAT(Hero().NormalizedDirectionToTarget(), IsAt({0.6f, 0, -0.8f}));

    grunt.MC().SetPosition3D({0, 3, 0});
    Hero().SetTarget(&grunt);
    // Height does not count: the centres are 0 apart on the ground, and 0 - 1.5 - 0.5 = -2. The
    // direction is then a zero vector rather than a division by zero.
    EXPECT_FLOAT_EQ(Hero().DistanceToTarget(), -2);
    EXPECT_THAT(Hero().NormalizedDirectionToTarget(), IsAt({}));
    EXPECT_TRUE(Hero().HasPrevTarget());

    Reincarnate(grunt);
    EXPECT_FALSE(Hero().HasTarget());
    // The object lives on for its next monster, so both the target and the one before it have to
    // be dropped.
    EXPECT_FALSE(Hero().HasPrevTarget());
}

TEST_F(ActorTest, TellsTheOtherActorThenItsOwnListenersThenTheBattle)
{
    Start();
    MonsterActor& grunt = Enter();
    // The battle's listeners subscribe first but are expected last, so the order heard comes from
    // the actor and not from the order of subscribing.
    ListenToBlows(GlobalSkillEventManager::Instance(), "battle");
    ListenToBlows(grunt.SkillEventHandler(), "own");
    ListenToBlows(Hero().SkillEventHandler(), "hero");

    FunctionContext heal = FunctionContext::Begin(false, true);
    heal.value = 1;
    grunt.OnHeal(&Hero(), heal);
    // Taking the list out with exchange leaves it empty for the second half.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("own HP", "battle HP", "hero heal", "own heal", "battle heal"));

    Hurt(grunt, &Hero(), grunt.Status().HP());
    grunt.OnDead(&Hero(), true, false);
    EXPECT_THAT(heard, ElementsAre("own before", "battle before", "own HP", "battle HP", "own hit", "battle hit",
                                   "hero dead", "own dead", "battle dead"));
    EXPECT_FALSE(grunt.CanTarget());
}

TEST_F(ActorTest, WhatProtectsItDecidesWhatAHitTakes)
{
    // Each hit is for 5000 against 1000 HP. A fixed one costs 1 whatever its damage, and gets
    // through immunity without showing a number, but not through invincibility. A narrow escape
    // leaves the last point, hence 999.
    const struct
    {
        const char* name;
        bool isInvincible, isImmune, escapes, isFixed;
        int loss, numbers;
    } cases[] = {{"invincible", true, false, false, false, 0, 0}, {"invincible, fixed", true, false, false, true, 0, 0},
                 {"immune", false, true, false, false, 0, 0},     {"immune, fixed", false, true, false, true, 1, 0},
                 {"fixed", false, false, false, true, 1, 1},      {"narrow escape", false, false, true, false, 999, 0}};
    Start();
    for (const auto& each : cases) {
        // Rows that cost HP must not weaken the hero for the next one.
        Hero().Status().ResetHP();
        Hero().SetInvincible(each.isInvincible, true); // unpaired, neither count goes below 0
        Hero().SetDamageImmune(each.isImmune, "");
        Hero().SetNarrowEscape(each.escapes, "");
        battle.EntityUI().damageNumbers = 0;

        Hurt(Hero(), nullptr, 5000, each.isFixed);

        EXPECT_EQ(1000 - Hero().Status().HP(), each.loss) << each.name;
        EXPECT_EQ(battle.EntityUI().damageNumbers, each.numbers) << each.name;
        Hero().SetInvincible(false, true);
        Hero().SetDamageImmune(false, "");
    }
}

TEST_F(ActorTest, AHeroWearsItsShieldOnceUntilItBreaks)
{
    for (const char* effect : {"FX_Common_Shield", "FX_Common_ShieldHit", "FX_Common_ShieldBroken"})
        AddEffect(effect);
    Start();
    // Lists the effects still playing on the hero, leaving out those of single hits, so one name
    // means one shield worn.
    const auto worn = [this] {
        std::vector<std::string> names;
        for (const auto* effect : Hero().Object().GetComponentsInChildren<engine::ParticleSystem>()) {
            if (effect->IsPlaying() && effect->Object().Name().find("Hit") == std::string::npos)
                names.push_back(effect->Object().Name());
        }
        return names;
    };
    Hero().Status().SetShield(10);
    // Replaces the 10 and does not add to it: the hit of 20 below is enough to break the shield.
    // The effect must not be started a second time either.
    Hero().Status().SetShield(20);
    Step();
    EXPECT_THAT(worn(), ElementsAre(testing::Not(testing::HasSubstr("Broken"))));
    Hurt(Hero(), nullptr, 20);
    Step();
    EXPECT_THAT(worn(), ElementsAre(testing::HasSubstr("Broken")));
}

TEST_F(ActorTest, ItsShotsEndWithItsLoopOrItsDeath)
{
    Start();
    MonsterActor& grunt = Enter();
    const auto ofLoop = Fire(Ball(), &grunt);
    const auto ofLife = Fire(Ball(), &grunt);
    grunt.RegisterLoopActionFinishDestructionProjectileList(*ofLoop);
    grunt.RegisterDeadDestructionProjectile(*ofLife);

    // Ends only the shot registered for the loop; the other waits for the death.
    grunt.OnLoopActionFinish();
    EXPECT_TRUE(ofLoop->IsDone());
    EXPECT_FALSE(ofLife->IsDone());
    grunt.OnDead(nullptr, false, false);
    EXPECT_TRUE(ofLife->IsDone());
}

TEST_F(ActorTest, AHitStopIsNotProlongedAndNeverStandsQuiteStill)
{
    Start();
    Hero().StartHitStop("Stop", 0.1f, 0);
    // Has the same name as the stop still running and is ignored. Had it counted, the clock would
    // still be slowed after the nine steps below.
    Hero().StartHitStop("Stop", 5, 0.5f);
    Step();
    // The scale asked for was 0; the clock keeps at least 0.001.
    EXPECT_FLOAT_EQ(Hero().Clock().TimeScale(), 0.001f);
    // Nine steps in all make 0.149, past the 0.1 of the first stop.
    Step(8);
    EXPECT_EQ(Hero().Clock().TimeScale(), 1);
}

TEST_F(ActorTest, OnlyAnEqualOrStrongerStateThatItAllowsImmobilizesIt)
{
    using enum EImmobilizedState;
    Tune("Grunt", R"("useImmobility": false, "allowImmobilizeState": 1,)");
    Start();
    // The states follow one another without being cleared, so each is measured against the one in
    // force: Paralysis gives way to SnowBall, and SnowBall to Petrification.
    for (const auto [state, isTaken] : {std::pair(Stun, true),
                                        {Pressed, true},
                                        {SnowBall, true},
                                        {Paralysis, false},
                                        {Petrification, true},
                                        {SnowBall, false}})
        EXPECT_EQ(Hero().TrySetImmobilized({.state = state}), isTaken) << engine::EnumerationText(state);
    Hero().ClearImmobilized();
    // The mark is still readable once the state itself has been cleared.
    EXPECT_TRUE(Hero().ClearAfterPetrification());
    Hero().SetInvincible(true, false);
    EXPECT_FALSE(Hero().TrySetImmobilized({.state = SnowBall}));

    MonsterActor& grunt = Enter();
    // Monsters have tuning of their own: with these values Stun gets through and Petrification
    // does not.
    EXPECT_FALSE(grunt.TrySetImmobilized({.state = Petrification}));
    EXPECT_TRUE(grunt.TrySetImmobilized({.state = Stun}));
}

TEST_F(ActorTest, KnockOutPointsRefillAfterTheirDelay)
{
    SetStatistics(GruntRow, {{"knockOutMax", "6"}, {"knockOutRegenDelay", "500"}});
    Start();
    // The hero has no such points, so no amount knocks it out.
    EXPECT_FALSE(Hero().TryknockOut(100));
    MonsterActor& grunt = Enter();
    EXPECT_FALSE(grunt.TryknockOut(5));
    // 5 + 1 uses up the six points.
    EXPECT_TRUE(grunt.TryknockOut(1));
    // 30 steps make 0.498 of the 0.5 seconds, so the points are still used up. The next step
    // reaches 0.515 and refills them: the delay runs from the knock-out, and the hit in between
    // did not restart it.
    Step(30);
    EXPECT_TRUE(grunt.TryknockOut(1));
    Step();
    EXPECT_FALSE(grunt.TryknockOut(5));
}

TEST_F(ActorTest, ItsGroggyGaugeFallsRecoversEmptiesAndRefills)
{
    SetStatistics(GruntRow, {{"endurability", "100"},
                             {"endurabilityRecoveryValue", "10"},
                             {"endurabilityRecoveryCooltime", "1000"},
                             {"endurabilityRecoveryTerm", "500"}});
    battle.stage.Replace("tuning/InGameConstants.json", "{", R"({"ResetEndurabilityDuration": 1,)");
    Start();
    MonsterActor& grunt = Enter();
    Listen(grunt.SkillEventHandler().GroggyEvent, "groggy");

    Shake(grunt, 50, 1); // the shield took it
    Shake(grunt, 40);
    Shake(grunt, 40); // too soon
    // 90 steps make 1.494. The first 10 points return after the cooldown of 1 second and a term of
    // 0.5, which the next step crosses.
    Step(90);
    EXPECT_EQ(grunt.CurrentEndurability(), 60);
    Step();
    EXPECT_EQ(grunt.CurrentEndurability(), 70);

    Shake(grunt, 500);
    Step(100);
    // A second emptying while it is groggy is not announced again, and a stun is refused as well.
    Shake(grunt, 500);
    EXPECT_THAT(heard, ElementsAre("groggy"));
    EXPECT_FALSE(grunt.TrySetImmobilized({.state = EImmobilizedState::Stun}));

    Step(70);
    grunt.ReleaseGroggy();
    Step(30);
    Shake(grunt, 40);
    // The refill takes 1 second, so 30 steps give 49.8, cut to 49; the blow of 40 during it took
    // nothing.
    EXPECT_EQ(grunt.CurrentEndurability(), 49);
    // 61 steps in all make 1.013, so the refill is complete and the released state ends with it.
    Step(31);
    EXPECT_EQ(grunt.CurrentEndurability(), 100);
    EXPECT_FALSE(grunt.IsReleaseGroggy());
}

TEST_F(ActorTest, ItsNextLifeKnowsNothingOfTheLast)
{
    SetStatistics(GruntRow, {{"endurability", "100"}});
    Start();
    MonsterActor& grunt = Enter();
    const auto oldShot = Fire(Ball());
    grunt.RegisterDeadDestructionProjectile(*oldShot);
    grunt.SetHitReactionInfo(nullptr, {.state = EHitState::KnockOut});
    // Petrification is set and cleared to leave its mark behind, then Stun leaves a state still in
    // force.
    grunt.TrySetImmobilized({.state = EImmobilizedState::Petrification});
    grunt.ClearImmobilized();
    grunt.TrySetImmobilized({.state = EImmobilizedState::Stun});
    grunt.AddAbnormal(nullptr, EAbnormal::LockMove);
    grunt.SetIgnoreFindTarget(true);
    grunt.ReleaseGroggy();
    grunt.Status().SetShield(10);
    grunt.MC().SetExcludeColliderLayers(~0u);
    Listen(grunt.SkillEventHandler().DeadEvent, "dead");

    Reincarnate(grunt);

    EXPECT_EQ(grunt.CurrentHitReaction().state, EHitState::None);
    EXPECT_FALSE(grunt.IsImmobilized());
    EXPECT_FALSE(grunt.ClearAfterPetrification());
    EXPECT_FALSE(grunt.HasAbnormal(EAbnormal::LockMove));
    EXPECT_FALSE(grunt.IgnoreFindTarget());
    EXPECT_FALSE(grunt.IsReleaseGroggy());
    EXPECT_FALSE(grunt.Status().HasShield());
    EXPECT_EQ(grunt.MC().Collider().ExcludedLayers(), 0u);
    // The new life's death must neither end a shot registered in the old one nor reach a listener
    // of that time. The list being empty also shows that removal is not announced as a death.
    grunt.OnDead(nullptr, true, false);
    EXPECT_FALSE(oldShot->IsDone());
    EXPECT_THAT(heard, IsEmpty());
}

TEST_F(ActorTest, APressedOneSpringsBackOnItsOwnClockAndNotInItsNextLife)
{
    const engine::Curve curve = engine::Curve::EaseInOut(0, 0, 1, 1);
    Start();
    MonsterActor& grunt = Enter();
    grunt.MC().SetScale({1, 0.1f, 1});
    // A clock at half speed and a duration of half a second cancel out, so after 30 steps the
    // share done is 30 x 0.0166 = 0.498, the value put into the curve below.
    grunt.Clock().SetLocalTimeScale(0.5f);
    grunt.StartPressRelease(0.5f, curve);
    Step(30);
    EXPECT_NEAR(grunt.MC().Scale().y, 0.1f + 0.9f * curve.Evaluate(30 * StepTime), 0.001f);

    // Cuts the spring off halfway; the next life must start at full size and not carry on with it.
    Reincarnate(grunt);
    EXPECT_THAT(grunt.MC().Scale(), IsAt(Vector3::One()));

    grunt.MC().SetScale({1, 0.1f, 1});
    // With a duration of 0 the first step lands on full size.
    grunt.StartPressRelease(0, curve);
    Step();
    EXPECT_THAT(grunt.MC().Scale(), IsAt(Vector3::One()));
}

}
