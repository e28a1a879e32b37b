/*
 * Starts the whole program against servers in this process and operates it through its buttons.
 * The constructor points the deployment settings at those servers, Begin brings up the title, and
 * Start goes on to the first mode. All waiting is done by running frames on the test's clock until
 * a condition holds. Most helpers find buttons and labels by the names of their objects.
 */
#include "support/game/WholeGame.h"

#include "app/Presses.h"
#include "app/TitleScene.h"
#include "engine/Application.h"
#include "engine/net/FolderHandler.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "master/startup/PreGameManager.h"
#include "screens/core/LoadingUI.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"
#include "services/store/LocalDBHandler.h"
#include "support/Folders.h"
#include "support/Pictures.h"

#include <cstdlib>

namespace {

// The returned handler owns copies of the check and of the folder's handler, so it does not depend
// on the setup living on. The check comes first: a path it names gets a 404 even if the file
// exists.
engine::HttpServer::Handler ServeContent(const WholeGameSetup& setup)
{
    const std::filesystem::path folder = setup.serverFolder.empty() ? BuildFolder() / "server" : setup.serverFolder;
    return [isMissing = setup.isMissing, serve = engine::ServeFolder(folder, "/Assets/Release/1/8")](
               const engine::HttpServerRequest& request) -> std::optional<engine::HttpServerAnswer> {
        if (isMissing(request.path))
            return engine::HttpServerAnswer{.status = 404};
        return serve(request);
    };
}

// Writes through the reference only at its end, so the pointer stays null until the title has been
// entered. The pointer must outlive the task.
engine::Task<> EnterTitle(Tarnwick::PreGameManager*& startUp)
{
    startUp = co_await app::EnterTitleScene();
}

}

WholeGame::WholeGame(const TemporaryDevice& device, const WholeGameSetup& setup)
    : GameScreen(device, setup.language),
      server({.tables = ContentFolder() / "generated/tables", .players = device.Folder() / "players.json"}),
      m_frontEnd(setup.frontEnd),
      m_content(ServeContent(setup))
{
    Tarnwick::DeploymentSettings& settings = Tarnwick::DeploymentSettings::Current();
    // Replaces all settings, including those that an earlier run has left, so the changes for this
    // run have to follow it.
    settings = Tarnwick::DeploymentSettings::Read(ContentFolder() / "Deployment.json");
    settings.UseFrontEnd(server.FrontEndAddress());
    // Comes after UseFrontEnd, as it overrides the address with that of the test's own front end.
    if (setup.frontEnd)
        settings.FrontEndAddress = m_frontEnd.Address() + "/CheckClient";
    settings.ContentHost = m_content.Address();
    settings.Account = setup.account;
    Tarnwick::InstallLocalProviders(Tarnwick::EAttendance::Nobody);
}

void WholeGame::Begin()
{
    const engine::Task<> entering = EnterTitle(m_startUp);
    clock.RunUntil([&entering] { return entering.IsDone(); });
    if (m_startUp == nullptr)
        throw engine::Error("The title scene has not started");
}

// Confirm runs alongside the frames and answers the popups, while the loop below watches for the
// launch or for the program quitting. The second wait, for the curtain, is reached only after a
// launch.
bool WholeGame::Start()
{
    if (m_startUp == nullptr)
        Begin();
    Tarnwick::LocalDBHandler().CheckDailyFirstLogin(); // or the lobby begins with the notices of the day
    app::Confirm(*m_startUp).Forget();
    clock.RunUntil([this] { return m_startUp->IsLaunched() || engine::Application::IsQuitting(); });
    if (!m_startUp->IsLaunched())
        return false;
    clock.RunUntil([] { return engine::SceneManager::FindComponent<Tarnwick::UI::LoadingUI>() == nullptr; });
    return true;
}

void WholeGame::Download()
{
    constexpr int PercentBefore = 50;
    // Ends at the question, or once progress is past 50 and no question has come; then nothing is
    // pressed. atoi reads the leading digits, so "63%" gives 63, and a missing or wordy label
    // gives 0.
    clock.RunUntil(
        [] { return Shows("m_buttonOk") || std::atoi(TextOf("m_textProcessNoti").c_str()) > PercentBefore; });
    if (Shows("m_buttonOk"))
        Press("m_buttonOk");
}

void WholeGame::WaitFor(std::string_view button)
{
    try {
        clock.RunUntil([button] { return Shows(button); });
    } catch (const std::exception&) {
        throw engine::Error("The button " + std::string(button) + " does not show");
    }
}

// Taps up to three times and listens to the button to learn whether a tap became a click. The
// button is looked up again for each tap, as it may have moved.
void WholeGame::Press(std::string_view button)
{
    constexpr int MostTaps = 3;
    for (int tap = 0; tap < MostTaps; ++tap) {
        WaitFor(button);
        const engine::Vector2 place = *app::FindButton(button);
        auto* pressed = engine::Canvas::FindAt(place)->GetComponentInParent<engine::Button>();
        // Where no click can come, because no button is there or it is disabled, a single tap has
        // to do.
        bool isClicked = pressed == nullptr || !pressed->IsInteractable();
        engine::Subscription clicks;
        if (!isClicked)
            clicks = pressed->Clicked().Subscribe([&isClicked] { isClicked = true; });
        player.Tap(place);
        if (isClicked)
            return;
    }
}

bool WholeGame::Shows(std::string_view button)
{
    return app::FindButton(button).has_value();
}

std::string WholeGame::TextOf(std::string_view label)
{
    for (const engine::Label* shown : engine::SceneManager::FindComponents<engine::Label>()) {
        if (shown->Object().Name() == label)
            return shown->Text();
    }
    return {};
}

void WholeGame::TakePicture(std::string_view name)
{
    const engine::Vector2 size = engine::Screen::Size();
    // The renderer exists for this one frame, and must stay until the picture has been kept.
    engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(
        engine::Vector2Int{static_cast<std::int32_t>(size.x), static_cast<std::int32_t>(size.y)}));
    clock.RunFrame();
    KeepPicture(name);
    engine::IRenderer::SetInstance(nullptr);
}

Tarnwick::GameMaster& WholeGame::Master() const
{
    if (m_startUp == nullptr || m_startUp->Master() == nullptr)
        throw engine::Error("The game has not been launched");
    return *m_startUp->Master();
}
