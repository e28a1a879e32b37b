#include "engine/world/Light.h"

#include "engine/Global.h"
#include "engine/scene/Transform.h"

#include <vector>

namespace engine {

namespace {

Global<std::vector<Light*>> s_enabled;

}

ENGINE_DESCRIBE(Light, "engine.Light")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_lighting.color, "color");
    ENGINE_MEMBER_AS(m_lighting.intensity, "intensity");
    ENGINE_MEMBER_AS(m_lighting.shade, "shade");
    ENGINE_MEMBER_AS(m_lighting.shadow, "shadow");
    ENGINE_MEMBER_AS(m_lighting.shadowStrength, "shadowStrength");
}

Lighting Light::Present()
{
    if (s_enabled->empty())
        return {};
    const Light& light = *s_enabled->back();
    Lighting lighting = light.m_lighting;
    lighting.direction = light.GetTransform().Forward();
    return lighting;
}

void Light::OnEnabled()
{
    s_enabled->push_back(this);
}

void Light::OnDisabled()
{
    std::erase(*s_enabled, this);
}

}
