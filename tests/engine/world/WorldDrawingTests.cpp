/*
 * Draws small scenes through a QuadRenderer and compares single pixels of the captured picture
 * with expected colours. Add puts a mesh with a material into the scene, Draw runs one frame and
 * keeps its picture, and At asks the camera where a point of the world lies before it reads the
 * pixel there. Pictures are therefore checked as of the last Draw, and a later change needs
 * another one. Some tests also look at lists and values that drawing relies on, such as the light
 * that counts or the batches that a camera sees.
 */
#include "engine/Device.h"
#include "engine/formats/Json.h"
#include "engine/render/QuadRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CameraImage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/WorldFront.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/LineRenderer.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/WorldViews.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

constexpr Color Red{1, 0, 0, 1};
constexpr Color Green{0, 1, 0, 1};
constexpr Color Blue{0, 0, 1, 1};
// A glow of 1 keeps light and shade out of the colour, so the tests can expect the plain one.
constexpr std::string_view Cube = R"({"shape": "Box", "glow": 1})";
constexpr std::string_view Disc = R"({"shape": "Disc", "sides": 64, "glow": 1})";

// Compares red, green and blue and leaves alpha out. The tolerance of 0.02 is about five steps of
// 255.
MATCHER_P(Shows, color, "")
{
    *result_listener << arg.r << ", " << arg.g << ", " << arg.b;
    return Distance(Vector3{arg.r, arg.g, arg.b}, Vector3{color.r, color.g, color.b}) < 0.02f;
}

// The camera looks straight down from a height of 30, with +z at the top; a picture has half the screen's resolution.
class WorldDrawingTests : public testing::Test
{
protected:
    WorldDrawingTests()
    {
        // The palette and the mesh file are found through this catalogue, so it is written before
        // a test draws or reads a mesh.
        device.WriteContent("catalogue.json",
                            R"({"assets": [{"address": "World/Palette", "kind": "palette", "file": "colors.json"},
                                           {"address": "Imp", "kind": "meshes", "file": "imp.json"}]})");
        device.WriteContent("colors.json", R"({"Sunlight": "#FFF4DC", "Shade": "#7F86B8", "Shadow": "#14303C57"})");
        IRenderer::SetInstance(std::make_unique<QuadRenderer>(Vector2Int{360, 640}));
        camera.GetTransform().SetPosition({0, 30, 0});
        camera.GetTransform().SetEulerAngles({90, 0, 0});
    }

    static Renderer& Add(std::string_view shape, Color color, Vector3 position, Vector3 scale,
                         EPass pass = EPass::Solid, std::vector<Material::Property> properties = {})
    {
        // The colour always goes in as one more property, behind those that the test gives.
        properties.push_back({"_BaseColor", color});
        Renderer& renderer = SceneObject::Create("Thing").AddComponent<MeshRenderer>();
        renderer.SetMesh(MeshFile::Read(R"({"M": [)" + std::string(shape) + "]}").meshes.at("M"));
        renderer.SetSharedMaterial(std::make_shared<Material>("M", pass, std::move(properties)));
        renderer.GetTransform().SetPosition(position);
        renderer.GetTransform().SetLocalScale(scale);
        return renderer;
    }

    void Draw()
    {
        clock.RunFrame();
        frame = IRenderer::Instance().Capture();
    }
    Color AtPixel(float x, float y) const
    {
        // Screen coordinates start at the bottom, the rows of the picture at the top, and both
        // axes are halved. For (360, 640) that is row 639 - 320 = 319 and column 180, hence byte
        // (319 * 360 + 180) * 4 = 460,080.
        const auto* pixel =
            &frame.pixels.at(static_cast<std::size_t>((639 - ToInt32(y / 2)) * 360 + ToInt32(x / 2)) * 4);
        return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, 1};
    }
    // Where the camera says that the point is.
    Color At(Vector3 point) const { return AtPixel(camera.WorldToScreen(point).x, camera.WorldToScreen(point).y); }

    ManualClock clock;
    TemporaryDevice device;
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    Picture frame;
};

