#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/GlyphAtlas.h"
#include "engine/render/gl/GlContext.h"
#include "engine/render/gl/WorldPainter.h"

#include <optional>
#include <unordered_map>
#include <vector>

namespace engine {

// Draws a list for QuadRenderer: quads and glyphs in batches of one texture and clip area, views by WorldPainter.
class QuadPainter
{
public:
    struct Output
    {
        GLuint framebuffer = 0; // with depth
        Vector2Int size;        // in pixels
        Vector2 screen;         // the logical size that it shows
        bool isSmooth = false;  // a world of fewer pixels follows it
        float worldScale = 1;   // below 1 the main camera's view has fewer pixels, and is stretched
    };

    QuadPainter();
    // Only these areas of the logical screen: the rest of the output stays as it is.
    void Paint(const DrawList& list, const Output& output, std::span<const Rect> areas);

private:
    struct Corner
    {
        Vector2 position; // in pixels from the top left
        Vector2 texturePoint;
        Color color;
        float level = 0; // of the texture
    };
    struct PixelArea
    {
        Vector2Int corner; // bottom left
        Vector2Int size;

        friend bool operator==(const PixelArea&, const PixelArea&) = default;
    };
    struct PictureTexture
    {
        std::weak_ptr<const Picture> picture;
        GlTexture texture;
        bool isOpaque;
    };
    // Of a DrawImage.
    struct Image
    {
        std::optional<GlTarget> target;
        PixelArea filled; // all else is transparent
    };

    // Before the output is touched, so that it is filled in one go.
    void PaintWorld(const DrawList& list);
    void PaintImages(const DrawList& list, std::span<const Rect> areas);
    void PaintArea(const DrawList& list, const Rect& area);
    Rect WithEdge(const Rect& area) const;
    bool IsSeenIn(const Rect& area, const DrawItem& item) const;
    static PixelArea PixelsIn(const Rect& share, Vector2Int size, std::int32_t edge);
    PixelArea PixelsIn(const Rect& area) const;
    void SetClip(const Rect& area);

    void StretchWorld();
    void Draw(const DrawQuad& quad);
    void Draw(const DrawText& text);
    void Draw(const View& view);
    void Draw(const DrawImage& image);

    Vector2 ToPixels(Vector2 point) const { return {point.x * m_scale.x, (m_output.screen.y - point.y) * m_scale.y}; }
    Vector2 ToPixelVector(Vector2 vector) const { return {vector.x * m_scale.x, -vector.y * m_scale.y}; }
    bool Hides(const DrawItem& item, const Rect& area);
    const PictureTexture& TextureOf(const std::shared_ptr<const Picture>& picture);
    void Store(const GlyphAtlas::Place& place);
    void AddGlyph(const GlyphAtlas::Place& place, Vector2 pen, Vector2 right, Vector2 up, Color color);
    void Add(GLuint texture, const std::array<Corner, 4>& corners);
    void Flush();

    WorldPainter m_world;
    GlProgram m_plainProgram;
    GlProgram m_texturedProgram;
    GlBuffer m_buffer;
    GlVertexArray m_array;
    GlSampler m_wholeSampler; // leaves the smaller versions of a picture aside
    const bool m_isSoftware = GlContext::IsSoftware();

    Output m_output;
    Vector2 m_scale; // pixels per logical pixel
    std::unordered_map<const Picture*, PictureTexture> m_textures;
    GlyphAtlas m_glyphs;
    std::vector<GlTexture> m_glyphPages;
    std::optional<GlTarget> m_smallWorld;
    std::vector<Image> m_images; // in the order of the list
    std::size_t m_image = 0;     // the next one
    PixelArea m_area;            // being painted

    // What Flush draws.
    GLuint m_texture = 0; // 0: only the colours
    PixelArea m_clip;
    std::vector<Corner> m_corners;
};

}
