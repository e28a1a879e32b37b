#pragma once

#include "features/profile/ProfileLobby.h"
#include "features/profile/ShownProfile.h"
#include "lobby/core/Interests.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/CellContentsData.h"

namespace Tarnwick::UI {

// The player's own profile.
struct ProfileUIModel : ScreenModel<UIManager::EUIType::ProfileUI>, IShowsProfile, IShowsQuests
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnProfileChanged(const IUserHandler& player) override;
    void OnQuestsChanged(const IUserHandler& player) override;

    const IUserHandler* UserHandler = nullptr;
    ShownProfile Profile;
    bool CanClaimPortrait = false; // a portrait or an edge
    bool CanClaimTitle = false;    // a title, its edge or its background

    std::function<void()> OpenNickNameChange = Bind(&ProfileLobby::OpenNickNameChange);
    std::function<void()> OpenProfileUICustomizePortrait = Bind(&ProfileLobby::OpenProfileUICustomizePortrait);
    std::function<void()> OpenProfileUICustomizeTitle = Bind(&ProfileLobby::OpenProfileUICustomizeTitle);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);

    // Installed by the view.
    std::function<void()> RefreshProfile;
    std::function<void()> RefreshReddot;
};

}
