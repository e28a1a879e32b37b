#pragma once

#include "engine/world/Renderer.h"

namespace engine {

class ParticleSystem;

// Shows its mesh once for each particle of the ParticleSystem on the same object.
class ParticleRenderer : public Renderer
{
public:
    // Null when the object has none.
    ParticleSystem* GetSystem() const;

    Color GetColor() const { return m_color; }
    void SetColor(Color color) { m_color = color; }

    Bounds GetBounds() override;

private:
    ENGINE_DESCRIBES_PRIVATE(ParticleRenderer);

    void DrawWith(const Material& material, ViewBuilder& view) override;

    Color m_color = Color::White(); // multiplied with the material's
};
ENGINE_RECORD(ParticleRenderer);

}
