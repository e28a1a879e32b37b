#include "engine/render/QuadRenderer.h"

#include "engine/Device.h"
#include "engine/Error.h"
#include "engine/Owned.h"
#include "engine/render/GlyphAtlas.h"
#include "engine/render/Screen.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <span>
#include <unordered_map>
#include <vector>

namespace engine {

namespace {

constexpr Uint32 TextureFormat = SDL_PIXELFORMAT_ARGB8888; // the one that the processor draws fastest

using Surface = Owned<SDL_Surface, SDL_FreeSurface>;
using Renderer = Owned<SDL_Renderer, SDL_DestroyRenderer>;
using Texture = Owned<SDL_Texture, SDL_DestroyTexture>;

[[noreturn]] void Fail(const char* action)
{
    throw Error(std::string(action) + ": " + SDL_GetError());
}

// With 8 bits each; values beyond 0 to 1 are cut off.
SDL_Color ToBytes(Color color)
{
    const auto toByte = [](float share) { return static_cast<std::uint8_t>(std::lround(Clamp01(share) * 255)); };
    return {toByte(color.r), toByte(color.g), toByte(color.b), toByte(color.a)};
}

}

class QuadRenderer::Canvas
{
public:
    explicit Canvas(std::shared_ptr<SDL_Window> window)
        : m_window(std::move(window)),
          m_renderer(SDL_CreateRenderer(m_window.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE))
    {
        if (!m_renderer)
            m_renderer.reset(
                SDL_CreateRenderer(m_window.get(), -1, SDL_RENDERER_SOFTWARE | SDL_RENDERER_TARGETTEXTURE));
        SDL_RendererInfo info;
        if (SDL_GetRendererInfo(m_renderer.get(), &info) != 0)
            Fail("Cannot draw into the window");
        m_usesProcessor = (info.flags & SDL_RENDERER_SOFTWARE) != 0;
    }

    explicit Canvas(Vector2Int size)
        : m_surface(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888)),
          m_renderer(SDL_CreateSoftwareRenderer(m_surface.get())),
          m_usesProcessor(true),
          m_size(size)
    {
        if (!m_renderer)
            Fail("Cannot draw");
    }

    void Begin()
    {
        if (m_window)
            FollowDevice();
        if (!m_picture)
            m_picture = MakeTexture(SDL_TEXTUREACCESS_TARGET, m_size);
        std::erase_if(m_textures, [](const auto& entry) { return entry.second.picture.expired(); });
        m_glyphs.Tidy();
        const Vector2 screen = Screen::Size();
        m_screenHeight = screen.y;
        m_scale = {static_cast<float>(m_size.x) / screen.x, static_cast<float>(m_size.y) / screen.y};

        SDL_SetRenderTarget(m_renderer.get(), m_picture.get());
        SDL_SetRenderDrawColor(m_renderer.get(), 0, 0, 0, 255);
        SDL_RenderClear(m_renderer.get());
    }

    void End()
    {
        Flush();
        SDL_RenderSetClipRect(m_renderer.get(), nullptr);
        SDL_SetRenderTarget(m_renderer.get(), nullptr);
        if (!m_window)
            return;
        SDL_RenderCopy(m_renderer.get(), m_picture.get(), nullptr, nullptr);
        SDL_RenderPresent(m_renderer.get());
    }

    void SetClip(const Rect& area)
    {
        const Vector2 topLeft = ToPixels({area.x, area.YMax()});
        const Vector2 bottomRight = ToPixels({area.XMax(), area.y});
        const auto round = [](float pixels, std::int32_t size) {
            return static_cast<std::int32_t>(std::lround(std::clamp(pixels, 0.0f, static_cast<float>(size))));
        };
        const std::int32_t x = round(topLeft.x, m_size.x);
        const std::int32_t y = round(topLeft.y, m_size.y);
        const SDL_Rect clip{x, y, round(bottomRight.x, m_size.x) - x, round(bottomRight.y, m_size.y) - y};
        if (SDL_RectEquals(&clip, &m_clip))
            return;
        Flush();
        m_clip = clip;
    }

    void Draw(const DrawQuad& quad)
    {
        SDL_Texture* texture = quad.picture ? TextureOf(quad.picture) : nullptr;
        const SDL_Color color = ToBytes(quad.color);
        std::array<SDL_Vertex, 4> corners;
        std::ranges::transform(quad.corners, corners.begin(), [&](const DrawVertex& corner) {
            const Vector2 position = ToPixels(corner.position);
            return SDL_Vertex{{position.x, position.y}, color, {corner.picturePoint.x, corner.picturePoint.y}};
        });
        if (m_usesProcessor)
            AlignToPixels(corners, quad.picture.get());
        Add(texture, corners);
    }

