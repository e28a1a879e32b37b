/*
 * Lists the possible answers of two level-up checks, one for equipment and one for cores; in both,
 * the first value means that the level-up may go ahead.
 */
#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

ENGINE_ENUM(ECheckCanEquipLevelUp, std::int32_t, "Tarnwick.ECheckCanEquipLevelUp", CanLevelUp, ErrorEquipNotExist,
            ErrorEquipGradeNotExist, CantNotExistNextLevel, ErrorConsumeNotExist,
            CantGradeLevelLimit, // the grade allows no higher level
            CantNotEnoughConsume);

ENGINE_ENUM(ECheckCanCoreLevelUp, std::int32_t, "Tarnwick.ECheckCanCoreLevelUp", CanLevelUp, ErrorCoreNotExist,
            ErrorCanConsumeNotExist, CantNotEnoughConsume);

}