TEST_F(WorldDrawingTests, ThePassesLieOverEachOtherWhateverTheOrderOfMaking)
{
    camera.SetBackground(Blue);
    // Made first, yet it must lie over the ground and stay hidden behind the cubes, which reach
    // higher.
    Add(Disc, {1, 1, 1, 0.5f}, {-3, 0.2f, 3}, {3, 1, 3}, EPass::Glow);
    Add(Cube, Red, {-3, 1, 3}, {-1, 1, 1}); // mirrored
    Add(Cube, Green, {-3, 0.4f, 3}, {1.6f, 1, 1.6f});
    // Lower than the black disc and made before it; the sorting order alone brings it to the
    // front.
    Add(Disc, Red, {3, -1, -3}, {2, 0, 2}, EPass::Ground).SetSortingOrder(1);
    Add(Disc, Color::Black(), {}, {14, 0, 14}, EPass::Ground);
    Add(R"({"shape": "Box", "glow": 1}, {"shape": "Box", "at": [0, 2, 0], "glow": 1})", Green, {3, 1, 3}, {2, 1, 2},
        EPass::Solid, {{"_DissolveValue", 0.5f}});
    Draw();
    // The red cube reaches up to 1.5 and the green one to 0.9, so red hides green in the middle
    // and green shows at x = -3.7.
    EXPECT_THAT(At({-3, 1.5f, 3}), Shows(Red));
    EXPECT_THAT(At({-3.7f, 0.9f, 3}), Shows(Green));
    // Beside the cubes, half-transparent white over the black ground gives 0.5.
    EXPECT_THAT(At({-1.8f, 0.2f, 3}), Shows(Color{0.5f, 0.5f, 0.5f}));
    EXPECT_THAT(At({3, -1, -3}), Shows(Red));
    // The dissolve of 0.5 lets half of the black through. Blending both boxes one after the other
    // would give 0.75 instead.
    EXPECT_THAT(At({3, 2, 3}), Shows(Color{0, 0.5f, 0})); // once, though two of its shapes lie there
    // The black disc has a radius of 7, so 9 is on the background.
    EXPECT_THAT(At({0, 0, 9}), Shows(Blue));
}

TEST_F(WorldDrawingTests, LightPaintFlashAndShadowChangeTheColours)
{
    camera.SetBackground(Color::White());
    Add(R"({"shape": "Box"})", {0.5f, 0.5f, 0.5f, 1}, {-3, 0, 0}, Vector3::One());
    Add(Cube, Color::White(), {-1, 0, 0}, Vector3::One(), EPass::Solid, {{"_Paint", Color{0, 0, 1, 0.5f}}});
    Renderer& hit = Add(Cube, Red, {3, 0, 0}, Vector3::One(), EPass::Solid,
                        {{"_RimColor", Green}, {"_RimMin", 1.0f}, {"_UseRim", 1.0f}});
    ReadJson(R"({"shadowRadius": 2})", hit.Type(), &hit);
    Draw();
    EXPECT_THAT(At({-3, 0.5f, 0}), Shows(Color{0.525f, 0.505f, 0.47f}));
    // The paint's alpha of 0.5 takes white halfway to blue.
    EXPECT_THAT(At({-1, 0.5f, 0}), Shows(Color{0.5f, 0.5f, 1}));
    EXPECT_THAT(At({3, 0.5f, 0}), Shows(Color{0.5f, 0.5f, 0}));
    // At 1.5 from the middle the point is outside the cube but within the shadow's radius of 2.
    // The shadow's alpha is 0x57 / 255 = 0.34, so white becomes 0.66 + 0.34 * 0.08 = 0.69 in red.
    EXPECT_THAT(At({4.5f, 0, 0}), Shows(Color{0.69f, 0.72f, 0.74f}));

    hit.OwnMaterial()->SetFloat("_UseRim", 0);
    Device::SetShadows(false);
    Draw();
    EXPECT_THAT(At({3, 0.5f, 0}), Shows(Red));
    EXPECT_THAT(At({4.5f, 0, 0}), Shows(Color::White()));
}

