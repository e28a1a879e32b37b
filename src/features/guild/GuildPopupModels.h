#pragma once

#include "lobby/core/ScreenModel.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <functional>
#include <string>

// The small popups of the guild. Each answers who has opened it.
namespace Tarnwick::UI {

struct LobbyGuildSettingEmblemPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingEmblemPopupUI>
{
    using ScreenModel::ScreenModel;

    std::int32_t CurrentEmblemID = 0;
    std::int32_t CurrentEmblemBGID = 0;
    std::function<void(std::int32_t emblemID, std::int32_t emblemBGID)> OnChageEmblem;
};

struct LobbyGuildSettingTitlePopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingTitlePopupUI>
{
    using ScreenModel::ScreenModel;

    std::string CurrentGuildName;
    bool IsCreate = false; // the guild is being founded, so the name costs nothing
    std::function<void(const std::string& name)> SetGuildName;
};

struct LobbyGuildSettingNoticePopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingNoticePopupUI>
{
    using ScreenModel::ScreenModel;

    std::string CurrentNotice;
    std::function<void(const std::string& notice)> SetNotice;
};

struct LobbyGuildSettingLanguagePopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingLanguagePopupUI>
{
    using ScreenModel::ScreenModel;

    ELaunguageType CurrentLaunguage{};
    std::function<void(ELaunguageType)> SetLaunguage;
};

struct GuildBenefitPopupUIModel : ScreenModel<UIManager::EUIType::GuildBenefitPopupUI>
{
    using ScreenModel::ScreenModel;

    std::int32_t guildLv = 0;
};

}
