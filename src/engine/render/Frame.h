#pragma once

namespace engine {

// The drawing phase of the main loop: settles the layout, lists what the main camera sees and the canvases on top of
// it, and hands that to the renderer.
class Frame
{
public:
    // Cameras and canvases call it when they are enabled; from the first call on, every frame is drawn.
    static void Start();
};

}
