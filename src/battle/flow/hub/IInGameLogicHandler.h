#pragma once

#include "engine/Task.h"

struct GameLogicDesc;

// The battle's logic as the battle mode drives it.
class IInGameLogicHandler
{
public:
    virtual ~IInGameLogicHandler() = default;

    // Done when the stage is loaded. After a failure nothing but CleanUp may follow.
    virtual engine::Task<> Init_In(const GameLogicDesc& desc) = 0;
    // Before the clocks take their step. Answers whether the step is a paused one, which nothing in it changes.
    virtual bool BeginStep_In() = 0;
    // One step, in unscaled seconds; the clocks have taken theirs.
    virtual void CustomUpdate_In(float frameTime) = 0;
    virtual void CleanUp() = 0;
};
