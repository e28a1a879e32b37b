#pragma once

#include "battle/presentation/core/UIObject.h"
#include "engine/Math.h"

#include <vector>

class MonsterActor;
namespace engine {
class Camera;
}
namespace Tarnwick {
class IndicatorHolder;
}

namespace Tarnwick::UI {

// The marker of one type of monster, which travels along the edge of its area and points at one that is out of sight.
// EntityUI has one for each type, within its own canvas.
class IndicatorUI : public UIObject
{
public:
    void Init() override;
    // The first call only finds the camera.
    void Set(const MonsterActor& monster);
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(IndicatorUI);

    void Place(engine::Vector2 screenPoint);

    engine::Ref<engine::LayoutRect> m_areaRect;
    engine::Ref<engine::LayoutRect> m_iconRect; // a child of the area, as both points
    engine::Ref<engine::LayoutRect> m_topPoint; // the icon may not stay on the right edge between the points
    engine::Ref<engine::LayoutRect> m_bottomPoint;
    engine::Ref<engine::LayoutRect> m_backgroundImage; // the arrow
    std::vector<engine::Ref<IndicatorHolder>> IndicatorHolders;
    float m_outOfSightOffset = 50; // canvas units from the area's edge

    engine::Ref<engine::Camera> m_cacheCamera;
};
ENGINE_RECORD(IndicatorUI);

}
