/*
 * Makes display texts and translation keys from enumerations, numbers, prices and times. Keys are
 * only chosen here and still have to be translated, while numbers are formatted at once. A value
 * without a key mostly comes back as its number or enumeration text, so that something can still
 * be shown. The statistic functions share ValueForm, which decides whether a value is a plain
 * number or a rate. The functions keep no state, but some write to the log when they have no
 * proper answer.
 */
#include "user/convert/StringConvert.h"

#include "engine/Log.h"
#include "engine/Math.h"
#include "engine/text/DateTimeText.h"
#include "user/convert/StringKey.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <ranges>

// What needs no translation; the rest is in StringConvert_Translated.cpp.

namespace Tarnwick::StringConvert {
namespace {

// How the value of a statistic is written, which picks both the key of its form and the format of
// the number.
enum class EValueForm : std::uint8_t
{
    Whole,
    Rate, // per mille
    Other
};

// A design row may hold any number.
bool IsStatistic(EActorStatusType type)
{
    // EOE is the end mark and no statistic itself.
    return type >= EActorStatusType::MaxHP && type < EActorStatusType::EOE;
}

EValueForm ValueForm(EActorStatusType type)
{
    // Must come before the switch, whose default would take any number from CriticalRate on for a
    // rate.
    if (!IsStatistic(type))
        return EValueForm::Other;
    switch (type) {
    case EActorStatusType::Endurability:
    case EActorStatusType::EndurabilityRecoveryValue:
    case EActorStatusType::LineCount:
    case EActorStatusType::EndurabilityRecoveryCooltime:
    case EActorStatusType::EndurabilityRecoveryTerm:
    case EActorStatusType::GroggyTime:
        return EValueForm::Other;
    case EActorStatusType::WeaponExpertise:
        return EValueForm::Rate;
    default:
        // Rests on the order of the enumeration: what stands from CriticalRate on is a rate, what
        // stands before it a whole number, except for the cases above. A new statistic must be put
        // on the right side or get a case.
        return type >= EActorStatusType::CriticalRate ? EValueForm::Rate : EValueForm::Whole;
    }
}

std::string ToUpper(std::string text)
{
    // The letter is taken as unsigned because std::toupper is undefined for negative values other
    // than EOF, which a plain char can hold.
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::toupper(letter); });
    return text;
}

// The keys are those of the numbers from `first` on.
std::string KeyOrNumber(std::span<const std::string_view> keys, std::int32_t number, std::int32_t first)
{
    // With three keys and first 1, number 1 gives keys[0] and 3 gives keys[2]; 0 and 4 have no key
    // and give "0" and "4". The lower bound is tested first, so the index is never negative.
    return number >= first && number - first < std::ssize(keys) ? std::string(keys[number - first])
                                                                : std::to_string(number);
}

struct CurrencyPrefix
{
    std::string_view code;
    std::string_view prefix;
};

constexpr std::array CurrencyPrefixes{
    CurrencyPrefix{"USD", "$ "},  CurrencyPrefix{"IDR", "Rp "},   CurrencyPrefix{"CAD", "CA$ "},
    CurrencyPrefix{"CHF", "₣ "},  CurrencyPrefix{"TWD", "NT$ "},  CurrencyPrefix{"JPY", "¥ "},
    CurrencyPrefix{"SGD", "S$ "}, CurrencyPrefix{"AUD", "$AUD "}, CurrencyPrefix{"CNY", "¥ "},
    CurrencyPrefix{"PHP", "₱ "},  CurrencyPrefix{"RUB", "руб "},  CurrencyPrefix{"KRW", "₩ "},
    CurrencyPrefix{"EUR", "€ "},  CurrencyPrefix{"GBP", "£ "},    CurrencyPrefix{"INR", "₹ "},
    CurrencyPrefix{"TRY", "TL "}, CurrencyPrefix{"VND", "₫ "},    CurrencyPrefix{"THB", "฿ "},
    CurrencyPrefix{"", "$ "},
};

std::string PrefixOf(std::string_view isoCurrencyCode)
{
    // The code must match exactly, capitals included.
    const auto known = std::ranges::find(CurrencyPrefixes, isoCurrencyCode, &CurrencyPrefix::code);
    if (known != CurrencyPrefixes.end())
        return std::string(known->prefix);
    // The store answers an unknown product with a word in place of a code.
    const bool isCode = isoCurrencyCode.size() == 3 &&
                        std::ranges::all_of(isoCurrencyCode, [](unsigned char letter) { return std::isalpha(letter); });
    // An unlisted code of three letters stands for itself, as "SEK" gives "SEK "; longer words
    // give no prefix, so the price stands alone.
    return isCode ? std::string(isoCurrencyCode) + " " : "";
}

}

