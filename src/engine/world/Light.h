#pragma once

#include "engine/scene/Component.h"
#include "engine/world/Lighting.h"

namespace engine {

// The sun: it shines along its object's forward direction. Of several, the one enabled last counts.
class Light : public Component
{
public:
    float Intensity() const { return m_lighting.intensity; }
    void SetIntensity(float intensity) { m_lighting.intensity = intensity; }
    float ShadowStrength() const { return m_lighting.shadowStrength; }
    void SetShadowStrength(float strength) { m_lighting.shadowStrength = strength; }
    Color GetColor() const { return m_lighting.color; }
    Color ShadeColor() const { return m_lighting.shade; }

    // What the world is drawn with now.
    static Lighting Present();

private:
    ENGINE_DESCRIBES_PRIVATE(Light);

    void OnEnabled() override;
    void OnDisabled() override;

    Lighting m_lighting;
};
ENGINE_RECORD(Light);

}
