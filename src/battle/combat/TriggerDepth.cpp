/*
 * Keeps one count of nested guards, and a latch that is released when the count is back at 0.
 */
#include "battle/combat/TriggerDepth.h"

#include "engine/Global.h"
#include "engine/Log.h"

namespace {

struct Nesting
{
    int depth = 0;
    bool hasMetLimit = false;
};
engine::Global<Nesting> nesting;

}

TriggerDepth::TriggerDepth(std::string_view id)
{
    // With a limit of 64, the 65th nested guard sets the latch and logs.
    if (++nesting->depth > Limit && !std::exchange(nesting->hasMetLimit, true))
        engine::Log::WarningOnce("\"" + std::string(id) + "\" triggers itself without end");
    m_isTooDeep = nesting->hasMetLimit;
}

TriggerDepth::~TriggerDepth()
{
    if (--nesting->depth == 0)
        nesting->hasMetLimit = false;
}
