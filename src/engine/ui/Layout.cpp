#include "engine/ui/Layout.h"

#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LayoutOptions.h"
#include "engine/ui/SizeFitter.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {

// Objects that size each other in a circle go on in the next frame.
constexpr int MostPasses = 8;

struct State
{
    std::vector<Ref<LayoutRect>> marked;
    const LayoutRect* beingRebuilt = nullptr;
    Event<> settling;
};

Global<State> s_layout;

bool HasLayout(LayoutRect& rect)
{
    return rect.Parts().group != nullptr || rect.Parts().fitter != nullptr;
}

// The outermost object whose arrangement depends on this one; null when there is none.
LayoutRect* FindRoot(LayoutRect& rect)
{
    LayoutRect* root = &rect;
    for (SceneObject* object = rect.Object().Parent(); object != nullptr; object = object->Parent()) {
        LayoutRect* parent = LayoutRect::Of(*object);
        if (parent == nullptr || parent->Parts().group == nullptr)
            break;
        root = parent;
    }
    return root != &rect || HasLayout(rect) ? root : nullptr;
}

template <class Visit>
void ForEachActiveChild(const SceneObject& object, Visit visit)
{
    for (std::size_t index = 0; index < object.ChildCount(); ++index) {
        if (const SceneObject& child = object.Child(index); child.IsActive())
            visit(child);
    }
}

// From the innermost objects outwards, because the outer ones measure them.
void Fit(const SceneObject& object, EAxis axis)
{
    ForEachActiveChild(object, [axis](const SceneObject& child) { Fit(child, axis); });
    if (SizeFitter* fitter = LayoutRect::PartsOf(object).fitter)
        fitter->Fit(axis);
}

void Arrange(const SceneObject& object, EAxis axis)
{
    if (LayoutGroup* group = LayoutRect::PartsOf(object).group)
        group->Arrange(axis);
    ForEachActiveChild(object, [axis](const SceneObject& child) { Arrange(child, axis); });
}

}

void Layout::RebuildNow(LayoutRect& rect)
{
    struct Rebuild
    {
        explicit Rebuild(const LayoutRect& rect) : outer(std::exchange(s_layout->beingRebuilt, &rect)) {}
        ~Rebuild() { s_layout->beingRebuilt = outer; }
        const LayoutRect* outer;
    };
    const Rebuild rebuild(rect);
    // Heights depend on widths: texts wrap.
    for (const EAxis axis : {EAxis::Horizontal, EAxis::Vertical}) {
        Fit(rect.Object(), axis);
        Arrange(rect.Object(), axis);
    }
}

void Layout::Mark(LayoutRect& rect)
{
    State& state = *s_layout;
    if (state.beingRebuilt != nullptr && rect.Object().IsBelow(state.beingRebuilt->Object()))
        return;
    LayoutRect* root = FindRoot(rect);
    if (root != nullptr && !std::exchange(root->m_awaitsLayout, true))
        state.marked.emplace_back(root);
}

// Within another object that waits for its layout, which includes all below.
bool Layout::IsCovered(const LayoutRect& rect)
{
    for (const SceneObject* object = rect.Object().Parent(); object != nullptr; object = object->Parent()) {
        const LayoutRect* around = LayoutRect::Of(*object);
        if (around != nullptr && around->m_awaitsLayout)
            return true;
    }
    return false;
}

void Layout::RebuildMarked()
{
    for (int pass = 0; pass < MostPasses && !s_layout->marked.empty(); ++pass) {
        std::vector<Ref<LayoutRect>> marked = std::exchange(s_layout->marked, {});
        std::erase_if(marked, [](const Ref<LayoutRect>& rect) { return !rect; });
        std::vector<LayoutRect*> roots;
        for (const Ref<LayoutRect>& rect : marked) {
            if (rect->Object().IsActiveInHierarchy() && !IsCovered(*rect))
                roots.push_back(rect.Get());
        }
        for (const Ref<LayoutRect>& rect : marked)
            rect->m_awaitsLayout = false;
        for (LayoutRect* root : roots) {
            try {
                RebuildNow(*root);
            } catch (...) {
                Log::CurrentException("The layout of " + root->Object().Name());
            }
        }
    }
}

void Layout::Settle()
{
    int pass = 0;
    do {
        RebuildMarked();
        s_layout->settling.RaiseForEach([] { Log::CurrentException("The layout"); });
    } while (!s_layout->marked.empty() && ++pass < MostPasses);
}

Event<>& Layout::Settling()
{
    return s_layout->settling;
}

float Layout::PreferredSize(LayoutRect& rect, EAxis axis)
{
    const UiParts& parts = rect.Parts();
    if (parts.options != nullptr && Along(parts.options->Preferred(), axis) >= 0)
        return Along(parts.options->Preferred(), axis);
    const float ofGroup = parts.group != nullptr ? parts.group->PreferredSize(axis) : 0;
    const float ofGraphic = parts.graphic != nullptr ? parts.graphic->PreferredSize(axis) : 0;
    return std::max(ofGroup, ofGraphic);
}

}
