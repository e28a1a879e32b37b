#pragma once

#include <algorithm>
#include <cstddef>
#include <string_view>

namespace engine {

inline constexpr std::string_view Blanks = " \t\r\n\v\f";

// The text without these characters at its ends.
constexpr std::string_view Trim(std::string_view text, std::string_view characters = Blanks)
{
    text = text.substr(0, text.find_last_not_of(characters) + 1);
    text.remove_prefix(std::min(text.find_first_not_of(characters), text.size()));
    return text;
}

// Calls visit with what lies before, between and behind the separators, empty pieces included.
template <class Visit>
void ForEachPiece(std::string_view text, char separator, Visit visit)
{
    while (true) {
        const std::size_t end = text.find(separator);
        visit(text.substr(0, end));
        if (end == std::string_view::npos)
            return;
        text.remove_prefix(end + 1);
    }
}

}
