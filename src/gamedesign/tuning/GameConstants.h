#pragma once

#include "engine/Math.h"

#include <cstdint>

// Numbers that lobby and battle share. Times are seconds.
struct GameConstants
{
    // Of damage: the first value, and the weapon's expertise divided by the second.
    float StatusCorrectionValue_1 = 0;
    float StatusCorrectionValue_2 = 0;
    float HitTransition = 0; // cross-fades into the animations
    float KnockOutTransition = 0;
    float DashAttackTransition = 0;
    float LevelUpDelayUITime = 0;         // without effect
    std::int32_t ModuleResetCountMax = 0; // rerolls in one battle
    engine::Color NotEnoughTextColor = engine::Color::Clear();
    engine::Color EnoughTextColor = engine::Color::Clear();
    float IconPunchScale = 0;
    float InGameLightIntensity = 0;     // without effect, as its rotation: each stage has a light of its own
    engine::Vector3 InGameLightRoation; // degrees
    float OutGameLightIntensity = 0;
    engine::Vector3 OutGameLightRotation; // degrees
    float LobbyIdleCooltime = 0;
};
ENGINE_RECORD(GameConstants);
