#pragma once

#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::UI {

// A tier's emblem and name.
struct TierGroup
{
    void SetTier(std::int32_t tier) const;

    engine::Ref<engine::SceneObject> root;
    std::vector<engine::Ref<engine::Image>> imgTier; // several: the emblem can break
    engine::Ref<engine::Label> textTier;
};
ENGINE_RECORD(TierGroup);

}
