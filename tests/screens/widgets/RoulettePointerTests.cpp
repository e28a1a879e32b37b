/*
 * Tests the pointer of a roulette first with single contacts made by hand and then against a real
 * wheel with pins. A contact turns the pointer's target away and the pointer swings back by
 * itself, so the angle is read after set amounts of time. The second test turns the wheel frame by
 * frame along the configured curve and counts one sound for each pin that passes.
 */
#include "engine/assets/Theme.h"
#include "engine/scene/Template.h"
#include "lobby/core/controller/LobbyTest.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/RecordedSounds.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/roulette/RouletteConfig.h"
#include "screens/widgets/roulette/RoulettePointer.h"
#include "support/ScreenParts.h"

namespace {

float AngleOf(engine::SceneObject& pointer)
{
    // Brings the angle into the range of -180 to 180, so that a turn to the other side, read as
    // 350.5, becomes -9.5.
    return std::remainder(PartOf(pointer, "Target").GetTransform().EulerAngles().z, 360.f);
}

using RoulettePointerTest = WidgetTest;

TEST_F(RoulettePointerTest, AKickGoesAwayFromThePinUnlessItsDirectionIsFixed)
{
    struct Case
    {
        // Where the contact lies, as a distance from the pointer along x.
        float side;
        float speed;
        bool isFixed;
        float degrees; // after a hundredth of a second
    };
    // A pin on the left kicks to positive angles and one on the right to negative ones. With a
    // fixed direction the left pin gives -9.5 as well. A speed of 900 is held at 45 degrees.
    for (const Case& hit :
         {Case{-5, 0.2f, false, 2.375f}, {5, 2, false, -9.5f}, {-5, 2, true, -9.5f}, {-5, 900, false, 45}}) {
        // The pointer uses the collider on its own object, while the child named Target is the
        // part that turns.
        auto& pointer =
            Add<RoulettePointer>(R"({"Free": "", "view": "RoulettePointer", "children": [{"Free": "Target"}],
            "components": [{"engine.BoxCollider2D": {}}, {"RoulettePointer": {"PointerCollider": "."}}]})");
        clock.RunFrame();
        pointer.SetFixedDirection(hit.isFixed);
        const float x = pointer.GetTransform().Position().x;
        pointer.OnContact({*pointer.GetComponent<engine::BoxCollider2D>(), {}, {}, {x + hit.side, 0}, {0, hit.speed}});
        clock.RunFrame(0.01);
        EXPECT_NEAR(AngleOf(pointer.Object()), hit.degrees, 0.01);
    }
}

using RouletteSpinTest = LobbyTest;

TEST_F(RouletteSpinTest, ThePinsOfASpinningWheelMakeItTickAndItComesToRest)
{
    lobby.Start();
    const auto config =
        Tarnwick::ResourceHandler::Instance()->Constants().FindConstants<RouletteConfig>("RouletteConfig");
    // Asserted, since everything below reads the configuration.
    ASSERT_NE(config, nullptr);
    EXPECT_NE(config->ColorOf(1), engine::Color::White());
    // An index without a colour of its own gives white.
    EXPECT_EQ(config->ColorOf(99), engine::Color::White());

    constexpr int Pins = 8;
    std::string pins;
    for (int pin = 0; pin < Pins; ++pin) {
        // The pins stand 45 degrees apart, from 22.5 to 337.5, so none is under the pointer at the
        // start. Turning the parent carries each picture, 270 units out, to its place on the rim.
        pins += R"(, {"Free": "", "rotation": [0, 0, )" + std::to_string(22.5 + pin * 360 / Pins) + R"(], "children": [
            {"FreePicture": "", "sprite": "Theme:Dot", "extent": [24, 24], "offset": [0, 270],
             "components": [{"engine.CircleCollider2D": {"radius": 10, "measuresSpeed": true}}]}]})";
    }
    engine::SceneObject& screen =
        engine::Template(R"({"Screen": "", "order": 30, "over": [{"Free": "Wheel", "children": [
        {"FreePicture": "", "sprite": "OnGameCoreEvolve:core_socket", "extent": [600, 600]})" +
                             pins + R"(]}, {"RoulettePointer": "Pointer", "offset": [0, 335]}]})",
                         "Test", engine::LoadPartOrTemplate)
            .Instantiate();
    engine::SceneObject& pointer = PartOf(screen, "Pointer");
    lobby.RunFrames(2);

    RecordedSounds sounds;
    // With one direction for all kicks the angles are negative, so the smallest one is the widest
    // swing.
    pointer.GetComponent<RoulettePointer>()->SetFixedDirection(true);
    pointer.GetComponent<RoulettePointer>()->SetCollider(true);
    const int turns = config->SpinDuration * config->SpinRotateSpeed;
    const int frames = config->SpinDuration * 60;
    float widest = 0;
    for (int frame = 1; frame <= frames; ++frame) {
        // The curve gives the share of the whole spin, not a speed, so the wheel's angle is set
        // outright in each frame, before physics sees it.
        const float share = config->SpinCurve.Evaluate(static_cast<float>(frame) / static_cast<float>(frames));
        PartOf(screen, "Wheel").GetTransform().SetEulerAngles({0, 0, share * 360 * static_cast<float>(turns)});
        lobby.RunFrames();
        widest = std::min(widest, AngleOf(pointer));
        if (frame == frames * 2 / 3)
            lobby.TakePicture("widgets/roulette-pointer");
    }
    // Without its collider the pointer gets no more kicks and can settle.
    pointer.GetComponent<RoulettePointer>()->SetCollider(false);
    EXPECT_THAT(sounds.played, testing::Each("se_ui_roulette_start_1time"));
    // The count matters because the check on the names would also pass for an empty list. One full
    // turn brings 8 pins past the pointer.
    EXPECT_EQ(std::ssize(sounds.played), turns * Pins);
    EXPECT_NEAR(widest, -35, 0.01);
    // Two seconds without contacts are enough for the pointer to return to its middle.
    lobby.RunSeconds(2);
    EXPECT_NEAR(AngleOf(pointer), 0, 0.1);
}

}
