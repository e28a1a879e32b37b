#pragma once

#include "engine/Enumeration.h"

namespace Tarnwick {

ENGINE_ENUM(EAdTryResult, std::int32_t, "Tarnwick.EAdTryResult",
            Success,      // watched to its reward
            CancelOrFail, // closed before
            NotLoadedAD); // none could be shown in time

}
