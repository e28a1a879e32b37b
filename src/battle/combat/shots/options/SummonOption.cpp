#include "battle/combat/shots/options/SummonOption.h"

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/spawning/Spawner.h"

void SummonOption::Act()
{
    if (GameLogicHandler::Logic().HasLevelDesign())
        GameLogicHandler::Logic().LevelDesign().Summon(*Shot().Caster(), EntryAs<Data>().spawnMonster,
                                                       Shot().Position());
}
