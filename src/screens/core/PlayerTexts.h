#pragma once

#include <string>
#include <string_view>

// What players write for others to read.
namespace Tarnwick::UI {

// The letters and numbers of a name that is being typed.
std::string CleanName(std::string_view typed);
// In any language, also within other words.
bool HasBadWord(std::string_view text);

}
