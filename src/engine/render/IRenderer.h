#pragma once

#include "engine/render/DrawList.h"

#include <memory>

namespace engine {

// Puts frames on a screen or into a picture. Layout, hit tests and text measures never ask it.
class IRenderer
{
public:
    virtual ~IRenderer() = default;

    // False when nobody sees the frames: then no lists are made.
    virtual bool IsDrawing() const = 0;
    // A whole frame, shown when the call returns.
    virtual void Draw(const DrawList& list) = 0;
    // What was shown is lost, as when the window was covered: the next frame is drawn even if it is the same.
    virtual void Invalidate() {}
    // The last frame, in the resolution that it has on the screen. Throws Error when there is none.
    virtual Picture Capture() const = 0;

    // An empty one, which draws nothing, until another is set.
    static IRenderer& Instance();
    static void SetInstance(std::unique_ptr<IRenderer> renderer);
};

}
