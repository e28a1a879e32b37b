#pragma once

#include "engine/assets/AssetKind.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {

// Decoded pixels: red, green, blue and alpha with 8 bits each, alpha not multiplied in, the top row first.
struct Picture
{
    std::int32_t width = 0;
    std::int32_t height = 0;
    std::vector<std::uint8_t> pixels;
};
ENGINE_ASSET(Picture);

// Both throw Error for what is no PNG picture or cannot be written.
Picture ReadPng(std::span<const std::uint8_t> file);
void WritePng(const Picture& picture, const std::string& file);

}
