#pragma once

#include "engine/render/IRenderer.h"

#include <memory>
#include <optional>

struct SDL_Window;

namespace engine {

// Draws world and UI with OpenGL ES, and no more than is seen: in a window only what differs from the last frame, and
// without one only what Capture asks for. The world may be less sharp than the window, as the device was asked; the UI
// never is.
class QuadRenderer final : public IRenderer
{
public:
    // Throws Error when there is no OpenGL.
    explicit QuadRenderer(std::shared_ptr<SDL_Window> window);
    // Without a window, for Capture alone: pictures of this size.
    explicit QuadRenderer(Vector2Int size);
    ~QuadRenderer() override;

    bool IsDrawing() const override { return true; }
    void Draw(const DrawList& list) override;
    void Invalidate() override { m_isShown = false; }
    Picture Capture() const override;

    // How many frames went to the window.
    std::int64_t FramesShown() const { return m_framesShown; }

private:
    struct Graphics;

    static Graphics& WithoutWindow();
    static float WorldScale(Vector2Int size, int pictureWidth);
    void FollowDevice();
    Rect WholeScreen() const { return {0, 0, m_screen.x, m_screen.y}; }
    void Show(std::span<const Rect> areas);

    std::shared_ptr<SDL_Window> m_window;
    std::unique_ptr<Graphics> m_graphics; // only with a window
    Vector2Int m_size;                    // in pixels
    float m_worldScale = 1;               // the share of them that the world has along each side
    std::optional<bool> m_isVerticalSync;

    std::optional<DrawList> m_list; // the last frame
    Vector2 m_screen;               // its logical size
    bool m_isShown = false;
    std::int64_t m_framesShown = 0;
};

}
