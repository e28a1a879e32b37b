#pragma once

#include "battle/presentation/tutorial/TutorialStartingOrder.h"
#include "lobby/core/IUIModelBase.h"

#include <functional>

namespace Tarnwick {
class IInGameManager;
namespace Network {
class IAdJustHandler;
}
}

namespace Tarnwick::UI {

// The tutorial's overlay, from one of its steps on. It tells the battle mode of each completed step.
struct TutorialUIModel : IUIModelBase
{
    TutorialUIModel(IInGameManager& battleMode, const TutorialStartingOrder& start, Network::IAdJustHandler* adjust)
        : manager(battleMode),
          AdjustHandler(adjust),
          currentTutorialGroupId(start.TutorialGroupId),
          currentTutorialStep(start.LatestTutorialStep),
          tutorialBinder(start.TutorialBinder)
    {
    }

    IInGameManager& manager;
    Network::IAdJustHandler* AdjustHandler; // may be absent
    std::int32_t currentTutorialGroupId;
    std::int32_t currentTutorialStep; // from 0
    engine::Ref<TutorialBinder> tutorialBinder;
    std::function<void(std::int32_t groupId, std::int32_t step)> OnRecvTutorialCompleted; // installed by the view
};

}
