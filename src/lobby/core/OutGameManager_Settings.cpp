/*
 * Passes the player's settings on to the services that use them, offers a lower quality before a
 * stage when battles ran slowly, and opens the language, help and review screens. RegisterSetting
 * hands a new SettingData to each service in turn, and the quality popup goes through it too. The
 * models built here hold values of that moment, so a later change reaches an open screen only
 * through the callbacks in its model.
 */
#include "battle/flow/hub/GameLogicHandler.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/guides/HelpCenterPopupUIModel.h"
#include "lobby/home/guides/LanguageUIModel.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/widgets/WidgetParts.h"
#include "master/IGameMasterHandler.h"
#include "master/NotBuilt.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/device/DynamicApplicationSetting.h"
#include "services/device/Vibrator.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/pages/ReviewManager.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick {

namespace {

// An average of 29 brings up the quality popup, 30 does not.
constexpr std::int32_t SmoothFrameRate = 30; // per second

}

void OutGameManager::RegisterSetting(const SettingData& settingData)
{
    const SettingData stored = Local().GetSettingData();
    // Compared with the old values, so this must come before the new settings are stored below.
    // Changing only the quality sends no push request.
    if (settingData.IsPush != stored.IsPush || settingData.IsNightPush != stored.IsNightPush)
        Master().ChangePushConfig(settingData.IsPush, settingData.IsNightPush);
    PushNotificationManager::ApplySwitches(settingData.IsPush, settingData.IsNightPush);
    Vibrator::Init(settingData.IsVibration);
    DynamicApplicationSetting::SetQuality(settingData.QualityType);
    Local().RegisterSettingData(settingData);
    GameLogicHandler::SetSettingData(settingData);
}

// True means a popup has taken over the entry and the caller must not enter itself; false means
// nothing was shown and the caller goes on.
bool OutGameManager::CheckQualityDownNeeded(DungeonTable::DungeonType type, DungeonKey level, bool isAds,
                                            const Schedule& schedule)
{
    SettingData lowered = Local().GetSettingData();
    const EQualityType current = lowered.QualityType;
    const std::int32_t frameRate = Local().GetAverageFPS(); // 0: there was no battle yet
    if (current == EQualityType::Low || frameRate <= 0 || frameRate >= SmoothFrameRate)
        return false;
    // One step at a time: High becomes Medium, Medium becomes Low. Low has already returned above.
    lowered.QualityType = current == EQualityType::High ? EQualityType::Medium : EQualityType::Low;

    const std::string change =
        StringConvert::SafeStringFormat(UI::Translated("[UI_SETTING_POPUP_PERFORMANCE_CHANGE_TEXT]"),
                                        UI::Translated(StringConvert::GetQualityKeyword(current)),
                                        UI::Translated(StringConvert::GetQualityKeyword(lowered.QualityType)));
    const Action lower = Bind(&IOutGameManager::RegisterSetting, lowered);
    const Action enter = Bind(&OutGameManager::EnterStage, type, level, isAds, schedule);
    // Lowering comes first, so the new quality is applied before the stage is entered. The
    // captures are copies because the popup runs this after the method has returned.
    const Action lowerAndEnter = [lower, enter] {
        lower();
        enter();
    };
    Popup(UI::Translated("[UI_POPUP_NOTI_NAME_TEXT]"),
          UI::Translated("[UI_SETTING_POPUP_PERFORMANCE_CHANGE_DESC_TEXT]") + "<br><br>" + change, lowerAndEnter, enter,
          UI::Translated("[UI_SETTING_BUTTON_PERFORMANCE_CHANGE_TEXT]"),
          UI::Translated("[UI_SETTING_BUTTON_PERFORMANCE_NOT_CHANGE_TEXT]"));
    return true;
}

void OutGameManager::OnSetting()
{
    NotBuilt("Social", "settings popup; the language popup opens in its place");
    OpenLaunguageUI();
}

OutGameManager::Model OutGameManager::Get_UIModel_LanguageUI()
{
    const auto model = std::make_shared<UI::LanguageUIModel>(*this);
    model->CurrentLaunguage = ResourceHandler::Instance()->Text().GetLocale();
    return model;
}

// The locale changes before the callbacks run, so that the redraw finds the new texts. Without an
// open home screen there is nothing to redraw.
void OutGameManager::SetLanguage(ELaunguageType language)
{
    Master().ChangeLocale(language);
    NotBuilt("Social", "the settings popup in a new language");
    std::shared_ptr<UI::LobbyStageUIModel> home;
    if (!TryGetManagedModel(EUIType::LobbyStageUI, home))
        return;
    UI::CallIfSet(home->RefereshUI);
    if (home->LobbySideUIModel != nullptr)
        UI::CallIfSet(home->LobbySideUIModel->RefreshButtonUI);
}

// Goes through the popup queue: popups already waiting there come first.
void OutGameManager::TryHelpCenterOpen(EHelpCenter topic)
{
    RegisterOpenQueueingUI(EUIType::HelpCenterPopupUI, Get_UIModel_HelpCenterPopupUIModel(topic));
}

void OutGameManager::TryHelpCenterOpen(std::int32_t rowID)
{
    RegisterOpenQueueingUI(EUIType::HelpCenterPopupUI, Get_UIModel_HelpCenterPopupUIModel(rowID));
}

OutGameManager::Model OutGameManager::Get_UIModel_HelpCenterPopupUIModel(EHelpCenter topic)
{
    return std::make_shared<UI::HelpCenterPopupUIModel>(*this, topic);
}

OutGameManager::Model OutGameManager::Get_UIModel_HelpCenterPopupUIModel(std::int32_t rowID)
{
    return std::make_shared<UI::HelpCenterPopupUIModel>(*this, rowID);
}

void OutGameManager::OnOpenReview()
{
    Local().RegisterRequireReview(false);
}

// If the notice is the head of the queue, closing it this way lets the next waiting popup open
// before the review starts.
void OutGameManager::OnRate()
{
    TryCloseQueueingUI(EUIType::ReviewNoticeUI);
    // Made at the first rating and kept for later ones.
    if (AndroidReview == nullptr)
        AndroidReview = std::make_shared<ReviewManager>();
    AndroidReview->Init();
    AndroidReview->OpenReview();
}

}
