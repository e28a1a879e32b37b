/*
 * Checks quests, points, the guide, event quests and mail as a UserCache keeps them. The tables
 * give goals and steps, the data for Create() and the later updates give the progress, and the
 * user's answers combine the two. Quest records are written as ID, step, count and state. Whether
 * a reward waits depends on the count against the table's goal, not just on the reported state.
 * Objects fetched before an update show its effect.
 */
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/GameResources.h"
#include "user/records/UserCacheInitData.h"
#include "user/state/UserCache.h"

#include <gmock/gmock.h>

#include <memory>
#include <vector>

using namespace Tarnwick;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::SizeIs;

namespace {

constexpr auto proceeding = EQuestEachState::proceeding;
constexpr auto rewardable = EQuestEachState::rewardable;
constexpr auto complete = EQuestEachState::complete;

class UserQuests : public testing::Test
{
protected:
    // Quest 7 has two steps with different goals, so a goal is found by ID and step together. The
    // tables are assembled here, before a test creates its user.
    UserQuests()
    {
        resources.WriteTable("QuestTable/Quests", "ID,questType,step,goalCount,rewardID,highlight\n"
                                                  "7,Daily,1,10,0,false\n7,Daily,2,20,0,false\n8,Weekly,1,10,0,false\n"
                                                  "9,Achievement,1,10,0,false\n"
                                                  "21,Guide,1,1,51,false\n22,Guide,1,1,52,true\n23,Guide,1,1,53,false\n"
                                                  "31,EventQuest,1,5,0,false\n32,EventQuest,1,5,0,false\n");
        resources.WriteTable("PointTable/Points", "ID,type\n1,DailyQuest\n");
        resources.WriteTable("PointStepTable/Steps", "ID,step,needPoint\n1,1,20\n1,2,40\n");
        resources.WriteTable("EventDailyQuestTable", "ID,eventDate,questID\n3,1,31\n3,1,32\n");
        resources.Assemble();
    }

