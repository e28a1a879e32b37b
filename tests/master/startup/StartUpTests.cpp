/*
 * Runs the whole game against a server that the tests can reach into, and drives it from the title
 * screen to its first mode. A test builds a WholeGame from the fixture's device and a setup, which
 * may name an account, a front end's answer, a server folder or missing files. It then goes step
 * by step with Begin, Download, Press and WaitFor, or lets Start do the rest and tell whether the
 * game got through. The device outlives the games built on it, so a later start in the same test
 * finds the files and settings left by an earlier one. Several tests depend on that order.
 */
#include "app/Presses.h"
#include "engine/Application.h"
#include "engine/Files.h"
#include "engine/assets/ContentBuild.h"
#include "engine/audio/Sounds.h"
#include "engine/formats/Json.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "lobby/title/TitleUI.h"
#include "master/GameMaster.h"
#include "master/startup/EnterPointByEditor.h"
#include "master/startup/PreGameManager.h"
#include "net/client/CAdminNoticeInfo.h"
#include "net/client/CNetworkManager.h"
#include "net/packets/PacketIDs.h"
#include "resources/download/RemoteCDNConfig.h"
#include "screens/core/LoadingUI.h"
#include "server/NewPlayer.h"
#include "server/Player.h"
#include "services/DeploymentSettings.h"
#include "services/local/LocalProviders.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/providers/IWordFilterProvider.h"
#include "services/providers/ServiceProviders.h"
#include "services/store/LocalDBHandler.h"
#include "support/Folders.h"
#include "support/LinkFiles.h"
#include "support/TestLog.h"
#include "support/game/WholeGame.h"

#include <gmock/gmock.h>

#include <cmath>
#include <map>

namespace {

using namespace Tarnwick;
using namespace Ostrafell::Wirestead::NetworkCommon;
using LocalServer::EFault;
using Shared::EErrorCode;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Answers = Packet::GS2CPacketData;
namespace Requests = Packet::C2GSPacket;

const std::string Veteran(LocalServer::VeteranAccount);

// Takes expected messages from the game's own texts, so that a reworded phrase needs no change
// here. The phrase must be in the table, because the result of the search is dereferenced as it
// is.
std::string English(std::string_view phrase)
{
    // The transparent std::less<> lets find take the string_view without making a string of it.
    const auto phrases = engine::ReadJson<std::map<std::string, std::string, std::less<>>>(
        engine::ReadTextFile(ContentFolder() / "texts/English/PreGame.json"));
    return phrases.find(phrase)->second;
}

// A front end whose answer the test may still change once the game server is known.
struct FrontEnd
{
    CFrontEndResponseInfo answer{.ServerGroupType = EServerGroupType::Release};

