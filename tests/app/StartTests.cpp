/*
 * Runs the whole start inside the test process against local servers and reads the outcome from
 * the objects on the screen. A Trouble says what goes wrong; ProgramRun turns it into a front end,
 * a content server and a game server, drives the start to its end while it taps OK on the popups,
 * and keeps their texts. Runs on the same TemporaryDevice find what earlier runs stored there, so
 * the order of runs within a test matters.
 */
#include "app/Presses.h"
#include "app/Start.h"
#include "engine/Application.h"
#include "engine/Files.h"
#include "engine/assets/ContentBuild.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/formats/Json.h"
#include "engine/net/FolderHandler.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/reading/TemplatePaths.h"
#include "engine/text/Format.h"
#include "engine/text/PhraseTable.h"
#include "engine/ui/Label.h"
#include "net/client/FrontEndRecords.h"
#include "net/packets/PacketIDs.h"
#include "server/GameServer.h"
#include "server/NewPlayer.h"
#include "support/Folders.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

#include <functional>

using namespace Ostrafell::Wirestead::NetworkCommon;
using LocalServer::EFault;
using Tarnwick::Shared::EErrorCode;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsSupersetOf;

namespace Answers = Tarnwick::Packet::GS2CPacketData;
namespace Requests = Tarnwick::Packet::C2GSPacket;

namespace {

// What the popups of the start say.
std::string English(std::string_view phrase)
{
    // The table is read anew for each call. The phrase must be in it, since the result of find is
    // used unchecked.
    const auto table =
        engine::ReadJson<engine::PhraseTable>(engine::ReadTextFile(ContentFolder() / "texts/PreGame.json"));
    return table.phrases.find(phrase)->second.at("English");
}

// What goes wrong on the servers.
struct Trouble
{
    // Left empty, it makes the start use the front end of the game server.
    engine::HttpServer::Handler frontEnd; // in place of the server's own
    // Of files on the content server.
    std::function<bool(std::string_view name)> isMissing = [](std::string_view) { return false; };
    // ProgramRun hands these to the game server before the start sends its first request.
    std::vector<LocalServer::Fault> faults;
    std::filesystem::path serverFolder = BuildFolder() / "server"; // what the content server has
};

// One start of the program, and a player who says OK to everything.
class ProgramRun
{
public:
    // Returns once the start is done, whether it succeeded or not, with its popups answered on the
    // way. The content server's handler holds copies of isMissing and of the folder's handler, so
    // a temporary Trouble will do.
    explicit ProgramRun(const TemporaryDevice& device, const Trouble& trouble = {}, std::string account = "")
        : m_screen(device),
          m_game({.tables = ContentFolder() / "generated/tables"}),
          m_frontEnd(trouble.frontEnd),
          m_content([isMissing = trouble.isMissing,
                     folder = engine::ServeFolder(trouble.serverFolder, "/Assets/Release/1/8")](
                        const engine::HttpServerRequest& request) -> std::optional<engine::HttpServerAnswer> {
              // Asked first, so a file can be missing for the client although it lies in the
              // folder.
              if (isMissing(request.path))
                  return engine::HttpServerAnswer{.status = 404};
              return folder(request);
          })
    {
        for (const LocalServer::Fault& fault : trouble.faults)
            m_game.Inject(fault);
        // The test's own front end is started in any case, but its address is used only if the
        // Trouble brings a handler. The game server's address is passed on as it is, without a
        // path added.
        const engine::Task<bool> start =
            app::Start({.frontEnd = trouble.frontEnd ? m_frontEnd.Address() + "/CheckClient" : m_game.FrontEndAddress(),
                        .contentServer = m_content.Address(),
                        .account = std::move(account)});
        // Each round answers one popup. The condition handed over ends the wait when the start
        // finishes without another popup, as a successful one does.
        while (!start.IsDone())
            AnswerPopup([&start] { return start.IsDone(); });
    }

    // The popups so far, oldest first.
    const std::vector<std::string>& Messages() const { return m_messages; }

