#pragma once

#include "battle/records/combat/AreaEffectData.h"
#include "engine/OrderedMap.h"

#include <memory>
#include <string>

// The area effects that projectiles name by key.
struct AreaEffectConstants
{
    engine::OrderedMap<std::string, std::shared_ptr<const AreaEffectData>> areaEffectDatas;
};
ENGINE_RECORD(AreaEffectConstants);
