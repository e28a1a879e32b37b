#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// Limits on texts that the player enters are counted in UTF-16 units.
std::size_t Utf16Length(std::string_view text);
// The longest beginning of at most that many units; never halves a letter.
std::string Utf16Cut(std::string_view text, std::size_t units);

}
