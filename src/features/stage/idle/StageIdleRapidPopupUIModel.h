#pragma once

#include "features/stage/idle/IdleLobby.h"
#include "features/stage/idle/IdleModelBase.h"
#include "user/records/UserStages.h"

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

// The two ways to a quick idle, and how often the player has taken them. Every result brings a new one.
struct StageIdleRapidPopupUIModel : ScreenModel<UIManager::EUIType::StageIdleRapidPopupUI, IdleModelBase>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::shared_ptr<const UserStageIdleRapidState> idleRapidState;
    std::shared_ptr<const ICheckItemEnough> checkerItemEnough;
    std::function<void()> OnAds = Bind(&IdleLobby::OnGetStageIdleRapidAds);
    std::function<void()> OnConsume = Bind(&IdleLobby::OnGetStageIdleRapidConsume);
};

}
