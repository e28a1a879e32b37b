#pragma once

#include "engine/net/HttpServer.h"
#include "server/GameServer.h"
#include "support/game/GameScreen.h"

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Tarnwick {

class GameMaster;
class PreGameManager;

}

struct WholeGameSetup
{
    std::string account; // as --account; LocalServer::VeteranAccount is past the tutorial
    engine::ESystemLanguage language = engine::ESystemLanguage::Other;
    engine::HttpServer::Handler frontEnd; // in place of the server's own
    // Of files on the content server.
    std::function<bool(std::string_view path)> isMissing = [](std::string_view) { return false; };
    std::filesystem::path serverFolder; // what the content server has; empty: what the build has made
};

// One run of the whole program in this process, with its real content, the local servers and the stand-ins that never
// ask, on clocks that the test moves. A later run on the same device is a restart: the server has kept its players.
//
//     WholeGame game(device, {.account = "veteran"});
//     ASSERT_TRUE(game.Start());
//     game.Press("m_btnStart");
//
// Before Begin or Start, a test may prepare the server, the local store, the providers and the deployment's settings.
class WholeGame : public GameScreen
{
public:
    explicit WholeGame(const TemporaryDevice& device, const WholeGameSetup& setup = {});

    // Up to the title; the start-up goes on with the frames that the test runs.
    void Begin();
    // From wherever the start-up stands, with its popups answered as without a window, until the first mode shows with
    // the curtain gone. False when the program quits instead.
    bool Start();

    // Agrees to the first start's download, which asks when it is large. Start does so by itself.
    void Download();

    // These run frames until the button can be touched, and throw when it never can.
    void WaitFor(std::string_view button);
    // Again, when something has come between the finger's down and up, like an order that a screen sends by itself.
    void Press(std::string_view button);
    static bool Shows(std::string_view button);
    // Of the first active label with an object of that name; empty when there is none.
    static std::string TextOf(std::string_view label);
    // Runs a frame, and keeps it as the picture "SCREEN/STATE".
    void TakePicture(std::string_view name);

    Tarnwick::PreGameManager& StartUp() const { return *m_startUp; }
    // From the launch on.
    Tarnwick::GameMaster& Master() const;

    LocalServer::GameServer server;

private:
    engine::HttpServer m_frontEnd;
    engine::HttpServer m_content;
    Tarnwick::PreGameManager* m_startUp = nullptr;
};
