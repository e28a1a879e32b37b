#include "battle/flow/IStageTryKeeper.h"

#include "engine/Global.h"

namespace {

engine::Global<IStageTryKeeper*> s_current;

}

// Hands out the pointer untested, so a caller must check for null before each use.
IStageTryKeeper* IStageTryKeeper::Current()
{
    return *s_current;
}

void IStageTryKeeper::SetCurrent(IStageTryKeeper* keeper)
{
    *s_current = keeper;
}
