#pragma once

#include "engine/Curve.h"
#include "engine/Math.h"

#include <cstdint>
#include <vector>

// How the roulette's wheel turns and looks: the tuning asset "RouletteConfig".
struct RouletteConfig
{
    struct SlotColor
    {
        std::int32_t slotNumber = 0;
        engine::Color Color = engine::Color::White();
    };

    // White for a slot that has none.
    engine::Color ColorOf(std::int32_t slotNumber) const;

    std::int32_t SpinDuration = 0;    // seconds
    engine::Curve SpinCurve;          // the share of the whole turn, by the share of the time
    std::int32_t SpinRotateSpeed = 3; // full turns for each second of a spin
    float AnglePadding = 0;           // 0 to 1: how far from a slot's middle towards its edge the wheel may stop
    std::vector<SlotColor> ListSlotColor;
};
ENGINE_RECORD(RouletteConfig::SlotColor);
ENGINE_RECORD(RouletteConfig);