TEST_F(WorldDrawingTests, WhatIsLiftedShowsThroughWhatHidesItWithItsOutline)
{
    // A slab above the red cube, which would hide it from the camera without the lift.
    Add(Cube, Green, {0, 4, 0}, {6, 1, 6});
    Add(Cube, Red, {0, 0, 0}, {2, 2, 2}, EPass::Solid, {{"_Lift", 8.0f}, {"_OutlineColor", Blue}});
    Draw();
    // The edge of the red cube is at x = 1: 0.95 is on it, 1.04 in the narrow outline, and 1.15
    // already on the slab.
    EXPECT_THAT(At({0.95f, 1, 0}), Shows(Red));
    EXPECT_THAT(At({1.04f, 1, 0}), Shows(Blue));
    EXPECT_THAT(At({1.15f, 1, 0}), Shows(Green));

    SceneObject& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>().Object();
    SceneObject::Create("Cover", &canvas).AddComponent<Image>().GetRect().SetSize({720, 1280});
    // Comes after the cover among the children, so what is lifted is drawn over the white image
    // while the slab stays beneath it.
    SceneObject::Create("Front", &canvas).AddComponent<WorldFront>();
    Draw();
    EXPECT_THAT(At({0.95f, 1, 0}), Shows(Red));
    EXPECT_THAT(At({1.15f, 1, 0}), Shows(Color::White()));
}

TEST_F(WorldDrawingTests, TheLightEnabledLastCountsAndTakesFromThePaletteWhatItLacks)
{
    Light& lobby = SceneObject::Create("Lobby").AddComponent<Light>();
    Light& stage = SceneObject::Create("Stage").AddComponent<Light>();
    lobby.SetIntensity(2);
    ReadJson(R"({"color": {"r": 1, "g": 0, "b": 0, "a": 1}})", stage.Type(), &stage);
    EXPECT_EQ(Light::Present().color, Red);
    // The JSON gave the stage a colour but no shade, so that comes from the palette: #7F86B8 is
    // about (0.5, 0.525, 0.72).
    EXPECT_THAT(Light::Present().shade, Shows(Color{0.5f, 0.525f, 0.72f}));
    stage.SetEnabled(false);
    // With the stage off, the light enabled before it counts again, and without a light the usual
    // values hold.
    EXPECT_EQ(Light::Present().intensity, 2);
    lobby.Object().DestroyNow();
    EXPECT_EQ(Light::Present(), Lighting::Usual());
}

TEST_F(WorldDrawingTests, ABrokenFileOfMeshesIsOneErrorForAllThatShowIt)
{
    device.WriteContent("imp.json", R"({"Body": [{"shape": "Box"}], "Head": [{"shape": "Kone"}]})");
    for (const char* fields : {R"({"mesh": "Imp:Body"})", R"({"mesh": "Imp:Head"})"}) {
        Renderer& renderer = SceneObject::Create("Bone").AddComponent<MeshRenderer>();
        ReadJson(fields, renderer.Type(), &renderer);
        // Body is sound in itself, but one faulty mesh fails the whole file, so neither renderer
        // gets a mesh.
        EXPECT_EQ(renderer.GetMesh(), nullptr);
    }
    // Two renderers asked for the file, and the fault is reported once.
    EXPECT_FAULTS("Imp: mesh Head, shape 1");
}

TEST_F(WorldDrawingTests, WarningsFillFromTheirOriginWithinTheirAngle)
{
    // The duration is the part that is filled, so 0.5 fills half of the way from the origin.
    std::vector<Material::Property> box{{"_Duration", 0.5f}, {"_FillColor", Red}, {"_EdgeColor", Blue}};
    std::vector<Material::Property> sector = box;
    sector.push_back({"_Angle", 90.0f});
    Renderer& first = Add(Disc, Green, {}, {12, 0, 12}, EPass::Marks, sector);
    // The tile is moved by half its length, so its origin lies on the near edge. Scaled, it is 2
    // wide and reaches from z = -9 to -3, filled up to -6.
    Add(R"({"shape": "Tiles", "size": [0.01, 0, 0.01], "at": [0, 0, 0.005]})", Green, {0, 0, -9}, {200, 0, 600},
        EPass::Marks, box);
    Renderer& twin = Add(Disc, Blue, {0, 0, 8.5f}, {4, 0, 4}, EPass::Marks, sector);
    // With the same mesh, the twin shares an entry with the first disc although angle and duration
    // differ. Three marks therefore make two warnings.
    twin.SetMesh(first.GetMesh());
    twin.OwnMaterial()->SetFloat("_Angle", 360);
    twin.OwnMaterial()->SetFloat("_Duration", 0.25f);
    Draw();
    EXPECT_EQ(WorldViews::SeenBy(camera).warnings.size(), 2u);
    // The twin has a radius of 2 and is filled to a quarter, 0.5 from its middle at 8.5: 8.2 is
    // inside that and 7.7 is not.
    EXPECT_THAT(At({0, 0, 8.2f}), Shows(Red));
    EXPECT_THAT(At({0, 0, 7.7f}), Shows(Blue));
    const std::pair<Vector3, Color> points[] = {
        {{0, 0, 2.8f}, Red}, {{0, 0, 3.2f}, Green},   {{3, 0, 3.3f}, Green},     {{3.3f, 0, 3}, {}},
        {{0, 0, -1}, {}},    {{0.8f, 0, -6.2f}, Red}, {{0.8f, 0, -5.8f}, Green}, {{1.2f, 0, -5}, {}}};
    for (const auto& [point, color] : points)
        EXPECT_THAT(At(point), Shows(color)) << point.x << ", " << point.z;
    // The box ends at x = 1, and close to that the blue of the edge prevails.
    EXPECT_GT(At({0.965f, 0, -5}).b, 0.5f);
}