    ManualClock clock;
    GameResources resources;
};

TEST_F(UserQuests, NoticesChangeWhatTheyNameAndAddTheRest)
{
    const engine::DateTime week(2024, 1, 1);
    const auto user =
        UserCache::Create({.quest = {.dailyQuest = {.eachList = {{7, 1, 3, proceeding}, {70, 1, 5, proceeding}}},
                                     .weeklyQuest = {.setTime = week}}});
    const auto quests = user->GetUserQuestState();
    // 7 moves on to its second step, 71 is new, and 70 is not mentioned.
    const UserRepeatQuestData daily{.setTime = {2024, 1, 2},
                                    .eachList = {{7, 2, 11, rewardable}, {71, 1, 0, proceeding}}};
    // std::nullopt leaves a kind of quest as it was, so the weekly time stays.
    user->UpdateEntireQuest(daily, std::nullopt, std::nullopt, std::nullopt, std::nullopt);
    EXPECT_EQ(quests->weeklyQuest.setTime, week);
    user->UpdateQuestList(EQuestType::ProfileQuest, {{90, 1, 1, complete}});
    EXPECT_EQ(quests->dailyQuest.setTime, engine::DateTime(2024, 1, 2));
    // 7 changes in its place, 70 survives without being named, and 71 goes to the end.
    EXPECT_THAT(
        quests->dailyQuest.eachList,
        ElementsAre(FieldsAre(7, 2, 11, rewardable), FieldsAre(70, 1, 5, proceeding), FieldsAre(71, 1, 0, proceeding)));
    EXPECT_THAT(quests->profileQuest.eachList, ElementsAre(FieldsAre(90, 1, 1, complete)));
}

TEST_F(UserQuests, RewardsWaitForQuestsAtTheirGoalAndForPoints)
{
    const engine::DateTime now = DateTimeHelper::Now();
    // A count of 10 meets the goal of step 1 even while the state says proceeding. Step 2 needs
    // 20, so 19 fails even when marked rewardable. A complete quest has given its reward already,
    // and 99 has no row.
    const struct
    {
        UserEachQuestData quest;
        bool isRewardable;
    } cases[] = {
        {{7, 1, 10, proceeding}, true}, {{7, 2, 10, proceeding}, false},  {{7, 2, 19, rewardable}, false},
        {{7, 1, 10, complete}, false},  {{99, 1, 10, rewardable}, false},
    };
    for (const auto& [quest, isRewardable] : cases)
        EXPECT_EQ(UserCache::Create({.quest = {.dailyQuest = {now, {quest}}}})->CheckAnyQuestRewardable(),
                  isRewardable);
    // The same finished quest gives nothing once its day or week is over.
    for (const UserQuestState& past : {UserQuestState{.dailyQuest = {now.AddDays(-1), {cases[0].quest}}},
                                       UserQuestState{.weeklyQuest = {now.AddDays(-7), {cases[0].quest}}}})
        EXPECT_FALSE(UserCache::Create({.quest = past})->CheckAnyQuestRewardable());

    // The daily list is empty but current, so further down the daily answer rests on points alone.
    const auto user = UserCache::Create({.quest = {.dailyQuest = {now, {}}, .weeklyQuest = {now, {}}}});
    user->UpdateQuestList(EQuestType::Achievement, {{9, 1, 10, proceeding}});
    EXPECT_TRUE(user->CheckAnyAchievementRewardable());
    EXPECT_FALSE(user->CheckAnyDailyQuestRewardable());
    user->UpdateQuestList(EQuestType::Weekly, {{8, 1, 10, proceeding}}); // that has no points
    EXPECT_TRUE(user->CheckAnyWeeklyQuestRewardable());

    // Point 1 is of type DailyQuest, so its own check and the daily one have to agree at each
    // value.
    const auto points = [&](std::int32_t value, std::int32_t rewardedStep) {
        user->UpdatePointStep({{1, {1, value, rewardedStep, now}}});
        EXPECT_EQ(user->CheckPointStepRewardable(1), user->CheckAnyDailyQuestRewardable());
        return user->CheckPointStepRewardable(1);
    };
    EXPECT_FALSE(user->CheckPointStepRewardable(1));
    // The steps need 20 and 40 points. 19 reaches neither and 20 reaches the first; once that is
    // rewarded, 20 falls short of the second, and with both rewarded even 99 leaves nothing to
    // take.
    EXPECT_FALSE(points(19, 0));
    EXPECT_TRUE(points(20, 0));
    EXPECT_FALSE(points(20, 1));
    EXPECT_FALSE(points(99, 2));

    // Empties the log, so that the one fault below comes from asking for point 2, which has no
    // row.
    TakeFaults();
    EXPECT_FALSE(user->CheckPointStepRewardable(2));
    EXPECT_THAT(TakeFaults(), ElementsAre("2 포인트 테이블을 찾을 수 없습니다."));
}

TEST_F(UserQuests, TheGuideShowsWhereThePlayerIs)
{
    using enum GuideQuestSlotInfo::SlotState;
    using enum GuideQuestSlotInfo::GaugeState;
    const auto user = UserCache::Create({});
    user->UpdateGuideQuest({22, 1, 0, proceeding});
    // The server named just quest 22, and the others are placed around it: 21 comes before it and
    // counts as rewarded, 23 comes after it and is locked.
    EXPECT_THAT(user->GetGuideQuestSlotInfoList(),
                ElementsAre(FieldsAre(21, 1, 51, false, Rewarded, On), FieldsAre(22, 1, 52, true, Process, Off),
                            FieldsAre(23, 1, 53, false, Lock, Disabled)));
    user->UpdateGuideQuest({23, 1, 1, rewardable});
    EXPECT_EQ(user->GetGuideQuestSlotInfoList().back().slotState, Rewardable);
    EXPECT_TRUE(user->CheckValidGuideQuest());
    // 23 is the last guide quest, so after its completion there is nothing left to guide to.
    user->UpdateGuideQuest({23, 1, 1, complete});
    EXPECT_FALSE(user->CheckValidGuideQuest());
}

TEST_F(UserQuests, AnEventShowsQuestsThatTheServerHasNotReported)
{
    const auto user = UserCache::Create({.eventQuest = {{32, {32, 1, 4, rewardable}}}});
    const EventQuestPairGroup group = user->GetUserEventQuest(3);
    EXPECT_TRUE(group.valid);
    EXPECT_THAT(group.questTable, SizeIs(2));
    // The server is silent about 31, so it is shown at the start: step 1, count 0, proceeding. 32
    // keeps what was reported.
    EXPECT_THAT(group.userDataList.at(31), FieldsAre(31, 1, 0, proceeding));
    EXPECT_THAT(group.userDataList.at(32), FieldsAre(32, 1, 4, rewardable));
    // No row names event 4, so its group is marked invalid.
    EXPECT_FALSE(user->GetUserEventQuest(4).valid);
}

TEST_F(UserQuests, MailIsProcessedOnceReadOrItsRewardsAreTaken)
{
    const PureItemList rewards{std::make_shared<PureItemCurrencyData>()};
    const auto user = UserCache::Create({.mailData = {{1, {.PostUID = 1, .Title = "Hello"}}}});
    const auto mails = user->GetMails();
    EXPECT_TRUE(user->CheckAnyUnProcessedMail());
    // For mail already held, the update takes over the read mark but not the title. This mail has
    // no rewards, so being read settles it.
    user->UpdateMail({{1, {.PostUID = 1, .Title = "Changed", .IsRead = true}}});
    EXPECT_EQ(mails->at(1)->Title, "Hello");
    EXPECT_FALSE(user->CheckAnyUnProcessedMail());
    // Mail 2 is read, but its rewards are still to be taken, so it keeps the answer true. 2 and 4
    // are new and join the list.
    user->UpdateMail({{1, {.PostUID = 1, .IsRead = true}},
                      {2, {.PostUID = 2, .IsRead = true, .RewardInfo = rewards}},
                      {4, {.PostUID = 4, .IsRead = true}}});
    EXPECT_EQ(mails->size(), 3u);
    EXPECT_TRUE(user->CheckAnyUnProcessedMail());
    // 3 is not held and is passed over; the mail that is left, 1, was settled before.
    user->DeleteMail({2, 3, 4});
    EXPECT_THAT(*mails, SizeIs(1));
    EXPECT_FALSE(user->CheckAnyUnProcessedMail());
}

}
