/*
 * Collects the objects whose layout is out of date and rebuilds them together. Mark() climbs to
 * the outermost object affected and puts it on a shared list; RebuildMarked() empties that list,
 * and Settle() alternates it with the listeners of Settling until nothing is marked. A rebuild
 * handles the widths completely before the heights, and on each axis fits sizes from the inside
 * out, then arranges from the outside in.
 */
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

// Shared by all layouts. The marked objects are held by references that can turn null before their
// turn comes; beingRebuilt is the root of the innermost rebuild under way, or null.
struct State
{
    std::vector<Ref<LayoutRect>> marked;
    const LayoutRect* beingRebuilt = nullptr;
    Event<> settling;
};

Global<State> s_layout;

std::optional<EAlignment> PlaceOf(const UiParts& parts)
{
    return parts.options != nullptr ? parts.options->At() : std::nullopt;
}

bool HasLayout(LayoutRect& rect)
{
    return rect.Parts().group != nullptr || rect.Parts().fitter != nullptr || PlaceOf(rect.Parts());
}

// Nothing around it depends on what is in it.
bool IsSelfContained(LayoutRect& rect)
{
    return PlaceOf(rect.Parts()) ||
           (Layout::GivenSize(rect, EAxis::Horizontal) && Layout::GivenSize(rect, EAxis::Vertical));
}

// The outermost object whose arrangement depends on this one; null when there is none.
LayoutRect* FindRoot(LayoutRect& rect)
{
    // Climbs while the direct parent has a group, and stops at a group whose own size does not
    // follow from its contents. A label in a column in a row yields the row, but the column if
    // that has both sizes given. The object itself is not tested for this: its own wishes may be
    // what changed, and those concern its parent.
    LayoutRect* root = &rect;
    for (SceneObject* object = rect.Object().Parent(); object != nullptr; object = object->Parent()) {
        LayoutRect* parent = LayoutRect::Of(*object);
        if (parent == nullptr || parent->Parts().group == nullptr)
            break;
        root = parent;
        if (IsSelfContained(*root))
            break;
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
    // The children are done by now, so the fitter measures their new sizes.
    if (SizeFitter* fitter = LayoutRect::PartsOf(object).fitter)
        fitter->Fit(axis);
}

// Contents make it no wider than its parent: texts wrap or shrink there.
void PlaceAt(LayoutRect& rect, EAlignment place, EAxis axis)
{
    float size = Layout::PreferredSize(rect, axis);
    const auto* parent = dynamic_cast<const LayoutRect*>(rect.Parent());
    // With a parent 300 wide, a wish of 500 becomes 300, while a given width of 500 stays. A
    // parent without width sets no limit, or the object would shrink to nothing.
    if (axis == EAxis::Horizontal && !Layout::GivenSize(rect, axis) && parent != nullptr && parent->Size().x > 0)
        size = std::min(size, parent->Size().x);
    rect.AlignAlong(axis, Along(AlignmentShare(place), axis), size);
}

void Arrange(const SceneObject& object, EAxis axis)
{
    // The object's own size has to be final before its group divides it among the children, and
    // theirs before they arrange what is in them.
    if (const std::optional<EAlignment> place = PlaceOf(LayoutRect::PartsOf(object)))
        PlaceAt(*LayoutRect::Of(object), *place, axis);
    if (LayoutGroup* group = LayoutRect::PartsOf(object).group)
        group->Arrange(axis);
    ForEachActiveChild(object, [axis](const SceneObject& child) { Arrange(child, axis); });
}

}

void Layout::RebuildNow(LayoutRect& rect)
{
    // Remembers the outer rebuild, so that a nested one hands back to it, also when an exception
    // leaves the function.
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
    // Placing objects changes their sizes, which must not mark again what the running rebuild
    // reaches anyway.
    if (state.beingRebuilt != nullptr && rect.Object().IsBelow(state.beingRebuilt->Object()))
        return;
    LayoutRect* root = FindRoot(rect);
    // The flag keeps a root from being listed twice; it is set exactly when the root is added.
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
    // Taking the list first lets marks made during the rebuilds collect for the next pass. What is
    // left after the last pass stays marked for the next call.
    for (int pass = 0; pass < MostPasses && !s_layout->marked.empty(); ++pass) {
        std::vector<Ref<LayoutRect>> marked = std::exchange(s_layout->marked, {});
        std::erase_if(marked, [](const Ref<LayoutRect>& rect) { return !rect; });
        std::vector<LayoutRect*> roots;
        for (const Ref<LayoutRect>& rect : marked) {
            // Inactive objects are passed over, but lose their flag below like the others, so that
            // they can be marked again.
            if (rect->Object().IsActiveInHierarchy() && !IsCovered(*rect))
                roots.push_back(rect.Get());
        }
        // Not earlier, because IsCovered() reads the flags of all the waiting objects; not later,
        // because a rebuild may mark one of them anew.
        for (const Ref<LayoutRect>& rect : marked)
            rect->m_awaitsLayout = false;
        for (LayoutRect* root : roots) {
            // One layout that fails is logged and does not hold up the others.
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
        // Raised at least once, even if nothing was marked, and at most eight times in one call.
        // Listeners may mark objects, which the next round rebuilds.
        s_layout->settling.RaiseForEach([] { Log::CurrentException("The layout"); });
    } while (!s_layout->marked.empty() && ++pass < MostPasses);
}

Event<>& Layout::Settling()
{
    return s_layout->settling;
}

std::optional<float> Layout::GivenSize(LayoutRect& rect, EAxis axis)
{
    const LayoutOptions* options = rect.Parts().options;
    // A negative size leaves the matter to the contents; 0 is a size like any other.
    const float size = options != nullptr ? Along(options->Preferred(), axis) : -1;
    return size >= 0 ? std::optional(size) : std::nullopt;
}

float Layout::PreferredSize(LayoutRect& rect, EAxis axis)
{
    if (const std::optional<float> given = GivenSize(rect, axis))
        return *given;
    const UiParts& parts = rect.Parts();
    const float ofGroup = parts.group != nullptr ? parts.group->PreferredSize(axis) : 0;
    const float ofGraphic = parts.graphic != nullptr ? parts.graphic->PreferredSize(axis) : 0;
    // The larger need wins: a graphic of 40 with a group of 100 gives 100, and an object with
    // neither wants 0. Groups ask their children through this same function, so the question
    // travels down the tree.
    return std::max(ofGroup, ofGraphic);
}

}
