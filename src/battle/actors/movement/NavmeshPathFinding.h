#pragma once

#include "engine/navigation/Navigation.h"

class Actor;

// Tells a monster which way to go next, round whatever stands between it and a place.
class NavmeshPathFinding
{
public:
    explicit NavmeshPathFinding(const Actor& actor);

    // Without a path it is false, and the result is the direction of the actor's target.
    bool TryFindMoveDirection(engine::Vector3 targetPosition, engine::Vector3& result);

private:
    const Actor& m_actor;
    std::uint32_t m_areaMask;
    engine::NavigationPath m_navMeshPath;
};
