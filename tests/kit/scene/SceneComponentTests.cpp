/*
 * Runs the kit's scene components the way a scene would: each test writes a small template as
 * JSON, instantiates it and looks at the resulting objects. Some operations are invoked by name,
 * as authored events do, and others are called on the component itself. Work that waits for a
 * frame or a layout pass happens only when the test runs the clock or rebuilds the layout.
 */
#include "engine/animation/TimelinePlayer.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UiComponents.h"
#include "engine/world/LineRenderer.h"
#include "kit/KitComponents.h"
#include "kit/develop/GameOptionUI.h"
#include "kit/develop/RenderTest.h"
#include "kit/ui/ClampedSizeFitter.h"
#include "kit/ui/UIMaterialProperty.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"

namespace {

using engine::SceneObject;
using engine::Vector2;
using engine::Vector3;
using testing::ElementsAre;

class KitScene : public testing::Test
{
protected:
    // Templates refer to components by name, so all types must be registered before the first
    // Make. Warnings count as failures, so a component that complains about its setup fails the
    // test even if its results are right.
    KitScene()
    {
        FailOnWarnings();
        RegisterKitComponents();
        engine::RegisterUiComponents();
        engine::ComponentRegister::Add<engine::LineRenderer, engine::PolygonCollider2D, engine::RigidBody,
                                       engine::TimelinePlayer>();
    }
    // The template is gone when this returns, but the object it made lives on in the scene.
    static SceneObject& Make(std::string_view text) { return engine::Template(text, "Test").Instantiate(); }

    ManualClock clock;
};

TEST_F(KitScene, AGridStaysInsideItsEdgesWhateverTheRounding)
{
    // Builds a grid with its object at height 2, has it computed and returns the points of its
    // line. Rows advance along x and columns along z, by the first and second number of the cell
    // size.
    const auto draw = [](int rows, int columns, std::string_view start, std::string_view cell) {
        SceneObject& grid =
            Make(std::string(R"({"position": {"y": 2}, "components": [{"engine.LineRenderer": {}},
            {"LineGrid": {"m_lineRenderer": ".", "m_rowCount": )") +
                 std::to_string(rows) + R"(, "m_colCount": )" + std::to_string(columns) + R"(, "m_sc": )" +
                 std::string(start) + R"(, "m_gridSize": )" + std::string(cell) + "}}]}");
        grid.FindComponentWith("Invalidate")->Invoke("Invalidate");
        return grid.GetComponent<engine::LineRenderer>()->Points();
    };
    EXPECT_TRUE(draw(0, 0, "0", "[1, 1]").empty());
    // One unbroken line has to cover the grid. It goes up and down along z at x = 0, 1 and 2, then
    // runs back along the far edge, down the first side and along the near edge.
    const std::vector<Vector3> expected{{0, 2, 0}, {0, 2, 3}, {1, 2, 3}, {1, 2, 0}, {2, 2, 0},
                                        {2, 2, 3}, {0, 2, 3}, {0, 2, 0}, {2, 2, 0}};
    EXPECT_EQ(draw(2, 1, "0", "[1, 3]"), expected);
    // Seven steps of 0.1 from -0.3 must end at 0.4, though 0.1 has no exact binary form. The check
    // allows -0.301 to 0.401, so one step too many would fail. Odd and even row counts leave the
    // up-and-down part at opposite edges.
    for (const int rows : {3, 4}) {
        for (const Vector3& point : draw(rows, 7, "-0.3", "[0.1, 0.1]"))
            EXPECT_NEAR(point.z, 0.05f, 0.351f);
    }
}

TEST_F(KitScene, AnAnimationEventShapesAColliderAfterTheRectangles)
{
    // The event is aimed at its own object and names the operation to run. Several of the other
    // components have no settings and are there to show that they can be created without a
    // warning.
    SceneObject& root = Make(R"({"components": [{"engine.LayoutRect": {"anchoredPosition": [1, 2]}},
        {"engine.PolygonCollider2D": {}}, {"AutoEdgeCollider": {}}, {"ColliderDrawer": {}},
        {"ResizeColliderToMesh": {}}, {"VisualSceneToolDummyObject": {}},
        {"AnimationEventHandler": {"customEvent": [{"target": ".", "operation": "UpdateColliderPoints"}]}}],
        "children": [{"active": false, "components": [{"engine.LayoutRect": {"anchoredPosition": [3, 4]}}]},
                     {"components": [{"engine.LayoutRect": {"anchoredPosition": [5, 6]}}]}]})");
    engine::Component& handler = *root.FindComponentWith("CallEvent");
    handler.Invoke("CallEvent");
    // The root's rectangle gives the first point. The inactive child keeps its place in the order
    // but gives a zero point instead of its own position 3, 4.
    EXPECT_THAT(root.GetComponent<engine::PolygonCollider2D>()->Points(),
                ElementsAre(Vector2{1, 2}, Vector2{}, Vector2{5, 6}));
    handler.Invoke("Deactivate");
    EXPECT_FALSE(root.IsActive());
}

TEST_F(KitScene, AClampedSizeGoesOnToItsFollowers)
{
    // The preferred width is 200. The first range cuts it to 150 and the second leaves it alone.
    // In the third the minimum exceeds the maximum, and the minimum wins.
    const std::pair<std::string, float> cases[] = {{"[0, 150]", 150}, {"[0, 300]", 200}, {"[180, 150]", 180}};
    for (const auto& [range, width] : cases) {
        SceneObject& root = Make(R"({"components": [{"engine.LayoutOptions": {"preferred": [200, 20]}},
            {"Velmora.ClampedSizeFitter": {"fitsWidth": true, "m_overrideSizeRectList": ["Gone", "Back"],
                                           "m_horizontalMinMax": )" +
                                 range + R"(}}],
            "children": [{"name": "Gone", "components": [{"engine.LayoutRect": {}}]},
                         {"name": "Back", "components": [{"engine.LayoutRect": {}}]}]})");
        // One of the two followers is gone before the layout runs, and its dead entry must not
        // keep the other from being sized. "Back" is then child 0.
        root.Child(0).DestroyNow();
        engine::Layout::RebuildNow(*engine::LayoutRect::Of(root));
        // Only the width is fitted, so the height stays at 100 in spite of the preferred 20.
        EXPECT_EQ(engine::LayoutRect::Of(root)->Size(), (Vector2{width, 100})) << range;
        EXPECT_EQ(engine::LayoutRect::Of(root.Child(0))->Size(), (Vector2{width, 100})) << range;
    }
}

TEST_F(KitScene, AMaterialIsCopiedOnceForEachEnabling)
{
    auto& property = *Make(R"({"components": [{"engine.Image": {}},
        {"UIMaterialProperty": {"m_shaderPropertyName": "_Grey", "m_propertyValue": 0.5}}]})")
                          .GetComponent<UIMaterialProperty>();
    const auto base =
        engine::Material("Base", engine::EPass::Glow, {{"_Color", engine::Color::White()}, {"_Grey", 0.f}}).Copy();
    const auto copy = property.GetModifiedMaterial(base);
    // The property is set on a copy, because other elements may be using the base material.
    EXPECT_EQ(copy->GetFloat("_Grey"), 0.5f);
    EXPECT_EQ(base->GetFloat("_Grey"), 0);
    // The same copy is handed out again while the component stays enabled. Disabling passes the
    // base through untouched, and enabling again makes a new copy.
    EXPECT_EQ(property.GetModifiedMaterial(base), copy);
    EXPECT_THAT(property.GetShaderPropertyNames(), ElementsAre("_Grey"));
    property.SetEnabled(false);
    EXPECT_EQ(property.GetModifiedMaterial(base), base);
    property.SetEnabled(true);
    EXPECT_NE(property.GetModifiedMaterial(base), copy);
}

