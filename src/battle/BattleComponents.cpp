/*
 * Calls the registration of each area of the battle and adds the tutorial binder itself. It has to
 * run before a template, scene or graph that names one of these is loaded, and a new area needs
 * its call here.
 */
#include "battle/BattleComponents.h"

#include "battle/actors/ActorComponents.h"
#include "battle/actors/monsters/MonsterComponents.h"
#include "battle/actors/player/PlayerComponents.h"
#include "battle/combat/ShotComponents.h"
#include "battle/flow/StageComponents.h"
#include "battle/presentation/hud/HudViews.h"
#include "battle/presentation/tutorial/TutorialBinder.h"
#include "battle/presentation/world/EntityViews.h"
#include "engine/scene/ComponentRegister.h"
#include "kit/KitComponents.h"

void RegisterBattleComponents()
{
    RegisterKitComponents();
    Tarnwick::UI::RegisterEntityViews();
    Tarnwick::UI::RegisterHudViews();
    RegisterActorComponents();
    RegisterPlayerComponents();
    RegisterMonsterComponents();
    RegisterShotComponents();
    RegisterStageComponents();
    engine::ComponentRegister::Add<Tarnwick::UI::TutorialBinder>();
}
