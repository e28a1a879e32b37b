#include "app/Presses.h"
#include "engine/Loop.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "services/store/ILocalDB.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"

using namespace Tarnwick;

namespace {

using EUIType = UIManager::EUIType;

struct Stop
{
    EUIType screen;
    std::vector<std::string_view> way; // of buttons, from the home screen
    std::string_view close = "m_btnClose";
};

const Stop Stops[] = {
    {EUIType::StaminaChargePopupUI, {"m_buttonStamina"}},
    {EUIType::StageSelectUI, {"m_btnFocusDungeon"}, "m_btnExit"},
    {EUIType::HardModeMissionToolTipPopupUI, {"m_btnFocusDungeon", "m_btnStars"}},
    {EUIType::MainStageStarRewardPopupUI, {"m_btnStageRewardTotal"}},
    {EUIType::HardModeStageSelectUI, {"m_btnHardMode"}},
    {EUIType::HardModeStageInfoUI, {"m_btnHardMode", "m_btnStart"}},
    {EUIType::StageIdleSimplePopupUI, {"m_btnStageIdle"}},
    {EUIType::StageIdleRapidPopupUI, {"m_btnStageIdle", "m_btnRapid"}},
    {EUIType::HelpCenterPopupUI, {"m_btnStageIdle", "m_btnHelpCenter"}},
    {EUIType::LobbyEventDungeonModeUI, {"m_btnEventDungeon"}},
    {EUIType::EventDungeonModeSelectUI, {"m_btnEventDungeon", "m_btnEnter"}},
    {EUIType::LobbyEventDungeonShopUI, {"m_btnEventDungeon", "m_btnShop"}},
    {EUIType::GuideQuestUI, {"btnOpenUI"}},
    {EUIType::LanguageUI, {"m_btnSideMenu", "m_btnSetting"}},
};

// The lobby's screens under the sanitizers: views live for the whole run, and must keep nothing of a former opening or
// of a former player.
class ScreenTour : public testing::Test
{
protected:
    ScreenTour() { FailOnWarnings(); }

    static engine::Button* ButtonAt(engine::Vector2 place)
    {
        engine::SceneObject* touched = engine::Canvas::FindAt(place);
        return touched != nullptr ? touched->GetComponentInParent<engine::Button>() : nullptr;
    }

    void GoHome()
    {
        constexpr std::string_view WaysOut[] = {"m_btnClose", "m_buttonClose", "m_btnExit", "m_buttonOk"};
        for (int step = 0; step < 10; ++step) {
            game.Pass(0.3);
            if (game.Master().MaybeInGameFocus() != nullptr) {
                game.EndBattle(false);
                game.LeaveBattle();
                game.Pass(1);
            }
            game.DismissRewards();
            if (game.Shows("m_btnFocusDungeon") && game.Shows("m_btnStart"))
                return;
            if (const auto* out = std::ranges::find_if(WaysOut, PlayedGame::Shows); out != std::end(WaysOut))
                game.Press(*out);
            else
                game.player.Tap({4, engine::Screen::Size().y / 2}); // beside whatever is open
        }
        game.TakePicture("tour_lost");
        throw engine::Error("Nothing leads home; see the picture tour_lost");
    }

    // Gives the last button of the way.
    engine::Ref<engine::Button> GoTo(const Stop& stop)
    {
        GoHome();
        engine::Ref<engine::Button> last;
        for (const std::string_view button : stop.way) {
            game.WaitFor(button);
            last = ButtonAt(*app::FindButton(button));
            game.Press(button);
            game.Settle();
            game.Pass(0.3);
        }
        return last;
    }

    void WinFirstChapter()
    {
        for (const std::int32_t step : {1, 2, 3}) {
            game.EnterBattle({1, step});
            game.EndBattle(true);
            game.LeaveBattle();
        }
    }

    // Once by a second press, and once with the model that it has.
    void OpenTwiceAndClose(const Stop& stop)
    {
        SCOPED_TRACE(engine::EnumerationText(stop.screen));
        OutGameManager& lobby = *OutGameManager::Instance();
        GoTo(stop)->Clicked().Raise();
        game.Pass(0.1);
        std::shared_ptr<UI::IUIModelBase> model;
        ASSERT_TRUE(lobby.TryGetManagedModel(stop.screen, model));
        lobby.OpenUI(stop.screen, std::move(model));
        game.Pass(0.5);
        game.Press(stop.close);
        game.Pass(0.5);
        if (stop.screen == EUIType::HelpCenterPopupUI) // the second one has waited in the queue
            game.Press(stop.close);
        EXPECT_FALSE(game.IsOpen(stop.screen));
    }

    // Each from a new opening, also those of the bars around it.
    void PressEveryButton(const Stop& stop)
    {
        SCOPED_TRACE(engine::EnumerationText(stop.screen));
        GoTo(stop);
        ASSERT_TRUE(game.IsOpen(stop.screen));
        std::vector<engine::Vector2> places;
        for (engine::Button* button : engine::SceneManager::FindComponents<engine::Button>()) {
            if (const engine::Vector2 middle = TestPlayer::MiddleOf(button->Object()); ButtonAt(middle) == button)
                places.push_back(middle);
        }
        EXPECT_THAT(places, testing::Not(testing::IsEmpty()));
        for (const engine::Vector2 place : places) {
            game.player.Tap(place);
            GoTo(stop);
            TakeFaults("Not built (");
        }
    }

    // Until the sign-in is offered, with the lobby asleep. Gives the number of waits then.
    std::size_t LogOut()
    {
        game.Master().LogOut(ELoginAuth::None);
        game.WaitFor("Guest");
        game.clock.RunFrames(50, 0.1); // a toast hides by itself
        return engine::Loop::Instance().WaitCount();
    }

    void SignInAsNewPlayer()
    {
        const std::int64_t former = game.Local().GetLoginCookie().UserID;
        game.Press("Guest");
        game.clock.RunUntil([this] { return game.Master().MaybeInGameFocus() != nullptr; });
        game.Settle();
        game.Local().RegisterCompletedTutorial();
        game.EndBattle(false);
        game.LeaveBattle();
        EXPECT_NE(game.Local().GetLoginCookie().UserID, former);
    }

    TemporaryDevice device;
    PlayedGame game{device};
};

TEST_F(ScreenTour, EveryScreenOpensTwiceAndThenServesAnotherPlayer)
{
    game.StartInLobby();
    const std::size_t waitsOfSignIn = LogOut();

    SignInAsNewPlayer();
    WinFirstChapter();
    for (const Stop& stop : Stops)
        OpenTwiceAndClose(stop);
    for (const Stop& stop : Stops) {
        GoTo(stop);
        EXPECT_TRUE(game.IsOpen(stop.screen)) << engine::EnumerationText(stop.screen);
    }
    GoTo({EUIType::StageIdleRapidPopupUI, {"m_btnStageIdle", "m_btnRapid"}}); // left open, with their countdowns
    EXPECT_EQ(LogOut(), waitsOfSignIn);

    SignInAsNewPlayer();
    WinFirstChapter();
    PressEveryButton({EUIType::LobbyStageUI, {}});
    PressEveryButton({EUIType::LobbyStageUI, {"m_btnSideMenu"}});
    for (const Stop& stop : Stops)
        PressEveryButton(stop);
    EXPECT_EQ(LogOut(), waitsOfSignIn);
}

}
