/*
 * Registers the guild's shop, dungeon, benefit, level-up and guide screens with the lobby and
 * opens the popups among them. It also compares the guild's level with the last one kept in the
 * local store, to announce a rise once.
 */
#include "features/guild/shop/GuildShopLobby.h"

#include "features/guild/shop/GuildShopModels.h"
#include "lobby/core/OutGameManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"

namespace Tarnwick {

GuildShopLobby::GuildShopLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<UI::LobbyGuildShopUIModel>();
    lobby.AddScreen<UI::LobbyGuildDungeonUIModel>();
    lobby.AddScreen<UI::GuildBenefitPopupUIModel>();
    lobby.AddScreen<UI::GuildLevelUpUIModel>();
    lobby.AddScreen<UI::LobbyGuildGuideInfoPopupUIModel>();
}

void GuildShopLobby::OpenGuildBenefitPopupUI(std::int32_t guildLv)
{
    const auto model = Lobby().NewModel<UI::GuildBenefitPopupUIModel>();
    model->guildLv = guildLv;
    Lobby().OpenUI(model->UIType(), model);
}

void GuildShopLobby::OpenGuildGuidePopup()
{
    Lobby().OpenUI(UIManager::EUIType::LobbyGuildGuideInfoPopupUI);
}

// With 3 stored and experience worth level 6, it stores 6, redraws the shop and queues one popup
// for level 6, none for 4 or 5. A second call with the same experience returns early, and a lower
// level leaves the stored one as it is.
void GuildShopLobby::TryCheckGuildLevelChange(std::int64_t guildExp)
{
    const std::int32_t level = Design().GetGuildLevel(guildExp);
    const std::int32_t seen = Local().GetLastGuildLevel();
    if (level <= seen)
        return;
    Local().RegisterLastGuildLevel(level);
    Lobby().Refresh<UI::LobbyGuildShopUIModel>(&UI::LobbyGuildShopUIModel::ForceUpdate);
    if (seen > 0) // else the player has just joined
        QueueGuildLevelUp(level);
}

void GuildShopLobby::QueueGuildLevelUp(std::int32_t afterLv)
{
    const auto model = Lobby().NewModel<UI::GuildLevelUpUIModel>();
    model->afterLv = afterLv;
    Lobby().RegisterOpenQueueingUI(model->UIType(), model);
}

}
