#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/GlyphAtlas.h"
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
    void Paint(const DrawList& list, const Output& output);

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
    };

    // Before the output is touched, so that it is filled in one go.
    void PaintWorld(const DrawList& list);
    void PaintImages(const DrawList& list);
    void SetClip(const Rect& area);

    void StretchWorld();
    void Draw(const DrawQuad& quad);
    void Draw(const DrawText& text);
    void Draw(const View& view);
    void Draw(const DrawImage& image);

    Vector2 ToPixels(Vector2 point) const { return {point.x * m_scale.x, (m_output.screen.y - point.y) * m_scale.y}; }
    Vector2 ToPixelVector(Vector2 vector) const { return {vector.x * m_scale.x, -vector.y * m_scale.y}; }
    GLuint TextureOf(const std::shared_ptr<const Picture>& picture);
    void Store(const GlyphAtlas::Place& place);
    void AddGlyph(const GlyphAtlas::Place& place, Vector2 pen, Vector2 right, Vector2 up, Color color);
    void Add(GLuint texture, const std::array<Corner, 4>& corners);
    void Flush();

    WorldPainter m_world;
    GlProgram m_plainProgram;
    GlProgram m_texturedProgram;
    GlBuffer m_buffer;
    GlVertexArray m_array;

    Output m_output;
    Vector2 m_scale; // pixels per logical pixel
    std::unordered_map<const Picture*, PictureTexture> m_textures;
    GlyphAtlas m_glyphs;
    std::vector<GlTexture> m_glyphPages;
    std::optional<GlTarget> m_smallWorld;
    std::vector<std::optional<GlTarget>> m_images; // in the order of the list
    std::size_t m_nextImage = 0;

    // What Flush draws.
    GLuint m_texture = 0; // 0: only the colours
    PixelArea m_clip;
    std::vector<Corner> m_corners;
};

}
