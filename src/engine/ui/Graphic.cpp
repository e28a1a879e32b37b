/*
 * Gives derived graphics their place on the screen and their final colour.
 */
#include "engine/ui/Graphic.h"

namespace engine {

ENGINE_DESCRIBE(Graphic, "engine.Graphic")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_color, "color");
    ENGINE_MEMBER_AS(m_takesTouches, "takesTouches");
}

Graphic::Plane Graphic::GetPlane() const
{
    const LayoutRect& rect = GetRect();
    const Vector3 origin = rect.Position();
    // Directions carry rotation and scale: with right (2, 0) and up (0, 2), the point (3, 1) lies
    // at the origin plus (6, 2).
    const Vector3 right = rect.VectorToWorld(Vector3::Right());
    const Vector3 up = rect.VectorToWorld(Vector3::Up());
    return {{origin.x, origin.y}, {right.x, right.y}, {up.x, up.y}};
}

Color Graphic::Shade(Color color, float alpha) const
{
    return {color.r * m_tint.r, color.g * m_tint.g, color.b * m_tint.b, color.a * m_tint.a * alpha};
}

}
