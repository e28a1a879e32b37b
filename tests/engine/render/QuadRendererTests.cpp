/*
 * Draws quads and text through a QuadRenderer of 360 x 640 pixels, reads the picture back and
 * checks single pixels. The fixture sets the screen to the same size before each test. A test
 * fills the shared list, calls Draw, which renders it and keeps the captured frame, and then asks
 * At for colours by logical position. Since list and frame last for the whole test, a second scene
 * needs the list cleared, and At answers for the last Draw alone.
 */
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "support/SampleAssets.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr Color Red{1, 0, 0, 1};
constexpr Color Blue{0, 0, 1, 1};

// A screen of 720 x 1280 logical pixels, drawn at half the resolution.
class QuadRendererTests : public testing::Test
{
protected:
    QuadRendererTests()
    {
        ResetGlobals();
        Screen::SetWindow({360, 640});
    }

    // Corners run from the lower left by way of the upper left to the lower right. The second
    // coordinate of the picture is 1 at the bottom edge and 0 at the top, because logical y grows
    // upwards while the rows of a picture run downwards.
    static DrawQuad Quad(Rect area, Color color, std::shared_ptr<const Picture> picture = nullptr)
    {
        return {{{{{area.x, area.y}, {0, 1}},
                  {{area.x, area.YMax()}, {0, 0}},
                  {{area.XMax(), area.YMax()}, {1, 0}},
                  {{area.XMax(), area.y}, {1, 1}}}},
                std::move(picture),
                color};
    }

    // Has to come before At, which reads the frame captured here.
    void Draw()
    {
        renderer.Draw(list);
        frame = renderer.Capture();
    }
    // By a point on the logical screen.
    std::vector<int> At(float x, float y) const
    {
        // Two logical pixels make one real one, and y is turned round because the first row is the
        // top one. The point (150, 250) is column 75 and row 515. A y of 0 would give row 640, one
        // past the last.
        const auto column = static_cast<std::size_t>(x / 2);
        const auto row = static_cast<std::size_t>((1280 - y) / 2);
        const auto pixel = frame.pixels.begin() + static_cast<std::ptrdiff_t>((row * 360 + column) * 4);
        return {pixel[0], pixel[1], pixel[2]};
    }

    QuadRenderer renderer{Vector2Int{360, 640}};
    DrawList list;
    Picture frame;
};

TEST_F(QuadRendererTests, QuadsLieOverEachOtherWithinTheirClipAreas)
{
    // Before the first Draw there is no frame to capture.
    EXPECT_THROW(renderer.Capture(), Error);
    list.Add(Quad({100, 100, 200, 200}, Red));
    list.PushClip({0, 0, 200, 1280});
    // Half transparent blue over red leaves about 127 of each where the two overlap. The clip ends
    // at x = 200, so the right half of this quad is cut away: (250, 250) stays red and (250, 350),
    // where nothing else lies, stays black.
    list.Add(Quad({100, 200, 200, 200}, {0, 0, 1, 0.5f}));
    list.PopClip();
    list.Add(Quad({600, 1180, 120, 100}, Blue));
    Draw();
    EXPECT_EQ(frame.width, 360);
    EXPECT_EQ(frame.height, 640);
    EXPECT_THAT(At(150, 150), ElementsAre(255, 0, 0));
    EXPECT_THAT(At(150, 250), ElementsAre(testing::AllOf(testing::Ge(126), testing::Le(129)), 0,
                                          testing::AllOf(testing::Ge(126), testing::Le(129))));
    EXPECT_THAT(At(250, 250), ElementsAre(255, 0, 0)); // clipped
    EXPECT_THAT(At(250, 350), ElementsAre(0, 0, 0));
    EXPECT_THAT(At(710, 1270), ElementsAre(0, 0, 255));
    EXPECT_THAT(At(90, 150), ElementsAre(0, 0, 0));

    // An empty list still has to wipe what the last frame showed.
    list.Clear();
    Draw();
    EXPECT_THAT(At(150, 150), ElementsAre(0, 0, 0));
}

TEST_F(QuadRendererTests, PicturesStandUprightAndAreTinted)
{
    // White above, green below.
    const auto picture = std::make_shared<Picture>(
        Picture{2, 2, {255, 255, 255, 255, 255, 255, 255, 255, 0, 255, 0, 255, 0, 255, 0, 255}});
    list.Add(Quad({100, 100, 100, 100}, Color::White(), picture));
    // The tint multiplies each channel: white becomes red, and green, which has no red in it,
    // becomes black.
    list.Add(Quad({300, 100, 100, 100}, Red, picture));
    Draw();
    EXPECT_THAT(At(150, 195), ElementsAre(255, 255, 255));
    EXPECT_THAT(At(150, 105), ElementsAre(0, 255, 0));
    EXPECT_THAT(At(350, 195), ElementsAre(255, 0, 0));
    EXPECT_THAT(At(350, 105), ElementsAre(0, 0, 0));
}

