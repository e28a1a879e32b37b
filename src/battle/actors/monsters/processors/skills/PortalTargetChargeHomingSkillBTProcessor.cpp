/*
 * Sends a homing charge to the monster's target portal instead of its target. Steering and arrival
 * go by the portal, while contact on the way is measured to the player.
 */
#include "battle/actors/monsters/processors/skills/PortalTargetChargeHomingSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/Portal.h"
#include "engine/scene/Transform.h"

namespace Tarnwick::BTProcessor {

bool PortalTargetChargeHomingSkillBTProcessor::IsInterrupted() const
{
    return IsOvercome() || m_actor.IsGroggy();
}

float PortalTargetChargeHomingSkillBTProcessor::ContactDistance() const
{
    // The sum of radii it is compared with holds the player's radius.
    return Distance(m_actor.MC().Position(), GameLogicHandler::Logic().Player().MC().Position());
}

void PortalTargetChargeHomingSkillBTProcessor::TurnToGoal(float speed) const
{
    m_actor.MC().LookTargetPortal(speed);
}

bool PortalTargetChargeHomingSkillBTProcessor::HasArrived() const
{
    const Portal* portal = m_actor.TargetPortal();
    // Without a portal it never arrives. The limit is a distance of 1: 0.6 off on two axes gives
    // 0.72, which counts.
    return portal != nullptr && SquaredDistance(m_actor.MC().Position(), portal->GetTransform().Position()) <= 1;
}

}
