#pragma once

#include "features/stage/stamina/StaminaLobby.h"
#include "lobby/core/ScreenModel.h"
#include "resources/items/StaminaChargeInfo.h"
#include "user/records/UserAccount.h"

namespace Tarnwick::UI {

// The player's stamina, and the two ways to get more of it at once.
struct StaminaChargePopupUIModel : ScreenModel<UIManager::EUIType::StaminaChargePopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    CommonCostState CostState;
    StaminaState UserState;
    StaminaChargeInfo ChargeInfo;
    std::function<void()> TryChargeStaminaByGem = Bind(&StaminaLobby::TryStaminaByGem);
    std::function<void()> TryChargeStaminaByAds = Bind(&StaminaLobby::TryStaminaByAds);
    std::function<void()> ForceUpdateCallStamina; // installed by the view
};

}
