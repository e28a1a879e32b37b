#pragma once

#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "user/records/UserGuild.h"

#include <memory>

namespace Tarnwick::UI {

// The player's guild.
struct LobbyGuildMainUIModel : ScreenModel<UIManager::EUIType::LobbyGuildMainUI>, IShowsQuests
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnQuestsChanged(const IUserHandler& player) override;

    std::shared_ptr<const UserGuildData> GuildData; // null until the server has sent it
    std::function<void()> RefreshUI;                // installed by the view
};

}
