#pragma once

#include "features/stage/idle/StageIdleSimplePopupUIModel.h"

namespace Tarnwick::UI {

// An idle period in steps, whose reward is worked out here from its seed, on the device's clock and without the server.
struct StageIdlePopupUIModel : ScreenModel<UIManager::EUIType::StageIdlePopupUI, StageIdleSimplePopupUIModel>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    engine::DateTime StartTime() const override { return idleState.StartStep().pointTime; }
    engine::DateTime Now() const override;
    // Replaces expectedRewards; with nothing when the roll fails, as before the first base step.
    void RollPreview();

    UserStageIdleState idleState; // with one step at least
};

}