    // The handler keeps a pointer to this object and writes the answer anew at each request. A
    // change made after the game is built therefore still counts, but the FrontEnd must stay in
    // place and outlive the game, so tests declare it first.
    WholeGameSetup Setup()
    {
        return {.account = Veteran, .frontEnd = [this](const engine::HttpServerRequest&) {
                    return engine::HttpServerAnswer{.body = engine::WriteJson(answer),
                                                    .contentType = "application/json"};
                }};
    }
};

// Swaps the last segment of the front end's path for the game server's: host/a/b becomes
// host/a/Message. It needs a built game, since the address comes from its server.
std::string GameServerAddress(const WholeGame& game)
{
    const std::string frontEnd = game.server.FrontEndAddress();
    return frontEnd.substr(0, frontEnd.rfind('/')) + "/Message";
}

class StartUp : public testing::Test
{
protected:
    // Shared by all games of one test, which is how a second start meets the downloads and
    // settings of the first.
    const TemporaryDevice device;
    // The test's own access to the stored settings, used both to prepare a start and to read what
    // the game has stored.
    LocalDBHandler local;
};

TEST_F(StartUp, TheFirstGoesThroughEveryStepAndTheConsentsToTheTutorial)
{
    std::int64_t userID = 0;
    {
        // The block ends this game before the second one begins on the same device.
        WholeGame game(device);
        game.Begin();
        EXPECT_EQ(game.TextOf("m_textVersion"), "1.8.0<br>Local");
        EXPECT_EQ(engine::Device::Requests().pictureWidth, 480);

        // Each text lasts a frame, or until the gauge moves.
        std::vector<long> gauge{10};
        std::vector<std::string> texts;
        // Leaves out a text only if it equals the one before, so a text that came back later would
        // show up twice in the list and fail the comparison.
        const auto noteText = [&texts] {
            const std::string text = WholeGame::TextOf("m_textProcessNoti");
            if (texts.empty() || texts.back() != text)
                texts.push_back(text);
        };
        // The slider already stands at 0.1 here, which is why the list of gauge values is seeded
        // with 10 instead of waiting for a change.
        auto& slider = *engine::SceneManager::FindComponent<engine::Slider>();
        EXPECT_FLOAT_EQ(slider.Value(), 0.1f);
        // The subscription has to be held in a variable for as long as the changes are wanted. It
        // refers to the local lists, which are declared before it and so outlive it.
        const engine::Subscription moving = slider.Changed().Subscribe([&](float value) {
            noteText();
            // Rounded, not truncated, because a float such as 0.7f is not exactly 0.7 and could
            // otherwise end up one percent too low.
            const long percent = std::lround(value * 100);
            // Values from 51 to 59 come from the download and vary with its files, so they are
            // kept out of the exact list compared below.
            const bool isDownload = percent > 50 && percent < 60;
            // Holds for the download's values too: they are compared with 50, the last value kept,
            // so the gauge may never run backwards.
            EXPECT_GE(percent, gauge.back());
            if (!isDownload && percent != gauge.back())
                gauge.push_back(percent);
        });
        // Notes the text that stands before the first change, since the subscription reports only
        // later ones.
        noteText();

        game.Download();
        game.WaitFor("m_btnSelectAll");
        // The gauge must still be at 70 after these frames, which shows that the start waits for
        // the consents.
        game.clock.RunFrames(20);
        EXPECT_EQ(gauge.back(), 70);
        EXPECT_TRUE(local.GetIsNotificationPermissionRequested());
        game.TakePicture("Title/consents");
        game.Press("m_btnSelectAll");
        // At 95 only the gauge moves; the text stays at 90%, so the list of texts below ends one
        // step earlier than the gauge's.
        game.clock.RunUntil([&gauge] { return gauge.back() == 95; });
        EXPECT_EQ(game.TextOf("m_textProcessNoti"), "90%");
        ASSERT_TRUE(game.Start());

        EXPECT_THAT(gauge, ElementsAre(10, 20, 25, 30, 40, 50, 60, 65, 70, 75, 80, 90, 95));
        EXPECT_THAT(texts, ElementsAre("10%", "1/3", "20%", "25%", "30%", "40%", "50%", "60%", "65%", "70%", "75%",
                                       "80%", "90%"));
        EXPECT_NE(game.Master().MaybeInGameFocus(), nullptr);
        EXPECT_EQ(engine::SceneManager::FindComponent<UI::TitleUI>(engine::ESearch::All), nullptr);
        // The requested picture width was 480 on the title and has to be 720 once the first mode
        // runs.
        EXPECT_EQ(engine::Device::Requests().pictureWidth, 720);
        // Both settings follow from the button that selects all consents.
        EXPECT_TRUE(local.GetSettingData().IsPush && local.GetSettingData().IsNightPush);
        EXPECT_TRUE(ServiceProviders::Current().wordFilter->ContainsBadWord("Moderator"));
        game.clock.RunFrames(50);
        game.TakePicture("TutorialUI/first-start");
        // Kept outside the block, so that the second start can be compared with it.
        userID = local.GetLoginCookie().UserID;
        EXPECT_NE(userID, 0);
    }
    // The second asks nothing, downloads nothing, and finds the same player.
    WholeGame game(device, {.isMissing = [](std::string_view path) { return !path.ends_with(".json"); }});
    // In this setup whatever does not end in .json is missing on the server. A single content file
    // fetched again would stop the start, so reaching IsLaunched without a press shows that the
    // first start's files are used.
    game.Begin();
    game.TakePicture("Title/start");
    EXPECT_THAT(engine::CheckScreen(engine::SceneManager::FindComponent<UI::TitleUI>()->Object()), IsEmpty());
    game.clock.RunUntil([&game] { return game.StartUp().IsLaunched(); });
    EXPECT_EQ(local.GetLoginCookie().UserID, userID);
}

// The server keeps what a player's first login says, so each start has an account of its own.
TEST_F(StartUp, PushThatWasSwitchedOffStaysOff)
{
    // Each pass ends by storing IsPush as false, so the first finds push on and the next two find
    // it off. The third shows that a start with push off does not switch it on again.
    for (const std::string account : {"consents", "restarts", "restarts again"}) {
        SCOPED_TRACE(account);
        const bool isOn = account == "consents";
        WholeGame game(device, {.account = account});
        local.RegisterCompletedTutorial();
        ASSERT_TRUE(game.Start());
        // The device grants the permission in all three passes, so the difference in the next line
        // can come only from the stored setting.
        EXPECT_EQ(PushNotificationManager::PermissionStatus(), ENotificationPermission::Granted);
        EXPECT_EQ(PushNotificationManager::IsEnableNoti(), isOn);
        // Looks at the server's side of the same setting. Night push stays on throughout, because
        // the loop changes nothing but IsPush.
        game.server.ChangePlayer(account, [isOn](LocalServer::Player& player) {
            EXPECT_EQ(player.push.IsPushOn, isOn);
            EXPECT_TRUE(player.push.IsNightPushOn);
        });
        SettingData settings = local.GetSettingData();
        EXPECT_EQ(settings.IsPush, isOn);
        settings.IsPush = false;
        local.RegisterSettingData(settings);
    }
}

TEST_F(StartUp, TheFirstModeWaitsBelowThePermissionWhoseRefusalSwitchesPushOff)
{
    WholeGame game(device, {.account = Veteran});
    // With this attendance the permission is asked on the screen and waits for a press, where
    // other tests need not answer it.
    InstallLocalProviders(EAttendance::Player);
    game.Begin();
    game.Download();
    game.Press("m_btnSelectAll");
    game.WaitFor("m_btnRefuse");
    game.clock.RunUntil([] { return engine::SceneManager::FindComponent<UI::LoadingUI>() != nullptr; }); // the curtain
    // Long enough to show that the launch is held back by the open question and is not merely
    // slow.
    game.clock.RunFrames(100);
    EXPECT_FALSE(game.StartUp().IsLaunched());
    EXPECT_THAT(engine::CheckScreen(engine::Canvas::Topmost()->Object()), IsEmpty());
    // Still on at this point, so the false at the end of the test can come only from the refusal.
    EXPECT_TRUE(local.GetSettingData().IsPush);
    game.Press("m_btnRefuse");
    ASSERT_TRUE(game.Start());
    EXPECT_FALSE(local.GetSettingData().IsPush);
}

TEST_F(StartUp, TheConsentsLinkToTheirPagesInThePlayersLanguage)
{
    // The language decides the ending of the page names: Korean gives the _ko expected below.
    WholeGame game(device, {.language = engine::ESystemLanguage::Korean});
    DeploymentSettings::Current().WebPagesHost = "https://pages.test";
    game.Begin();
    game.Download();
    for (const char* button : {"m_btnShowTerms", "m_btnShowPrivacy"}) {
        game.Press(button);
        game.clock.RunFrames(5);
    }
    EXPECT_NE(engine::Sounds::Play("ButtonClick"), nullptr); // before the game master loads the game's sounds
    // The opened pages are read back from the log that the services write into the device's data
    // folder.
    const std::string sent = engine::ReadTextFile(device.DataFolder() / "services.log");
    EXPECT_THAT(sent, HasSubstr("https://pages.test/PrivacyAndTerms/Terms_of_Service_ko.html"));
    EXPECT_THAT(sent, HasSubstr("https://pages.test/PrivacyAndTerms/Privacy_Policy_ko.html"));
}

TEST_F(StartUp, AsksBeforeALargeDownload)
{
    // A server folder of its own keeps the large file out of the content that other tests use.
    const WholeGameSetup setup{.account = Veteran, .serverFolder = device.Folder() / "server"};
    LinkFiles(ContentFolder(), device.ContentFolder());
    // 6 << 20 is 6,291,456 bytes, which is enough to bring up the question.
    device.WriteContent("generated/pictures/Large.png", std::string(6 << 20, 'x'));
    // Has to follow the writing of the large file, or the built content would not include it.
    engine::BuildContent(device.ContentFolder(), setup.serverFolder);
    // The refusal comes first because it leaves the files undownloaded, so the second start has to
    // ask again. After an accepted download there would be nothing left to ask about.
    for (const bool agrees : {false, true}) {
        WholeGame game(device, setup);
        game.Begin();
        game.WaitFor("m_buttonOk");
        EXPECT_EQ(game.TextOf("m_textContext"), English("[UI_POPUP_CDN_DOWNLOAD_DESC_TEXT]"));
        game.Press(agrees ? "m_buttonOk" : "m_buttonClose");
        EXPECT_EQ(game.Start(), agrees);
    }
}

// Damage that the sizes of the files do not show.
TEST_F(StartUp, FetchesUnreadableContentAnew)
{
    // Fills the device with downloaded content. The game is a temporary, so it is gone before its
    // files are overwritten.
    ASSERT_TRUE(WholeGame(device, {.account = Veteran}).Start());
    int damaged = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(device.DataFolder())) {
        // Downloaded content is told from the other files of the folder by its names of 64
        // characters.
        if (file.is_regular_file() && file.path().filename().string().size() == 64) {
            // The zeros have the length of the old file, so a comparison of sizes finds no
            // difference.
            engine::ReplaceFile(file.path(), std::string(file.file_size(), '\0'));
            ++damaged;
        }
    }
    // Guards against a test that passes because the search above matched nothing.
    ASSERT_GT(damaged, 10);
    EXPECT_TRUE(WholeGame(device, {.account = Veteran}).Start());
}

