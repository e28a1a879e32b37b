/*
 * Holds the one pointer through which battle code reaches its dice; the reference handed out is
 * therefore never null.
 */
#include "battle/flow/IBattleDice.h"

#include "engine/Error.h"
#include "engine/Global.h"

namespace {

engine::Global<IBattleDice*> s_current;

}

IBattleDice& IBattleDice::Current()
{
    if (*s_current == nullptr)
        throw engine::Error("Dice are rolled outside a battle");
    return **s_current;
}

void IBattleDice::SetCurrent(IBattleDice* dice)
{
    *s_current = dice;
}
