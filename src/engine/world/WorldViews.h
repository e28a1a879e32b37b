#pragma once

#include "engine/world/View.h"

#include <list>

namespace engine {

class Camera;
class DrawList;
class Renderer;
class SceneObject;

// Knows the enabled renderers and makes the views of a frame from them, for Frame and the UI's drawing.
class WorldViews
{
public:
    using Entry = std::list<Renderer*>::iterator;
    static Entry Add(Renderer& renderer);
    static void Remove(Entry entry);

    // Before SeenBy and DrawInUi, with no change of the scene in between: finds out which renderers belong to the UI.
    // These are those below a canvas, unless a camera stands between: what hangs on a camera is in its world.
    static void BeginFrame();
    static View SeenBy(const Camera& camera);
    // What the renderers of this one object show, if it belongs to the UI.
    static void DrawInUi(const SceneObject& object, DrawList& list, float opacity);
};

}
