/*
 * Asks the navigation mesh for a path and turns its next corner into a direction. The areas are
 * fixed at construction, from the radius times the scale.
 */
#include "battle/actors/movement/NavmeshPathFinding.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/movement/NavMeshUtility.h"

NavmeshPathFinding::NavmeshPathFinding(const Actor& actor)
    : m_actor(actor),
      m_areaMask(Tarnwick::NavMeshUtility::GetActorAreaMask(actor.BaseData().scale * actor.BaseData().colliderRadius))
{
}

bool NavmeshPathFinding::TryFindMoveDirection(engine::Vector3 targetPosition, engine::Vector3& result)
{
    constexpr float CornerHeight = 0.1f;
    const engine::Vector3 position = m_actor.MC().Position();
    if (!engine::Navigation::FindPath(position, targetPosition, m_areaMask, m_navMeshPath)) {
        result = m_actor.NormalizedDirectionToTarget();
        return false;
    }
    // The second corner is the next to walk to, so a found path must have at least two.
    result = (m_navMeshPath.Corners()[1].WithY(CornerHeight) - position).Normalized();
    return true;
}
