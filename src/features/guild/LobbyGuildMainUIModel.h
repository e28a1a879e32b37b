#pragma once

#include "features/guild/GuildLobby.h"
#include "features/guild/settings/GuildSettingLobby.h"
#include "features/guild/shop/GuildShopLobby.h"
#include "features/profile/ProfileLobby.h"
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
    // 0 without a guild.
    std::int32_t GetGuildID() const;

    std::shared_ptr<const UserGuildData> GuildData;                          // null until the server has sent it
    std::shared_ptr<const std::vector<Shared::CGuildHistoryInfo>> Histories; // null until it was asked for
    std::int32_t GuildLevel = 0;
    std::int64_t OwnID = 0;
    bool HasQuestReward = false;
    EContentsType GuideStep{}; // the last one that is done

    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(EContentsType)> CompleteGuide = Bind(&GuildLobby::CompleteGuide);
    std::function<void()> OpenGuildGuidePopup = Bind(&GuildShopLobby::OpenGuildGuidePopup);
    std::function<void(std::int32_t guildLevel)> OpenGuildBenefitPopupUI =
        Bind(&GuildShopLobby::OpenGuildBenefitPopupUI);
    std::function<void()> OpenGuildSettingPopup = Bind(&GuildSettingLobby::OpenGuildSettingPopup, false);
    std::function<void(std::int32_t guildID)> OnReceivedJoin = Bind(&GuildLobby::TryGuildReceivedJoinRequest);
    std::function<void(std::int32_t guildID)> OnHistory = Bind(&GuildLobby::TryGuildHistoryRequest);
    std::function<void()> OnLeave = Bind(&GuildLobby::AskToLeave);
    std::function<void(std::int64_t userID)> OpenProfileView = Bind(&ProfileLobby::OpenProfileView);
    std::function<void(const Shared::CGuildMemberInfo&)> OnClickKick = Bind(&GuildSettingLobby::OnClickKick);
    std::function<void(const Shared::CGuildMemberInfo&, Shared::EGuildMemberClass)> OnClickClass =
        Bind(&GuildSettingLobby::OnClickClass);

    // Installed by the view
    std::function<void()> RefreshUI;
    std::function<void(bool isNew)> OpenHistory;
};

}
