/*
 * Keeps the one renderer of the program and puts one that draws nothing in its place as long as
 * none is set, so Instance has an object to return from the start.
 */
#include "engine/render/IRenderer.h"

#include "engine/Error.h"
#include "engine/Global.h"

namespace engine {

namespace {

class EmptyRenderer final : public IRenderer
{
public:
    bool IsDrawing() const override { return false; }
    void Draw(const DrawList&) override {}
    Picture Capture() const override { throw Error("Nothing was drawn: there is no renderer"); }
};

struct RendererState
{
    std::unique_ptr<IRenderer> renderer = std::make_unique<EmptyRenderer>();
};

Global<RendererState> s_renderer;

}

IRenderer& IRenderer::Instance()
{
    return *s_renderer->renderer;
}

void IRenderer::SetInstance(std::unique_ptr<IRenderer> renderer)
{
    // Setting null brings the empty one back.
    s_renderer->renderer = renderer ? std::move(renderer) : std::make_unique<EmptyRenderer>();
}

}