TEST_F(QuadRendererTests, APictureShownInSmallIsTheMeanOfItsPixels)
{
    // Stripes of white and black.
    const auto picture = std::make_shared<Picture>(Picture{128, 128, {}});
    // Rows are 128 pixels wide, an even number, so the parity of the running index is that of the
    // column and the stripes stand vertically. Alpha gets the same value as the colours.
    for (int pixel = 0; pixel < 128 * 128; ++pixel)
        picture->pixels.insert(picture->pixels.end(), 4, pixel % 2 == 0 ? 255 : 0);
    // On the real screen the quads are 16, 28 and 36 pixels wide, so 8, about 4.6 and about 3.6
    // picture pixels fall on each. Picking single pixels would give 0 or 255, where the mean is
    // near 128.
    for (const float size : {32.0f, 56.0f, 72.0f}) { // logical pixels, of which two make one
        list.Clear();
        DrawQuad quad = Quad({100, 100, size, size}, Color::White(), picture);
        // Picture pixels for each logical pixel, 4 at a size of 32.
        quad.density = 128 / size;
        list.Add(quad);
        Draw();
        // Five neighbouring columns, all within the smallest quad, which ends at 132.
        for (float x = 110; x < 120; x += 2)
            EXPECT_NEAR(At(x, 116)[0], 128, 3) << size;
    }
}

TEST_F(QuadRendererTests, TextFillsTheRoomThatItMeasures)
{
    const TemporaryDevice device;
    const auto font = LoadRealFont(device);
    // Draws the text alone and returns the box round its bright pixels. The scan visits odd
    // coordinates two apart, which are the centres of the real pixels, so the box runs from centre
    // to centre and is up to a pixel narrower on each side than the shape.
    const auto boundsOf = [&](DrawText text) {
        list.Clear();
        list.Add(std::move(text));
        Draw();
        // Starts at the far corner, so that the first bright pixel replaces it.
        Vector2 min{720, 1280};
        Vector2 max;
        for (float y = 1; y < 1280; y += 2) {
            for (float x = 1; x < 720; x += 2) {
                if (At(x, y)[0] > 128) {
                    min = {std::min(min.x, x), std::min(min.y, y)};
                    max = {std::max(max.x, x), std::max(max.y, y)};
                }
            }
        }
        return Rect{min.x, min.y, max.x - min.x, max.y - min.y};
    };

    const DrawText plain{"HIH", font, 100, false, Color::White(), {200, 600}};
    const float width = font->Width("HIH", 100, false);
    const Rect upright = boundsOf(plain);
    EXPECT_NEAR(upright.x, 208, 5); // with the room beside the strokes
    EXPECT_NEAR(upright.width, width - 20, 8);
    EXPECT_NEAR(upright.y, 600, 3);
    EXPECT_NEAR(upright.height, 71, 4); // capitals

    DrawText outlined = plain;
    // Logical pixels: the box has to grow by 8 on each of its four sides.
    outlined.outline = 8;
    const Rect around = boundsOf(outlined);
    EXPECT_NEAR(around.x, upright.x - 8, 2);
    EXPECT_NEAR(around.XMax(), upright.XMax() + 8, 2);
    EXPECT_NEAR(around.y, upright.y - 8, 2);
    EXPECT_NEAR(around.YMax(), upright.YMax() + 8, 2);

    DrawText turned = plain; // upwards, and twice as large
    // The direction of writing now points up the screen and the tops of the letters point left,
    // both at double length. Width and height therefore change places, the baseline becomes the
    // right edge at x = 200, and the gap before the first stroke, about 8, becomes about 16 above
    // y = 600.
    turned.right = {0, 2};
    turned.up = {-2, 0};
    const Rect bounds = boundsOf(turned);
    EXPECT_NEAR(bounds.height, upright.width * 2, 8);
    EXPECT_NEAR(bounds.width, upright.height * 2, 8);
    EXPECT_NEAR(bounds.XMax(), 200, 5);
    EXPECT_NEAR(bounds.y, 600 + (upright.x - 200) * 2, 6);
}

}
