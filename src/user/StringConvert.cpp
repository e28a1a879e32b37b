/*
 * Builds texts for the screens: keywords in square brackets, which stand for a text to be
 * translated, and numbers, prices and times that are ready to show. Keywords come from small
 * tables or are assembled from enumeration names, and many values without a keyword fall back to
 * their plain number or name. Status values hang on ValueForm: the keyword of the form and the
 * text of the number both ask it, so the two agree.
 */
#include "user/StringConvert.h"

#include "engine/Log.h"
#include "engine/Math.h"
#include "engine/text/DateTimeText.h"
#include "user/StringKey.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <ranges>

// What needs no translation; the rest is in StringConvert_Translated.cpp.

namespace Tarnwick::StringConvert {
namespace {

enum class EValueForm : std::uint8_t
{
    Whole,
    Rate, // per mille
    Other
};

// The default case goes by the order of the enumeration: from CriticalRate on, values are rates.
// The types named above it are exceptions, so the place of a new type in the enumeration decides
// its form.
EValueForm ValueForm(EActorStatusType type)
{
    switch (type) {
    case EActorStatusType::Endurability:
    case EActorStatusType::EndurabilityRecoveryValue:
    case EActorStatusType::LineCount:
    case EActorStatusType::EndurabilityRecoveryCooltime:
    case EActorStatusType::EndurabilityRecoveryTerm:
    case EActorStatusType::GroggyTime:
    case EActorStatusType::EOE:
        return EValueForm::Other;
    case EActorStatusType::WeaponExpertise:
        return EValueForm::Rate;
    default:
        return type >= EActorStatusType::CriticalRate ? EValueForm::Rate : EValueForm::Whole;
    }
}

std::string ToUpper(std::string text)
{
    // toupper is undefined for negative values, hence the unsigned char.
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::toupper(letter); });
    return text;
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

// A three-letter code missing from the table stands for itself: BRL gives "BRL ". Upper and lower
// case are told apart.
std::string PrefixOf(std::string_view isoCurrencyCode)
{
    const auto known = std::ranges::find(CurrencyPrefixes, isoCurrencyCode, &CurrencyPrefix::code);
    if (known != CurrencyPrefixes.end())
        return std::string(known->prefix);
    // The store answers an unknown product with a word in place of a code.
    const bool isCode = isoCurrencyCode.size() == 3 &&
                        std::ranges::all_of(isoCurrencyCode, [](unsigned char letter) { return std::isalpha(letter); });
    return isCode ? std::string(isoCurrencyCode) + " " : "";
}

}

std::string GetGradeKeyword(std::int32_t grade, bool isRichText)
{
    // The names go into the keys letter for letter, so another spelling asks for another key.
    constexpr std::array<std::string_view, 10> names{"NOMAL",  "UNCOMMON", "RARE",     "EPIC",     "LEGENDERY",
                                                     "MYTHIC", "MYTHIC_1", "MYTHIC_2", "MYTHIC_3", "ULTIMATE"};
    if (grade == 0)
        return "[UI_NORMALROULETTE_BONUS_TEXT]";
    // Checked before the index is used. Grade 4 takes names[3] and gives [UI_GRADE_EPIC_TEXT] for
    // rich text, while 11 gives "11".
    if (grade < 0 || grade > std::ssize(names))
        return std::to_string(grade);
    return engine::Format(isRichText ? "[UI_GRADE_{0}_TEXT]" : "[UI_GRADE_NONE_RICHTEXT_{0}_TEXT]", names[grade - 1]);
}

std::string GetCurrencyKeyword(std::int32_t currencyID)
{
    switch (currencyID) {
    case 1:
        return "[ITEM_CURRENCY_STAMIPNA_NAME]";
    case 2:
        return "[ITEM_CURRENCY_GOLD_NAME]";
    case 3:
        return "[ITEM_CURRENCY_GEM_NAME]";
    default:
        return std::to_string(currencyID);
    }
}

std::string GetPlayerKeyword(std::int32_t playerNumber)
{
    // 3 gives [ITEM_PLAYER_NAME_3_NAME], and 7 just "7".
    const bool hasName = playerNumber >= 1 && playerNumber <= 4;
    return engine::Format(hasName ? "[ITEM_PLAYER_NAME_{0}_NAME]" : "{0}", playerNumber);
}

std::string GetStatusTypeKeyword(EActorStatusType type)
{
    // LineCount and everything from EOE on get an empty text instead of a key.
    if (type == EActorStatusType::LineCount || type >= EActorStatusType::EOE)
        return "";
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
    switch (language) {
    // These two cannot go through the shared pattern below, as their keys have an underscore
    // before the digit.
    case ELaunguageType::CN1:
        return "[UI_SETTING_LANGUAGE_BUTTON_CN_1_TEXT]";
    case ELaunguageType::CN2:
        return "[UI_SETTING_LANGUAGE_BUTTON_CN_2_TEXT]";
    case ELaunguageType::EN:
    case ELaunguageType::KR:
    case ELaunguageType::JP:
    case ELaunguageType::ES:
    case ELaunguageType::IN:
        return engine::Format("[UI_SETTING_LANGUAGE_BUTTON_{0}_TEXT]", language);
    default:
        return engine::EnumerationText(language);
    }
}

