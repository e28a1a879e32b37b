#pragma once

#include "battle/flow/IBattleDice.h"

#include <utility>
#include <vector>

// Dice that always show the least value and remember between which values they were rolled.
class RecordingDice : public IBattleDice
{
public:
    RecordingDice() { SetCurrent(this); }
    ~RecordingDice() override { SetCurrent(nullptr); }

    std::int32_t RollDice(std::int32_t min, std::int32_t max) override
    {
        rolls.emplace_back(min, max);
        return min;
    }
    float RollDice(float min, float max) override
    {
        rolls.emplace_back(min, max);
        return min;
    }

    std::vector<std::pair<float, float>> rolls;
};
