/*
 * Lets days begin, or be taken back, while the game keeps running, and checks that quests, keys,
 * rewards and timers follow. Each test plays a veteran account on its own device and moves the
 * clock itself. Changes to the player are made on the server before the lobby starts, so that the
 * game loads them at login. The last test uses the same set-up for an event dungeon entered by an
 * advert.
 */
#include "engine/Clock.h"
#include "server/NewPlayer.h"
#include "support/ScreenParts.h"
#include "support/TemporaryDevice.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

constexpr std::int32_t DungeonKey = 7001;
constexpr std::int32_t DailyQuest = 1;
constexpr std::int32_t KeysOfADay = 2;

TEST(Day, BeginsWhileTheProgramStaysOpen)
{
    const TemporaryDevice device;
    const std::string account(LocalServer::VeteranAccount);
    PlayedGame game(device, {.account = account});
    // Puts everything that a new day resets into a used state: quests at 1, keys at 0 and three
    // stamina purchases. Without this the reset could not be told from the starting values.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        for (Shared::CQuestInfo& quest : player.quests.QuestList)
            quest.Count = 1;
        for (Shared::CItemKeyInfo& keys : player.keys.ItemKeyInfoList)
            keys.Quantity = 0;
        player.stamina.UseGemCount = 3;
        player.stamina.UseGemTime = engine::Clock::UtcNow();
    });
    game.StartInLobby();
    const auto questCount = [&game] {
        const auto quests = game.User().GetUserQuestState();
        const UserEachQuestData* quest = nullptr;
        // A missing quest gives -1, so it cannot be mistaken for one that was reset to 0.
        return quests->dailyQuest.TryGetQuest(DailyQuest, quest) ? quest->nowValue : -1;
    };
    const auto keyCount = [&game] { return game.User().GetKeyItemList()->at(DungeonKey)->Count; };
    ASSERT_EQ(questCount(), 1);
    ASSERT_EQ(keyCount(), 0);

    // The whole day passes in a single frame, with the program open all the time.
    game.clock.RunFrame(24 * 3600);
    game.Pass(61); // the next heartbeat goes out, and nobody waits for its answer
    // Waits for the result itself, since the heartbeat's answer arrives some frames later.
    game.clock.RunUntil([&] { return questCount() == 0; });
    EXPECT_EQ(keyCount(), KeysOfADay);
    // The rewards may open further screens, so only these two are required.
    EXPECT_THAT(game.DismissRewards(), testing::IsSupersetOf({UIManager::EUIType::SubscriptionResultUI,
                                                              UIManager::EUIType::DailyAttendanceUI}));
    const std::int32_t gems = game.User().GetCommonCostState().Gem;
    game.Press("m_buttonStamina");
    game.Pass(0.5);
    const auto& popup = game.Screen<UI::UIBase>(UIManager::EUIType::StaminaChargePopupUI);
    game.player.Tap(PartOf(popup.Object(), "m_slotGem/m_btnClick"));
    game.Settle();
    // The purchase must go through in spite of the three recorded before, and the gems paid for it
    // are the proof.
    EXPECT_LT(game.User().GetCommonCostState().Gem, gems);
}

// As after a weekend in standby: no heartbeat has told of the new day before the order does.
TEST(Day, WhoseFirstOrderIsABattleTellsItsRewardsAfterIt)
{
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.StartInLobby();
    game.Pass(1);
    // Clears what the first login shows, so that the rewards checked at the end can only belong to
    // the new day.
    game.DismissRewards();
    // Only the clock is set and no frames run, so entering the battle is the first thing that
    // happens on the new day.
    game.clock.SetUtcNow(engine::Clock::UtcNow().AddDays(3));
    game.EnterBattle({1, 1});
    game.EndBattle(true);
    game.LeaveBattle();
    game.Pass(1);
    EXPECT_THAT(game.DismissRewards(), testing::IsSupersetOf({UIManager::EUIType::SubscriptionResultUI,
                                                              UIManager::EUIType::PeriodHotDealPackageUI,
                                                              UIManager::EUIType::DailyAttendanceUI}));
}

// The device has begun the wheel's day anew, and the patrol has set out, when the clock turns out to be a day ahead.
TEST(Day, ThatTheClockTakesBackIsToldAtOnce)
{
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.StartInLobby();
    game.Go({"m_btnNormalRoulette", "m_btn"});
    game.Pass(10);
    game.DismissRewards();
    game.player.Press(engine::EKey::Escape);

    // The day goes forward first, and the wait below makes sure that its rewards have opened
    // before the patrol sets out.
    game.clock.RunFrame(24 * 3600);
    game.Pass(61);
    game.clock.RunUntil([] { return PlayedGame::IsOpen(UIManager::EUIType::SubscriptionResultUI); });
    game.Pass(1);
    game.DismissRewards();
    game.Go({"m_btnStageIdle", "m_btnRun"});
    game.DismissRewards();

    game.clock.SetUtcNow(engine::Clock::UtcNow().AddDays(-1));
    game.Pass(61);
    // The patrol set out on the day that is now taken back, so its start lies in the future until
    // the corrected state arrives.
    game.clock.RunUntil(
        [&game] { return game.User().GetUserStageIdleSimpleState()->StartTime <= engine::Clock::UtcNow(); });
    // What the running game holds must equal what a fresh login would load.
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

TEST(EventDungeon, OpensForAnAdvertWhenTheKeysAreSpent)
{
    FailOnWarnings();
    const TemporaryDevice device;
    const std::string account(LocalServer::VeteranAccount);
    PlayedGame game(device, {.account = account});
    // With no keys left, the advert is the way in.
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        for (Shared::CItemKeyInfo& keys : player.keys.ItemKeyInfoList)
            keys.Quantity = 0;
    });
    game.StartInLobby();
    game.Go({"m_btnEventDungeon", "m_btnEnterAds", "m_btnEnterAds"});
    // The steps after this need a running battle, so the test stops here if there is none.
    ASSERT_NE(game.Master().MaybeInGameFocus(), nullptr);
    game.clock.RunUntil([] { return !PlayedGame::IsOpen(UIManager::EUIType::LoadingUI); });
    game.EndBattle(true);
    game.LeaveBattle();
    game.Pass(1);
    game.DismissRewards();
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

}
