#pragma once

#include "battle/flow/map/ObjectVisibleHandler.h"
#include "engine/scene/Component.h"

namespace engine {
class NavigationObstacle;
}

// A wall that stands for some waves only: its object's collider.
class WaveWall : public engine::Component
{
public:
    // Null when its object has none.
    engine::Collider* Collider() const;

protected:
    ENGINE_DESCRIBES_PRIVATE(WaveWall);

    ObjectVisibleHandler m_objectVisibleHandler;

private:
    void OnDisabled() final { m_objectVisibleHandler.Disable(); }
};
ENGINE_RECORD(WaveWall);

// Stops monsters, and their paths.
class MonsterWall final : public WaveWall
{
private:
    ENGINE_DESCRIBES_PRIVATE(MonsterWall);

    void OnEnabled() override;

    engine::Ref<engine::NavigationObstacle> m_walkObstacle; // by default that of its object
};
ENGINE_RECORD(MonsterWall);

// Keeps the player, and chests and pods, away from a portal.
class PortalWall final : public WaveWall
{
private:
    ENGINE_DESCRIBES_PRIVATE(PortalWall);

    void OnEnabled() override;

    std::string m_visibleEffect;
};
ENGINE_RECORD(PortalWall);
