#pragma once

#include "battle/action/animation/AnimationClipOverrider.h"
#include "battle/action/animation/EngineAnimator.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

// For players, whose clips depend on their weapons: an animation's name is the address of its clip, which is loaded
// when it first plays.
class EngineAnimatorOverride final : public EngineAnimator
{
public:
    // The default clip is the pose that the bones take before clips or weapons change; it may be null.
    explicit EngineAnimatorOverride(std::shared_ptr<const engine::AnimationClip> defaultClip)
        : m_defaultClip(std::move(defaultClip))
    {
    }

    void Init(engine::SceneObject& actorObject) override;
    void SetSubAnimator(engine::Animator* controller) override;

private:
    std::string_view PrepareState(std::string_view animationName, int layerIndex) override;
    void TakeDefaultPose();

    std::shared_ptr<const engine::AnimationClip> m_defaultClip;
    std::vector<AnimationClipOverrider> m_overriders; // by layer
};

}
