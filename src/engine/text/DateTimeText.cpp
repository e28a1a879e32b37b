/*
 * Writes moments and time spans as text and reads them back exactly. For moments, one pattern
 * string from PatternOf drives both directions: ToText walks it in runs of equal letters, and
 * TakeParts matches it character by character. The Take functions cut what they read from the
 * front of a view they share by reference, so they have to be called in the order of the text. A
 * parse counts as good when nothing is left over at the end and no step gave none.
 */
#include "engine/text/DateTimeText.h"

#include <algorithm>
#include <array>
#include <limits>

namespace engine {

namespace {

constexpr std::size_t FractionDigits = 7; // of a second, down to one tick

struct DateTimeParts
{
    int year = 0;
    int month = 0;
    int day = 0;
    int hour = 0;
    int minute = 0;
    int second = 0;

    // The part that a letter of a pattern stands for; none for all other characters.
    int* Find(char letter)
    {
        switch (letter) {
        case 'y':
            return &year;
        case 'M':
            return &month;
        case 'd':
            return &day;
        case 'H':
            return &hour;
        case 'm':
            return &minute;
        case 's':
            return &second;
        default:
            return nullptr;
        }
    }
};

// One letter for each digit.
std::string_view PatternOf(EDateTimeForm form)
{
    switch (form) {
    case EDateTimeForm::Minutes:
        return "yyyy-MM-dd HH:mm";
    case EDateTimeForm::Seconds:
        return "yyyy-MM-dd HH:mm:ss";
    case EDateTimeForm::SlashSeconds:
        return "MM/dd/yyyy HH:mm:ss";
    case EDateTimeForm::DottedDate:
        return "yyyy.MM.dd";
    case EDateTimeForm::Iso8601:
        return "yyyy-MM-ddTHH:mm:ss";
    }
    return {};
}

// Leaves the text untouched when the character is not there, so callers can use it to test for
// optional signs.
bool TakeCharacter(std::string_view& text, char character)
{
    if (!text.starts_with(character))
        return false;
    text.remove_prefix(1);
    return true;
}

// At most so many digits; none when there is no digit or the number is above the largest.
std::optional<std::int64_t> TakeNumber(std::string_view& text, std::size_t mostDigits, std::int64_t largest)
{
    std::size_t count = 0;
    std::int64_t number = 0;
    // Callers ask for at most 8 digits, so the number cannot overflow here. A further digit stays
    // in the text and makes a later step fail.
    for (; count < text.size() && count < mostDigits && text[count] >= '0' && text[count] <= '9'; ++count)
        number = number * 10 + (text[count] - '0');
    // The digits are gone even when the number turns out too large, so a caller must keep the
    // empty result and not try another reading.
    text.remove_prefix(count);
    return count > 0 && number <= largest ? std::optional(number) : std::nullopt;
}

// The digits behind the point of the seconds, as ticks.
std::optional<std::int64_t> TakeFraction(std::string_view& text)
{
    const std::size_t before = text.size();
    std::optional<std::int64_t> ticks = TakeNumber(text, FractionDigits, TimeSpan::TicksPerSecond);
    // Missing digits count as zeros at the end: ".5" is read as 5 with one digit and multiplied by
    // ten six times, which gives 5000000 ticks.
    for (std::size_t digits = before - text.size(); ticks && digits < FractionDigits; ++digits)
        *ticks *= 10;
    return ticks;
}

// Writes exactly that many digits with zeros in front: 5 in two digits is "05". Higher digits
// would be lost. The number must not be negative, and the buffer has room for FractionDigits
// digits.
void AppendDigits(std::string& text, std::int64_t number, std::size_t digits)
{
    std::array<char, FractionDigits> buffer;
    for (std::size_t index = digits; index > 0; --index, number /= 10)
        buffer[index - 1] = static_cast<char>('0' + number % 10);
    text.append(buffer.data(), digits);
}

// Text behind the pattern is left for the caller, since Iso8601 may go on with a fraction and an
// offset.
std::optional<DateTimeParts> TakeParts(std::string_view& text, std::string_view pattern)
{
    if (text.size() < pattern.size())
        return std::nullopt;
    DateTimeParts parts;
    for (std::size_t index = 0; index < pattern.size(); ++index) {
        const char character = text[index];
        // Each digit shifts its part by one place, so "yyyy" over "2024" grows through 2, 20 and
        // 202 to 2024. Characters without a part, such as the T of Iso8601, must match exactly.
        if (int* part = parts.Find(pattern[index])) {
            if (character < '0' || character > '9')
                return std::nullopt;
            *part = *part * 10 + (character - '0');
        } else if (character != pattern[index]) {
            return std::nullopt;
        }
    }
    text.remove_prefix(pattern.size());
    return parts;
}

std::optional<DateTime> ToDateTime(const DateTimeParts& parts)
{
    // The month is checked before DaysInMonth is asked about it. Parts that the pattern lacks are
    // still 0, which is valid for the clock, so DottedDate gives midnight.
    if (parts.year < 1 || parts.month < 1 || parts.month > 12 || parts.day < 1 ||
        parts.day > DateTime::DaysInMonth(parts.year, parts.month) || parts.hour > 23 || parts.minute > 59 ||
        parts.second > 59)
        return std::nullopt;
    return DateTime(parts.year, parts.month, parts.day, parts.hour, parts.minute, parts.second);
}

// Z, +hh:mm or -hh:mm; nothing is UTC.
std::optional<TimeSpan> TakeOffset(std::string_view& text)
{
    // Anything behind the Z is left over, and ParseDateTime then refuses it.
    if (text.empty() || TakeCharacter(text, 'Z'))
        return TimeSpan();
    const bool isNegative = TakeCharacter(text, '-');
    if (!isNegative && !TakeCharacter(text, '+'))
        return std::nullopt;
    // With exactly five characters left and at most two digits per number, both numbers must have
    // two digits: "+1:30" is refused.
    if (text.size() != std::string_view("hh:mm").size())
        return std::nullopt;
    const std::optional<std::int64_t> hours = TakeNumber(text, 2, 23);
    const bool hasColon = TakeCharacter(text, ':');
    const std::optional<std::int64_t> minutes = TakeNumber(text, 2, 59);
    if (!hours || !hasColon || !minutes)
        return std::nullopt;
    const TimeSpan offset(*hours * TimeSpan::TicksPerHour + *minutes * TimeSpan::TicksPerMinute);
    return isNegative ? -offset : offset;
}

}

std::string ToText(DateTime moment, EDateTimeForm form)
{
    const std::string_view pattern = PatternOf(form);
    DateTimeParts parts{moment.Year(), moment.Month(), moment.Day(), moment.Hour(), moment.Minute(), moment.Second()};
    std::string text;
    for (std::size_t index = 0; index < pattern.size();) {
        const char letter = pattern[index];
        // The length of a run is the count of digits to write. The last run has no other character
        // behind it, hence the limit to the pattern's size.
        const std::size_t next = std::min(pattern.find_first_not_of(letter, index), pattern.size());
        if (const int* part = parts.Find(letter))
            AppendDigits(text, *part, next - index);
        else
            text.append(pattern, index, next - index);
        index = next;
    }
    // The other forms drop the fraction, so a moment read back from them may be earlier than the
    // one written.
    const std::int64_t fraction = moment.Ticks() % TimeSpan::TicksPerSecond;
    if (form == EDateTimeForm::Iso8601 && fraction != 0) {
        text += '.';
        AppendDigits(text, fraction, FractionDigits);
        // 5000000 ticks become ".5000000" and then ".5". The fraction is not 0 here, so a digit
        // remains behind the point.
        text.erase(text.find_last_not_of('0') + 1);
    }
    return text;
}

std::optional<DateTime> ParseDateTime(std::string_view text, EDateTimeForm form)
{
    std::optional<DateTimeParts> parts = TakeParts(text, PatternOf(form));
    if (!parts)
        return std::nullopt;
    // Has to be remembered before the hour is reset, because ToDateTime refuses hours above 23.
    // "2024-05-01 24:10:00" becomes 00:10:00 on 2024-05-02.
    const bool isNextDay = form == EDateTimeForm::Seconds && parts->hour == 24;
    if (isNextDay)
        parts->hour = 0;
    std::optional<DateTime> moment = ToDateTime(*parts);
    if (!moment)
        return std::nullopt;

    if (form == EDateTimeForm::Iso8601) {
        // Zero stands for no fraction at all, while none means a point without digits, which is
        // refused.
        std::optional<std::int64_t> fraction = 0;
        if (TakeCharacter(text, '.'))
            fraction = TakeFraction(text);
        const std::optional<TimeSpan> offset = TakeOffset(text);
        if (!fraction || !offset)
            return std::nullopt;
        // The offset says how far local time is ahead of UTC, so it is subtracted: 09:30+02:00 is
        // 07:30 in UTC.
        moment = *moment + TimeSpan(*fraction) - *offset;
    }
    // For the forms without fraction and offset, this is what refuses text behind the pattern.
    if (!text.empty())
        return std::nullopt;
    return isNextDay ? *moment + TimeSpan(TimeSpan::TicksPerDay) : *moment;
}

std::string ToText(TimeSpan span)
{
    const bool isNegative = span < TimeSpan();
    // The smallest length has no positive counterpart.
    const std::uint64_t ticks =
        isNegative ? -static_cast<std::uint64_t>(span.Ticks()) : static_cast<std::uint64_t>(span.Ticks());
    const std::uint64_t days = ticks / TimeSpan::TicksPerDay;
    // What is left is less than a day, so it fits the signed type again and its parts are not
    // negative.
    const TimeSpan clock(static_cast<std::int64_t>(ticks % TimeSpan::TicksPerDay));

    std::string text = isNegative ? "-" : "";
    if (days > 0)
        text += std::to_string(days) + '.';
    AppendDigits(text, clock.Hours(), 2);
    text += ':';
    AppendDigits(text, clock.Minutes(), 2);
    text += ':';
    AppendDigits(text, clock.Seconds(), 2);
    // Unlike in Iso8601, zeros at the end stay: four and a half seconds are "00:00:04.5000000".
    if (const std::int64_t fraction = clock.Ticks() % TimeSpan::TicksPerSecond; fraction != 0) {
        text += '.';
        AppendDigits(text, fraction, FractionDigits);
    }
    return text;
}

std::optional<TimeSpan> ParseTimeSpan(std::string_view text)
{
    constexpr std::int64_t MostDays = std::numeric_limits<std::int64_t>::max() / TimeSpan::TicksPerDay;
    const bool isNegative = TakeCharacter(text, '-');
    // Whether this number means days or hours shows in the character behind it. If nothing
    // follows, it is days: "5" is five days.
    std::optional<std::int64_t> days = TakeNumber(text, 8, MostDays);
    std::optional<std::int64_t> hours = 0;
    std::optional<std::int64_t> minutes = 0;
    std::optional<std::int64_t> seconds = 0;
    std::optional<std::int64_t> fraction = 0;
    if (!text.empty()) {
        if (TakeCharacter(text, '.')) {
            hours = TakeNumber(text, 2, 23);
        } else {
            // No point followed, so the first number was the hour: "09:30" has 9 hours and 0 days.
            // An hour of 24 or more is refused instead of being carried into days.
            hours = days && *days < 24 ? days : std::nullopt;
            days = 0;
        }
        // Once anything follows the first number, minutes are required, so "1.05" alone is
        // refused.
        minutes = TakeCharacter(text, ':') ? TakeNumber(text, 2, 59) : std::nullopt;
        if (TakeCharacter(text, ':')) {
            seconds = TakeNumber(text, 2, 59);
            if (TakeCharacter(text, '.'))
                fraction = TakeFraction(text);
        }
    }
    if (!days || !hours || !minutes || !seconds || !fraction || !text.empty())
        return std::nullopt;

    // Unsigned, because the largest day count plus a clock time may pass the signed limit. It
    // still fits 64 unsigned bits, so the check below sees the true sum.
    const std::uint64_t ticks =
        static_cast<std::uint64_t>(*days) * TimeSpan::TicksPerDay +
        static_cast<std::uint64_t>(*hours * TimeSpan::TicksPerHour + *minutes * TimeSpan::TicksPerMinute +
                                   *seconds * TimeSpan::TicksPerSecond + *fraction);
    const std::uint64_t largest = std::numeric_limits<std::int64_t>::max();
    // The negative side reaches one tick further, so the smallest span that ToText writes can be
    // read back.
    if (ticks > (isNegative ? largest + 1 : largest))
        return std::nullopt;
    return TimeSpan(static_cast<std::int64_t>(isNegative ? -ticks : ticks));
}

}
