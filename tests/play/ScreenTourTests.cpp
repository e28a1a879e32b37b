/*
 * Walks the lobby's screens stop by stop and checks that opening, closing and changing players
 * leave nothing behind, then checks the screens' looks in two window shapes and in other
 * languages. The tour signs in, visits stops, logs out and compares the number of waits in the
 * engine's loop with the one taken after the first log-out. The looks share one visitor, which
 * hands each stop, height and list of faults to a callback. Both fixtures need the game to be in
 * the lobby before a stop is visited.
 */
#include "engine/Loop.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/CheckScreen.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/settings/SettingLobby.h"
#include "master/GameMaster.h"
#include "services/store/ILocalDB.h"
#include "support/Pictures.h"
#include "support/TestLog.h"
#include "support/game/Explorer.h"
#include "support/game/LongestTexts.h"
#include "support/game/TouredGame.h"

#include <gmock/gmock.h>

using namespace Tarnwick;

namespace {

using Faults = std::vector<std::string>;
using EUIType = UIManager::EUIType;

// The lobby's screens under the sanitizers: views live for the whole run, and must keep nothing of a former opening or
// of a former player.
class ScreenTour : public testing::Test
{
protected:
    ScreenTour() { FailOnWarnings(); }

    // Runs before the members are destroyed, so the picture still shows the game as the failed
    // test left it.
    void TearDown() override
    {
        if (HasFailure())
            game.TakePicture("failed/screen-tour");
    }

    // Once by a second press, and once with the model that it has.
    void OpenTwiceAndClose(const Stop& stop)
    {
        SCOPED_TRACE(engine::EnumerationText(stop.screen));
        OutGameManager& lobby = *OutGameManager::Instance();
        const engine::Ref<engine::Button> button = game.Approach(stop);
        game.player.Tap(*button);
        game.Pass(0.3);
        // Raised directly, which needs no free spot on the screen: the first press may have
        // covered the button by now.
        button->Clicked().Raise();
        game.Pass(0.1);
        std::shared_ptr<UI::IUIModelBase> model;
        // A failure here leaves this method alone; the caller's loop goes on with the next stop.
        ASSERT_TRUE(lobby.TryGetManagedModel(stop.screen, model));
        lobby.OpenUI(stop.screen, std::move(model));
        game.Pass(0.5);
        game.Press(stop.close);
        game.Pass(0.5);
        // Three openings have been asked for by now. Other screens must be gone after one press of
        // the close button, while these two need another.
        const bool isQueued = stop.screen == EUIType::HelpCenterPopupUI || stop.screen == EUIType::ConsumeActionUI;
        if (isQueued) // the second one has waited
            game.Press(stop.close);
        EXPECT_FALSE(game.IsOpen(stop.screen));
    }