TEST_F(StartUp, TheStoredKindDecidesHowToSignIn)
{
    struct Case
    {
        ELoginAuth stored;
        ETestAnswer google;
        std::vector<std::string> choices;
        ELoginAuth storedAfterwards;
    };
    // Nothing stored leads to a guest without a question, and a stored Google sign-in is repeated
    // without one. After a logout the player has to choose: the first press, google, is left
    // unanswered, so the choice is still there for Guest.
    const Case cases[] = {
        {ELoginAuth::None, ETestAnswer::Leave, {}, ELoginAuth::Guest},
        {ELoginAuth::Logout, ETestAnswer::Leave, {"google", "Guest"}, ELoginAuth::Guest},
        {ELoginAuth::IDPW, ETestAnswer::Accept, {"google"}, ELoginAuth::Google},
        {ELoginAuth::Google, ETestAnswer::Accept, {}, ELoginAuth::Google},
    };
    for (const Case& sample : cases) {
        SCOPED_TRACE(engine::EnumerationText(sample.stored));
        WholeGame game(device);
        // With the permission marked as requested and the tutorial as completed, the sample's
        // choices are the only buttons this run has to press.
        local.RegisterIsNotificationPermissionRequested(true);
        local.RegisterCompletedTutorial();
        // Set in each pass, because the pass before has stored its own outcome.
        local.RegisterLastAuth(sample.stored);
        DeploymentSettings::Current().StandIns.GoogleSignIn = sample.google;
        game.Begin();
        game.Download();
        for (const std::string& choice : sample.choices)
            game.Press(choice);
        // Waits for either outcome, so that a failed sign-in shows its reason in the next check
        // instead of keeping the clock running.
        game.clock.RunUntil([&game] { return game.StartUp().IsLaunched() || !game.StartUp().Failure().empty(); });
        EXPECT_EQ(game.StartUp().Failure(), "");
        EXPECT_EQ(local.GetLastAuth(), sample.storedAfterwards);
        TakeFaults("SignIn");
    }
    // A given account is for one run.
    local.RegisterFocusMainDungeonState(1, 2);
    DeploymentSettings::Current().Account = "another";
    // Registered while an account is given, so it must not replace the kind kept for ordinary
    // runs. The last check finds Google again, as the last sample left it, and not Logout.
    local.RegisterLastAuth(ELoginAuth::Logout);
    WholeGame game(device, {.account = Veteran});
    ASSERT_TRUE(game.Start());
    // The arguments serve as the answer when nothing is stored. Getting 5 back, and not the 1
    // registered above, shows that the stage belongs to another player.
    EXPECT_EQ(local.GetFocusMainDungeonState(5, 4).chapterLevel, 5) << "not the other player's stage";
    EXPECT_NE(game.Master().MaybeOutGameFocus(), nullptr);
    // The check after this is about runs without a given account, so the setting has to be emptied
    // first.
    DeploymentSettings::Current().Account.clear();
    EXPECT_EQ(local.GetLastAuth(), ELoginAuth::Google);
}

