#pragma once

#include <cstdint>

namespace engine {

// A value from 0 to 1 that looks drawn by lot and is the same for the same number: what is only shown must not use up a
// generator's draws.
constexpr float Scatter(std::uint32_t number)
{
    number = (number + 1) * 0x9E3779B1u;
    number = (number ^ (number >> 15)) * 0x85EBCA77u;
    number = (number ^ (number >> 13)) * 0xC2B2AE3Du;
    return static_cast<float>(number >> 8) / (1 << 24);
}

}
