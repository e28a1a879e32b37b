/*
 * Loads the world content and checks that templates are complete, that triangles and draw calls
 * stay within a budget and that figures share one walk. Two further tests make no such checks but
 * arrange a battle and a row of portraits and keep a picture of each. The fixture supplies the
 * clock and the crowd, and its helpers place objects, set material values and take the picture. A
 * test arranges its scene first and saves the picture last.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/Assets.h"
#include "engine/render/QuadRenderer.h"
#include "engine/ui/CameraImage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/world/Camera.h"
#include "engine/world/Palette.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/Renderer.h"
#include "engine/world/WorldViews.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/Pictures.h"
#include "support/TestLog.h"
#include "support/game/Crowd.h"

#include <gmock/gmock.h>

#include <filesystem>

using namespace engine;

namespace {

// The pictures that these tests leave in the build folder are for authors to look at.
class WorldContent : public testing::Test
{
protected:
    // Makes warnings count as failures, so that a template which loads with one is noticed even
    // where no expectation looks at it.
    WorldContent() { FailOnWarnings(); }

    // The renderer has to be in place before the frame runs, and the frame has to run before its
    // picture is kept.
    void SavePicture(const std::string& name)
    {
        IRenderer::SetInstance(std::make_unique<QuadRenderer>(Vector2Int{720, 1280}));
        clock.RunFrame(0);
        KeepPicture("figures/" + name);
    }

    // Sets the value on each renderer at or below the object. The rim colour turns white on each
    // call, whichever property is written. OwnMaterial is used so that the value belongs to this
    // object and not to others of the same template.
    static void Write(SceneObject& object, std::string_view property, float value)
    {
        for (Renderer* renderer : object.GetComponentsInChildren<Renderer>()) {
            renderer->OwnMaterial()->SetFloat(property, value);
            renderer->OwnMaterial()->SetColor("_RimColor", Color::White());
        }
    }

    // The last argument goes into _Duration and says how far the warning has filled, as 0.6 for
    // the large circle in the battle.
    static SceneObject& Warn(std::string_view address, Vector3 position, float yaw, Vector3 scale, float filled)
    {
        SceneObject& warning = Crowd::Place(address, position, yaw);
        warning.GetTransform().SetLocalScale(scale);
        Write(warning, "_Duration", filled);
        return warning;
    }

    // Declared before the crowd, so that it exists when the crowd is built and is destroyed after
    // it.
    ManualClock clock;
    Crowd crowd;
};

TEST_F(WorldContent, EveryTemplateIsWholeAndKeepsItsBudget)
{
    // The limits hold for a whole template, summed over its renderers. Templates that are not
    // listed have no limit but still need a mesh and a material.
    const std::map<std::string, std::size_t> mostTriangles{
        {"Figures/Imp", 200},  {"Figures/Mushroom", 200}, {"Figures/Elite", 600}, {"Figures/Boss", 600},
        {"Figures/Hero", 600}, {"Shots/Own", 40},         {"Shots/Enemy", 40}};
    const std::filesystem::path folder = ContentFolder() / "world/templates";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file())
            continue;
        // The address is the path below the folder without its extension and with forward slashes,
        // as in Figures/Imp.
        const std::string address = entry.path().lexically_relative(folder).replace_extension().generic_string();
        std::size_t triangles = 0;
        for (Renderer* renderer : Assets::Instantiate(address).GetComponentsInChildren<Renderer>()) {
            // An assertion and not an expectation, because the next line dereferences the mesh.
            ASSERT_TRUE(renderer->GetMesh() && !renderer->SharedMaterials().empty()) << address;
            triangles += renderer->GetMesh()->Triangles().size();
        }
        if (mostTriangles.contains(address))
            EXPECT_LE(triangles, mostTriangles.at(address)) << address;
    }
}

TEST_F(WorldContent, AFullCrowdKeepsTheBudgetOfCallsAndTriangles)
{
    crowd.Fill(300, 500);
    // Adds 60 warnings, 20 of each kind, in a line from z 0 to 4.75.
    for (const char* address : {"Warnings/Circle", "Warnings/Box", "Warnings/Tube"}) {
        for (int number = 0; number < 20; ++number)
            Crowd::Place(address, {0, 0, static_cast<float>(number) / 4});
    }
    WorldViews::BeginFrame();
    const View view = WorldViews::SeenBy(*Camera::Main());
    std::size_t triangles = 0;
    // A batch draws one mesh many times, so its triangles count once per instance: 200 triangles
    // with 150 instances make 30,000.
    for (const View::Batch& batch : view.batches)
        triangles += batch.mesh->Triangles().size() * batch.instances.size();
    EXPECT_EQ(view.lighting.shade, Palette::ColorOf("Shade"));
    EXPECT_LE(view.batches.size() + view.warnings.size(), 60u);
    // The lower limit matters too: a view that saw little of the crowd would keep the upper one
    // without effort.
    EXPECT_THAT(triangles, testing::AllOf(testing::Ge(50'000u), testing::Le(80'000u)));
}

TEST_F(WorldContent, AllFiguresShareTheirWalk)
{
    for (const char* address : {"Figures/Imp", "Figures/Mushroom", "Figures/Hero", "Figures/Elite", "Figures/Boss"}) {
        SceneObject& figure = Crowd::Place(address, {});
        ClipPlayer& player = figure.AddComponent<ClipPlayer>();
        player.AddClip(Assets::Load<AnimationClip>("Animations/Figures/Walk"));
        const Transform& foot = figure.FindBelow("Root/Left")->GetTransform();
        // Read before SetTime, which moves the foot. Halfway through the walk it has to be 0.25
        // behind this value in each figure, which also needs a child at Root/Left.
        const float rest = foot.LocalPosition().z;
        player.SetTime(player.Length() / 2);
        EXPECT_NEAR(foot.LocalPosition().z, rest - 0.25f, 0.001f) << address;
    }
}

TEST_F(WorldContent, ABattleCanBeDrawn)
{
    // Turning by 137.5 degrees each time while the distance grows from 3.4 to 6.34 spreads the
    // monsters in a spiral without visible rows. Number 8 stands at 1100 degrees, which is 20
    // after three full turns, and 4.52 away. The monster's place is then squeezed to 0.85 in x and
    // stretched to 1.1 in z.
    for (int number = 0; number < 22; ++number) {
        const Vector3 place = Quaternion::FromEuler(0, static_cast<float>(number) * 137.5f, 0) *
                              Vector3{0, 0, 3.4f + static_cast<float>(number) * 0.14f};
        SceneObject& monster =
            Crowd::PlaceMonster(number % 3 == 0 ? "Figures/Mushroom" : "Figures/Imp", Scale(place, {0.85f, 0, 1.1f}));
        // Only number 8 is shown partly dissolved; the zero for the others still gives them the
        // white rim that Write sets.
        Write(monster, "_DissolveValue", number == 8 ? 0.55f : 0);
        // Even numbers leave a drop, a coin for multiples of 6 and experience otherwise. Swapping
        // x and z with one sign changed turns the place by a quarter, and 0.6 brings it nearer to
        // the middle.
        if (number % 2 == 0)
            Crowd::Place(number % 6 == 0 ? "Drops/Coin" : "Drops/Experience", Vector3{place.z, 0, -place.x} * 0.6f);
    }
    Crowd::PlaceMonster("Figures/Boss", {0.8f, 0, 9}, 2);
    Crowd::PlaceMonster("Figures/Elite", {-5, 0, 6.6f}, 1.4f);
    Write(Crowd::PlaceMonster("Figures/Elite", {2.5f, 0, -1.2f}, 1.4f), "_RimMin", 1);
    // Particle systems are set to a chosen moment, so that the picture shows them in the middle of
    // their effect.
    Crowd::Place("Effects/Hit", {2.3f, 1.2f, -1.3f}).GetComponent<ParticleSystem>()->SetTime(0.14f);
    Crowd::Place("StandIns/Puff", {-3, 0.6f, -8}).GetComponent<ParticleSystem>()->SetTime(0.2f);
    Crowd::Place("Effects/Slash", {}, 160);
    // Own shots lie 4 from the middle in five directions. The enemy shots lie 3.4 from the boss at
    // (0.8, 9), on the side against each direction, and are turned by 180 degrees so that they
    // point away from it.
    for (const float yaw : {-80.0f, -25.0f, -5.0f, 15.0f, 45.0f}) {
        const Vector3 way = Quaternion::FromEuler(0, yaw, 0) * Vector3::Forward();
        Crowd::Place("Shots/Own", way * 4 + Vector3{0, 0.8f, 0}, yaw);
        Crowd::Place("Shots/Enemy", Vector3{0.8f, 0.8f, 9} - way * 3.4f, yaw + 180);
    }
    // Centred on the boss placed above, as the box further down starts from the place of the first
    // elite monster.
    Write(Warn("Warnings/Circle", {0.8f, 0, 9}, 185, {9.6f, 0, 9.6f}, 0.6f), "_Angle", 80);
    Warn("Warnings/Circle", {-3.4f, 0, -4.4f}, 0, {2.8f, 0, 2.8f}, 0.5f);
    Warn("Warnings/Box", {-5, 0, 6.6f}, 143, {140, 0, 550}, 0.4f);
    const SceneObject& tube = Crowd::Place("Warnings/Tube", {0.6f, 0, -6.8f});
    // The parts of the tube are scaled one by one, while the tube itself keeps its scale.
    for (const auto& [name, scale] : {std::pair{"OuterRadius", 0.8f}, {"InnerRadius", 1.6f}, {"Fill", 2.8f}})
        tube.FindBelow(name)->GetTransform().SetLocalScale(Vector3::One() * scale);
    SavePicture("battle");
}

TEST_F(WorldContent, FiguresCanBeShownInAScreen)
{
    SceneObject& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>().Object();
    Image& back = SceneObject::Create("Back", &canvas).AddComponent<Image>();
    back.GetRect().SetSize({720, 1280});
    back.SetColor({0.23f, 0.25f, 0.47f, 1});
    // An empty address stands for the hero. Counted from the middle of the 720 by 1280 screen, the
    // large picture spans 40 to 640 in height and the two small rows 40 to -300 and -300 to -640,
    // so together they fill it.
    const std::tuple<std::string_view, Vector3, float> portraits[] = {{"", {0, 340, 0}, 600},
                                                                      {"Figures/Boss", {-180, -130, 0}, 340},
                                                                      {"Figures/Elite", {180, -130, 0}, 340},
                                                                      {"Figures/Imp", {-180, -470, 0}, 340},
                                                                      {"Figures/Mushroom", {180, -470, 0}, 340}};
    // The figures stand far below the origin and 100 apart, at x 100 to 500, so that no camera has
    // another figure close to its own.
    Vector3 place{0, -1000, 0};
    for (const auto& [address, middle, size] : portraits) {
        place.x += 100;
        address.empty() ? Crowd::PlaceHero(place, 200, 1) : Crowd::Place(address, place, 200);
        Crowd::Place("Scenery/Stone", place);
        Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
        // The camera stands 4.9 in front of the figure and 1.75 above its feet, looking slightly
        // down. The yaw of 200 given above turns the figure towards it, a little to one side.
        camera.GetTransform().SetPosition(place + Vector3{0, 1.75f, -4.9f});
        camera.GetTransform().SetEulerAngles({11, 0, 0});
        camera.SetFieldOfView(30);
        // Each camera draws into an image of its own, and the canvas shows that same image as a
        // portrait.
        camera.SetTarget(std::make_shared<OffScreenImage>(Vector2Int{1024, 1024}));
        CameraImage& image = SceneObject::Create("Portrait", &canvas).AddComponent<CameraImage>();
        image.SetImage(camera.Target());
        image.GetRect().SetSize({size, size});
        image.GetRect().SetLocalPosition(middle);
    }
    SavePicture("portraits");
}

}
