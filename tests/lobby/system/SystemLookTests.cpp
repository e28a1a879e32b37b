/*
 * Takes pictures of the system popups in the running game, once per language, and checks each
 * layout. One test stops at the title and builds its popups there; the other opens them in the
 * lobby, partly through the lobby manager and partly straight from a model. Both end in Check,
 * which lets a view settle, pictures it, looks for layout faults and hides it again. Texts come
 * from the game's own tables, so layouts are tried with the lengths that players see.
 */
#include "engine/assets/Assets.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/system/LoginAuthPopupUI.h"
#include "lobby/system/LoginIdPwPopupUI.h"
#include "lobby/system/MaintenancePopupUI.h"
#include "lobby/system/NetStateUI.h"
#include "lobby/system/RejectPopupUI.h"
#include "lobby/system/ReviewTempUI.h"
#include "lobby/system/TempAdPopupUI.h"
#include "lobby/system/VoidBackgroundUI.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/UIAssetManager.h"
#include "support/Pictures.h"
#include "support/TestLog.h"
#include "support/game/PlayedGame.h"

namespace {

using namespace Tarnwick;
using engine::ESystemLanguage;
using EUIType = UIManager::EUIType;
using Model = std::shared_ptr<UI::IUIModelBase>;

// The system's popups in the running program, with the texts that it has at that time.
class SystemLooks : public testing::TestWithParam<ESystemLanguage>
{
protected:
    SystemLooks() { FailOnWarnings(); }

    static ITextHandler& Texts() { return ResourceHandler::Instance()->Text(); }
    static UI::UIBase& View(EUIType type) { return *SystemScreens::View(type); }
    // Without a handler, since no way to sign in is tapped here.
    static Model SignInWays()
    {
        const auto model = std::make_shared<UI::LoginAuthPopupUIModel>(Texts(), nullptr);
        model->SelectList = static_cast<Shared::EAuthType>(15);
        return model;
    }

    // Hides the view afterwards.
    void Check(UI::UIBase& view, std::string_view form = "usual")
    {
        // 11 * 0.1 = 1.1 s, enough for opening movements and for the overlay that shows late.
        game.clock.RunFrames(11, 0.1);
        // The form is part of the picture's name, so one popup can be pictured in several states
        // without overwriting itself.
        const std::string name = PictureOf(view.UIType(), form);
        game.TakePicture(name);
        EXPECT_THAT(engine::CheckScreen(view.Object()), testing::IsEmpty()) << name;
        // Otherwise the view would cover the next one.
        view.Object().SetActive(false);
    }
    void Check(EUIType type, Model model, std::string_view form = "usual")
    {
        View(type).Open(std::move(model));
        Check(View(type), form);
    }

    // Must come before the game, which is built on it.
    const TemporaryDevice device;
    PlayedGame game{device, {.account = "veteran", .language = GetParam()}};
};

TEST_P(SystemLooks, OnTheTitle)
{
    game.Begin();
    game.Download();
    // The download has to be over and the consent popup showing before the topmost canvas is
    // taken.
    game.WaitFor("m_btnSelectAll");
    Check(*engine::Canvas::Topmost()->GetComponent<UI::UIBase>());

    const auto maintenance = std::make_shared<UI::MaintenancePopupUIModel>(Texts(), nullptr);
    maintenance->StartTime = engine::DateTime(2026, 3, 1, 1);
    maintenance->EndTime = engine::DateTime(2026, 3, 1, 3);
    // Made straight from its asset, not through a screen manager.
    UI::UIBase& view = *engine::Assets::Instantiate("Title/MaintenancePopupUI").GetComponent<UI::UIBase>();
    view.Open(maintenance);
    Check(view);

    const auto account = std::make_shared<UI::LoginIdPwPopupUIModel>(nullptr);
    account->lastID = "fox@den.example";
    // A ban without an expiry time, which the popup words as permanent.
    const Model ban = std::make_shared<UI::RejectPopupUIModel>(Shared::CBanInfo(), Texts(), 77);
    // Lives only in this test and supplies the popups of the title.
    UIAssetManager titleScreens;
    for (const auto& [type, model] : {std::pair(EUIType::LoginAuthPopupUI, SignInWays()),
                                      {EUIType::LoginIdPwPopupUI, account},
                                      {EUIType::RejectUI, ban}}) {
        UI::UIBase& popup = *titleScreens.GetUI(type);
        popup.Open(model);
        // The sign-in and ban popups are pictured in the lobby too; the form keeps the two sets
        // apart.
        Check(popup, "title");
    }
}

TEST_P(SystemLooks, InTheLobby)
{
    game.StartInLobby();
    OutGameManager& lobby = *OutGameManager::Instance();
    const std::string notice = Texts().GetText("[UI_POPUP_NOTI_NAME_TEXT]");
    const std::string text = Texts().GetText("[UI_POPUP_ACCOUNT_BLOACK_DESC_TEXT]");
    lobby.PopupOkAndNo(notice, text, {}, {}, UI::ETextViewType::Normal);
    Check(View(EUIType::SelectPopupUI));
    // Twelve copies of the text make it too long for a plain popup, so the scrolling form is used.
    std::string longText;
    for (int copy = 0; copy < 12; ++copy)
        longText += text + "\n";
    lobby.PopupOnlyOk(notice, longText, {}, {}, UI::ETextViewType::ScrollView);
    Check(View(EUIType::SelectPopupUI), "long");
    // Check only hid the view, so the popup is still to be answered.
    lobby.OkPopup({});

    lobby.PopupToast(text);
    Check(View(EUIType::ToastUI));
    lobby.TryCheckEscape();
    Check(View(EUIType::ToastEscapeUI));
    View(EUIType::NetStateUI).Open(std::make_shared<UI::NetStateUIModel>());
    // The retry button is not part of the plain overlay and has to be switched on for the picture.
    game.Screen<UI::NetStateUI>(EUIType::NetStateUI).OnRetryActive(true);
    Check(View(EUIType::NetStateUI));
    SystemScreens::OpenCurtain();
    Check(View(EUIType::LoadingUI));

    // From here on the popups are opened directly, each with a model of its own.
    Check(EUIType::ReviewNoticeUI, std::make_shared<UI::ReviewTempUIModel>(lobby));
    Check(EUIType::TempAdPopupUI, std::make_shared<UI::TempAdPopupUIModel>(nullptr));
    Check(EUIType::RejectUI, std::make_shared<UI::RejectPopupUIModel>(Shared::CBanInfo(), Texts(), 77));
    // Has no Check and so is not hidden: it stays open while the sign-in popup is pictured.
    View(EUIType::VoidBackgroundUI).Open(std::make_shared<UI::VoidBackgroundUIModel>());
    Check(EUIType::LoginAuthPopupUI, SignInWays());
}

// Every test of the suite runs once in each of the two languages.
INSTANTIATE_TEST_SUITE_P(Languages, SystemLooks, testing::Values(ESystemLanguage::Other, ESystemLanguage::Korean));

}
