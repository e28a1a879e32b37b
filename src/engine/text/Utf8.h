#pragma once

#include <cstddef>
#include <string_view>

namespace engine {

inline bool IsUtf8Continuation(char byte)
{
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

// Where the character after the one at that place begins; the text's end for the last one.
inline std::size_t NextCharacter(std::string_view text, std::size_t at)
{
    do
        ++at;
    while (at < text.size() && IsUtf8Continuation(text[at]));
    return at;
}

// Where the character before that place begins; 0 for the first one.
inline std::size_t PreviousCharacter(std::string_view text, std::size_t at)
{
    while (at > 0 && IsUtf8Continuation(text[--at])) {
    }
    return at;
}

}
