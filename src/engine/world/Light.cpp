/*
 * Keeps the enabled lights in the order they were enabled and describes the last of them as a
 * Lighting, so switching that one off hands over to the one enabled before it.
 */
#include "engine/world/Light.h"

#include "engine/Global.h"
#include "engine/scene/Transform.h"

#include <vector>

namespace engine {

namespace {

Global<std::vector<Light*>> s_lights;

}

ENGINE_DESCRIBE(Light, "engine.Light")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_color, "color");
    ENGINE_MEMBER_AS(m_intensity, "intensity");
    ENGINE_MEMBER_AS(m_shade, "shade");
    ENGINE_MEMBER_AS(m_shadow, "shadow");
    ENGINE_MEMBER_AS(m_shadowStrength, "shadowStrength");
}

Lighting Light::Present()
{
    if (s_lights->empty())
        return Lighting::Usual();
    const Light& light = *s_lights->back();
    return {.direction = light.GetTransform().Forward(),
            .color = light.GetColor(),
            .intensity = light.m_intensity,
            .shade = light.ShadeColor(),
            .shadow = light.m_shadow.value_or(Lighting::Usual().shadow),
            .shadowStrength = light.m_shadowStrength};
}

void Light::OnEnabled()
{
    s_lights->push_back(this);
}

void Light::OnDisabled()
{
    // Removes by value, wherever the light stands in the list, so lights can go in another order
    // than they came.
    std::erase(*s_lights, this);
}

}
