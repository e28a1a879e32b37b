#include "lobby/home/settings/SettingLobby.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "features/notices/NoticeMaster.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/settings/LanguageUIModel.h"
#include "lobby/home/settings/SettingUIModel.h"
#include "modes/IGameMasterHandler.h"
#include "services/device/DynamicApplicationSetting.h"
#include "services/device/Vibrator.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

SettingLobby::SettingLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::LanguageUIModel>();
    lobby.AddScreen<UI::SettingUIModel>();
}

SettingData SettingLobby::GetSetting() const
{
    return Local().GetSettingData();
}

SettingData SettingLobby::GetPrevSetting() const
{
    return Local().GetPrevSetting().value_or(SettingData());
}

void SettingLobby::RegisterPrevSetting(const SettingData& settingData)
{
    Local().RegisterPrevSetting(settingData);
}

void SettingLobby::RegisterSetting(const SettingData& settingData)
{
    const SettingData stored = Local().GetSettingData();
    if (settingData.IsPush != stored.IsPush || settingData.IsNightPush != stored.IsNightPush)
        Lobby().Master().ChangePushConfig(settingData.IsPush, settingData.IsNightPush);
    PushNotificationManager::ApplySwitches(settingData.IsPush, settingData.IsNightPush);
    Vibrator::Init(settingData.IsVibration);
    DynamicApplicationSetting::SetQuality(settingData.QualityType);
    Local().RegisterSettingData(settingData);
    GameLogicHandler::SetSettingData(settingData);
}

void SettingLobby::OnSetting()
{
    Lobby().OpenUI(UI::SettingUIModel::Screen);
}

void SettingLobby::OpenLaunguageUI()
{
    Lobby().OpenUI(UI::LanguageUIModel::Screen);
}

void SettingLobby::SetLanguage(ELaunguageType language)
{
    Master<NoticeMaster>().ReloadNotice(language); // it asks whether the language is a new one
    Lobby().Master().ChangeLocale(language);
    Lobby().Refresh(&UI::SettingUIModel::OnSetLanguage);
    Lobby().UpdateStamina(); // draws the top bar and the home screen
}

}
