#pragma once

#include "engine/ui/Element.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace engine {

class DrawList;

// The side on which the canvas measures as in its reference, 720 x 1280.
ENGINE_ENUM(ECanvasMatch, std::uint8_t, "engine.ECanvasMatch", Width, Height);

// A layer of the UI. An outermost canvas covers the screen and scales what is in it; one within another only has a
// sorting order of its own.
class Canvas : public Element
{
public:
    // Canvases with a higher order are drawn later and touched first, equal ones in scene order. One within another has
    // the order of that until it is set.
    std::int32_t SortingOrder() const;
    void SetSortingOrder(std::int32_t order) { m_sortingOrder = order; }

    bool IsOutermost() const { return Around() == nullptr; }
    void SetMatch(ECanvasMatch match);

    // The topmost object that takes touches there; null when there is none.
    static SceneObject* FindAt(Vector2 position);
    // The outermost canvas that is drawn last; null when there is none.
    static Canvas* Topmost();
    // All that are enabled, the hindmost first; for Frame.
    static void DrawAll(DrawList& list);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    ENGINE_DESCRIBES_PRIVATE(Canvas);
    friend struct UiFrame;
    friend class LayoutRect;

    // The canvas that this one lies in.
    Canvas* Around() const;
    // Whether it is drawn apart from the canvas around it.
    bool IsLayer() const { return m_sortingOrder.has_value() || IsOutermost(); }
    void CoverScreen();
    void Draw(DrawList& list) const;

    static std::vector<Canvas*> LayersFromBehind();
    static bool IsDrawnWithParent(const SceneObject& object);
    static void DrawBelow(const SceneObject& object, DrawList& list, float alpha);
    static SceneObject* FindBelow(SceneObject& object, Vector2 position);

    std::optional<std::int32_t> m_sortingOrder;
    ECanvasMatch m_match = ECanvasMatch::Width;
};
ENGINE_RECORD(Canvas);

}
