#pragma once

#include <cstdint>
#include <string>

// The bytes of a sound file: 44,100 samples a second of 16 bits, each 0x2020.
inline std::string WaveFile(double seconds)
{
    const auto number = [](std::uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    const auto size = static_cast<std::uint32_t>(seconds * 44100) * 2;
    return "RIFF" + number(36 + size) + "WAVEfmt " + number(16) + number(0x10001) + number(44100) + number(88200) +
           number(0x100002) + "data" + number(size) + std::string(size, ' ');
}
