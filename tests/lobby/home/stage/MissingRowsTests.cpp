#include "engine/Log.h"
#include "engine/ui/Button.h"
#include "lobby/core/controller/LobbyTest.h"

#include <filesystem>

using namespace Tarnwick;

namespace {

// The parameter names a table that is not there, or says that the player has nothing.
class HomeWithout : public LobbyTest, public testing::WithParamInterface<std::string>
{
protected:
    void PressAllButtons(EUIType screen)
    {
        lobby->OpenUI(screen);
        for (engine::Button* button : lobby.Screen(screen).Object().GetComponentsInChildren<engine::Button>()) {
            lobby->OpenUI(screen);
            ASSERT_TRUE(lobby.IsOpen(screen));
            button->Clicked().Raise();
            lobby.RunFrames();
        }
    }
};

TEST_P(HomeWithout, OpensAndAnswersEveryButton)
{
    UnlockAllBut();
    const std::filesystem::path tables = lobby.content.Device().ContentFolder() / "generated/tables";
    if (GetParam() == "Possessions")
        lobby.notices = {};
    else
        ASSERT_GT(std::filesystem::remove_all(tables / GetParam()), 0u);
    std::vector<std::string> exceptions;
    const engine::Subscription listening = engine::Log::Written().Subscribe([&](const engine::LogLine& line) {
        if (line.level == engine::ELogLevel::Exception || line.text.find("cannot open") != std::string::npos)
            exceptions.emplace_back(line.text);
    });
    lobby.Start();
    for (const EUIType screen :
         {EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI, EUIType::StaminaChargePopupUI, EUIType::LobbyStageUI})
        PressAllButtons(screen);
    lobby.RunSeconds(1);
    EXPECT_THAT(exceptions, testing::IsEmpty());
    TakeFaults(); // each miss is told
}

INSTANTIATE_TEST_SUITE_P(Rows, HomeWithout,
                         testing::Values("Possessions", "ConsumeTable", "CurrencyTable", "GlobalRuleTable",
                                         "PlayerActorTable", "QuestTable"),
                         [](const auto& info) { return info.param; });

}
