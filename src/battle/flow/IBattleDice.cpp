#include "battle/flow/IBattleDice.h"

#include "engine/Error.h"
#include "engine/Global.h"

namespace {

engine::Global<IBattleDice*> g_current;

}

IBattleDice& IBattleDice::Current()
{
    if (*g_current == nullptr)
        throw engine::Error("Dice are rolled outside a battle");
    return **g_current;
}

void IBattleDice::SetCurrent(IBattleDice* dice)
{
    *g_current = dice;
}
