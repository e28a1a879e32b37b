/*
 * Checks what the local store remembers once its cached objects are gone: defaults for absent or
 * damaged records, how collections treat duplicates, what a log-out clears, how dates are judged
 * and when a saved battle is offered again. Tests write through the handler or directly through
 * OxPrefs, then call Forget, so that the next read has to work from the stored text. Time stands
 * still unless a test sets the clock.
 */
#include "engine/Device.h"
#include "engine/scene/SceneManager.h"
#include "net/client/CAdminNoticeInfo.h"
#include "services/store/LocalDBHandler.h"
#include "services/store/OxPrefs.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "user/records/ContinueGameData.h"
#include "user/records/UserStages.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using engine::DateTime;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::Pair;

class LocalStore : public testing::Test
{
protected:
    // What follows is read from the stored bytes.
    static void Forget() { engine::SceneManager::SceneLoaded().Raise("Main"); }

    // The clock has to stay the first member: making it resets the engine's global state, which
    // would undo a device set up before it. Members are destroyed in reverse, so its second reset
    // comes last.
    ManualClock clock;
    TemporaryDevice device;
    LocalDBHandler store;
};

TEST_F(LocalStore, WhatIsAbsentOrDamagedReadsAsItsDefault)
{
    // The first round reads an empty device and ends by writing rubbish under the keys, so the
    // second round has to meet the same expectations with damaged records.
    for (const bool isDamaged : {false, true}) {
        SCOPED_TRACE(isDamaged);
        EXPECT_EQ(store.GetLastAuth(), ELoginAuth::Guest);
        EXPECT_FALSE(store.CheckLastAuth());
        EXPECT_EQ(store.GetSettingData(), SettingData());
        EXPECT_FALSE(store.GetPrevSetting());
        EXPECT_FALSE(store.CheckExistContinueGameData());
        // With nothing stored, the arguments themselves are the answer: 3 as the chapter and 7 as
        // the step.
        EXPECT_EQ(store.GetFocusMainDungeonState(3, 7).stepLevel, 7);
        EXPECT_EQ(store.GetEventLuckyDrawLocalData(1).DrawCountWhenRequest, -1);
        EXPECT_EQ(store.GetHighlightViewTime(1), DateTime::Smallest());
        EXPECT_THAT(store.GetNeedNoticeUnlock(), IsEmpty());

        for (const char* key : {"SETTING_DATA", "PREV_SETTING_DATA", "ContinueGame", "MAINSTAGE_FOCUS",
                                "EVENT_LUCKY_DRAW_LOCAL_DATA", "EVENT_DUNGEON_HIGHLIGHTVIEW", "NOTICE_UNLOCK"})
            OxPrefs::SetString(key, "rubbish");
        // Without this the second round could be answered from cached objects and would not touch
        // the rubbish.
        Forget();
    }
    TakeFaults("cannot be read");
}

