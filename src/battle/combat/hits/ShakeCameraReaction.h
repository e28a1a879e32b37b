#pragma once

#include <cstdint>
#include <string_view>

// Shakes the battle's camera for a hit, but not again for the next hit of the same source.
class ShakeCameraReaction
{
public:
    // See HitProcessor::BeginRun.
    static void BeginRun();
    // An unknown key shakes nothing.
    static void Do(std::string_view shakeKey, std::uint32_t hitProcessUID);
};
