/*
 * Keeps the monster's target portal while that is active and otherwise looks for the nearest
 * active one.
 */
#include "battle/actors/monsters/processors/portal/SetPortalTagetingBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/processors/portal/NearestPortal.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/map/Portal.h"
#include "engine/scene/SceneObject.h"

namespace Tarnwick::BTProcessor {

void SetPortalTagetingBTProcessor::OnStart()
{
    constexpr auto IsActive = [](const Portal& portal) { return portal.Object().IsActive(); };
    if (!m_actor.HasTargetPortal() || !IsActive(*m_actor.TargetPortal())) {
        // If no portal is active, the old target stays set, so a target alone does not prove an
        // active portal.
        if (Portal* nearest = FindNearestPortal(m_actor.MC().Position(), IsActive))
            m_actor.SetTargetPortal(nearest);
    }
    EndAction(false);
}

}
