#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Standard alphabet with padding, no line breaks.
std::string ToBase64(std::span<const std::uint8_t> bytes);
// White space is ignored; anything else outside the alphabet, or wrong padding, gives none.
std::optional<std::vector<std::uint8_t>> FromBase64(std::string_view text);

}
