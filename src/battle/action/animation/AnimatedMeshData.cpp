/*
 * Looks up baked mesh lists by exact name or by the first idle name, both through FindList. Low
 * quality is only a preference: where its lists have no match with frames, the full ones are
 * searched.
 */
#include "battle/action/animation/AnimatedMeshData.h"

#include <algorithm>
#include <cctype>

namespace CorvexSDK {

namespace {

template <class Fits>
const AnimatedMeshData::MeshList* FindList(const AnimatedMeshData& data, bool isLowQuality, Fits fits)
{
    for (const auto& [name, list] : isLowQuality ? data.lowQualityMeshListDict : data.meshListDict) {
        if (!list.empty() && fits(name))
            return &list;
    }
    // The second call passes false, so the search ends there, with null at worst.
    return isLowQuality ? FindList(data, false, fits) : nullptr;
}

bool IsIdle(std::string_view name)
{
    // Only the name is lowered, so the pattern must be lower case itself: "Run_IDLE" matches. The
    // unsigned parameter matters because std::tolower is undefined for most negative values.
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return !std::ranges::search(name, std::string_view("idle"), {}, lower).empty();
}

}

ENGINE_DESCRIBE(AnimatedMeshData, "CorvexSDK.AnimatedMeshData")
{
    ENGINE_MEMBERS(animationFPS, meshListDict, lowQualityMeshListDict);
}

bool AnimatedMeshData::TryGetMeshList(std::string_view key, bool isLowQuality, const MeshList*& list) const
{
    list = FindList(*this, isLowQuality, [key](std::string_view name) { return name == key; });
    return list != nullptr;
}

bool AnimatedMeshData::TryGetDefaultIdleMesh(bool isLowQuality, std::shared_ptr<const engine::Mesh>& mesh) const
{
    const MeshList* list = FindList(*this, isLowQuality, IsIdle);
    // FindList skips empty lists, so frame 0 exists.
    mesh = list != nullptr ? Frame(*list, 0) : nullptr;
    return mesh != nullptr;
}

std::shared_ptr<const engine::Mesh> AnimatedMeshData::Frame(const MeshList& list, std::size_t index)
{
    // The field only keeps what it has loaded.
    return const_cast<MeshList&>(list)[index].Get();
}

}
