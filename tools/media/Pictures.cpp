/*
 * Turns the drawings and atlas descriptions of a content folder into PNG files, with a JSON record
 * for each atlas that tells where its sprites lie. Each sprite first becomes a whole SVG document,
 * and the sizes alone settle the layout, so the full recipe is known before anything is drawn and
 * GeneratedFolder can skip the drawing. The shared definitions go into every document, so a change
 * to them makes all the pictures anew.
 */
#include "media/Pictures.h"

#include "engine/formats/Base64.h"
#include "engine/render/SpriteRecords.h"
#include "engine/text/Format.h"
#include "media/GeneratedFolder.h"
#include "media/GlyphPictures.h"
#include "media/Sheet.h"
#include "media/Sources.h"
#include "media/Svg.h"

#include <algorithm>

namespace media {

namespace {

using engine::Error;
using engine::Format;

constexpr const char* GlyphFont = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";
constexpr const char* DefinitionsFile = "pictures/shared/definitions.svg";

struct SpriteSource
{
    std::string name;
    std::string svg;
    std::string glyph;                        // drawn over the shapes, in their middle
    std::string filter = "edge";              // the glyph's, one of the shared definitions
    float scale = 1;                          // the glyph's; at 1 it fills the sprite but for room for its edge
    std::vector<std::int32_t> size{128, 128}; // width, height
    std::vector<float> border{0, 0, 0, 0};    // left, bottom, right, top
    float pixelsPerUnit = 100;
};
ENGINE_RECORD(SpriteSource);

ENGINE_DESCRIBE(SpriteSource, "SpriteSource")
{
    ENGINE_MEMBERS(name, svg, glyph, filter, scale, size, border, pixelsPerUnit);
}

struct AtlasSource
{
    std::vector<SpriteSource> sprites;
    std::vector<std::string> alsoFrom; // atlases whose own sprites this one has as well
};
ENGINE_RECORD(AtlasSource);

ENGINE_DESCRIBE(AtlasSource, "AtlasSource")
{
    ENGINE_MEMBERS(sprites, alsoFrom);
}

// The atlas's own sprites come first, then those of each atlas in alsoFrom, in the order written.
// Documents, sizes and places later share the index in this list.
std::vector<SpriteSource> ReadSprites(const std::filesystem::path& file)
{
    AtlasSource atlas = ReadSource<AtlasSource>(file);
    for (const std::string& name : atlas.alsoFrom) {
        // Only the other atlas's own sprites are taken and its alsoFrom is not followed, so two
        // atlases may name each other without an endless loop.
        const AtlasSource other =
            At(name, [&] { return ReadSource<AtlasSource>(file.parent_path() / (name + ".json")); });
        std::ranges::copy(other.sprites, std::back_inserter(atlas.sprites));
    }
    // Checked after the merge, so a name that two of the atlases share is an error too. The views
    // point into the sprites' strings, so the list must not change while they are in use.
    std::set<std::string_view> names;
    for (const SpriteSource& sprite : atlas.sprites) {
        if (!names.insert(sprite.name).second)
            throw Error(sprite.name + ": another sprite has this name");
        if (sprite.svg.empty() && sprite.glyph.empty())
            throw Error(sprite.name + ": it needs a glyph or svg");
        // DrawAtlas, DocumentOf and RecordOf index both lists without a check of their own.
        if (sprite.size.size() != 2 || sprite.border.size() != 4)
            throw Error(sprite.name + ": a size is two numbers, a border four");
    }
    return std::move(atlas.sprites);
}

// Makes whole SVG documents of the sources. They hold all that a picture depends on, and so are its recipe.
class Studio
{
public:
    explicit Studio(const std::filesystem::path& contentFolder)
        : m_definitions(engine::ReadTextFile(contentFolder / DefinitionsFile)), m_glyphs(GlyphFont)
    {
        // The result is dropped. Drawing the definitions once by themselves makes an error in them
        // appear under their own file, not under the first picture that includes them.
        At(DefinitionsFile, [this] { DrawSvg(m_definitions); });
    }

    void DrawPicture(const std::filesystem::path& source, GeneratedFolder& folder) const
    {
        const std::string document = WithDefinitions(engine::ReadTextFile(source));
        folder.Make(source.stem().string() + ".png", document,
                    [&](const std::filesystem::path& file) { engine::WritePng(DrawSvg(document), file); });
    }