std::string GetQualityKeyword(EQualityType quality)
{
    switch (quality) {
    case EQualityType::High:
    case EQualityType::Medium:
    case EQualityType::Low:
        return engine::Format("[UI_SETTING_GAME_PERFORMANCE_{0}_TEXT]", ToUpper(engine::EnumerationText(quality)));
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
        // The log says that there is no string key for the type.
        engine::Log::Warning(engine::Format("{0}에 대한 스트링 키가 없습니다.", type));
        return engine::EnumerationText(type);
    }
}

std::string GetValueString(EActorStatusType type, std::int32_t value)
{
    if (ValueForm(type) != EValueForm::Rate)
        return std::to_string(value);
    // Per mille, with a decimal where it is needed: 150 shows as 15 percent, 155 as 15.5.
    return engine::Format(value % 10 == 0 ? "{0:P0}" : "{0:P1}", value / 1000.0);
}

std::string BuildRateByWeight(std::int32_t part, std::int32_t total)
{
    // The cast makes this a division of doubles: 1 of 8 gives 12.5 percent, not 0. A total of 0
    // counts as a rate of 0.
    return engine::Format("{0:P3}", total != 0 ? static_cast<double>(part) / total : 0.0);
}

std::string BuildUnitNum(std::int64_t number)
{
    return engine::Format("{0:N0}", number);
}

std::string BuildBuffText(std::int32_t number)
{
    return number != 0 ? engine::Format("<color=#00A421>(+{0:N0})</color>", number) : "";
}

std::string BuildAPerB(std::int64_t a, std::int64_t b)
{
    return engine::Format("{0:N0}/{1:N0}", a, b);
}

// The caller chooses between this and BuildNotEnoughAPerB; neither compares the two numbers.
std::string BuildEnoughAPerB(std::int64_t owned, std::int64_t needed)
{
    return engine::Format("<color=#008B27>{0:N0}</color>/{1:N0}", owned, needed);
}

std::string BuildNotEnoughAPerB(std::int64_t owned, std::int64_t needed)
{
    return engine::Format("<color=#E03155>{0:N0}</color>/{1:N0}", owned, needed);
}

std::string GetStorePriceKeyword(std::string_view isoCurrencyCode, engine::Decimal price)
{
    // Whole prices go without decimals: 1200 in KRW gives "₩ 1,200", and 4.99 in USD gives "$
    // 4.99".
    return PrefixOf(isoCurrencyCode) + engine::Format(price.IsWhole() ? "{0:N0}" : "{0:N2}", price);
}

std::string FormatNumber(std::int64_t number)
{
    // Negative numbers take this way too, so they are never shortened.
    if (number < 1'000'000)
        return BuildUnitNum(number);
    double unit = 1e6;
    std::string_view suffixes = "MBTPE";
    // At 2,500,000,000 the unit moves on to 1e9 and B leads the suffixes, which gives 2.5B. The
    // size must be checked first: with just E left, unit * 1000 would be 1e21, more than
    // std::int64_t can hold.
    while (suffixes.size() > 1 && number >= static_cast<std::int64_t>(unit * 1000)) {
        unit *= 1000;
        suffixes.remove_prefix(1);
    }
    return engine::Format("{0:0.##}{1}", static_cast<double>(number) / unit, suffixes.substr(0, 1));
}

// Unlike FormatNumber, this starts at 1000, keeps one decimal and uses G for 1e9: 1500 gives 1.5K.
// Negative numbers never enter the loop and stay unshortened.
std::string BuildSIPrefix(std::int64_t number)
{
    constexpr std::array<std::string_view, 7> suffixes{"", "K", "M", "G", "T", "P", "E"};
    auto scaled = static_cast<double>(number);
    std::size_t index = 0;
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
    // Only this exact spelling of the break is replaced. The text shrinks from the front, and what
    // follows the last break is appended at the end.
    for (std::size_t end = text.find(lineBreak); end != std::string_view::npos; end = text.find(lineBreak)) {
        lines.append(text.substr(0, end)).push_back('\n');
        text.remove_prefix(end + lineBreak.size());
    }
    return lines.append(text);
}

std::optional<engine::DateTime> GetDateTime(std::string_view text)
{
    return engine::ParseDateTime(text, engine::EDateTimeForm::Minutes);
}

// Uses the form that GetDateTime reads, so the two have to change together.
std::string BuildDateTime(engine::DateTime time)
{
    return engine::ToText(time, engine::EDateTimeForm::Minutes);
}

std::string ToTimeString(float seconds, TimerFormat format)
{
    // Minutes are not capped at an hour: 3660 seconds show as 61:00.
    const std::int32_t minutes = engine::ToInt32(seconds / 60);
    const std::int32_t wholeSeconds = engine::ToInt32(std::fmod(seconds, 60.0f));
    if (format == TimerFormat::MMSS)
        return engine::Format("{0:00}:{1:00}", minutes, wholeSeconds);
    // 75.25 seconds give 7525, of which modulo 100 leaves 25: the text is 01:15:25.
    const std::int32_t hundredths = engine::ToInt32(std::fmod(seconds * 100, 100.0f));
    return engine::Format("{0:00}:{1:00}:{2:00}", minutes, wholeSeconds, hundredths);
}

std::string SafeStringFormatList(std::string_view format, std::span<const engine::FormatArgument> arguments)
{
    // A format that cannot be filled costs the text and nothing more: it is logged, and the caller
    // gets an empty string.
    if (std::optional<std::string> text = engine::TryFormat(format, arguments))
        return *std::move(text);
    engine::Log::Error("SafeStringFormat : " + std::string(format));
    return "";
}

}
