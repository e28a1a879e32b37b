/*
 * Runs small scenes through the fixed steps and checks where the bodies end and what the trigger
 * listeners hear. The scene builders, the clock and Step come from Arena, which keeps the fixed
 * steps from the main loop until a test hands them back. Sixty of its steps move a free body by
 * 0.996 of its speed, which explains many of the expected numbers. Listener keeps its notes until
 * Take empties them, so each check sees only the news.
 */
#include "engine/Error.h"
#include "engine/physics/Arena.h"
#include "engine/physics/ITriggerListener.h"

#include <gmock/gmock.h>

#include <bit>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Notes the ID of who enters, and the negated ID of who leaves.
class Listener : public Component, public ITriggerListener
{
public:
    std::vector<int> heard;
    std::function<void()> onEnter;
    std::vector<double> stepLengths;

    std::vector<int> Take() { return std::exchange(heard, {}); }

private:
    void OnTriggerEnter(Collider& other) override
    {
        heard.push_back(other.InstanceID());
        if (onEnter)
            onEnter();
    }
    void OnTriggerExit(std::int32_t otherID) override { heard.push_back(-otherID); }
    void OnFixedStep() override { stepLengths.push_back(Time::FixedStep()); }
};
ENGINE_RECORD(Listener);
ENGINE_DESCRIBE(Listener, "Listener")
{
    record.Base<Component>();
}

Vector3 PositionOf(const Component& component)
{
    return component.GetTransform().Position();
}

int IDOf(const RigidBody& body)
{
    return body.GetComponent<Collider>()->InstanceID();
}

class StepTests : public testing::Test, public Arena
{
protected:
    // From x = 2 to 4.
    static Listener& Portal()
    {
        BoxCollider& portal = Box("Portal", {3, 1, 0}, {2, 2, 6});
        portal.SetTrigger(true);
        return portal.Object().AddComponent<Listener>();
    }
};

TEST_F(StepTests, BodiesGiveWayByTheirShareOfTheMass)
{
    struct Case
    {
        float pushing;
        float pushed;
        EFrozenAxes frozen;
        float way;
    };
    // Left alone, the pushing body would go 3 * 0.996 = 2.988. A touching pair goes the share
    // pushing / (pushing + pushed) of that: 1 against 3 gives 0.747, 3 against 1 gives 2.241. Two
    // masses of zero share evenly, 1.494, and a body frozen on all axes holds the other still.
    for (const Case& given : {Case{1, 3, EFrozenAxes::Y, 0.747f}, Case{3, 1, EFrozenAxes::None, 2.241f},
                              Case{1, 1, EFrozenAxes::All, 0}, Case{0, 0, EFrozenAxes::Z, 1.494f}}) {
        RigidBody& left = Actor("Monster", {0, 0, 0}, given.pushing);
        RigidBody& right = Actor("Monster", {1, 0, 0}, given.pushed);
        right.SetFrozenAxes(given.frozen);
        left.SetVelocity({3, 0, 0});
        Step(60);
        EXPECT_NEAR(PositionOf(left).x, given.way, 0.001);
        EXPECT_NEAR(PositionOf(right).x, 1 + given.way, 0.001);
        left.Object().DestroyNow();
        right.Object().DestroyNow();
    }
}

TEST_F(StepTests, WallsLetBodiesSlideAndHoldTheFastest)
{
    // Turned by 90 degrees, the wall fills z from 0.5 to 0.6 up to y = 4. The slider touches it
    // from the start and keeps only the x part of its speed, 3.536. The fast one would cover about
    // 15 in a single step, and the flying one passes over the top.
    Box("XWall", {0, 2, 0.55f}, {0.1f, 4, 100}).GetTransform().SetEulerAngles({0, 90, 0});
    RigidBody& sliding = Actor("Player", {});
    sliding.SetVelocity(Vector3{1, 0, 1}.Normalized() * 5);
    RigidBody& fast = Actor("Monster", {-10, 0, -7});
    fast.SetVelocity({0, 0, 900});
    RigidBody& flying = Actor("Monster", {-20, 4, -1});
    flying.SetVelocity({0, 0, 5});
    Step(60);
    EXPECT_LT(Distance(PositionOf(sliding), {3.521f, 0, 0}), 0.001);
    EXPECT_LT(Distance(PositionOf(fast), {-10, 0, 0}), 0.001);
    EXPECT_NEAR(PositionOf(flying).z, 3.98, 0.001);
}

