#pragma once

#include "lobby/core/IUIModelBase.h"
#include "master/records/BattleResults.h"

namespace Tarnwick {
class IInGameManager;
}

namespace Tarnwick::UI {

// The result screen of an event dungeon. Its button and rewards call the battle mode.
struct InGameEndResultUIModel : IUIModelBase, EventModeResult
{
    InGameEndResultUIModel(IInGameManager* battleMode, EventModeResult result)
        : EventModeResult(std::move(result)), manager(battleMode)
    {
    }

    IInGameManager* manager; // without one it is only shown
};

}
