#pragma once

#include "features/guild/GuildLobby.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "lobby/core/ScreenModel.h"

#include <memory>

// The screens that lead into a guild, and to those who want to join one's own.
namespace Tarnwick::UI {

// In the guild's tab, for a player without one.
struct LobbyGuildMainStartUIModel : ScreenModel<UIManager::EUIType::LobbyGuildMainStartUI>
{
    using ScreenModel::ScreenModel;

    std::function<void()> OnJoinBtnClick = Bind(&GuildLobby::TryGuildRecommendRequest, false);
    std::function<void()> OnCreateBtnClick = Bind(&GuildSettingLobby::OpenGuildSettingPopup, true);
    std::function<void()> OnAutoJoinBtnClick = Bind(&GuildLobby::TryGuildAutoJoinRequest);
    std::function<void()> OnJoinListBtnClick = Bind(&GuildLobby::TryGuildSendJoinListRequest);
    std::function<void()> OnGuildGuideBtnClick = Bind(&GuildShopLobby::OpenGuildGuidePopup);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
};

// What a list of guilds asks.
struct GuildListModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    std::function<bool(std::int32_t guildID)> IsJoinGuild = Bind(&GuildLobby::IsJoinGuild);
    std::function<void(std::int32_t guildID, Shared::EGuildJoinType)> OnJoinGuild =
        Bind(&GuildLobby::TryGuildJoinMemberRequest);
    std::function<void(std::int32_t guildID, Shared::EGuildMemberClass)> OnCancelJoinGuild =
        Bind(&GuildLobby::TryGuildCancelMemberRequest);
    std::function<void(std::int32_t guildID)> OnTargetGuildInfoRequest =
        Bind(&GuildLobby::TryGuildInfoByGuildUIDRequest);
};

// Guilds that the server recommends, or that the player has searched for.
struct LobbyGuildJoinPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildJoinPopupUI, GuildListModel>
{
    using ScreenModel::ScreenModel;

    std::vector<Shared::CGuildInfo> RecommendedGuildInfos;
    std::function<void(const std::string& word)> OnSearchGuild = Bind(&GuildLobby::TryGuildSearchRequest);
    std::function<void()> OnRefreshList = Bind(&GuildLobby::TryGuildRecommendRequest, true);
    std::function<void(const std::string& key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(bool isSearch)> RefereshUI; // installed by the view; false: the server recommends others
};

// Guilds that the player has asked.
struct LobbyGuildJoinListPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildJoinListPopupUI, GuildListModel>
{
    using ScreenModel::ScreenModel;

    std::vector<Shared::CGuildInfo> SendedJoinGuildInfos;
    std::function<void()> OnAllCancelJoinGuild = Bind(&GuildLobby::TryGuildCancelSendJoinAllRequest);
    std::function<void()> RefereshUI; // installed by the view
};

// Any guild, with its members.
struct LobbyGuildInfoPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildInfoPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::optional<Shared::CGuildInfo> GuildInfo;
    std::vector<Shared::CGuildMemberInfo> GuildMemberInfo;
    std::int64_t OwnID = 0;
};

// Who wants to join the player's guild.
struct LobbyGuildRequestPopupUIModel : ScreenModel<UIManager::EUIType::LobbyGuildRequestPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::shared_ptr<const std::vector<Shared::CGuildMemberInfo>> JoinMemberInfo; // may be null
    std::int32_t GuildID = 0;
    std::function<void(std::int32_t guildID, std::int64_t userID)> OnAccept =
        Bind(&GuildLobby::TryGuildAcceptMemberRequest);
    std::function<void(std::int32_t guildID, std::int64_t userID)> OnRefuse =
        Bind(&GuildLobby::TryGuildDeleteMemberRequest);
    std::function<void(std::int32_t guildID)> OnAcceptAll = Bind(&GuildLobby::TryGuildAcceptMemberAllRequest);
    std::function<void()> OnRefuseAll = Bind(&GuildLobby::TryGuildDeleteReceiveJoinAllRequest);
    std::function<void()> RefereshUI; // installed by the view
};

}
