#pragma once

#include <cstdint>

// The draws that decide a battle. Each steps the battle's generator, so their order belongs to the battle: read one
// into a local before the next, never two in one expression.
class IBattleDice
{
public:
    virtual ~IBattleDice() = default;

    // In [min, max); max itself when both are equal.
    virtual std::int32_t RollDice(std::int32_t min, std::int32_t max) = 0;
    virtual float RollDice(float min, float max) = 0;
    // From below under the nominal value to above over it.
    float RollAround(float nominal, float below, float above) { return RollDice(nominal - below, nominal + above); }

    // The running battle's; throws Error when there is none.
    static IBattleDice& Current();
    static void SetCurrent(IBattleDice* dice);
};
