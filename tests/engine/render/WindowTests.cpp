/*
 * Opens a window on a simulated window system, feeds it events and checks what the engine makes of
 * them, from input and focus to the pixels shown. Events are queued by WindowSystem and take
 * effect when the clock runs a frame, so most tests send first, run a frame and then look. The
 * later tests draw lists through the renderer and compare frames or count them. They guard the
 * shortcuts of drawing: an unchanged frame is skipped, and a changed one must look just as if it
 * had been drawn afresh.
 */
#include "engine/Application.h"
#include "engine/Device.h"
#include "engine/render/Input.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/render/Window.h"
#include "engine/world/Mesh.h"
#include "support/ManualClock.h"
#include "support/SampleAssets.h"
#include "support/WindowSystem.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class WindowTests : public testing::Test
{
protected:
    WindowTests()
    {
        // Runs after all members are built, since the window needs the simulated system. The frame
        // that follows takes in what opening it has caused.
        EXPECT_TRUE(Window::Open("Test", {360, 640}));
        clock.RunFrame();
    }

    // Of the present frame.
    static std::string Texts()
    {
        // Typed and pasted text arrive as the same kind of event, so both are joined here in the
        // order of their arrival.
        std::string texts;
        for (const InputEvent& event : Input::Events()) {
            if (const auto* text = std::get_if<TextEvent>(&event))
                texts += text->text;
        }
        return texts;
    }

    ManualClock clock;
    WindowSystem system; // before the window
};

TEST_F(WindowTests, FingersAndMouseArriveOnTheLogicalScreen)
{
    // Fingers come as fractions of the window with y downwards. Here x is 0.5 * 720 = 360 and y is
    // (1 - 0.25) * 1280 = 960.
    WindowSystem::Finger(EPointerAction::Down, 7001, {0.5f, 0.25f});
    WindowSystem::Finger(EPointerAction::Down, 42, {0, 1});
    // The mouse comes in window pixels: 36 * 2 = 72 across, and 1280 - 64 * 2 = 1152 up.
    WindowSystem::Mouse(EPointerAction::Down, 36, 64);
    clock.RunFrame();
    ASSERT_EQ(Input::Pointers().size(), 3u);
    // The system's own finger numbers, 7001 and 42, are replaced by small ones, given in the order
    // of touching.
    EXPECT_EQ(Input::Pointers()[0].id, 1);
    EXPECT_EQ(Input::Pointers()[0].position, (Vector2{360, 960}));
    EXPECT_EQ(Input::Pointers()[1].id, 2);
    EXPECT_EQ(Input::Pointers()[1].position, (Vector2{0, 0}));
    EXPECT_EQ(Input::Pointers()[2].id, MousePointer);
    EXPECT_EQ(Input::Pointers()[2].position, (Vector2{72, 1152}));

    // The finger is still listed in the frame of its release. Its number can be given away from
    // the next frame on, which is why the new finger gets 1 although 2 is still down.
    WindowSystem::Finger(EPointerAction::Up, 7001, {0.5f, 0.5f});
    clock.RunFrame();
    EXPECT_TRUE(Input::Pointers()[0].wasReleased);
    WindowSystem::Finger(EPointerAction::Down, 7002, {0.5f, 0.5f});
    clock.RunFrame();
    EXPECT_EQ(Input::Pointers().back().id, 1); // free again
}

TEST_F(WindowTests, KeysTextWheelAndPastingArrive)
{
    Device::SetClipboard("붙임");
    WindowSystem::Key('b', true);
    WindowSystem::Type("b");
    // With Control held, V puts the clipboard among the text events, after the typed b.
    WindowSystem::Key('v', true, true);
    // A letter that is not Latin has no key of its own here, so the key is named by its place on
    // the keyboard, W.
    WindowSystem::Key(U'ц', true, false, 'w');
    WindowSystem::Wheel(-2);
    clock.RunFrame();
    EXPECT_TRUE(Input::Key(EKey::W).isHeld) << "by its place";
    EXPECT_TRUE(Input::Key(EKey::B).wentDown);
    EXPECT_TRUE(Input::Key(EKey::V).isHeld);
    EXPECT_EQ(Texts(), "b붙임");
    // The wheel was turned last, so its event is the last of the frame.
    const auto* wheel = std::get_if<WheelEvent>(&Input::Events().back());
    ASSERT_NE(wheel, nullptr);
    EXPECT_EQ(wheel->steps, (Vector2{0, -2}));
}