TEST_F(StepTests, ABossThatLandsOnSomebodyDoesNotPressItThroughTheWall)
{
    Box("ZWall", {1, 2, 0}, {1, 4, 40});
    const RigidBody& small = Actor("Monster", {});
    // Its centre is left of the small one, so it pushes towards the wall, whose face at x = 0.5
    // the small one already touches. The boss is frozen, so neither can give way along x.
    RigidBody& boss = Actor("Monster", {-0.2f, 0, 0});
    boss.GetTransform().SetLocalScale({6, 6, 6});
    boss.SetFrozenAxes(EFrozenAxes::All);
    Step(10);
    EXPECT_NEAR(PositionOf(small).x, 0, 0.001);
}

TEST_F(StepTests, EqualCentresPartAlongXWhateverTheShapes)
{
    const RigidBody& first = Actor("Monster", {});
    const RigidBody& second = Actor("Monster", {});
    const auto& crate = Box("Monster", {0, 1, 10}, {1, 1, 1}).Object().AddComponent<RigidBody>();
    // The crate ends at x = 0.5 and the obstacle begins at 0.3, so the crate alone moves by the
    // overlap of 0.2.
    Box("Obstacle", {0.8f, 1, 10}, {1, 1, 3});
    Step();
    EXPECT_EQ(PositionOf(first), Vector3(-0.5f, 0, 0));
    EXPECT_EQ(PositionOf(second), Vector3(0.5f, 0, 0));
    EXPECT_EQ(PositionOf(crate), Vector3(-0.2f, 1, 10));
}

TEST_F(StepTests, AChargeThatExcludesThePlayersAreaPassesThrough)
{
    const RigidBody& player = Actor("Player", {});
    Place("PlayerArea", {}, &player.Object()).AddComponent<SphereCollider>().SetRadius(1);
    Box("MonsterWall", {0, 1, 0}, {0.1f, 2, 0.1f}).SetExcludedLayers(Layers::Mask("Monster"));
    RigidBody& monster = Actor("Monster", {-2, 0, 0});
    monster.GetComponent<Collider>()->SetExcludedLayers(Layers::Mask("PlayerArea"));
    monster.SetVelocity({3, 0, 0});
    Step(60);
    EXPECT_NEAR(PositionOf(monster).x, 0.988, 0.001);
    EXPECT_EQ(PositionOf(player), Vector3());

    monster.SetVelocity({});
    monster.GetComponent<Collider>()->SetExcludedLayers(0);
    Step();
    // Radii of 1 and 0.5 ask for 1.5 between the centres, which are 0.988 apart. The missing 0.512
    // is shared evenly, 0.256 each, and the area takes along the player it belongs to.
    EXPECT_NEAR(PositionOf(monster).x, 1.244, 0.001);
    EXPECT_NEAR(PositionOf(player).x, -0.256, 0.001);
}

TEST_F(StepTests, ATriggerTellsBothSidesOnce)
{
    Listener& portal = Portal();
    const int portalID = portal.GetComponent<Collider>()->InstanceID();
    RigidBody& monster = Actor("Monster", {});
    auto& own = monster.Object().AddComponent<Listener>();
    Actor("Player", {3, 0, 2}); // of a layer that does not meet it
    monster.SetVelocity({3, 0, 0});
    // The monster goes 0.0498 a step and touches the portal once its centre passes 1.5: it is at
    // 1.494 after 30 steps and at 1.544 after 31.
    Step(30);
    EXPECT_THAT(portal.Take(), IsEmpty());
    Step();
    EXPECT_THAT(portal.Take(), ElementsAre(IDOf(monster)));
    Step(80);
    EXPECT_THAT(portal.Take(), ElementsAre(-IDOf(monster)));
    EXPECT_THAT(own.Take(), ElementsAre(portalID, -portalID));
}

