/*
 * Draws a line as separate flat bands, one for each pair of neighbouring points. Bounds and
 * drawing both take their points through WorldPoint, so the choice between world and object space
 * is made in one place. Width and colour run from start to end by a point's number, not by the
 * distance along the line.
 */
#include "engine/world/LineRenderer.h"

#include "engine/scene/Transform.h"
#include "engine/world/ViewBuilder.h"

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
    // With 2 points, setting index 4 makes 5, and points 2 and 3 get the new position too.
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
    return bounds.Grown(std::max(m_startWidth, m_endWidth) / 2);
}

void LineRenderer::DrawWith(const Material& material, ViewBuilder& view)
{
    for (std::size_t index = 1; index < m_points.size(); ++index) {
        const Vector3 from = WorldPoint(index - 1);
        const Vector3 to = WorldPoint(index);
        // Half the length plus the greater width covers the whole band, whose edges lie at most
        // half that width from the line.
        if (!view.Sees((from + to) / 2, Distance(from, to) / 2 + std::max(m_startWidth, m_endWidth)))
            continue;
        const Vector3 across = Cross(to - from, view.TowardsCamera(from)).Normalized();
        const auto corner = [&](Vector3 point, std::size_t number, float side) {
            // Of 5 points, number 1 has a share of 0.25. The loop runs only with two points or
            // more, so the divisor is at least 1.
            const float share = static_cast<float>(number) / static_cast<float>(m_points.size() - 1);
            return View::BandCorner{point + across * (side * Lerp(m_startWidth, m_endWidth, share) / 2),
                                    Multiplied(Lerp(m_startColor, m_endColor, share), material.Look().color)};
        };
        view.AddBand(
            {corner(from, index - 1, -1), corner(from, index - 1, 1), corner(to, index, 1), corner(to, index, -1)});
    }
}

}