    bool IsPlaying() const
    {
        // A screen that still stands while the application quits does not count as playing.
        return engine::SceneManager::Find("PlayerScreen(Clone)") != nullptr && !engine::Application::IsQuitting();
    }
    // All that the player's screen says.
    std::vector<std::string> Texts() const
    {
        // Needs the player's screen to exist, so tests that are unsure of it assert IsPlaying
        // first. The texts come in the order in which the labels are found, which ElementsAre
        // below relies on.
        std::vector<std::string> texts;
        for (const engine::Label* label :
             engine::SceneManager::Find("PlayerScreen(Clone)")->GetComponentsInChildren<engine::Label>())
            texts.push_back(label->Text());
        return texts;
    }

    // Waits for a popup, or for something else instead.
    void AnswerPopup(const std::function<bool()>& other = [] { return false; })
    {
        // Searches anew at each call, because the popup may come and go between frames.
        const auto findPopup = [] { return engine::SceneManager::Find("ToastTempUI(Clone)"); };
        m_screen.clock.RunUntil([&] { return findPopup() != nullptr || other(); });
        if (findPopup() == nullptr)
            return;
        // The text has to be read before the tap, which closes the popup.
        m_messages.push_back(engine::FindByPath(*findPopup(), "m_textContext")->GetComponent<engine::Label>()->Text());
        m_screen.player.Tap(*engine::FindByPath(*findPopup(), "m_buttonOk"));
        // Without this wait the next call could find the same popup again and record it twice.
        m_screen.clock.RunUntil([&] { return findPopup() == nullptr; });
    }

