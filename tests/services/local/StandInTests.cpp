#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/render/QuadRenderer.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Phrases.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/InputField.h"
#include "server/GameServer.h"
#include "services/StandInTest.h"
#include "services/account/FirebaseManager.h"
#include "services/ads/AdManager.h"
#include "services/local/dialog/TestServiceDialog.h"
#include "services/pages/ReviewManager.h"
#include "services/pages/WebviewHelper.h"
#include "services/providers/IGoogleSignInProvider.h"
#include "services/providers/INotificationProvider.h"
#include "services/providers/IWordFilterProvider.h"
#include "services/purchases/CIAPBase.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"

#include <thread>

namespace {

using namespace Tarnwick;
using engine::Application;
using std::filesystem::perms;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using AuthResult = AuthParam::AuthResult;

ServiceProviders& Providers()
{
    return ServiceProviders::Current();
}

// Each start has a game server of its own, as with ./run.
struct Accounts : StandInTest
{
    std::optional<LocalServer::GameServer> server;
    std::optional<FirebaseManager> manager;

    void Start()
    {
        // The old server and manager go before Restart, so neither outlives the surroundings it
        // was made in. The new manager comes last, because its Init is to find the server running
        // and its address set.
        server.reset();
        manager.reset();
        Restart();
        const std::string frontEnd =
            server.emplace(LocalServer::GameServerSettings{.tables = ContentFolder() / "generated/tables"})
                .FrontEndAddress();
        // Cuts the front end's address at its last slash. This has to follow Restart, which puts
        // the deployment settings back.
        DeploymentSettings::Current().AppleMiddlewareHost = frontEnd.substr(0, frontEnd.rfind('/'));
        EXPECT_TRUE(Finish(manager.emplace().Init()));
    }
    std::string SignIn(const AuthParam& param)
    {
        const SignInResult result = Finish(manager->AuthLogin(param));
        EXPECT_EQ(result.outcome, AuthResult::Success);
        return result.userID;
    }
    std::filesystem::path File() const { return device.DataFolder() / "services/accounts.json"; }
};

TEST_F(Accounts, AGuestStaysTheSameUntilHisFileIsDamaged)
{
    Start();
    const std::string guest = SignIn(AuthParam::Guest());
    EXPECT_EQ(guest.size(), 32U);
    // The file holds what identifies the player, so no other user of the machine may read it.
    EXPECT_EQ(std::filesystem::status(File()).permissions(), perms::owner_read | perms::owner_write);
    Start();
    EXPECT_EQ(SignIn(AuthParam::Guest()), guest);
    EXPECT_EQ(Finish(manager->AuthLogin(AuthParam::IDPW("a@b.example", "secret"))).outcome, AuthResult::Error);

    // 60 characters break the JSON off in the middle, as an interrupted write would.
    const std::string damaged = engine::ReadTextFile(File()).substr(0, 60);
    engine::ReplaceFile(File(), damaged);
    Start();
    TakeFaults("SignInFail");
    EXPECT_NE(SignIn(AuthParam::Guest()), guest);
    // A damaged file is reported once and set aside under another name with its content unchanged,
    // and the guest starts afresh instead of being locked out.
    EXPECT_THAT(TakeFaults("accounts.json is damaged"), ElementsAre(HasSubstr("accounts.json.unreadable")));
    EXPECT_EQ(engine::ReadTextFile(File().string() + ".unreadable"), damaged);

    // This is valid JSON, but its one account lacks every field. Signing in must still give a
    // proper ID of 32 characters.
    engine::ReplaceFile(File(), R"({"All":[{}]})");
    EXPECT_EQ(SignIn(AuthParam::Guest()).size(), 32U);
}

TEST_F(Accounts, ALinkedAccountLeadsBackToItsPlayerAndToNoOther)
{
    // Gathers the log over both rounds, for the check at the end that no ID was written to it.
    std::string logged;
    const engine::Subscription hearing =
        engine::Log::Written().Subscribe([&logged](const engine::LogLine& line) { logged += line.text; });
    for (const AuthParam& kind : {AuthParam::Google(), AuthParam::Apple()}) {
        SCOPED_TRACE(engine::EnumerationText(kind.authType));
        Start();
        const std::string player = SignIn(AuthParam::Guest());
        EXPECT_EQ(Finish(manager->AuthLink(kind)), EOrderResponse::Success);
        Start();
        Settings() = {.GoogleSignIn = ETestAnswer::Leave, .AppleSignIn = ETestAnswer::Leave}; // nobody is asked
        EXPECT_EQ(SignIn(kind), player);

        Settings() = {};
        // After the log-out a guest is somebody new, and the Google or Apple account still belongs
        // to the first player, so linking it to the new guest is refused.
        Finish(manager->LogOut());
        EXPECT_NE(SignIn(AuthParam::Guest()), player);
        EXPECT_EQ(Finish(manager->AuthLink(kind)), EOrderResponse::AuthLink_Fail_LinkedAnotherAuth);

        EXPECT_EQ(SignIn(kind), player);
        // Unlinking leaves the player signed in as a guest, and the next start finds the same one.
        EXPECT_TRUE(Finish(manager->UnLink()));
        Start();
        EXPECT_EQ(SignIn(AuthParam::Guest()), player);

        // The services log begins anew with each run, so its file covers the time since the last
        // Start, while the collected text covers the whole test.
        for (const std::string& secret : {player, Settings().GoogleAccount})
            EXPECT_THAT(logged + engine::ReadTextFile(ServicesLog::File()), Not(HasSubstr(secret)));
    }
}

TEST_F(Accounts, OfTheDeviceOutlastTheLogOutOfAGivenOneWhichCanBeLinkedToo)
{
    Start();
    const std::string guest = SignIn(AuthParam::Guest());
    // An account given by the settings takes the place of the device's own guest once the
    // providers are installed again. It can be linked and found again through Google.
    DeploymentSettings::Current().Account = "veteran";
    InstallLocalProviders(EAttendance::Nobody);
    EXPECT_EQ(SignIn(AuthParam::Guest()), "veteran");
    EXPECT_EQ(Finish(manager->AuthLink(AuthParam::Google())), EOrderResponse::Success);
    EXPECT_TRUE(Finish(manager->LogOut()));
    EXPECT_EQ(SignIn(AuthParam::Google()), "veteran");
    EXPECT_TRUE(Finish(manager->LogOut()));
    // Restart drops the given account, and the device's first guest is back, untouched by the two
    // log-outs.
    Start();
    EXPECT_EQ(SignIn(AuthParam::Guest()), guest);
}

TEST_F(Accounts, ASignInMayBeRefusedOrLeft)
{
    Start();
    for (const AuthParam& kind : {AuthParam::Google(), AuthParam::Apple()}) {
        for (const auto& [answer, outcome] :
             {std::pair(ETestAnswer::Refuse, AuthResult::Error), {ETestAnswer::Leave, AuthResult::Cancel}}) {
            // Both answers are set alike, so the loop need not know which of them the current kind
            // reads.
            Settings() = {.GoogleSignIn = answer, .AppleSignIn = answer};
            EXPECT_EQ(Finish(manager->AuthLogin(kind)).outcome, outcome);
        }
    }
}

using ServicesLogs = StandInTest;

TEST_F(ServicesLogs, EachRunBeginsAFileAndKeepsTheLast)
{
    const std::filesystem::path former = ServicesLog::File().string() + ".old";
    ServicesLog("test").Write("first");
    Restart();
    ServicesLog("test").Write("second");
    EXPECT_THAT(engine::ReadTextFile(former), HasSubstr("first"));
    EXPECT_THAT(engine::ReadTextFile(ServicesLog::File()), Not(HasSubstr("first")));

    // Blows the file up to 8 MiB (8 << 20 = 8388608 bytes). At that size a further line is
    // dropped, so the log cannot grow without end.
    std::filesystem::resize_file(ServicesLog::File(), 8 << 20);
    ServicesLog("test").Write("third");
    EXPECT_EQ(std::filesystem::file_size(ServicesLog::File()), 8 << 20);
}

struct Dialog : StandInTest
{
    Dialog()
    {
        FailOnWarnings();
        Restart(EAttendance::Player);
    }

