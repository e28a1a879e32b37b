/*
 * Registers the marker components with the engine's records; ColliderDrawer looks for its collider
 * once, on creation, so one added later is not picked up.
 */
#include "kit/develop/AuthoringMarkers.h"

#include "engine/scene/SceneObject.h"

ENGINE_DESCRIBE(ResizeColliderToMesh, "ResizeColliderToMesh")
{
    record.Base<engine::Component>();
}

ENGINE_DESCRIBE(VisualSceneToolDummyObject, "VisualSceneToolDummyObject")
{
    record.Base<engine::Component>();
}

ENGINE_DESCRIBE(ColliderDrawer, "ColliderDrawer")
{
    record.Base<engine::Component>();
}

void ColliderDrawer::OnCreated()
{
    m_collider = GetComponent<engine::Collider>();
}
