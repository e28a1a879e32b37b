#pragma once

#include "features/stage/hard/HardModeUIActionParams.h"

namespace Tarnwick::UI {

// A hard stage that the player is about to enter. Its cell in the list makes it.
struct HardModeStageInfoUIModel : IUIModelBase
{
    HardModeStageInfoUIModel(UserDungeonInfo stage, HardModeActions actions)
        : DungeonInfo(std::move(stage)), ActionParams(std::move(actions))
    {
    }

    void Close() const { ActionParams->OnCloseAction(UIManager::EUIType::HardModeStageInfoUI); }
    void PlayHardMode() const { ActionParams->EnterHardStageAction(DungeonInfo.GroupLv(), DungeonInfo.StepLv()); }

    UserDungeonInfo DungeonInfo; // its record shows later writes
    HardModeActions ActionParams;
    std::function<void()> RefreshUI; // installed by the view: the rewards
};

}
