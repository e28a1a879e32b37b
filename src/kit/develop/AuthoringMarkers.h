#pragma once

#include "engine/physics/Collider.h"

// Components by which authoring tools find objects. In the game they do nothing.

class ResizeColliderToMesh : public engine::Component
{
};
ENGINE_RECORD(ResizeColliderToMesh);

class VisualSceneToolDummyObject : public engine::Component
{
};
ENGINE_RECORD(VisualSceneToolDummyObject);

class ColliderDrawer : public engine::Component
{
public:
    // The one to outline; null when the object has none.
    engine::Collider* Collider() const { return m_collider.Get(); }

private:
    void OnCreated() override;

    engine::Ref<engine::Collider> m_collider;
};
ENGINE_RECORD(ColliderDrawer);
