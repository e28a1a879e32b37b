#pragma once

#include "engine/render/gl/GlObjects.h"
#include "engine/world/View.h"

#include <unordered_map>

namespace engine {

// Draws views in their four passes, for QuadPainter, which has chosen target, viewport and clip area.
class WorldPainter
{
public:
    WorldPainter();

    // Forgets meshes that have ended.
    void Tidy();
    // A view without a lens covers a logical screen of that size. Leaves blending on, depth and culling off.
    void Draw(const View& view, Vector2 screen);

private:
    using Matrix = std::array<float, 16>;

    struct StoredMesh
    {
        std::weak_ptr<const Mesh> mesh;
        GlBuffer corners;
        GlBuffer indices;
        GlVertexArray array;
    };

    // Binds its vertex array, and answers the number of corners.
    GLsizei Bind(const std::shared_ptr<const Mesh>& mesh);
    void DrawInstances(const std::shared_ptr<const Mesh>& mesh, std::span<const std::byte> instances);
    void DrawBatches(const View& view, EPass pass, bool fading = false);
    void DrawSolids(const View& view);
    void DrawWarnings(const View& view, const Matrix& camera);
    void DrawBands(const View& view, const Matrix& camera);

    GlProgram m_meshProgram;
    GlProgram m_warningProgram;
    GlProgram m_bandProgram;
    GlBuffer m_instances;
    GlBuffer m_bands;
    GlVertexArray m_bandArray;
    std::unordered_map<const Mesh*, StoredMesh> m_meshes;
};

}
