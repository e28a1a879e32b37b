/*
 * Checks that a chain of transforms combines local poses into world poses and turns world values
 * back into local ones, also under mirrored and zero scales. The fixture hangs Child below Parent
 * and Grandchild below Child; the tests change one link and read the pose at another. Rail shows
 * what happens when a subclass takes the place of the plain Transform.
 */
#include "engine/Error.h"
#include "engine/scene/SceneManager.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

using namespace engine;

namespace engine {

// gtest finds this by argument-dependent lookup, so it has to stay in the namespace of Vector3;
// failed checks then print the numbers.
void PrintTo(Vector3 vector, std::ostream* out)
{
    *out << '(' << vector.x << ", " << vector.y << ", " << vector.z << ')';
}

}

namespace {

// Angles are compared as plain numbers, so 0 and 360 degrees count as different.
MATCHER_P(Near, expected, "")
{
    return Distance(arg, expected) < 1e-4f;
}

class Rail : public Transform
{
    void OnPositionSet() override { PlaceLocally({LocalPosition().x, 0, 0}); }
};
ENGINE_RECORD(Rail);
ENGINE_DESCRIBE(Rail, "Rail")
{
    record.Base<Transform>();
}

class TransformTests : public testing::Test
{
protected:
    ManualClock clock;
    // Members are built in the order of declaration, and child and grandchild each need the one
    // above to exist.
    Transform& parent = SceneObject::Create("Parent").GetTransform();
    Transform& child = SceneObject::Create("Child", &parent.Object()).GetTransform();
    Transform& grandchild = SceneObject::Create("Grandchild", &child.Object()).GetTransform();
};

TEST_F(TransformTests, PosesCombineAlongTheParents)
{
    parent.SetLocalPosition({10, 0, 0});
    parent.SetLocalEulerAngles({0, 90, 0}); // turns +z to +x
    parent.SetLocalScale({2, 2, 2});
    child.SetLocalPosition({0, 0, 1});
    child.SetLocalScale({1, 3, 1});
    EXPECT_THAT(child.Position(), Near(Vector3{12, 0, 0}));
    EXPECT_THAT(child.Forward(), Near(Vector3::Right()));
    EXPECT_THAT(child.Scale(), Near(Vector3{2, 6, 2}));
    // The child's scale gives (0, 3, 1), its position (0, 3, 2), the parent's scale (0, 6, 4), the
    // turn (4, 6, 0) and the parent's position (14, 6, 0).
    EXPECT_THAT(child.PointToWorld({0, 1, 1}), Near(Vector3{14, 6, 0}));
    EXPECT_THAT(child.PointToLocal({14, 6, 0}), Near(Vector3{0, 1, 1}));

    // The cached pose of what lies below follows.
    EXPECT_THAT(grandchild.Position(), Near(Vector3{12, 0, 0}));
    // The position was read just before, so a pose is cached by now; moving the topmost parent has
    // to outdate it two levels down.
    parent.SetPosition({0, 0, 0});
    EXPECT_THAT(grandchild.Position(), Near(Vector3{2, 0, 0}));
    grandchild.SetPosition({5, 6, 7});
    EXPECT_THAT(grandchild.Position(), Near(Vector3{5, 6, 7}));
    grandchild.SetRotation(Quaternion::FromEuler(10, 20, 30));
    EXPECT_THAT(grandchild.EulerAngles(), Near(Vector3{10, 20, 30}));
}

TEST_F(TransformTests, AMirroredParentMirrorsRotations)
{
    parent.SetLocalScale({-1, 1, 1});
    child.SetLocalEulerAngles({0, 0, 90}); // x to y
    grandchild.SetLocalPosition({1, 1, 0});
    // The child's turn takes (1, 1, 0) to (-1, 1, 0), and the parent's scale then flips x back to
    // 1.
    EXPECT_THAT(grandchild.Position(), Near(Vector3{1, 1, 0}));
    child.SetEulerAngles({0, 0, 30});
    EXPECT_THAT(child.EulerAngles(), Near(Vector3{0, 0, 30}));
}

TEST_F(TransformTests, AScaleOfZeroBreaksNothing)
{
    parent.SetLocalScale({2, 2, 0});
    child.SetPosition({4, 4, 4});
    // World 4 divided by scale 2 gives 2; z has no answer under a scale of 0 and becomes 0 rather
    // than infinity.
    EXPECT_THAT(child.LocalPosition(), Near(Vector3{2, 2, 0}));
    Transform& newcomer = SceneObject::Create("Newcomer").GetTransform();
    newcomer.Object().SetParent(&parent.Object());
    parent.SetLocalScale(Vector3::One());
    // The local scale became 1 / 2 in x and y when the parent was set, while z, which cannot be
    // divided, kept its 1.
    EXPECT_THAT(newcomer.Scale(), Near(Vector3{0.5f, 0.5f, 1}));
}

TEST_F(TransformTests, ANewParentKeepsTheWorldPoseOrTheLocalValues)
{
    parent.SetPosition({1, 2, 3});
    parent.SetEulerAngles({0, 90, 0});
    parent.SetLocalScale({2, 2, 2});
    Transform& guest = SceneObject::Create("Guest").GetTransform();
    guest.SetPosition({5, 5, 5});
    guest.SetEulerAngles({0, 30, 0});

    guest.Object().SetParent(&parent.Object());
    EXPECT_THAT(guest.Position(), Near(Vector3{5, 5, 5}));
    EXPECT_THAT(guest.EulerAngles(), Near(Vector3{0, 30, 0}));
    EXPECT_THAT(guest.Scale(), Near(Vector3::One()));
    guest.Object().SetParent(nullptr, false);
    // The local values from under the parent now count as world values. The offset (4, 3, 2),
    // turned back by 90 degrees, is (-2, 3, 4), and half of that is (-1, 1.5, 2).
    EXPECT_THAT(guest.Position(), Near(Vector3{-1, 1.5f, 2}));
    EXPECT_THAT(guest.Scale(), Near(Vector3{0.5f, 0.5f, 0.5f}));
}

TEST_F(TransformTests, TurnsAboutAxesAndPoints)
{
    child.SetPosition({1, 0, 0});
    child.TurnAround({0, 0, 0}, Vector3::Up(), 90);
    EXPECT_THAT(child.Position(), Near(Vector3{0, 0, -1}));
    EXPECT_THAT(child.Forward(), Near(Vector3::Right()));
    child.Turn(Vector3::Up(), -90);
    EXPECT_THAT(child.Forward(), Near(Vector3::Forward()));
    child.LookAt({0, 5, -1});
    EXPECT_THAT(child.Forward(), Near(Vector3::Up()));
    // A zero vector has no direction, so the rotation stays as it was.
    child.LookAlong({0, 0, 0});
    EXPECT_THAT(child.Forward(), Near(Vector3::Up()));
}

TEST_F(TransformTests, AClassOfItsOwnTakesThePlaceOfThePlainTransform)
{
    const Ref<Transform> former = parent;
    // Adding the Rail ends the plain transform that the fixture's parent refers to, so the object
    // is fetched first and parent is not used afterwards.
    SceneObject& object = parent.Object();
    parent.SetPosition({3, 4, 5});
    EXPECT_THAT(grandchild.Position(), Near(Vector3{3, 4, 5}));
    auto& rail = object.AddComponent<Rail>();
    EXPECT_FALSE(former);
    EXPECT_EQ(&object.GetTransform(), &rail);
    // Taking over the pose does not run OnPositionSet, or y and z would be 0 here already.
    EXPECT_THAT(rail.Position(), Near(Vector3{3, 4, 5}));
    rail.SetPosition({7, 7, 7});
    EXPECT_THAT(grandchild.Position(), Near(Vector3{7, 0, 0}));
    EXPECT_THROW(rail.Destroy(), Error);
    EXPECT_THROW(object.AddComponent<Rail>(), Error) << "others rely on the one that it has";
    EXPECT_EQ(object.Clone().GetComponents<Transform>().size(), 1u);
}

}
