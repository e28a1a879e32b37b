#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/assets/AssetKind.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

#include <cmath>
#include <cstdlib>

// Meshes and materials are refused with an Error, or can be drawn: no mesh has a corner that is no number.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size)
{
    engine::Log::SetEnabled(false);
    engine::AssetFile file{"Fuzzed", {data, data + size}};
    try {
        for (const auto& [name, mesh] : engine::MeshFile::Read(file.Text()).meshes) {
            if (!std::isfinite(mesh->GetBounds().halfSize.Length()))
                std::abort();
        }
    } catch (const engine::Error&) {
    }
    try {
        std::static_pointer_cast<const engine::Material>(engine::AssetKindOf<engine::Material>().load(file))->Look();
    } catch (const engine::Error&) {
    }
    return 0;
}
