#pragma once

#include "engine/DateTime.h"
#include "engine/text/Decimal.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BuffBenefitTable.h"
#include "gamedesign/tables/EActorStatusType.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tuning/EQualityType.h"
#include "net/packets/GuildRecords.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>

struct QuestTable;

namespace Tarnwick {

struct UserMailData;

// The texts that screens show. What ends in Keyword gives a text key, which the caller has translated; everything else
// is finished. Values that a table of keys lacks show as their number or name.
namespace StringConvert {

enum class TimerFormat : std::uint8_t
{
    MMSS,  // 02:05
    MMSSMM // 02:05:67, the last being hundredths
};

std::string GetGradeKeyword(std::int32_t grade, bool isRichText);
std::string GetCurrencyKeyword(std::int32_t currencyID);
std::string GetPlayerKeyword(std::int32_t playerNumber);
std::string GetStatusTypeKeyword(EActorStatusType type);
std::string GetStatusValueFormKeyword(EActorStatusType type);
std::string GetLaunguageKeyword(ELaunguageType language);
std::string GetQualityKeyword(EQualityType quality);
std::string BuildModuleTypeText(ModuleTable::EModuleType type); // a key, too

// Numbers
std::string GetValueString(EActorStatusType type, std::int32_t value);
std::string BuildStatusText(EActorStatusType type, std::int32_t value);
std::string BuildRateByWeight(std::int32_t part, std::int32_t total);
std::string BuildUnitNum(std::int64_t number); // 1,234,567
std::string BuildBuffText(std::int32_t number);
std::string BuildAPerB(std::int64_t a, std::int64_t b);
std::string BuildEnoughAPerB(std::int64_t owned, std::int64_t needed);
std::string BuildNotEnoughAPerB(std::int64_t owned, std::int64_t needed);
std::string BuildLevelText(std::int32_t level);
std::string BuildRemainDailyRefreshText(std::int32_t usedCount, std::int32_t maxCount);
std::string GetStorePriceKeyword(std::string_view isoCurrencyCode, engine::Decimal price); // finished
std::string FormatNumber(std::int64_t number);                                             // 1.23M, from a million on
std::string BuildSIPrefix(std::int64_t number);                                            // 1.3K, from a thousand on

// Descriptions
std::string BuildBuffDescText(EEntryBuffType type, std::int32_t value);
std::string BuildGuideQuestText(std::string_view format, EConditionType conditionType, std::int32_t conditionValue,
                                std::int32_t goalCount);
std::string BuildEventDungeonConditionText(EConditionType conditionType, std::int32_t value);
std::string BuildProfileQuestDescString(const QuestTable* table);
// Title and message.
std::pair<std::string, std::string> BuildMailInfo(const UserMailData& mail);
std::string GetGuildClass(Shared::EGuildMemberClass memberClass);
std::string ToNewLine(std::string_view text); // every <br> becomes a line feed

// Times
// "yyyy-MM-dd HH:mm", as design tables hold times; none for any other text.
std::optional<engine::DateTime> GetDateTime(std::string_view text);
std::string BuildDateTime(engine::DateTime time);
// The two largest units. The second form is empty for what lasts longer than ten years.
std::string BuildTimeText(float seconds);
std::string BuildTimeText(engine::TimeSpan span);
std::string BuildEventRemainTimeText(engine::TimeSpan span);
std::string BuildRemainTimeText(engine::TimeSpan span, std::string_view keyword);
std::string BuildRemainTimeDayRefreshText(engine::TimeSpan span);
std::string ToTimeString(float seconds, TimerFormat format);
// Whether the member is online, and how long ago he was.
std::pair<bool, std::string> GetGuildMemberState(engine::DateTime lastLoginTime);

// For texts from outside, which may hold a stray brace: such a one becomes an empty text and a line in the log.
std::string SafeStringFormatList(std::string_view format, std::span<const engine::FormatArgument> arguments);

template <class... Arguments>
std::string SafeStringFormat(std::string_view format, const Arguments&... arguments)
{
    if constexpr (sizeof...(arguments) == 0) {
        return SafeStringFormatList(format, {});
    } else {
        const engine::FormatArgument list[] = {engine::FormatArgument(arguments)...};
        return SafeStringFormatList(format, list);
    }
}

}
}