TEST_F(StartUp, AnUpdateLeadsToTheStoreUnlessItMayWait)
{
    const std::string market = "https://store.test/game";
    // The first two rows answer an update that may wait, the last two one that is required. Only
    // declining the optional update lets the game go on; agreeing to either opens the store and
    // ends the start.
    for (const auto& [button, isRequired, opensStore, goesOn] : {std::tuple{"m_btnNo", false, false, true},
                                                                 {"m_btnOK", false, true, false},
                                                                 {"m_buttonOk", true, true, false},
                                                                 {"m_buttonClose", true, false, false}}) {
        SCOPED_TRACE(button);
        FrontEnd frontEnd;
        WholeGame game(device, frontEnd.Setup());
        // The address is known only once the game exists, so it is filled in afterwards; the front
        // end reads its answer at the time of the request.
        frontEnd.answer.ServerConnectionURL = GameServerAddress(game);
        // A required update replaces the whole answer, including the server's address. An optional
        // one is added to a complete answer, so that the start can still go on.
        if (isRequired)
            frontEnd.answer = {.ErrorCode = EFrontEndErrorCode::APP_UPDATE_REQUIRED, .MarketURL = market};
        else
            frontEnd.answer.UpdatableAppInfo = CUpdatableAppInfo{"1.9.0", market};
        game.Begin();
        game.Press(button);
        EXPECT_EQ(game.Start(), goesOn);
        EXPECT_EQ(engine::Device::Requests().openedAddress, opensStore ? market : "");
    }
}

