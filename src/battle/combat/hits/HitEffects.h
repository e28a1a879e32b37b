#pragma once

#include <string>

class Actor;

// What is seen and heard on the actor that is struck.
struct HitEffects
{
    bool critical = false;
    bool showsEffect = true;
    bool playsSound = true;

    // By the key of HitEffectConstants; an unknown one plays nothing. Answers whether it found a clip to play.
    bool Play(Actor& target, const std::string& hitEffectKey) const;
};
