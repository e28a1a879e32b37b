#pragma once

#include "lobby/core/ECostType.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/IUIModelBase.h"
#include "user/records/UserAccount.h"

namespace Tarnwick {
class IUserHandler;
}

namespace Tarnwick::UI {

// The player and what he has to spend, as the top of the lobby shows them.
struct LobbyBaseTopUIModel : IUIModelBase
{
    LobbyBaseTopUIModel(IUserHandler& user, IOutGameManager& manager)
        : UserHandler(user),
          TryEnterCost(manager.Bind(&IOutGameManager::TryEnterCost)),
          OpenProfile(manager.Bind(&IOutGameManager::TellNotBuilt, "Social", "profile")),
          RegisterItemExperienceCellGuide(manager.Bind(&IOutGameManager::RegisterItemExperienceGuideCellData)),
          UnRegisterItemExperienceCellGuide(manager.Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData)),
          RegisterContentsCellGuide(manager.Bind(&IOutGameManager::RegisterContentsGuidsCellData)),
          UnRegisterContentsCellGuide(manager.Bind(&IOutGameManager::UnRegisterContentsGuideCellData))
    {
    }

    IUserHandler& UserHandler;
    Tarnwick::UserProfileState UserProfileState;
    Tarnwick::StaminaState StaminaState;
    Tarnwick::CommonCostState CommonCostState;

    std::function<void(ECostType)> TryEnterCost;
    std::function<void()> OpenProfile;
    std::function<void(EItemExperienceGuide, const CellContentsData&)> RegisterItemExperienceCellGuide;
    std::function<void(EItemExperienceGuide)> UnRegisterItemExperienceCellGuide;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;

    // Installed by the view; write the new values first. The first three each redraw all three states.
    std::function<void()> UpdateCallStamina;
    std::function<void()> UpdateCallCommonState;
    std::function<void()> UpdateCallAccountExp;
    std::function<void()> RefreshNickName;
    std::function<void()> RefreshProfilePortrait;
    std::function<void()> RefreshReddot;
};

}
