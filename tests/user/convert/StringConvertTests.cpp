/*
 * Pins the exact texts that StringConvert and the skill helpers make from numbers, enums, prices,
 * mails, quests and times. The fixture registers a small set of phrases and one mail template anew
 * for each test, and tests that expect a phrase's wording rely on that set. Faults collect in a
 * log that TakeFaults() reads and empties, so its place among the calls decides which of them it
 * counts.
 */
#include "gamedesign/tables/QuestTable.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/convert/SkillTexts.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserMail.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/IServerTime.h"

#include <gtest/gtest.h>

#include <map>

using namespace Tarnwick;
using engine::Decimal;
using engine::TimeSpan;

namespace {

class StringConvertTest : public testing::Test
{
protected:
    StringConvertTest()
    {
        // {0} and {1} mark where the values go. [BROKEN] has no closing brace, which the
        // stray-brace test relies on.
        for (const auto& [key, text] : std::map<std::string, std::string>{
                 {"[UI_TIME_TEXT_D_TEXT]", "{0}d"},
                 {"[UI_TIME_TEXT_D_H_TEXT]", "{0}d {1}h"},
                 {"[UI_TIME_TEXT_H_M_TEXT]", "{0}h {1}m"},
                 {"[UI_TIME_TEXT_M_S_TEXT]", "{0}m {1}s"},
                 {"[UI_TIME_TEXT_S_TEXT]", "{0}s"},
                 {"[UI_RANDOMBOX_SHOP_PERIOD_TEXT]", "Ends in {0}"},
                 {"[UI_STATUS_CRITICALRATE_TEXT]", "Critical rate"},
                 {"[UI_STATUS_VALUE_RATE_TEXT]", "+{0}"},
                 {"[UI_GRADE_NONE_RICHTEXT_RARE_TEXT]", "rare"},
                 {"[UI_GUILD_LOGIN_LAST_DAY_TEXT]", "{0} days ago"},
                 {"[UI_GUILD_LOGIN_LAST_HOUR_TEXT]", "{0} hours ago"},
                 {"[QUEST]", "Win {0} times"},
                 {"[BROKEN]", "Win {0 times"},
             })
            m_resources.SetPhrase(key, text);
        // The title is a phrase key and the description is plain text, so the mail test sees both
        // a looked-up text and a literal one.
        m_resources.WriteTable(
            "Mail_Template_Table/Mail",
            "ID,mailPostType,template_StringKey_Title,template_StringKey_Desc\n1,Sorry,[QUEST],text\n");
        m_resources.Assemble();
    }

private:
    // Declared before the resources, so the clock exists when they are built and outlives them.
    ManualClock m_clock;
    GameResources m_resources;
};

TEST_F(StringConvertTest, Numbers)
{
    using namespace StringConvert;
    EXPECT_EQ(BuildSIPrefix(999), "999");
    // 1.25 becomes 1.3: a half rounds up at the single decimal.
    EXPECT_EQ(BuildSIPrefix(1250), "1.3K");
    EXPECT_EQ(BuildSIPrefix(5'000'000), "5M");
    // 999,999 is still written in full, while 1,234,567 gets a suffix and two decimals. Halves
    // round up here too, from 1.125 to 1.13.
    EXPECT_EQ(FormatNumber(999'999), "999,999");
    EXPECT_EQ(FormatNumber(1'234'567), "1.23M");
    EXPECT_EQ(FormatNumber(1'125'000'000), "1.13B");
    EXPECT_EQ(FormatNumber(2'000'000'000'000'000'000), "2E");
    // 1 / 64 is 1.5625 %, rounded to three decimals.
    EXPECT_EQ(BuildRateByWeight(1, 64), "1.563 %");
    EXPECT_EQ(BuildBuffText(0), "");
    EXPECT_EQ(BuildBuffText(1500), "<color=#00A421>(+1,500)</color>");
    EXPECT_EQ(BuildAPerB(5'000'000'000, 3), "5,000,000,000/3");
}

TEST_F(StringConvertTest, Statistics)
{
    using namespace StringConvert;
    // Rates are held in tenths of a percent, so 1500 is 150 % and 1234 is 123.4 %. MaxHP is
    // printed as it stands, without separators.
    EXPECT_EQ(GetValueString(EActorStatusType::CriticalRate, 1500), "150 %");
    EXPECT_EQ(GetValueString(EActorStatusType::WeaponExpertise, 1234), "123.4 %");
    EXPECT_EQ(GetValueString(EActorStatusType::MaxHP, 12345), "12345");
    EXPECT_EQ(GetStatusTypeKeyword(EActorStatusType::SkillAtkSpeed), "[UI_STATUS_SKILLATKSPEED_TEXT]");
    EXPECT_EQ(GetStatusTypeKeyword(EActorStatusType::LineCount), "");
    EXPECT_EQ(GetStatusTypeKeyword(EActorStatusType{-1}), "");
    EXPECT_EQ(GetValueString(EActorStatusType{65}, 1500), "1500");
    EXPECT_EQ(GetStatusValueFormKeyword(EActorStatusType::GroggyTime), "GroggyTime");
    // 125 becomes 12.5 %, which fills the "+{0}" phrase and then follows the status's own name.
    EXPECT_EQ(BuildStatusText(EActorStatusType::CriticalRate, 125), "Critical rate +12.5 %");
}

TEST_F(StringConvertTest, Prices)
{
    const auto price = [](std::string_view code, std::string_view amount) {
        // The parsed amount is dereferenced unchecked, so each amount in this test must be a valid
        // decimal.
        return StringConvert::GetStorePriceKeyword(code, *Decimal::Parse(amount));
    };
    // Won amounts show no decimals. BRL has no symbol of its own here, so the code stands in front
    // and 19.9 is padded to two decimals.
    EXPECT_EQ(price("KRW", "1200"), "₩ 1,200");
    EXPECT_EQ(price("USD", "4.99"), "$ 4.99");
    EXPECT_EQ(price("", "4.99"), "$ 4.99");
    EXPECT_EQ(price("BRL", "19.9"), "BRL 19.90");
    EXPECT_EQ(price("Error", "0"), "0");
}

TEST_F(StringConvertTest, Keywords)
{
    using namespace StringConvert;
    EXPECT_EQ(GetGradeKeyword(0, false), "[UI_NORMALROULETTE_BONUS_TEXT]");
    EXPECT_EQ(GetGradeKeyword(7, true), "[UI_GRADE_MYTHIC_1_TEXT]");
    EXPECT_EQ(GetGradeKeyword(10, false), "[UI_GRADE_NONE_RICHTEXT_ULTIMATE_TEXT]");
    // A grade without a keyword comes back as its number; likewise a language without one comes
    // back as its enumerator's name, as TH does below.
    EXPECT_EQ(GetGradeKeyword(11, true), "11");
    EXPECT_EQ(GetLaunguageKeyword(ELaunguageType::CN2), "[UI_SETTING_LANGUAGE_BUTTON_CN_2_TEXT]");
    EXPECT_EQ(GetLaunguageKeyword(ELaunguageType::TH), "TH");
    EXPECT_EQ(GetQualityKeyword(EQualityType::Medium), "[UI_SETTING_GAME_PERFORMANCE_MEDIUM_TEXT]");
    EXPECT_EQ(BuildModuleTypeText(ModuleTable::EModuleType::Supply), "Supply");
    // Counts the faults of all the calls above together, so a new check that logs one belongs
    // below this line.
    EXPECT_EQ(TakeFaults().size(), 1u);
    // Two different enums, PassiveData's and the general one, must lead to the same slot name.
    EXPECT_EQ(ToSkillSlot(PassiveData::ESkillSlot::Slot_1), "SkillSlot1");
    EXPECT_EQ(ToSkillSlot(ESkillSlot::Skill1), "SkillSlot1");
    EXPECT_EQ(ToSkillSlot(ESkillSlot::EOE), "");
    EXPECT_EQ(ToSkillType(SkillInfoType::Skill), "Skill");
}

TEST_F(StringConvertTest, PhrasesWithAStrayBraceCostOneText)
{
    // The phrase has two places and gets one value. That is logged as a fault and must not throw.
    EXPECT_EQ(StringConvert::SafeStringFormat("{0} {1}", 5), "");
    EXPECT_EQ(TakeFaults().size(), 1u);
    QuestTable quest;
    quest.goalCount = 3;
    quest.description = "[QUEST]";
    EXPECT_EQ(StringConvert::BuildProfileQuestDescString(&quest), "Win 3 times");
    quest.description = "[BROKEN]";
    EXPECT_EQ(StringConvert::BuildProfileQuestDescString(&quest), "");
    // For this condition 3 is a grade and 2 the amount: {0} takes the 2, and {1} the phrase for
    // grade 3.
    EXPECT_EQ(StringConvert::BuildGuideQuestText("{0} x {1}", EConditionType::GetEquipmentGrade, 3, 2), "2 x rare");
    // The first fault was already taken, so this one belongs to the [BROKEN] quest alone.
    EXPECT_THAT(TakeFaults("SafeStringFormat"), testing::SizeIs(1));
}

TEST_F(StringConvertTest, SystemMailsHaveTextsOfTheirOwn)
{
    const std::pair<std::string, std::string> own{"Hello", "there"};
    EXPECT_EQ(StringConvert::BuildMailInfo({.PostType = EPostType::GM, .Title = "Hello", .Message = "there"}), own);
    const std::pair<std::string, std::string> ofTemplate{"Win {0} times", "text"};
    // The template is found by the post type and replaces the mail's own title. {0} stays in the
    // text because no values are filled in here.
    EXPECT_EQ(StringConvert::BuildMailInfo({.PostType = EPostType::Sorry, .Title = "Hello"}), ofTemplate);
}

TEST_F(StringConvertTest, Times)
{
    using namespace StringConvert;
    // The unit is chosen before rounding up: 59.2 is below a minute, so it stays in seconds and
    // shows 60s. Exactly 60 moves on to minutes.
    EXPECT_EQ(BuildTimeText(59.2f), "60s");
    EXPECT_EQ(BuildTimeText(60.0f), "1m 0s");
    // 90,061 seconds are 1 day, 1 hour, 1 minute and 1 second; only the two largest units are
    // shown.
    EXPECT_EQ(BuildTimeText(90'061.0f), "1d 1h");
    EXPECT_EQ(BuildTimeText(TimeSpan::FromSeconds(59.2)), "60s");
    EXPECT_EQ(BuildTimeText(TimeSpan::FromHours(1.5)), "1h 30m");
    EXPECT_EQ(BuildTimeText(TimeSpan::FromDays(400)), "400d");
    EXPECT_EQ(BuildTimeText(TimeSpan::FromDays(3651)), "");
    EXPECT_EQ(BuildEventRemainTimeText(TimeSpan::FromMinutes(26 * 60 + 3)), "Ends in 1d 02 : 03");
    // 18,367 is 5 * 3600 + 6 * 60 + 7. From a day on, as in the line above, the seconds give way
    // to the days.
    EXPECT_EQ(BuildEventRemainTimeText(TimeSpan::FromSeconds(18'367)), "Ends in 05 : 06 : 07");
    EXPECT_EQ(BuildRemainTimeText(TimeSpan::Largest(), "[UI_RANDOMBOX_SHOP_PERIOD_TEXT]"), "");
    EXPECT_EQ(ToTimeString(125.678f, TimerFormat::MMSS), "02:05");
    // The last part is hundredths, cut off and not rounded: .678 gives 67.
    EXPECT_EQ(ToTimeString(125.678f, TimerFormat::MMSSMM), "02:05:67");
    EXPECT_EQ(GetDateTime("2024-02-29 05:00"), engine::DateTime(2024, 2, 29, 5));
    // Months, days and hours need both digits.
    EXPECT_FALSE(GetDateTime("2024-2-29 5:00"));
}

TEST_F(StringConvertTest, GuildMembersAreOnlineForTenMinutes)
{
    struct ServerTimeStub : IServerTime
    {
        engine::DateTime ServerTime() const override { return engine::DateTime(2024, 1, 10); }
    };
    const ServerTimeStub server;
    DateTimeHelper::RegisterNet(&server, TimeSpan());
    const auto state = [&](double minutesAgo) {
        return StringConvert::GetGuildMemberState(server.ServerTime().AddMinutes(-minutesAgo));
    };
    // A login stamped one minute ahead of the server's time still counts as online.
    EXPECT_TRUE(state(-1).first);
    EXPECT_TRUE(state(9.9).first);
    // Ten minutes exactly is already offline. Whole hours are counted and raised to at least 1, so
    // 10 and 119 minutes read the same.
    EXPECT_EQ(state(10), std::pair(false, std::string("1 hours ago")));
    EXPECT_EQ(state(119), std::pair(false, std::string("1 hours ago")));
    EXPECT_EQ(state(25 * 60), std::pair(false, std::string("1 days ago")));
}

}
