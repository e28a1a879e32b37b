/*
 * Keeps what an object is drawn with and hands it to a ViewBuilder. Enabling enters the renderer
 * in WorldViews, which calls Draw for each view it is part of; Draw picks the first material and
 * leaves the mesh to DrawWith, which a subclass may replace. Materials are shared until
 * OwnMaterial puts a private copy in the first place.
 */
#include "engine/world/Renderer.h"

#include "engine/scene/Transform.h"
#include "engine/world/ViewBuilder.h"
#include "engine/world/WorldViews.h"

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
    ENGINE_MEMBER_AS(m_hole, "hole");
}

std::shared_ptr<const Material> Renderer::SharedMaterial()
{
    return m_materials.empty() ? nullptr : m_materials.front().Get();
}

Renderer::Materials Renderer::SharedMaterials()
{
    Materials materials;
    for (AssetField<Material>& field : m_materials) {
        // Empty fields are left out, so an index in the result need not match one in m_materials.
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
    // Compared by pointer: a second call finds its own copy and returns it, while a material set
    // in between is copied anew.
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
    // The box stays aligned with the world, so each turned axis adds its extent: a half size of 1
    // turned by 45° about the vertical gives 1.41, 1, 1.41.
    for (const Vector3 axis : {Vector3::Right(), Vector3::Up(), Vector3::Forward()})
        bounds.halfSize += Abs(transform.VectorToWorld(Scale(axis, local.halfSize)));
    return bounds;
}

Placement Renderer::GetPlacement() const
{
    const Transform& transform = GetTransform();
    return Placement::Of(transform.Position(), transform.Rotation(), transform.Scale());
}

bool Renderer::IsMirrored() const
{
    const Vector3 scale = GetTransform().Scale();
    // True for an odd number of negative axes: scale (-1, 1, 1) is mirrored, (-1, -1, 1) is merely
    // turned.
    return (scale.x < 0) != ((scale.y < 0) != (scale.z < 0));
}

void Renderer::OnEnabled()
{
    // The entry must be kept as it is, for OnDisabled gives it back to be taken out without a
    // search.
    m_entry = WorldViews::Add(*this);
}

void Renderer::OnDisabled()
{
    WorldViews::Remove(m_entry);
}

void Renderer::Draw(ViewBuilder& view)
{
    const std::shared_ptr<const Material> material = SharedMaterial();
    if (!material)
        return;
    DrawWith(*material, view);
    // Follows the material's opacity and needs no mesh; without a material the return above leaves
    // it out too.
    if (m_castsShadow && m_shadowRadius > 0)
        view.AddShadow(GetTransform().Position(), m_shadowRadius * std::abs(GetTransform().Scale().x),
                       material->Look().color.a);
}

void Renderer::DrawWith(const Material& material, ViewBuilder& view)
{
    const std::shared_ptr<const Mesh> mesh = GetMesh();
    if (!mesh)
        return;
    ViewBuilder::Style style{material, m_sortingOrder, IsMirrored()};
    // Measured in the world, as the view expects it: a disc with a half size of 1 along z and a
    // scale of 3 leaves out a radius of 3.
    if (const std::shared_ptr<const Mesh> hole = m_hole ? m_hole->GetMesh() : nullptr)
        style.hole = hole->GetBounds().halfSize.z * std::abs(m_hole->GetTransform().Scale().z);
    view.AddMesh(mesh, GetPlacement(), style);
}

}
