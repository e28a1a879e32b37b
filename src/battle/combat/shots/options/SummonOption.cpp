/*
 * Spawns the entry's monsters at the shot's position, with the current wave's data and the shot's
 * caster.
 */
#include "battle/combat/shots/options/SummonOption.h"

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/WorldLimit.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/spawning/Spawner.h"

void SummonOption::Act()
{
    // The level design must be known to exist before it is fetched below. A position beyond the
    // world limit spawns nothing.
    if (!GameLogicHandler::Logic().HasLevelDesign() || !IsWithinWorldLimit(Shot().Position()))
        return;
    const LevelDesign& director = GameLogicHandler::Logic().LevelDesign();
    // A wave must be starting or in battle; otherwise the order is dropped, not postponed.
    if (director.State() != LevelDesign::EState::StartWave && director.State() != LevelDesign::EState::Battle)
        return;
    const FunctionData::SpawnMonster& order = EntryAs<Data>().spawnMonster;
    director.GetSpawner(order.spawnType)
        .Spawn(Shot().Caster().Get(), order, Shot().Position(), director.WaveSkillToken,
               &director.GetWaveData(director.CurrentWave()));
}
