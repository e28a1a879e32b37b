#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/battle/actors/PlayerSkillData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// The skills of one weapon.
struct WeaponSkillConstants
{
    std::int32_t DefaultEquipID = 0;
    std::uint8_t MaxAttackCount = 0; // attacks in a row, "Attack1" and so on
    // By name; the first whose levels hold the skill's is meant.
    engine::OrderedMap<std::string, std::vector<std::shared_ptr<const PlayerSkillData>>> SkillDict;
};
ENGINE_RECORD(WeaponSkillConstants);
