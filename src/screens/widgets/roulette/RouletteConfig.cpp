/*
 * Registers the wheel's tuning values as engine records and finds a slot's colour by a linear
 * search through the list.
 */
#include "screens/widgets/roulette/RouletteConfig.h"

#include <algorithm>

ENGINE_DESCRIBE(RouletteConfig::SlotColor, "RouletteConfig+SlotColor")
{
    ENGINE_MEMBERS(slotNumber, Color);
}

ENGINE_DESCRIBE(RouletteConfig, "RouletteConfig")
{
    ENGINE_MEMBERS(SpinDuration, SpinCurve, SpinRotateSpeed, AnglePadding, ListSlotColor);
}

engine::Color RouletteConfig::ColorOf(std::int32_t slotNumber) const
{
    // If a slot number is listed twice, the first entry wins.
    const auto found = std::ranges::find(ListSlotColor, slotNumber, &SlotColor::slotNumber);
    return found != ListSlotColor.end() ? found->Color : engine::Color::White();
}
