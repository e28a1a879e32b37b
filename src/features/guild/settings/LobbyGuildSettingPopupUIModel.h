/*
 * Holds the data and callbacks of one popup that serves both founding a guild and changing an
 * existing one, with IsCreate telling the two uses apart. The player's input goes out through
 * std::function fields, bound by default to GuildLobby for requests and to GuildSettingLobby for
 * the follow-up popups. OnChangeName has no such default.
 */
#pragma once

#include "features/guild/CGuildSettingClientData.h"
#include "features/guild/GuildLobby.h"
#include "features/guild/settings/GuildPrice.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// To found a guild, or to change one's own.
struct LobbyGuildSettingPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildSettingPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    bool IsCreate = false;
    CGuildSettingClientData GuildClientData; // as it opens; read, it is what a new guild begins with
    GuildPrice Price;                        // of a new guild

    std::function<void(const CGuildSettingClientData&)> OnClickCreate = Bind(&GuildLobby::TryGuildCreate);
    std::function<void(const CGuildSettingClientData&)> OnClickChange = Bind(&GuildLobby::TryGuildChangeInfoRequest);
    // A new name goes out as a request of its own, by guild ID, and not through the settings data
    // that OnClickChange carries.
    std::function<void(std::int32_t guildID, const std::string& name)> TryChangeName =
        Bind(&GuildLobby::TryGuildChangeNameRequest);
    // The last argument is the callback that takes the pair of IDs back. Both are plain int32
    // values, so swapping them would still compile.
    std::function<void(std::int32_t emblemID, std::int32_t emblemBGID, std::function<void(std::int32_t, std::int32_t)>)>
        OnClickEmblemChange = Bind(&GuildSettingLobby::OpenGuildSelectEmblemPopup);
    std::function<void(const std::string& name, bool isCreate, std::function<void(const std::string&)>)>
        OnClickTitleChange = Bind(&GuildSettingLobby::OpenGuildSettingTitlePopup);
    std::function<void(const std::string& notice, std::function<void(const std::string&)>)> OnClickNoticeChange =
        Bind(&GuildSettingLobby::OpenGuildSettingNoticePopup);
    std::function<void(ELaunguageType, std::function<void(ELaunguageType)>)> OnClickLaunguageChange =
        Bind(&GuildSettingLobby::OpenGuildSettingLanguagePopup);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);

    // Empty until then, and calling an empty std::function throws, so a caller must test it first.
    std::function<void(const std::string& name)> OnChangeName; // installed by the view
};

}
