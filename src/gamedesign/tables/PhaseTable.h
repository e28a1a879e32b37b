/*
 * Holds one phase as plain data; numbers start at 0 and texts and lists start empty.
 */
#pragma once

#include "gamedesign/tables/GameDesignData.h"

#include <cstdint>
#include <string>
#include <vector>

// An older form of waves. Not registered as a table.
struct PhaseTable : CorvexSDK::GameDesignData
{
    GAME_DESIGN_LOOKUPS(PhaseTable);

    // One byte, so it holds 0 to 255; a larger count would need a wider type.
    std::uint8_t repeatCount = 0;
    float startDelay = 0;
    std::string phaseDescription;
    float onDescriptionDelay = 0;
    float duration = 0;
    std::int32_t waveData = 0;
    std::int32_t phaseStep = 0;
    std::string progressIcon;
    float powerUpDelay = 0;
    // IDs as text, whereas waveData is a number.
    std::vector<std::string> randomWaveIDs;
    std::int32_t skillTokenCount = 0;
    float skillTokenRegenTime = 0;
    std::int32_t skillTokenRegenCount = 0;
};
ENGINE_RECORD(PhaseTable);
