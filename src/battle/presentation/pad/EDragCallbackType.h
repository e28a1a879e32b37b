#pragma once

#include <cstdint>

namespace Tarnwick::UI {

// What the pad tells its observer of a touch.
enum class EDragCallbackType : std::int32_t
{
    OnDrag,
    OnDragPointUp,
    OnDragPointDown,
};

}
