/*
 * Registers the monster's class as a component, then the common conditions and the monsters' own
 * conditions and actions, so that templates and behaviour graphs can use them.
 */
#include "battle/actors/monsters/MonsterComponents.h"

#include "battle/actors/graph/CommonConditions.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/graph/MonsterActionTask.h"
#include "engine/scene/ComponentRegister.h"

void RegisterMonsterComponents()
{
    engine::ComponentRegister::Add<MonsterActor>();
    GraphTasks::Common::RegisterConditions();
    GraphTasks::Monster::RegisterConditions();
    GraphTasks::Monster::RegisterProcessorActions();
    GraphTasks::Monster::RegisterFigureActions();
    GraphTasks::Monster::RegisterPodActions();
}
