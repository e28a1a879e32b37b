/*
 * Draws one mesh again at each particle of the ParticleSystem found through GetComponent, with the
 * same style for all.
 */
#include "engine/world/ParticleRenderer.h"

#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/ViewBuilder.h"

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
    // Taking the largest scale for all axes makes the bounds of an unevenly scaled object too
    // large rather than too small. Without a system they shrink to its position.
    const float reach = system != nullptr ? system->Reach() * GetPlacement().LargestScale() : 0;
    return {GetTransform().Position(), Vector3::One() * reach};
}

void ParticleRenderer::DrawWith(const Material& material, ViewBuilder& view)
{
    const ParticleSystem* system = GetSystem();
    const std::shared_ptr<const Mesh> mesh = GetMesh();
    if (system == nullptr || !mesh)
        return;
    const Placement whole = GetPlacement();
    const Quaternion rotation = GetTransform().Rotation();
    const float scale = whole.LargestScale();
    const ViewBuilder::Style style{material, SortingOrder(), false, m_color};
    // Particles keep their proportions: a size of 0.5 under a largest scale of 2 is drawn at 1 on
    // each axis, even where the object is stretched.
    system->ForEachParticle([&](const ParticleSystem::Particle& particle) {
        view.AddMesh(mesh,
                     Placement::Of(whole.At(particle.position), rotation * particle.rotation,
                                   Vector3::One() * (particle.size * scale)),
                     style);
    });
}

}
