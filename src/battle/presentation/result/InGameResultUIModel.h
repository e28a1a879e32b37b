#pragma once

#include "battle/flow/mode/IInGameManager.h"
#include "gamedesign/tables/EContentsType.h"
#include "modes/records/BattleResults.h"
#include "screens/core/IUIModelBase.h"

namespace Tarnwick::UI {

// The result screen of a stage. Its buttons and rewards call the battle mode.
struct InGameResultUIModel : IUIModelBase, StageResult
{
    InGameResultUIModel(IInGameManager& battleMode, StageResult result)
        : StageResult(std::move(result)), manager(battleMode)
    {
    }

    void Exit(LobbySubUI initSubUI, std::int32_t subValue = 0) const
    {
        manager.ExitResult(exitMethod, initSubUI, subValue);
    }

    IInGameManager& manager;
    std::function<bool(EContentsType)> CheckContentsUnLock;
};

}
