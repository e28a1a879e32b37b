#pragma once

#include "features/stage/idle/IdleModelBase.h"
#include "user/records/UserStages.h"

#include <memory>

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

// The two ways to a quick idle, and how often the player has taken them. Every result brings a new one.
struct StageIdleRapidPopupUIModel : IdleModelBase
{
    explicit StageIdleRapidPopupUIModel(IOutGameManager& manager);

    UIManager::EUIType UIType() const override { return UIManager::EUIType::StageIdleRapidPopupUI; }

    std::shared_ptr<const UserStageIdleRapidState> idleRapidState;
    std::shared_ptr<const ICheckItemEnough> checkerItemEnough;
    std::function<void()> OnAds;
    std::function<void()> OnConsume;
};

}
