#include "app/LogFile.h"
#include "app/Presses.h"
#include "app/TemplatePreview.h"
#include "app/TitleScene.h"
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/DataFolderLock.h"
#include "engine/DeepLinks.h"
#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"
#include "engine/QuitSignals.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioDevice.h"
#include "engine/render/QuadRenderer.h"
#include "engine/render/Screen.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "engine/text/RichText.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "master/GameMaster.h"
#include "master/startup/PreGameManager.h"
#include "screens/core/LoadingUI.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cstdio>
#include <exception>
#include <optional>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

namespace {

constexpr const char* Name = "Tarnwick"; // as the player knows it

constexpr std::string_view Help = R"(Usage: ./run [OPTION]... [ADDRESS]
An ADDRESS is opened as a link into the program, in the one that runs already if there is one.

  --headless         run without a window, as happens by itself where there is no display; the start's popups, that of
                     the consents too, are then answered with OK, and the test services do not ask. A new player's
                     tutorial then counts as played
  --frames N         end N frames after the first mode (lobby, tutorial or resume check) has begun; without a window
                     they come as fast as they can
  --screenshot FILE  write the last frame as a PNG file; unless --frames is given, ends when all presses are done and
                     the loading curtain is gone. Also prints what is wrong with the topmost screen
  --template ADDRESS show that template or part of the theme alone, its empty labels with their names
  --press NAME       press the button of that name as soon as it shows and nothing lies over it; give it again for
                     further ones
  --answer NAME      while a --press waits, press that button whenever it shows; give it again for further ones
  --walk             while a --press waits, walk the hero to power-ups and distant monsters, unless he plays by himself
  --size WxH         size of the window or, without one, of the picture
  --content FOLDER   what the program is given to show, instead of content/
  --deployment FILE  hosts, identifiers and the test services' answers, instead of Deployment.json in that folder
  --front-end ADDRESS, --content-server ADDRESS
                     the game's servers and where the rest of the content comes from, instead of the deployment's;
                     unless you name a front end, ./run starts both on this machine
  --account NAME     sign in as the guest NAME for this run; the servers of ./run know a "veteran"
  --help             show this
)";

struct Options
{
    bool isHeadless = false;
    std::optional<int> frames;
    std::string screenshot;
    std::string shownTemplate;
    engine::Vector2Int size;
    std::vector<std::string> presses;
    std::vector<std::string> answers;
    bool walks = false;
    std::string contentFolder = "content";
    std::string deployment;
    std::string frontEnd;
    std::string contentServer;
    std::string account;
    std::string address;
    bool wantsHelp = false;

    bool EndsByItself() const { return frames || !screenshot.empty(); }
};

int ReadNumber(std::string_view option, std::string_view text)
{
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number <= 0)
        throw engine::Error(std::string(option) + " takes numbers above 0, not '" + std::string(text) + "'");
    return number;
}

engine::Vector2Int ReadSize(std::string_view option, std::string_view text)
{
    const std::size_t cross = std::min(text.find('x'), text.size());
    const std::string_view height = text.substr(std::min(cross + 1, text.size()));
    return {ReadNumber(option, text.substr(0, cross)), ReadNumber(option, height)};
}

Options ReadOptions(int count, char** arguments)
{
    Options options;
    for (int index = 1; index < count; ++index) {
        const std::string_view option = arguments[index];
        const auto value = [&]() -> std::string_view {
            if (index + 1 == count)
                throw engine::Error(std::string(option) + " needs a value");
            return arguments[++index];
        };
        if (option == "--headless")
            options.isHeadless = true;
        else if (option == "--frames")
            options.frames = ReadNumber(option, value());
        else if (option == "--screenshot")
            options.screenshot = value();
        else if (option == "--template")
            options.shownTemplate = value();
        else if (option == "--walk")
            options.walks = true;
        else if (option == "--size")
            options.size = ReadSize(option, value());
        else if (option == "--content")
            options.contentFolder = value();
        else if (option == "--deployment")
            options.deployment = value();
        else if (option == "--content-server")
            options.contentServer = value();
        else if (option == "--front-end")
            options.frontEnd = value();
        else if (option == "--account")
            options.account = value();
        else if (option == "--press")
            options.presses.emplace_back(value());
        else if (option == "--answer")
            options.answers.emplace_back(value());
        else if (option == "--help")
            options.wantsHelp = true;
        else if (option.starts_with('-'))
            throw engine::Error("There is no option " + std::string(option) + "; --help lists them");
        else
            options.address = option;
    }
    return options;
}

