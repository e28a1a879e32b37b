#include "engine/render/QuadRenderer.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/render/DrawnAreas.h"
#include "engine/render/Screen.h"
#include "engine/render/gl/GlContext.h"
#include "engine/render/gl/QuadPainter.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <list>

namespace engine {

struct QuadRenderer::Graphics
{
    explicit Graphics(SDL_Window* window = nullptr) : context(GlContext::Create(window)) {}
    ~Graphics() { context->MakeCurrent(); }

    // Leaves the picture bound for reading.
    void PaintIntoTarget(const DrawList& list, Vector2Int size, Vector2 screen, float worldScale, bool isSmooth,
                         std::span<const Rect> areas)
    {
        const GlTarget& target = TargetFor(size, isSmooth);
        painter.Paint(list, {target.Framebuffer(), size, screen, isSmooth, worldScale}, areas);
        target.Resolve();
    }

    std::unique_ptr<GlContext> context;
    bool hasCard = !GlContext::IsSoftware();
    QuadPainter painter;

private:
    // Its memory takes longer to get than a frame to draw, so two are kept, for pictures in both shapes.
    const GlTarget& TargetFor(Vector2Int size, bool isSmooth)
    {
        const auto fitting =
            std::ranges::find_if(m_targets, [=](const auto& target) { return target.Fits(size, isSmooth); });
        if (fitting != m_targets.end())
            return *fitting;
        if (m_targets.size() == 2)
            m_targets.pop_front();
        return m_targets.emplace_back(size, isSmooth);
    }

    std::list<GlTarget> m_targets;
};

QuadRenderer::QuadRenderer(std::shared_ptr<SDL_Window> window)
    : m_window(std::move(window)), m_graphics(std::make_unique<Graphics>(m_window.get()))
{
}

QuadRenderer::QuadRenderer(Vector2Int size) : m_size(size) {}

QuadRenderer::~QuadRenderer() = default;

// One for all pictures, made by the first: that takes 0.5 s, and bringing the atlases there as long again.
QuadRenderer::Graphics& QuadRenderer::WithoutWindow()
{
    static Global<Graphics> graphics;
    return *graphics;
}

void QuadRenderer::Draw(const DrawList& list)
{
    if (m_window)
        FollowDevice();
    const bool isKept = m_isShown && m_screen == Screen::Size();
    m_screen = Screen::Size();
    const std::vector<Rect> areas = isKept ? ChangedAreas(*m_list, list, m_screen) : std::vector{WholeScreen()};
    if (areas.empty())
        return;
    m_list = list;
    if (m_window)
        Show(areas);
}

// The width is asked for a phone that stands upright: it counts for the shorter side.
float QuadRenderer::WorldScale(Vector2Int size, int pictureWidth)
{
    constexpr float LeastGain = 0.8f; // stretching the picture costs time too
    const float scale = static_cast<float>(pictureWidth) / static_cast<float>(std::min(size.x, size.y));
    return scale > 0 && scale < LeastGain ? scale : 1;
}

void QuadRenderer::FollowDevice()
{
    m_graphics->context->MakeCurrent();
    const DeviceRequests& requests = Device::Requests();
    if (requests.verticalSync != m_isVerticalSync) {
        m_isVerticalSync = requests.verticalSync;
        SDL_GL_SetSwapInterval(requests.verticalSync ? 1 : 0); // not every driver can
    }
    Vector2Int size;
    SDL_GL_GetDrawableSize(m_window.get(), &size.x, &size.y);
    size = {std::max(size.x, 1), std::max(size.y, 1)};
    const float worldScale = WorldScale(size, requests.pictureWidth);
    if (size != m_size || worldScale != m_worldScale)
        Invalidate();
    m_size = size;
    m_worldScale = worldScale;
}

// Without a card, smooth edges would treble the time of a frame, and a copy into the window add a quarter. There the
// window's own buffer keeps the last frame, since Mesa copies from it.
void QuadRenderer::Show(std::span<const Rect> areas)
{
    Graphics& graphics = *m_graphics;
    if (!graphics.hasCard) {
        graphics.painter.Paint(*m_list, {0, m_size, m_screen, false, m_worldScale}, areas);
    } else {
        graphics.PaintIntoTarget(*m_list, m_size, m_screen, m_worldScale, true, areas);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, m_size.x, m_size.y, 0, 0, m_size.x, m_size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    SDL_GL_SwapWindow(m_window.get());
    m_isShown = true;
    ++m_framesShown;
}

Picture QuadRenderer::Capture() const
{
    if (!m_list)
        throw Error("Nothing was drawn yet");
    Graphics& graphics = m_graphics ? *m_graphics : WithoutWindow();
    graphics.context->MakeCurrent();
    graphics.PaintIntoTarget(*m_list, m_size, m_screen, m_worldScale, true, std::array{WholeScreen()});

    const std::ptrdiff_t rowLength = std::ptrdiff_t{m_size.x} * 4;
    Picture picture{m_size.x, m_size.y, std::vector<std::uint8_t>(static_cast<std::size_t>(rowLength * m_size.y))};
    glReadPixels(0, 0, m_size.x, m_size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    if (const GLenum error = glGetError(); error != GL_NO_ERROR)
        GlContext::Fail("error " + std::to_string(error));
    const auto row = [&](std::int32_t number) { return picture.pixels.begin() + number * rowLength; };
    for (std::int32_t top = 0; top < m_size.y / 2; ++top) // it came from the bottom up
        std::swap_ranges(row(top), row(top + 1), row(m_size.y - 1 - top));
    return picture;
}

}
