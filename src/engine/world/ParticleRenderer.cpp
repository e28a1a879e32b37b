#include "engine/world/ParticleRenderer.h"

#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"

#include <algorithm>
#include <cmath>

namespace engine {

ENGINE_DESCRIBE(ParticleRenderer, "engine.ParticleRenderer")
{
    record.Base<Renderer>();
    ENGINE_MEMBER_AS(m_color, "color");
}

ParticleSystem* ParticleRenderer::GetSystem() const
{
    return GetComponent<ParticleSystem>();
}

Bounds ParticleRenderer::GetBounds()
{
    const ParticleSystem* system = GetSystem();
    const Vector3 scale = GetTransform().Scale();
    const float largest = std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
    return {GetTransform().Position(), Vector3::One() * (system != nullptr ? system->Reach() * largest : 0)};
}

}
