/*
 * Opens the system popups one at a time, without a lobby, and checks their waits, texts and
 * buttons. Open fetches a view by type, hands it a model and keeps it in view, and the helpers
 * then search, read and tap in whichever view came last. The models carry callbacks that write
 * into local variables, which is how a test sees what a tap has done. Many tests open the same
 * popup twice, because the views are used again and a wait left from one opening must not act on
 * the next.
 */
#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/assets/Assets.h"
#include "lobby/system/BlockUI.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "lobby/system/LoginAuthPopupUI.h"
#include "lobby/system/LoginIdPwPopupUI.h"
#include "lobby/system/MaintenancePopupUI.h"
#include "lobby/system/NetStateUI.h"
#include "lobby/system/PushNotiPopupUI.h"
#include "lobby/system/RejectPopupUI.h"
#include "lobby/system/ReviewTempUI.h"
#include "lobby/system/TempAdPopupUI.h"
#include "master/IPreGameManager.h"
#include "net/client/CNetworkManager.h"
#include "resources/ResourceHandler.h"
#include "resources/StringTableManager.h"
#include "screens/core/UIAssetManager.h"
#include "support/ScreenParts.h"
#include "support/TestLog.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

namespace {

using namespace Tarnwick;
using engine::TimeSpan;
using testing::ElementsAre;
using testing::HasSubstr;
using EUIType = UIManager::EUIType;

class SystemViews : public testing::Test
{
protected:
    const TemporaryDevice device;
    GameScreen screen{device};
    // Models hold a reference to these texts, so they live as long as the fixture.
    const std::shared_ptr<StringTableManager> texts = std::make_shared<StringTableManager>();
    UIAssetManager screens;
    // The view that was opened last; it is not owned here.
    UI::UIBase* view = nullptr;

    SystemViews()
    {
        FailOnWarnings();
        // The table is loaded in the mode before the game and then handed to ResourceHandler, so
        // views and models read the same texts.
        texts->Init(AppMode::PreGame);
        ResourceHandler::Assembly({.text = texts});
    }