TEST_F(StepTests, SwitchingOffHidingAndDestroyingAreLeaving)
{
    Listener& portal = Portal();
    const std::array monsters{&Actor("Monster", {3, 0, 2}), &Actor("Monster", {3, 0, -2}),
                              &Actor("Monster", {3, 0, 0})};
    const std::array ids{IDOf(*monsters[0]), IDOf(*monsters[1]), IDOf(*monsters[2])};
    Step();
    EXPECT_THAT(portal.Take(), ElementsAre(ids[0], ids[1], ids[2]));

    monsters[2]->GetComponent<Collider>()->SetEnabled(false);
    monsters[1]->Object().SetActive(false);
    monsters[1]->Object().SetActive(true);
    monsters[0]->Object().Destroy();
    clock.RunFrame();
    Step(2);
    // The notes follow the order of the monsters, not that of the deeds above. Hiding and showing
    // again between two steps counts as leaving and entering.
    EXPECT_THAT(portal.Take(), ElementsAre(-ids[0], -ids[1], ids[1], -ids[2]));
}

TEST_F(StepTests, ATriggerThatSwitchesItselfOffHearsOfNobodyElse)
{
    Listener& portal = Portal();
    portal.onEnter = [&] { portal.GetComponent<Collider>()->SetEnabled(false); };
    const int first = IDOf(Actor("Monster", {3, 0, 2}));
    Actor("Monster", {3, 0, -2});
    Step(3);
    // The second monster stood inside in the same step, yet is not reported, while the first is
    // still noted as having left.
    EXPECT_THAT(portal.Take(), ElementsAre(first, -first));
}

TEST_F(StepTests, TheLoopStaysAwayWhileTheStepsAreTakenAndNeverCatchesUp)
{
    auto& listener = SceneObject::Create("Listener").AddComponent<Listener>();
    Step();
    Step(1, 0);
    EXPECT_EQ(Time::FixedStep(), StepLength);
    EXPECT_THROW((void)FixedSteps::Take(), Error);
    clock.RunFrames(10);
    // Hands the steps back to the loop. The ten frames before it are not made up for, so 0.03 s
    // brings just one step of 0.02.
    steps = {};
    clock.RunFrame(0.03);
    EXPECT_THAT(listener.stepLengths, ElementsAre(StepLength, 0, 0.02));
}

TEST_F(StepTests, TheSameCrowdRepeatsBitForBitWhateverThePauses)
{
    const auto play = [this](int pausedSteps) {
        const Crowd crowd(40, 6);
        std::uint64_t hash = 0;
        // The product is taken before the exclusive or, so the order of the values counts as well
        // as their bits. bit_cast needs values of four bytes, as int and float are here.
        const auto mix = [&hash](auto value) { hash = hash * 1099511628211u ^ std::bit_cast<std::uint32_t>(value); };
        std::array<Collider*, 4> room;
        for (int step = 0; step < 1000; ++step) {
            crowd.WalkTowards(step < 500 ? Vector3() : Vector3{9, 0, 9});
            Step();
            Step(step == 100 ? pausedSteps : 0, 0);
            // IDs differ between the two crowds, so they are counted from the crowd's root. At
            // most four hits fit the room, and their order enters the hash too.
            for (const Collider* hit :
                 Physics::OverlapSphere(OnSpiral(step % 50, 0.6f), 1, Layers::Mask("MonsterHit"), room))
                mix(hit->InstanceID() - crowd.root.InstanceID());
        }
        for (const RigidBody* monster : crowd.monsters) {
            const Vector3 position = PositionOf(*monster);
            EXPECT_LT(std::max(position.x, position.z), 5.001) << "pressed into the corner's walls";
            mix(position.x);
            mix(position.z);
        }
        crowd.root.DestroyNow();
        return hash;
    };
    EXPECT_EQ(play(0), play(1000));
}

}
