#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/battle/combat/AreaEffectData.h"

#include <memory>
#include <string>

// The area effects that projectiles name by key.
struct AreaEffectConstants
{
    engine::OrderedMap<std::string, std::shared_ptr<const AreaEffectData>> areaEffectDatas;
};
ENGINE_RECORD(AreaEffectConstants);
