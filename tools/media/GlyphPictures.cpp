/*
 * Takes the ready-made PNG of a coloured glyph out of a font with HarfBuzz. The font is opened
 * once; PngOf then shapes its text, which lets joined characters become one glyph, and hands out
 * the bytes that the font stores for it.
 */
#include "media/GlyphPictures.h"

#include "engine/Error.h"

#include <hb-ot.h>

#include <string>

namespace media {

GlyphPictures::GlyphPictures(const std::filesystem::path& fontFile)
{
    const std::shared_ptr<hb_blob_t> file(hb_blob_create_from_file_or_fail(fontFile.c_str()), hb_blob_destroy);
    if (!file)
        throw engine::Error("Cannot open " + fontFile.string());
    // The face keeps its own reference to the blob, and the font one to the face, so these local
    // pointers may let go at the end.
    const std::shared_ptr<hb_face_t> face(hb_face_create(file.get(), 0), hb_face_destroy);
    m_font.reset(hb_font_create(face.get()), hb_font_destroy);
}

std::vector<std::uint8_t> GlyphPictures::PngOf(std::string_view text) const
{
    const std::shared_ptr<hb_buffer_t> buffer(hb_buffer_create(), hb_buffer_destroy);
    // Invisible characters such as variation selectors would otherwise stay in the buffer as
    // glyphs and push the count above 1.
    hb_buffer_set_flags(buffer.get(), HB_BUFFER_FLAG_REMOVE_DEFAULT_IGNORABLES);
    hb_buffer_add_utf8(buffer.get(), text.data(), static_cast<int>(text.size()), 0, -1);
    hb_buffer_guess_segment_properties(buffer.get());
    hb_shape(m_font.get(), buffer.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
    if (count == 1) {
        const std::shared_ptr<hb_blob_t> png(hb_ot_color_glyph_reference_png(m_font.get(), glyphs->codepoint),
                                             hb_blob_destroy);
        unsigned size = 0;
        // A glyph without a PNG gives an empty blob and ends in the same error as a text of
        // several glyphs.
        if (const char* bytes = hb_blob_get_data(png.get(), &size); size > 0)
            return {bytes, bytes + size};
    }
    throw engine::Error("\"" + std::string(text) + "\" is not one coloured glyph");
}

}
