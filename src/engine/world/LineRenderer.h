#pragma once

#include "engine/world/Renderer.h"

namespace engine {

// A band through points that faces the camera. It needs a material, but no mesh.
class LineRenderer : public Renderer
{
public:
    const std::vector<Vector3>& Points() const { return m_points; }
    void SetPoints(std::vector<Vector3> points) { m_points = std::move(points); }
    // The line grows to have that point.
    void SetPoint(std::size_t index, Vector3 point);

    // Whether the points are in the world or in the object's own space.
    bool UsesWorldSpace() const { return m_usesWorldSpace; }
    void SetUsesWorldSpace(bool uses) { m_usesWorldSpace = uses; }

    Bounds GetBounds() override;

private:
    ENGINE_DESCRIBES_PRIVATE(LineRenderer);

    void DrawWith(const Material& material, ViewBuilder& view) override;
    Vector3 WorldPoint(std::size_t index) const;

    std::vector<Vector3> m_points;
    bool m_usesWorldSpace = false;
    float m_startWidth = 0.1f; // in the world
    float m_endWidth = 0.1f;
    Color m_startColor = Color::White(); // multiplied with the material's
    Color m_endColor = Color::White();
};
ENGINE_RECORD(LineRenderer);

}