std::string GetGradeKeyword(std::int32_t grade, bool isRichText)
{
    using namespace StringKey::Grade;
    constexpr std::array rich{Grade00, Grade01, Grade02, Grade03, Grade04, Grade05,
                              Grade06, Grade07, Grade08, Grade09, Grade10};
    constexpr std::array plain{Grade00NoRich, Grade01NoRich, Grade02NoRich, Grade03NoRich, Grade04NoRich, Grade05NoRich,
                               Grade06NoRich, Grade07NoRich, Grade08NoRich, Grade09NoRich, Grade10NoRich};
    // Both tables start at grade 0, so the grade is the index; grade 11 gives "11".
    return KeyOrNumber(isRichText ? rich : plain, grade, 0);
}

std::string GetCurrencyKeyword(std::int32_t currencyID)
{
    using namespace StringKey::Currency;
    // IDs count from 1, so 1 gives Currency01, and 4 gives "4".
    return KeyOrNumber(std::array{Currency01, Currency02, Currency03}, currencyID, 1);
}

std::string GetPlayerKeyword(std::int32_t playerNumber)
{
    using namespace StringKey::Player;
    return KeyOrNumber(std::array{Player01, Player02, Player03, Player04}, playerNumber, 1);
}

std::string GetStatusTypeKeyword(EActorStatusType type)
{
    // LineCount is within the range of statistics but gets no key.
    if (type == EActorStatusType::LineCount || !IsStatistic(type))
        return "";
    // The key is built and not looked up, so renaming a statistic changes its key.
    return engine::Format("[UI_STATUS_{0}_TEXT]", ToUpper(engine::EnumerationText(type)));
}

std::string GetStatusValueFormKeyword(EActorStatusType type)
{
    switch (ValueForm(type)) {
    case EValueForm::Whole:
        return std::string(StringKey::Status::ValueIntForm);
    case EValueForm::Rate:
        return std::string(StringKey::Status::ValueRateForm);
    default:
        return engine::EnumerationText(type);
    }
}

std::string GetLaunguageKeyword(ELaunguageType language)
{
    using namespace StringKey;
    switch (language) {
    case ELaunguageType::EN:
        return std::string(Laungauge::EN);
    case ELaunguageType::KR:
        return std::string(Laungauge::KR);
    case ELaunguageType::CN1:
        return std::string(Laungauge::CN1);
    case ELaunguageType::CN2:
        return std::string(Laungauge::CN2);
    case ELaunguageType::JP:
        return std::string(Laungauge::JP);
    case ELaunguageType::ES:
        return std::string(Laungauge::ES);
    case ELaunguageType::IN:
        return std::string(Laungauge::IN);
    default:
        return engine::EnumerationText(language);
    }
}

std::string GetQualityKeyword(EQualityType quality)
{
    using namespace StringKey;
    switch (quality) {
    case EQualityType::High:
        return std::string(Quality::High);
    case EQualityType::Medium:
        return std::string(Quality::Medium);
    case EQualityType::Low:
        return std::string(Quality::Low);
    default:
        return engine::EnumerationText(quality);
    }
}

std::string BuildModuleTypeText(ModuleTable::EModuleType type)
{
    switch (type) {
    case ModuleTable::EModuleType::Passive:
        return "[UI_PAUSE_LEARNSKILL_PASSIVE_TEXT]";
    case ModuleTable::EModuleType::Active:
        return "[UI_PAUSE_LEARNSKILL_WEAPON_TEXT]";
    default:
        // The fallback is logged here, unlike in the other keyword functions.
        engine::Log::Warning(engine::Format("{0}에 대한 스트링 키가 없습니다.", type));
        return engine::EnumerationText(type);
    }
}

std::string GetValueString(EActorStatusType type, std::int32_t value)
{
    if (ValueForm(type) != EValueForm::Rate)
        return std::to_string(value);
    // Rates are per mille, so 150 is 0.15 and shown as 15 percent. 155 is not a multiple of 10 and
    // needs the one decimal of 15.5 percent.
    return engine::Format(value % 10 == 0 ? "{0:P0}" : "{0:P1}", value / 1000.0);
}

std::string BuildRateByWeight(std::int32_t part, std::int32_t total)
{
    // A total of 0 gives a rate of 0 in place of a division by zero. The cast keeps 1 of 3 from
    // becoming 0 in whole numbers.
    return engine::Format("{0:P3}", total != 0 ? static_cast<double>(part) / total : 0.0);
}

std::string BuildUnitNum(std::int64_t number)
{
    return engine::Format("{0:N0}", number);
}

std::string BuildBuffText(std::int32_t number)
{
    // No bonus leaves no text, not even the brackets.
    return number != 0 ? engine::Format("<color=#00A421>(+{0:N0})</color>", number) : "";
}

