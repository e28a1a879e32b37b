/*
 * Checks where the battle camera goes and how it shakes, and the separate camera controller for
 * authoring actions. Most tests start a quiet battle, give the camera controller an order and let
 * time pass, then compare the rig or the main camera with positions worked out by hand. Time
 * passes in two ways: Run updates the camera controller alone, while stepping the battle also
 * moves actors and shakes. The last test needs no battle and updates a shaker directly.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/camera/ActionToolCameraController.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/camera/shake/CameraShakePresets.h"
#include "battle/flow/camera/shake/NamedCameraShaker.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/Camera.h"
#include "support/TestLog.h"
#include "support/TestPlayer.h"
#include "support/game/battle/SampleBattle.h"

#include <gmock/gmock.h>

namespace {

using namespace CorvexSDK::Legacy::Game;
using engine::Vector3;
using EMode = CameraController::EMode;

// Starts each test in a quiet battle. The viewport offset is written into the tuning text before
// the start, so that the camera leads by 2 in the direction of movement.
class Camera : public testing::Test
{
protected:
    Camera()
    {
        battle.stage.Replace("tuning/CameraConstants.json", R"("FOV": 40,)",
                             R"("FOV": 40, "viewPortOffset": {"x": 2},)");
        battle.StartQuiet();
    }
    CameraController& Controller() const { return battle.Logic().CameraController(); }
    // The camera alone.
    void Run(float seconds) const
    {
        for (float time = 0; time < seconds; time += 0.02f)
            Controller().CustomUpdate(0.02f);
    }
    float DistanceTo(Vector3 point) const { return Distance(Controller().CameraRigPosition(), point); }

    SampleBattle battle;
};

TEST_F(Camera, ItFollowsAheadOfThePadAndEasesToItsOffsets)
{
    battle.Player().MC().SetPosition({10, 0, 0});
    battle.Player().PlayerAI().OnMove({1, 0}, 1);
    Controller().SetWaveCameraFOV(10);
    Controller().SetAddOffset({0, 5, 0}, {}, 2);
    Run(0.1f);
    // After 0.1 seconds the rig must still be on its way. A camera that jumped to its target would
    // pass the later checks but not this one.
    EXPECT_GT(DistanceTo({10, 0, 0}), 1);
    Run(10);
    // The player stands at x = 10 and the pad points along x, so the rig settles 2 further on, at
    // 12.
    EXPECT_LT(DistanceTo({12, 0, 0}), 0.01f);
    // The tuned 40, the wave's 10 and the added 2 make 52.
    EXPECT_EQ(Controller().MainCamera().FieldOfView(), 52);
    EXPECT_NEAR(Controller().MainCamera().GetTransform().Position().y, 25, 0.01f);
    EXPECT_TRUE(Controller().CheckInside(battle.Player(), 0, 1, 1, 0));
    // The rig is ahead of the player, who therefore appears off centre: inside the full range, but
    // outside once its first bound is raised from 0 to 0.5.
    EXPECT_TRUE(Controller().CheckOutside(battle.Player(), 0.5f, 1, 1, 0));

    battle.Player().PlayerAI().OnMoveStop();
    Run(3);
    // With the pad released the lead goes away and the rig returns to the player.
    EXPECT_LT(DistanceTo({10, 0, 0}), 0.01f);
}

TEST_F(Camera, ASwingComesBackWhenItsMonsterDiesOrIsRemoved)
{
    for (const bool dies : {true, false}) {
        MonsterActor& grunt = battle.Spawn(SampleBattle::Grunt, {15, 0, 15});
        // A monster just spawned cannot be targeted yet, so the swing waits until it can.
        battle.RunUntil([&] { return grunt.CanTarget(); });
        Controller().SetTargetLerpFromFunction(grunt, dies ? 0.5f : 0, false);
        Run(2);
        EXPECT_LT(DistanceTo(grunt.MC().Position()), 0.01f);
        EXPECT_EQ(Controller().Mode(), EMode::TargetChangeFunc);

        // The two ways for a target to go take different paths: death leaves a dying actor behind,
        // deletion marks it for removal. The camera has to let go of the monster in both cases.
        if (dies)
            grunt.OnDead(nullptr, false, false);
        else
            grunt.SetDelete(true);
        battle.Step(70);
        EXPECT_EQ(Controller().Mode(), EMode::Basic);
        // The mode alone is not enough. If the follow target were still the monster, the camera
        // would hold on to an actor that is gone.
        EXPECT_EQ(Controller().FollowTarget(), &battle.Player());
    }
}

TEST_F(Camera, AnAnimationDoesNotLeaveTheViewTurned)
{
    const Vector3 view = Controller().MainCamera().GetTransform().Forward();
    battle.Player().MC().SetRotation(engine::Quaternion::FromEuler(0, 90, 0));
    Controller().PlayCameraAnimation("");
    EXPECT_NE(Controller().MainCamera().GetTransform().Forward(), view);
    Controller().StopCameraAnimation();
    // The player is still turned by 90 degrees here, so the old view has to be restored by the
    // stop itself. The comparison is exact, and a small remaining turn would fail it.
    EXPECT_EQ(Controller().MainCamera().GetTransform().Forward(), view);
}

TEST_F(Camera, ShakesWobbleThroughAPauseFadeOutAndAreUsedAgain)
{
    const CameraShaker& shaker = *engine::SceneManager::FindComponent<CameraShaker>();
    // The battle stays paused for the whole test, so the shakes must not depend on its running
    // time.
    battle.Logic().Pause(true);
    Controller().ShakeCamera(CameraShakePresets::Bump);
    // The second shake has no fades. It sits behind the first in the list, which is why the loop
    // reads the preset from the front and this one from the back.
    Controller().ShakeCamera({.fadeIn = 0, .fadeOut = 0});
    std::vector<CameraShakeState> states;
    float widest = 0;
    for (int step = 0; step < 65; ++step) {
        battle.Step();
        widest = std::max(widest, shaker.GetTransform().LocalPosition().Length());
        states.push_back(shaker.ShakeInstances().front().CurrentState());
        EXPECT_FALSE(shaker.ShakeInstances().back().IsShaking()) << "without a fade it ends at once";
    }
    // Drops neighbouring repeats only. A shake that fell back into an earlier state would leave an
    // extra entry and fail the comparison.
    states.erase(std::unique(states.begin(), states.end()), states.end());
    using enum CameraShakeState;
    EXPECT_THAT(states, testing::ElementsAre(FadingIn, Sustained, FadingOut, Inactive));
    EXPECT_THAT(widest, testing::AllOf(testing::Gt(0.005f), testing::Lt(0.4f)));
    // Once both shakes are over the shaker must rest exactly at its origin, or the view would stay
    // displaced.
    EXPECT_EQ(shaker.GetTransform().LocalPosition(), Vector3());

    Controller().ShakeCamera({});
    // A third shake takes over a finished instance, so the list stays at two instead of growing
    // with each shake.
    EXPECT_EQ(shaker.ShakeInstances().size(), 2u);
}

TEST_F(Camera, TheAuthorsCameraTurnsWithADragAndZoomsWithinItsRange)
{
    engine::SceneObject& pivot = engine::SceneObject::Create("Pivot");
    auto& tool = pivot.AddComponent<ActionToolCameraController>();
    // Pitch may go from -10 to 30 and distance from 20 to 40. The drag and the wheel below both go
    // far enough to run into these bounds.
    tool.rotationRange = {-10, 30};
    tool.distanceRange = {20, 40};
    TestPlayer mouse(battle.Clock(), engine::MousePointer);
    mouse.Press({300, 300});
    mouse.MoveTo({400, 310});
    mouse.MoveTo({400, 900});
    mouse.Release();
    // A drag of 100 pixels to the side turns the view by 50 degrees, half a degree per pixel.
    EXPECT_NEAR(pivot.GetTransform().EulerAngles().y, 50, 0.01f);
    // Euler angles may come back as 350 instead of -10. The remainder brings them into the range
    // around zero before comparing.
    EXPECT_NEAR(std::remainder(pivot.GetTransform().EulerAngles().x, 360.0f), -10, 0.01f);

    const engine::Transform& eye = Controller().MainCamera().GetTransform();
    for (const auto& [steps, distance] : {std::pair(1.0f, 20.0f), {-1.0f, 40.0f}}) {
        // Sixty notches queued for a single frame all have to count. The first round ends at 20,
        // so the second must cross the whole range to reach 40.
        for (int notch = 0; notch < 60; ++notch)
            engine::Input::Queue(engine::WheelEvent{{300, 300}, {0, steps}});
        battle.Clock().RunFrames(1, 0);
        EXPECT_NEAR(Distance(eye.Position(), battle.Player().GetTransform().Position()), distance, 0.6f);
    }
}

// The using declaration inside the test picks the other shaker class, ahead of the one of the same
// name that the namespace directive brings in. This one is found by the name of its scene object.
TEST(Shaker, IsFoundByNameAndTurnsOnlyWhenAllowed)
{
    using CorvexSDK::Game::CameraShaker;
    const ManualClock clock;
    const CorvexSDK::Game::EntityClock standing;
    engine::SceneObject& rig = engine::SceneObject::Create("Rig");
    // Rotation is switched off at first, and the clock passed in is never updated here. Time is
    // handed to the shaker directly by the updates below.
    rig.AddComponent<CameraShaker>().Init(standing, false);
    CameraShaker& shaker = *CameraShaker::GetInstance("Rig");
    shaker.StartShake(1, 3, 0);
    shaker.CustomUpdate(0.1f);
    shaker.CustomUpdate(0.1f);
    EXPECT_NE(rig.GetTransform().LocalPosition(), engine::Vector3());
    EXPECT_EQ(rig.GetTransform().LocalRotation(), engine::Quaternion());
    // Switching rotation on works on the shake already running, without a new start.
    shaker.EnabledRotation = true;
    shaker.CustomUpdate();
    EXPECT_NE(rig.GetTransform().LocalRotation(), engine::Quaternion());

    rig.DestroyNow();
    // Destroying the object must also take its name out of the lookup. Asking for it then gives
    // null and logs a fault, which the test has to claim.
    EXPECT_EQ(CameraShaker::GetInstance("Rig"), nullptr);
    EXPECT_FAULTS("CameraShake Rig not found!");
}

}
