/*
 * Shortcuts to the battle's interfaces and objects, each looked up anew through the locator, so
 * that callers keep no pointers.
 */
#include "battle/flow/state/BattleAccess.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/hud/IMainUI.h"

namespace run_state {

Tarnwick::UI::IMainUI& Hud()
{
    return GameLogicHandler::Logic().IMainUI();
}

Tarnwick::UI::MainUIModel& HudModel()
{
    return *Hud().mainUIModel;
}

bool HasDirector()
{
    // The hub is asked about its director only once it is known to exist.
    return GameLogicHandler::HasLogic() && GameLogicHandler::Logic().HasLevelDesign();
}

LevelDesign& Director()
{
    return GameLogicHandler::Logic().LevelDesign();
}

PlayerActor& Player()
{
    return GameLogicHandler::Logic().Player();
}

bool IsWonOrLost()
{
    // Needs a director; HasDirector tells whether there is one.
    const LevelDesign::EState state = Director().State();
    return state == LevelDesign::EState::StageClear || state == LevelDesign::EState::StageFail;
}

}
