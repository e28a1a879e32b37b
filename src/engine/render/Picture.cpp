/*
 * Reads and writes PNG pictures with libpng's simplified interface, from and to memory, as RGBA
 * with 8 bits for each channel. Pictures loaded as assets are taken from DecodedAhead instead of
 * being read here.
 */
#include "engine/render/Picture.h"

#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/render/DecodedAhead.h"

#include <png.h>

#include <string>

namespace engine {

namespace {

// Graphics cards take no larger pictures.
constexpr png_uint_32 LongestSide = 16384;

// Frees what libpng holds for the image also when an Error is thrown midway. It is not copied, as
// two would free the same memory.
struct PngImage : png_image
{
    PngImage() : png_image{}
    {
        version = PNG_IMAGE_VERSION;
        format = PNG_FORMAT_RGBA;
    }
    ~PngImage() { png_image_free(this); }
    PngImage(const PngImage&) = delete;
    PngImage& operator=(const PngImage&) = delete;
};

}

ENGINE_LOAD_ASSET(Picture, "picture")
{
    return DecodedAhead::Take(file);
}

Picture ReadPng(std::span<const std::uint8_t> file)
{
    PngImage image;
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size()))
        throw Error(std::string("no PNG picture: ") + image.message);
    if (image.width > LongestSide || image.height > LongestSide)
        throw Error("the picture is too large");
    // Reading the header has put the file's own format here. Set back before the size is asked, it
    // gives 4 bytes for each pixel.
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<std::int32_t>(image.width), static_cast<std::int32_t>(image.height), {}};
    picture.pixels.resize(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr))
        throw Error(std::string("a damaged PNG picture: ") + image.message);
    return picture;
}

void WritePng(const Picture& picture, const std::string& file)
{
    PngImage image;
    image.width = static_cast<png_uint_32>(picture.width);
    image.height = static_cast<png_uint_32>(picture.height);
    // First an upper bound; the call below replaces it by the length really written.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<std::uint8_t> bytes(size);
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, picture.pixels.data(), 0, nullptr))
        throw Error("Cannot write " + file + ": " + image.message);
    ReplaceFile(file, std::span(bytes).first(size));
}

}