    static std::vector<TestServiceDialog*> Open() { return engine::SceneManager::FindComponents<TestServiceDialog>(); }
    // Looks in the first open dialog; at(0) throws when none is open, which ends the test there
    // instead of reading past the end.
    static engine::SceneObject& Find(const std::string& name) { return PartOf(Open().at(0)->Object(), name); }
    void Tap(const std::string& name)
    {
        // The first wait lets the dialog appear and settle, the second lets the tap take effect,
        // such as closing it or opening the next.
        Run(0.2);
        screen->player.Tap(Find(name));
        Run(0.2);
    }
    void Check(const std::string& name)
    {
        SCOPED_TRACE(name);
        Run(2);
        // A renderer is set just for the picture, and the short run after it draws the frame that
        // is checked and kept.
        engine::IRenderer::SetInstance(std::make_unique<engine::QuadRenderer>(engine::Vector2Int{360, 640}));
        Run(0.05);
        ASSERT_EQ(Open().size(), 1U);
        EXPECT_THAT(engine::CheckScreen(Open()[0]->Object()), IsEmpty());
        KeepPicture("TestServiceDialog/" + name);
        engine::IRenderer::SetInstance(nullptr);
    }
};

TEST_F(Dialog, EveryQuestionIsFaultlessInBothLanguages)
{
    for (const char* language : {"English", "Korean"}) {
        // Forgets the answers given in the first language; remembered ones could keep a question
        // from being asked again.
        std::filesystem::remove_all(device.DataFolder() / "services");
        Restart(EAttendance::Player);
        engine::Phrases::SetCurrentLanguage(language);
        const auto ads = AdManager::Build();
        const auto store = IAP::CIAPBase::Build();
        ReviewManager review;
        Finish(ads->Init(nullptr));
        store->Initialize({"gems_500"});
        review.Init();
        // Gives the ad time to load, since a request without a loaded ad would open no dialog.
        Run(2);

        // Each entry has the name of the picture, the call that raises the question and the button
        // that answers it. The lambdas refer to the locals above, so the table must not outlive
        // this round.
        const struct
        {
            const char* name;
            std::function<void()> ask;
            const char* button;
        } questions[] = {
            {"Accounts",
             [&] {
                 // A lone brace is broken JSON, and signing in with it is what raises the question
                 // about the accounts.
                 engine::ReplaceFile(device.DataFolder() / "services/accounts.json", "{");
                 Providers().accounts->SignInAnonymously().Forget();
             },
             "m_btnLeave"},
            {"Google", [] { Providers().googleSignIn->GetAccessToken().Forget(); }, "m_btnAccept"},
            {"Apple", [] { WebviewHelper::ShowSafeBrowsing("https://apple.example/auth?state=1"); }, "m_btnRefuse"},
            {"Ad", [&] { ads->RunAds([](EAdTryResult) {}); }, "m_btnLeave"},
            {"Store", [&] { store->Purchase("gems_500"); }, "m_btnAccept"},
            {"Notifications", [] { Providers().notifications->RequestPermission().Forget(); }, "m_btnRefuse"},
            {"Page",
             [] {
                 WebviewHelper::ShowWebview("Terms of Service",
                                            "https://www.tarnwick.example/PrivacyAndTerms/Terms_of_Service_en.html");
             },
             "m_btnLeave"},
            {"Review", [&] { review.OpenReview(); }, "m_btnAccept"}};
        for (const auto& [name, ask, button] : questions) {
            ask();
            Check(name);
            Tap(button);
            EXPECT_THAT(Open(), IsEmpty()) << name;
        }
        // The review and the broken accounts file log faults by design; they are taken here so
        // that they do not count against the test.
        TakeFaults("AndroidReview");
        TakeFaults("accounts.json is damaged");
    }
}

TEST_F(Dialog, QuestionsWaitForEachOtherAndHoldTheFocusAndTheGamesTime)
{
    std::vector<EWebViewEvent> events;
    // Two questions are asked in a row, but one dialog is open at a time: the coupon page waits
    // until the sign-in is answered.
    const auto token = Providers().googleSignIn->GetAccessToken();
    WebviewHelper::ShowWebview("Coupon", "https://coupon.example/?id=1",
                               [&](EWebViewEvent event, const auto&, const auto&) { events.push_back(event); });
    Run(0.2);
    const double gameTime = engine::Time::Now();
    // The dialog keeps the game unfocused even when the window reports focus. The game's time
    // stands still as well, as the comparison with gameTime shows.
    Application::SetFocused(true); // as the window reports when the player comes back to it
    EXPECT_FALSE(Application::IsFocused());
    ASSERT_EQ(Open().size(), 1U);

    // A blank name is not accepted: the dialog stays open and the task unfinished.
    Find("m_input").GetComponent<engine::InputField>()->SetText(" ");
    Tap("m_btnAccept");
    EXPECT_FALSE(token.IsDone());
    EXPECT_EQ(engine::Time::Now(), gameTime);
    Tap("m_input");
    screen->player.Type("ann");
    Tap("m_btnAccept");
    EXPECT_EQ(Finish(token), "ann");

    // The coupon page is up now. Accepting opens its address but leaves the dialog standing, so
    // Leave is still needed to close it and to give focus and time back.
    Tap("m_btnAccept");
    EXPECT_EQ(engine::Device::Requests().openedAddress, "https://coupon.example/?id=1");
    EXPECT_THAT(events, ElementsAre(EWebViewEvent::Open));
    Tap("m_btnLeave");
    EXPECT_THAT(events, ElementsAre(EWebViewEvent::Open, EWebViewEvent::Close));
    EXPECT_TRUE(Application::IsFocused());
    EXPECT_EQ(engine::Time::Scale(), 1);
}

struct Desktop : StandInTest
{
    // Without frames, and with the clock standing; for a minute at most.
    static void AwaitThread(const std::function<bool()>& condition)
    {
        // Sleeps in real time, because the work waited for runs on another thread that the manual
        // clock does not drive. Running out of time reports nothing here; the expectation after
        // the call then fails.
        for (int look = 0; look < 6000 && !condition(); ++look)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
};

TEST_F(Desktop, GetsWhatIsDueWhileTheWindowIsNotInFront)
{
    const std::filesystem::path notifier = device.Folder() / "notify";
    const std::filesystem::path shown = device.Folder() / "shown";
    // Stands in for the desktop's notification command: it writes its arguments, each followed by
    // a bar, into its own folder. Renaming the finished file means that the test cannot read a
    // half-written one.
    engine::ReplaceFile(notifier, "#!/bin/sh\ncd \"${0%/*}\"; printf '%s|' \"$@\" >new; mv new shown\n");
    std::filesystem::permissions(notifier, perms::owner_all);
    const auto start = [&](EAttendance attendance, double minute) {
        Restart(attendance);
        screen->clock.SetUtcNow(engine::Clock::UtcNow().AddMinutes(minute));
        // The providers are installed again after the clock has moved, so that they begin at the
        // new moment.
        InstallLocalProviders(attendance);
        Settings().Notifier = notifier;
        Providers().notifications->Initialize("Game");
    };

    start(EAttendance::Nobody, 0);
    Finish(Providers().notifications->RequestPermission());
    Providers().notifications->RegisterChannel({.id = "c", .name = "Game"});
    // Minute and booking ID are the same number. The second start comes at minute 2, between the
    // first booking and the second.
    for (const auto& [minute, title] : {std::pair(1, "missed"), {3, "in front"}, {5, "-u $(echo)"}})
        Providers().notifications->Schedule(minute, "c", {title, "text", engine::Clock::UtcNow().AddMinutes(minute)});

    TakeServiceLines("notifications");
    start(EAttendance::Player, 2);
    EXPECT_EQ(Finish(Providers().notifications->RequestPermission()), ENotificationPermission::Granted);
    // 90 seconds lead from minute 2 to 3.5, past booking 3. The window is in front, so it is
    // logged as not shown; booking 1, due before this start, leaves no line.
    screen->clock.Advance(90);
    AwaitThread([] { return engine::ReadTextFile(ServicesLog::File()).ends_with("in front\n"); });
    EXPECT_THAT(TakeServiceLines("notifications"), ElementsAre("started for Game", "not shown 3: in front"));

    Application::SetPaused(true);
    // Two more minutes lead to 5.5, past booking 5, now with the game paused, so the command is
    // run.
    screen->clock.Advance(120);
    AwaitThread([&] { return engine::FileExists(shown); });
    // The "--" ends the options, so a title that begins with a dash stays a title. The $(echo)
    // arrives as written, which shows that no shell has expanded it.
    EXPECT_EQ(engine::ReadTextFile(shown), "--app-name=Game|--|-u $(echo)|text|");
}

using WordFilter = StandInTest;

TEST_F(WordFilter, FindsWordsOfAnyListInAnyCase)
{
    const auto& filter = Providers().wordFilter;
    EXPECT_FALSE(filter->HasAddedWords());
    // The blank entry has to be ignored: if it counted as a word, the space in "a hero" would be a
    // hit.
    filter->AddWords({{"en", {"Troll", " "}}, {"ko", {"바보"}}, {"ru", {"дурак"}}});
    EXPECT_TRUE(filter->HasAddedWords());

    const struct
    {
        const char* text;
        bool anywhere;
        // The column alone asks for a whole word. In "stroll, troll!" the first hit is inside a
        // longer word, so the search must go on to the second. The row of raw bytes is malformed
        // UTF-8 and ends in a lead byte with nothing after it, which must neither match nor be
        // read past its end.
        bool alone;
    } cases[] = {{"tROLL", true, true},
                 {"patrolling", true, false},
                 {"stroll, troll!", true, true},
                 {"ДУРАК", true, true},
                 {"너바보야", true, false},
                 {"a hero", false, false},
                 {"\x80\x80\x80\x80\x80\xF0", false, false},
                 {"", false, false}};
    for (const auto& c : cases) {
        // The simple check finds a word inside others, as in "patrolling"; without it the word has
        // to stand by itself.
        filter->SetSimpleCheck(true);
        EXPECT_EQ(filter->ContainsBadWord(c.text), c.anywhere) << c.text;
        filter->SetSimpleCheck(false);
        EXPECT_EQ(filter->ContainsBadWord(c.text), c.alone) << c.text;
    }
}

}