TEST_F(WindowTests, AKeyGoesUpAsWhatWentDownAlsoInAnotherLayout)
{
    WindowSystem::Key('q', true);
    WindowSystem::Key('w', true);
    clock.RunFrame();
    // The same physical key now reports another letter, as after a change of layout. Its release
    // must end Q, which it pressed; going by the new letter would leave Q held for good. Pressed
    // again, it counts as A.
    WindowSystem::Key('a', false, false, 'q');
    clock.RunFrame();
    EXPECT_FALSE(Input::Key(EKey::Q).isHeld);
    EXPECT_TRUE(Input::Key(EKey::W).isHeld);
    WindowSystem::Key('a', true, false, 'q');
    clock.RunFrame();
    EXPECT_TRUE(Input::Key(EKey::A).isHeld);
}

TEST_F(WindowTests, AKeyWithControlTypesNothing)
{
    WindowSystem::Key(U'ф', true, true, 'a');
    // Belongs to the key just pressed with Control, so it is dropped. The next text comes after
    // that key has gone up and is kept.
    WindowSystem::Type("ф");
    WindowSystem::Key(U'ф', false, true, 'a');
    WindowSystem::Type("你"); // from an input method, which keeps its keys
    constexpr char32_t ControlKey = 0x400000E0;
    // Control itself goes down, which must not count as a shortcut that swallows the text after
    // it.
    WindowSystem::Key(ControlKey, true, true);
    WindowSystem::Type("好"); // switched off with Control and Space, it commits what it had
    WindowSystem::Key(U'я', true, false, 'z');
    WindowSystem::Type("я");
    clock.RunFrame();
    EXPECT_EQ(Texts(), "你好я");
}

