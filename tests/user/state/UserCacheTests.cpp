/*
 * Checks the state that a UserCache keeps: equipment, stages, advert limits, and what becomes of
 * it at the next login. Create() builds the state from login data, and later updates change it in
 * place, so lists and records fetched earlier show the changes. UserHandler holds the current
 * cache and swaps it at a login, while whoever still holds lists of the former cache goes on
 * seeing its state. The handler also brings the device's local data in line with the cache.
 */
#include "services/store/LocalDBHandler.h"
#include "support/ManualClock.h"
#include "support/game/GameResources.h"
#include "support/game/UserStateTest.h"
#include "user/records/UserCacheInitData.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/UserCache.h"
#include "user/state/UserHandler.h"

#include <gmock/gmock.h>

#include <memory>
#include <string>
#include <vector>

using namespace Tarnwick;
using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::Pair;

namespace {

// The grade follows the clears, 3 with and 0 without, so that a record does not contradict itself.
UserDungeonData Stage(std::int32_t group, std::int32_t step, std::int32_t clearCount)
{
    return {.groupLv = group, .stepLv = step, .clearCnt = clearCount, .clearGrade = clearCount != 0 ? 3 : 0};
}

// Keeps the map's own order, so a test can check the order along with the content.
template <class Map>
std::vector<typename Map::key_type> Keys(const Map& map)
{
    std::vector<typename Map::key_type> keys;
    for (const auto& entry : map)
        keys.push_back(entry.first);
    return keys;
}

class UserState : public testing::Test
{
protected:
    ManualClock clock;
    GameResources resources;
};

TEST_F(UserState, EquipmentFollowsTheNotices)
{
    UserCacheInitData login;
    // The second UID is 2^32 + 5: cut to 32 bits it would be taken for piece 5.
    for (const UserItemEquipData& equip : {Equip(5, 100), Equip(4'294'967'301, 200, 1, 1, true), Equip(7, 300)})
        login.equips.emplace(equip.UID, equip);
    const auto user = UserCache::Create(login);
    const auto equips = user->GetItemEquipList();
    // Held across the updates below, to show that a record is changed in place and not exchanged.
    const auto first = equips->at(5);

    // A piece that is another one than held is passed over in lists, and taken alone.
    user->UpdateEquips({Equip(5, 999, 2, 9), Equip(4'294'967'301, 200, 3, 4), Equip(8, 400, 1, 1, true)});
    EXPECT_EQ(first->Level, 1);
    EXPECT_EQ(equips->at(4'294'967'301)->Level, 4);
    // Lists do not change the lock: the held piece stays locked, and the new piece 8 starts
    // unlocked although its notice says locked.
    EXPECT_TRUE(equips->at(4'294'967'301)->LockState);
    EXPECT_FALSE(equips->at(8)->LockState);
    user->UpdateEquip(Equip(5, 999, 2, 9));
    EXPECT_EQ(first->Level, 9);
    // The level was taken over, but the piece keeps its own item ID, not 999.
    EXPECT_EQ(first->ItemEquipID, 100);

    user->UpdateEquipInstallState(EEquipFilter::Glove, 5);
    // All is not a place where a piece can be worn, so 8 does not count as worn.
    user->UpdateEquipInstallState(EEquipFilter::All, 8);
    const EquipInstalledState worn = user->GetEquipInstalledState();
    // 6 is not held and is passed over. The state in worn was fetched before the removal and still
    // has 5 under Glove.
    user->RemoveEquips({5, 6});
    // The order is that in which the pieces came, not that of their UIDs.
    EXPECT_THAT(Keys(*equips), ElementsAre(4'294'967'301, 7, 8));
    EXPECT_EQ(worn.CheckWhereExistUID(5), EEquipFilter::Glove);
    EXPECT_FALSE(worn.CheckExistUID(8));
}

TEST_F(UserState, StagesKeepTheirOrderAndTheirRecords)
{
    UserCacheInitData login;
    for (const UserDungeonData& stage : {Stage(1, 9, 1), Stage(2, 1, 2), Stage(2, 12, 0)})
        login.mainStageData.emplace(DungeonKey(stage.groupLv, stage.stepLv), stage);
    const auto user = UserCache::Create(login);
    // The clear stage is the highest step among cleared stages, whatever their group: the 9 of 1-9
    // beats the 1 of 2-1, and 2-12 has no clears yet. The reached stage is the furthest by group,
    // then step, cleared or not.
    EXPECT_EQ(user->GetClearStage(), 9);
    EXPECT_THAT(user->GetReachedMainStage(), Pair(2, 12));

    using Type = DungeonTable::DungeonType;
    const auto shown = user->GetDungeonState(Type::MainStage, 2, 1);
    user->UpdateDungeonData(Type::MainStage, Stage(2, 1, 5));
    EXPECT_EQ(shown->clearCnt, 5);
    EXPECT_THAT(user->GetReachedMainStage(), Pair(2, 12));
    EXPECT_EQ(user->GetClearStage(), 9);
    user->UpdateDungeonData(Type::MainStage, Stage(2, 12, 1));
    EXPECT_EQ(user->GetClearStage(), 12);

    // Each type has records of its own, so the higher steps 20 and 30 do not touch the main
    // stage's result.
    user->UpdateDungeonData(Type::HardStage, Stage(1, 20, 1));
    user->UpdateDungeonData(Type::BossChallenge, Stage(1, 30, 1));
    EXPECT_EQ(user->GetClearStage(), 12);
    EXPECT_NE(user->GetDungeonState(Type::HardStage, 1, 20), nullptr);
    EXPECT_EQ(user->GetDungeonState(Type::MainStage, 1, 20), nullptr);

    // A user without records starts at 1-1.
    EXPECT_THAT(UserCache::Create({})->GetReachedMainStage(), Pair(1, 1));
}

TEST(UserRecords, TheStageInFocusIsReadFromItsText)
{
    NowDungeonState state;
    EXPECT_TRUE(NowDungeonState::TryParse("3/12", state));
    EXPECT_THAT(state.GetDungeonKey(), Pair(3, 12));
    // The state still holds 3/12 at the first text, so the zeros show that a failed parse resets
    // it. The last text has the right shape, but its group does not fit into 32 bits.
    for (const char* text : {"", "3", "3/", "/12", "3/12/1", "a/b", "99999999999/1"}) {
        EXPECT_FALSE(NowDungeonState::TryParse(text, state)) << text;
        EXPECT_THAT(state.GetDungeonKey(), Pair(0, 0));
    }
}

TEST_F(UserState, AdvertsForTheQuickIdleRewardCoolDownWithinADay)
{
    resources.WriteTable("GlobalRuleTable/Rules",
                         "ID,value\nFASTIDLE_ADVIEW_INTERVAL,600\nFASTIDLE_ADVIEW_DAILY_COUNT,2\n");
    resources.Assemble();
    clock.SetUtcNow({2024, 1, 1, 23, 55});
    const auto user =
        UserCache::Create({.stageIdleRapidState = {.LastAdsTime = DateTimeHelper::Now(), .LastAdsDayCount = 2}});
    // Both adverts of the day are used up. The interval of 600 would run past midnight, but the
    // wait is cut to the five minutes that the day has left.
    EXPECT_FALSE(user->CheckStageIdleRapidCanAdsRemainCount());
    EXPECT_THAT(user->CheckStageIdleRapidCanAdsCooltime(), Pair(false, TimeSpan::FromMinutes(5)));
    // The new day clears both limits, although just five minutes have passed since the last
    // advert.
    clock.SetUtcNow({2024, 1, 2});
    EXPECT_TRUE(user->CheckStageIdleRapidCanAdsRemainCount());
    EXPECT_THAT(user->CheckStageIdleRapidCanAdsCooltime(), Pair(true, TimeSpan()));
}

TEST_F(UserState, WhatScreensKeepOutlivesANewLogin)
{
    resources.WriteTable("CurrencyTable/Currencies", "ID,type\n1,Gold\n");
    resources.Assemble();
    UserCacheInitData login{.gold = 100};
    login.equips.emplace(5, Equip(5, 100));
    UserHandler handler;
    handler.RegisterUserCacheReader(UserCache::Create(login));
    const auto equips = handler.User()->GetItemEquipList();
    const auto equip = equips->at(5);
    const auto checker = handler.User()->GetCheckerItemEnough();
    PureItemCurrencyData need;
    need.CurrencyID = 1;
    need.Count = 50;
    EXPECT_TRUE(checker->CheckHaveItemData(need).isEnough);

    // The same login data is changed and used again. The first cache must not notice, nor may the
    // removal of 5 reach the list fetched from it.
    login.gold = 7;
    login.equips.at(5).Level = 9;
    handler.RegisterUserCacheReader(UserCache::Create(login));
    handler.UserWriter()->RemoveEquips({5});
    EXPECT_THAT(Keys(*equips), ElementsAre(5));
    EXPECT_EQ(equip->Level, 1);
    EXPECT_EQ(checker->CheckHaveItemData(need).owned, 100);
    // A checker belongs to the cache it was fetched from: the old one still counts 100 gold, a
    // fresh one 7.
    EXPECT_EQ(handler.User()->GetCheckerItemEnough()->CheckHaveItemData(need).owned, 7);
    EXPECT_TRUE(handler.User()->GetItemEquipList()->empty());
}

TEST_F(UserState, TheDeviceFollowsEachLogin)
{
    const auto local = std::make_shared<LocalDBHandler>();
    {
        UserHandler handler;
        EXPECT_EQ(UserHandler::Instance(), &handler);
        handler.CheckValidLocalDataWithCache(); // nothing yet
        handler.RegisterUserCacheReader(UserCache::Create({.gold = 1}));
        handler.RegisterLocal(local);
        // No stage has been resulted yet, so Stage is noted as still to be experienced.
        EXPECT_THAT(local->GetNeedExperienceUnlock(), ElementsAre(EContentsType::Stage));

        UserCacheInitData next{.eternalState = {.ResultedStageCnt = 1}};
        next.eventLuckyDrawData[7] = {.eventID = 7, .drawCount = 2, .gameCount = 3};
        handler.RegisterUserCacheReader(UserCache::Create(next));
        handler.CheckValidLocalDataWithCache();
        // The server reports two draws that the device knows nothing of, so the first two places
        // are filled in.
        EXPECT_THAT(local->GetEventLuckyDrawLocalData(7).NowLocation, ElementsAre(0, 1));
        handler.RegisterLocal(local);
    }
    // With one resulted stage in the second login, Stage is no longer listed. The local data is
    // shared and outlives the handler, while Instance() is null again once the handler is gone.
    EXPECT_TRUE(local->GetNeedExperienceUnlock().empty());
    EXPECT_EQ(UserHandler::Instance(), nullptr);
}

}