// False when the program that has the data folder took the link over. Throws Error when there is nothing to hand over.
bool TakeDataFolder(const std::string& link)
{
    // The other program may be about to listen for links, or about to end.
    constexpr int MostTries = 20;
    constexpr std::chrono::milliseconds Pause(50);
    for (int tries = 0; tries < MostTries; ++tries) {
        if (engine::DataFolderLock::TryTake())
            return true;
        if (!link.empty() && engine::DeepLinks::SendToRunning(link))
            return false;
        std::this_thread::sleep_for(Pause);
    }
    throw engine::Error("The program is running already on " + engine::Device::Facts().dataFolder.string());
}

void SetDeployment(const Options& options)
{
    Tarnwick::DeploymentSettings& settings = Tarnwick::DeploymentSettings::Current();
    settings = Tarnwick::DeploymentSettings::Read(
        options.deployment.empty() ? options.contentFolder + "/Deployment.json" : options.deployment);
    settings.UseFrontEnd(options.frontEnd.empty() ? settings.FrontEndAddress : options.frontEnd);
    if (!options.contentServer.empty())
        settings.ContentHost = options.contentServer;
    settings.Account = options.account;
}

// True when there is a window.
bool OpenScreen(const Options& options)
{
    if (!options.isHeadless) {
        if (engine::Window::Open(Name, options.size)) {
            engine::Window::SetIcon(*engine::Assets::Load<engine::Picture>("Pictures/Icon"));
            engine::AudioDevice::Open();
            return true;
        }
        engine::Log::Information("No display: running without a window");
    }
    const engine::Vector2Int size = options.size.x > 0 ? options.size : engine::Vector2Int{720, 1280};
    engine::Screen::SetWindow({static_cast<float>(size.x), static_cast<float>(size.y)});
    if (!options.screenshot.empty())
        engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(size));
    return false;
}

void TellFaultsOfScreen()
{
    if (const engine::Canvas* topmost = engine::Canvas::Topmost()) {
        for (const std::string& fault : engine::CheckScreen(topmost->Object()))
            engine::Log::Warning(fault);
    }
}

// Checked as authored: the names in its labels need not fit.
engine::Task<> Preview(std::string address)
{
    const engine::Ref<engine::SceneObject> root = app::ShowTemplate(address);
    co_await engine::NextFrame();
    co_await engine::EndOfFrame();
    TellFaultsOfScreen();
    if (root)
        app::NameEmptyLabels(*root);
}

// A curtain that stays is for the picture to show.
engine::Task<> AwaitCurtain()
{
    constexpr double LongestWait = 10; // seconds
    co_await engine::Until([end = engine::Time::Real() + LongestWait] {
        return engine::SceneManager::FindComponent<Tarnwick::UI::LoadingUI>() == nullptr || engine::Time::Real() > end;
    });
}

engine::Task<> AwaitLastFrame(const Options& options, engine::Task<> presses)
{
    constexpr double SecondsToAnswer = 0.2; // the last press may bring the curtain by way of the server
    constexpr double SecondsToSettle = 1;   // for what enters with an animation
    if (options.frames) {
        for (int frame = *options.frames; frame > 0; --frame)
            co_await engine::NextFrame();
    } else {
        co_await presses;
        co_await engine::RealSeconds(SecondsToAnswer);
        co_await AwaitCurtain();
        co_await engine::RealSeconds(SecondsToSettle);
    }
    if (!options.screenshot.empty() && options.shownTemplate.empty()) {
        co_await engine::EndOfFrame();
        TellFaultsOfScreen();
    }
}

// How far the run has come.
struct Outcome
{
    const Tarnwick::PreGameManager* startUp = nullptr;
    std::exception_ptr failure;
};

