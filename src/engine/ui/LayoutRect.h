#pragma once

#include "engine/scene/Transform.h"

#include <array>
#include <cstdint>

namespace engine {

class Canvas;
class ClipArea;
class Graphic;
class LayoutGroup;
class LayoutOptions;
class OpacityGroup;
class SizeFitter;

ENGINE_ENUM(EAxis, std::uint8_t, "engine.EAxis", Horizontal, Vertical);
ENGINE_ENUM(EEdge, std::uint8_t, "engine.EEdge", Left, Right, Top, Bottom);
ENGINE_ENUM(EAlignment, std::uint8_t, "engine.EAlignment", TopLeft, Top, TopRight, Left, Center, Right, BottomLeft,
            Bottom, BottomRight);

inline float& Along(Vector2& vector, EAxis axis)
{
    return axis == EAxis::Horizontal ? vector.x : vector.y;
}
inline float Along(const Vector2& vector, EAxis axis)
{
    return axis == EAxis::Horizontal ? vector.x : vector.y;
}
// The share of free room that an alignment leaves to the left and below.
Vector2 AlignmentShare(EAlignment alignment);

// The enabled UI components on an object, null where there is none, so that layout, drawing and hit tests need not
// search.
struct UiParts
{
    Canvas* canvas = nullptr;
    OpacityGroup* opacity = nullptr;
    Graphic* graphic = nullptr;
    ClipArea* clip = nullptr;
    LayoutGroup* group = nullptr;
    SizeFitter* fitter = nullptr;
    LayoutOptions* options = nullptr;
};

// The transform of a UI object: a rectangle tied to that of its parent. Its position in the world is the pivot's.
//
// Anchors are points of the parent from (0, 0) bottom left to (1, 1) top right. Where both are equal the rectangle has
// a size of its own; where they differ it stretches with the parent.
class LayoutRect : public Transform
{
public:
    // Null for an object outside the UI.
    static LayoutRect* Of(const SceneObject& object);
    // All null for such an object.
    static const UiParts& PartsOf(const SceneObject& object);

    Vector2 AnchorMin() const { return m_anchorMin; }
    Vector2 AnchorMax() const { return m_anchorMax; }
    Vector2 Pivot() const { return m_pivot; }
    // From the anchors to the pivot.
    Vector2 AnchoredPosition() const { return m_anchoredPosition; }
    // What the size exceeds the distance of the anchors.
    Vector2 SizeDelta() const { return m_sizeDelta; }
    Vector2 Size() const { return m_size; }
    // In the object's own space, where the pivot is the origin; scale does not count.
    engine::Rect Rect() const;
    // Bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> WorldCorners() const;
    bool Contains(Vector2 worldPoint) const;
    // The smallest rectangle around this one on the screen, or in the space of another object.
    engine::Rect WorldBounds() const;
    engine::Rect BoundsIn(const Transform& space) const;

    void SetAnchors(Vector2 min, Vector2 max);
    void SetPivot(Vector2 pivot);
    void SetAnchoredPosition(Vector2 position);
    void SetSizeDelta(Vector2 sizeDelta);
    // Keeps the anchors.
    void SetSize(Vector2 size);
    void SetSizeAlong(EAxis axis, float size);
    // Ties the rectangle to one edge of the parent.
    void SetInset(EEdge edge, float inset, float size);
    // Lays the point at a share of its own extent on the same point of the parent; the anchored position moves it from
    // there.
    void AlignAlong(EAxis axis, float share, float size);
    // Covers the parent and follows its size.
    void StretchOverParent();

    UiParts& Parts() { return m_parts; }

protected:
    void OnParentChanged() override;
    void OnChildrenChanged() override;
    void OnPositionSet() override;

private:
    friend class Canvas;
    friend class Layout;
    ENGINE_DESCRIBES_PRIVATE(LayoutRect);

    // Where the anchors are in the parent's space, by the share of the pivot between them.
    Vector2 AnchorPoint() const;
    engine::Rect ParentArea() const;
    // Computes size and position, then those of the children that depend on them.
    void Place();
    void PlaceChildren();
    // By the canvas: this size, whatever the anchors say.
    void Fill(Vector2 size, Vector3 worldPosition, float scale);

    Vector2 m_anchorMin{0.5f, 0.5f};
    Vector2 m_anchorMax{0.5f, 0.5f};
    Vector2 m_pivot{0.5f, 0.5f};
    Vector2 m_anchoredPosition;
    Vector2 m_sizeDelta{100, 100};
    Vector2 m_size;
    UiParts m_parts;
    bool m_isScreen = false; // the root canvas gives size and position
    bool m_awaitsLayout = false;
};
ENGINE_RECORD(LayoutRect);

}
