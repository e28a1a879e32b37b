/*
 * Turns the sizes and the share of time left into mesh scales and material parameters. The circle
 * and the box are scaled once by SetShape and filled by their material, while the tube fills by
 * growing a child object. For the tube SetShape must come before SetDuration, which reads the two
 * scales that it stores.
 */
#include "battle/combat/telegraphs/IndicatorShapes.h"

#include "engine/scene/SceneObject.h"
#include "engine/world/MeshRenderer.h"

#include <cmath>

namespace {

void ScaleEvenly(const engine::Ref<engine::SceneObject>& part, float scale)
{
    if (part)
        part->GetTransform().SetLocalScale(engine::Vector3::One() * scale);
}

}

ENGINE_DESCRIBE(Indicator_Circle, "Indicator_Circle")
{
    record.Base<IndicatorBase>();
}

ENGINE_DESCRIBE(Indicator_Box, "Indicator_Box")
{
    record.Base<IndicatorBase>();
}

ENGINE_DESCRIBE(Indicator_Tube, "Indicator_Tube")
{
    record.Base<IndicatorBase>();
}

void MaterialIndicator::OnCreated()
{
    if (auto* renderer = GetComponentInChildren<engine::MeshRenderer>())
        m_material = renderer->OwnMaterial();
}

void MaterialIndicator::SetDuration(float ratio)
{
    // The material counts upwards, so the share left is turned round: 0.25 left is sent as 0.75.
    if (m_material)
        m_material->SetFloat("_Duration", 1 - ratio);
}

void Indicator_Circle::SetShape(const Shape& shape)
{
    // The mesh is 1 across, so the scale is the diameter: a radius of 3 gives 6.
    GetTransform().SetLocalScale({2 * shape.radius, 0, 2 * shape.radius});
    if (m_material)
        m_material->SetFloat("_Angle", shape.arcAngle != 0 ? shape.arcAngle : 360);
}

void Indicator_Box::SetShape(const Shape& shape)
{
    constexpr float PatternLength = 5; // units
    // The factor 100 undoes the mesh size of 0.01: a width of 4 becomes a scale of 400, and 400 *
    // 0.01 is 4 again.
    GetTransform().SetLocalScale(engine::Vector3::FromXZ(shape.size * 100));
    // Only the fraction of a pattern that is left over matters: a length of 12 is 2.4 patterns, so
    // the offset is -0.4.
    if (m_material)
        m_material->SetVector("_Offset", {1, -std::fmod(shape.size.y / PatternLength, 1.0f), 0, 0});
}

void Indicator_Tube::OnCreated()
{
    m_fill = Object().FindBelow("Fill");
    m_outerRadius = Object().FindBelow("OuterRadius");
    m_innerRadius = Object().FindBelow("InnerRadius");
}

// The factors are those of the three meshes.
void Indicator_Tube::SetShape(const Shape& shape)
{
    m_fillStart = shape.innerRadius * 2;
    m_fillEnd = shape.outerRadius * 2.5f;
    ScaleEvenly(m_outerRadius, shape.outerRadius * 0.5f);
    ScaleEvenly(m_innerRadius, shape.innerRadius * 2);
}

void Indicator_Tube::SetDuration(float ratio)
{
    // For radii of 1 and 4 the fill runs from scale 2 to 10, and is at 6 when half the time is
    // left.
    ScaleEvenly(m_fill, engine::Lerp(m_fillStart, m_fillEnd, 1 - ratio));
}