TEST_F(KitScene, OptionsFollowTheLevelAndAStrayLevelChangesNoSwitch)
{
    using Performance = GameOptionUI::Performance;
    auto& panel =
        *Make(R"({"components": [{"GameOptionUI": {"UI": {"playerHPBar": true}}}]})").GetComponent<GameOptionUI>();
    // Gathers the values by copy at the moment of the call. playerHPBar is set in the template and
    // is the one that no level changes.
    const auto shown = [&] {
        const auto& options = panel.internalOptions;
        return std::tuple(options.resolution, options.renderScale, options.goldEffect, panel.UI.damageFont,
                          panel.renderings.simplifyMonster, panel.UI.playerHPBar);
    };
    panel.OnPerformanceChanged(Performance::Low);
    EXPECT_EQ(shown(), std::tuple("480p", 0.9f, false, false, true, true));
    // Comes after Low on purpose: had the unknown level been treated as High, the values would
    // differ.
    panel.OnPerformanceChanged(static_cast<Performance>(7));
    EXPECT_EQ(shown(), std::tuple("480p", 0.9f, false, false, true, true));
    panel.OnPerformanceChanged(Performance::High);
    EXPECT_EQ(shown(), std::tuple("720p", 1.2f, true, true, false, true));
}

TEST_F(KitScene, ARenderTestLinesUpItsCopies)
{
    Make(R"({"components": [{"RenderTest": {"count": 3}}]})"); // without a template
    // The template is set after the component exists but before the first frame, which is when the
    // copies are made.
    Make(R"({"components": [{"RenderTest": {"count": 5}}]})")
        .GetComponent<RenderTest>()
        ->testTemplate.Set(std::make_shared<engine::Template>(
            R"({"position": {"z": 4}, "components": [{"engine.RigidBody": {}}]})", "Copy"));
    clock.RunFrame();
    std::vector<Vector3> places;
    for (const engine::RigidBody* body : engine::SceneManager::FindComponents<engine::RigidBody>()) {
        places.push_back(body->GetTransform().Position());
        EXPECT_EQ(body->FrozenAxes(), engine::EFrozenAxes::Y);
    }
    // The copies stand 0.1 apart and are centred on x = 0, so five of them start at -0.2. The
    // height is 1 and z is kept from the template. Exactly five places also means that the
    // component without a template made none.
    EXPECT_EQ(places, (std::vector<Vector3>{{-0.2f, 1, 4}, {-0.1f, 1, 4}, {0, 1, 4}, {0.1f, 1, 4}, {0.2f, 1, 4}}));
}

TEST_F(KitScene, AJumpBackLoopsACutSceneAlsoToItsOwnStart)
{
    // The clip starts at 0.5. Going to 0.25 replays a stretch, while going to 0.5 lands on the
    // clip itself, which must neither hang within a frame nor let the time slip past.
    for (const std::string target : {"0.25", "0.5"}) {
        auto& player = *Make(R"({"components": [{"engine.TimelinePlayer": {"duration": 1}},
            {"CorvexSDK.TimeMachineTrack": {}}, {"CorvexSDK.GotoEventClip": {"start": 0.5, "gotoTime": )" +
                             target + "}}]}")
                            .GetComponent<engine::TimelinePlayer>();
        player.Play();
        clock.RunFrames(100);
        EXPECT_TRUE(player.IsPlaying());
        // Accepts 0.249 to 0.501, the stretch between the earlier target and the clip's start.
        // Without the jump the time would run on towards the end at 1.
        EXPECT_NEAR(player.Time(), 0.375f, 0.126f);
    }
}

}
