/*
 * Describes both renderer types by their base alone, without members of their own.
 */
#include "engine/world/MeshRenderer.h"

namespace engine {

ENGINE_DESCRIBE(MeshRenderer, "engine.MeshRenderer")
{
    record.Base<Renderer>();
}

ENGINE_DESCRIBE(SkinnedMeshRenderer, "engine.SkinnedMeshRenderer")
{
    record.Base<MeshRenderer>();
}

}
