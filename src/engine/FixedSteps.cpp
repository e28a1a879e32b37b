/*
 * Lets the holder of a handle run the fixed steps, and records the length of each. Step sets the
 * length before the loop runs the step, so code inside it can already ask TakenLength.
 */
#include "engine/FixedSteps.h"

#include "engine/Error.h"
#include "engine/Global.h"
#include "engine/Loop.h"

namespace engine {

namespace {

struct FixedStepState
{
    FrameWork work;
    std::optional<double> length; // seconds
};

Global<FixedStepState> s_state;

}

Takeover FixedSteps::Take()
{
    Takeover handle = s_state->work.Take("The fixed steps", &Step);
    // A new holder must not inherit the length of an earlier one's steps.
    s_state->length.reset();
    return handle;
}

bool FixedSteps::IsTaken()
{
    return s_state->work.IsTaken();
}

std::optional<double> FixedSteps::TakenLength()
{
    return IsTaken() ? s_state->length : std::nullopt;
}

void FixedSteps::Step(float seconds)
{
    // Written as a negation to refuse NaN too, for which "seconds < 0" would be false.
    if (!(seconds >= 0))
        throw Error("A fixed step cannot last " + std::to_string(seconds) + " s");
    // After a step of 0.5, a step of 0 shows 0 while it runs and 0.5 again afterwards.
    const std::optional<double> before = std::exchange(s_state->length, seconds);
    Loop::Instance().RunFixedStep();
    if (seconds == 0) // rules that count in steps must not notice the pause afterwards
        s_state->length = before;
}

}
