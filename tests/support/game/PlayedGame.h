#pragma once

#include "gamedesign/tables/DungeonTable.h"
#include "modes/SystemScreens.h"
#include "screens/core/UIBase.h"
#include "support/game/WholeGame.h"

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string_view>
#include <utility>

namespace Tarnwick {
class ILocalDB;
class IUserCacheReader;
}

// The whole program against the local server, with short cuts through the game master for tests that begin in the lobby
// or need a battle behind them. Those that wait throw when it does not come.
//
//     TemporaryDevice device;
//     PlayedGame game(device);
//     game.StartInLobby();
//     game.EnterBattle({1, 2});
//     game.EndBattle(true);
//     game.LeaveBattle();
class PlayedGame : public WholeGame
{
public:
    using WholeGame::WholeGame;

    // Start, without lessons. Today's attendance is taken, and its board closed.
    void StartInLobby();
    // The tutorial counts as done on this device, and the heroes' introductions as seen.
    static void SkipLessons();
    // Until the stage, (group, step), is entered and its battle runs.
    void EnterBattle(std::pair<std::int32_t, std::int32_t> level,
                     DungeonTable::DungeonType type = DungeonTable::DungeonType::MainStage);
    // Reports that result for the running battle, and waits for the server's answer.
    void EndBattle(bool isVictory);
    // To the lobby's stage screen.
    void LeaveBattle();
    // Until no order, ad or switch is under way.
    void Settle();
    // Called before each frame of Settle: answers what would keep it waiting.
    std::function<void()> whileSettling = [] {};
    // In frames of a tenth of a second, and settles.
    void Pass(double seconds);
    // Presses these buttons one after the other, and lets each show what it brings.
    void Go(std::initializer_list<std::string_view> buttons);
    // Taps away the lobby's results, level-ups and notices, and lets the items fly. Gives the kinds as they came.
    std::vector<Tarnwick::UIManager::EUIType> DismissRewards();
    // Logs in anew, from the lobby to the lobby. Gives what differs then in the player's state on this device, which
    // the server's notices should have kept up to date: "- " is what it had, "+ " what the login has brought.
    std::vector<std::string> ChangesByNewLogin();

    static Tarnwick::IUserCacheReader& User();
    static Tarnwick::ILocalDB& Local();
    static bool IsOpen(Tarnwick::UIManager::EUIType type);
    // Of a screen that has been opened.
    template <class View>
    static View& Screen(Tarnwick::UIManager::EUIType type)
    {
        return dynamic_cast<View&>(*Tarnwick::SystemScreens::View(type));
    }
};
