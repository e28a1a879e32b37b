#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/ELaunguageType.h"

namespace Tarnwick {

struct SettingData;

class SettingLobby final : public LobbyFeature
{
public:
    explicit SettingLobby(OutGameManager& lobby);

    SettingData GetSetting() const;
    // The usual ones if none are stored.
    SettingData GetPrevSetting() const;
    void RegisterPrevSetting(const SettingData& settingData);
    // Applies and stores them.
    void RegisterSetting(const SettingData& settingData);
    void OnSetting();
    void OpenLaunguageUI();
    void SetLanguage(ELaunguageType language);
};

}
