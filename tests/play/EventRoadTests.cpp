/*
 * Follows one player from the end of the third chapter into the fourth, winning stages and using
 * each feature as it opens. The fixture prepares the account and offers each stretch of the way as
 * a helper that begins and ends in the lobby. The test strings these together, then starts the
 * game again on the same device and compares what was kept.
 */
#include "server/NewPlayer.h"
#include "services/store/ILocalDB.h"
#include "support/ScreenParts.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "support/game/ServerClient.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using testing::Contains;
using EUIType = UIManager::EUIType;

namespace {

// Stage ids are compared as numbers: everything up to LastWon counts as won, and FirstOpen is the
// next to play.
constexpr std::int32_t LastWon = 10302;
constexpr std::int32_t FirstOpen = 10303;
constexpr std::int32_t LanternDraw = 20006;

// Who has won the first eight stages goes on by touches, through all that the third chapter's end and the fourth
// chapter open. Only the battles are cut short.
class EventRoad : public testing::Test
{
protected:
    EventRoad() { FailOnWarnings(); }

    void TearDown() override
    {
        // The picture needs a running game, so a failure before Begin() has made one is left
        // without.
        if (HasFailure() && game)
            game->TakePicture("failed/event-road");
    }

    void Begin()
    {
        game.emplace(device, WholeGameSetup{.account = "wanderer"});
        const ServerClient earlier(game->server, "wanderer"); // has made the player
        std::vector<Shared::CStageInfo> won;
        // The veteran's stages are copied out first, because each call gives access to one player
        // only.
        game->server.ChangePlayer(std::string(LocalServer::VeteranAccount), [&won](LocalServer::Player& veteran) {
            std::ranges::copy_if(veteran.stages.StageList, std::back_inserter(won),
                                 [](const Shared::CStageInfo& stage) { return stage.StageID <= LastWon; });
        });
        game->server.ChangePlayer("wanderer", [&won](LocalServer::Player& player) {
            auto& stages = player.stages.StageList;
            // The new player's first stage is replaced by the open one, and the won stages go in
            // front of it, so the list stays in order of id.
            stages.front() = {.StageID = FirstOpen};
            stages.insert(stages.begin(), won.begin(), won.end());
            // Enough stamina for the battles, so that the way does not depend on waiting for more.
            player.stamina.Stamina = 100;
        });
        game->StartInLobby();
        game->DismissRewards();
    }

    void GoHome()
    {
        // Tries the ways out in this order and skips those that are not shown, so it works from a
        // window as well as from another tab.
        for (const std::string_view way : {"m_btnClose", "m_btnDimmed", "m_slot3"}) {
            if (game->Shows(way))
                game->Go({way});
        }
    }
    void ExpectRewards(EUIType kind = EUIType::ItemResultGridUI)
    {
        EXPECT_THAT(game->DismissRewards(), Contains(kind));
    }

    void Win()
    {
        game->Go({"m_btnStart"});
        // The battle can be ended only after the loading screen has gone.
        game->clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
        game->EndBattle(true);
        game->LeaveBattle();
        game->Pass(1);
    }

    void OpenBoxes()
    {
        // The count is taken before the draw, as the check only asks for more pieces and not for a
        // certain number.
        const std::size_t pieces = game->User().GetItemEquipList()->size();
        game->Go({"m_slot1", "m_btnUIOnce"});
        for (int step = 0; step < 3; ++step) { // its show, its result
            game->player.Press(engine::EKey::Escape);
            game->Pass(1);
        }
        EXPECT_GT(game->User().GetItemEquipList()->size(), pieces);
        GoHome();
    }

    void TryTheFestival()
    {
        game->Go({"m_btnEvent", "m_slotTemplate(Clone)", "Tab20001", "Tab20006", "Tile5"});
        game->Pass(2);
        ExpectRewards();
        game->Go({"Tab20009", "m_btnStart"});
        game->clock.RunUntil([] { return !PlayedGame::IsOpen(EUIType::LoadingUI); });
        game->EndBattle(true);
        // This battle is left by its own exit button, which appears some time after the end, and
        // leads back to the event screen and not to the lobby.
        game->clock.RunUntil([this] { return game->Shows("m_btnExit"); });
        game->Pass(1);
        game->Go({"m_btnExit"});
        game->DismissRewards();
        EXPECT_TRUE(game->IsOpen(EUIType::LobbyEventUI)) << "the stage leads back";
        game->Go({"Tab20013", "Tab20002", "m_free"});
        ExpectRewards();
        game->Pass(3);
        game->Go({"Tab20008"});
        GoHome();
    }

    void Spin()
    {
        game->Go({"m_btnNormalRoulette", "m_btn"});
        game->Pass(8);
        ExpectRewards();
        GoHome();
    }

    // Declared before the game, so it is destroyed after it and stays the same when the game is
    // replaced.
    const TemporaryDevice device;
    std::optional<PlayedGame> game;
};

TEST_F(EventRoad, OpensStepByStepAndAllOfItIsThereAtTheNextStart)
{
    Begin();
    // The event button must be missing before the first win, or the unlocking below would prove
    // nothing.
    EXPECT_FALSE(game->Shows("m_btnEvent"));
    Win();
    ExpectRewards(EUIType::ContentsUnlockUI);
    OpenBoxes();
    TryTheFestival();
    // The wheel is still closed here; it takes three more wins, each of which must announce
    // something new.
    EXPECT_FALSE(game->Shows("m_btnNormalRoulette"));
    for (int stage = 1; stage <= 3; ++stage) {
        Win();
        ExpectRewards(EUIType::ContentsUnlockUI);
    }
    Spin();

    // Gathers gold, the number of pieces, the cleared event stage and the tiles already drawn,
    // which come from both the user's state and the device's local data.
    const auto kept = [this] {
        const IUserCacheReader& user = game->User();
        return std::tuple(user.GetCommonCostState().Gold, user.GetItemEquipList()->size(),
                          user.GetEventStageDungeonStates()->at({1, 1})->isClear(),
                          game->Local().GetEventLuckyDrawLocalData(LanternDraw).NowLocation.size());
    };
    const auto before = kept();
    // emplace ends the old game before it starts the new one, so the two never share the device.
    // The account is the same, and this time nothing is prepared on the server.
    game.emplace(device, WholeGameSetup{.account = "wanderer"});
    game->StartInLobby();
    EXPECT_EQ(kept(), before);
}

}
