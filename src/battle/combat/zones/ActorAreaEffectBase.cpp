/*
 * Feeds the actors of a collision query to the detector, whose enter, stay and exit calls drive
 * the derived zone.
 */
#include "battle/combat/zones/ActorAreaEffectBase.h"

#include "battle/actors/core/Actor.h"

void ActorAreaEffectBase::CheckArea(float)
{
    const EHitActorType named = BaseData().areaEffectCollision.overrideActorType;
    m_actorDetector.CheckArea(FindActors(named != EHitActorType{} ? named : EnemySide()), m_caster.Get());
}
