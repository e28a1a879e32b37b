/*
 * Tests what overlap, sweep and ray queries find, mostly without running a physics step, so
 * queries have to take in new objects and changes on their own. The fixture is itself an Arena,
 * which gives each test fresh layers and a fresh clock. Its small arrays receive the results and
 * at the same time set how many a query can return, so several tests rely on more candidates than
 * there is room for.
 */
#include "engine/Error.h"
#include "engine/physics/Arena.h"
#include "engine/scene/Template.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class QueryTests : public testing::Test, public Arena
{
protected:
    std::array<Collider*, 3> room;
    std::array<CastHit, 5> hits;

    // Copies the pointers out, as the next query writes into the same room.
    static std::vector<Collider*> Listed(std::span<Collider*> found) { return {found.begin(), found.end()}; }
    std::vector<Collider*> At(Vector3 point, std::uint32_t mask = Layers::All)
    {
        return Listed(Physics::OverlapSphere(point, 0.1f, mask, room));
    }
};

TEST_F(QueryTests, AuthoredCollidersFollowPoseAndScaleBeforeAnyStep)
{
    // Comes before the template, which names the components in its text.
    RegisterPhysicsComponents();
    const Template authored(R"({"layer": "Obstacle", "position": {"x": 10}, "rotation": {"y": 90},
        "scale": {"x": 2, "y": 3, "z": -4}, "components": [
        {"engine.SphereCollider": {"radius": 1, "center": {"x": 1}}}, {"engine.CapsuleCollider": {"height": 4}},
        {"engine.BoxCollider": {"enabled": false}}, {"engine.RigidBody": {"mass": 3, "frozen": "All"}}]})",
                            "Authored");
    const SceneObject& object = authored.Instantiate();
    const std::vector<Collider*> colliders = object.GetComponents<Collider>();
    EXPECT_EQ(Layers::Name(object.Layer()), "Obstacle");
    EXPECT_EQ(object.GetComponent<RigidBody>()->FrozenAxes(), EFrozenAxes::All);
    // The scale turns the centre (1, 0, 0) into (2, 0, 0), the turn by 90 degrees makes that (0,
    // 0, -2), and the position adds 10. The radius takes the largest scale without its sign, 1 *
    // 4.
    EXPECT_EQ(colliders[0]->GetBounds().center, Vector3(10, 0, -2));
    EXPECT_EQ(colliders[0]->GetBounds().halfSize, Vector3(4, 4, 4));
    // The radius 0.5 * 4 gives 2, and half of the height 4 * 3 gives 6.
    EXPECT_EQ(colliders[1]->GetBounds().halfSize, Vector3(2, 6, 2));
    // The scaled half sizes are 1, 1.5 and 2, and the turn exchanges x and z.
    EXPECT_EQ(colliders[2]->GetBounds().halfSize, Vector3(2, 1.5f, 1));
    EXPECT_EQ(colliders[1]->ClosestPoint({0, 3, 0}), Vector3(8, 3, 0));
    EXPECT_EQ(colliders[2]->ClosestPoint({0, 9, 0.5f}), Vector3(8, 1.5f, 0.5f));
    // A point inside the box is its own closest point.
    EXPECT_EQ(colliders[2]->ClosestPoint({9, 1, 0}), Vector3(9, 1, 0));
    // The box is disabled and so missing here, although its bounds and closest points could still
    // be asked for.
    EXPECT_THAT(At({10, 0, 0}), ElementsAre(colliders[0], colliders[1]));
    // A mask of 32 bits has room for the layers 0 to 31.
    EXPECT_THROW(Template(R"({"layer": 32})", "Beyond"), Error);
}

TEST_F(QueryTests, AnUnknownLayerAddsNothingAndWarnsOnce)
{
    int warnings = 0;
    const Subscription listening = Log::Written().Subscribe([&](const LogLine&) { ++warnings; });
    // Player is bit 1, which gives 2. The unknown name sets no bit, and naming it twice brings one
    // warning.
    EXPECT_EQ(Layers::Mask({"Nowhere", "Player", "Nowhere"}), 2u);
    EXPECT_EQ(warnings, 1);
    // The table pairs A with a layer B that is not in its list of names.
    EXPECT_THROW(Layers::SetTable({{"A"}, {{"A", {"B"}}}}), Error);
}

