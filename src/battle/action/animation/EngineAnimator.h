#pragma once

#include "battle/action/animation/EngineAnimatorLayerTransition.h"
#include "battle/action/animation/IAnimation.h"
#include "engine/Ref.h"

#include <vector>

namespace CorvexSDK::Legacy::Action::GameDesign {

// Plays the states of the animator on the actor's object, which are named like the actions' animations. Without an
// animator nothing plays.
class EngineAnimator : public IAnimation
{
public:
    void Init(engine::SceneObject& actorObject) override;
    void SetSubAnimator(engine::Animator* controller) override;
    void Update(float dt) override;
    float Play(std::string_view animationName, EAnimationLayer layer, float transition, float timeOffset) override;
    void SetLayerWeight(EAnimationLayer layer, float weight, float transition) override;
    void Rebind() override;

protected:
    engine::Ref<engine::Animator> m_animator;
    engine::Ref<engine::Animator> m_subAnimator;

private:
    // The state that plays the animation on that layer.
    virtual std::string_view PrepareState(std::string_view animationName, int layerIndex);
    bool HasLayer(EAnimationLayer layer) const;
    void PlayOnSubAnimator(std::string_view animationName, float transition, float timeOffset);

    std::vector<EngineAnimatorLayerTransition> m_layers;
};

}

namespace CorvexSDK::Action {

using Legacy::Action::GameDesign::EngineAnimator;
using Legacy::Action::GameDesign::IAnimation;

}
