#pragma once

#include <cstddef>
#include <string>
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

// The character that begins at that place; U+FFFD for more bytes than any has.
inline char32_t CharacterAt(std::string_view text, std::size_t at)
{
    const std::string_view bytes = text.substr(at, NextCharacter(text, at) - at);
    if (bytes.size() > 4)
        return U'\uFFFD';
    char32_t character = static_cast<unsigned char>(bytes[0]) & (bytes.size() == 1 ? 0xFF : 0x7F >> bytes.size());
    for (const char byte : bytes.substr(1))
        character = character << 6 | (static_cast<unsigned char>(byte) & 0x3F);
    return character;
}

inline void AppendCharacter(std::string& text, char32_t character)
{
    const auto append = [&text](char32_t byte) { text += static_cast<char>(byte); };
    const auto continued = [&](int shift) { append(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        append(character);
    } else if (character < 0x800) {
        append(0xC0 | character >> 6);
        continued(0);
    } else if (character < 0x10000) {
        append(0xE0 | character >> 12);
        continued(6);
        continued(0);
    } else {
        append(0xF0 | character >> 18);
        continued(12);
        continued(6);
        continued(0);
    }
}

// Where the character before that place begins; 0 for the first one.
inline std::size_t PreviousCharacter(std::string_view text, std::size_t at)
{
    while (at > 0 && IsUtf8Continuation(text[--at])) {
    }
    return at;
}

}
