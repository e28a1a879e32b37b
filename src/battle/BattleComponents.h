#pragma once

// All components and graph tasks that a battle's templates, scenes and graphs may name.
void RegisterBattleComponents();
