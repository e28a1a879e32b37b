/*
 * Checks the warnings drawn on the ground before an attack, both those that an event creates
 * through Logic and those that an IndicatorGenerator plays. A test shows one, moves time on and
 * reads its transform, its bounds or the "_Duration" value of its material, which runs from 0 to 1
 * as the warning fills. Indicators are reused, so some tests also check that the next user starts
 * afresh.
 */
#include "battle/combat/ShootingRange.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/combat/telegraphs/IndicatorData.h"
#include "battle/combat/telegraphs/IndicatorGenerator.h"
#include "engine/scene/SceneManager.h"
#include "engine/world/MeshRenderer.h"

namespace {

using Event = IndicatorData::IndicatorEventData;

class Telegraphs : public ShootingRange
{
protected:
    void SetUp() override { Start(); }

    Event& Lasting(float seconds)
    {
        Event& event = Make<Event>();
        event.duration = seconds;
        return event;
    }

    engine::Ref<IndicatorBase> Show(Actor& caster, const Event& event, float speed = 1)
    {
        // Lives only for this call; the speed is the one thing a test sets on it.
        CorvexSDK::Legacy::Action::ActionInfo action;
        action.speedMultiplier = speed;
        return Logic().CreateIndicator({caster, caster.Clock(), event, action});
    }

    static float Property(const IndicatorBase& warning, std::string_view name)
    {
        return warning.GetComponentInChildren<engine::MeshRenderer>(engine::ESearch::All)
            ->SharedMaterial()
            ->GetFloat(name);
    }

    static IndicatorBase& TheOneShown() { return *engine::SceneManager::FindComponents<IndicatorBase>().at(0); }
};

TEST_F(Telegraphs, FillAtTheActionsSpeedAndGoWhenDue)
{
    Event& event = Lasting(9);
    event.destructionType = Event::EDestructionType::CastingTime;
    event.castingTime = 1;
    event.radius = 3;
    const engine::Ref<IndicatorBase> circle = Show(Hero(), event, 2);
    // The scale is the diameter, twice the radius of 3.
    EXPECT_THAT(circle->GetTransform().LocalScale(), IsAt({6, 0, 6}));
    EXPECT_EQ(Property(*circle, "_Angle"), 360);
    Step(15);
    // The casting time of 1 s runs at double speed: 15 * 0.0166 * 2 is 0.498. It is full at step
    // 31 and gone at step 32, long before the event's 9 seconds.
    EXPECT_NEAR(Property(*circle, "_Duration"), 0.498f, 0.001f);
    Step(16);
    EXPECT_TRUE(circle);
    Step();
    EXPECT_FALSE(circle);
    EXPECT_EQ(Property(*Show(Hero(), event), "_Duration"), 0) << "the next use begins empty";
}

TEST_F(Telegraphs, ARingFillsFromItsInnerEdgeToItsOuter)
{
    Event& event = Lasting(1);
    event.indicatorType = Event::EType::Tube;
    event.innerRadius = 2;
    event.outerRadius = 5;
    const engine::Ref<IndicatorBase> ring = Show(Hero(), event);
    const auto radius = [&](std::string_view part) {
        return ring->Object().FindBelow(part)->GetComponent<engine::MeshRenderer>()->GetBounds().halfSize.x;
    };
    EXPECT_NEAR(radius("InnerRadius"), 2, 0.01f);
    EXPECT_NEAR(radius("OuterRadius"), 5, 0.01f);
    EXPECT_LE(radius("Fill"), 2.01f);
    Step(61);
    EXPECT_NEAR(radius("Fill"), 5, 0.01f);
}

TEST_F(Telegraphs, FollowWhenAttachedAndEndWithTheirCaster)
{
    MonsterActor& caster = Grunt({5, 0, 0});
    Hero().MC().SetRotation(engine::Quaternion::FromEuler(0, 90, 0));
    caster.SetTarget(&Hero());
    Event& staying = Lasting(9);
    staying.indicatorType = Event::EType::Box;
    staying.followActor = Event::EFollowActor::Target;
    staying.positionOffset = {0, 0, 2};
    staying.rotationAngle = 90;
    Event& attached = Make<Event>() = staying;
    attached.attach = true;
    const engine::Ref<IndicatorBase> boxes[] = {Show(caster, staying), Show(caster, attached)};
    // The hero's yaw of 90 and the event's 90 make 180. The same yaw turns the offset of 2 from z
    // to x, so the boxes start at {2, 0, 0} beside the hero, although the caster is at x 5.
    EXPECT_THAT(boxes[0]->GetTransform().Forward(), IsAt({0, 0, -1}));

    Hero().MC().SetPosition({0, 0, -4});
    Step();
    EXPECT_THAT(boxes[0]->GetTransform().Position(), IsAt({2, 0, 0}));
    EXPECT_THAT(boxes[1]->GetTransform().Position(), IsAt({2, 0, -4}));
    // The boxes follow the hero, yet it is the caster's end that removes them.
    caster.SetDelete(true);
    Step();
    EXPECT_THAT(Logic().IndicatorList, IsEmpty());
}

TEST_F(Telegraphs, AGeneratorFillsHidesAndLeavesNothingToTheNextUser)
{
    IndicatorGenerator first;
    first.Play({.radius = 4, .duration = 1});
    const IndicatorBase& warning = TheOneShown();
    first.SetScaleRatio(0.5f);
    Step(15);
    first.SetScaleRatio(0.5f);
    Step(15);
    // Ratios multiply: a diameter of 8 is halved to 4 and then to 2.
    EXPECT_THAT(warning.GetTransform().LocalScale(), IsAt({2, 0, 2}));
    first.CustomUpdate(1);
    EXPECT_EQ(Property(warning, "_Duration"), 1);
    EXPECT_TRUE(warning.Object().IsActive());
    // Leaves a change of size unfinished at CleanUp. Were it carried over, the second user's
    // diameter of 2 would not hold below.
    first.SetScaleRatio(0.5f);
    first.CleanUp();

    IndicatorGenerator second;
    second.Play({.radius = 1, .duration = 0});
    ASSERT_EQ(&TheOneShown(), &warning);
    // The first generator has given its indicator up, so these calls must not touch what the
    // second one now shows with the same object.
    first.CustomUpdate(1);
    first.CleanUp();
    Step(15);
    EXPECT_THAT(TheOneShown().GetTransform().LocalScale(), IsAt({2, 0, 2}));
    // A duration of 0 still fills on one update and hides on the next, so the full warning is seen
    // once.
    second.CustomUpdate(0);
    EXPECT_EQ(Property(warning, "_Duration"), 1);
    second.CustomUpdate(0);
    EXPECT_FALSE(warning.Object().IsActive());
}

}
