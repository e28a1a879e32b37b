/*
 * Holds a hit volume at its caster's position in every step, so that the body itself does the
 * hitting.
 */
#include "battle/combat/shots/ActorImpactProjectile.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/scene/Transform.h"

ENGINE_DESCRIBE(ActorImpactProjectile, "ActorImpactProjectile")
{
    record.Base<ProjectileBase>();
}

bool ActorImpactProjectile::Launch(const Desc& desc)
{
    GetTransform().SetPosition(desc.caster->MC().Position());
    return true;
}

void ActorImpactProjectile::Move(float)
{
    // A removed caster leaves the volume at its last place.
    if (!Caster().IsRemoved())
        GetTransform().SetPosition(Caster()->MC().Position());
    UpdateHitProcess(m_clockStep);
}