    void Draw(const DrawText& text)
    {
        constexpr float LargestSize = 256; // larger glyphs are stretched
        if (!text.font)
            return;
        const float size = text.size * text.up.Length() * m_scale.y; // in pixels
        const std::int32_t quarters = std::lround(std::min(size, LargestSize) * 4);
        if (quarters <= 0)
            return;
        const float stretch = size * 4 / static_cast<float>(quarters);
        const bool isPlain = text.right.y == 0 && text.up.x == 0 && text.right.x == text.up.y && text.up.y > 0 &&
                             std::abs(stretch - 1) < 0.02f;
        for (const PlacedGlyph& glyph : text.font->Glyphs(text.text, text.isBold)) {
            const Vector2 pen = glyph.origin * text.size;
            const Vector2 position = ToPixels(text.origin + text.right * pen.x + text.up * pen.y);
            // Whole pixels keep glyphs sharp, and a shift within the pixel keeps their distances even.
            const float column = std::floor(position.x * 4 + 0.5f) / 4;
            const float shift = isPlain ? column - std::floor(column) : 0;
            const GlyphAtlas::Place& place =
                m_glyphs.Find({glyph.face, glyph.index, quarters, static_cast<std::int32_t>(shift * 4), text.isBold},
                              [this](const GlyphAtlas::Place& drawn) { Store(drawn); });
            if (place.picture.width == 0)
                continue;
            if (isPlain)
                AddGlyph(place, {std::floor(column), std::round(position.y)}, {1, 0}, {0, -1}, text.color);
            else
                AddGlyph(place, position, ToPixelVector(text.right / text.up.Length()) / m_scale.y * stretch,
                         ToPixelVector(text.up / text.up.Length()) / m_scale.y * stretch, text.color);
        }
    }

    Picture Capture() const
    {
        if (!m_picture)
            throw Error("Nothing was drawn yet");
        Picture picture{m_size.x, m_size.y, {}};
        picture.pixels.resize(static_cast<std::size_t>(m_size.x) * static_cast<std::size_t>(m_size.y) * 4);
        SDL_SetRenderTarget(m_renderer.get(), m_picture.get());
        const int result = SDL_RenderReadPixels(m_renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32,
                                                picture.pixels.data(), m_size.x * 4);
        SDL_SetRenderTarget(m_renderer.get(), nullptr);
        if (result != 0)
            Fail("Cannot read the frame");
        return picture;
    }

private:
    struct PictureTexture
    {
        std::weak_ptr<const Picture> picture;
        Texture texture;
    };

    void FollowDevice()
    {
        const DeviceRequests& requests = Device::Requests();
        if (requests.verticalSync != m_isVerticalSync) {
            m_isVerticalSync = requests.verticalSync;
            SDL_RenderSetVSync(m_renderer.get(), m_isVerticalSync ? 1 : 0); // not every driver can
        }
        Vector2Int size;
        SDL_GetRendererOutputSize(m_renderer.get(), &size.x, &size.y);
        if (requests.pictureWidth > 0 && requests.pictureWidth < size.x) {
            size.y = std::max(size.y * requests.pictureWidth / size.x, 1);
            size.x = requests.pictureWidth;
        }
        if (size == m_size)
            return;
        m_size = size;
        m_picture.reset();
    }

    Vector2 ToPixels(Vector2 point) const { return {point.x * m_scale.x, (m_screenHeight - point.y) * m_scale.y}; }
    Vector2 ToPixelVector(Vector2 vector) const { return {vector.x * m_scale.x, -vector.y * m_scale.y}; }

