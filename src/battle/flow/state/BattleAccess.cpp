#include "battle/flow/state/BattleAccess.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Error.h"

namespace run_state {

Tarnwick::UI::IMainUI& Hud()
{
    return *GameLogicHandler::Logic().LogicDesc.mainUI;
}

Tarnwick::UI::MainUIModel& HudModel()
{
    return *Hud().mainUIModel;
}

bool HasDirector()
{
    return GameLogicHandler::HasLogic() && GameLogicHandler::Logic().LevelDesign;
}

LevelDesign& Director()
{
    return *GameLogicHandler::Logic().LevelDesign;
}

PlayerActor& Player()
{
    PlayerActor* player = GameLogicHandler::Logic().Player();
    if (player == nullptr)
        throw engine::Error("The battle has no player");
    return *player;
}

bool IsWonOrLost()
{
    const LevelDesign::EState state = Director().State();
    return state == LevelDesign::EState::StageClear || state == LevelDesign::EState::StageFail;
}

}
