#pragma once

#include "engine/scene/Component.h"

// Shapes the polygon collider of its object after the rectangles on and below it, a corner for each.
class AutoEdgeCollider : public engine::Component
{
public:
    // A rectangle that is switched off keeps its corner, at (0, 0).
    void UpdateColliderPoints();
};
ENGINE_RECORD(AutoEdgeCollider);