    void Open(EUIType type, std::shared_ptr<UI::IUIModelBase> model)
    {
        view = screens.GetUI(type);
        EXPECT_EQ(view->UIType(), type);
        view->Open(std::move(model));
        // One tiny frame lets the view take up its model while adding almost nothing to the waits
        // that are measured.
        screen.clock.RunFrame(0.001);
    }
    engine::SceneObject& Find(const std::string& path) const { return PartOf(view->Object(), path); }
    std::string Text(const std::string& path) const { return TextOf(view->Object(), path); }
    void Tap(const std::string& path) { screen.player.Tap(Find(path)); }
    void TapBeside() { screen.player.Tap({10, 10}); }
    // Runs whole frames of 0.05 s and cuts off the remainder.
    void Run(double seconds) { screen.clock.RunFrames(static_cast<int>(seconds / 0.05), 0.05); }
};

TEST_F(SystemViews, TheOverlayShowsLateAndOffersARetry)
{
    const auto model = std::make_shared<UI::NetStateUIModel>();
    const auto alpha = [this] { return view->GetComponent<engine::OpacityGroup>()->Alpha(); };
    Open(EUIType::NetStateUI, model);
    Run(0.4);
    Open(EUIType::NetStateUI, model); // the first wait is over with its opening
    Run(0.4);
    // 0.8 s since the first opening but only 0.4 s since the second. If the first wait went on,
    // the overlay would be visible by now.
    EXPECT_EQ(alpha(), 0);
    model->ChangeVisibleState(false);
    Run(1);
    // Hiding it during the wait cancels the wait, so even a full second later nothing appears.
    EXPECT_EQ(alpha(), 0);

    Open(EUIType::NetStateUI, model);
    Run(0.6);
    EXPECT_EQ(alpha(), 1);
    EXPECT_FALSE(Find("m_retryGroup").IsActive());
    int retries = 0;
    model->RetryAction = [&retries] { ++retries; };
    // The buttons belong to a group that stays hidden until a retry is offered.
    static_cast<UI::NetStateUI*>(view)->OnRetryActive(true);
    Run(0.1);
    Tap("m_btnOK"); // has no action
    Tap("m_btnRetry");
    EXPECT_EQ(retries, 1);
}

TEST_F(SystemViews, TheWaitingPopupClosesAfterItsOwnDelay)
{
    const auto open = [this](double seconds) {
        auto model = std::make_shared<UI::DelayVoidPopupUIModel>();
        // No lobby manager closes popups here, so the callback does it.
        model->OnClose = [this](EUIType) { view->Close(); };
        model->Delay = TimeSpan::FromSeconds(seconds);
        Open(EUIType::DelayVoidPopupUI, std::move(model));
    };
    // Seconds asked for and seconds really waited: nothing becomes a short 0.1 s, 10 s is kept,
    // and 30 s is not accepted and becomes 5 s.
    for (const auto& [asked, waited] : {std::pair(0.0, 0.1), {10.0, 10.0}, {30.0, 5.0}}) {
        open(0); // its wait must not close the next
        open(asked);
        // At 50 frames a second, 0.1 s is 5 frames: after 4 the popup is still open, after 3 more
        // it is closed. For 10 s the check comes at frame 499.
        screen.clock.RunFrames(static_cast<int>(waited * 50) - 1);
        EXPECT_TRUE(view->Object().IsActive()) << asked;
        screen.clock.RunFrames(3);
        EXPECT_FALSE(view->Object().IsActive()) << asked;
    }
}

TEST_F(SystemViews, SignInOffersTheAllowedWaysUnlessBlocked)
{
    std::vector<ELoginAuth> chosen;
    const auto model =
        std::make_shared<UI::LoginAuthPopupUIModel>(*texts, [&chosen](ELoginAuth way) { chosen.push_back(way); });
    model->SelectList = Shared::EAuthType::ALL;
    Open(EUIType::LoginAuthPopupUI, model);
    EXPECT_TRUE(Find("google").IsActive() && Find("apple").IsActive());
    // ALL offers only these two; the other ways need the value used below.
    EXPECT_FALSE(Find("IDPW").IsActive() || Find("Guest").IsActive());
    model->SelectList = static_cast<Shared::EAuthType>(15);
    Open(EUIType::LoginAuthPopupUI, model);
    for (const char* way : {"Guest", "IDPW", "apple", "google"})
        Tap(way);

    const auto block = std::make_shared<BlockUIModel>();
    block->SortingOrder = 50;
    // Looked up before the block opens, because Find searches the latest view and that will be the
    // block.
    const engine::SceneObject& guest = Find("Guest");
    Open(EUIType::BlockUI, block);
    // The asked order of 50 is raised by 100, which puts the block above the sign-in popup.
    EXPECT_EQ(view->GetComponent<engine::Canvas>()->SortingOrder(), 150);
    screen.player.Tap(guest);
    // Four taps before the block and no fifth: the last tap on Guest was caught.
    EXPECT_THAT(chosen, ElementsAre(ELoginAuth::Guest, ELoginAuth::IDPW, ELoginAuth::Apple, ELoginAuth::Google));
}

TEST_F(SystemViews, ThePasswordIsHandedOnButNeverShown)
{
    std::string sent;
    const auto model = std::make_shared<UI::LoginIdPwPopupUIModel>(
        [&sent](const std::string& id, const std::string& password) { sent = id + " " + password; });
    // The last ID is filled in already, so only the password has to be typed.
    model->lastID = "fox@den.example";
    Open(EUIType::LoginIdPwPopupUI, model);
    Tap("m_inputPW");
    screen.player.Type("여우12");
    // One star per character, not per byte: two Korean letters and two digits make four.
    EXPECT_EQ(Text("m_textPW"), "****");
    screen.player.Press(engine::EKey::Return);
    EXPECT_EQ(Text("m_textPW"), "****");
    Tap("m_signInBtn");
    EXPECT_EQ(sent, "fox@den.example 여우12");
}

TEST_F(SystemViews, MaintenanceIsToldInLocalTime)
{
    int oks = 0;
    // Runs the action at once, so a tap can be counted straight away.
    const auto model = std::make_shared<UI::MaintenancePopupUIModel>(*texts, [](const auto& action) { action(); });
    model->OkMethod = [&oks] { ++oks; };
    model->StartTime = engine::DateTime(2026, 3, 1, 1);
    model->EndTime = engine::DateTime(2026, 3, 1, 3);
    // Replaces the clock with fixed values, read before the change, and a zone nine hours ahead.
    // 01:00 and 03:00 are therefore shown as 10:00 and 12:00.
    engine::Clock::SetSource({[ticks = engine::Clock::Ticks()] { return ticks; },
                              [now = engine::Clock::UtcNow()] { return now; },
                              [](engine::DateTime) { return TimeSpan::FromHours(9); }});
    view = engine::Assets::Instantiate("Title/MaintenancePopupUI").GetComponent<UI::UIBase>();
    view->Open(model);
    EXPECT_THAT(Text("m_text"), HasSubstr("2026-03-01 10:00 - 2026-03-01 12:00"));
    Tap("m_btnOK");
    Tap("m_btnClose");
    // Both buttons lead to the same action.
    EXPECT_EQ(oks, 2);
}

TEST_F(SystemViews, TheBanTellsItsLengthAndLeadsToTheSupportOrOut)
{
    Open(EUIType::RejectUI, nullptr);
    // Without a model the popup does not appear.
    EXPECT_FALSE(view->Object().IsActive());
    for (const auto& [seconds, text] :
         {std::pair(25 * 3600, "(1 d)"), {7300, "(2 h)"}, {3599, "(59 min)"}, {30, "(30 s)"}, {-5, "(0 s)"}}) {
        const Shared::CBanInfo ban{.ExpireTime = CNetworkManager::Instance().ServerTime().AddSeconds(seconds)};
        Open(EUIType::RejectUI, std::make_shared<UI::RejectPopupUIModel>(ban, *texts, 77));
        EXPECT_THAT(Text("m_textTitle"), HasSubstr(text));
    }
    Open(EUIType::RejectUI, std::make_shared<UI::RejectPopupUIModel>(Shared::CBanInfo(), *texts, 77));
    // A default ban has no expiry time.
    EXPECT_THAT(Text("m_textTitle"), HasSubstr("permanently"));
    view->Close();
    Tap("m_buttonCS");
    EXPECT_THAT(engine::Device::Requests().openedAddress,
                testing::StartsWith("mailto:support@tarnwick.example?subject=%5BCS%5D&body=UID-77%0D%0ADeviceModel-"));
    // Asking for support must not end the program; the tap beside the popup does.
    EXPECT_FALSE(engine::Application::IsQuitting());
    Run(0.3);
    TapBeside();
    EXPECT_TRUE(engine::Application::IsQuitting());
}

TEST_F(SystemViews, ConsentNeedsTermsAndPrivacy)
{
    // Stands in for the start-up and writes down each call. A confirmation becomes two digits,
    // push first and night second, so 01 means night only.
    struct StartUp : IPreGameManager
    {
        std::vector<std::string> calls;
        void ShowTerms() override { calls.emplace_back("terms"); }
        void ShowPrivacy() override { calls.emplace_back("privacy"); }
        void ConfirmPushNoti(bool push, bool night) override
        {
            calls.push_back(std::to_string(push) + std::to_string(night));
        }
    } startUp;
    const auto open = [&] {
        Open(EUIType::PushNotiPopupUI, std::make_shared<UI::PushNotiPopupUIModel>(*texts, startUp));
    };
    open();
    // The confirm at the end has only the terms agreed to and must do nothing, so no digits are
    // recorded for it.
    for (const char* control : {"m_btnShowTerms", "m_btnShowPrivacy", "m_toggleAgreeTerms", "m_btnConfirm"})
        Tap(control);
    // Now privacy is agreed to as well, and night notices are on: this gives 01.
    for (const char* control : {"m_toggleAgreePrivacy", "m_toggleAgreeNotiNight", "m_btnConfirm"})
        Tap(control);
    // The night choice is forgotten, so confirming at once gives 00.
    open(); // keeps the required two
    EXPECT_EQ(Find("m_btnConfirm").GetComponent<CorvexSDK::Legacy::UI::OxButton>()->ButtonState(),
              EUIDisplayState::Normal);
    // The terms are switched off again after confirming. Select-all then agrees to everything and
    // confirms by itself, which gives 11.
    for (const char* control : {"m_btnConfirm", "m_toggleAgreeTerms", "m_btnSelectAll"})
        Tap(control);
    EXPECT_THAT(startUp.calls, ElementsAre("terms", "privacy", "01", "00", "11"));
}

TEST_F(SystemViews, TheReviewPromptIgnoresItsFirstSecond)
{
    std::string calls;
    const auto model = std::make_shared<UI::ReviewTempUIModel>();
    model->OnOpenReview = [&calls] { calls += "open "; };
    model->OnRate = [&calls] { calls += "rate "; };
    model->OnClose = [&calls](EUIType) { calls += "close "; };
    // Opened twice without closing. If the time of the first opening were carried over, the two
    // waits would exceed a second and the button would show too early.
    for (int opening = 0; opening < 2; ++opening) {
        Open(EUIType::ReviewNoticeUI, model);
        Run(0.7);
        TapBeside();
        EXPECT_FALSE(Find("m_btnRate").IsActive());
    }
    Run(0.7);
    Tap("m_btnRate");
    TapBeside();
    // Each opening is reported, but the two early taps left no trace.
    EXPECT_EQ(calls, "open open rate close ");
}

TEST_F(SystemViews, TheAdTakesThirtySecondsAlsoWhenOpenedTwice)
{
    int watched = 0;
    const auto model =
        std::make_shared<UI::TempAdPopupUIModel>([](const auto& result) { result(EAdTryResult::Success); });
    model->resultCall = [&watched](EAdTryResult) { ++watched; };
    Open(EUIType::TempAdPopupUI, model);
    Run(10);
    Open(EUIType::TempAdPopupUI, model);
    // 39.5 s after the first opening but 29.5 s after the second. A countdown left from the first
    // would have ended already and shown the close button.
    Run(29.5);
    EXPECT_FALSE(Find("m_btnAdCompleteClose").IsActive());
    Run(2.5);
    EXPECT_FALSE(Find("m_textTimer").IsActive());
    Tap("m_btnAdCompleteClose");
    // Two openings still give only one result.
    EXPECT_EQ(watched, 1);
}

}
