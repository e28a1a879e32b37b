/*
 * Operates the cheat panel as a tester would: fills its input fields, raises a button's click and
 * compares the order that results. The orders are read from the log, where each leaves a line
 * saying that it was not sent. Further tests cover how odd input is read, the frame rate counter
 * and the panel's layout in two languages.
 */
#include "engine/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/InputField.h"
#include "lobby/cheat/CheatCommands.h"
#include "lobby/cheat/FrameRateOverlay.h"
#include "lobby/core/controller/LobbyTest.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/controls/OxButton.h"

namespace {

using namespace Tarnwick;
using testing::IsEmpty;
using Calls = std::vector<std::string>;

class CheatPanel : public LobbyTest
{
protected:
    CheatPanel()
    {
        lobby.LogIn();
        // The initial screens have to be set between the login, which the access to the controller
        // follows, and the start, which opens them.
        lobby->initUIList = {EUIType::LobbyCheatUI};
        lobby.Start();
        lobby->CloseUI(EUIType::LobbyStageUI);
    }

    engine::SceneObject& Panel() const { return lobby.Screen(EUIType::LobbyCheatUI).Object(); }

    // With the fields ID, Grade, Level and Step.
    Calls Press(std::string_view name, const std::array<std::string, 4>& texts)
    {
        // The texts go to the fields in the order of the search, so that order is part of the
        // contract. More than four fields make at() throw.
        for (std::size_t index = 0; engine::InputField * field : Panel().GetComponentsInChildren<engine::InputField>())
            field->SetText(texts.at(index++));
        for (auto* button : Panel().GetComponentsInChildren<CorvexSDK::Legacy::UI::OxButton>()) {
            if (button->Object().Name() == name)
                button->Clicked().Raise();
        }
        // Empties the list as well, so the next press reports its own orders alone.
        return std::exchange(m_dropped, {});
    }

private:
    // Declared before the subscription, so it is built earlier and destroyed later than the
    // handler that writes to it.
    Calls m_dropped;
    engine::Subscription m_log = engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
        if (constexpr std::string_view mark = "Not sent: "; line.text.starts_with(mark))
            m_dropped.emplace_back(line.text.substr(mark.size()));
    });
};

TEST_F(CheatPanel, EachButtonAsksTheGameMasterForSomethingElse)
{
    std::set<std::string> asked;
    for (const UI::CheatCommand& command : UI::CheatCommands()) {
        if (command.button == "m_btnTestTemp")
            continue;
        // Four different texts, so that a command reading another field also yields another order.
        const Calls calls = Press(command.button, {"12", "5", "2", "9"});
        ASSERT_EQ(calls.size(), 1) << command.button;
        EXPECT_TRUE(asked.insert(calls[0]).second) << calls[0];
    }
}

TEST_F(CheatPanel, WhatIsNoNumberCountsAsZeroOrSkipsTheCommand)
{
    // Trailing letters spoil the whole number: "12x" counts as zero, not as 12.
    EXPECT_EQ(Press("m_buttonGold", {"", "", "12x", ""}), Calls{"CheatCurrency 0 2 0"});
    // Spaces around a number and a leading plus are accepted, and a negative level goes out as it
    // is.
    EXPECT_EQ(Press("m_buttonRunEquip", {" 100", "+2", "-3 ", ""}), Calls{"CheatEquip 0 100 2 -3"});
    // Typed zeros for grade and level go out as 1.
    EXPECT_EQ(Press("m_buttonRunAllWeapon", {"", "0", "0", ""}), Calls{"CheatEquip 0 -1 1 1"});
    EXPECT_EQ(Press("m_btnChangeUserState", {"", "", "3", ""}), Calls{"CheatUserState 3"});
    EXPECT_THAT(Press("m_btnChangeUserState", {"", "", "4", ""}), IsEmpty());
    // 5000000000 exceeds the 32-bit range, so the command is skipped. The boss challenge score
    // below takes the same number unharmed.
    EXPECT_THAT(Press("m_buttonAccountExpUp", {"", "", "5000000000", ""}), IsEmpty());
    EXPECT_THAT(Press("m_buttonGuildCoin", {"999", "", "1", ""}), IsEmpty());
    EXPECT_THAT(Press("m_btnBattlePassNormalAmountUp", {"1", "", "", ""}), IsEmpty());

    lobby.Local().RegisterBossChallengeLastJoinTime(engine::DateTime(2026, 1, 1));
    EXPECT_EQ(Press("m_btnChangeBossChallengeScore", {"", "", "5000000000", ""}),
              Calls{"CheatChangeBossChallengeScore 5000000000"});
    // This command also replaces the locally stored join time, not just the score.
    EXPECT_NE(lobby.Local().GetBossChallengeLastJoinTime(), engine::DateTime(2026, 1, 1));
}

TEST_F(CheatPanel, SwitchesAFrameRateCounterThatOutlastsIt)
{
    const auto counter = [] { return engine::SceneManager::FindComponent<UI::FrameRateOverlay>(); };
    EXPECT_EQ(counter(), nullptr);
    lobby.Tap(EUIType::LobbyCheatUI, "m_btnFPSCounter");
    lobby.RunSeconds(1.5);
    for (const ELaunguageType language : {ELaunguageType::KR, ELaunguageType::EN}) {
        ResourceHandler::Instance()->Text().SetLocale(language);
        // The new language needs frames to reach the layout before the screen is checked.
        lobby.RunFrames(2);
        EXPECT_THAT(engine::CheckScreen(Panel()), IsEmpty());
    }
    lobby.TakePicture("LobbyCheatUI/open");
    lobby.Sleep();
    EXPECT_NE(counter(), nullptr);
}

}
