#pragma once

#include "engine/scene/Component.h"
#include "engine/world/Lighting.h"

#include <optional>

namespace engine {

// The sun: it shines along its object's forward direction. Of several, the one enabled last counts.
class Light : public Component
{
public:
    float Intensity() const { return m_intensity; }
    void SetIntensity(float intensity) { m_intensity = intensity; }
    float ShadowStrength() const { return m_shadowStrength; }
    void SetShadowStrength(float strength) { m_shadowStrength = strength; }
    Color GetColor() const { return m_color ? *m_color : Lighting::Usual().color; }
    Color ShadeColor() const { return m_shade ? *m_shade : Lighting::Usual().shade; }

    // What the world is drawn with now.
    static Lighting Present();

private:
    ENGINE_DESCRIBES_PRIVATE(Light);

    void OnEnabled() override;
    void OnDisabled() override;

    float m_intensity = Lighting().intensity;
    float m_shadowStrength = 1;    // 0 to 1
    std::optional<Color> m_color;  // none: the usual one
    std::optional<Color> m_shade;  // none: the usual one
    std::optional<Color> m_shadow; // none: the usual one
};
ENGINE_RECORD(Light);

}
