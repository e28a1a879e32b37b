/*
 * Checks that dates and time spans turn into text and back without loss, and that parsing yields
 * nullopt for text that strays from the chosen form. The tables pair a value with its text, and
 * one loop runs both directions over them. Separate checks cover what parsing accepts but writing
 * does not produce, such as hour 24, offsets and shortened time spans.
 */
#include "engine/text/DateTimeText.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

using enum EDateTimeForm;

TEST(DateTimeText, EveryFormBothWays)
{
    // A moment may hold no more than its form shows, or it would not come back equal. Iso8601
    // drops trailing zeros of the fraction, so 120 milliseconds become .12, and it goes down to
    // seven digits.
    const struct
    {
        EDateTimeForm form;
        DateTime moment;
        std::string_view text;
    } cases[] = {
        {Minutes, {2024, 5, 1, 9, 30}, "2024-05-01 09:30"},
        {Seconds, {2024, 5, 1, 9, 30, 5}, "2024-05-01 09:30:05"},
        {SlashSeconds, {2024, 5, 1, 9, 30, 5}, "05/01/2024 09:30:05"},
        {DottedDate, {2024, 5, 1}, "2024.05.01"},
        {Iso8601, {2024, 5, 1, 9, 30, 5}, "2024-05-01T09:30:05"},
        {Iso8601, {2024, 5, 1, 9, 30, 5, 120}, "2024-05-01T09:30:05.12"},
        {Iso8601, DateTime::Largest(), "9999-12-31T23:59:59.9999999"},
        {Seconds, DateTime::Smallest(), "0001-01-01 00:00:00"},
    };
    for (const auto& [form, moment, text] : cases) {
        EXPECT_EQ(ToText(moment, form), text);
        EXPECT_EQ(ParseDateTime(text, form), moment) << text;
    }
}

TEST(DateTimeText, ReadsHour24AndOffsets)
{
    // Hour 24 means the next day, and the carry runs through month and year.
    EXPECT_EQ(ParseDateTime("2024-12-31 24:00:00", Seconds), DateTime(2025, 1, 1));
    EXPECT_EQ(ParseDateTime("2024-02-28 24:15:30", Seconds), DateTime(2024, 2, 29, 0, 15, 30));
    EXPECT_EQ(ParseDateTime("2024-05-01T09:30:00Z", Iso8601), DateTime(2024, 5, 1, 9, 30));
    // The result is in UTC: 09:30 at +09:00 is 00:30, and 23:30 at -01:30 is 01:00 on the next
    // day.
    EXPECT_EQ(ParseDateTime("2024-05-01T09:30:00.5+09:00", Iso8601), DateTime(2024, 5, 1, 0, 30, 0, 500));
    EXPECT_EQ(ParseDateTime("2024-05-01T23:30:00-01:30", Iso8601), DateTime(2024, 5, 2, 1));
    // Nine hours earlier would lie before the first moment, so the result stops there.
    EXPECT_EQ(ParseDateTime("0001-01-01T00:00:00+09:00", Iso8601), DateTime::Smallest());
}

TEST(DateTimeText, RefusesEverythingElse)
{
    // Hour 24 is refused by Minutes though Seconds takes it, and even there the minutes end at 59.
    // An eighth digit of the fraction is refused, not rounded.
    const struct
    {
        EDateTimeForm form;
        std::string_view text;
    } cases[] = {
        {Minutes, ""},
        {Minutes, "2024-5-1 9:30"},
        {Minutes, "2024-05-01 09:30:00"},
        {Minutes, " 2024-05-01 09:30"},
        {Minutes, "2024-05-01 24:00"},
        {Minutes, "2023-02-29 10:00"},
        {Minutes, "0000-01-01 00:00"},
        {Seconds, "2024-05-01 25:00:00"},
        {Seconds, "2024-05-01 24:60:00"},
        {SlashSeconds, "13/01/2024 00:00:00"},
        {Iso8601, "2024-05-01T09:30:00."},
        {Iso8601, "2024-05-01T09:30:00.12345678"},
        {Iso8601, "2024-05-01T09:30:00+9:00"},
        {Iso8601, "2024-05-01T09:30:00Zx"},
    };
    for (const auto& [form, text] : cases)
        EXPECT_EQ(ParseDateTime(text, form), std::nullopt) << text;
}

TEST(TimeSpanText, BothWays)
{
    // Days stand before a dot: -49.5 hours are -(2 days and 1:30). A fraction is written with all
    // seven digits. Smallest is one tick further from zero than Largest, so it cannot be read as a
    // positive span and then negated.
    const struct
    {
        TimeSpan span;
        std::string_view text;
    } cases[] = {
        {TimeSpan(), "00:00:00"},
        {TimeSpan::FromMinutes(90), "01:30:00"},
        {TimeSpan::FromHours(-49.5), "-2.01:30:00"},
        {TimeSpan::FromSeconds(0.25), "00:00:00.2500000"},
        {TimeSpan::Largest(), "10675199.02:48:05.4775807"},
        {TimeSpan::Smallest(), "-10675199.02:48:05.4775808"},
    };
    for (const auto& [span, text] : cases) {
        EXPECT_EQ(ToText(span), text);
        EXPECT_EQ(ParseTimeSpan(text), span) << text;
    }
    EXPECT_EQ(ParseTimeSpan("3"), TimeSpan::FromDays(3));
    EXPECT_EQ(ParseTimeSpan("1:05"), TimeSpan::FromMinutes(65));
    // With a colon the hours end at 23, so 24:00 is no day, although a lone 3 means three days.
    // The long entry is one tick above Largest.
    for (const std::string_view text : {"", "-", "x", "24:00", "1:60", "1.2", "1:", "1:00:", "1:00:00.", "1:00 ",
                                        "10675199.02:48:05.4775808", "99999999"})
        EXPECT_EQ(ParseTimeSpan(text), std::nullopt) << text;
}

}
}
