#include "battle/actors/player/graph/PlayerGraphTasks.h"

#include "battle/actors/player/graph/MoveActions.h"
#include "battle/actors/player/graph/PlayerConditions.h"
#include "battle/actors/player/graph/StrikeActions.h"
#include "engine/graph/GraphRegister.h"

void RegisterPlayerGraphTasks()
{
    using namespace GraphTasks::Player;
    RegisterConditions();
    RegisterReactionActions();
    RegisterLifeActions();
    RegisterLobbyActions();
    engine::GraphRegister::Add<FindTargetAction, ApproachToTargetAction, ApproachToPowerUpPodAction, MoveToInputAction,
                               IdleAction, AttackAction, DashAttackAction, SkillAction>();
}