TEST_F(WorldDrawingTests, ALineFacesTheCameraAndWhatIsOutOfSightIsNotListed)
{
    LineRenderer& line = SceneObject::Create("Line").AddComponent<LineRenderer>();
    ReadJson(R"({"startWidth": 2, "endWidth": 0, "endColor": {"r": 1, "g": 1, "b": 1}})", line.Type(), &line);
    line.SetSharedMaterial(std::make_shared<Material>("Line", EPass::Glow));
    line.SetPoint(0, {-4, 0, 0});
    line.SetPoint(1, {4, 0, 0});
    Add(Cube, Red, {9, 0, 0}, Vector3::One());
    // Above the camera, which stands at 30 and looks down, and so behind it.
    Add(Cube, Red, {0, 40, 0}, Vector3::One());
    Add(Cube, Red, {}, Vector3::One()).SetSharedMaterials({});
    Add(Cube, Red, {6.4f, 0, 0}, Vector3::One()); // its middle is outside
    Draw();
    // The width shrinks from 2 to 0 over 8 units. At x = -3 it is 1.75, which covers 0.7 to the
    // side; at x = 3 it is 0.25, which does not.
    EXPECT_THAT(At({-3, 0, 0.7f}), Shows(Color::White()));
    EXPECT_THAT(At({3, 0, 0.7f}), Shows(Color::Black()));
    // What is left is the cube at 6.4, which reaches into view from 5.9 on. The others are out of
    // sight or have no material.
    EXPECT_EQ(WorldViews::SeenBy(camera).batches.size(), 1u);
}

TEST_F(WorldDrawingTests, TheUiShowsOffScreenImagesAndItsOwnRenderersInOrder)
{
    SceneObject& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>().Object();
    const auto addImage = [&](Color color, Vector2 size) {
        Image& image = SceneObject::Create("Image", &canvas).AddComponent<Image>();
        image.SetColor(color);
        image.GetRect().SetSize(size);
    };
    addImage(Blue, {720, 1280});
    CameraImage& portrait = SceneObject::Create("Portrait", &canvas).AddComponent<CameraImage>();
    portrait.GetRect().SetSize({600, 600});
    portrait.SetImage(std::make_shared<OffScreenImage>(Vector2Int{1024, 1024}));
    Camera& second = SceneObject::Create("Camera", &canvas).AddComponent<Camera>();
    second.SetTarget(portrait.GetImage());
    // The parent is set without keeping the place in the world, so the position counts from the
    // second camera: 10 ahead of it and a little up.
    Add(Cube, {1, 0, 0, 0.5f}, {0, 2.5f, 10}, Vector3::One()).Object().SetParent(&second.Object(), false);
    // Lies between the portrait and the last image among the children, and has to be drawn in that
    // order, over the one and under the other.
    Add(Cube, Green, {}, Vector3::One() * 100).Object().SetParent(&canvas, false);
    addImage(Red, {20, 20});
    Draw();
    // The two points lie 206 above and below the middle of the portrait. The red cube shows in the
    // upper one alone, so the image is upright, and where it is empty the blue behind it shows.
    EXPECT_THAT(AtPixel(360, 846), Shows(Color{0.5f, 0, 0.5f}));
    EXPECT_THAT(AtPixel(360, 434), Shows(Blue));
    EXPECT_THAT(AtPixel(400, 640), Shows(Green));
    EXPECT_THAT(AtPixel(360, 640), Shows(Red));

    // Once its image is released, the portrait draws nothing, and the blue behind it is seen.
    portrait.GetImage()->Release();
    Draw();
    EXPECT_THAT(AtPixel(360, 846), Shows(Blue));
}

}
