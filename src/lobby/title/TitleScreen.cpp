/*
 * Provides the steps of the title scene: showing the view, updating the content, and ending the
 * program with a last message. Questions and messages share a local Popup, which lives as long as
 * the coroutine that waits for it. The button callbacks set a local variable, and the coroutine
 * waits until it has changed.
 */
#include "lobby/title/TitleScreen.h"

#include "engine/Application.h"
#include "engine/Log.h"
#include "engine/assets/TemplateAssets.h"
#include "lobby/core/SelectPopupUI.h"
#include "lobby/title/CDNSelectPopupUI.h"
#include "lobby/title/ServerSelectPopupUI.h"
#include "lobby/title/TitleUI.h"
#include "lobby/title/VersionUpdatePopupUI.h"
#include "resources/AssetLoader.h"
#include "resources/FontUpdater.h"
#include "resources/ITextHandler.h"
#include "resources/download/DownloadManager.h"
#include "resources/download/RemoteCDNConfig.h"
#include "resources/download/VersionInfo.h"

#include <memory>

namespace Tarnwick {

namespace {

// The download moves the gauge only between these two values; the rest belongs to other steps of
// the start.
constexpr float DownloadBegin = 0.5f; // of the gauge
constexpr float DownloadEnd = 0.6f;

// The popup of the title scene, for one question or message.
class Popup
{
public:
    // m_object is declared before m_view and so is set first, which the lookup of the view relies
    // on.
    Popup() : m_object(engine::Assets::Instantiate("ToastTempUI")), m_view(m_object->GetComponent<UI::SelectPopupUI>())
    {
    }
    ~Popup()
    {
        if (m_object)
            m_object->Destroy();
    }
    // A copy would destroy the same scene object a second time.
    Popup(const Popup&) = delete;
    Popup& operator=(const Popup&) = delete;

    void Open(ITextHandler& texts, std::string_view title, std::string_view text, UI::SelectPopupUIModel::Action ok,
              UI::SelectPopupUIModel::Action cancel = {})
    {
        // An action may be empty, as cancel is by default, and calling an empty std::function
        // would throw.
        const auto run = [](const UI::SelectPopupUIModel::Action& action) {
            if (action)
                action();
        };
        const auto model =
            std::make_shared<UI::SelectPopupUIModel>(texts, run, run, run, UI::SelectPopupUIModel::AuthoredOrder);
        model->ModelParam = std::make_shared<UI::SelectPopupUIModel::Param_OnlyOK>();
        model->ModelParam->Title = texts.GetText(title);
        model->ModelParam->Text = texts.GetText(text);
        model->ModelParam->OkMethod = std::move(ok);
        model->ModelParam->CancelMethod = std::move(cancel);
        m_view->Open(model);
    }

private:
    engine::Ref<engine::SceneObject> m_object;
    engine::Ref<UI::SelectPopupUI> m_view;
};

engine::Task<bool> AskForDownload(ITextHandler& texts)
{
    // The callbacks hold a reference to this variable. It is declared before the popup, so the
    // popup is destroyed first.
    std::optional<bool> answer;
    Popup popup;
    popup.Open(
        texts, "[UI_POPUP_CDN_DOWNLOAD_TEXT]", "[UI_POPUP_CDN_DOWNLOAD_DESC_TEXT]", [&answer] { answer = true; },
        [&answer] { answer = false; });
    co_await engine::Until([&answer] { return answer.has_value(); });
    co_return *answer;
}

}

UI::TitleUI& TitleScreen::Show()
{
    UI::TitleUI& title = *engine::Assets::Instantiate("Title/TitleUI").GetComponent<UI::TitleUI>();
    title.Open();
    // Without the asset the title is still shown, only with no version set on it.
    if (const auto version = CorvexSDK::AssetLoader::LoadAssetFromResources<CorvexSDK::VersionInfo>("AppVersionInfo"))
        title.SetVersion(version->Version, version->Hash);
    return title;
}

// The coroutine keeps its own copy of the address, but holds texts by reference, so the caller
// must keep texts alive until the task has ended.
engine::Task<bool> TitleScreen::UpdateContent(engine::Ref<UI::TitleUI> title, ITextHandler& texts, std::string address,
                                              Network::IAdJustHandler* adJustHandler)
{
    title->SetRatio(DownloadBegin);
    title->SetText("50%");
    // Set before the manager starts, since the address is not handed to it as an argument.
    CorvexSDK::RemoteCDNConfig::URL() = address;
    engine::Log::Information("<color=cyan>Download URL : " + address + "</color>");

    CorvexSDK::DownloadManager manager;
    const auto showProgress = [title](float percent) {
        // At 50 percent the gauge stands at 0.5 + 0.1 * 50 / 100 = 0.55.
        title->SetRatio(DownloadBegin + (DownloadEnd - DownloadBegin) * percent / 100);
    };
    // A failed start ends the update before the player is asked anything.
    if (!co_await manager.InitAsync(adJustHandler))
        co_return false;
    // The question goes in as a callback, so DoProcess decides whether it is put at all.
    co_return co_await manager.DoProcess(
        {"GameDesignData", "ScriptableObjects"}, [&texts] { return AskForDownload(texts); }, showProgress);
}

engine::Task<> TitleScreen::TellAndQuit(ITextHandler& texts, std::string title, std::string text)
{
    Popup popup;
    bool isRead = false;
    // No cancel action is given, so only the ok action ends the wait.
    popup.Open(texts, title, text, [&isRead] { isRead = true; });
    co_await engine::Until([&isRead] { return isRead; });
    engine::Application::Quit();
}

}
