#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace CorvexSDK::Legacy::Action {

// Whether an event undoes itself after its duration or leaves that to another one: EventBase::EEventPlayType.
ENGINE_ENUM(EEventPlayType, std::int32_t, "CorvexSDK.Legacy.Action.EventBase+EEventPlayType", Duration = 0, Start = 1,
            End = 2);

}
