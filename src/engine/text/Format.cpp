/*
 * Fills the placeholders of a format text with values. TryFormat copies the plain text and hands
 * each placeholder to AppendPlaceholder, which picks the argument. The argument calls the function
 * that Keep stored for its type, and that leads to ValueWriter. Numbers of all types are first
 * written as plain text, then taken apart by DecimalDigits and laid out by a NumberFormat, so they
 * share one way of rounding and grouping. A refusal travels back as false or none, and FormatList
 * turns it into an exception.
 */
#include "engine/text/Format.h"

#include "engine/Error.h"
#include "engine/text/DateTimeText.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

namespace {

constexpr int DoubleDigits = 15; // what is computed carries noise behind them
constexpr int MostFormatDigits = 99;

// What letter formats and patterns both come down to. Decimals beyond mostDecimals are rounded
// away, and missing ones up to fewestDecimals are filled with zeros.
struct NumberFormat
{
    int fewestWholeDigits = 1;
    int fewestDecimals = 0;
    int mostDecimals = 0;
    // Moves the point to the right before rounding: 2 for percent, -3 for each comma that divides
    // by a thousand.
    int pointShift = 0;
    bool hasGroups = false;
    bool takesWholeNumbersOnly = false;
    std::string_view suffix;
};

// Shows the decimals the number has. Round adds this limit to the point in 64 bits, since the sum
// may pass an int.
constexpr NumberFormat ShortestFormat{.mostDecimals = std::numeric_limits<int>::max()};

// The significant digits of a number, 0.d1d2d3... x 10^point. Zero has none.
class DecimalDigits
{
public:
    // Takes what std::to_chars and Decimal::ToString write for a finite number.
    explicit DecimalDigits(std::string_view text);

    // Shifts and rounds the stored digits themselves, so an object is good for one call.
    void Append(std::string& text, const NumberFormat& format);

private:
    // Halves go away from zero.
    void Round(int decimals);
    // Places outside the stored digits read as zero, which supplies the padding on both sides.
    char DigitAt(int index) const { return index >= 0 && index < m_count ? m_digits[index] : '0'; }

    // Enough for the 19 digits of a 64-bit integer and the 17 that a double needs at most.
    std::array<char, 20> m_digits;
    int m_count = 0;
    // "12.5" is stored as 125 with point 2, and "0.05" as 5 with point -1.
    int m_point = 0;
    bool m_isNegative = false;
};

DecimalDigits::DecimalDigits(std::string_view text)
{
    bool isBehindPoint = false;
    for (std::size_t index = 0; index < text.size(); ++index) {
        const char character = text[index];
        if (character == '-') {
            m_isNegative = true;
        } else if (character == '.') {
            isBehindPoint = true;
        } else if (character == 'e') {
            // std::from_chars takes a minus but no plus. "1.5e+03" has point 1 from its digits and
            // 4 with the exponent.
            const std::size_t number = index + (text[index + 1] == '+' ? 2 : 1);
            int exponent = 0;
            std::from_chars(text.data() + number, text.data() + text.size(), exponent);
            m_point += exponent;
            // The exponent is the last thing in the text.
            return;
        } else if (character == '0' && m_count == 0) {
            // Zeros in front are not stored, but behind the point each one moves the first digit a
            // place down.
            m_point -= isBehindPoint ? 1 : 0;
        } else {
            m_digits[m_count++] = character;
            m_point += isBehindPoint ? 0 : 1;
        }
    }
}

void DecimalDigits::Round(int decimals)
{
    // How many stored digits survive. It is negative when even the first digit lies beyond the
    // place after the last one kept: 0.004 to one decimal gives -1 and becomes zero.
    const std::int64_t kept = std::int64_t{m_point} + decimals;
    if (kept < m_count) {
        const bool isUp = kept >= 0 && m_digits[kept] >= '5';
        m_count = static_cast<int>(std::max<std::int64_t>(kept, 0));
        if (isUp) {
            // A nine that is rounded up becomes a zero, which need not be stored. 1.995 to two
            // decimals keeps 199, drops both nines and ends as 2.
            while (m_count > 0 && m_digits[m_count - 1] == '9')
                --m_count;
            if (m_count > 0) {
                ++m_digits[m_count - 1];
            } else {
                // There were nothing but nines, or no digits, so a new one appears in front: 9.99
                // to one decimal becomes 10, and 0.06 becomes 0.1.
                m_digits[m_count++] = '1';
                ++m_point;
            }
        }
    }
    while (m_count > 0 && m_digits[m_count - 1] == '0')
        --m_count;
    // Zero loses its sign, so -0.001 in F2 shows as "0.00".
    if (m_count == 0) {
        m_point = 0;
        m_isNegative = false;
    }
}

void DecimalDigits::Append(std::string& text, const NumberFormat& format)
{
    m_point += format.pointShift;
    Round(format.mostDecimals);
    if (m_isNegative)
        text += '-';
    // Counts whole places down to 1 for the ones. With three fewest digits, 7 begins at place 3
    // and becomes "007".
    for (int place = std::max(m_point, format.fewestWholeDigits); place > 0; --place) {
        text += DigitAt(m_point - place);
        // In 1234567 the commas follow places 7 and 4.
        if (format.hasGroups && place > 1 && place % 3 == 1)
            text += ',';
    }
    // Round has removed zeros at the end, so the first value counts just the decimals needed. 12.5
    // needs one, and F2 raises that to two.
    const int decimals = std::max(m_count - m_point, format.fewestDecimals);
    if (decimals > 0)
        text += '.';
    for (int place = 0; place < decimals; ++place)
        text += DigitAt(m_point + place);
    text += format.suffix;
}

// A letter in either case, then the count of digits.
std::optional<NumberFormat> ParseLetterFormat(std::string_view text)
{
    // The text must not be empty; ParseNumberFormat handles that case before.
    const char letter = static_cast<char>(std::toupper(static_cast<unsigned char>(text.front())));
    text.remove_prefix(1);
    int digits = letter == 'D' ? 1 : 2;
    if (!text.empty()) {
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), digits);
        // std::from_chars also reads a minus, hence the check for negative counts.
        if (error != std::errc() || end != text.data() + text.size() || digits < 0 || digits > MostFormatDigits)
            return std::nullopt;
    }
    switch (letter) {
    case 'N':
        return NumberFormat{.fewestDecimals = digits, .mostDecimals = digits, .hasGroups = true};
    case 'F':
        return NumberFormat{.fewestDecimals = digits, .mostDecimals = digits};
    case 'P':
        // 0.125 in P becomes "12.50 %".
        return NumberFormat{
            .fewestDecimals = digits, .mostDecimals = digits, .pointShift = 2, .hasGroups = true, .suffix = " %"};
    case 'D':
        return NumberFormat{.fewestWholeDigits = std::max(digits, 1), .takesWholeNumbersOnly = true};
    default:
        return std::nullopt;
    }
}

