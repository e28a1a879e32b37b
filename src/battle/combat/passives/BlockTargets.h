#pragma once

#include "gamedesign/battle/combat/PassiveData.h"

#include <vector>

class Actor;

// Finds the actors that a block of a passive reaches.
struct BlockTargets
{
    Actor& owner;
    Actor& caster;
    Actor* attacker = nullptr; // of the event that met the condition
    Actor* victim = nullptr;

    // Each once, in the block's order, behind what the list holds.
    void Append(const PassiveData::Satisfied& block, std::vector<Actor*>& targets) const;
};
