#pragma once

#include "battle/flow/mode/IInGameManager.h"
#include "modes/records/BattleResults.h"
#include "screens/core/IUIModelBase.h"

namespace Tarnwick::UI {

// The result screen of an event dungeon. Its button and rewards call the battle mode.
struct InGameEndResultUIModel : IUIModelBase, EventModeResult
{
    InGameEndResultUIModel(IInGameManager* battleMode, EventModeResult result)
        : EventModeResult(std::move(result)), manager(battleMode)
    {
    }

    void Exit(LobbySubUI initSubUI) const
    {
        if (manager != nullptr)
            manager->ExitEventModeResult(exitMethod, initSubUI);
    }

    IInGameManager* manager; // without one it is only shown
};

}