TEST_F(QueryTests, AQuerySeesEverythingWrittenBeforeIt)
{
    SceneObject& parent = SceneObject::Create("Parent");
    CapsuleCollider& capsule = Capsule("Monster", {1, 0, 0}, &parent);
    EXPECT_THAT(At({1, 1, 0}), ElementsAre(&capsule));
    parent.GetTransform().SetPosition({7, 0, 0});
    capsule.GetBounds(); // makes the transform fresh, but not the grid
    // The capsule is 1 away from its parent, so it moves to -639, far from where the grid last had
    // it.
    parent.GetTransform().SetPosition({-640, 0, 0});
    EXPECT_THAT(At({1, 1, 0}), IsEmpty());
    EXPECT_THAT(At({-639, 1, 0}), ElementsAre(&capsule));
    // With false the local position stays as it is, so without the parent the capsule is back at x
    // = 1.
    capsule.Object().SetParent(nullptr, false);
    EXPECT_THAT(At({1, 1, 0}), ElementsAre(&capsule));
    // The point at x = 5 is 4 away from the capsule's axis, outside the old radius of 0.5 and
    // inside the new one.
    capsule.SetRadius(5);
    EXPECT_THAT(At({5, 1, 0}), ElementsAre(&capsule));
    capsule.Object().SetLayer(0);
    EXPECT_THAT(At({5, 1, 0}, Layers::Mask("Monster")), IsEmpty());
    EXPECT_THAT(At({5, 1, 0}, Layers::Mask("Default")), ElementsAre(&capsule));
    // A position that is no finite point takes the capsule out of the results.
    capsule.GetTransform().SetPosition({NAN, 0, INFINITY});
    EXPECT_THAT(At({5, 1, 0}), IsEmpty());
}

TEST_F(QueryTests, OverlapsKeepTheLowestIDsAndLeaveTriggersOut)
{
    std::vector<Collider*> row;
    // All five stand on the diagonal x = z, the second and third 5.66 from the middle, the last
    // two 2.83.
    for (const float x : {0.0f, 4.0f, -4.0f, 2.0f, -2.0f})
        row.push_back(&Capsule("MonsterHit", {x, 0, x}));
    row[0]->SetTrigger(true);
    Collider& wall = Box("XWall", {0, 0, 20}, {40, 4, 1});
    const Quaternion diagonal = Quaternion::FromEuler(0, 45, 0);
    // Five colliders qualify, but there is room for three, and those created first are kept.
    EXPECT_THAT(Listed(Physics::OverlapSphere({}, 500, Layers::All, room)), ElementsAre(row[1], row[2], row[3]));
    EXPECT_THAT(Physics::OverlapSphere({}, 500, 0, room).size(), 0);
    // The line ends about 0.75 from the axis of the capsule at (-2, -2), less than the two radii
    // of 0.5 + 0.4.
    EXPECT_THAT(Listed(Physics::OverlapCapsule({3, 1, -3}, {-2, 1, -1.2f}, 0.4f, Layers::All, room)),
                ElementsAre(row[4]));
    // The half length of 3 lies along the diagonal after the turn and so reaches the capsules at
    // 2.83. The box in the next query lies across the diagonal and misses them.
    EXPECT_THAT(Listed(Physics::OverlapBox({}, {0.1f, 1, 3}, diagonal, Layers::All, room)),
                ElementsAre(row[3], row[4]));
    EXPECT_THAT(Listed(Physics::OverlapBox({}, {3, 1, 0.1f}, diagonal, Layers::All, room)), IsEmpty());
    // The wall's face is at 19.5. Turned by 45 degrees, the box reaches 18.2 + 1.41 with its edge;
    // unturned, it would end at 19.2.
    EXPECT_THAT(Listed(Physics::OverlapBox({0, 0, 18.2f}, {1, 1, 1}, diagonal, Layers::All, room)), ElementsAre(&wall));
    // The bounds of box and wall overlap here, but the wall's corner is 1.56 from the box's middle
    // along the turned axis, beyond its half size of 1.
    EXPECT_THAT(Listed(Physics::OverlapBox({21.2f, 0, 18.5f}, {1, 1, 1}, diagonal, Layers::All, room)), IsEmpty());
}

