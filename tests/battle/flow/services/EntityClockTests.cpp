#include "battle/flow/IClockHandler.h"
#include "battle/flow/clocks/EntityClock.h"
#include "engine/Global.h"
#include "services/ManagerHandler.h"

#include <gtest/gtest.h>

#include <vector>

namespace {

using CorvexSDK::Legacy::Game::EntityClock;
using EType = EntityClock::EType;

TEST(EntityClock, FollowsItsParentAndInstantTimeScales)
{
    EntityClock stage;
    EntityClock group;
    EntityClock actor;
    stage.SetLocalTimeScale(0.5f);
    group.Init(&stage, &stage, 0, EType::PlayerGroup);
    actor.Init(&stage, &group, 1, EType::Entity);
    actor.AppendInstantTimeScale("Hit", 9, 9);
    // The same name replaces the earlier entry instead of joining it. The first number is the
    // duration and the second the scale, so 0.2 under a stage at 0.5 gives 0.1.
    actor.AppendInstantTimeScale("Hit", 0.05f, 0.2f);

    std::vector<float> scales;
    std::vector<bool> changes;
    for (int step = 0; step < 10; ++step) {
        // The duration runs in the parent's time, 0.0166 * 0.5 = 0.0083 a step. Six steps make
        // 0.0498, just short of 0.05, so the scale lasts through a seventh.
        EXPECT_EQ(actor.HasInstantTimeScale("Hit"), step < 7);
        for (EntityClock* clock : {&stage, &group, &actor})
            clock->Update(0.0166f);
        scales.push_back(actor.TimeScale());
        changes.push_back(actor.HasChanged());
    }
    EXPECT_EQ(scales, (std::vector{0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f, 0.5f, 0.5f, 0.5f}));
    // The change is reported only in the step where it happens: when the scale first applies and
    // when it has run out.
    EXPECT_EQ(changes, (std::vector{true, false, false, false, false, false, false, true, false, false}));
    // Seven steps of 0.0166 * 0.1 and three of 0.0166 * 0.5 add up to 0.01162 + 0.0249 = 0.03652.
    EXPECT_FLOAT_EQ(actor.ElapsedTime(), 0.03652f);
    EXPECT_EQ(actor.GlobalTimeScale(), 0.5f);
    EXPECT_EQ(&actor.GetParent(), &group);
    // A clock that was given no parent is its own, so GetParent can return a reference.
    EXPECT_EQ(&stage.GetParent(), &stage);
}

TEST(EntityClock, StandsStillWithItsParent)
{
    EntityClock stage;
    EntityClock actor;
    actor.Init(&stage, &stage, 1, EType::Entity);
    actor.AppendInstantTimeScale("Slow", 0.01f, 0.5f);
    stage.SetLocalTimeScale(0);
    const auto step = [&] {
        stage.Update(1);
        actor.Update(1);
        return actor.DeltaTime();
    };
    EXPECT_EQ(step(), 0);
    // The scale should last just 0.01, but with the parent stopped none of that time has passed.
    EXPECT_TRUE(actor.HasInstantTimeScale("Slow"));
    // Lets one step through at full length, past both the stopped parent and the slow scale. The
    // next step stands still again.
    actor.GiveOneFrame();
    EXPECT_EQ(step(), 1);
    EXPECT_EQ(step(), 0);

    stage.SetLocalTimeScale(1);
    // A duration of 0 still covers one step. Both scales apply in it, 0.5 * 0.5 = 0.25, and both
    // are over by the next.
    actor.AppendInstantTimeScale("Once", 0, 0.5f);
    EXPECT_EQ(step(), 0.25f);
    EXPECT_EQ(step(), 1);

    actor.AppendInstantTimeScale("Slow", 1.5f, 0.5f);
    // While restored, the clock ignores the scale but its duration runs on. The two steps of 1 use
    // up the 1.5, so the second is still slowed and the entry is gone after it.
    actor.RestoreTimeScale(true);
    EXPECT_EQ(step(), 1);
    actor.RestoreTimeScale(false);
    EXPECT_EQ(step(), 0.5f);
    EXPECT_FALSE(actor.HasInstantTimeScale("Slow"));
}

TEST(EntityClock, GoesBackToTheClockServiceLikeNew)
{
    // Records which clocks are handed back. GetClock returns the first of them, so it may be
    // called only after a Push.
    struct Clocks final : Tarnwick::IClockHandler
    {
        std::vector<EntityClock*> pushed;

        EntityClock* GlobalClock() const override { return nullptr; }
        EntityClock* LevelDesignClock() const override { return nullptr; }
        EntityClock* CameraClock() const override { return nullptr; }
        EntityClock* PlayerGroupClock() const override { return nullptr; }
        EntityClock* EnemyGroupClock() const override { return nullptr; }
        EntityClock& GetClock(EType) override { return *pushed.front(); }
        void Push(EntityClock& clock) override { pushed.push_back(&clock); }
    };
    Clocks clocks;
    // Must be set before CleanUp, which hands the clock back through this handler.
    Tarnwick::ManagerHandler::Clock() = &clocks;

    EntityClock stage;
    EntityClock actor;
    actor.Init(&stage, &stage, 7, EType::Entity);
    actor.SetLocalTimeScale(0.5f);
    actor.AppendInstantTimeScale("Slow", 5, 0.5f);
    actor.Update(1);
    actor.CleanUp();
    EXPECT_EQ(clocks.pushed, std::vector{&actor});
    EXPECT_EQ(actor.ID(), 0u);
    EXPECT_EQ(actor.Type(), EType::EOE);
    EXPECT_EQ(actor.ElapsedTime(), 0);
    EXPECT_EQ(&actor.GetParent(), &actor);
    // A full delta of 1 shows that the local scale of 0.5 and the slow scale, which still had time
    // left, are both gone.
    actor.Update(1);
    EXPECT_EQ(actor.DeltaTime(), 1);
    // The handler holds the address of a local that ends with this test, so the globals are reset
    // before it goes.
    engine::ResetGlobals();
}

}
