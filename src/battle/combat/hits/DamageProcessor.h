#pragma once

#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/hits/HitProcessor.h"

// The damage step of a hit: whether the target can be hurt, and by how much.
class DamageProcessor
{
public:
    using FunctionContext = ::FunctionContext;

    static void Do(const HitProcessor::Desc& desc, FunctionContext& context);
    // The formula; then, unless dodged, the caster's attack handler and the target's hit handler. It draws for the
    // damage range, the critical, the dodge and the block, in this order.
    static void Deal(Actor& caster, Actor& target, float multiplier, FunctionContext& context);
    // What a statistic, such as expertise, makes of an amount; 1 where the tuning has no divisor for it.
    static float CorrectionFactor(float statistic);
    // The chance begins at a defence of four times the attack and nears one in five.
    static bool TryBlock(const FunctionContext& context, float defence, float casterAtkPower);
};