    GameScreen& Screen() { return m_screen; }
    LocalServer::GameServer& Game() { return m_game; }

private:
    // Declared first and so destroyed last: the servers end while the screen still exists.
    GameScreen m_screen;
    LocalServer::GameServer m_game;
    engine::HttpServer m_frontEnd;
    engine::HttpServer m_content;
    std::vector<std::string> m_messages;
};

engine::HttpServer::Handler AnswerWith(const CFrontEndResponseInfo& answer)
{
    // The answer is written to text once and the handler keeps that text, so the record passed in
    // may be a temporary.
    return [text = engine::WriteJson(answer)](const engine::HttpServerRequest&) {
        return engine::HttpServerAnswer{.body = text, .contentType = "application/json"};
    };
}

// Lets the game server send the given answer in place of its own to one kind of request. It fits
// refusals whose error code travels inside the regular answer type.
template <class Answer>
Trouble Refusal(EPacketID request, const Answer& answer)
{
    return {.faults = {{.kind = EFault::Replace, .request = request, .replacement = {CMessage::Of(answer)}}}};
}

TEST(Start, OnlyTheFirstOneDownloads)
{
    const TemporaryDevice device;
    // The first round starts on an empty device and the second on what the first stored. Neither
    // may ask anything, since the shipped content is small enough to download without a question.
    for (int start = 0; start < 2; ++start) {
        ProgramRun run(device);
        EXPECT_THAT(run.Messages(), testing::IsEmpty());
        EXPECT_TRUE(run.IsPlaying());
        EXPECT_THAT(run.Texts(), IsSupersetOf({"Player1", "Lv. 1", "0/50", "30/30", "1,000", "Wanderer's sword"}));
        EXPECT_NO_FAULTS();
    }
    // Every request for content now fails, and still the player gets in, so the content must come
    // from the device. The single fault expected below shows that the catalogue was asked for
    // nonetheless.
    EXPECT_TRUE(ProgramRun(device, {.isMissing = [](std::string_view) { return true; }}).IsPlaying());
    EXPECT_THAT(TakeFaults("404 for catalogues.json"), testing::SizeIs(1));
}

TEST(Start, AsksBeforeALargeDownload)
{
    const TemporaryDevice device;
    // This folder is filled by BuildContent below, before a run serves from it.
    Trouble trouble{.serverFolder = device.Folder() / "server"};
    // The content is copied so that the large file never gets into the shared folder. Files that
    // the device's folder already has would make the copy fail without overwrite_existing.
    std::filesystem::copy(ContentFolder(), device.ContentFolder(),
                          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
    // 6 << 20 is 6 × 1,048,576 = 6,291,456 bytes, enough for the start to ask first.
    device.WriteContent("generated/pictures/Large.png", std::string(6 << 20, 'x'));
    engine::BuildContent(device.ContentFolder(), trouble.serverFolder);
    {
        // The braces end this run and its servers before the next one starts on the same device.
        const ProgramRun run(device, trouble);
        EXPECT_THAT(run.Messages(), ElementsAre(English("[UI_POPUP_CDN_DOWNLOAD_DESC_TEXT]")));
        EXPECT_TRUE(run.IsPlaying());
    }
    // The large file is on the device by now, so there is nothing left to ask about.
    EXPECT_THAT(ProgramRun(device, trouble).Messages(), testing::IsEmpty());
}

TEST(Start, ShowsThePlayerInTheChosenLanguage)
{
    const TemporaryDevice device;
    {
        ProgramRun run(device, {}, std::string(LocalServer::VeteranAccount));
        // Complete and in order, so a label that is added, dropped or moved shows up here. Only
        // the end of the stamina text is compared.
        EXPECT_THAT(run.Texts(), ElementsAre("Veteran", "English", "Lv. 3", "200/300",                           //
                                             "Stamina", EndsWith(" 5/34"), "Gold", "1,234,567", "Gems", "2,450", //
                                             "Trophy", "0", "Guild coin", "0", "Foggy clearing", "1-2",          //
                                             "Wanderer's sword", "Common   Lv. 1",                               //
                                             "Ranger's tunic", "Uncommon   Lv. 3",                               //
                                             "Leather gloves", "Uncommon   Lv. 3",                               //
                                             "Ranger's trousers", "Uncommon   Lv. 3",                            //
                                             "Ruby amulet", "Uncommon   Lv. 3",                                  //
                                             "Road boots", "Uncommon   Lv. 3"));
        // One long frame, given 300, is enough for stamina to go from 5 to 6 of 34. The texts are
        // read after one more frame.
        run.Screen().clock.RunFrame(300);
        run.Screen().clock.RunFrame();
        EXPECT_THAT(run.Texts(), Contains(EndsWith(" 6/34")));

        const engine::SceneObject& language = *engine::SceneManager::Find("Language");
        run.Screen().player.Tap(language);
        run.Screen().clock.RunFrame();
        // The last entry of the list is Korean. Tapping it must change the labels of the screen
        // that is already open, the names of items and stages among them.
        run.Screen().player.Tap(*language.FindBelow("List")->Children().back());
        EXPECT_THAT(run.Texts(), IsSupersetOf({"한국어", "스태미나", "안개 낀 공터", "방랑자의 검"}));
    }
    // Another account on the same device still gets Korean, so the choice is kept with the device
    // and not with the player.
    EXPECT_THAT(ProgramRun(device).Texts(), IsSupersetOf({"한국어", "골드", "방랑자의 검"}));
}

TEST(Start, ThePlayerFitsAnyWindow)
{
    const TemporaryDevice device;
    ProgramRun run(device, {}, std::string(LocalServer::VeteranAccount));
    // A wide window, a narrow one and a nearly square one. The same screen goes through all three,
    // so it has to adapt while it is open.
    for (const engine::Vector2 window : {engine::Vector2{1920, 1080}, {600, 1600}, {700, 800}}) {
        engine::Screen::SetWindow(window);
        run.Screen().clock.RunFrame();
        const engine::Rect content = engine::LayoutRect::Of(*engine::SceneManager::Find("Content"))->WorldBounds();
        // The bounds are compared with the engine's own screen size and not with the window's
        // numbers, which may be in another scale.
        const engine::Vector2 screen = engine::Screen::Size();
        EXPECT_TRUE(content.x >= 0 && content.y >= 0 && content.XMax() <= screen.x && content.YMax() <= screen.y)
            << window.x << "x" << window.y;
    }
}

TEST(Presses, HitAButtonOfAScreenThatHasJustOpened)
{
    const TemporaryDevice device;
    ProgramRun run(device);
    // With the screen gone, the press begins at a time when its button does not exist.
    engine::SceneManager::Find("PlayerScreen(Clone)")->DestroyNow();
    const auto openLater = []() -> engine::Task<> {
        // Puts the opening off by a frame, so that Press is called before it.
        co_await engine::NextFrame();
        engine::Assets::Instantiate("PlayerScreen");
    };
    openLater().Forget();
    const engine::Task<> presses = app::Press({"Language"});
    run.Screen().clock.RunUntil([&presses] { return presses.IsDone(); });
    // The tap has its effect on the scene in the frame after it.
    run.Screen().clock.RunFrame();
    EXPECT_NE(engine::SceneManager::Find("List"), nullptr);
}

TEST(Start, TellsWhatIsInTheWay)
{
    const std::string unreachable = English("[CODE_FRONTEND_DISCONNECT_TEXT]");
    const std::string notUpdated = English("[CODE_ASSET_RESOURCE_VERSION_NOT_SAME_TEXT]");
    const std::string noPlayer = English("[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]");
    // A failed login shows the same text as a missing player state, with this ending added.
    const std::string noLogin = noPlayer + " : User";
    // An empty optional makes the server close the connection without an answer.
    const auto closing = [](const engine::HttpServerRequest&) { return std::optional<engine::HttpServerAnswer>(); };
    const auto lacking = [](const engine::HttpServerRequest&) { return engine::HttpServerAnswer{.status = 404}; };
    const auto babbling = [](const engine::HttpServerRequest&) { return engine::HttpServerAnswer{.body = "<html>"}; };

    // Divides the content in two: the catalogues end in .json, and std::not_fn of this stands for
    // all other files.
    const auto isCatalogue = [](std::string_view name) { return name.ends_with(".json"); };

    struct Case
    {
        std::string name;
        Trouble trouble;
        std::string message;
        // Set for missing content, because a device that already has the content plays on without
        // the server, as OnlyTheFirstOneDownloads shows.
        bool isFirstStart = false;
    };
    // Sorted by how far the start gets: front end, content, login, player's state. The refusals
    // replace an answer, Close leaves the request without one, and Spoil damages the one packet
    // named. For maintenance the popup shows both times without their seconds.
    const Case cases[] = {
        {"the front end closes the connection", {.frontEnd = closing}, unreachable},
        {"the front end is not there", {.frontEnd = lacking}, unreachable},
        {"the front end sends a page", {.frontEnd = babbling}, unreachable},
        {"too old",
         {.frontEnd = AnswerWith({.ErrorCode = EFrontEndErrorCode::APP_UPDATE_REQUIRED})},
         English("[CODE_FRONTEND_VERSION_NOT_SAME_TEXT]")},
        {"no server for this version",
         {.frontEnd = AnswerWith({.ErrorCode = EFrontEndErrorCode::NOT_EXIST_SRVER_CONNECT})},
         English("[CODE_FRONTEND_SERVER_MACHING_FAIL_TEXT]")},
        {"maintenance",
         {.frontEnd =
              AnswerWith({.ErrorCode = EFrontEndErrorCode::MAINTENANCE_TIME,
                          .MaintenanceInfo = CMaintenanceInfo{.StartTime = engine::DateTime(2024, 1, 2, 3, 0, 0),
                                                              .EndTime = engine::DateTime(2024, 1, 2, 5, 30, 0)}})},
         engine::Format(English("[UI_POPUP_SERVER_CLOSE_TIME_TEXT]"), "2024-01-02 03:00", "2024-01-02 05:30")},
        {"no game server named", {.frontEnd = AnswerWith({})}, unreachable},
        {"none for a developer either", {.frontEnd = AnswerWith({.IsDeveloper = true})}, unreachable},

        {"no catalogue", {.isMissing = isCatalogue}, notUpdated, true},
        {"no content file", {.isMissing = std::not_fn(isCatalogue)}, notUpdated, true},

        {"login refused",
         Refusal(Requests::LoginRequest, Answers::CLoginResponse{.ErrorCode = EErrorCode::DATABASE_ERROR}), noLogin},
        {"banned", Refusal(Requests::LoginRequest, Answers::CLoginResponse{.ErrorCode = EErrorCode::COMMON_BAN_USER}),
         English("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]")},
        {"login unanswered",
         {.faults = {{.kind = EFault::Close, .request = Requests::LoginRequest, .times = 3}}},
         noLogin},
        {"login unreadable",
         {.faults = {{.kind = EFault::Spoil,
                      .request = Requests::LoginRequest,
                      .spoiled = Tarnwick::Packet::GS2CPacket::LoginResponse}}},
         noLogin},

        {"no state",
         Refusal(Requests::GetUserInfoRequest, Answers::CGetUserInfoResponse{.ErrorCode = EErrorCode::DATABASE_ERROR}),
         noPlayer},
        {"state unanswered", {.faults = {{.kind = EFault::Close, .request = Requests::GetUserInfoRequest}}}, noPlayer},
        {"state unreadable in part",
         {.faults = {{.kind = EFault::Spoil,
                      .request = Requests::GetUserInfoRequest,
                      .spoiled = Tarnwick::Packet::GS2CPacket::NotifyMoneyInfo}}},
         noPlayer},
    };
    const TemporaryDevice device;
    // A good start first fills the shared device, so that most cases reach their trouble without a
    // download.
    ASSERT_TRUE(ProgramRun(device).IsPlaying());
    for (const Case& trouble : cases) {
        SCOPED_TRACE(trouble.name);
        const TemporaryDevice newDevice;
        // Both devices are const objects, so the choice yields a reference and copies neither.
        const ProgramRun run(trouble.isFirstStart ? newDevice : device, trouble.trouble);
        EXPECT_FALSE(run.IsPlaying());
        EXPECT_TRUE(engine::Application::IsQuitting());
        // Guards back() below, which needs at least one message. The last one counts, since others
        // may come before it.
        ASSERT_FALSE(run.Messages().empty());
        EXPECT_EQ(run.Messages().back(), trouble.message);
    }
    TakeFaults(); // each trouble has its lines
}

// Damage that the sizes of the files do not show.
TEST(Start, FetchesUnreadableContentAnew)
{
    const TemporaryDevice device;
    ASSERT_TRUE(ProgramRun(device).IsPlaying());
    int damaged = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(device.DataFolder())) {
        // Picks the downloaded content by its file names of 64 characters and leaves the other
        // files whole.
        if (file.is_regular_file() && file.path().filename().string().size() == 64) {
            // Zeros of the same length: the size still matches, so only a look at the bytes can
            // reveal the damage.
            engine::ReplaceFile(file.path(), std::string(file.file_size(), '\0'));
            ++damaged;
        }
    }
    // Without this the test would pass even if the names had changed and nothing was damaged.
    ASSERT_GT(damaged, 10);
    const ProgramRun run(device);
    // An assertion, because Texts needs the player's screen.
    ASSERT_TRUE(run.IsPlaying());
    EXPECT_THAT(run.Texts(), Contains("Wanderer's sword"));
}

TEST(Start, TellsWhenTheServerTurnsThePlayerAway)
{
    const TemporaryDevice device;
    ProgramRun run(device);
    const Answers::CRejectUser ban{.BanInfo = Tarnwick::Shared::CBanInfo()};
    // Injected only after the start, which therefore goes through undisturbed; the ban then comes
    // as the answer to a heartbeat.
    run.Game().Inject(
        {.kind = EFault::Replace, .request = Requests::HeartBeatRequest, .replacement = {CMessage::Of(ban)}});
    // A frame this long makes a heartbeat due.
    run.Screen().clock.RunFrame(61);
    run.AnswerPopup();
    EXPECT_EQ(run.Messages().back(), English("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]"));
    EXPECT_TRUE(engine::Application::IsQuitting());
}

}
