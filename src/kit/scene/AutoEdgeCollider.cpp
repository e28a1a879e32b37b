/*
 * Gives the polygon collider new points, taken from the anchored positions of the layout
 * rectangles, when UpdateColliderPoints is called.
 */
#include "kit/scene/AutoEdgeCollider.h"

#include "engine/physics2d/Collider2D.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"

ENGINE_DESCRIBE(AutoEdgeCollider, "AutoEdgeCollider")
{
    record.Base<engine::Component>();
    record.AddOperation<&AutoEdgeCollider::UpdateColliderPoints>("UpdateColliderPoints");
}

void AutoEdgeCollider::UpdateColliderPoints()
{
    auto* collider = GetComponent<engine::PolygonCollider2D>();
    if (collider == nullptr)
        return;
    std::vector<engine::Vector2> points;
    // The rectangles' order is that of the corners. An inactive one still adds a point, so later
    // corners keep their index.
    for (const engine::LayoutRect* rect : Object().GetComponentsInChildren<engine::LayoutRect>(engine::ESearch::All))
        points.push_back(rect->Object().IsActive() ? rect->AnchoredPosition() : engine::Vector2());
    collider->SetPoints(std::move(points));
}
