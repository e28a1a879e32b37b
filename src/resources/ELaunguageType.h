#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick {

// The languages of the game; EN, KR, CN1, CN2, JP, ES and IN have texts.
ENGINE_ENUM(ELaunguageType, std::int32_t, "Tarnwick.ELaunguageType", None, EN, KR, CN1, CN2, JP, TH, ID, VN, FR, DE, ES,
            PT, RU, AE, IT, TR, IN);

}
