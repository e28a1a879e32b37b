/*
 * Steers a monster to the nearest visible portal in defence mode. The start step picks the portal
 * once and fails if there is none. Each update then checks for a reason to stop, asks path finding
 * for a heading, turns toward it and walks the way the monster faces. The chosen portal is kept
 * for the run, so losing it or its closing ends the run rather than switching to another.
 */
#include "battle/actors/monsters/processors/portal/DefenseMode_MoveTowardPortalBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/monsters/processors/portal/NearestPortal.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/Portal.h"
#include "engine/scene/Transform.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"

#include <cmath>

namespace Tarnwick::BTProcessor {

namespace {

using engine::Vector3;

bool IsOpen(const Portal& portal)
{
    return portal.CurrentState() == ObjectVisibleHandler::EVisibleState::Visible;
}

}

void DefenseMode_MoveTowardPortalBTProcessor::OnStart()
{
    m_closestPortal = FindNearestPortal(m_actor.MC().Position(), IsOpen);
    if (!m_closestPortal) {
        EndAction(false);
        return;
    }
    m_ai.ClearAICache();
    m_ai.SetAITask(BaseAI::MOVE);
}

void DefenseMode_MoveTowardPortalBTProcessor::OnUpdate()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    // A dead player halts the monster but leaves the run open, so this must come before the
    // interrupt test, which could end it.
    if (logic.Player().IsDead()) {
        m_actor.MC().MoveStop();
        return;
    }
    if (IsInterrupted()) {
        EndAction(false);
        return;
    }

    const Vector3 portal = m_closestPortal->GetTransform().Position();
    const InGameConstants::DefenseMode_PortalChase& chase = logic.InGameConstants().DefenseModePortalChase;
    // Beyond chaseCheckDistance the monster hurries. With a multiplier of 2 and a speed of 3 it
    // walks at 6 until it is within that distance, then at 3.
    const bool isFar = Distance(m_actor.MC().Position(), portal) > chase.chaseCheckDistance;
    TurnToward(FindDirection(portal));
    WalkAhead(m_actor.DefaultMoveSpeed() * (isFar ? chase.chaseSpeedMultiplier : 1));
    PlayMove();
}

bool DefenseMode_MoveTowardPortalBTProcessor::IsInterrupted() const
{
    // The null test must stay ahead of IsOpen, which dereferences the portal.
    return GameLogicHandler::Logic().LevelDesign().State() == LevelDesign::EState::StageEnd || CannotWalk() ||
           m_actor.IsInsidePortal() || SeesPlayer() || !m_closestPortal || !IsOpen(*m_closestPortal) ||
           (m_actor.HasTargetPortal() && m_ai.CanUseAnySkill());
}

bool DefenseMode_MoveTowardPortalBTProcessor::SeesPlayer() const
{
    const float sight = m_actor.Data().sightRange;
    // Comparing squares spares a root: a sight of 5 means a squared distance below 25.
    return m_ai.EnableTargetingAtDefenseMode() &&
           SquaredDistance(GameLogicHandler::Logic().Player().MC().Position(), m_actor.MC().Position()) < sight * sight;
}

Vector3 DefenseMode_MoveTowardPortalBTProcessor::FindDirection(Vector3 portal)
{
    const Vector3 own = m_actor.MC().Position();
    const bool isLevel = std::abs(own.z - portal.z) <= m_actor.MonsterConstants().PortalCheckDistance;
    Vector3 direction;
    // While the depth differs by more than PortalCheckDistance, the goal keeps the monster's own x
    // and takes the portal's z. From x 2, z 10 toward a portal at x 7, z 4 it heads for x 2, z 4.
    // Once level, or if no way there is found, it heads for the portal itself.
    if (isLevel || !m_pathFinding.TryFindMoveDirection({own.x, 0, portal.z}, direction))
        m_pathFinding.TryFindMoveDirection(portal, direction);
    return direction;
}

}
