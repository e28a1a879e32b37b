/*
 * Plays stamina charges through the whole game, to the local server and back, and reads the
 * outcome from the user's state, the open screens and the toast. The game is settled after each
 * charge, so that the answer has arrived before anything is looked at. The server's count of
 * requests tells whether a refusal came from there or was made before anything was sent.
 */
#include "features/stage/stamina/StaminaLobby.h"
#include "features/stage/stamina/StaminaMaster.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "master/GameMaster.h"
#include "net/packets/PacketIDs.h"
#include "screens/core/ToastUI.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"
#include "user/state/IUserCacheReader.h"

using namespace Tarnwick;
using EUIType = UIManager::EUIType;

namespace {

// The whole program against the local server.
class ChargeOrderTests : public testing::Test
{
protected:
    ChargeOrderTests()
    {
        // Set before the start, so that a warning while the lobby opens also fails the test.
        FailOnWarnings();
        game.StartInLobby();
    }

    // Goes straight to the game master, past StaminaLobby and the popup.
    void Charge(ECurrencyType currency)
    {
        game.Master().Features().Get<StaminaMaster>().ChargeStamina(currency);
        game.Settle();
    }
    int Requests() const { return game.server.ReceivedCount(Packet::C2GSPacket::ChargeStaminaRequest); }
    static std::string Toast()
    {
        std::shared_ptr<UI::ToastUIModel> toast;
        return OutGameManager::Instance()->TryGetManagedModel(EUIType::ToastUI, toast) ? toast->message : "";
    }

    // Declared before the game, which is built on it and must be destroyed first.
    TemporaryDevice device;
    PlayedGame game{device, {.account = "veteran"}};
};

TEST_F(ChargeOrderTests, GemsAndAnAdBuyStaminaAndEveryScreenShowsIt)
{
    const std::int32_t stamina = game.User().GetStamina().NowStamina();
    const std::int64_t gems = game.User().GetCommonCostState().Gem;
    OutGameManager::Instance()->TryEnterCost(ECostType::Stamina);
    engine::SceneObject& popup = game.Screen<UI::UIBase>(EUIType::StaminaChargePopupUI).Object();

    OutGameManager::Instance()->Get<StaminaLobby>().TryStaminaByGem();
    game.Settle();
    EXPECT_EQ(game.User().GetCommonCostState().Gem, gems - 100);
    EXPECT_EQ(TextOf(popup, "m_slotGem/m_textChargeRemainCount"), "Left today: 2/3");
    EXPECT_TRUE(game.IsOpen(EUIType::ItemExperienceGuideUI));

    OutGameManager::Instance()->Get<StaminaLobby>().TryStaminaByAds();
    game.Settle();
    EXPECT_EQ(Toast(), "Your stamina is charged.");
    // The gem charge gives 15 and the ad 5, hence 20 over the value read at the start.
    EXPECT_THAT(TextOf(popup, "m_textStaminaValue"), testing::StartsWith(std::to_string(stamina + 20) + "/"));
    std::shared_ptr<UI::LobbyStageUIModel> home;
    ASSERT_TRUE(OutGameManager::Instance()->TryGetManagedModel(EUIType::LobbyStageUI, home));
    EXPECT_EQ(home->StaminaState.NowStamina(), stamina + 20);
    EXPECT_EQ(Requests(), 2);
}

TEST_F(ChargeOrderTests, ARefusalEndsInItsToastAndChangesNothing)
{
    Charge(ECurrencyType::Gold);
    Charge(ECurrencyType::Ads);
    Charge(ECurrencyType::Ads); // the game master knows that it is too soon
    EXPECT_EQ(Toast(), "Not yet. Try again in a little while.");
    // Gold and the second ad stop short of the server; only the first ad is sent.
    EXPECT_EQ(Requests(), 1);

    for (int charge = 0; charge < 3; ++charge)
        Charge(ECurrencyType::Gem);
    // Read after the three charges that succeed, so that only the fourth could change it.
    const std::int32_t stamina = game.User().GetStamina().NowStamina();
    Charge(ECurrencyType::Gem); // the server knows that they are used up
    EXPECT_EQ(Toast(), "None are left for today.");
    EXPECT_EQ(game.User().GetStamina().NowStamina(), stamina);
    // The one ad from above and four gem charges, the last of which the server refuses.
    EXPECT_EQ(Requests(), 5);
}

TEST_F(ChargeOrderTests, TheStartButtonLeadsToTheBattleAndItsEndBackToTheHomeScreen)
{
    game.TakePicture("LobbyStageUI/veteran");
    const std::int32_t stamina = game.User().GetStamina().NowStamina();
    game.Press("m_btnStart");
    game.Settle();
    EXPECT_NE(game.Master().MaybeInGameFocus(), nullptr);
    EXPECT_EQ(game.User().GetStamina().NowStamina(), stamina - 5);
    game.EndBattle(true);
    game.LeaveBattle();
    EXPECT_TRUE(game.IsOpen(EUIType::LobbyStageUI));
}

}