TEST_F(QueryTests, SweepsKeepTheNearestAndReportWhatTheyStartIn)
{
    // Created from far to near, so the order by distance is the reverse of the order of creation.
    for (int place = 10; place > 0; --place)
        Capsule("Monster", {2.0f * static_cast<float>(place), 0, 0}).SetTrigger(place == 2);
    const auto distancesOf = [](std::span<CastHit> found) {
        std::vector<float> distances;
        for (const CastHit& hit : found)
            distances.push_back(std::round(hit.distance * 1000) / 1000);
        return distances;
    };
    // The nearest capsule is at 2, less two radii of 0.5, which gives 1. The trigger at 4 is
    // reported as well, with 3. The direction's length of 7 does not stretch the distances.
    EXPECT_THAT(distancesOf(Physics::SweepSphere({0, 1, 0}, 0.5f, {7, 0, 0}, 30, Layers::All, hits)),
                ElementsAre(1, 3, 5, 7, 9));
    EXPECT_EQ(hits[0].point, Vector3(1.5f, 1, 0));
    EXPECT_EQ(hits[0].normal, Vector3(-1, 0, 0));
    // Half the box is 1, so the first contact comes at 2 - 0.5 - 1 = 0.5. The third would come at
    // 4.5, beyond the length of 3.
    EXPECT_THAT(distancesOf(Physics::SweepBox({0, 1, 0}, {1, 1, 1}, {}, {1, 0, 0}, 3, Layers::All, hits)),
                ElementsAre(0.5f, 2.5f));
    // The ray starts inside the first capsule, hence 0. At 0.3 beside the axis, the next one is
    // met 0.4 before its middle: 3.6 - 2.2 = 1.4.
    EXPECT_THAT(distancesOf(Physics::CastRay({2.2f, 1, 0.3f}, {1, 0, 0}, 2, Layers::All, hits)), ElementsAre(0, 1.4f));
    EXPECT_EQ(hits[0].point, Vector3(2.2f, 1, 0.3f));
    // A hit at the very start has no surface to take a normal from, so it is the reverse of the
    // direction.
    EXPECT_EQ(hits[0].normal, Vector3(-1, 0, 0));
    EXPECT_THAT(distancesOf(Physics::CastRay({0, 1, 0.51f}, {1, 0, 0}, INFINITY, Layers::All, hits)), IsEmpty());
    // Without a direction there is no ray, even though the start lies within a capsule.
    EXPECT_THAT(distancesOf(Physics::CastRay({2, 1, 0}, {}, 5, Layers::All, hits)), IsEmpty());
}

TEST_F(QueryTests, AWallGivesItsFacesNormalAndLetsGoOfWhatRestsAgainstIt)
{
    Box("XWall", {0, 2, 20}, {40, 4, 1});
    for (float x = -19; x < 19; x += 0.37f) {
        const Vector3 start{3, 1, -11};
        const Vector3 met{x, 1, 19.5f};
        // An assertion that ends the test, because the next lines read the first hit.
        ASSERT_EQ(Physics::CastRay(start, met - start, 1000, Layers::All, hits).size(), 1u) << x;
        EXPECT_LT(Distance(hits[0].point, met), 0.001);
        EXPECT_EQ(hits[0].normal, Vector3(0, 0, -1));
    }
    const auto countFromRest = [&](Vector3 direction) {
        // The sphere reaches 19.50001 and so overlaps the wall by a hair, as a body does that
        // rests against it.
        return Physics::SweepSphere({0, 1, 19.00001f}, 0.5f, direction, 13, Layers::All, hits).size();
    };
    EXPECT_EQ(countFromRest({0, 0, -1}), 0u);
    // Sliding along the wall is no hit either; the direction has to lead into it, as in the next
    // case, which then reports distance 0.
    EXPECT_EQ(countFromRest({1, 0, 0}), 0u);
    EXPECT_EQ(countFromRest({1, 0, 1}), 1u);
    EXPECT_EQ(hits[0].distance, 0);
}

}
