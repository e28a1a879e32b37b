#pragma once

#include <cstdint>
#include <string>

// Tiers of the boss challenge, from 1 to TopTier.
namespace Tarnwick::TierConverter {

inline constexpr std::int32_t TopTier = 7;

std::string ConvertTierIcon(std::int32_t tier);
std::string ConvertTierBigIcon(std::int32_t tier);
std::string ConvertTierNameKeyword(std::int32_t tier);

}
