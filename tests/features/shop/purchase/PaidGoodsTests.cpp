/*
 * Runs the whole game with its server to check that goods paid for arrive once, even if the
 * program is killed, the store is slow or an answer is lost. A test builds a PlayedGame on a
 * temporary device, starts it in the lobby and buys by shop number. It then compares the gems with
 * those from before, and in most cases asks the store whether a paid purchase is still waiting.
 * The helpers below reach the running game through static access, so they need one that has
 * started.
 */
#include "engine/Clock.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "screens/core/ToastUI.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/IIAPHandler.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

#include <gmock/gmock.h>

#include <csignal>

using namespace Tarnwick;

namespace {

using LocalServer::EFault;
using Packet::C2GSPacket::PurchaseProductRequest;

constexpr std::int32_t GemShop = 1; // 500 gems for money
constexpr std::int32_t Stall = 21;  // of the daily market

const WholeGameSetup Veteran{.account = std::string(LocalServer::VeteranAccount)};

// Goes straight to the purchase code without opening the shop screen, so the tests depend on no
// layout.
void Press(std::int32_t shopID)
{
    OutGameManager::Instance()->Get<PurchaseLobby>().TryShopProduct(shopID);
}

std::int64_t Gems()
{
    return PlayedGame::User().GetCommonCostState().Gem;
}

TEST(PaidGoods, ComeAtTheNextStartWhenTheProgramWasKilledAfterPaying)
{
    const TemporaryDevice device;
    // The body runs in the child process of ASSERT_EXIT, so its game ends with that process. The
    // device is created outside and serves the second game too.
    const auto payAndDie = [&] {
        PlayedGame game(device, Veteran);
        game.server.ChangePlayer(Veteran.account, [](LocalServer::Player& player) {
            // Both times are set to now so that the market counts as today's and the stall given
            // next is not replaced.
            player.quests.DailyUpdatedTime = player.market.LastSetTime = engine::Clock::UtcNow();
            player.market.DailyShopRandomProductInfoList = {
                {.ShopTableID = Stall, .ProductID = 12}}; // a package shop has it too
        });
        game.StartInLobby();
        // The first callback does nothing and the second kills the process. SIGKILL cannot be
        // handled and runs no destructors, so whatever the next start needs must have been stored
        // before this moment.
        game.Master().Store().SetNetLoadingUI([] {}, [] { std::raise(SIGKILL); }); // the store's dialog has closed
        Press(Stall);
        game.Settle();
    };
    ASSERT_EXIT(payAndDie(), testing::KilledBySignal(SIGKILL), "");

    PlayedGame game(device, Veteran);
    std::int64_t gems = 0;
    // The balance is taken from the server before the lobby starts, because the start itself
    // brings the goods. Gems() read afterwards would already hold the 300.
    game.server.ChangePlayer(Veteran.account, [&](const LocalServer::Player& player) { gems = player.money.Gem; });
    game.StartInLobby();
    EXPECT_EQ(Gems(), gems + 300);
    EXPECT_EQ(game.User().GetUserShop().GetDailyMarketState(Stall).TotalBuyCount, 1);
    // This run bought nothing itself, so the one request is the earlier purchase being sent again.
    EXPECT_EQ(game.server.ReceivedCount(PurchaseProductRequest), 1);
    EXPECT_FALSE(game.Master().Store().HavePurchasedList());
    std::shared_ptr<UI::ToastUIModel> toast;
    ASSERT_TRUE(OutGameManager::Instance()->TryGetManagedModel(UIManager::EUIType::ToastUI, toast));
    EXPECT_EQ(toast->message, "What you paid for earlier has arrived.");
}

TEST(PaidGoods, ASubscriptionRunsAndPaysFromItsPurchaseOn)
{
    using enum UIManager::EUIType;
    constexpr std::int32_t Patrol = 1;
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    game.StartInLobby();
    // Read after the start, so that gems which the start brings are not taken for the
    // subscription's.
    const std::int64_t gems = Gems();
    game.Press("m_btnSubscription");
    game.Pass(0.5);
    game.player.Tap(PartOf(game.Screen<UI::UIBase>(SubscriptionUI).Object(), "SubscriptionSlotUI(Clone)/m_store"));
    game.Settle();
    game.Pass(1);
    game.TakePicture("SubscriptionResultUI/bought");
    // Other reward screens may come as well, so only these two are required.
    EXPECT_THAT(game.DismissRewards(), testing::IsSupersetOf({SubscriptionResultUI, ItemResultGridUI}));
    // Both amounts come at once, 110 gems in all, without waiting for another day.
    EXPECT_EQ(Gems(), gems + 80 + 30);
    EXPECT_TRUE(game.User().CheckAdSkipAccess());
    EXPECT_FALSE(game.User().CheckExtendableSubscription(Patrol));
    EXPECT_TRUE(game.IsOpen(SubscriptionUI));
    game.TakePicture("SubscriptionUI/bought");
}

TEST(PaidGoods, MayComeLateWhileSomethingElseRuns)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    // The store now takes five minutes, which leaves time for another order in between.
    DeploymentSettings::Current().StandIns.PurchaseSeconds = 300;
    game.StartInLobby();
    const std::int64_t gems = Gems();
    Press(GemShop);
    // The next order must not go out before the store is at work, or the two would not overlap.
    game.clock.RunUntil([&] { return game.Master().Store().IsPurchasing(); });
    game.Master().NoticeAfterResetTime();
    // The other order ends while the store is still busy, and the waiting screen must not close
    // with it.
    game.clock.RunUntil([&] { return !game.Master().HasOrder(); });
    EXPECT_TRUE(game.IsOpen(UIManager::EUIType::NetStateUI));
    Press(Stall);
    EXPECT_FALSE(game.Master().HasOrder()) << "one purchase at a time";
    EXPECT_EQ(Gems(), gems);
    // The purchase began before this line, so a full 300 seconds from here is enough for it to
    // end.
    game.Pass(300);
    EXPECT_FALSE(game.IsOpen(UIManager::EUIType::NetStateUI));
    EXPECT_EQ(Gems(), gems + 500);
    EXPECT_FALSE(game.Master().Store().HavePurchasedList());
}

