/*
 * Reads one font file with two libraries: HarfBuzz chooses and places glyphs, FreeType draws them.
 * Both read the same bytes without a copy. Shape divides font units by the units of an em and so
 * gives lengths for a size of 1, while Draw works in pixels at the size asked for. The look
 * changes the letters in Draw, and Shape makes up for it in their places. Although const, these
 * methods share one buffer, one glyph slot and one stroker, so calls must not overlap.
 */
#include "engine/render/FontFace.h"

#include "engine/Error.h"
#include "engine/Owned.h"
#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"
#include "engine/text/Letters.h"

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <cmath>

namespace engine {

namespace {

// FreeType counts pixels in 64ths.
FT_Pos ToFixed(float pixels)
{
    // Rounds to the nearest 64th: 1.5 pixels are 96, a quarter is exactly 16.
    return std::lround(pixels * 64);
}

}

struct FontFace::Handles
{
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    FT_Stroker stroker = nullptr;
    Owned<hb_font_t, hb_font_destroy> font;
    Owned<hb_buffer_t, hb_buffer_destroy> buffer{hb_buffer_create()};

    ~Handles()
    {
        // The stroker and the face belong to the library and go before it. Some are null when the
        // constructor threw halfway; FreeType then does nothing for them.
        FT_Stroker_Done(stroker);
        FT_Done_Face(face);
        FT_Done_FreeType(library);
    }
};

namespace {

// How content describes a face.
struct FaceRecord : FaceLook
{
    std::string file; // the address of its bytes
};
ENGINE_RECORD(FaceRecord);

ENGINE_DESCRIBE(FaceRecord, "engine.FontFace")
{
    ENGINE_MEMBERS(file, scale, bolder, bold);
}

}

ENGINE_LOAD_ASSET(FontFace, "face")
{
    const auto record = ReadJson<FaceRecord>(file.Text());
    // The record passes as the look it derives from; the address stays behind.
    return std::make_shared<FontFace>(Assets::Load<Bytes>(record.file), record);
}

FontFace::FontFace(std::shared_ptr<const Bytes> file, FaceLook look)
    : m_file(std::move(file)), m_look(look), m_handles(std::make_unique<Handles>())
{
    Handles& handles = *m_handles;
    // Each step needs the handle of the one before. Only scalable faces have units of an em, by
    // which all lengths are divided.
    if (FT_Init_FreeType(&handles.library) != 0 ||
        FT_New_Memory_Face(handles.library, m_file->data(), static_cast<FT_Long>(m_file->size()), 0, &handles.face) !=
            0 ||
        !FT_IS_SCALABLE(handles.face) || FT_Stroker_New(handles.library, &handles.stroker) != 0)
        throw Error("not a scalable font");

    const Owned<hb_blob_t, hb_blob_destroy> blob(hb_blob_create(reinterpret_cast<const char*>(m_file->data()),
                                                                static_cast<unsigned>(m_file->size()),
                                                                HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    // HarfBuzz counts references: the font holds the face and the face the blob, so both local
    // owners may end here.
    const Owned<hb_face_t, hb_face_destroy> face(hb_face_create(blob.get(), 0));
    // No scale is set, so HarfBuzz gives positions in font units, as Shape expects.
    handles.font.reset(hb_font_create(face.get()));

    const float unitsPerSize = handles.face->units_per_EM;
    m_ascent = handles.face->ascender / unitsPerSize;
    m_lineHeight = handles.face->height / unitsPerSize;
}

// Stands here because deleting the handles needs their complete type.
FontFace::~FontFace() = default;

bool FontFace::Has(char32_t character) const
{
    hb_font_t* font = m_handles->font.get();
    hb_codepoint_t glyph = 0;
    if (hb_font_get_nominal_glyph(font, character, &glyph) == 0)
        return false;
    // Korean faces list Chinese and Japanese signs for which they have only empty glyphs.
    const hb_unicode_general_category_t category =
        hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
    // Spaces and format characters are rightly empty; for others an empty glyph counts as missing,
    // so that the font looks in its next face.
    const bool isVisible =
        category != HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR && category != HB_UNICODE_GENERAL_CATEGORY_FORMAT;
    hb_glyph_extents_t extents{};
    return !isVisible || (hb_font_get_glyph_extents(font, glyph, &extents) != 0 && extents.width != 0);
}

void FontFace::Shape(std::string_view text, const TextRun& part, bool isBold, Vector2& pen,
                     std::vector<PlacedGlyph>& glyphs) const
{
    hb_buffer_t* buffer = m_handles->buffer.get();
    hb_buffer_clear_contents(buffer);
    // The whole text is passed with the range of the part, so that letters beside it are known, as
    // joined scripts need.
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), static_cast<unsigned>(part.begin),
                       static_cast<int>(part.end - part.begin));
    // Comes after clearing, which resets it, and before guessing, which fills in only what is
    // still open, such as the script.
    hb_buffer_set_direction(buffer, part.IsRightToLeft() ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(m_handles->font.get(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, nullptr);
    const float unitsPerSize = m_handles->face->units_per_EM;
    for (unsigned index = 0; index < count; ++index) {
        const hb_glyph_position_t& position = positions[index];
        const Vector2 offset{static_cast<float>(position.x_offset), static_cast<float>(position.y_offset)};
        const float advance = static_cast<float>(position.x_advance) / unitsPerSize;
        // Letters are drawn scaled but keep their room, so half of what is left over goes before
        // them. With an advance of 0.5 and a scale of 0.8 that is 0.05.
        const Vector2 grown{advance * (1 - m_look.scale) / 2, 0};
        glyphs.push_back({this, infos[index].codepoint, pen + offset / unitsPerSize + grown});
        pen.x += advance;
        // Marks without an advance lie on their letter and must not push the next one away.
        if (isBold && advance > 0)
            pen.x += m_look.bold;
    }
}

GlyphPicture FontFace::Draw(std::uint32_t glyph, float size, bool isBold, float shift, float outline) const
{
    const FT_Face face = m_handles->face;
    // Without a resolution FreeType takes 72 dots per inch, so sizes are pixels. Hinting would
    // bend letters away from measures that grow evenly, and embedded bitmaps could not be made
    // bolder or outlined.
    if (FT_Set_Char_Size(face, 0, ToFixed(size * m_look.scale), 0, 0) != 0 ||
        FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return {};
    // At size 24, a bold of 1/24 makes strokes one pixel thicker.
    if (const float bolder = m_look.bolder + (isBold ? m_look.bold : 0); bolder > 0)
        FT_Outline_Embolden(&face->glyph->outline, ToFixed(size * bolder));
    // Moves the outline and not the finished bitmap, so that parts of a pixel count.
    FT_Outline_Translate(&face->glyph->outline, ToFixed(shift), 0);

    FT_Glyph drawn = nullptr;
    if (FT_Get_Glyph(face->glyph, &drawn) != 0)
        return {};
    if (outline > 0) {
        // Takes the outer border alone, which is filled when drawn: a fatter letter, not a hollow
        // one.
        FT_Stroker_Set(m_handles->stroker, ToFixed(outline), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&drawn, m_handles->stroker, false, true);
    }
    const bool isBitmap = FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true) == 0;
    // Conversion replaces the glyph and frees the old one, or leaves it when it fails. Owning it
    // only now frees the right one in both cases.
    const Owned<FT_GlyphRec, FT_Done_Glyph> owner(drawn);
    if (!isBitmap)
        return {};

    const auto* bitmapGlyph = reinterpret_cast<FT_BitmapGlyph>(drawn);
    const FT_Bitmap& bitmap = bitmapGlyph->bitmap;
    GlyphPicture picture{static_cast<std::int32_t>(bitmap.width),
                         static_cast<std::int32_t>(bitmap.rows),
                         bitmapGlyph->left,
                         bitmapGlyph->top,
                         {}};
    picture.coverage.reserve(std::size_t{bitmap.width} * bitmap.rows);
    for (unsigned row = 0; row < bitmap.rows; ++row) {
        // Rows may lie further apart than they are wide, so each is copied by itself.
        const std::uint8_t* begin = bitmap.buffer + static_cast<std::ptrdiff_t>(row) * bitmap.pitch;
        picture.coverage.insert(picture.coverage.end(), begin, begin + bitmap.width);
    }
    return picture;
}

}