TEST_F(StartUp, DevelopersChooseTheirServerAndItsContent)
{
    for (const bool isReachable : {true, false}) {
        FrontEnd frontEnd;
        WholeGame game(device, frontEnd.Setup());
        // The first entry leads nowhere and the second to the running server, so the index picked
        // below decides whether a connection is possible.
        frontEnd.answer = {.ServerGroupType = EServerGroupType::QA,
                           .IsDeveloper = true,
                           .ChoiceableServerConnctionURLDic = {{EServerGroupType::QA, "nowhere"},
                                                               {EServerGroupType::Release, GameServerAddress(game)}}};
        game.Begin();
        game.WaitFor("m_btnConnect");
        // Without this step the list stays on its first entry, the unreachable one.
        if (isReachable)
            engine::SceneManager::Find("m_serverDropdown")->GetComponent<engine::DropDown>()->SetIndex(1);
        game.clock.RunFrames(5);
        EXPECT_EQ(game.Start(), isReachable);
        // The content's address follows the chosen group and the first two parts of the version:
        // Release and 1.8.0 give /Assets/Release/1/8.
        if (isReachable)
            EXPECT_THAT(CorvexSDK::RemoteCDNConfig::URL(), EndsWith("/Assets/Release/1/8"));
        else
            EXPECT_EQ(game.TextOf("m_textContext"), "GameServer Connection Fail");
    }
    TakeFaults("Network");
}

