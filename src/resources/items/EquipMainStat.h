#pragma once

#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipLevelTable.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace Tarnwick {

// What a piece of equipment of that grade and level gives of its main statistic. In single precision, as players know
// the results: 5 % on 60 give 62.
inline std::int32_t EquipMainStat(const ItemEquipGradeTable& grade, const ItemEquipLevelTable& level)
{
    const float rate = static_cast<float>(grade.enhanceStatusRate) * 0.001F + 1;
    constexpr double Highest = std::numeric_limits<std::int32_t>::max();
    const double value = std::floor(rate * static_cast<float>(level.value));
    return static_cast<std::int32_t>(std::clamp(value, -Highest, Highest));
}

}
