/*
 * Keeps the enabled canvases, fits the outermost ones to the screen, and draws and searches them
 * as layers. LayersFromBehind gives the one order for both: DrawAll goes through it forwards,
 * FindAt backwards, so what is drawn last is touched first. Within a layer, DrawBelow and
 * FindBelow walk the same tree in opposite directions and leave out nested canvases with an order
 * of their own, which are layers themselves. A change to one walk needs its match in the other.
 */
#include "engine/ui/Canvas.h"

#include "engine/Global.h"
#include "engine/Loop.h"
#include "engine/render/DrawList.h"
#include "engine/render/Frame.h"
#include "engine/render/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InputRouter.h"
#include "engine/ui/Layout.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/world/WorldViews.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {

constexpr Vector2 Reference{720, 1280};

}

// The UI's part of each frame; begins with the first canvas.
struct UiFrame
{
    std::vector<Canvas*> canvases; // the enabled ones
    Vector2 screen = Screen::Size();

    UiFrame()
    {
        Input::Events(); // input takes its events before the controls get them
        Loop::Instance().AddPhaseStep(EPhase::WindowEvents, [this] {
            // Before the routing, so that touches are tested against rectangles that already fit
            // the new screen size.
            FollowScreen();
            InputRouter::Route();
        });
        Frame::Start();
    }

    void FollowScreen()
    {
        if (screen == Screen::Size())
            return;
        screen = Screen::Size();
        for (Canvas* canvas : canvases)
            canvas->CoverScreen();
    }
};

namespace {

Global<UiFrame> s_frame;

// Places among siblings from the root down: scene order.
std::vector<std::size_t> PathOf(const SceneObject& object, const std::vector<SceneObject*>& roots)
{
    // The third child of the second root gets {1, 2}. Paths compare place by place and a shorter
    // one comes before its extensions, so a parent {1} lies behind its child, as in drawing.
    std::vector<std::size_t> path;
    const SceneObject* step = &object;
    for (; step->Parent() != nullptr; step = step->Parent())
        path.push_back(step->SiblingIndex());
    path.push_back(static_cast<std::size_t>(std::ranges::find(roots, step) - roots.begin()));
    std::ranges::reverse(path);
    return path;
}

// Calls visit with the UI parts of the objects around, from the inside out, until it answers false.
template <class Visit>
void ForEachAround(const SceneObject& object, Visit visit)
{
    // Starts at the parent: the object's own parts are left to the caller.
    for (const SceneObject* around = object.Parent(); around != nullptr; around = around->Parent()) {
        if (!visit(LayoutRect::PartsOf(*around)))
            return;
    }
}

}

ENGINE_DESCRIBE(Canvas, "engine.Canvas")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_sortingOrder, "sortingOrder");
    ENGINE_MEMBER_AS(m_match, "match");
}

void Canvas::OnEnabled()
{
    // Before CoverScreen, which looks for canvases around this one through the parts of the
    // objects.
    TakePart(&UiParts::canvas);
    s_frame->canvases.push_back(this);
    CoverScreen();
}

void Canvas::OnDisabled()
{
    LeavePart(&UiParts::canvas);
    std::erase(s_frame->canvases, this);
}

Canvas* Canvas::Around() const
{
    Canvas* found = nullptr;
    ForEachAround(Object(), [&found](const UiParts& parts) {
        found = parts.canvas;
        return found == nullptr;
    });
    return found;
}

std::int32_t Canvas::SortingOrder() const
{
    if (m_sortingOrder)
        return *m_sortingOrder;
    // Goes outwards until a canvas has an order: one without, inside a canvas of order 5, has 5
    // too. An outermost one without gets 0.
    const Canvas* around = Around();
    return around != nullptr ? around->SortingOrder() : 0;
}

void Canvas::SetMatch(ECanvasMatch match)
{
    m_match = match;
    // A canvas that is not enabled is fitted later, by OnEnabled.
    if (IsActiveAndEnabled())
        CoverScreen();
}

void Canvas::CoverScreen()
{
    if (!IsOutermost())
        return;
    const Vector2 screen = Screen::Size();
    // On a screen of 1080 x 2400, Width gives the scale 1.5 and a canvas of 720 x 1600, Height
    // gives 1.875 and 576 x 1280. The side that is not matched varies with the screen's shape.
    const float scale = m_match == ECanvasMatch::Width ? screen.x / Reference.x : screen.y / Reference.y;
    GetRect().Fill(screen / scale, {screen.x / 2, screen.y / 2, 0}, scale);
}