TEST_F(WindowTests, SizeFocusPauseAndQuitReachTheApplication)
{
    WindowSystem::Resize(500, 500);
    WindowSystem::Change(WindowSystem::EWindowChange::FocusLost);
    clock.RunFrame();
    // The logical screen takes the shape of the window: a square one is 720 x 720, where 360 x 640
    // gave 720 x 1280.
    EXPECT_EQ(Screen::Size(), (Vector2{720, 720}));
    EXPECT_FALSE(Application::IsFocused());

    WindowSystem::Change(WindowSystem::EWindowChange::Minimised);
    clock.RunFrame();
    EXPECT_TRUE(Application::IsPaused());
    WindowSystem::Change(WindowSystem::EWindowChange::Restored);
    clock.RunFrame();
    EXPECT_FALSE(Application::IsPaused());

    WindowSystem::Close();
    clock.RunFrame();
    EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(WindowTests, FullScreenStaysAsThePlayerHasItUntilTheProgramWantsAnother)
{
    // First the player switches the window, then the program asks for a mode. The calls build on
    // one another, because what counts is whether the program's wish differs from its previous
    // one.
    const auto isFullAfter = [](bool chosen, bool wanted) {
        WindowSystem::SetFullScreen(chosen);
        Device::SetResolution(480, 853, wanted);
        return WindowSystem::IsFullScreen();
    };
    // The program asks for a window, as it has from the start, so the player's full screen stays.
    EXPECT_TRUE(isFullAfter(true, false));
    // The wish changes from window to full screen and is carried out. In the next call it is the
    // same again, so the player's return to a window stands.
    EXPECT_TRUE(isFullAfter(false, true));
    EXPECT_FALSE(isFullAfter(false, true));
}

TEST_F(WindowTests, AFrameLikeTheLastIsDrawnOnlyWhenTheWindowNeedsIt)
{
    auto& renderer = dynamic_cast<QuadRenderer&>(IRenderer::Instance());
    DrawList list;
    // Runs a frame first, so that events of the window reach the renderer before it decides
    // whether to draw. The counter tells whether a frame was really shown.
    const auto isShown = [&] {
        const std::int64_t before = renderer.FramesShown();
        clock.RunFrame();
        renderer.Draw(list);
        return renderer.FramesShown() > before;
    };
    EXPECT_TRUE(isShown());
    EXPECT_FALSE(isShown());
    // Begins at x = 720, just past the right edge, so the list differs but the picture does not.
    list.Add(DrawQuad{{{{{720, 0}, {}}, {{720, 9}, {}}, {{729, 9}, {}}, {{729, 0}, {}}}}});
    EXPECT_FALSE(isShown()); // beside the screen
    list.Add(DrawQuad{{{{{0, 0}, {}}, {{0, 9}, {}}, {{9, 9}, {}}, {{9, 0}, {}}}}});
    EXPECT_TRUE(isShown());
    // The list is unchanged, but the system may have lost what the window showed.
    WindowSystem::Change(WindowSystem::EWindowChange::Uncovered);
    EXPECT_TRUE(isShown());
    WindowSystem::Resize(180, 320); // the logical screen stays
    EXPECT_TRUE(isShown());
    EXPECT_FALSE(isShown());
}

TEST_F(WindowTests, WhatHasChangedIsDrawnIntoTheLastFrame)
{
    // The lean moves the upper corners sideways, which gives slanted edges that cover pixels only
    // in part.
    const auto quad = [](Rect area, Color color, float lean = 0) {
        return DrawQuad{{{{{area.x, area.y}, {}},
                          {{area.x + lean, area.YMax()}, {}},
                          {{area.XMax() + lean, area.YMax()}, {}},
                          {{area.XMax(), area.y}, {}}}},
                        nullptr,
                        color};
    };
    const auto mesh = std::make_shared<Mesh>(
        "Flag", std::vector{Triangle{{Vector3{0, 0, 0}, {0, 1, 0}, {1, 0, 0}}, Color::White(), 1}});
    // The lens reaches 0.5 to each side at a distance of 1, so 1.5 at the distance of 3 used here.
    // The triangle spans x to x + 1: at 1 a part of it is in sight, at 2.1 none.
    const auto image = [&mesh](float x) {
        return DrawImage{{.lens = View::Lens{{}, {0.5f, 0.5f}, 0.1f, 10},
                          .batches = {{{mesh.get()}, mesh, {{{.origin = {x, 0, 3}}, Color::White()}}}}},
                         {20, 20},
                         {{{100, 600}, {100, 800}, {300, 800}, {300, 600}}},
                         Color::White()};
    };
    const TemporaryDevice device;
    const auto font = LoadRealFont(device);

    // Something moves, grows, comes, goes, is cut off, lies behind or far outside.
    for (int step = 0; step < 12; ++step) {
        const auto moved = static_cast<float>(step);
        DrawList list;
        list.Add(quad({0, 0, 720, 1280}, Color::Black()));
        // Moves by fractions of a pixel, so its edges fall differently on the pixels at each step,
        // and what it leaves behind has to be cleared exactly.
        list.Add(quad({20.3f + moved * 3.7f, 100, 50, 80}, {1, 0, 0, 0.5f}, moved * 2));
        // Present in steps 1, 4, 7 and 10 only. The green quad after it lies on top and has to
        // survive its coming and going.
        if (step % 3 == 1)
            list.Add(quad({300, 300, 200, 200}, {0, 0.5f, 1, 1}));
        list.Add(quad({310, 310 + moved, 20, 20}, {0, 1, 0, 1}));
        list.PushClip({500, 500, 100, 100 + moved * 5});
        list.Add(quad({450, 450, 200, 300}, {1, 1, 0, 0.5f}));
        list.PopClip();
        // The number runs from 9 to 20, so the text gains a digit at step 1 and changes at every
        // step.
        list.Add(DrawText{
            std::to_string(9 + step) + "j", font, 40, false, Color::White(), {80, 900}, {1, 0.1f}, {-0.1f, 1}, 3});
        list.Add(image(step % 4 * 0.2f - 0.5f));
        list.Add(quad({2000 + moved, 0, 50, 50}, Color::White()));

        // Drawn with the last frame as a base and then, after Invalidate, from nothing. Both must
        // agree in every byte, or some change was missed.
        IRenderer::Instance().Draw(list);
        const std::vector<std::uint8_t> shown = WindowSystem::Pixels();
        IRenderer::Instance().Invalidate();
        IRenderer::Instance().Draw(list);
        EXPECT_TRUE(shown == WindowSystem::Pixels()) << step;
    }

    // What has left an image at its edge has left the screen.
    IRenderer::Instance().Draw({});
    const std::vector<std::uint8_t> empty = WindowSystem::Pixels();
    // The order matters: the second image must also remove the triangle that the first one showed,
    // leaving the same pixels as the empty list.
    for (const bool isInSight : {true, false}) {
        DrawList list;
        list.Add(image(isInSight ? 1 : 2.1f));
        IRenderer::Instance().Draw(list);
        EXPECT_EQ(empty != WindowSystem::Pixels(), isInSight);
    }
}

TEST_F(WindowTests, RequestedResolutionIsTheWorldsAlone)
{
    // Below the UI, above the world: white from the window's column 181 on, which begins between two of its pixels.
    View world{.lens = View::Lens{{}, {1, 640.0f / 360}, 0.1f, 10}};
    // One triangle, large enough to fill everything to the right of its edge. The lens spans 180
    // window pixels from the centre to the side, so 1/180 is one pixel right of the centre, column
    // 181.
    for (const Vector2 corner : {Vector2{1.0f / 180, -99}, {1.0f / 180, 99}, {99, 0}})
        world.bands.push_back({{corner.x, corner.y, 1}, Color::White()});
    DrawList list;
    list.Add(world);
    // The UI covers the lower half, rows 320 to 639, with its own edge at 362 / 2 = 181, the same
    // column as that of the world.
    list.Add(DrawQuad{{{{{0, 0}, {}}, {{0, 640}, {}}, {{720, 640}, {}}, {{720, 0}, {}}}}, nullptr, Color::Black()});
    list.Add(DrawQuad{{{{{362, 0}, {}}, {{362, 640}, {}}, {{720, 640}, {}}, {{720, 0}, {}}}}, nullptr, Color::White()});
    list.Add(View{.lens = world.lens}); // what stands before the UI: nobody
    const auto areSharp = [&list] {
        IRenderer::Instance().Draw(list);
        const Picture picture = IRenderer::Instance().Capture();
        EXPECT_EQ(picture.width, 360);
        const auto isSharp = [&picture](int row) {
            // Four bytes a pixel: edge[0] is the red of column 180 and edge[4] that of column 181.
            // Row 100 shows the world and row 500 the UI.
            const std::uint8_t* edge = &picture.pixels[std::size_t{4} * (row * 360 + 180)];
            return edge[0] == 0 && edge[4] == 255;
        };
        return std::pair(isSharp(100), isSharp(500));
    };
    EXPECT_EQ(areSharp(), std::pair(true, true));
    // At half the width the world's edge falls at 90.5, inside a pixel, and blurs when enlarged.
    // The UI is drawn at the window's resolution and stays sharp.
    Device::SetResolution(180, 320, false);
    EXPECT_EQ(areSharp(), std::pair(false, true));
    Device::SetResolution(1080, 1920, false);
    EXPECT_EQ(areSharp(), std::pair(true, true));
    clock.RunFrame();
    EXPECT_EQ(Screen::Size(), (Vector2{720, 1280}));
}

}
