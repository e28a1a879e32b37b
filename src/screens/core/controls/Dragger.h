#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/LayoutRect.h"
#include "engine/ui/PointerHandlers.h"

namespace Tarnwick {

// Lets the player drag a rectangle within bounds, which are shares of the size that it has when they are first needed.
class Dragger : public engine::Component, public engine::IDragHandler
{
public:
    // Of the anchored position.
    float MinX() { return Bound(m_minX, m_minXRatio, engine::EAxis::Horizontal); }
    float MaxX() { return Bound(m_maxX, m_maxXRatio, engine::EAxis::Horizontal); }
    float MinY() { return Bound(m_minY, m_minYRatio, engine::EAxis::Vertical); }
    float MaxY() { return Bound(m_maxY, m_maxYRatio, engine::EAxis::Vertical); }

    void OnDrag(const engine::PointerTouch& touch) override;

private:
    ENGINE_DESCRIBES_PRIVATE(Dragger);

    float Bound(float& cached, float ratio, engine::EAxis axis) const;

    engine::Ref<engine::LayoutRect> m_rect;
    bool m_canDragVertical = false;
    bool m_canDragHorizontal = false;
    float m_minXRatio = 0, m_maxXRatio = 0, m_minYRatio = 0, m_maxYRatio = 0;
    float m_minX = 0, m_maxX = 0, m_minY = 0, m_maxY = 0; // 0: still to be computed
};
ENGINE_RECORD(Dragger);

}
