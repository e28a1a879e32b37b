/*
 * Answers questions about the characters of UTF-8 text that matter for showing it: where a letter
 * with its marks ends, which characters to keep, which way parts run and where a line may break.
 * Positions are byte offsets, and the loops step through them with NextCharacter. Character
 * properties come from HarfBuzz's default Unicode functions. For directions, FindRightToLeft finds
 * a stretch, SplitNumbers takes the numbers out of it, and RunsFromLeft puts the parts in the
 * order in which they appear on screen.
 */
#include "engine/text/Letters.h"

#include "engine/text/Utf8.h"

#include <hb.h>

namespace engine {
namespace {

constexpr char32_t Virama = U'\u094D';
constexpr char32_t Joiner = U'\u200D';
constexpr char32_t NonJoiner = U'\u200C';

// False for a part of a character.
bool IsWhole(std::string_view bytes)
{
    const auto first = static_cast<unsigned char>(bytes[0]);
    // The first byte tells the length. A continuation byte gives 0, which no character has, so it
    // is refused as well. The bytes must not be empty.
    return bytes.size() == (first < 0x80 ? 1U : first < 0xC0 ? 0U : first < 0xE0 ? 2U : first < 0xF0 ? 3U : 4U);
}

hb_unicode_general_category_t CategoryOf(char32_t character)
{
    return hb_unicode_general_category(hb_unicode_funcs_get_default(), character);
}

hb_script_t ScriptOf(char32_t character)
{
    return hb_unicode_script(hb_unicode_funcs_get_default(), character);
}

bool IsIn(std::u32string_view characters, char32_t character)
{
    return characters.find(character) != std::u32string_view::npos;
}

bool IsMark(char32_t character)
{
    const hb_unicode_general_category_t category = CategoryOf(character);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK;
}

// Chooses between forms of the sign before it, and shows nothing itself.
bool IsVariationSelector(char32_t character)
{
    return character >= 0xFE00 && character < 0xFE10;
}

bool ContinuesLetter(char32_t before, char32_t character)
{
    // Combining marks begin at 0x300, so the lookups can be skipped for most Latin text.
    if (character < 0x300)
        return false;
    // A joiner belongs to the letter before it and also ties the next character to it, as in
    // joined emoji.
    if (character == Joiner || character == NonJoiner || before == Joiner || IsMark(character))
        return true;
    // A virama binds the next Devanagari consonant into the same cluster: क, ् and ष make one
    // letter.
    return before == Virama && ScriptOf(character) == HB_SCRIPT_DEVANAGARI &&
           CategoryOf(character) == HB_UNICODE_GENERAL_CATEGORY_OTHER_LETTER;
}

// The character for both, or 0. Whatever came first: a mark below a letter counts before one above it.
char32_t Join(char32_t letter, char32_t mark)
{
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    hb_codepoint_t joined = 0;
    if (hb_unicode_compose(unicode, letter, mark, &joined))
        return joined;
    hb_codepoint_t base = 0;
    hb_codepoint_t former = 0;
    // The mark may move in front of the former one only if its class is lower; otherwise their
    // order has a meaning and must stay.
    if (!hb_unicode_decompose(unicode, letter, &base, &former) ||
        hb_unicode_combining_class(unicode, mark) >= hb_unicode_combining_class(unicode, former))
        return 0;
    // For â and a dot below, the circumflex is taken off, a and the dot become ạ, and with the
    // circumflex that becomes ậ.
    const char32_t inner = Join(base, mark);
    return inner != 0 ? Join(inner, former) : 0;
}

bool IsKept(char32_t character)
{
    // These line breaks and tabs are control characters by category, which the switch would drop.
    if ((character >= U'\t' && character <= U'\r') || character == U'\u0085')
        return true;
    switch (CategoryOf(character)) {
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

bool IsOpening(char32_t character)
{
    const hb_unicode_general_category_t category = CategoryOf(character);
    return category == HB_UNICODE_GENERAL_CATEGORY_OPEN_PUNCTUATION ||
           category == HB_UNICODE_GENERAL_CATEGORY_INITIAL_PUNCTUATION;
}

// What no line begins with.
bool IsFollowing(char32_t character)
{
    switch (CategoryOf(character)) {
    case HB_UNICODE_GENERAL_CATEGORY_CLOSE_PUNCTUATION:
    case HB_UNICODE_GENERAL_CATEGORY_FINAL_PUNCTUATION:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_PUNCTUATION:
    case HB_UNICODE_GENERAL_CATEGORY_DASH_PUNCTUATION:
    case HB_UNICODE_GENERAL_CATEGORY_MODIFIER_LETTER: // ー, 々 and the like
    case HB_UNICODE_GENERAL_CATEGORY_SPACE_SEPARATOR:
        return true;
    default:
        // Small kana are ordinary letters by category, so they have to be listed.
        return IsIn(U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ", character) ||
               (character >= 0x31F0 && character < 0x3200);
    }
}

enum class EDirection : std::uint8_t
{
    LeftToRight,
    RightToLeft,
    Number, // from left to right, but at home in both
    None,
};

EDirection DirectionOf(char32_t character)
{
    const hb_script_t script = ScriptOf(character);
    const bool isRightToLeft = hb_script_get_horizontal_direction(script) == HB_DIRECTION_RTL;
    const bool isNeutral = script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED;
    // Digits of the common script and of scripts from right to left count as numbers. Those of
    // other scripts, such as Devanagari, simply run with their letters.
    if ((isRightToLeft || isNeutral) && CategoryOf(character) == HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER)
        return EDirection::Number;
    return isRightToLeft ? EDirection::RightToLeft : isNeutral ? EDirection::None : EDirection::LeftToRight;
}

// From the first word written from right to left to the last such word or number before another script. Empty, at the
// text's end, when there is none.
TextRun FindRightToLeft(std::string_view text, std::size_t from)
{
    TextRun turned{text.size(), text.size(), 1};
    bool isFound = false;
    for (std::size_t at = from, next = 0; at < text.size(); at = next) {
        next = NextCharacter(text, at);
        const char32_t character = CharacterAt(text, at);
        // No script below 0x590 runs from right to left, so plain text is passed over without
        // lookups.
        if (!isFound && character < 0x590)
            continue;
        const EDirection direction = DirectionOf(character);
        // A mark takes its script from its letter, so it extends the stretch if it follows
        // directly.
        const bool isOwnMark = isFound && turned.end == at && ScriptOf(character) == HB_SCRIPT_INHERITED;
        if (direction == EDirection::RightToLeft || (isFound && direction == EDirection::Number) || isOwnMark) {
            // Spaces and signs do not move the end themselves. They are included once another such
            // word or number follows, and stay outside when they come last.
            turned = {isFound ? turned.begin : at, next, 1};
            isFound = true;
        } else if (isFound && direction == EDirection::LeftToRight) {
            break;
        }
    }
    return turned;
}

// The end of the number that begins at that place, with the signs within it.
std::size_t EndOfNumber(std::string_view text, std::size_t at)
{
    // Gives false at the end of the text too, so the loop needs no check of its own.
    const auto isDigit = [text](std::size_t place) {
        return place < text.size() && DirectionOf(CharacterAt(text, place)) == EDirection::Number;
    };
    while (isDigit(at)) {
        at = NextCharacter(text, at);
        if (at == text.size() || !IsIn(U".,:/٫٬", CharacterAt(text, at)))
            continue;
        // A sign belongs to the number if a digit follows: "1,234.5" is one number, but the point
        // of "12." stays outside.
        if (const std::size_t next = NextCharacter(text, at); isDigit(next))
            at = next;
    }
    return at;
}

// Cuts a stretch into right-to-left parts with level 1 and numbers with level 2, in the order of
// the text. An empty stretch gives no parts.
std::vector<TextRun> SplitNumbers(std::string_view text, const TextRun& turned)
{
    std::vector<TextRun> parts;
    for (std::size_t at = turned.begin; at < turned.end;) {
        const std::size_t numberEnd = EndOfNumber(text, at);
        const bool isNumber = numberEnd > at;
        const std::size_t end = isNumber ? numberEnd : NextCharacter(text, at);
        // Characters between numbers extend the part before them, so a whole phrase stays in one
        // piece.
        if (!isNumber && !parts.empty() && parts.back().IsRightToLeft())
            parts.back().end = end;
        else
            parts.push_back({at, end, isNumber ? 2 : 1});
        at = end;
    }
    return parts;
}

}

std::size_t NextLetter(std::string_view text, std::size_t at)
{
    std::size_t next = NextCharacter(text, at);
    // ASCII bytes never continue a letter, which spares the lookups. Each character is compared
    // with the one directly before it, so a chain of marks and joiners is followed to its end.
    while (next < text.size() && static_cast<unsigned char>(text[next]) >= 0x80 &&
           ContinuesLetter(CharacterAt(text, at), CharacterAt(text, next))) {
        at = next;
        next = NextCharacter(text, at);
    }
    return next;
}

std::string JoinMarks(std::string_view text)
{
    std::string joined;
    for (std::size_t at = 0, next = 0; at < text.size(); at = next) {
        next = NextCharacter(text, at);
        // Looks at the end of the result and not of the input, so marks add up: e and a circumflex
        // become ê, which an acute then turns into ế.
        const std::size_t letter = PreviousCharacter(joined, joined.size());
        const char32_t both = joined.empty() ? 0 : Join(CharacterAt(joined, letter), CharacterAt(text, at));
        if (both != 0) {
            joined.resize(letter);
            AppendCharacter(joined, both);
        } else {
            joined += text.substr(at, next - at);
        }
    }
    return joined;
}

std::string KeepLettersAndNumbers(std::string_view text)
{
    std::string kept;
    bool isAfterLetter = false;
    for (std::size_t at = 0, next = 0; at < text.size(); at = next) {
        next = NextCharacter(text, at);
        const std::string_view bytes = text.substr(at, next - at);
        const char32_t character = CharacterAt(text, at);
        // Variation selectors are marks by category and would otherwise stay behind as invisible
        // characters. A mark whose letter was dropped goes too.
        const bool isOwnMark = isAfterLetter && IsMark(character) && !IsVariationSelector(character);
        const bool isKept = IsWhole(bytes) && (isOwnMark || IsKept(character));
        if (isKept)
            kept += bytes;
        // A kept mark counts as well, so a second mark on the same letter survives. After a space
        // or line break a mark has no letter and is dropped.
        isAfterLetter = isKept && character > ' ';
    }
    return kept;
}

std::vector<TextRun> RunsFromLeft(std::string_view text)
{
    std::vector<TextRun> runs;
    for (std::size_t at = 0; at < text.size();) {
        const TextRun turned = FindRightToLeft(text, at);
        // When nothing runs from right to left, the stretch is empty at the text's end, so this
        // takes all the rest and the loop stops.
        if (turned.begin > at)
            runs.push_back({at, turned.begin, 0});
        const std::vector<TextRun> parts = SplitNumbers(text, turned);
        // Within a stretch the last part stands leftmost. A word, 12 and another word come out as
        // the second word, 12 and the first word.
        runs.insert(runs.end(), parts.rbegin(), parts.rend());
        at = turned.end;
    }
    return runs;
}

// Hangul syllables, from 0xAC00 on, are outside these ranges, so two of them side by side offer no
// break.
bool IsEastAsian(char32_t character)
{
    return (character >= 0x3000 && character < 0x3130) || (character >= 0x31F0 && character < 0x3200) ||
           (character >= 0x3400 && character < 0xA000) || (character >= 0xF900 && character < 0xFB00) ||
           (character >= 0xFF00 && character < 0xFFF0) || (character >= 0x20000 && character < 0x40000);
}

bool MayBreakBetween(char32_t before, char32_t after)
{
    // One East Asian neighbour is enough. Within 「あ」 there is still no break, because the first
    // sign opens and the last one may not begin a line.
    return (IsEastAsian(before) || IsEastAsian(after)) && !IsOpening(before) && !IsFollowing(after);
}

}
