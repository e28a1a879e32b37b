#include "engine/world/LineRenderer.h"

#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(LineRenderer, "engine.LineRenderer")
{
    record.Base<Renderer>();
    ENGINE_MEMBER_AS(m_points, "points");
    ENGINE_MEMBER_AS(m_usesWorldSpace, "usesWorldSpace");
    ENGINE_MEMBER_AS(m_startWidth, "startWidth");
    ENGINE_MEMBER_AS(m_endWidth, "endWidth");
    ENGINE_MEMBER_AS(m_startColor, "startColor");
    ENGINE_MEMBER_AS(m_endColor, "endColor");
}

void LineRenderer::SetPoint(std::size_t index, Vector3 point)
{
    if (index >= m_points.size())
        m_points.resize(index + 1, point);
    m_points[index] = point;
}

Vector3 LineRenderer::WorldPoint(std::size_t index) const
{
    return m_usesWorldSpace ? m_points[index] : GetTransform().PointToWorld(m_points[index]);
}

Bounds LineRenderer::GetBounds()
{
    Bounds bounds{m_points.empty() ? GetTransform().Position() : WorldPoint(0), {}};
    for (std::size_t index = 1; index < m_points.size(); ++index)
        bounds = Including(bounds, WorldPoint(index));
    bounds.halfSize += Vector3::One() * (std::max(m_startWidth, m_endWidth) / 2);
    return bounds;
}

}
