/*
 * Derives a rectangle's size and local position from its anchors, pivot, anchored position and
 * size delta, all measured against the parent's rectangle. The setters change these inputs and
 * call Place, which marks the layout and places the children when the size has changed, so a
 * change runs down the tree only as far as sizes change. A rectangle that Fill has set ignores its
 * anchors until its parent changes.
 */
#include "engine/ui/LayoutRect.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"

#include <algorithm>

namespace engine {

namespace {

Vector2 Multiply(Vector2 a, Vector2 b)
{
    return {a.x * b.x, a.y * b.y};
}

Vector2 Flat(Vector3 vector)
{
    return {vector.x, vector.y};
}

Rect BoundsOf(const std::array<Vector3, 4>& corners)
{
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector3::x);
    const auto [lowest, highest] = std::ranges::minmax(corners, {}, &Vector3::y);
    return {left.x, lowest.y, right.x - left.x, highest.y - lowest.y};
}

}

Vector2 AlignmentShare(EAlignment alignment)
{
    // Relies on the order of the enumerators, three to a row from the top left. Bottom is 7: 7 % 3
    // = 1 gives 0.5 across, and 7 / 3 = 2 gives a height of 0.
    const auto index = static_cast<int>(alignment);
    return {static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
}

ENGINE_DESCRIBE(LayoutRect, "engine.LayoutRect")
{
    record.Base<Transform>();
    ENGINE_MEMBER_AS(m_anchorMin, "anchorMin");
    ENGINE_MEMBER_AS(m_anchorMax, "anchorMax");
    ENGINE_MEMBER_AS(m_pivot, "pivot");
    ENGINE_MEMBER_AS(m_anchoredPosition, "anchoredPosition");
    ENGINE_MEMBER_AS(m_sizeDelta, "sizeDelta");
}

LayoutRect* LayoutRect::Of(const SceneObject& object)
{
    return dynamic_cast<LayoutRect*>(&object.GetTransform());
}

const UiParts& LayoutRect::PartsOf(const SceneObject& object)
{
    // One shared empty set, so that callers can look up a part without first asking whether the
    // object has a rectangle.
    static constexpr UiParts None;
    const LayoutRect* rect = Of(object);
    return rect != nullptr ? rect->m_parts : None;
}

Rect LayoutRect::Rect() const
{
    return {-m_pivot.x * m_size.x, -m_pivot.y * m_size.y, m_size.x, m_size.y};
}

std::array<Vector3, 4> LayoutRect::WorldCorners() const
{
    const engine::Rect rect = Rect();
    return {PointToWorld({rect.x, rect.y, 0}), PointToWorld({rect.x, rect.YMax(), 0}),
            PointToWorld({rect.XMax(), rect.YMax(), 0}), PointToWorld({rect.XMax(), rect.y, 0})};
}

bool LayoutRect::Contains(Vector2 worldPoint) const
{
    // A rectangle scaled to nothing on an axis covers no point, and its transform has no inverse
    // to bring the point into local space.
    const Vector3 scale = Scale();
    if (scale.x == 0 || scale.y == 0)
        return false;
    return Rect().Contains(Flat(PointToLocal({worldPoint.x, worldPoint.y, Position().z})));
}

Rect LayoutRect::WorldBounds() const
{
    return BoundsOf(WorldCorners());
}

Rect LayoutRect::BoundsIn(const Transform& space) const
{
    // All four corners are converted, since under rotation any of them can become the outermost.
    std::array<Vector3, 4> corners = WorldCorners();
    for (Vector3& corner : corners)
        corner = space.PointToLocal(corner);
    return BoundsOf(corners);
}

void LayoutRect::SetAnchors(Vector2 min, Vector2 max)
{
    m_anchorMin = min;
    m_anchorMax = max;
    Place();
}

void LayoutRect::SetPivot(Vector2 pivot)
{
    m_pivot = pivot;
    Place();
    // Place reaches the children only when the size changes, but a new pivot also shifts the
    // origin from which their anchors are measured.
    PlaceChildren();
}

void LayoutRect::SetAnchoredPosition(Vector2 position)
{
    m_anchoredPosition = position;
    Place();
}

void LayoutRect::SetSizeDelta(Vector2 sizeDelta)
{
    m_sizeDelta = sizeDelta;
    Place();
}

void LayoutRect::SetSize(Vector2 size)
{
    // The stretch between the anchors stays, so the delta takes the whole difference. With a
    // stretch of 200 and a delta of -20 the size is 180; asking for 150 makes the delta -50.
    SetSizeDelta(m_sizeDelta + size - m_size);
}

void LayoutRect::SetSizeAlong(EAxis axis, float size)
{
    Vector2 whole = m_size;
    Along(whole, axis) = size;
    SetSize(whole);
}

void LayoutRect::SetInset(EEdge edge, float inset, float size)
{
    const EAxis axis = edge == EEdge::Left || edge == EEdge::Right ? EAxis::Horizontal : EAxis::Vertical;
    const bool isFarEdge = edge == EEdge::Right || edge == EEdge::Top;
    const float pivot = Along(m_pivot, axis);
    // Both anchors go to the edge, and the pivot is set back from it. For the right edge with
    // inset 10, size 100 and pivot 0.5 the position is -10 - 50 = -60, which leaves the right side
    // 10 inside the parent. The other axis keeps its values.
    Along(m_anchorMin, axis) = Along(m_anchorMax, axis) = isFarEdge ? 1.0f : 0.0f;
    Along(m_sizeDelta, axis) = size;
    Along(m_anchoredPosition, axis) = isFarEdge ? -inset - size * (1 - pivot) : inset + size * pivot;
    Place();
}

void LayoutRect::AlignAlong(EAxis axis, float share, float size)
{
    Along(m_anchorMin, axis) = Along(m_anchorMax, axis) = Along(m_pivot, axis) = share;
    Along(m_sizeDelta, axis) = size;
    Place();
    // Needed for the pivot that changed above, as in SetPivot.
    PlaceChildren();
}

void LayoutRect::StretchOverParent()
{
    m_anchorMin = {0, 0};
    m_anchorMax = {1, 1};
    m_anchoredPosition = m_sizeDelta = {0, 0};
    Place();
}

void LayoutRect::OnParentChanged()
{
    // Has to be cleared first, as Place does nothing while it is set. A canvas on the object is
    // asked last and may cover the screen again.
    m_isScreen = false;
    Place();
    if (m_parts.canvas != nullptr)
        m_parts.canvas->CoverScreen();
}

void LayoutRect::OnChildrenChanged()
{
    Layout::Mark(*this);
}

void LayoutRect::OnPositionSet()
{
    // The reverse of the sum in Place, so that the next Place keeps a position that was set
    // directly.
    m_anchoredPosition = Flat(LocalPosition()) - AnchorPoint();
}

Rect LayoutRect::ParentArea() const
{
    const auto* parent = dynamic_cast<const LayoutRect*>(Parent());
    return parent != nullptr ? parent->Rect() : engine::Rect();
}

Vector2 LayoutRect::AnchorPoint() const
{
    const engine::Rect area = ParentArea();
    // Anchors at 0.2 and 0.6 with a pivot of 0.5 give a share of 0.4; in an area from -100 to 100
    // that is -20.
    const Vector2 share = m_anchorMin + Multiply(m_anchorMax - m_anchorMin, m_pivot);
    return {area.x + area.width * share.x, area.y + area.height * share.y};
}

void LayoutRect::Place()
{
    if (m_isScreen)
        return;
    const Vector2 position = AnchorPoint() + m_anchoredPosition;
    // The position is compared on its own, as it can change while the size stays. The depth is
    // kept.
    const Vector3 former = LocalPosition();
    if (position.x != former.x || position.y != former.y)
        PlaceLocally({position.x, position.y, former.z});

    const engine::Rect area = ParentArea();
    const Vector2 size = Multiply(m_anchorMax - m_anchorMin, {area.width, area.height}) + m_sizeDelta;
    if (size.x == m_size.x && size.y == m_size.y)
        return;
    // Stored before the children are placed, because they read it through ParentArea.
    m_size = size;
    PlaceChildren();
    Layout::Mark(*this);
}

void LayoutRect::PlaceChildren()
{
    for (std::size_t index = 0; index < Object().ChildCount(); ++index) {
        // A child without a rectangle is passed over together with all below it.
        if (LayoutRect* child = Of(Object().Child(index)))
            child->Place();
    }
}

void LayoutRect::Fill(Vector2 size, Vector3 worldPosition, float scale)
{
    m_isScreen = true;
    m_pivot = {0.5f, 0.5f};
    SetPosition(worldPosition);
    SetScale({scale, scale, scale});
    if (size.x == m_size.x && size.y == m_size.y)
        return;
    m_size = size;
    PlaceChildren();
    Layout::Mark(*this);
}

}
