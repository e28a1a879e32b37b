#pragma once

#include "engine/render/IRenderer.h"

#include <memory>

struct SDL_Window;

namespace engine {

// Draws with the graphics card where there is one, else with the processor. Every frame becomes a picture first, which
// is then stretched over the window: so it can be less sharp than the window, as the device was asked, and captured.
class QuadRenderer final : public IRenderer
{
public:
    explicit QuadRenderer(std::shared_ptr<SDL_Window> window);
    // Without a window, for Capture alone: pictures of this size.
    explicit QuadRenderer(Vector2Int size);
    ~QuadRenderer() override;

    bool IsDrawing() const override { return true; }
    void Draw(const DrawList& list) override;
    Picture Capture() const override;

private:
    class Canvas;
    std::unique_ptr<Canvas> m_canvas;
};

}
