#pragma once

#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "support/game/PlayedGame.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

// A screen of the lobby and the buttons that lead there from the home screen.
struct Stop
{
    Tarnwick::UIManager::EUIType screen;
    std::vector<std::string_view> way;
    std::string_view close = "m_btnClose";
};

// The whole program with players who have all that the veteran has, with 300 pieces of equipment, 100 mails, a guild of
// 50 and a league of 150.
class TouredGame : public PlayedGame
{
public:
    // All of them: a new screen gets a line there, which has it toured under the sanitizers, drawn in all languages
    // and shapes, and measured.
    static std::span<const Stop> Stops();

    explicit TouredGame(const TemporaryDevice& device,
                        engine::ESystemLanguage language = engine::ESystemLanguage::Other);
    // With that account as it is.
    TouredGame(const TemporaryDevice& device, const WholeGameSetup& setup) : PlayedGame(device, setup) {}

    // Makes the account such a player, whom the next sign-in as a guest brings.
    void UseAccount(const std::string& account);
    static void MakeFullAccount(LocalServer::GameServer& server, const std::string& account);
    // Makes the account a player who has won as much as the veteran, so that every screen is open to him, and has
    // nothing.
    void UseEmptyAccount(const std::string& account);
    static void MakeEmptyAccount(LocalServer::GameServer& server, const std::string& account);
    // While something new is being shown, or a cut scene plays, no touch has any effect.
    void AwaitTouches();
    // From wherever the program stands.
    void GoHome();
    static bool IsHome();
    // Leaves the topmost screen.
    void PressWayOut();
    // From home, up to the last button of the way.
    engine::Ref<engine::Button> Approach(const Stop& stop);
    void GoTo(const Stop& stop);
    // What a touch there would press; null where no button takes it.
    static engine::Button* ButtonAt(engine::Vector2 place);
};
