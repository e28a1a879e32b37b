#include "engine/text/Letters.h"

#include "engine/text/Utf8.h"

#include <hb.h>

namespace engine {
namespace {

// False for a part of a character.
bool IsWhole(std::string_view bytes)
{
    const auto first = static_cast<unsigned char>(bytes[0]);
    return bytes.size() == (first < 0x80 ? 1U : first < 0xC0 ? 0U : first < 0xE0 ? 2U : first < 0xF0 ? 3U : 4U);
}

bool IsKept(char32_t character)
{
    if ((character >= U'\t' && character <= U'\r') || character == U'\u0085')
        return true;
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_TITLECASE_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER:
    case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_LETTER_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR:
    case HB_UNICODE_GENERAL_CATEGORY_LINE_SEPARATOR:
    case HB_UNICODE_GENERAL_CATEGORY_PARAGRAPH_SEPARATOR:
        return true;
    default:
        return false;
    }
}

}

std::string KeepLettersAndNumbers(std::string_view text)
{
    std::string kept;
    for (std::size_t at = 0, next = 0; at < text.size(); at = next) {
        next = NextCharacter(text, at);
        const std::string_view bytes = text.substr(at, next - at);
        if (IsWhole(bytes) && IsKept(CharacterAt(text, at)))
            kept += bytes;
    }
    return kept;
}

}
