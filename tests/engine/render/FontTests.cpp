/*
 * Shapes text in many scripts and checks the glyphs, their order, their faces and their widths.
 * The fixture resets the globals, puts a temporary device in use and only then loads the font that
 * the tests question through Glyphs and Width. Glyphs come from left to right as they stand on the
 * line, not in the order of the characters, and the tests of Devanagari and Arabic rely on it.
 */
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/assets/Assets.h"
#include "engine/render/FontFace.h"
#include "support/SampleAssets.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

using namespace engine;

namespace {

class FontTests : public testing::Test
{
protected:
    FontTests()
    {
        ResetGlobals();
        device.Use();
        font = LoadRealFont(device);
    }

    std::vector<PlacedGlyph> Glyphs(std::string_view text) const
    {
        const std::span<const PlacedGlyph> glyphs = font->Glyphs(text, false);
        return {glyphs.begin(), glyphs.end()};
    }

    // Declared before the font, which is therefore destroyed first.
    const TemporaryDevice device;
    std::shared_ptr<const Font> font;
};

TEST_F(FontTests, EveryLanguageHasItsGlyphs)
{
    for (const std::string_view text :
         {"Start 100%", "게임 시작 뷁", "शुरू करें", "เริ่มเกม", "开始游戏", "開始遊戲", "ゲーム開始", "محمد علي",
          "Bắt đầu trò chơi", "Начать игру", "Français ¿Qué? Übung ğış"}) {
        std::ptrdiff_t empty = 0;
        for (const PlacedGlyph& glyph : Glyphs(text)) {
            // Index 0 is a font's glyph for characters that it lacks.
            EXPECT_NE(glyph.index, 0u) << text;
            empty += glyph.face->Draw(glyph.index, 20, false, 0).coverage.empty() ? 1 : 0;
        }
        // Spaces must be the only glyphs that draw nothing: the Vietnamese text has three, so
        // exactly three may be empty.
        EXPECT_EQ(empty, std::ranges::count(text, ' ')) << text;
        EXPECT_GT(font->Width(text, 20, false), 50) << text;
    }
}

TEST_F(FontTests, DevanagariIsShaped)
{
    // The vowel sign that is written second stands first.
    const std::vector<PlacedGlyph> ki = Glyphs("कि");
    const std::vector<PlacedGlyph> ka = Glyphs("क");
    ASSERT_EQ(ki.size(), 2u);
    EXPECT_EQ(ki[1].index, ka[0].index);
    EXPECT_GT(ki[1].origin.x, ki[0].origin.x);
    // Three characters, one joined letter.
    EXPECT_EQ(Glyphs("क्ष").size(), 1u);
}

TEST_F(FontTests, ArabicRunsFromRightToLeft)
{
    const std::vector<PlacedGlyph> name = Glyphs("محمد علي");
    // The last word stands leftmost, so its glyphs open the whole name. Digits after a word also
    // come first, but keep their own order from left to right.
    const std::vector<PlacedGlyph> lastWord = Glyphs("علي");
    ASSERT_GT(name.size(), lastWord.size());
    for (std::size_t index = 0; index < lastWord.size(); ++index)
        EXPECT_EQ(name[index].index, lastWord[index].index);

    const std::vector<PlacedGlyph> year = Glyphs("2024");
    const std::vector<PlacedGlyph> withYear = Glyphs("محمد2024");
    ASSERT_GT(withYear.size(), year.size());
    for (std::size_t index = 0; index < year.size(); ++index)
        EXPECT_EQ(withYear[index].index, year[index].index);
}

TEST_F(FontTests, EastAsianLanguagesHaveTheirOwnForms)
{
    std::set<const FontFace*> faces;
    for (const char* name : {"Round", "Japanese", "Traditional"}) {
        const auto own = Assets::Load<Font>("Fonts/" + std::string(name));
        const std::span<const PlacedGlyph> glyphs = own->Glyphs("A直、", false);
        ASSERT_EQ(glyphs.size(), 3u);
        // Latin letters share one face, while 直 is one character whose form differs by region, so
        // each font must bring a face of its own for it.
        EXPECT_EQ(glyphs[0].face, font->Glyphs("A", false)[0].face);
        faces.insert(glyphs[1].face);
    }
    EXPECT_EQ(faces.size(), 3u);
}

TEST_F(FontTests, MeasuresAddUpAndGrowEvenly)
{
    const std::string text = "Lv.12 강화 शुरू";
    const float width = font->Width(text, 10, false);
    EXPECT_FLOAT_EQ(font->Width(text, 35, false), width * 3.5f);
    // Cut where the scripts change, with the spaces kept, so the parts shaped alone must add up to
    // the whole.
    EXPECT_NEAR(font->Width("Lv.12 ", 10, false) + font->Width("강화", 10, false) + font->Width(" शुरू", 10, false),
                width, 0.001f);
    EXPECT_EQ(font->Width("\n", 10, false), 0);
    EXPECT_EQ(font->Width("", 10, false), 0);
    EXPECT_GT(font->Width(text, 10, true), width);
    EXPECT_GT(font->LineHeight(10), font->Ascent(10));
    EXPECT_GT(font->Ascent(10), 5);
}

TEST_F(FontTests, OtherFilesAreRefused)
{
    EXPECT_THROW(FontFace(std::make_shared<Bytes>()), Error);
    // The signature OTTO opens an OpenType font, but the data ends after nine bytes, so a look at
    // the first four is not enough.
    EXPECT_THROW(FontFace(std::make_shared<Bytes>(Bytes{'O', 'T', 'T', 'O', 0, 9, 1, 1, 1})), Error);
}

}