std::vector<Canvas*> Canvas::LayersFromBehind()
{
    struct Layer
    {
        std::int32_t order;
        Canvas* canvas;
        std::vector<std::size_t> path = {};
    };
    std::vector<Layer> layers;
    for (Canvas* canvas : s_frame->canvases) {
        if (canvas->IsLayer())
            layers.push_back({canvas->SortingOrder(), canvas});
    }
    // This sort may mix layers of equal order; the loop below puts those right.
    std::ranges::sort(layers, {}, &Layer::order);

    // Those of one order lie as in the scene.
    const std::vector<SceneObject*> roots = SceneManager::Roots();
    for (auto first = layers.begin(); first != layers.end();) {
        const auto last =
            std::find_if(first, layers.end(), [first](const Layer& layer) { return layer.order != first->order; });
        // Paths cost a walk to the root, so they are made just for layers that share their order
        // with another.
        if (last - first > 1) {
            std::for_each(first, last, [&roots](Layer& layer) { layer.path = PathOf(layer.canvas->Object(), roots); });
            std::ranges::sort(first, last, {}, &Layer::path);
        }
        first = last;
    }

    std::vector<Canvas*> canvases;
    for (const Layer& layer : layers)
        canvases.push_back(layer.canvas);
    return canvases;
}

void Canvas::DrawAll(DrawList& list)
{
    // Checked first because LayersFromBehind goes through s_frame.
    if (!s_frame.Exists())
        return;
    for (const Canvas* canvas : LayersFromBehind())
        canvas->Draw(list);
}

void Canvas::Draw(DrawList& list) const
{
    // A layer is not reached through its parents, so their opacity is gathered here. Its own group
    // is left to DrawBelow: 0.5 around and 0.5 on the canvas give 0.25, and counting it here too
    // would give 0.125.
    float alpha = 1;
    ForEachAround(Object(), [&alpha](const UiParts& parts) {
        alpha *= parts.opacity != nullptr ? parts.opacity->Alpha() : 1;
        return true;
    });
    DrawBelow(Object(), list, alpha);
}

// Active, and no layer of its own.
bool Canvas::IsDrawnWithParent(const SceneObject& object)
{
    if (!object.IsActive())
        return false;
    const Canvas* canvas = LayoutRect::PartsOf(object).canvas;
    // A nested canvas with its own order is a layer and would otherwise be drawn twice; one
    // without is drawn like an ordinary child.
    return canvas == nullptr || !canvas->m_sortingOrder;
}

void Canvas::DrawBelow(const SceneObject& object, DrawList& list, float alpha)
{
    const UiParts parts = LayoutRect::PartsOf(object);
    if (parts.opacity != nullptr)
        alpha *= parts.opacity->Alpha();
    if (alpha <= 0)
        return;
    // Graphic first, then the children in order, so children cover their parent and later siblings
    // cover earlier ones. The clip is pushed after the object's own graphic, which it therefore
    // does not cut.
    if (parts.graphic != nullptr)
        parts.graphic->Draw(list, alpha);
    WorldViews::DrawInUi(object, list, alpha);
    if (parts.clip != nullptr)
        list.PushClip(parts.clip->GetRect().WorldBounds());
    for (std::size_t index = 0; index < object.ChildCount(); ++index) {
        if (const SceneObject& child = object.Child(index); IsDrawnWithParent(child))
            DrawBelow(child, list, alpha);
    }
    // Matches the push above; a return added between the two would leave the clip on for whatever
    // is drawn next.
    if (parts.clip != nullptr)
        list.PopClip();
}

Canvas* Canvas::Topmost()
{
    const std::vector<Canvas*> layers = LayersFromBehind();
    const auto found =
        std::find_if(layers.rbegin(), layers.rend(), [](const Canvas* canvas) { return canvas->IsOutermost(); });
    return found != layers.rend() ? *found : nullptr;
}

SceneObject* Canvas::FindAt(Vector2 position)
{
    const std::vector<Canvas*> layers = LayersFromBehind();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        bool takesTouches = true;
        // One group around the layer that refuses touches closes the whole layer, and the search
        // goes on with the layer behind.
        ForEachAround((*layer)->Object(), [&takesTouches](const UiParts& parts) {
            takesTouches = parts.opacity == nullptr || parts.opacity->TakesTouches();
            return takesTouches;
        });
        SceneObject* found = takesTouches ? FindBelow((*layer)->Object(), position) : nullptr;
        if (found != nullptr)
            return found;
    }
    return nullptr;
}

SceneObject* Canvas::FindBelow(SceneObject& object, Vector2 position)
{
    const UiParts parts = LayoutRect::PartsOf(object);
    if (parts.opacity != nullptr && !parts.opacity->TakesTouches())
        return nullptr;
    // Outside the clip the children cannot be hit, but the object's own graphic still can, just as
    // DrawBelow leaves it uncut.
    if (parts.clip == nullptr || parts.clip->GetRect().Contains(position)) {
        // Last child first, and the object itself after its children: the reverse of drawing, so
        // the first hit is the one in front.
        for (std::size_t index = object.ChildCount(); index-- > 0;) {
            SceneObject& child = object.Child(index);
            SceneObject* found = IsDrawnWithParent(child) ? FindBelow(child, position) : nullptr;
            if (found != nullptr)
                return found;
        }
    }
    const bool isHit =
        parts.graphic != nullptr && parts.graphic->TakesTouches() && parts.graphic->GetRect().Contains(position);
    return isHit ? &object : nullptr;
}

}
