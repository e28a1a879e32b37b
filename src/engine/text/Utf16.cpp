#include "engine/text/Utf16.h"

#include "engine/text/Letters.h"

namespace engine {

namespace {

// UTF-16 units that the character takes whose UTF-8 form has this byte: all are counted at the first byte.
std::size_t UnitsAt(char byte)
{
    const auto value = static_cast<unsigned char>(byte);
    const bool isContinuation = (value & 0xC0) == 0x80;
    return isContinuation ? 0 : value >= 0xF0 ? 2 : 1;
}

}

std::size_t Utf16Length(std::string_view text)
{
    std::size_t units = 0;
    for (const char byte : text)
        units += UnitsAt(byte);
    return units;
}

std::string Utf16Cut(std::string_view text, std::size_t units)
{
    std::size_t length = 0;
    while (length < text.size()) {
        const std::size_t next = NextLetter(text, length);
        const std::size_t taken = Utf16Length(text.substr(length, next - length));
        if (taken > units)
            break;
        units -= taken;
        length = next;
    }
    return std::string(text.substr(0, length));
}

}
