/*
 * Writes a small catalogue with its pictures and descriptions into a temporary device, then loads
 * sprites and atlases from it by address. The fixture prepares the files for each test, and
 * nothing is loaded until a test asks for it. Two entries are unusable on purpose, so that their
 * refusal can be tested beside the good ones.
 */
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "support/TemporaryDevice.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SpriteTests : public testing::Test
{
protected:
    SpriteTests()
    {
        device.WriteContent("catalogue.json", R"({"assets": [
            {"address": "Shapes", "kind": "picture", "file": "shapes.png"},
            {"address": "Single", "kind": "sprite", "file": "shapes.png"},
            {"address": "Frame", "kind": "sprite", "file": "frame.json"},
            {"address": "Icons", "kind": "atlas", "file": "icons.json"},
            {"address": "Outside", "kind": "atlas", "file": "outside.json"},
            {"address": "Text", "kind": "picture", "file": "icons.json"}]})");
        Picture picture{3, 2, {}};
        // Bytes 0, 10, 20 up to 230, each different and none above 255, so that a swapped channel
        // or row would show. Every fourth is an alpha value, hence the first pixel is nearly
        // transparent.
        for (std::uint8_t value = 0; value < 24; ++value)
            picture.pixels.push_back(value * 10);
        WritePng(picture, device.ContentFolder() / "shapes.png");
        device.WriteContent("frame.json", R"({"picture": "Shapes", "border": {"left": 1}, "pixelsPerUnit": 50})");
        device.WriteContent("icons.json", R"({"picture": "Shapes", "sprites": [
            {"name": "Gold", "area": {"x": 1, "y": 0, "width": 2, "height": 1}}, {"name": "Whole"}]})");
        // The area begins at 2 and is 2 wide, so it ends at 4, while the picture is only 3 wide.
        device.WriteContent("outside.json", R"({"picture": "Shapes", "sprites": [
            {"name": "Gold", "area": {"x": 2, "y": 0, "width": 2, "height": 1}}]})");
    }

    struct FreshProcess
    {
        // Members are built in the order of their declaration, so the globals are reset before the
        // device below is made.
        FreshProcess() { ResetGlobals(); }
    } fresh;
    TemporaryDevice device;
};

TEST_F(SpriteTests, AtlasGivesPartsOfItsPictureByName)
{
    const auto atlas = Assets::Load<SpriteAtlas>("Icons");
    const std::shared_ptr<const Sprite> gold = atlas->Find("Gold");
    ASSERT_NE(gold, nullptr);
    EXPECT_EQ(gold->area, (Rect{1, 0, 2, 1}));
    EXPECT_EQ(gold->NativeSize(), (Vector2{2, 1}));
    // Both sprites hold the same picture object, not copies of it.
    EXPECT_EQ(gold->picture, atlas->Find("Whole")->picture);
    // An entry without an area covers the whole picture.
    EXPECT_EQ(atlas->Find("Whole")->area, (Rect{0, 0, 3, 2}));
    // Names are told apart by case, and an unknown one gives null instead of an error.
    EXPECT_EQ(atlas->Find("gold"), nullptr);
}

TEST_F(SpriteTests, SpritesArePicturesOrDescribed)
{
    // The entry names a PNG directly, so the sprite is the whole picture with default settings.
    const auto single = Assets::Load<Sprite>("Single");
    EXPECT_EQ(single->area, (Rect{0, 0, 3, 2}));
    EXPECT_EQ(single->picture->pixels[23], 230); // exactly what was written, transparent pixels included
    EXPECT_EQ(single->picture->pixels[5], 50);
    const auto frame = Assets::Load<Sprite>("Frame");
    EXPECT_EQ(frame->border.left, 1);
    // At 50 pixels per unit the 3 x 2 picture counts double, 6 x 4, whereas the atlas sprite
    // without that setting keeps its size in pixels.
    EXPECT_EQ(frame->NativeSize(), (Vector2{6, 4}));
}

TEST_F(SpriteTests, UnusableFilesAreRefused)
{
    EXPECT_THROW(Assets::Load<SpriteAtlas>("Outside"), Error);
    // The catalogue calls it a picture, but the file holds JSON.
    EXPECT_THROW(Assets::Load<Picture>("Text"), Error);
    std::vector<std::uint8_t> cut = ReadFile(device.ContentFolder() / "shapes.png");
    // Half a PNG still begins correctly, so the reader has to notice the missing end.
    cut.resize(cut.size() / 2);
    EXPECT_THROW(ReadPng(cut), Error);
}

}
