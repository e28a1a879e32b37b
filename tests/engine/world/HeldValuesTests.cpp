/*
 * Checks values that cameras, renderers and particle systems hold between frames, without a
 * picture being drawn. Cameras are asked where points of the world fall on the screen, renderers
 * which material is shared and which is their own, and particle systems whether they play, live or
 * have ended. Time passes only through the manual clock, whose frames last 0.02 s, and the
 * particle tests count on that length.
 */
#include "engine/formats/Json.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/Camera.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "support/ManualClock.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class HeldValuesTests : public testing::Test
{
protected:
    static ParticleSystem& Particles(std::string_view fields)
    {
        SceneObject& object = SceneObject::Create("Particles");
        // Kept inactive until its fields are read, because activation starts the system; it would
        // otherwise begin with default values.
        object.SetActive(false);
        ParticleSystem& system = object.AddComponent<ParticleSystem>();
        ReadJson(fields, system.Type(), &system);
        object.SetActive(true);
        return system;
    }
    static int Shown(const ParticleSystem& system)
    {
        int count = 0;
        system.ForEachParticle([&count](const ParticleSystem::Particle&) { ++count; });
        return count;
    }

    ManualClock clock;
};

TEST_F(HeldValuesTests, TheMainCameraProjectsWithoutADisplay)
{
    EXPECT_EQ(Camera::Main(), nullptr);
    SceneObject::Create("Portrait")
        .AddComponent<Camera>()
        .SetTarget(std::make_shared<OffScreenImage>(Vector2Int{64, 64}));
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    SceneObject::Create("Later").AddComponent<Camera>();
    // A camera with a target of its own is passed over, and one that is added later does not take
    // the place of the first.
    ASSERT_EQ(Camera::Main(), &camera);
    camera.GetTransform().SetPosition({0, 12, -12});
    camera.GetTransform().SetEulerAngles({45, 0, 0});

    // Looking down at 45 degrees from (0, 12, -12), the camera has the origin in the middle of its
    // view, at a depth of 12 * sqrt(2) = 16.97.
    EXPECT_LT(Distance(camera.WorldToScreen({0, 0, 0}), {360, 640, 16.97f}), 0.01f);
    EXPECT_LT(Distance(camera.WorldToScreen({3, 0, 0}), {670.8f, 640, 16.97f}), 0.1f);
    const Vector3 behind = camera.WorldToViewport({1, 0, -25});
    // The offset from the camera is (1, -12, -13). Along the view direction that is (12 - 13) *
    // 0.707 = -0.71, and negative means behind.
    EXPECT_NEAR(behind.z, -0.71f, 0.01f);
    EXPECT_LT(behind.x, 0.5f); // mirrored: it lies to the right and below
    EXPECT_GT(behind.y, 0.5f);
}

TEST_F(HeldValuesTests, RenderersShareAMaterialUntilOneAsksForItsOwn)
{
    const auto shared = std::make_shared<const Material>("Skin", EPass::Solid,
                                                         std::vector<Material::Property>{{"_DissolveValue", 0.0f}});
    auto& first = SceneObject::Create("First").AddComponent<MeshRenderer>();
    EXPECT_EQ(first.OwnMaterial(), nullptr);
    first.SetSharedMaterial(shared);
    const std::shared_ptr<Material> own = first.OwnMaterial();
    EXPECT_EQ(own->Look().color.a, 1);
    own->SetFloat("_DissolveValue", 0.25f);
    own->SetFloat("_RimMin", 1);
    // The renderer now shows its own copy, and a dissolve of 0.25 leaves an alpha of 0.75.
    EXPECT_EQ(first.SharedMaterial()->Look().color.a, 0.75f);
    // Setting a property that the material was not made with does not add it.
    EXPECT_FALSE(own->HasProperty("_RimMin"));
    EXPECT_EQ(shared->GetFloat("_DissolveValue"), 0);

    // Replaced for a while, as by stone.
    first.SetSharedMaterial(shared);
    first.SetSharedMaterial(own);
    // The renderer knows its own material when it is put back, and does not copy it again.
    EXPECT_EQ(first.OwnMaterial(), own);
    // A clone must get a copy, or changing one object would change the other.
    EXPECT_NE(first.Object().Clone().GetComponent<Renderer>()->OwnMaterial(), own);
}

TEST_F(HeldValuesTests, ParticlesLiveOnAfterTheirSystemHasEmitted)
{
    ParticleSystem& system = Particles(R"({"duration": 1, "life": 0.5, "count": 10, "burst": false})");
    system.SetSpeed(2);
    // Ten particles over one second are born 0.1 apart, and the last lives from 0.9 to 1.4.
    clock.RunFrames(30); // 1.2 s at that speed; the last was born at 0.9
    EXPECT_TRUE(system.IsPlaying());
    EXPECT_GT(Shown(system), 0);
    system.Pause();
    clock.RunFrames(30);
    EXPECT_TRUE(system.IsAlive());
    EXPECT_FALSE(system.IsPlaying());
    system.Play();
    clock.RunFrames(8);
    // The pause did not age them: 1.2 + 8 * 0.04 = 1.52, which is past 1.4.
    EXPECT_FALSE(system.IsAlive());
    EXPECT_EQ(Shown(system), 0);
    system.Play();
    EXPECT_EQ(system.GetTime(), 0);
    EXPECT_TRUE(system.IsPlaying());
}

TEST_F(HeldValuesTests, ALoopEndsOnlyWhenItIsStoppedOrHidden)
{
    ParticleSystem& system = Particles(R"({"duration": 0.2, "life": 0.3, "looping": true, "burst": false})");
    clock.RunFrames(100);
    system.StopEmitting();
    clock.RunFrames(10);
    // 0.2 s after the stop, the youngest particles still have some of their 0.3 s left. Six more
    // frames make 0.32, and the last is gone.
    EXPECT_TRUE(system.IsAlive());
    EXPECT_FALSE(system.IsPlaying());
    clock.RunFrames(6);
    EXPECT_FALSE(system.IsAlive());
    system.Play();
    system.Object().SetActive(false);
    // Hiding ends the system at once, without letting the particles live out their time.
    EXPECT_FALSE(system.IsAlive());
    system.Play(); // as an effect does with the systems that a low quality hides
    EXPECT_FALSE(system.IsAlive());
}

}
