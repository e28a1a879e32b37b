/*
 * Holds the data and callbacks of the popups for a guild's emblem, name, notice and language. The
 * opener fills in the current value and a callback; the view reads the value when it opens and
 * calls back with the player's choice. The name and notice models share a base, so one view
 * template can serve both.
 */
#pragma once

#include "features/guild/settings/GuildPrice.h"
#include "lobby/core/ScreenModel.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <functional>
#include <string>

// The small popups of the guild's settings. Each answers who has opened it.
namespace Tarnwick::UI {

struct LobbyGuildSettingEmblemPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingEmblemPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::int32_t CurrentEmblemID = 0;
    std::int32_t CurrentEmblemBGID = 0;
    std::int32_t CurrentGuildLevel = 0; // 0 without a guild
    // Gets both IDs, even when the player has changed just one of them.
    std::function<void(std::int32_t emblemID, std::int32_t emblemBGID)> OnChageEmblem;
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
};

// For a text that the other players read.
struct GuildTextPopupModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    // The shared view needs this to report a text with a bad word, whichever of the two popups it
    // is in.
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
};

struct LobbyGuildSettingTitlePopupUIModel
    : ScreenModel<UIManager::EUIType::LobbyGuildSettingTitlePopupUI, GuildTextPopupModel>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::string CurrentGuildName;
    bool IsCreate = false; // the guild is being founded, so the name costs nothing
    GuildPrice Price;      // of another name
    // Called once the name has passed the popup's checks; an unchanged name closes the popup
    // without it.
    std::function<void(const std::string& name)> SetGuildName;
};

struct LobbyGuildSettingNoticePopupUIModel
    : ScreenModel<UIManager::EUIType::LobbyGuildSettingNoticePopupUI, GuildTextPopupModel>
{
    using ScreenModel::ScreenModel;

    std::string CurrentNotice;
    // Not called for an unchanged notice. The text may be empty.
    std::function<void(const std::string& notice)> SetNotice;
};

struct LobbyGuildSettingLanguagePopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingLanguagePopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    ELaunguageType CurrentLaunguage{};
    std::function<void(ELaunguageType)> SetLaunguage;
};

}
