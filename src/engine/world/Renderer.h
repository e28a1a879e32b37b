#pragma once

#include "engine/assets/AssetField.h"
#include "engine/scene/Component.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

#include <list>
#include <memory>
#include <vector>

namespace engine {

class ViewBuilder;
struct Placement;

// Shows a mesh at the place of its object while it is enabled: with its first material, and not at all without one.
// Below a canvas it is drawn with the UI, in its units and order. All of it holds when nothing is drawn, too.
class Renderer : public Component
{
public:
    using Materials = std::vector<std::shared_ptr<const Material>>;

    // What it is drawn with, which others may share. Null when it has none.
    std::shared_ptr<const Material> SharedMaterial();
    Materials SharedMaterials();
    // Replaces the first one. Whoever keeps a writable pointer to it changes all renderers that were given it.
    void SetSharedMaterial(std::shared_ptr<const Material> material);
    void SetSharedMaterials(const Materials& materials);
    // The first material, to write to: a copy takes its place unless it is this renderer's own already. Null when it
    // has none.
    std::shared_ptr<Material> OwnMaterial();

    // Null when it has none.
    std::shared_ptr<const Mesh> GetMesh() { return m_mesh.Get(); }
    void SetMesh(std::shared_ptr<const Mesh> mesh) { m_mesh.Set(std::move(mesh)); }
    // In the world; the object's position when it shows nothing.
    virtual Bounds GetBounds();

    // It takes a shadow radius as well, which one renderer of each figure has.
    bool CastsShadow() const { return m_castsShadow; }
    void SetCastsShadow(bool casts) { m_castsShadow = casts; }
    // Within a pass that has no depth, higher orders are drawn later.
    std::int32_t SortingOrder() const { return m_sortingOrder; }
    void SetSortingOrder(std::int32_t order) { m_sortingOrder = order; }

protected:
    Placement GetPlacement() const;
    // Whether a negative scale turns it inside out.
    bool IsMirrored() const;

private:
    ENGINE_DESCRIBES_PRIVATE(Renderer);
    friend class WorldViews;

    void OnEnabled() final;
    void OnDisabled() final;
    void Draw(ViewBuilder& view);
    virtual void DrawWith(const Material& material, ViewBuilder& view);

    AssetField<Mesh, &Mesh::Load> m_mesh;
    std::vector<AssetField<Material>> m_materials;
    std::shared_ptr<Material> m_ownMaterial;
    bool m_castsShadow = true;
    float m_shadowRadius = 0; // in the object's own units
    std::int32_t m_sortingOrder = 0;
    Ref<Renderer> m_hole;                   // of a round ground warning: as far as that disc reaches, it is left out
    std::list<Renderer*>::iterator m_entry; // among the enabled ones
};
ENGINE_RECORD(Renderer);

}
