/*
 * Opens the popups in which a guild's details are chosen. Four of the methods work alike: they
 * make a new model, give it the current value and a function for the choice, and pass it to
 * OpenUI. The choice goes back to the caller through that function; GuildLobby keeps no copy and
 * sends no request here.
 */
#include "features/guild/GuildLobby.h"
#include "features/guild/GuildPopupModels.h"
#include "lobby/core/OutGameManager.h"

#include <utility>

namespace Tarnwick {

void GuildLobby::OpenGuildSettingPopup(bool)
{
    Lobby().TellNotBuilt("Social", "the guild's settings");
}

// Its function takes two numbers, where the other popups hand back a single value.
void GuildLobby::OpenGuildSelectEmblemPopup(std::int32_t emblemID, std::int32_t emblemBGID,
                                            std::function<void(std::int32_t, std::int32_t)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingEmblemPopupUIModel>();
    model->CurrentEmblemID = emblemID;
    model->CurrentEmblemBGID = emblemBGID;
    model->OnChageEmblem = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingTitlePopup(const std::string& name, bool isCreate,
                                            std::function<void(const std::string&)> select)
{
    // This popup stays until ResultGuildChangeName closes it, when it is used to rename an
    // existing guild.
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingTitlePopupUIModel>();
    model->CurrentGuildName = name;
    model->IsCreate = isCreate;
    model->SetGuildName = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingNoticePopup(const std::string& notice, std::function<void(const std::string&)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingNoticePopupUIModel>();
    model->CurrentNotice = notice;
    model->SetNotice = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildSettingLanguagePopup(ELaunguageType current, std::function<void(ELaunguageType)> select)
{
    const auto model = Lobby().NewModel<UI::LobbyGuildSettingLanguagePopupUIModel>();
    model->CurrentLaunguage = current;
    model->SetLaunguage = std::move(select);
    Lobby().OpenUI(model->UIType(), model);
}

void GuildLobby::OpenGuildBenefitPopupUI(std::int32_t)
{
    Lobby().TellNotBuilt("Social", "the guild's benefits");
}

void GuildLobby::OpenGuildGuidePopup()
{
    // Opened by its type alone, as there is no value to hand over.
    Lobby().OpenUI(UIManager::EUIType::LobbyGuildGuideInfoPopupUI);
}

}