// 0 is a digit that always shows, # one that shows where the number has it. A comma between whole digits makes groups
// of three, and each one behind them divides by a thousand. Other commas, and points after the first, mean nothing.
std::optional<NumberFormat> ParsePattern(std::string_view text)
{
    if (text.find_first_of("0#") == std::string_view::npos || text.find_first_not_of("0#,.") != std::string_view::npos)
        return std::nullopt;
    // Commas in front have no digit before them. Without them, a comma found before the last whole
    // digit is one between digits. The check above guarantees that another character remains.
    text.remove_prefix(text.find_first_not_of(','));
    const std::string_view whole = text.substr(0, text.find('.'));
    std::string decimals(text.substr(whole.size()));
    std::erase_if(decimals, [](char character) { return character == ',' || character == '.'; });

    // Cuts off the commas behind the last digit, whose count sets the shift. "#,##0,.0" has one,
    // so 1234567 becomes "1,234.6".
    const std::string_view digits = whole.substr(0, whole.find_last_of("0#") + 1);
    // From the first 0 on, each digit always shows, even a #: "0,000" asks for four. Without a 0
    // there is none, so zero in "#" gives an empty text.
    const std::string_view shownDigits = digits.substr(std::min(digits.find('0'), digits.size()));
    const auto groupCommas = std::ranges::count(shownDigits, ',');
    return NumberFormat{
        .fewestWholeDigits = static_cast<int>(shownDigits.size() - groupCommas),
        .fewestDecimals = static_cast<int>(decimals.find_last_of('0') + 1),
        .mostDecimals = static_cast<int>(decimals.size()),
        .pointShift = -3 * static_cast<int>(whole.size() - digits.size()),
        .hasGroups = digits.find(',') != std::string_view::npos,
    };
}

std::optional<NumberFormat> ParseNumberFormat(std::string_view text)
{
    if (text.empty())
        return ShortestFormat;
    // Patterns begin with none of the format letters, so the order of the two attempts cannot
    // change the meaning.
    const std::optional<NumberFormat> format = ParseLetterFormat(text);
    return format ? format : ParsePattern(text);
}

// Appends one value and answers whether it takes the format.
class ValueWriter
{
public:
    ValueWriter(std::string& text, std::string_view format) : m_text(text), m_format(format) {}

    bool operator()(std::int64_t value) const { return AppendNumber(std::to_string(value), true); }
    bool operator()(const Decimal& value) const
    {
        // DecimalDigits would drop zeros at the end; without a format 1.50 is to stay "1.50".
        if (!m_format.empty())
            return AppendNumber(value.ToString(), false);
        m_text += value.ToString();
        return true;
    }
    bool operator()(float value) const { return AppendReal(value); }
    bool operator()(double value) const { return AppendReal(value); }

    // Texts and truth values show as they are in every format: a phrase may ask for groups in what is text already.
    bool operator()(std::string_view value) const
    {
        m_text += value;
        return true;
    }
    // A bare literal would convert to bool rather than to a string_view and call this same
    // function again.
    bool operator()(bool value) const { return (*this)(std::string_view(value ? "True" : "False")); }

