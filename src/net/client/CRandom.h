#pragma once

#include <cstdint>

namespace Ostrafell::Wirestead::NetworkCommon {

// Random numbers that need not repeat. Each thread has a generator of its own.
class CRandom
{
public:
    // Not negative.
    static std::int32_t Next();
    // Both ends included.
    static std::int32_t Next(std::int32_t min, std::int32_t max);
};

}