TEST(PaidGoods, ComeOnceWhenAnAnswerIsLost)
{
    const TemporaryDevice device;
    PlayedGame game(device, Veteran);
    game.StartInLobby();
    const std::int64_t gems = Gems();
    // The fault is set before the purchase, so that it meets the first request. The request is
    // then sent again, which makes 2 received but only one grant of 500.
    game.server.Inject({.kind = EFault::Close, .request = PurchaseProductRequest});
    Press(GemShop);
    game.Settle();
    EXPECT_EQ(game.server.ReceivedCount(PurchaseProductRequest), 2);
    EXPECT_EQ(Gems(), gems + 500);
    EXPECT_FALSE(game.Master().Store().HavePurchasedList());
    // Takes out the faults that the closed connection has logged.
    TakeFaults("Network");

    // The player gives up before the next try.
    game.server.Inject({.kind = EFault::Close, .request = PurchaseProductRequest});
    Press(GemShop);
    // Two requests came from the first purchase, so the third is the first try of this one.
    game.clock.RunUntil([&] { return game.server.ReceivedCount(PurchaseProductRequest) == 3; });
    game.clock.RunFrames(10);
    // Giving up drops the order but not the payment: the purchase stays in the store's list and
    // the client still shows the old balance.
    game.Master().ClearOrder();
    EXPECT_TRUE(game.Master().Store().HavePurchasedList());
    EXPECT_EQ(Gems(), gems + 500) << "nobody has told the client";
    game.clock.RunUntil([&] { return !game.Master().IsInDoubt(); });
    game.Settle();
    EXPECT_FALSE(game.Master().Store().HavePurchasedList());
    // gems was read before both purchases, so the sum is 500 for each, and the second has not been
    // granted twice.
    EXPECT_EQ(Gems(), gems + 1000);
    TakeFaults("Network");
}

}