    Texture MakeTexture(SDL_TextureAccess access, Vector2Int size) const
    {
        Texture texture(SDL_CreateTexture(m_renderer.get(), TextureFormat, access, size.x, size.y));
        if (!texture)
            Fail("Cannot make a texture");
        SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
        SDL_SetTextureBlendMode(texture.get(),
                                access == SDL_TEXTUREACCESS_TARGET ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        return texture;
    }

    SDL_Texture* TextureOf(const std::shared_ptr<const Picture>& picture)
    {
        PictureTexture& entry = m_textures[picture.get()];
        if (!entry.texture) {
            entry.texture = MakeTexture(SDL_TEXTUREACCESS_STATIC, {picture->width, picture->height});
            std::vector<std::uint8_t> pixels(picture->pixels.size());
            SDL_ConvertPixels(picture->width, picture->height, SDL_PIXELFORMAT_RGBA32, picture->pixels.data(),
                              picture->width * 4, TextureFormat, pixels.data(), picture->width * 4);
            SDL_UpdateTexture(entry.texture.get(), nullptr, pixels.data(), picture->width * 4);
            entry.picture = picture;
        }
        return entry.texture.get();
    }

    void Store(const GlyphAtlas::Place& place)
    {
        while (m_glyphPages.size() <= place.page)
            m_glyphPages.push_back(MakeTexture(SDL_TEXTUREACCESS_STATIC, {GlyphAtlas::PageSize, GlyphAtlas::PageSize}));
        // With an empty edge to the right and below.
        const SDL_Rect area{place.x, place.y, place.picture.width + 1, place.picture.height + 1};
        std::vector<std::uint8_t> pixels(static_cast<std::size_t>(area.w) * static_cast<std::size_t>(area.h) * 4, 255);
        auto coverage = place.picture.coverage.begin();
        for (int row = 0; row < area.h; ++row) {
            for (int column = 0; column < area.w; ++column) {
                const bool isEdge = row == area.h - 1 || column == area.w - 1;
                pixels[static_cast<std::size_t>(row * area.w + column) * 4 + 3] = isEdge ? 0 : *coverage++;
            }
        }
        SDL_UpdateTexture(m_glyphPages[place.page].get(), &area, pixels.data(), area.w * 4);
    }

    // Otherwise the processor leaves gaps between neighbours.
    static void AlignToPixels(std::span<SDL_Vertex> corners, const Picture* picture)
    {
        for (SDL_Vertex& corner : corners) {
            corner.position = {std::round(corner.position.x), std::round(corner.position.y)};
            if (picture == nullptr)
                continue;
            const auto width = static_cast<float>(picture->width);
            const auto height = static_cast<float>(picture->height);
            corner.tex_coord = {std::round(corner.tex_coord.x * width) / width,
                                std::round(corner.tex_coord.y * height) / height};
        }
    }

    // A pixel of the glyph's picture leads along `right` and `up`.
    void AddGlyph(const GlyphAtlas::Place& place, Vector2 pen, Vector2 right, Vector2 up, Color color)
    {
        const GlyphPicture& picture = place.picture;
        const SDL_Color bytes = ToBytes(color);
        const auto corner = [&](std::int32_t x, std::int32_t y) {
            const Vector2 position =
                pen + right * static_cast<float>(picture.left + x) + up * static_cast<float>(picture.top - y);
            return SDL_Vertex{{position.x, position.y},
                              bytes,
                              {static_cast<float>(place.x + x) / GlyphAtlas::PageSize,
                               static_cast<float>(place.y + y) / GlyphAtlas::PageSize}};
        };
        Add(m_glyphPages[place.page].get(),
            {corner(0, 0), corner(picture.width, 0), corner(picture.width, picture.height), corner(0, picture.height)});
    }

    void Add(SDL_Texture* texture, const std::array<SDL_Vertex, 4>& corners)
    {
        if (texture != m_texture)
            Flush();
        m_texture = texture;
        // Split from top left to bottom right: so the processor knows a rectangle, and stretches it smoothly and fast.
        const SDL_FPoint& a = corners[0].position;
        const SDL_FPoint& b = corners[2].position;
        const int turn = (a.x - b.x) * (a.y - b.y) < 0 ? 1 : 0;
        const int first = static_cast<int>(m_vertices.size());
        m_vertices.insert(m_vertices.end(), corners.begin(), corners.end());
        for (const int corner : {0, 1, 2, 0, 2, 3})
            m_corners.push_back(first + (corner + turn) % 4);
    }

    // Draws what was added with one texture and one clip area.
    void Flush()
    {
        if (!m_vertices.empty() && !SDL_RectEmpty(&m_clip)) {
            SDL_RenderSetClipRect(m_renderer.get(), &m_clip);
            SDL_SetRenderDrawBlendMode(m_renderer.get(), SDL_BLENDMODE_BLEND);
            SDL_RenderGeometry(m_renderer.get(), m_texture, m_vertices.data(), static_cast<int>(m_vertices.size()),
                               m_corners.data(), static_cast<int>(m_corners.size()));
        }
        m_vertices.clear();
        m_corners.clear();
    }

    std::shared_ptr<SDL_Window> m_window;
    Surface m_surface; // without a window
    Renderer m_renderer;
    bool m_usesProcessor = false;
    bool m_isVerticalSync = false;

    Vector2Int m_size; // of the picture in pixels
    Texture m_picture;
    Vector2 m_scale; // pixels per logical pixel
    float m_screenHeight = 0;

    std::unordered_map<const Picture*, PictureTexture> m_textures;
    GlyphAtlas m_glyphs;
    std::vector<Texture> m_glyphPages;

    // What Flush draws.
    SDL_Texture* m_texture = nullptr;
    SDL_Rect m_clip{};
    std::vector<SDL_Vertex> m_vertices;
    std::vector<int> m_corners;
};

QuadRenderer::QuadRenderer(std::shared_ptr<SDL_Window> window) : m_canvas(std::make_unique<Canvas>(std::move(window)))
{
}

QuadRenderer::QuadRenderer(Vector2Int size) : m_canvas(std::make_unique<Canvas>(size)) {}

QuadRenderer::~QuadRenderer() = default;

void QuadRenderer::Draw(const DrawList& list)
{
    m_canvas->Begin();
    for (const DrawItem& item : list.Items()) {
        m_canvas->SetClip(item.clip);
        std::visit([this](const auto& shape) { m_canvas->Draw(shape); }, item.shape);
    }
    m_canvas->End();
}

Picture QuadRenderer::Capture() const
{
    return m_canvas->Capture();
}

}