// Makes a preparation for the table of cases: the server will give this answer in place of its own
// to the named request. Both arguments are copied, since the function runs long after the call.
template <class Answer>
std::function<void(WholeGame&)> Refusal(EPacketID request, const Answer& answer)
{
    return [request, answer](WholeGame& game) {
        game.server.Inject({.kind = EFault::Replace, .request = request, .replacement = {CMessage::Of(answer)}});
    };
}

// Like Refusal, but for faults that are not a plain answer, such as a closed connection or a
// spoiled packet.
std::function<void(WholeGame&)> Trouble(const LocalServer::Fault& fault)
{
    return [fault](WholeGame& game) { game.server.Inject(fault); };
}

// A front end that gives the same answer to all requests. Without a value it closes the connection
// instead of answering.
WholeGameSetup Answering(std::optional<engine::HttpServerAnswer> answer)
{
    return {.frontEnd = [answer](const engine::HttpServerRequest&) { return answer; }};
}

// The text is written once, here, so unlike with FrontEnd the answer can no longer change after
// the game is built.
WholeGameSetup Telling(const CFrontEndResponseInfo& answer)
{
    return Answering(engine::HttpServerAnswer{.body = engine::WriteJson(answer), .contentType = "application/json"});
}

TEST_F(StartUp, EveryFailedStepEndsInItsPopup)
{
    const std::string unreachable = English("[CODE_FRONTEND_DISCONNECT_TEXT]");
    const std::string notUpdated = English("[CODE_ASSET_RESOURCE_VERSION_NOT_SAME_TEXT]");
    const std::string noPlayer = English("[CODE_USER_LOGIN_CONNECT_FAIL_TEXT]");
    // Used as isMissing, where true means that the server lacks the file; its negation takes away
    // everything but the catalogues.
    const auto isCatalogue = [](std::string_view name) { return name.ends_with(".json"); };
    const CMaintenanceInfo maintenance{engine::DateTime(2024, 1, 2, 3, 0, 0), engine::DateTime(2024, 1, 2, 5, 30, 0)};
    const Answers::CLoginResponse ban{.ErrorCode = EErrorCode::COMMON_BAN_USER, .BanInfo = Shared::CBanInfo()};

    // A failed start is described by the progress text it stops at and the message of its popup.
    // The setup acts when the game is built, prepare on the built game before Start.
    struct Case
    {
        std::string name;
        std::string progress;
        std::string message;
        WholeGameSetup setup;
        std::function<void(WholeGame&)> prepare = [](WholeGame&) {};
    };
    // The order matters, as the rows share one device. The two with missing content must come
    // before the first row that gets past 50%, since that one leaves its downloads behind. The
    // rows that reach 90% come last, because a login stores a user ID.
    const Case cases[] = {
        {"no front end named",
         "3/3",
         English("[CODE_FRONTEND_INIT_FAIL_TEXT]"),
         {},
         [](WholeGame&) { DeploymentSettings::Current().FrontEndAddress.clear(); }},
        {"the front end closes the connection", "2/3", unreachable, Answering(std::nullopt)},
        {"the front end sends a page", "2/3", unreachable, Answering(engine::HttpServerAnswer{.body = "<html>"})},
        {"no game server named", "2/3", unreachable, Telling({})},
        {"an unknown refusal", "20%", unreachable, Telling({.ErrorCode = EFrontEndErrorCode::UNKNOWN})},
        {"no server for this version", "20%", English("[CODE_FRONTEND_SERVER_MACHING_FAIL_TEXT]"),
         Telling({.ErrorCode = EFrontEndErrorCode::NOT_EXIST_SRVER_CONNECT})},
        {"maintenance", "20%",
         engine::Format(English("[UI_POPUP_SERVER_CLOSE_TIME_TEXT]"), "2024-01-02 03:00", "2024-01-02 05:30"),
         Telling({.ErrorCode = EFrontEndErrorCode::MAINTENANCE_TIME, .MaintenanceInfo = maintenance})},
        {"no servers for a developer", "25%", unreachable, Telling({.IsDeveloper = true})},
        {"no sign-in service",
         "30%",
         English("[CODE_OUTTERMODULE_INIT_FAIL_TEXT]"),
         {},
         [](WholeGame&) { ServiceProviders::Current().accounts.Set(nullptr); }},
        {"no catalogue", "50%", notUpdated, {.isMissing = isCatalogue}},
        {"no content file", "50%", notUpdated, {.isMissing = std::not_fn(isCatalogue)}},
        {"no store",
         "65%",
         engine::Format(English("[CODE_APP_STORE_COMMON_FAIL_DESC_TEXT]"), "There is no provider of the store"),
         {},
         [](WholeGame&) { ServiceProviders::Current().store.Set(nullptr); }},
        {"the stored sign-in is cancelled",
         "75%",
         noPlayer + " : Auth",
         {},
         [this](WholeGame&) {
             local.RegisterLastAuth(ELoginAuth::Google);
             DeploymentSettings::Current().StandIns.GoogleSignIn = ETestAnswer::Leave;
         }},
        {"an unknown kind signs nobody in",
         "75%",
         noPlayer + " : Auth",
         {},
         [this](WholeGame&) { local.RegisterLastAuth(static_cast<ELoginAuth>(7)); }},
        {"login refused",
         "80%",
         noPlayer + " : User",
         {.account = Veteran},
         Refusal(Requests::LoginRequest, Answers::CLoginResponse{.ErrorCode = EErrorCode::DATABASE_ERROR})},
        {"banned",
         "80%",
         English("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]"),
         {.account = Veteran},
         Refusal(Requests::LoginRequest, ban)},
        {"login unanswered",
         "80%",
         noPlayer + " : User",
         {.account = Veteran},
         Trouble({.kind = EFault::Close, .request = Requests::LoginRequest, .times = 3})},
        {"no state",
         "90%",
         noPlayer,
         {.account = Veteran},
         Refusal(Requests::GetUserInfoRequest, Answers::CGetUserInfoResponse{.ErrorCode = EErrorCode::DATABASE_ERROR})},
        {"state unreadable in part",
         "90%",
         noPlayer,
         {.account = Veteran},
         Trouble({.kind = EFault::Spoil,
                  .request = Requests::GetUserInfoRequest,
                  .spoiled = Packet::GS2CPacket::NotifyMoneyInfo})},
        {"no light for the game master",
         "90%",
         English("[CODE_SYSTEM_ERROR_NOTI_TEXT]"),
         {.account = Veteran},
         [](WholeGame& game) {
             // The light belongs to the scene that Begin brings up, so this preparation has to
             // begin the game itself; Start then carries on from there.
             game.Begin();
             engine::SceneManager::FindWithTag("Main Light")->DestroyNow();
         }},
    };
    for (const Case& sample : cases) {
        SCOPED_TRACE(sample.name);
        WholeGame game(device, sample.setup);
        sample.prepare(game);
        EXPECT_FALSE(game.Start());
        EXPECT_EQ(game.TextOf("m_textProcessNoti"), sample.progress);
        // Popups show their message in one of two texts. Joined, they must equal the message, so
        // the other one has to contribute nothing.
        EXPECT_EQ(game.TextOf("m_textContext") + game.TextOf("m_text"), sample.message);
        // Up to 80% no login has succeeded, so no user may be stored. At 90% the login is already
        // done and the check would not hold.
        if (sample.progress != "90%")
            EXPECT_EQ(local.GetLoginCookie().UserID, 0);
    }
    TakeFaults(); // each trouble has its lines
}

