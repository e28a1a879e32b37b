/*
 * Builds the finished texts that depend on the player's language: statistics, buffs, quests, mail,
 * guild states and remaining times. A text starts from a key or a ready phrase, goes through
 * Translate to the ResourceHandler where it is a key, and gets its placeholders filled by
 * SafeStringFormat, often by way of Fill. Nothing is kept between calls, so a text that was
 * already built does not follow a later change of language. The time builders test the largest
 * unit first and work downwards.
 */
#include "engine/Math.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/Mail_Template_Table.h"
#include "gamedesign/tables/QuestTable.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/records/UserMail.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>
#include <cmath>

// Phrases are downloaded content: every one is filled through SafeStringFormat.

namespace Tarnwick::StringConvert {
namespace {

constexpr engine::TimeSpan Hour(engine::TimeSpan::TicksPerHour);
constexpr engine::TimeSpan Minute(engine::TimeSpan::TicksPerMinute);

// Without a ResourceHandler the key itself comes back, so callers need no check of their own and
// still have something to show.
std::string Translate(std::string_view key)
{
    ResourceHandler* resources = ResourceHandler::Instance();
    return resources != nullptr ? resources->Text().GetText(key) : std::string(key);
}

// The phrase is looked up first and filled second. Arguments go in as they are, so one that is
// itself a key must pass through Translate before it gets here.
template <class... Arguments>
std::string Fill(std::string_view key, const Arguments&... arguments)
{
    return SafeStringFormat(Translate(key), arguments...);
}

// The comparison is strict: exactly 3650 days still gets a text. An endless span also passes
// IsOverAYear, so the builders ask this first.
bool IsEndless(engine::TimeSpan span)
{
    return span > engine::TimeSpan::FromDays(3650);
}

bool IsOverAYear(engine::TimeSpan span)
{
    return span > engine::TimeSpan::FromDays(365);
}

}

// The type picks both the name and the form of the value. The form's {0} receives the text from
// GetValueString, not the raw number.
std::string BuildStatusText(EActorStatusType type, std::int32_t value)
{
    return Translate(GetStatusTypeKeyword(type)) + " " +
           Fill(GetStatusValueFormKeyword(type), GetValueString(type, value));
}

std::string BuildLevelText(std::int32_t level)
{
    return Fill(StringKey::UIForm::Level, level);
}

// {0} is the count used, not the count left: after 2 of 5 the phrase gets 2 and 5.
std::string BuildRemainDailyRefreshText(std::int32_t usedCount, std::int32_t maxCount)
{
    return Fill(StringKey::UIForm::RefreshLimit_Daily, usedCount, maxCount);
}

std::string BuildBuffDescText(EEntryBuffType type, std::int32_t value)
{
    switch (type) {
    case EEntryBuffType::AdViewSkip:
        return Translate("[UI_BUFF_BENEFIT_ADVIEW_SKIP_TEXT]");
    case EEntryBuffType::AddEventModePointLimit:
        return Fill("[UI_BUFF_BENEFIT_EVENTMODE_POINT_LIMIT_ADD_TEXT]", BuildUnitNum(value));
    case EEntryBuffType::AddFastIdleDailyCount:
        return Fill("[UI_BUFF_BENEFIT_FAST_STAGEIDLE_COUNT_ADD_TEXT]", value);
    case EEntryBuffType::AddStageIdleGoldRate:
        // Ten units of the value make one in the text, and integer division drops the rest: 155
        // shows as 15.
        return Fill("[UI_BUFF_BENEFIT_FAST_STAGEIDLE_GOLD_ADD_TEXT]", value / 10);
    case EEntryBuffType::AddStageIdleExpRate:
        return Fill("[UI_BUFF_BENEFIT_FAST_STAGEIDLE_EXP_ADD_TEXT]", value / 10);
    case EEntryBuffType::Status_AddResurrection:
        return Fill("[UI_BUFF_BENEFIT_RESURRECTION_COUNT_ADD_TEXT]", value);
    case EEntryBuffType::Status_AddModuleReroll:
        return Fill("[UI_BUFF_BENEFIT_SKILL_REROLL_COUNT_ADD_TEXT]", value);
    default:
        return Translate(engine::EnumerationText(type));
    }
}

// The goal is {0} in every case, and {1} is the condition, as a translated name where the type has
// one and as the bare number otherwise.
std::string BuildGuideQuestText(std::string_view format, EConditionType conditionType, std::int32_t conditionValue,
                                std::int32_t goalCount)
{
    // A condition value of 0 or less means that there is nothing to name, so {1} has no argument
    // here.
    if (conditionValue < 1)
        return SafeStringFormat(format, goalCount);
    switch (conditionType) {
    case EConditionType::EquipmentEnhanceHighLevel:
    case EConditionType::GetEquipmentGrade:
        return SafeStringFormat(format, goalCount, Translate(GetGradeKeyword(conditionValue, false)));
    case EConditionType::InsertCurrency:
    case EConditionType::ConsumeCurrency:
        return SafeStringFormat(format, goalCount, Translate(GetCurrencyKeyword(conditionValue)));
    case EConditionType::HeroPlayerLevel:
    case EConditionType::PlayerUnlock:
    case EConditionType::PlayerChange:
        return SafeStringFormat(format, goalCount, Translate(GetPlayerKeyword(conditionValue)));
    default:
        return SafeStringFormat(format, goalCount, conditionValue);
    }
}

std::string BuildEventDungeonConditionText(EConditionType conditionType, std::int32_t value)
{
    switch (conditionType) {
    case EConditionType::AccountLevel:
        return Fill("[UI_EVENTMODEDUNGEON_UNLOCK_LEVEL_TEXT]", value);
    case EConditionType::ClearDungeonID: {
        const DungeonTable* stage = DungeonTable::Find(value);
        // The stage shows as group and step, such as 3-10. If the table lacks it, the phrase is
        // still shown, with nothing in the placeholder.
        return Fill("[UI_EVENTMODEDUNGEON_UNLOCK_TEXT]",
                    stage != nullptr ? engine::Format("{0}-{1}", stage->groupLevel, stage->stepLevel) : "");
    }
    default:
        return "";
    }
}

std::string BuildProfileQuestDescString(const QuestTable* table)
{
    if (table == nullptr)
        return "";
    std::string text = Translate(table->description);
    // Only a description with an opening brace is formatted; one without a placeholder is shown
    // just as translated.
    return text.find('{') != std::string::npos ? SafeStringFormat(text, table->goalCount) : text;
}

std::pair<std::string, std::string> BuildMailInfo(const UserMailData& mail)
{
    const ResourceHandler* resources = ResourceHandler::Instance();
    const Mail_Template_Table* table = nullptr;
    // A template for the mail's type takes precedence, and its keys are translated in the player's
    // language. Otherwise the mail's own title and message are passed on untranslated.
    if (resources != nullptr && resources->UtilFunction().TryFindMailTemplate(mail.PostType, table))
        return {Translate(table->template_StringKey_Title), Translate(table->template_StringKey_Desc)};
    return {mail.Title, mail.Message};
}

std::string GetGuildClass(Shared::EGuildMemberClass memberClass)
{
    switch (memberClass) {
    case Shared::EGuildMemberClass::Leader:
        return Translate(StringKey::Guild::ClassLeader);
    case Shared::EGuildMemberClass::SubLeader:
        return Translate(StringKey::Guild::ClassSubLeader);
    case Shared::EGuildMemberClass::Member:
        return Translate(StringKey::Guild::ClassNormal);
    default:
        return "";
    }
}

// Each form takes the largest unit that fits and the next smaller one: 3725 seconds pass the hour
// test, giving 1 hour, and the remaining 125 seconds give 2 minutes. The order of the tests
// matters, since a day would also pass the test for an hour.
std::string BuildTimeText(float seconds)
{
    // The whole number of units, and of the smaller ones in what is left.
    const auto fill = [&](std::string_view key, float unit, float smallerUnit) {
        return Fill(key, engine::ToInt32(seconds / unit), engine::ToInt32(std::fmod(seconds, unit) / smallerUnit));
    };
    if (seconds >= 86400)
        return fill(StringKey::Time::DH_Form, 86400, 3600);
    if (seconds >= 3600)
        return fill(StringKey::Time::HM_Form, 3600, 60);
    if (seconds >= 60)
        return fill(StringKey::Time::MS_Form, 60, 1);
    // Rounded up, so that a countdown with 0.3 seconds left shows 1 and not 0.
    return Fill(StringKey::Time::S_Form, engine::ToInt32(std::ceil(seconds)));
}

std::string BuildTimeText(engine::TimeSpan span)
{
    if (IsEndless(span))
        return "";
    // Beyond a year the hours are left out; at exactly 365 days they are still shown.
    if (IsOverAYear(span))
        return Fill(StringKey::Time::D_Form, span.Days());
    if (span.Days() >= 1)
        return Fill(StringKey::Time::DH_Form, span.Days(), span.Hours());
    if (span >= Hour)
        return Fill(StringKey::Time::HM_Form, span.Hours(), span.Minutes());
    if (span >= Minute)
        return Fill(StringKey::Time::MS_Form, span.Minutes(), span.Seconds());
    return Fill(StringKey::Time::S_Form, engine::Format("{0:N0}", std::ceil(span.TotalSeconds())));
}

// Shows a running clock rather than two units: 5 h 7 min 9 s gives 05 : 07 : 09, and 2 days 3 h 20
// min gives the day form for 2 followed by 03 : 20.
std::string BuildEventRemainTimeText(engine::TimeSpan span)
{
    if (IsEndless(span))
        return "";
    std::string time;
    if (span.Days() < 1) {
        time = engine::Format("{0:D2} : {1:D2} : {2:D2}", span.Hours(), span.Minutes(), span.Seconds());
    } else {
        time = Fill(StringKey::Time::D_Form, span.Days());
        if (!IsOverAYear(span))
            time += engine::Format(" {0:D2} : {1:D2}", span.Hours(), span.Minutes());
    }
    return Fill(StringKey::Time::RemainTimeTextForm, time);
}

std::string BuildRemainTimeText(engine::TimeSpan span, std::string_view keyword)
{
    const std::string time = BuildTimeText(span);
    // An endless span has no time text, and the phrase around it is then left out as well.
    return time.empty() ? time : Fill(keyword, time);
}

std::string BuildRemainTimeDayRefreshText(engine::TimeSpan span)
{
    return BuildRemainTimeText(span, StringKey::Time::RemainTimeDayRefresh);
}

// A login time slightly ahead of this clock gives a negative span, which fails both tests and
// counts as online.
std::pair<bool, std::string> GetGuildMemberState(engine::DateTime lastLoginTime)
{
    const engine::TimeSpan elapsed = DateTimeHelper::Now() - lastLoginTime;
    if (elapsed.Days() >= 1)
        return {false, Fill(StringKey::Guild::UserStatusLastDay, elapsed.Days())};
    // From 10 to 59 minutes the whole hours are 0, which is raised to 1.
    if (elapsed >= engine::TimeSpan::FromMinutes(10))
        return {false, Fill(StringKey::Guild::UserStatusLastHour, std::max(elapsed.Hours(), 1))};
    return {true, Translate(StringKey::Guild::UserStatusOnline)};
}

}
