#pragma once

#include "engine/world/Renderer.h"

namespace engine {

// The renderer of figures' bones, scenery, shots and ground warnings.
class MeshRenderer : public Renderer
{
};
ENGINE_RECORD(MeshRenderer);

// Drawn like any other: a search for mesh renderers finds it too.
class SkinnedMeshRenderer : public MeshRenderer
{
};
ENGINE_RECORD(SkinnedMeshRenderer);

}
