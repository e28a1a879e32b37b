/*
 * Plays whole sessions against the local server and logs in again in the middle. One test changes
 * the account from a result screen, the other loses the connection in a battle and resumes it.
 * Buttons are pressed by name and the clock is moved by hand, so a step has to wait for the screen
 * that it needs.
 */
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/CheckScreen.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "master/VoidGameManager.h"
#include "net/orders/StageOrders.h"
#include "net/packets/PacketIDs.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

using EUIType = UIManager::EUIType;
namespace RequestIDs = Packet::C2GSPacket;

template <class Mode>
std::vector<Mode*> AllModes()
{
    return engine::SceneManager::FindComponents<Mode>(engine::ESearch::All);
}

TEST(ReLogin, WithAnotherAccountFromAResultScreenLeavesNothingOfTheOldOne)
{
    TemporaryDevice device;
    PlayedGame game(device);
    game.StartInLobby();
    // Read before the log-out, since the cookie later holds the number of the new guest.
    const std::int64_t oldUser = game.Local().GetLoginCookie().UserID;
    game.EnterBattle({1, 1});
    game.EndBattle(true);
    GameMaster& master = game.Master();
    ASSERT_TRUE(master.Cache2OutGame.HaveDungeonResult());
    ASSERT_TRUE(master.Cache2OutGame.dungeonResult->victory);
    ASSERT_TRUE(game.IsOpen(EUIType::InGameResultUI));

    master.LogOut(ELoginAuth::None);
    // Shot when the log-out has begun; the single start request counted at the end shows that this
    // one did not reach the server.
    master.ShotOrder(std::make_shared<Network::OrderSend::CEnterStageRequest>());
    game.WaitFor("Guest");
    EXPECT_FALSE(game.IsOpen(EUIType::InGameResultUI));
    game.clock.RunFrames(30);
    game.TakePicture("LoginAuthPopupUI/after-log-out");
    game.Press("Guest");
    game.clock.RunUntil([&] { return master.MaybeInGameFocus() != nullptr; }); // a new player's tutorial
    game.Settle();
    EXPECT_NE(game.Local().GetLoginCookie().UserID, oldUser);
    EXPECT_THAT(AllModes<OutGameManager>(), SizeIs(1));
    EXPECT_THAT(AllModes<InGameManager>(), SizeIs(1));
    EXPECT_THAT(AllModes<VoidGameManager>(), SizeIs(1));

    // A defeat, where the old account had won, so a result left over would show as a victory.
    game.EndBattle(false);
    ASSERT_TRUE(master.Cache2OutGame.HaveDungeonResult());
    EXPECT_FALSE(master.Cache2OutGame.dungeonResult->victory);
    EXPECT_TRUE(game.IsOpen(EUIType::InGameResultUI));
    game.LeaveBattle();
    EXPECT_EQ(game.server.ReceivedCount(RequestIDs::StartStageRequest), 1);
}

TEST(ReLogin, AfterALostConnectionResumesTheBattleWhoseResultTheServerAccepts)
{
    TemporaryDevice device;
    PlayedGame game(device);
    game.StartInLobby();
    game.EnterBattle({1, 1});
    game.clock.RunUntil([&] { return game.Local().CheckExistContinueGameData(); });
    // The first check is refused and the second goes through, which is why the count below has to
    // reach 2.
    game.server.Inject({LocalServer::EFault::Refuse, RequestIDs::CheckStageContinuableRequest}); // not now
    GameMaster& master = game.Master();
    master.OnReconnect();
    game.Press("m_buttonOk");
    game.WaitFor("m_buttonNo");
    game.clock.RunFrames(30);
    game.TakePicture("SelectPopupUI/check");
    game.Press("m_buttonOk");
    // Both popups have an m_buttonNo, so waiting for the button alone could find the first popup
    // again.
    game.clock.RunUntil([&] { return game.server.ReceivedCount(RequestIDs::CheckStageContinuableRequest) == 2; });
    game.WaitFor("m_buttonNo");
    game.clock.RunFrames(30);
    game.TakePicture("SelectPopupUI/resume");
    EXPECT_THAT(engine::CheckScreen(game.Screen<UI::UIBase>(EUIType::SelectPopupUI).Object()), IsEmpty());
    game.Press("m_buttonOk");
    game.Settle();

    ASSERT_NE(master.MaybeInGameFocus(), nullptr);
    EXPECT_TRUE(master.GameLogic().ContinueGameService().IsEnableSetContinueData());
    game.clock.RunFrames(200);
    game.EndBattle(true);
    // The resumed battle is the one win of this player, and it counts because the server took its
    // result.
    EXPECT_EQ(game.User().GetEternalState().VictoryCnt, 1);
}

}
