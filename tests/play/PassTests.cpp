/*
 * Plays the season pass and the festival's pass as the veteran, and reads the outcome from the
 * cached pass records, the purse and the screens that open. One test claims a finished season at
 * once, one lets the month change while the pass is open, and one buys the festival's gold lane.
 * What a test sets on the server or the clock beforehand comes before StartInLobby, so that the
 * login finds it.
 */
#include "net/packets/QuestPackets.h"
#include "server/NewPlayer.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "support/game/ServerClient.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Tarnwick;
using testing::Contains;
using EUIType = UIManager::EUIType;

namespace {

constexpr std::int32_t Season = 1;
// Also part of the tab's name, Tab20013, which the festival's test presses.
constexpr std::int32_t Festival = 20013;
constexpr std::int32_t Mira = 2;

// The player leaves while the list still runs over the steps. Nothing is lost, and nothing is paid twice.
TEST(SeasonPass, AWholeSeasonIsClaimedWithOnePress)
{
    FailOnWarnings();
    const TemporaryDevice device;
    const std::string account(LocalServer::VeteranAccount);
    PlayedGame game(device, {.account = account});
    const ServerClient earlier(game.server, account); // has made the player
    game.server.ChangePlayer(account, [](LocalServer::Player& player) {
        // The account must already have a record of this pass, since the result of find is used at
        // once.
        auto& pass = *std::ranges::find(player.passes.BattlePassList, Season, &Shared::CBattlePassInfo::PassID);
        // Enough for all 30 steps and for the bonus reward that is claimed further down.
        pass.TotalPoint = 3130;
        pass.IsBuyGoldPass = pass.IsBuyPrismPass = true;
        // He has her already, so the last step's gift is a duplicate and opens
        // CharacterDuplicationUI.
        player.characters.CharacterList.push_back({.CharacterID = Mira, .Level = 1});
    });
    game.StartInLobby();
    const auto gems = [&game] { return game.User().GetCommonCostState().Gem; };
    // Gives a copy of the record as it stands at the call, so it must be called again after each
    // claim.
    const auto record = [&game] { return game.User().GetBattlePassList().at(Season); };
    const auto before = gems();

    game.Go({"m_btnSeasonPass", "reward"});
    EXPECT_EQ(record().rewardedStep, 30);
    EXPECT_EQ(record().rewardedGoldStep, 30);
    EXPECT_EQ(record().rewardedPrismStep, 30);
    const auto after = gems();
    EXPECT_GT(after, before + 500);
    game.Pass(2);
    game.TakePicture("SeasonPassUI/season");
    // The records stood at 30 before the list had run through, so leaving now cuts short the show
    // and not the claim. The reward screens still have to follow.
    game.player.Press(engine::EKey::Escape);
    game.Pass(1);
    game.TakePicture("SeasonPassUI/season-rewards");
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ItemResultGridUI));
    ASSERT_TRUE(game.IsOpen(EUIType::CharacterDuplicationUI)) << "the last step gives Mira, whom he has";
    game.TakePicture("CharacterDuplicationUI/season");
    game.Go({"m_btnConfirm"});

    // Pressed only if the pass has not stayed open beneath the reward screens.
    if (!game.IsOpen(EUIType::SeasonPassUI))
        game.Go({"m_btnSeasonPass"});
    game.Pass(10);
    game.Go({"btnBonusReward"});
    EXPECT_EQ(record().bonusRewardedCount, 1);
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ItemResultGridUI));
    // Counted from the sum after the first claim: 60 is the bonus alone, and a step paid again on
    // reopening the pass would show here.
    EXPECT_EQ(gems(), after + 60);
}

TEST(SeasonPass, BeginsAnewWithTheMonthWhileThePlayerLooksOn)
{
    FailOnWarnings();
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.clock.SetUtcNow(engine::DateTime(2026, 3, 31, 23));
    game.StartInLobby();
    game.Go({"m_btnSeasonPass"});
    EXPECT_EQ(game.TextOf("m_textFocusStep"), "2");
    // From 23:00 on the last of March to 01:00 on the first of April, two hours with the month's
    // end between them.
    game.clock.SetUtcNow(engine::DateTime(2026, 4, 1, 1));
    game.Pass(1);
    EXPECT_EQ(game.TextOf("m_textFocusStep"), "0") << "it asks, and does not wait for the next heartbeat";
}

// The festival's gold lane costs gems, and pays for what was reached before.
TEST(FestivalPass, IsClaimedAndExtended)
{
    FailOnWarnings();
    const TemporaryDevice device;
    PlayedGame game(device, {.account = std::string(LocalServer::VeteranAccount)});
    game.StartInLobby();
    const auto record = [&game] { return game.User().GetBattlePassList().at(Festival); };
    game.Go({"m_btnEvent", "m_slotTemplate(Clone)", "Tab20013", "reward"});
    EXPECT_EQ(record().rewardedStep, 1);
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ItemResultGridUI));

    game.Go({"m_items"});
    EXPECT_TRUE(game.IsOpen(EUIType::BattlePassExtensionUI));
    // The same name now finds the button of the extension's screen, which buys the lane and closes
    // that screen.
    game.Go({"m_items"});
    EXPECT_TRUE(record().activateGoldPass);
    EXPECT_FALSE(game.IsOpen(EUIType::BattlePassExtensionUI));
    EXPECT_THAT(game.DismissRewards(), Contains(EUIType::ProductUnlockUI));
    game.TakePicture("LobbyEventUI/pass-extended");
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
}

}
