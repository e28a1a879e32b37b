#pragma once

#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/IUIModelBase.h"
#include "master/records/BattleResults.h"

namespace Tarnwick {
class IInGameManager;
}

namespace Tarnwick::UI {

// The result screen of a stage. Its buttons and rewards call the battle mode.
struct InGameResultUIModel : IUIModelBase, StageResult
{
    InGameResultUIModel(IInGameManager& battleMode, StageResult result)
        : StageResult(std::move(result)), manager(battleMode)
    {
    }

    IInGameManager& manager;
    std::function<bool(EContentsType)> CheckContentsUnLock;
};

}
