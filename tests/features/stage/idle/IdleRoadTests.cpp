/*
 * Plays the idle rewards of stages against the local server, from opening the popup to the paid
 * claim and the quick idles. Both tests start one prepared account in the lobby, let game time
 * pass and then press the popup's buttons. Earn measures them all: it compares the gold before a
 * press with the gold after the result screens are dismissed. The second test puts a refusal in
 * front of a request and then repeats the press without one.
 */
#include "gamedesign/tables/EShortCutEx.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "support/ScreenParts.h"
#include "support/TemporaryDevice.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

using EUIType = UIManager::EUIType;

// Presses the button, and closes the result and whatever follows it. Gives the gold that has come.
std::int64_t Earn(PlayedGame& game, std::string_view button)
{
    const std::int64_t before = game.User().GetCommonCostState().Gold;
    game.Press(button);
    game.clock.RunUntil([&] { return game.IsOpen(EUIType::ItemResultGridUI); });
    game.DismissRewards();
    return game.User().GetCommonCostState().Gold - before;
}

TEST(IdleRoad, TheServerPaysAClaimAndAQuickIdleOfEachKind)
{
    TemporaryDevice device;
    PlayedGame game(device, {.account = "veteran"});
    game.StartInLobby();
    game.Settle();
    FailOnWarnings();
    game.clock.RunFrame(2 * 3600);
    game.Settle();

    game.Press("m_btnStageIdle");
    game.WaitFor("m_btnRun");
    game.TakePicture("StageIdleSimplePopupUI/played");
    auto& popup = game.Screen<UI::UIBase>(EUIType::StageIdleSimplePopupUI);
    EXPECT_THAT(ShownTexts(PartOf(popup.Object(), "m_scrollView")), testing::IsSupersetOf({"4,200", "144"}))
        << "experience has the royal licence's 20 % more";
    // A lower bound, so gold on top of the 4,200 shown does not fail the test. The 144 experience
    // is 120 with the licence's fifth added.
    EXPECT_GE(Earn(game, "m_btnRun"), 4200);
    EXPECT_TRUE(IsShown(popup.Object(), "m_goNoReward"));

    game.Press("m_btnRapid");
    // The first quick idle is free, so stamina may grow meanwhile but must not fall.
    const std::int32_t stamina = game.User().GetStamina().NowStamina();
    EXPECT_GT(Earn(game, "m_btnConsume"), 0);
    EXPECT_TRUE(game.User().GetUserStageIdleRapidState()->IsNotFree);
    EXPECT_GE(game.User().GetStamina().NowStamina(), stamina);

    // Read anew, since stamina may have grown during the free one. The same button now costs 15:
    // 60 would become 45.
    const std::int32_t afterFree = game.User().GetStamina().NowStamina();
    EXPECT_GT(Earn(game, "m_btnConsume"), 0);
    EXPECT_EQ(game.User().GetStamina().NowStamina(), afterFree - 15);

    EXPECT_GT(Earn(game, "m_btnAds"), 0);
    EXPECT_EQ(game.TextOf("m_textAdsNoti"), "Left today: 0/1");
    game.TakePicture("StageIdleRapidPopupUI/played");
}

TEST(IdleRoad, AShortCutOpensThePopupWhichOutlastsItsHelpAndEveryRefusal)
{
    using namespace Packet::C2GSPacket;
    constexpr EUIType Idle = EUIType::StageIdleSimplePopupUI;
    TemporaryDevice device;
    PlayedGame game(device, {.account = "veteran"});
    game.StartInLobby();
    game.clock.RunFrame(600);
    game.Settle();
    // True when a toast came and no result screen did. The wait comes first, or an older toast
    // would count, and the fault must be in place before the request goes out.
    const auto isRefused = [&game](auto request, const std::function<void()>& ask) {
        game.Pass(5); // the last toast goes
        game.server.Inject({LocalServer::EFault::Refuse, request});
        ask();
        game.Settle();
        return game.IsOpen(EUIType::ToastUI) && !game.IsOpen(EUIType::ItemResultGridUI);
    };
    const auto shortCut = [] { OutGameManager::Instance()->TryShortCutEx(EShortCutEx::StageIdle, -1, EUIType::NON); };

    EXPECT_TRUE(isRefused(RefreshStageAutoIdleRequest, shortCut));
    EXPECT_FALSE(game.IsOpen(Idle));
    shortCut();
    game.Press("m_btnHelpCenter");
    EXPECT_TRUE(game.IsOpen(EUIType::HelpCenterPopupUI));
    game.player.Press(engine::EKey::Escape);
    EXPECT_FALSE(game.IsOpen(EUIType::HelpCenterPopupUI));
    ASSERT_TRUE(game.IsOpen(Idle));

    // No button is pressed here: the hour passing under the open popup makes it ask again by
    // itself.
    EXPECT_TRUE(isRefused(RefreshStageAutoIdleRequest, [&] {
        game.clock.RunFrame(3600);
        game.Pass(0.5);
    }));
    EXPECT_TRUE(isRefused(ReceiveStageAutoIdleRequest, [&] { game.Press("m_btnRun"); }));
    EXPECT_GT(Earn(game, "m_btnRun"), 0);

    game.Press("m_btnRapid");
    // The press after the refusal must still pay, so a refusal may not use up the quick idle.
    for (const char* button : {"m_btnConsume", "m_btnAds"}) {
        EXPECT_TRUE(isRefused(ReceiveStageFastIdleRequest, [&] { game.Press(button); })) << button;
        EXPECT_GT(Earn(game, button), 0) << button;
    }
}

}