    void DrawAtlas(const std::filesystem::path& source, GeneratedFolder& folder) const
    {
        const std::string name = source.stem();
        const std::vector<SpriteSource> sprites = ReadSprites(source);
        std::vector<std::string> documents;
        std::vector<engine::Vector2Int> sizes;
        for (const SpriteSource& sprite : sprites) {
            documents.push_back(At(sprite.name, [&] { return DocumentOf(sprite); }));
            // The layout is worked out before DrawSvg can refuse a size, so it gets a limited one.
            // The document keeps the number as written: for a width of 9000 the sheet reckons with
            // 4096, and drawing then throws.
            sizes.push_back({std::clamp(sprite.size[0], 0, LongestSide), std::clamp(sprite.size[1], 0, LongestSide)});
        }
        const Sheet sheet(sizes);
        const std::string record = RecordOf(sprites, sheet, "Atlases/" + name);

        // The record belongs to the recipe because it holds the places: if the layout moves a
        // sprite, the picture is made anew though no document has changed.
        std::string recipe = record;
        for (const std::string& document : documents)
            recipe += document;
        // The picture comes before its record. When a sprite cannot be drawn, the exception leaves
        // the old JSON beside the old picture.
        folder.Make(name + ".png", recipe, [&](const std::filesystem::path& file) {
            std::vector<engine::Picture> pictures;
            for (std::size_t index = 0; index < sprites.size(); ++index)
                pictures.push_back(At(sprites[index].name, [&] { return DrawSvg(documents[index]); }));
            engine::WritePng(sheet.Compose(pictures), file);
        });
        folder.MakeText(name + ".json", record);
    }

private:
    std::string m_definitions;
    GlyphPictures m_glyphs;

    // At the end, so that errors name the lines of the source.
    std::string WithDefinitions(std::string document) const
    {
        // Without a closing tag rfind gives npos, for which insert would throw out_of_range; the
        // smaller of the two puts the definitions at the very end instead.
        return document.insert(std::min(document.rfind("</svg>"), document.size()), m_definitions);
    }

    std::string DocumentOf(const SpriteSource& sprite) const
    {
        const int width = sprite.size[0];
        const int height = sprite.size[1];
        std::string document =
            Format("<svg xmlns='http://www.w3.org/2000/svg' width='{0}' height='{1}'>{2}", width, height, sprite.svg);
        if (!sprite.glyph.empty()) {
            // The image lies around the origin, from -59 to 59 across and -56 to 55 down, so that
            // scaling keeps it centred and the translation puts it in the sprite's middle. A
            // sprite of 256 by 192 at scale 1 gets 192 / 128 = 1.5, a glyph 177 pixels wide. The
            // glyph's own bytes are in the document, so a font with another picture for it changes
            // the recipe.
            document +=
                Format("<image transform='translate({0} {1}) scale({2})' x='-59' y='-56' width='118' height='111' "
                       "filter='url(#{3})' href='data:image/png;base64,{4}'/>",
                       width / 2, height / 2, sprite.scale * std::min(width, height) / 128, sprite.filter,
                       engine::ToBase64(m_glyphs.PngOf(sprite.glyph)));
        }
        return WithDefinitions(document + "</svg>");
    }

    static std::string RecordOf(std::span<const SpriteSource> sprites, const Sheet& sheet, std::string picture)
    {
        engine::SpriteAtlasRecord atlas{std::move(picture), {}};
        for (std::size_t index = 0; index < sprites.size(); ++index) {
            const SpriteSource& sprite = sprites[index];
            // PlaceOf already points past the margin, so the area covers the sprite alone.
            const engine::Vector2Int place = sheet.PlaceOf(index);
            atlas.sprites.push_back(
                {.name = sprite.name,
                 .area = engine::Rect{static_cast<float>(place.x), static_cast<float>(place.y),
                                      static_cast<float>(sprite.size[0]), static_cast<float>(sprite.size[1])},
                 .border = {sprite.border[0], sprite.border[1], sprite.border[2], sprite.border[3]},
                 .pixelsPerUnit = sprite.pixelsPerUnit});
        }
        return engine::WriteJson(atlas);
    }
};

}

int DrawPictures(const std::filesystem::path& contentFolder)
{
    const Studio studio(contentFolder);
    GeneratedFolder atlases(contentFolder / "generated/atlases");
    for (const std::filesystem::path& source : SourcesIn(contentFolder / "atlases", ".json"))
        At(source, [&] { studio.DrawAtlas(source, atlases); });
    GeneratedFolder pictures(contentFolder / "generated/pictures");
    for (const std::filesystem::path& source : SourcesIn(contentFolder / "pictures", ".svg"))
        At(source, [&] { studio.DrawPicture(source, pictures); });
    // Reached only when all sources have worked. An error leaves the function earlier, so Finish
    // never removes files whose sources simply had not had their turn.
    return atlases.Finish() + pictures.Finish();
}

}
