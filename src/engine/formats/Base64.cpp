/*
 * Turns bytes into Base64 text and back. Both directions gather 3 bytes or 4 digits in one 24-bit
 * group and shift the parts out of it, then treat a shorter last group apart. Reading looks each
 * character up in a table of 256 entries, built at compile time from the alphabet.
 */
#include "engine/formats/Base64.h"

#include <array>

namespace engine {

namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
// This mark and the next lie above 63, so neither can be taken for a digit.
constexpr std::uint8_t Invalid = 0xFF;
constexpr std::uint8_t Blank = 0xFE;

constexpr std::array<std::uint8_t, 256> MakeDigits()
{
    std::array<std::uint8_t, 256> digits{};
    digits.fill(Invalid);
    for (std::size_t index = 0; index < Alphabet.size(); ++index)
        digits[static_cast<std::uint8_t>(Alphabet[index])] = static_cast<std::uint8_t>(index);
    for (const char blank : {' ', '\t', '\r', '\n', '\v', '\f'})
        digits[static_cast<std::uint8_t>(blank)] = Blank;
    return digits;
}

constexpr std::array<std::uint8_t, 256> Digits = MakeDigits();

}

std::string ToBase64(std::span<const std::uint8_t> bytes)
{
    // Each begun group of 3 bytes takes 4 characters; filling with '=' puts the padding there
    // beforehand.
    std::string text((bytes.size() + 2) / 3 * 4, '=');
    char* out = text.data();
    std::size_t index = 0;
    for (; index + 3 <= bytes.size(); index += 3) {
        const std::uint32_t group = bytes[index] << 16 | bytes[index + 1] << 8 | bytes[index + 2];
        *out++ = Alphabet[group >> 18];
        *out++ = Alphabet[group >> 12 & 63];
        *out++ = Alphabet[group >> 6 & 63];
        *out++ = Alphabet[group & 63];
    }
    if (const std::size_t rest = bytes.size() - index; rest > 0) {
        const std::uint32_t group = bytes[index] << 16 | (rest == 2 ? bytes[index + 1] << 8 : 0);
        *out++ = Alphabet[group >> 18];
        *out++ = Alphabet[group >> 12 & 63];
        if (rest == 2)
            *out = Alphabet[group >> 6 & 63];
    }
    return text;
}

std::optional<std::vector<std::uint8_t>> FromBase64(std::string_view text)
{
    std::vector<std::uint8_t> bytes;
    bytes.reserve(text.size() / 4 * 3 + 3);
    std::uint32_t group = 0;
    int digitCount = 0;
    int paddingCount = 0;
    for (const char character : text) {
        const std::uint8_t digit = Digits[static_cast<std::uint8_t>(character)];
        if (digit == Blank)
            continue;
        // The table holds Invalid for this character, so it has to be caught before that check.
        if (character == '=') {
            ++paddingCount;
            continue;
        }
        if (digit == Invalid || paddingCount > 0)
            return std::nullopt;
        group = group << 6 | digit;
        if (++digitCount == 4) {
            bytes.push_back(static_cast<std::uint8_t>(group >> 16));
            bytes.push_back(static_cast<std::uint8_t>(group >> 8));
            bytes.push_back(static_cast<std::uint8_t>(group));
            group = 0;
            digitCount = 0;
        }
    }
    // A lone digit has 6 bits, too few for a byte; 2 digits need 2 signs of padding, 3 need 1 and
    // a full group none.
    if (digitCount == 1 || paddingCount != (4 - digitCount) % 4)
        return std::nullopt;
    // 2 digits hold 12 bits, of which the last 4 are dropped; 3 hold 18, of which the last 2 are
    // dropped.
    if (digitCount >= 2)
        bytes.push_back(static_cast<std::uint8_t>(group >> (digitCount == 2 ? 4 : 10)));
    if (digitCount == 3)
        bytes.push_back(static_cast<std::uint8_t>(group >> 2));
    return bytes;
}

}
