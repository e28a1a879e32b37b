#pragma once

#include "engine/world/View.h"

namespace engine {

// Takes what renderers show into a view whose lens and lighting are set, and leaves out what is not in sight.
class ViewBuilder
{
public:
    // How a mesh is shown, besides its place.
    struct Style
    {
        const Material& material;
        std::int32_t order = 0;
        bool isMirrored = false;
        Color tint = Color::White();
        float hole = 0; // of a ground warning
    };

    // The opacity multiplies that of all that is added.
    ViewBuilder(View& view, bool hasShadows, float opacity = 1);

    // Whether any of that sphere may be in sight.
    bool Sees(Vector3 center, float radius) const;
    // Looking from the point to the camera.
    Vector3 TowardsCamera(Vector3 point) const;

    void AddMesh(const std::shared_ptr<const Mesh>& mesh, const Placement& placement, const Style& style);
    // A disc on the ground below the point.
    void AddShadow(Vector3 point, float radius, float opacity);
    // Four corners in turn.
    void AddBand(std::array<View::BandCorner, 4> corners);

private:
    Placement Lifted(const Placement& placement, float lift) const;
    void Add(const View::Kind& kind, const std::shared_ptr<const Mesh>& mesh, const View::Instance& instance);
    void Add(const std::shared_ptr<const Mesh>& mesh, std::int32_t order, const View::Warning& warning);

    View& m_view;
    bool m_hasShadows;
    float m_opacity;
    Vector2 m_slant; // how much farther a sphere reaches sideways at the edges of the view than its radius
};

}
