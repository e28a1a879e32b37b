/*
 * Keeps the enabled renderers and decides where each is drawn. Add and Remove maintain the list as
 * renderers are switched on and off; BeginFrame splits it into world and UI. SeenBy then draws the
 * world part for one camera, and DrawInUi those of one object. BeginFrame must come first in a
 * frame, and as the parts hold plain pointers, the renderers in them must live until the drawing
 * is done.
 */
#include "engine/world/WorldViews.h"

#include "engine/Device.h"
#include "engine/Global.h"
#include "engine/render/DrawList.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/Renderer.h"
#include "engine/world/ViewBuilder.h"

#include <map>

namespace engine {

namespace {

struct State
{
    std::list<Renderer*> enabled; // in the order of enabling, so that what has no depth never changes places
    std::list<Renderer*> spare;   // entries to use again: pooled objects come and go without allocating
    // Of the present frame.
    std::vector<Renderer*> inWorld;
    std::multimap<const SceneObject*, Renderer*> inUi;
};

Global<State> s_state;

bool BelongsToUi(const SceneObject& object, const RecordType& plainTransform)
{
    const SceneObject* canvas = &object;
    // Comparing the class first spares a crowd thousands of casts.
    while (canvas != nullptr &&
           (&canvas->GetTransform().Type() == &plainTransform || LayoutRect::PartsOf(*canvas).canvas == nullptr))
        canvas = canvas->Parent();
    if (canvas == nullptr)
        return false;
    // A camera between the canvas and the object makes it part of the world again: canvas, camera,
    // object is world; camera, canvas, object is UI.
    const Camera* camera = object.GetComponentInParent<Camera>();
    return camera == nullptr || !camera->Object().IsBelow(*canvas);
}

}

WorldViews::Entry WorldViews::Add(Renderer& renderer)
{
    if (s_state->spare.empty())
        s_state->spare.emplace_back();
    const Entry entry = s_state->spare.begin();
    *entry = &renderer;
    // Splicing moves the node itself, so the entry stays valid while it changes lists, and the end
    // keeps the order of enabling.
    s_state->enabled.splice(s_state->enabled.end(), s_state->spare, entry);
    return entry;
}

void WorldViews::Remove(Entry entry)
{
    // The old pointer stays in the spare entry; Add overwrites it before the entry counts as
    // enabled again.
    s_state->spare.splice(s_state->spare.end(), s_state->enabled, entry);
}

void WorldViews::BeginFrame()
{
    State& state = *s_state;
    state.inWorld.clear();
    state.inUi.clear();
    const RecordType& plainTransform = RecordOf<Transform>();
    for (Renderer* renderer : state.enabled) {
        if (BelongsToUi(renderer->Object(), plainTransform))
            state.inUi.emplace(&renderer->Object(), renderer);
        else
            state.inWorld.push_back(renderer);
    }
}

View WorldViews::SeenBy(const Camera& camera)
{
    const Transform& transform = camera.GetTransform();
    const bool isOnScreen = !camera.Target();
    View view;
    // The camera's own scale is left out, as it would distort depths and the test of what is in
    // sight.
    view.lens = {Placement::Of(transform.Position(), transform.Rotation(), Vector3::One()), camera.HalfView(),
                 camera.Near(), camera.Far()};
    if (isOnScreen)
        view.background = camera.Background();
    view.lighting = Light::Present();
    // Made after the lens is set, which its constructor reads. A camera with a target gets neither
    // shadows nor background.
    ViewBuilder builder(view, isOnScreen && Device::Requests().shadows);
    for (Renderer* renderer : s_state->inWorld)
        renderer->Draw(builder);
    return view;
}

void WorldViews::DrawInUi(const SceneObject& object, DrawList& list, float opacity)
{
    const auto [first, end] = s_state->inUi.equal_range(&object);
    // Leaves before FlatView is asked for, so an object without renderers does not touch the list.
    if (first == end)
        return;
    View& view = list.FlatView();
    view.lighting = Light::Present();
    ViewBuilder builder(view, false, opacity);
    for (auto entry = first; entry != end; ++entry)
        entry->second->Draw(builder);
}

}
