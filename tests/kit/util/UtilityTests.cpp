/*
 * Checks the helpers for scene objects, action IDs, asset addresses, number and vector math and
 * the convex hull, mainly at their edges. The tests are independent of one another and keep no
 * shared fixture; those that create scene objects or action IDs hold a ManualClock meanwhile.
 */
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"
#include "kit/util/ActorHelper.h"
#include "kit/util/AssetHelper.h"
#include "kit/util/Extension.h"
#include "kit/util/MathHelpers.h"
#include "support/ManualClock.h"

#include <gmock/gmock.h>

#include <limits>

namespace {

using engine::SceneObject;
using engine::Vector2;
using testing::ElementsAre;

TEST(Extension, FindsBonesDepthFirst)
{
    const ManualClock clock;
    SceneObject& body = SceneObject::Create("Body");
    SceneObject& arm = SceneObject::Create("Arm", &body);
    SceneObject& hand = SceneObject::Create("Hand", &arm);
    SceneObject& other = SceneObject::Create("Hand", &body);
    // The search must look below inactive objects too, or it would miss the first hand.
    arm.SetActive(false);
    EXPECT_EQ(Extension::SearchHierarchyForBone(body, "Hand"), &hand);
    EXPECT_EQ(Extension::SearchHierarchyForBone(body, "hand"), nullptr);
    std::vector<SceneObject*> hands;
    Extension::SearchHierarchyForBoneAll(body, [](const SceneObject& bone) { return bone.Name() == "Hand"; }, hands);
    // Depth first: the hand below the arm precedes the one directly below the body, although that
    // one is nearer to the root.
    EXPECT_THAT(hands, ElementsAre(&hand, &other));
}

TEST(Extension, MovesBelowAnotherParent)
{
    const ManualClock clock;
    SceneObject& parent = SceneObject::Create("Parent");
    parent.AddComponent<engine::LayoutRect>();
    auto& rect = SceneObject::Create("Child").AddComponent<engine::LayoutRect>();
    // Position and scale start away from their defaults, so the checks below show that
    // ChangeParent resets them.
    rect.SetAnchoredPosition({3, 4});
    rect.SetLocalScale({2, 2, 2});
    Extension::ChangeParent(rect, parent);
    EXPECT_EQ(rect.Object().Parent(), &parent);
    EXPECT_EQ(rect.AnchoredPosition(), Vector2());
    EXPECT_EQ(rect.LocalScale(), engine::Vector3::One());

    rect.SetLocalPosition({1, 2, 3});
    Extension::Initialize(rect);
    EXPECT_EQ(rect.LocalPosition(), engine::Vector3());
}

TEST(Extension, ClonesDescribedValues)
{
    EXPECT_EQ(Extension::DeepClone(Vector2{1, 2}), (Vector2{1, 2}));
    EXPECT_EQ(Extension::DeepClone(std::string("text")), "text");
}

TEST(ActorHelper, ActionIDsAreMadeOnce)
{
    const ManualClock clock;
    const std::string& id = ActorHelper::MakeActionID("Sword", "Attack1");
    EXPECT_EQ(id, "Sword_Attack1");
    ActorHelper::MakeActionID("Sword", "Attack2");
    // Compares addresses, not texts: a repeated pair gives back the same string, even after
    // another ID was made in between, so a caller may keep the reference.
    EXPECT_EQ(&ActorHelper::MakeActionID("Sword", "Attack1"), &id);

    EXPECT_TRUE(ActorHelper::CheckSkillInfo(5, 5, 0));
    EXPECT_FALSE(ActorHelper::CheckSkillInfo(6, 5, 0));
    EXPECT_FALSE(ActorHelper::CheckSkillInfo(4, 5, 9));
}

TEST(AssetHelper, AddressesFollowTheType)
{
    EXPECT_EQ(AssetHelper::MakeAssetAddress("Graph", "LevelDesign"),
              "Assets/AddressableResources/GameDesign/BT/LevelDesign.asset");
    EXPECT_EQ(AssetHelper::MakeAssetAddress("BGM", "Lobby"), "Assets/AddressableResources/Audio/BGM/Lobby.wav");
    EXPECT_EQ(AssetHelper::MakeAssetAddress("Texture", "Lobby"), "");
}

TEST(MathHelpers, Numbers)
{
    using CorvexSDK::Legacy::MathExtension::GetDigit;
    // Zero has one digit and the sign does not count. The smallest 32-bit number has ten digits,
    // but its positive counterpart does not fit the type, so simply negating it would overflow.
    EXPECT_EQ(GetDigit(0), 1);
    EXPECT_EQ(GetDigit(-120), 3);
    EXPECT_EQ(GetDigit(std::numeric_limits<std::int32_t>::min()), 10);
    EXPECT_TRUE(VectorHelper::Approximately({1, 2, 3}, {1, 2, 3.0009f}));
    EXPECT_FALSE(VectorHelper::Approximately({1, 2, 3}, {1, 2, 3.002f}));
    // Cuts towards zero; rounding or flooring would both give -1.24.
    EXPECT_EQ(VectorHelper::TruncateToTwoDecimalPlaces(-1.239), -1.23f);
}

TEST(MathHelpers, HullFromTheLastCornerToTheLowest)
{
    using CorvexSDK::Legacy::ConvexHull::GrahamScan;
    // The height 5 is dropped, x and z make the 2D point. The inner point (1, 1) vanishes and the
    // doubled (0, 0) appears once.
    const std::vector<engine::Vector3> square{{1, 5, 1}, {0, 5, 2}, {2, 5, 2}, {2, 5, 0}, {0, 5, 0}, {0, 5, 0}};
    EXPECT_THAT(*GrahamScan(square), ElementsAre(Vector2{0, 2}, Vector2{2, 2}, Vector2{2, 0}, Vector2{0, 0}));
    // Points on one line leave its two ends; the middle one is no corner. Two points alone give no
    // result at all.
    const std::vector<engine::Vector3> line{{1, 0, 1}, {2, 0, 2}, {0, 0, 0}};
    EXPECT_THAT(*GrahamScan(line), ElementsAre(Vector2{2, 2}, Vector2{0, 0}));
    EXPECT_FALSE(GrahamScan(std::span(line).first(2)));
}

}
