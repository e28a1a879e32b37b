#pragma once

#include "lobby/core/ScreenModel.h"
#include "lobby/home/settings/SettingLobby.h"

namespace Tarnwick::UI {

// The language in use when the popup opened, and the way to another.
struct LanguageUIModel : ScreenModel<UIManager::EUIType::LanguageUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    ELaunguageType CurrentLaunguage = ELaunguageType::None;
    std::function<void(ELaunguageType)> SetLaunguage = Bind(&SettingLobby::SetLanguage);
};

}
