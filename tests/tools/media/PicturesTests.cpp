/*
 * Draws small sources with media::DrawPictures in the content folder of a temporary device and
 * checks the pixels, what a second call draws again and how a broken source is reported. The
 * fixture resets the globals and copies only two shipped files, so each test writes the atlases
 * and pictures it needs. To look at sprites, a test must draw first, then build the content, then
 * load the atlas.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentBuild.h"
#include "engine/render/Sprite.h"
#include "media/Pictures.h"
#include "support/Folders.h"
#include "support/TemporaryDevice.h"

#include <gmock/gmock.h>

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

class Pictures : public testing::Test
{
protected:
    Pictures()
    {
        engine::ResetGlobals();
        device.Use();
        for (const char* file : {"assets.json", "pictures/shared/definitions.svg"})
            device.WriteContent(file, engine::ReadTextFile(ContentFolder() / file));
    }

    int Draw() const { return media::DrawPictures(device.ContentFolder()); }

    // From the sprite's top left.
    static std::vector<int> PixelOf(const engine::Sprite& sprite, int x, int y)
    {
        // A pixel takes four bytes: red, green, blue and alpha. Negative x or y reach into the
        // margin around the sprite.
        const auto index = static_cast<int>((sprite.area.y + y) * sprite.picture->width + sprite.area.x + x);
        const auto pixel = sprite.picture->pixels.begin() + 4 * index;
        return {pixel, pixel + 4};
    }

    const TemporaryDevice device;
};

TEST_F(Pictures, SourcesBecomeSprites)
{
    // Ball is later found in Theme only because alsoFrom takes in the sprites of Other.
    device.WriteContent("atlases/Other.json", R"({"sprites": [{"name": "Ball", "glyph": "🔴"}]})");
    device.WriteContent("atlases/Theme.json", R"({"alsoFrom": ["Other"], "sprites": [
        {"name": "Half", "size": [20, 10], "border": [1, 2, 3, 4],
         "svg": "<rect width='10' height='10' fill='#0f0' opacity='.2'/>"},
        {"name": "Wide", "size": [2000, 4], "svg": "<rect width='2000' height='4' fill='#00f'/>"}]})");
    Draw();
    engine::BuildContent(device.ContentFolder(), device.Folder() / "server");
    const auto atlas = engine::Assets::Load<engine::SpriteAtlas>("Theme");

    const engine::Sprite& half = *atlas->Find("Half");
    EXPECT_EQ(half.NativeSize(), (engine::Vector2{20, 10}));
    EXPECT_EQ(half.border, (engine::SpriteBorder{1, 2, 3, 4}));
    // An opacity of .2 gives an alpha of 0.2 * 255 = 51, while green stays at 255: the colour is
    // not multiplied by alpha.
    EXPECT_THAT(PixelOf(half, 0, 0), ElementsAre(0, 255, 0, 51));
    EXPECT_THAT(PixelOf(half, -1, -1), ElementsAre(0, 255, 0, 51)) << "the margin repeats the rim";
    // The rectangle ends at x = 10. A black clear pixel there would darken the edge when the
    // picture is filtered.
    EXPECT_THAT(PixelOf(half, 10, 5), ElementsAre(0, 255, 0, 0)) << "clear, in the colour of its neighbour";
    EXPECT_THAT(PixelOf(*atlas->Find("Wide"), 1999, 3), ElementsAre(0, 0, 255, 255));

    const engine::Sprite& ball = *atlas->Find("Ball");
    EXPECT_THAT(PixelOf(ball, 64, 64), ElementsAre(testing::Gt(200), testing::Lt(100), testing::Lt(100), 255));
    // Goes right from the left edge to the first opaque pixel. Its alpha is 255, so the three
    // values below 80 must be red, green and blue.
    int rim = 0;
    while (PixelOf(ball, rim, 64)[3] < 255)
        ++rim;
    EXPECT_THAT(PixelOf(ball, rim, 64), testing::Contains(testing::Lt(80)).Times(3)) << "a dark edge";
}

TEST_F(Pictures, OnlyWhatHasChangedIsDrawnAgain)
{
    const std::filesystem::path drawn = device.ContentFolder() / "generated/pictures/Sky.png";
    device.WriteContent("atlases/A.json", R"({"sprites": [{"name": "Gem", "glyph": "💎"}]})");
    device.WriteContent("pictures/Sky.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4'></svg>");
    EXPECT_EQ(Draw(), 3);
    EXPECT_EQ(Draw(), 0);
    device.WriteContent("atlases/A.json", R"({"sprites": [{"name": "Gem", "glyph": "⭐"}]})");
    EXPECT_EQ(Draw(), 1);
    // A missing result must be drawn again although its source is unchanged.
    remove(drawn);
    EXPECT_EQ(Draw(), 1);
    remove(device.ContentFolder() / "pictures/Sky.svg");
    EXPECT_EQ(Draw(), 0);
    // Nothing was drawn, but the result of the removed source must go as well.
    EXPECT_TRUE(is_empty(drawn.parent_path()));
}

TEST_F(Pictures, ABrokenSourceIsNamedAndLeavesNothing)
{
    // Each first part is put into the object of a sprite named Bad. The last one closes that
    // object and opens another of the same name.
    const std::pair<std::string, std::string> cases[] = {
        {R"("glyph": "💎💎")", "Bad: \"💎💎\" is not one"},
        {R"("glyph": "x")", "Bad: \"x\" is not one"},
        {R"("glpyh": "💎")", "glpyh"},
        {R"("svg": "<rect>")", "Bad: "},
        {R"("svg": "<g/>", "size": [4])", "Bad: a size"},
        {R"("svg": "<g/>", "size": [-4, 2000000000])", "Bad: width and height"},
        {R"("svg": "<g/>"}, {"name": "Bad", "svg": "<g/>")", "Bad: another sprite"},
    };
    for (const auto& [members, message] : cases) {
        device.WriteContent("atlases/A.json", R"({"sprites": [{"name": "Bad", )" + members + "}]}");
        EXPECT_THAT([&] { Draw(); },
                    testing::ThrowsMessage<engine::Error>(AllOf(HasSubstr("A.json"), HasSubstr(message))));
        // The folder must exist, as is_empty throws otherwise, but may not hold a half-made atlas.
        EXPECT_TRUE(is_empty(device.ContentFolder() / "generated/atlases"));
    }
}

}
