#pragma once

#include "engine/assets/AssetKind.h"

#include <cstdint>
#include <span>
#include <string>

namespace engine {

// A sound file, Ogg Vorbis or WAVE. It is checked and measured when it is loaded, and decoded only by a device.
struct AudioClip
{
    std::string address;
    double length = 0; // seconds
    Bytes file;
};
ENGINE_ASSET(AudioClip);

// In seconds. Throws Error, which names the byte at which the file is damaged.
double MeasureSound(std::span<const std::uint8_t> file);

}
