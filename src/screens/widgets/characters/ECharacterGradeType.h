#pragma once

#include "engine/Record.h"
#include "screens/core/EUIDisplayState.h"

#include <cstdint>

namespace Tarnwick::UI {

// The two sets of a character's stars: five-pointed ones, and six-pointed ones once it has evolved.
ENGINE_ENUM(ECharacterGradeType, std::int32_t, "Tarnwick.UI.CharacterGradeSlotUI+GradeType", Grade1 = 1, Grade2 = 2);

// For an image that shows one star of either set.
inline EUIDisplayState StarLookOf(ECharacterGradeType type)
{
    return type == ECharacterGradeType::Grade1 ? EUIDisplayState::Normal : EUIDisplayState::Disable;
}

}