    // Each from a new opening, also those of the bars around it.
    void PressEveryButton(const Stop& stop)
    {
        SCOPED_TRACE(engine::EnumerationText(stop.screen));
        game.GoTo(stop);
        ASSERT_TRUE(game.IsOpen(stop.screen));
        // Places are kept instead of buttons, since a press can change the screen and a button may
        // not outlive that.
        std::vector<engine::Vector2> places;
        for (engine::Button* button : engine::SceneManager::FindComponents<engine::Button>()) {
            const engine::Vector2 middle = TestPlayer::MiddleOf(button->Object());
            // Leaves out a button whose middle belongs to another one, as a tap there would not
            // reach it.
            if (TouredGame::ButtonAt(middle) == button)
                places.push_back(middle);
        }
        // Without this, a screen on which no button is found would pass by pressing nothing.
        EXPECT_THAT(places, testing::Not(testing::IsEmpty()));
        for (const engine::Vector2 place : places) {
            game.player.Tap(place);
            game.GoTo(stop);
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

    void SignInAs(const std::string& account)
    {
        game.UseAccount(account);
        SignIn();
    }

    void SignIn()
    {
        // Read before the press, because the sign-in replaces the cookie. An equal ID afterwards
        // would mean that the former player is still there.
        const std::int64_t former = game.Local().GetLoginCookie().UserID;
        game.Press("Guest");
        game.clock.RunUntil([this] { return game.Master().MaybeOutGameFocus() != nullptr; });
        game.Settle();
        EXPECT_NE(game.Local().GetLoginCookie().UserID, former);
    }

    // Declared before the game that is built on it, and therefore destroyed after it.
    TemporaryDevice device;
    TouredGame game{device};
};

TEST_F(ScreenTour, EveryScreenOpensTwiceAndThenServesAnotherPlayer)
{
    game.StartInLobby();
    // The measure for the later log-outs: a higher number there is a wait that a player's session
    // has left behind.
    const std::size_t waitsOfSignIn = LogOut();

    SignInAs("second");
    for (const Stop& stop : TouredGame::Stops())
        OpenTwiceAndClose(stop);
    for (const Stop& stop : TouredGame::Stops()) {
        game.GoTo(stop);
        EXPECT_TRUE(game.IsOpen(stop.screen)) << engine::EnumerationText(stop.screen);
        game.player.Press(engine::EKey::Escape); // leaves all but the screens of the tabs
        game.Pass(0.3);
        // Checks both ways: a stop that is closed by m_slot3 must still be open after Escape, and
        // every other one must not.
        EXPECT_EQ(game.IsOpen(stop.screen), stop.close == "m_slot3") << engine::EnumerationText(stop.screen);
    }
    game.GoTo({EUIType::StageIdleRapidPopupUI, {"m_btnStageIdle", "m_btnRapid"}}); // left open, with their countdowns
    EXPECT_EQ(LogOut(), waitsOfSignIn);

    SignInAs("third");
    PressEveryButton({EUIType::LobbyStageUI, {}});
    PressEveryButton({EUIType::LobbyStageUI, {"m_btnSideMenu"}});
    for (const Stop& stop : TouredGame::Stops())
        PressEveryButton(stop);
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
    EXPECT_EQ(LogOut(), waitsOfSignIn);
}

TEST_F(ScreenTour, WhoHasNothingCanPressEveryButtonAfterOneWhoHasAll)
{
    game.StartInLobby();
    for (const Stop& stop : TouredGame::Stops())
        game.GoTo(stop);
    const std::size_t waitsOfSignIn = LogOut();

    // SignIn follows directly, for SignInAs would choose an account by UseAccount again.
    game.UseEmptyAccount("second");
    SignIn();
    Explorer explorer(game);
    explorer.PressAll();
    // Guards against an explorer that stops early and so finds nothing wrong.
    EXPECT_THAT(explorer.Screens(), testing::SizeIs(testing::Gt(70)));
    EXPECT_THAT(game.ChangesByNewLogin(), testing::IsEmpty());
    EXPECT_EQ(LogOut(), waitsOfSignIn);
}

// One stop in one shape of the window.
struct Look
{
    // A copy, as the looks that a test collects outlive the list of stops in VisitAll.
    Stop stop;
    float height;
    std::string name;
};

class ScreenLooks : public testing::Test
{
protected:
    ScreenLooks() { FailOnWarnings(); }

    // Shows each screen in both shapes, and yields what is wrong there.
    void VisitAll(const std::string& picture, engine::FunctionRef<void(const Look& look, const Faults& faults)> tell)
    {
        std::vector<Stop> stops{{EUIType::LobbyStageUI, {}}};
        std::ranges::copy(TouredGame::Stops(), std::back_inserter(stops));
        std::map<EUIType, int> visits; // some screens have several stops
        for (const Stop& stop : stops) {
            // The first stop of a screen keeps the plain picture name and later ones get a number:
            // "toured", then "toured-2".
            const int visit = ++visits[stop.screen];
            const std::string name =
                PictureOf(stop.screen, visit == 1 ? picture : picture + "-" + std::to_string(visit));
            game.GoTo(stop);
            game.Pass(1);
            // At a width of 720 these are the shapes 4:3 and 16:9.
            for (const float height : {960.0f, 1280.0f}) {
                const Faults faults = FaultsAt(stop.screen, height);
                game.TakePicture(name);
                tell({stop, height, name}, faults);
            }
        }
    }

    // The window keeps this height after the call, and the picture that VisitAll takes next relies
    // on it.
    Faults FaultsAt(EUIType screen, float height)
    {
        engine::Screen::SetWindow({720, height});
        game.Pass(0.2);
        return engine::CheckScreen(game.Screen<UI::UIBase>(screen).Object());
    }

    const TemporaryDevice device;
    TouredGame game{device};
};

TEST_F(ScreenLooks, AreFaultlessTallAndSquat)
{
    game.StartInLobby();
    VisitAll("toured", [](const Look& look, const Faults& faults) {
        EXPECT_THAT(faults, testing::IsEmpty()) << look.name << ", height " << look.height;
    });
}

// Works in two passes to save visits. The first shows every look with the longest texts and notes
// those with faults, which is no failure yet; the second visits just these in each real language.
// A look that has room for the longest texts is taken to have room for every language.
TEST_F(ScreenLooks, AreFaultlessInEveryLanguage)
{
    game.StartInLobby();
    auto& settings = OutGameManager::Instance()->Get<SettingLobby>();
    settings.SetLanguage(ELaunguageType::JP);
    std::vector<Look> crowded;
    {
        // Lives for this block alone, so that the second pass runs after its end.
        const LongestTexts longest;
        VisitAll("longest", [&crowded](const Look& look, const Faults& faults) {
            if (!faults.empty())
                crowded.push_back(look);
        });
    }
    for (const ELaunguageType language : LongestTexts::Languages) {
        settings.SetLanguage(language);
        for (const Look& look : crowded) {
            game.GoTo(look.stop);
            game.Pass(1);
            EXPECT_THAT(FaultsAt(look.stop.screen, look.height), testing::IsEmpty())
                << engine::EnumerationText(language) << ", " << look.name << ", height " << look.height;
        }
    }
}

}
