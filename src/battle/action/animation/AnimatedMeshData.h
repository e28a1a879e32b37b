#pragma once

#include "engine/OrderedMap.h"
#include "engine/assets/AssetField.h"
#include "engine/world/Mesh.h"

namespace CorvexSDK {

// The baked animations of a figure, each a row of meshes. A tuning asset.
struct AnimatedMeshData
{
    using MeshList = std::vector<engine::AssetField<engine::Mesh, &engine::Mesh::Load>>;
    using MeshLists = engine::OrderedMap<std::string, MeshList>;

    std::int32_t animationFPS = 0;
    MeshLists meshListDict;           // by animation
    MeshLists lowQualityMeshListDict; // may lack some

    // An animation without frames is none.
    bool TryGetMeshList(std::string_view key, bool isLowQuality, const MeshList*& list) const;
    // The first frame of the first animation with "idle" in its name.
    bool TryGetDefaultIdleMesh(bool isLowQuality, std::shared_ptr<const engine::Mesh>& mesh) const;
    // Loads it at its first use; null when that fails.
    static std::shared_ptr<const engine::Mesh> Frame(const MeshList& list, std::size_t index);
};
ENGINE_RECORD(AnimatedMeshData);

}
