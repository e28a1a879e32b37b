#include "engine/world/Renderer.h"

#include "engine/scene/Transform.h"

#include <cmath>

namespace engine {

ENGINE_DESCRIBE(Renderer, "engine.Renderer")
{
    record.Base<Component>();
    ENGINE_MEMBER_AS(m_mesh, "mesh");
    ENGINE_MEMBER_AS(m_materials, "materials");
    ENGINE_MEMBER_AS(m_castsShadow, "castsShadow");
    ENGINE_MEMBER_AS(m_shadowRadius, "shadowRadius");
    ENGINE_MEMBER_AS(m_sortingOrder, "sortingOrder");
}

std::shared_ptr<const Material> Renderer::SharedMaterial()
{
    return m_materials.empty() ? nullptr : m_materials.front().Get();
}

Renderer::Materials Renderer::SharedMaterials()
{
    Materials materials;
    for (AssetField<Material>& field : m_materials) {
        if (std::shared_ptr<const Material> material = field.Get())
            materials.push_back(std::move(material));
    }
    return materials;
}

void Renderer::SetSharedMaterial(std::shared_ptr<const Material> material)
{
    if (m_materials.empty())
        m_materials.emplace_back();
    m_materials.front().Set(std::move(material));
}

void Renderer::SetSharedMaterials(const Materials& materials)
{
    m_materials.clear();
    for (const std::shared_ptr<const Material>& material : materials)
        m_materials.emplace_back().Set(material);
}

std::shared_ptr<Material> Renderer::OwnMaterial()
{
    const std::shared_ptr<const Material> shared = SharedMaterial();
    if (!shared)
        return nullptr;
    if (shared != m_ownMaterial) {
        m_ownMaterial = shared->Copy();
        SetSharedMaterial(m_ownMaterial);
    }
    return m_ownMaterial;
}

Bounds Renderer::GetBounds()
{
    const std::shared_ptr<const Mesh> mesh = GetMesh();
    const Bounds local = mesh ? mesh->GetBounds() : Bounds();
    const Transform& transform = GetTransform();
    Bounds bounds{transform.PointToWorld(local.center), {}};
    for (const Vector3 axis : {Vector3::Right(), Vector3::Up(), Vector3::Forward()}) {
        const Vector3 reach = transform.VectorToWorld(Scale(axis, local.halfSize));
        bounds.halfSize += {std::abs(reach.x), std::abs(reach.y), std::abs(reach.z)};
    }
    return bounds;
}

}
