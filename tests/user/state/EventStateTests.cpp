/*
 * Checks the event state of a user: dungeon entry, battle passes, roulette and lucky draws.
 * Dungeon entry is worked out anew at each call from the clock, the tables and the stored keys and
 * advert views, so moving the clock is enough to change the answer. The other tests send partial
 * notices and look at which stored fields survive.
 */
#include "support/TestLog.h"
#include "support/game/UserStateTest.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::Pair;

namespace {

// Dungeon 7 can be entered by key only, dungeon 8 by advert only. Each is open for some days of 2024.
class EventDungeons : public UserStateTest
{
protected:
    EventDungeons()
    {
        resources.WriteTable("EventDungeonModeTable",
                             "ID,startTime,endTime,conditionType,conditionValue,adMaxCount,adCoolTime\n"
                             "7,2024-01-01 00:00,2024-01-05 00:00,Attendance,1,0,60\n"
                             "8,2024-01-11 00:00,2024-01-15 00:00,Attendance,1,2,60\n"
                             "9,2024-01-21 00:00,2024-01-25 00:00,Attendance,1,2,60\n");
        resources.WriteTable("DungeonTable", "ID,consumeID\n7,70\n8,80\n");
        // Dungeon 7 costs two of key 21, of which a day brings three. Dungeon 8 costs one of key
        // 22, of which a day brings none, so adverts are the way in.
        resources.WriteTable("ConsumeTable/Prices", "ID,itemType,value_1,count\n70,Key,21,2\n80,Key,22,1\n");
        resources.WriteTable("ItemTable/ItemKeyTable", "ID,keyResetType,resetKeyCount\n21,Daily,3\n22,Daily,0\n");
        notices.eternalState.AttendanceCnt = 1;
    }
};

TEST_F(EventDungeons, KeysAndAdvertsComeBackWithTheGameDay)
{
    Login();
    // Day 1 falls into the run of dungeon 7 and day 11 into that of dungeon 8, so keys and adverts
    // are tried one at a time.
    for (const int day : {1, 11}) {
        const DateTime evening(2024, 1, day, 23, 30);
        clock.SetUtcNow(evening);
        EXPECT_TRUE(user->CheckCanEnterEventDungeon()) << "before any notice, day " << day;

        UserItemKeyData keys;
        // One key is less than the price of two, and two views reach the advert limit of dungeon
        // 8.
        keys.Count = 1;
        keys.UpdateTime = evening;
        user->UpdateKeyItems({{21, keys}});
        user->UpdateEventDungeonAds({{8, {.stageID = 8, .adViewCount = 2, .adViewTime = evening}}});
        clock.SetUtcNow(DateTime(2024, 1, day + 1, 4, 59));
        EXPECT_FALSE(user->CheckCanEnterEventDungeon()) << day;
        clock.SetUtcNow(DateTime(2024, 1, day + 1, 5, 0));
        EXPECT_TRUE(user->CheckCanEnterEventDungeon()) << day;
    }
}

TEST_F(EventDungeons, OpenWhileTheyRunAndTheAdvertHasCooledDown)
{
    notices.eventDungeonModeAds[8] = {.stageID = 8, .adViewCount = 1, .adViewTime = DateTime(2024, 1, 14, 23, 58)};
    Login();
    // Exactly 60 seconds after the view the advert is still cooling down; it takes more than that.
    clock.SetUtcNow(DateTime(2024, 1, 14, 23, 59));
    EXPECT_FALSE(user->CheckCanEnterEventDungeon());
    // The end time itself still belongs to the run, and one second later the dungeon is shut.
    clock.SetUtcNow(DateTime(2024, 1, 15));
    EXPECT_TRUE(user->CheckCanEnterEventDungeon());
    clock.Advance(1);
    EXPECT_FALSE(user->CheckCanEnterEventDungeon());
    EXPECT_NO_FAULTS();

    // Dungeon 9 is open but has no row in the dungeon table, so it cannot be entered and leaves
    // one fault.
    clock.SetUtcNow(DateTime(2024, 1, 21));
    EXPECT_FALSE(user->CheckCanEnterEventDungeon());
    EXPECT_THAT(TakeFaults(), ElementsAre("9가 유효하지 않습니다."));
}

TEST_F(UserStateTest, PassesWithoutARecordAreBlank)
{
    resources.WriteTable("BattlePassTable/Passes", "ID\n1\n2\n");
    notices.battlePassData[2].nowValue = 30;
    Login();
    const auto passes = user->GetBattlePassList();
    ASSERT_EQ(passes.size(), 2U);
    // Pass 1 is in the table but was not in the notices; it comes back with its ID filled in.
    EXPECT_EQ(passes.at(1).battlePassID, 1);
    EXPECT_EQ(passes.at(2).nowValue, 30);
}

TEST_F(UserStateTest, RouletteNoticesKeepTheSlotsTheyDoNotName)
{
    constexpr EEventType Wheel = EEventType::NormalRoulette;
    notices.RouletteInfoData[Wheel] = {.EventID = 4, .LimitSpinCount = {{2, 1}, {5, 3}}, .FreeSpinCount = 1};
    Login();
    // Spin counts are merged slot by slot, while the plain fields are replaced: FreeSpinCount was
    // not named and falls from 1 to 0.
    user->UpdateRouletteInfoData({{Wheel, {.EventID = 4, .LimitSpinCount = {{2, 9}}, .AdSpinCount = 2}}});
    EXPECT_THAT(user->GetRouletteInfo(Wheel)->LimitSpinCount, ElementsAre(Pair(2, 9), Pair(5, 3)));
    EXPECT_EQ(user->GetRouletteInfo(Wheel)->FreeSpinCount, 0);

    user->ResetRouletteInfo(Wheel);
    // Resetting a roulette the user has no record of does not create one.
    user->ResetRouletteInfo(EEventType::EventRoulette);
    EXPECT_EQ(user->GetRouletteInfo(Wheel)->EventID, 4);
    EXPECT_EQ(user->GetRouletteInfo(Wheel)->AdSpinCount, 0);
    EXPECT_EQ(user->GetRouletteInfo(Wheel)->UpdateTime, DateTime::Largest());
    EXPECT_FALSE(user->GetRouletteInfo(EEventType::EventRoulette));
}

TEST_F(UserStateTest, DrawsStillToRunComeWithTheAnswerToADraw)
{
    notices.eventLuckyDrawData[6] = {.eventID = 6, .drawCount = 1};
    Login();
    user->UpdateEventLuckyDrawRemainCount(6, 3);
    EXPECT_EQ(user->GetEventLuckyDrawList().at(6).remainCount, 3);
    // This update drops the remaining count even when the notice carries one, so the count has to
    // be set after it.
    user->UpdateEventLuckyDraw({{6, {.eventID = 6, .drawCount = 2, .remainCount = 3}}});
    EXPECT_EQ(user->GetEventLuckyDrawList().at(6).remainCount, 0);
    // An unknown event gets no record, just a fault.
    user->UpdateEventLuckyDrawRemainCount(404, 3);
    EXPECT_EQ(user->GetEventLuckyDrawList().size(), 1U);
    EXPECT_THAT(TakeFaults(), testing::SizeIs(1));
}

}
