/*
 * Lends a step function out through a shared pointer: the handle owns it and FrameWork only
 * watches it, so dropping the handle ends the loan.
 */
#include "engine/Takeover.h"

#include "engine/Error.h"

namespace engine {

void Takeover::Step(float seconds) const
{
    if (!m_step)
        throw Error("A step was asked of a handle that has taken nothing over");
    (*m_step)(seconds);
}

Takeover FrameWork::Take(std::string_view name, Takeover::StepFunction* step)
{
    if (IsTaken())
        throw Error(std::string(name) + " are taken over already");
    Takeover handle;
    handle.m_step = std::make_shared<Takeover::StepFunction*>(step);
    m_taken = handle.m_step;
    return handle;
}

}