TEST_F(StartUp, AFirstModeThatFailsIsAFailedStart)
{
    WholeGame game(device, {.account = Veteran});
    game.Begin();
    // Not waited for, because the test itself has to move the clock and step in while the start is
    // under way.
    app::Confirm(game.StartUp()).Forget();
    // The game master exists before the launch is complete, which leaves time to subscribe to it.
    game.clock.RunUntil([&game] { return game.StartUp().Master() != nullptr; });
    // An exception in a subscriber stands for a first mode that breaks while it opens. Its text
    // must come back as the failure of the start.
    const engine::Subscription firstOrder =
        game.Master().OnNetStateUIOpen().Subscribe([](bool) { throw engine::Error("The lobby breaks"); });
    game.clock.RunUntil(engine::Application::IsQuitting);

    EXPECT_FALSE(game.StartUp().IsLaunched());
    EXPECT_EQ(game.StartUp().Failure(), "The lobby breaks");
    EXPECT_FAULTS("The lobby breaks");
}

TEST_F(StartUp, UnreadableTablesAreFetchedAnewAtTheNextStart)
{
    const WholeGameSetup setup{.account = Veteran, .serverFolder = device.Folder() / "server"};
    LinkFiles(ContentFolder(), device.ContentFolder());
    device.WriteContent("generated/tables/AccountLevelTableBin.bytes", "damaged");
    // Built after the damage, so the server offers the damaged table as its regular content: the
    // download succeeds and the trouble shows only when the table is read.
    engine::BuildContent(device.ContentFolder(), setup.serverFolder);
    int downloads[2] = {};
    for (int& count : downloads) {
        WholeGameSetup counting = setup;
        // Counts the files asked for without withholding one: the old value is 0 or more, so the
        // comparison is false. The atomic_ref allows for requests that arrive on several threads.
        counting.isMissing = [&count](std::string_view) { return std::atomic_ref(count)++ < 0; };
        WholeGame game(device, counting);
        EXPECT_FALSE(game.Start());
        EXPECT_EQ(game.TextOf("m_textContext"), English("[CODE_RESOURCE_NOT_INIT_TEXT]"));
    }
    // If the files of the first start were kept, the second would ask for hardly more than the
    // catalogues. After 40 requests at first, more than 20 are expected again.
    EXPECT_GT(downloads[1], downloads[0] / 2);
    TakeFaults("AccountLevelTable");
}