TEST_F(LocalStore, CollectionsKeepTheirRulesAndALogOutClearsOnlyTheAccountsTraces)
{
    const auto gold = std::make_shared<PureItemCurrencyData>();
    gold->Count = 5;
    // Registering twice shows which collections keep duplicates. The notices become 4, 2, 4, 2,
    // and completing 4 takes away just the first of them, which leaves 2, 4, 2. The shop products
    // stay 9, 8.
    for (int twice = 0; twice < 2; ++twice) {
        store.RegisterNoticeUnlockComplete({4, 2});
        store.RegisterAlertShopProductInfo({9, 8});
        store.RegisterTutoGuide(EContentsType::Stage);
        store.RegisterAlertSubscriptionRewardsByLogin({{1, {gold}}});
        // The key does not fit into 32 bits, so a shortened one would show. The two rounds put 2
        // and 3 under it.
        store.RegisterEvolveHash(5'000'000'000, 2 + twice);
        // Passes false in the first round and true in the second; false is expected afterwards, so
        // a later call does not replace the earlier value.
        store.RegisterCoreFirstUnlock(1, twice == 1);
        store.RegisterCoreFirstUnlock(2, true);
    }
    store.CompleteNoticeUnlock(4);
    store.RegisterFocusMainDungeonState(5, 2);
    store.RegisterCompletedTutorial();
    store.RegisterSettingData({.VolumeBGM = 0.5f});
    Forget();

    EXPECT_THAT(store.GetNeedNoticeUnlock(), ElementsAre(2, 4, 2));
    EXPECT_THAT(store.GetAlertShopProductInfo(), ElementsAre(9, 8));
    EXPECT_THAT(store.GetEvolveHash(), ElementsAre(Pair(5'000'000'000, ElementsAre(2, 3))));
    EXPECT_THAT(store.GetCoreFirstUnlock(), ElementsAre(Pair(1, false), Pair(2, true)));
    // The second entry exists because both rounds added to the list under 1. The cast to a
    // reference throws if the reward was read back as another type.
    EXPECT_EQ(dynamic_cast<PureItemCurrencyData&>(*store.GetAlertSubscriptionRewardsByLogin().at(1).at(1)).Count, 5);
    EXPECT_EQ(store.GetFocusMainDungeonState(3, 7).chapterLevel, 5);

    store.CompletePrevUserTrace();
    EXPECT_THAT(store.GetNeedNoticeUnlock(), IsEmpty());
    EXPECT_THAT(store.GetAlertShopProductInfo(), IsEmpty());
    EXPECT_FALSE(store.GetCompletedGameTutorial());
    EXPECT_EQ(store.GetFocusMainDungeonState(3, 7).chapterLevel, 3);
    // The guide and the volume outlast the log-out, while the focus above has fallen back to the
    // argument 3.
    EXPECT_THAT(store.GetNeedTutoGuide(), ElementsAre(EContentsType::Stage));
    EXPECT_EQ(store.GetSettingData().VolumeBGM, 0.5f);
}

TEST_F(LocalStore, DatesGoByTheGameClock)
{
    const DateTime midnight(2024, 3, 3);
    store.RegisterNotice(
        {{.ID = 1, .EndTime = midnight}, {.ID = 2, .StartTime = midnight.AddHours(1), .EndTime = DateTime::Largest()}});
    clock.SetUtcNow(midnight);
    // The first notice ends at exactly this moment and is still valid, so the end time is
    // inclusive.
    EXPECT_THAT(store.GetValidNotice(), ElementsAre(Field(&NormalNoticeInfo::ID, 1)));
    EXPECT_TRUE(store.CheckDailyFirstLogin());
    store.RegisterAlertDateOfEmptyPickList(1001);

    clock.SetUtcNow(midnight.AddHours(23));
    EXPECT_THAT(store.GetValidNotice(), ElementsAre(Field(&NormalNoticeInfo::ID, 2)));
    // The check at midnight was itself remembered, so a second one on the same day answers false.
    EXPECT_FALSE(store.CheckDailyFirstLogin());
    // Go by the values and not by the name: true on the day the alert was registered, false on the
    // next day.
    EXPECT_TRUE(store.GetIsFirstAlertOfEmptyPickList(1001));

    clock.SetUtcNow(midnight.AddDays(1));
    EXPECT_TRUE(store.CheckDailyFirstLogin());
    EXPECT_FALSE(store.GetIsFirstAlertOfEmptyPickList(1001));
}

TEST_F(LocalStore, OnlyAWholeBattleOfThisVersionIsOfferedAndThreeTimesAtMost)
{
    const auto isOffered = [this](const ContinueGameData& battle) {
        OxPrefs::SetObject("ContinueGame", std::make_shared<ContinueGameData>(battle));
        Forget();
        return store.CheckExistContinueGameData();
    };
    const std::string version = engine::Device::Facts().applicationVersion;
    // Each of these three records breaks one condition: another version, no token, no stage.
    EXPECT_FALSE(isOffered({.stageID = 1, .uniqueToken = "t", .version = "0.0.0.old"}));
    EXPECT_FALSE(isOffered({.stageID = 1, .version = version}));
    EXPECT_FALSE(isOffered({.uniqueToken = "t", .version = version}));
    // A count of 3 is the last that is offered. The increment below makes it 4 in the object that
    // the handler itself holds, so the next check refuses it without a new write.
    EXPECT_TRUE(isOffered({.stageID = 1, .uniqueToken = "t", .saveCount = 3, .version = version}));

    ++store.GetContinueGameData()->saveCount; // as the battle does when it loads the record
    EXPECT_FALSE(store.CheckExistContinueGameData());
}

}
