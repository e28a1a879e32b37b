/*
 * Parses an SVG document with librsvg, draws it on a cairo surface of the size it asks for and
 * copies that out as bytes of red, green, blue and alpha. The C objects are held by pointers that
 * release them on every way out, errors included.
 */
#include "media/Svg.h"

#include "engine/Error.h"

#include <librsvg/rsvg.h>

#include <cstring>
#include <memory>

namespace media {

namespace {

// The release function is part of the type, so a Held cannot be paired with the wrong one at run
// time.
template <auto Release>
struct Releasing
{
    void operator()(auto* object) const { Release(object); }
};

template <class T, auto Release>
using Held = std::unique_ptr<T, Releasing<Release>>;

[[noreturn]] void Fail(GError* failure)
{
    // Frees the failure after the Error has been built from its message.
    const Held<GError, g_error_free> held(failure);
    throw engine::Error(failure->message);
}

// Cairo keeps a pixel as one number, alpha multiplied in.
engine::Picture PictureOf(cairo_surface_t* surface)
{
    // Cairo may still have drawing to finish before its memory is read directly.
    cairo_surface_flush(surface);
    engine::Picture picture{cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface), {}};
    picture.pixels.resize(std::size_t{4} * picture.width * picture.height);
    const std::uint8_t* source = cairo_image_surface_get_data(surface); // rows of 32-bit pixels have no padding
    for (std::size_t at = 0; at < picture.pixels.size(); at += 4) {
        std::uint32_t pixel = 0;
        std::memcpy(&pixel, source + at, sizeof(pixel));
        const std::uint32_t alpha = pixel >> 24;
        // Divides alpha out again, rounded to the nearest: a red of 64 at alpha 128 gives (64 *
        // 255 + 64) / 128 = 128. Clear pixels skip the division by 0 and stay black. The shifts
        // are 16, 8 and 0, for red, green and blue.
        for (std::size_t channel = 0; channel < 3 && alpha > 0; ++channel)
            picture.pixels[at + channel] = ((pixel >> (16 - 8 * channel) & 255) * 255 + alpha / 2) / alpha;
        picture.pixels[at + 3] = alpha;
    }
    return picture;
}

}

engine::Picture DrawSvg(std::string_view document)
{
    GError* failure = nullptr;
    const Held<RsvgHandle, g_object_unref> svg(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(document.data()), document.size(), &failure));
    if (!svg)
        Fail(failure);
    RsvgRectangle area{};
    const bool hasSize = rsvg_handle_get_intrinsic_size_in_pixels(svg.get(), &area.width, &area.height);
    // Checked before the sizes are cut to whole numbers for the surface, which limits the memory
    // it takes.
    if (!hasSize || area.width < 1 || area.height < 1 || area.width > LongestSide || area.height > LongestSide)
        throw engine::Error("width and height must be from 1 to 4096 pixels");

    const Held<cairo_surface_t, cairo_surface_destroy> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, static_cast<int>(area.width), static_cast<int>(area.height)));
    const Held<cairo_t, cairo_destroy> canvas(cairo_create(surface.get()));
    if (!rsvg_handle_render_document(svg.get(), canvas.get(), &area, &failure))
        Fail(failure);
    return PictureOf(surface.get());
}

}
