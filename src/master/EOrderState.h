#pragma once

#include <cstdint>

namespace Tarnwick {

enum class EOrderState : std::int32_t
{
    None,
    OnRequest // an order is in flight or waits
};

}
