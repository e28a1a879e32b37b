#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

class Animator;
class SceneObject;

}

namespace CorvexSDK::Legacy::Action {

enum class EAnimationLayer : std::int32_t
{
    Character = 0,
    Weapon = 1,
    Max = 1, // the last one
};

namespace GameDesign {

// What moves an actor's model. Its ActionPlayer owns it, and nothing else steps it. Times are seconds.
class IAnimation
{
public:
    virtual ~IAnimation() = default;

    // At the start of each life of the actor.
    virtual void Init(engine::SceneObject& actorObject) = 0;
    // The weapon's, which plays along; null: none.
    virtual void SetSubAnimator(engine::Animator* controller) = 0;
    virtual void Update(float dt) = 0;
    // The offset counts lengths of the clip. Gives the clip's length, 0 when the name has none.
    virtual float Play(std::string_view animationName, EAnimationLayer layer, float transition, float timeOffset) = 0;
    virtual void SetLayerWeight(EAnimationLayer layer, float weight, float transition) = 0;
    // After bones came or went.
    virtual void Rebind() = 0;
};

}

}