TEST_F(StartUp, GoesOnWithoutNotificationsNoticesOrAttribution)
{
    WholeGame game(device, {.account = Veteran});
    ServiceProviders::Current().notifications.Set(nullptr);
    // Stored beforehand, so that there is something to lose when fetching the notices fails.
    local.RegisterNotice({Shared::CAdminNoticeInfo()});
    // Removes the object as soon as a scene with it is loaded, before the start can use it.
    const engine::Subscription loaded = engine::SceneManager::SceneLoaded().Subscribe([](const std::string&) {
        if (engine::SceneObject* attribution = engine::SceneManager::Find("Attribution"))
            attribution->DestroyNow();
    });
    game.Begin();
    game.Download();
    game.clock.RunUntil([&game] { return game.TextOf("m_textProcessNoti") == "90%"; });
    // Spoilt as late as 90%, by adding to the address in place at that moment. The stored notice
    // must survive the failed request.
    CNetworkManager::Instance().AdminNoticeWebApiURL += "/Nowhere";
    EXPECT_TRUE(game.Start());
    EXPECT_THAT(local.GetNotice(), testing::SizeIs(1));
    // The lack of a notification provider is logged under the step at 70%, yet the start goes on.
    EXPECT_THAT(TakeFaults(), testing::Contains(HasSubstr("The step at 70%")));
}

TEST_F(StartUp, ASceneStartedByItsNameLeadsToTheTitle)
{
    WholeGame game(device);
    engine::SceneManager::SetScenes({"Scenes/Title"});
    // The Ref turns empty when its object is destroyed, which the last check relies on.
    const engine::Ref<engine::SceneObject> other = &engine::SceneObject::Create("Other");
    // An ordinary scene load would spare this object, so its end shows that the entry point clears
    // away such survivors too.
    other->SurviveSceneLoads();
    // Takes the place of Begin, which this test does not call: adding the component is enough to
    // lead to the title.
    engine::SceneObject::Create("Entry").AddComponent<EnterPointByEditor>();
    game.Download();
    game.WaitFor("m_btnSelectAll");
    EXPECT_FALSE(other);
}

}