    bool operator()(DateTime value) const { return AppendTime(ToText(value, EDateTimeForm::SlashSeconds)); }
    bool operator()(TimeSpan value) const { return AppendTime(ToText(value)); }

private:
    // Times take no format. The text is appended even then, but the callers in this file drop it
    // when they get false.
    bool AppendTime(std::string_view value) const
    {
        m_text += value;
        return m_format.empty();
    }

    // Whether a number is whole depends on its type, not its value: D refuses a double of 2.0.
    bool AppendNumber(std::string_view number, bool isWhole) const
    {
        const std::optional<NumberFormat> format = ParseNumberFormat(m_format);
        if (!format || (format->takesWholeNumbersOnly && !isWhole))
            return false;
        DecimalDigits(number).Append(m_text, *format);
        return true;
    }

    template <class Real>
    bool AppendReal(Real value) const
    {
        // There are no digits to lay out, but an unknown format is still refused.
        if (!std::isfinite(value)) {
            m_text += std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
            return ParseNumberFormat(m_format).has_value();
        }
        char buffer[32];
        // A float always starts from its shortest digits. A double with a format is first cut to
        // 15 digits, so 1.005, which is stored slightly too small, still becomes "1.01" in F2.
        const bool isShortest = std::same_as<Real, float> || m_format.empty();
        const std::to_chars_result result =
            isShortest
                ? std::to_chars(buffer, std::end(buffer), value, std::chars_format::scientific)
                : std::to_chars(buffer, std::end(buffer), value, std::chars_format::scientific, DoubleDigits - 1);
        return AppendNumber({buffer, result.ptr}, false);
    }

    std::string& m_text;
    std::string_view m_format;
};

// The placeholder without its braces.
bool AppendPlaceholder(std::string& text, std::string_view placeholder, std::span<const FormatArgument> arguments)
{
    // Without a colon the whole placeholder is the index, and the format is empty.
    const std::size_t colon = std::min(placeholder.find(':'), placeholder.size());
    std::size_t index = 0;
    const auto [end, error] = std::from_chars(placeholder.data(), placeholder.data() + colon, index);
    // The index must fill everything up to the colon, so "{}" and "{0 }" are refused.
    if (error != std::errc() || end != placeholder.data() + colon || index >= arguments.size())
        return false;
    return arguments[index].AppendTo(text, placeholder.substr(std::min(colon + 1, placeholder.size())));
}

}

// Stores the value's bytes next to a function that knows their type. As the types are trivially
// copyable, an argument can be copied as bytes and needs no destructor. For text just the view is
// kept, so the characters must outlive the argument.
template <class T>
void FormatArgument::Keep(T value)
{
    static_assert(sizeof(T) <= sizeof(m_value) && std::is_trivially_copyable_v<T>);
    new (m_value) T(value);
    m_append = [](const std::byte* kept, std::string& text, std::string_view format) {
        return ValueWriter(text, format)(*reinterpret_cast<const T*>(kept));
    };
}

// The body of Keep is visible here alone, so a type that the header passes to it needs a line in
// this list to link.
template void FormatArgument::Keep(bool);
template void FormatArgument::Keep(std::int64_t);
template void FormatArgument::Keep(float);
template void FormatArgument::Keep(double);
template void FormatArgument::Keep(Decimal);
template void FormatArgument::Keep(DateTime);
template void FormatArgument::Keep(TimeSpan);
template void FormatArgument::Keep(std::string_view);

void FormatArgument::KeepName(const EnumerationType& type, std::int64_t value)
{
    // A value that the name table lacks shows as its number.
    if (const std::optional<std::string_view> name = type.NameOf(value))
        Keep(*name);
    else
        Keep(value);
}

std::optional<std::string> TryFormat(std::string_view format, std::span<const FormatArgument> arguments)
{
    std::string text;
    while (true) {
        const std::size_t brace = format.find_first_of("{}");
        text += format.substr(0, brace);
        if (brace == std::string_view::npos)
            return text;
        const char character = format[brace];
        format.remove_prefix(brace + 1);
        // A doubled brace stands for one. This comes before the search for a placeholder, or "{{"
        // would be taken as the start of one.
        if (format.starts_with(character)) {
            text += character;
            format.remove_prefix(1);
            continue;
        }
        // The first closing brace ends the placeholder, so a format cannot contain one.
        const std::size_t end = format.find('}');
        if (character == '}' || end == std::string_view::npos ||
            !AppendPlaceholder(text, format.substr(0, end), arguments))
            return std::nullopt;
        format.remove_prefix(end + 1);
    }
}

std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments)
{
    std::optional<std::string> text = TryFormat(format, arguments);
    if (!text)
        throw Error("Cannot be formatted: " + std::string(format));
    return *std::move(text);
}

std::optional<std::string> TryFormatValue(const FormatArgument& value, std::string_view format)
{
    std::string text;
    return value.AppendTo(text, format) ? std::optional(std::move(text)) : std::nullopt;
}

}
