#pragma once

#include "engine/animation/AnimationClip.h"

namespace engine {

// A clip under the name by which code plays it.
struct AnimationState
{
    std::string name;
    std::shared_ptr<const AnimationClip> clip; // never null
};

// The states and layers of an Animator; every layer can play every state. A tuning asset, see docs/animation.md.
struct AnimationController
{
    static constexpr std::size_t MaxLayers = 4;

    std::vector<AnimationState> states;    // the first plays when the object becomes active
    std::vector<float> layerWeights = {1}; // at least one
};
ENGINE_ASSET(AnimationController);

}
