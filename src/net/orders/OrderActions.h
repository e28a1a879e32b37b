#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// What the player chose. An action named ...AdRequest is never sent: it first plays an ad, and the order then goes out
// with ...AdSuccess.

namespace Tarnwick {

ENGINE_ENUM(EStageIdleAction, std::int32_t, "Tarnwick.EStageIdleAction", OpenUI, RefreshUI, GetNormal,
            GetRapidAdRequest, GetRapidAdSuccess, GetRapidConsume,
            OftenStageIdle); // no choice: the server sent the state by itself
ENGINE_ENUM(EStaminaCharge, std::int32_t, "Tarnwick.EStaminaCharge", BuyGem, BuyAdRequest, BuyAdSuccess);
ENGINE_ENUM(EBoxAction, std::int32_t, "Tarnwick.EBoxAction", BuyAdRequest, BuyAdSuccess, BuyOnce, Buy10Times);
ENGINE_ENUM(EPurchaseAction, std::int32_t, "Tarnwick.EPurchaseAction", BuyAdRequest, BuyAdSuccess, BuyOnce, Buy10Times);

}
