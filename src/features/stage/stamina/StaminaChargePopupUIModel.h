#pragma once

#include "lobby/core/IUIModelBase.h"
#include "lobby/core/UIManager.h"
#include "resources/items/StaminaChargeInfo.h"
#include "user/records/UserAccount.h"

#include <functional>

namespace Tarnwick {
class IOutGameManager;
}

namespace Tarnwick::UI {

// The player's stamina, and the two ways to get more of it at once.
struct StaminaChargePopupUIModel : IUIModelBase
{
    explicit StaminaChargePopupUIModel(IOutGameManager& manager);

    static constexpr UIManager::EUIType UIType() { return UIManager::EUIType::StaminaChargePopupUI; }
    void TryClose() const { OnClose(UIType()); }

    CommonCostState CostState; // these two as of the opening, or of the last charge
    StaminaState UserState;
    StaminaChargeInfo ChargeInfo;
    std::function<void()> TryChargeStaminaByGem;
    std::function<void()> TryChargeStaminaByAds;
    std::function<void(UIManager::EUIType)> OnClose;
    std::function<void()> ForceUpdateCallStamina; // installed by the view
};

}
