#pragma once

#include "battle/action/animation/IAnimation.h"
#include "engine/Ref.h"

namespace CorvexSDK {

class AnimatedMesh;

}

namespace CorvexSDK::Legacy::Action::GameDesign {

// Plays on the AnimatedMesh of the actor's model, which has neither layers nor bones nor a weapon, and tells no
// lengths.
class AnimatedMeshAnimator final : public IAnimation
{
public:
    void Init(engine::SceneObject& actorObject) override;
    void SetSubAnimator(engine::Animator*) override {}
    void Update(float dt) override;
    float Play(std::string_view animationName, EAnimationLayer layer, float transition, float timeOffset) override;
    void SetLayerWeight(EAnimationLayer, float, float) override {}
    void Rebind() override {}

private:
    engine::Ref<AnimatedMesh> m_animatedMesh;
};

}

namespace CorvexSDK::Action {

using Legacy::Action::GameDesign::AnimatedMeshAnimator;

}