std::string BuildAPerB(std::int64_t a, std::int64_t b)
{
    return engine::Format("{0:N0}/{1:N0}", a, b);
}

std::string BuildEnoughAPerB(std::int64_t owned, std::int64_t needed)
{
    // The amounts are not compared here: the caller picks this or BuildNotEnoughAPerB, which
    // differs only in colour.
    return engine::Format("<color=#008B27>{0:N0}</color>/{1:N0}", owned, needed);
}

std::string BuildNotEnoughAPerB(std::int64_t owned, std::int64_t needed)
{
    return engine::Format("<color=#E03155>{0:N0}</color>/{1:N0}", owned, needed);
}

std::string GetStorePriceKeyword(std::string_view isoCurrencyCode, engine::Decimal price)
{
    // Whole prices go without decimals, others with two: 5 in USD gives "$ 5", 4.99 gives "$
    // 4.99".
    return PrefixOf(isoCurrencyCode) + engine::Format(price.IsWhole() ? "{0:N0}" : "{0:N2}", price);
}

std::string FormatNumber(std::int64_t number)
{
    // Below a million, and for all negative numbers, the digits are written out in full.
    if (number < 1'000'000)
        return BuildUnitNum(number);
    double unit = 1e6;
    std::string_view suffixes = "MBTPE";
    // Each round moves on by a thousand and drops a letter: 2,500,000,000 reaches 1e9, leaves
    // "BTPE" and gives "2.5B", as it is below 1e12. The size is tested first and ends the loop at
    // E, before the cast would get 1e21, which no 64-bit integer can hold.
    while (suffixes.size() > 1 && number >= static_cast<std::int64_t>(unit * 1000)) {
        unit *= 1000;
        suffixes.remove_prefix(1);
    }
    return engine::Format("{0:0.##}{1}", static_cast<double>(number) / unit, suffixes.substr(0, 1));
}

std::string BuildSIPrefix(std::int64_t number)
{
    constexpr std::array<std::string_view, 7> suffixes{"", "K", "M", "G", "T", "P", "E"};
    auto scaled = static_cast<double>(number);
    std::size_t index = 0;
    // Starts at a thousand, unlike FormatNumber: 1,500 gives "1.5K" and 1,234,567 is divided twice
    // to "1.2M". Negative numbers are below the limit and stay undivided.
    while (scaled >= 1000 && index + 1 < suffixes.size()) {
        scaled /= 1000;
        ++index;
    }
    return engine::Format("{0:0.#}{1}", scaled, suffixes[index]);
}

std::string ToNewLine(std::string_view text)
{
    constexpr std::string_view lineBreak = "<br>";
    std::string lines;
    // Only the exact tag counts. The text shrinks past each tag found, so the search starts at
    // what is left; "a<br>b" first adds "a" and a line break, and the "b" is added after the loop.
    for (std::size_t end = text.find(lineBreak); end != std::string_view::npos; end = text.find(lineBreak)) {
        lines.append(text.substr(0, end)).push_back('\n');
        text.remove_prefix(end + lineBreak.size());
    }
    return lines.append(text);
}

std::optional<engine::DateTime> GetDateTime(std::string_view text)
{
    // Reads the same form that BuildDateTime writes; text in another form gives no value.
    return engine::ParseDateTime(text, engine::EDateTimeForm::Minutes);
}

std::string BuildDateTime(engine::DateTime time)
{
    return engine::ToText(time, engine::EDateTimeForm::Minutes);
}

std::string ToTimeString(float seconds, TimerFormat format)
{
    // 75.25 seconds give 1 minute, 15 seconds and 25 hundredths, so "01:15" or "01:15:25". There
    // are no hours: 3600 seconds are 60 minutes.
    const std::int32_t minutes = engine::ToInt32(seconds / 60);
    const std::int32_t wholeSeconds = engine::ToInt32(std::fmod(seconds, 60.0f));
    const std::int32_t hundredths = engine::ToInt32(std::fmod(seconds * 100, 100.0f));
    switch (format) {
    case TimerFormat::MMSS:
        return engine::Format("{0:00}:{1:00}", minutes, wholeSeconds);
    case TimerFormat::MMSSMM:
        return engine::Format("{0:00}:{1:00}:{2:00}", minutes, wholeSeconds, hundredths);
    }
    return "";
}

std::string SafeStringFormatList(std::string_view format, std::span<const engine::FormatArgument> arguments)
{
    if (std::optional<std::string> text = engine::TryFormat(format, arguments))
        return *std::move(text);
    // The format is logged without its arguments, and the caller gets an empty text.
    engine::Log::Error("SafeStringFormat : " + std::string(format));
    return "";
}

}
