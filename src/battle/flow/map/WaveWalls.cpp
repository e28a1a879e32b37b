/*
 * Ties the two kinds of wall to the handler in their base: enabling hands it the wall's collider
 * and an effect name, and disabling, handled once in WaveWall, releases it.
 */
#include "battle/flow/map/WaveWalls.h"

#include "engine/navigation/NavigationObstacle.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

ENGINE_DESCRIBE(WaveWall, "WaveWall")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_objectVisibleHandler);
}

ENGINE_DESCRIBE(MonsterWall, "MonsterWall")
{
    record.Base<WaveWall>();
    ENGINE_MEMBERS(m_walkObstacle);
}

ENGINE_DESCRIBE(PortalWall, "PortalWall")
{
    record.Base<WaveWall>();
    ENGINE_MEMBERS(m_visibleEffect);
}

engine::Collider* WaveWall::Collider() const
{
    return GetComponent<engine::Collider>();
}

void MonsterWall::OnEnabled()
{
    if (!m_walkObstacle)
        m_walkObstacle = GetComponent<engine::NavigationObstacle>();
    // The obstacle follows the wall's visibility; the check covers an object that has none.
    m_objectVisibleHandler.Enable(Collider(), "", [this](bool isVisible) {
        if (m_walkObstacle)
            m_walkObstacle->SetEnabled(isVisible);
    });
}

void PortalWall::OnEnabled()
{
    m_objectVisibleHandler.Enable(Collider(), m_visibleEffect);
}