// The start-up goes on from frame to frame, some forty times, so these come as fast as they can. But not for long: a
// popup may wait for the player.
engine::Task<> HurryStart(const Tarnwick::PreGameManager& startUp)
{
    constexpr int HurriedFrameRate = 1000;
    constexpr double LongestHurry = 3; // seconds
    const int frameRate = engine::Device::Requests().frameRate;
    engine::Device::SetFrameRate(HurriedFrameRate);
    co_await engine::Until([&startUp, end = engine::Time::Real() + LongestHurry] {
        return startUp.IsLaunched() || engine::Time::Real() > end;
    });
    if (engine::Device::Requests().frameRate == HurriedFrameRate) // else the game has asked anew
        engine::Device::SetFrameRate(frameRate);
}

engine::Task<> Play(Options options, bool hasWindow, Outcome& outcome)
{
    try {
        const engine::Task<> presses = app::Press(options.presses, options.answers, options.walks);
        outcome.startUp = co_await app::EnterTitleScene();
        HurryStart(*outcome.startUp).Forget();
        if (!hasWindow)
            app::Confirm(*outcome.startUp, options.presses).Forget();
        co_await engine::Until([&outcome] { return outcome.startUp->IsLaunched(); });
        engine::Log::Information(engine::Format("The first mode after {0:F2} s", engine::Time::Real()));
        if (!options.shownTemplate.empty())
            co_await Preview(options.shownTemplate);
        if (!options.address.empty())
            engine::Application::OpenDeepLink(options.address);
        if (!options.EndsByItself())
            co_return;
        co_await AwaitLastFrame(options, presses);
    } catch (const std::exception&) {
        outcome.failure = std::current_exception();
    }
    engine::Application::Quit();
}

void ThrowIfFailed(const Options& options, const Outcome& outcome)
{
    if (outcome.failure)
        std::rethrow_exception(outcome.failure);
    if (outcome.startUp != nullptr && outcome.startUp->IsLaunched()) {
        if (const std::string& failure = outcome.startUp->Master()->SwitchFailure(); !failure.empty())
            throw engine::Error("A change of mode has failed: " + failure);
        return;
    }
    if (outcome.startUp != nullptr && !outcome.startUp->Failure().empty())
        throw engine::Error("The start has failed: " + engine::PlainText(outcome.startUp->Failure()));
    if (options.EndsByItself())
        throw engine::Error("The program has ended before its first mode");
}

void Run(const Options& options)
{
    engine::DeviceFacts facts = engine::DeviceFacts::Read("client", "0.1.0");
    facts.contentFolder = options.contentFolder;
    engine::Device::SetFacts(std::move(facts));
    SetDeployment(options);
    engine::QuitOnSignals();
    if (!TakeDataFolder(options.address))
        return engine::Log::Information("The program that runs already opens the link");
    engine::DeepLinks::Receive();
    if (!options.isHeadless)
        engine::Window::Prepare(Name);
    app::PrepareTitleScene();
    const bool hasWindow = OpenScreen(options);
    const bool isPlayed = hasWindow && !options.EndsByItself() && options.shownTemplate.empty();
    const engine::Subscription logFile = app::WriteLogFile(engine::Device::Facts().dataFolder / "client.log",
                                                           isPlayed ? app::ELogEcho::Nothing : app::ELogEcho::Faults);
    engine::Log::SetEnabled(false); // the file has it all; the terminal is for what the player can use
    Tarnwick::InstallLocalProviders(hasWindow ? Tarnwick::EAttendance::Player : Tarnwick::EAttendance::Nobody);

    Outcome outcome;
    Play(options, hasWindow, outcome).Forget();
    engine::Loop::Instance().Run(hasWindow || !options.EndsByItself() ? engine::EPace::Requested
                                                                      : engine::EPace::Fastest);
    ThrowIfFailed(options, outcome);
    if (!options.screenshot.empty())
        engine::WritePng(engine::IRenderer::Instance().Capture(), options.screenshot);
}

}

int main(int count, char** arguments)
{
    int result = 0;
    try {
        const Options options = ReadOptions(count, arguments);
        if (options.wantsHelp)
            std::fputs(Help.data(), stdout);
        else
            Run(options);
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        result = 1;
    }
    engine::ResetGlobals();
    return result;
}
