/*
 * Finds the state for a clip through one overrider per layer. A clip that already has a slot is
 * reused as it is; a new one is put into a slot after the bones have taken the default pose.
 */
#include "battle/action/animation/EngineAnimatorOverride.h"

#include "engine/animation/Animator.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

void EngineAnimatorOverride::Init(engine::SceneObject& actorObject)
{
    EngineAnimator::Init(actorObject);
    // Goes together with the controller's reset below: a slot kept from before would name a state
    // that has lost its clip.
    m_overriders.clear();
    if (!m_animator)
        return;
    m_animator->SetController(m_animator->Controller()); // drops the clips of the last life
    for (int index = 0; index < m_animator->LayerCount(); ++index) {
        m_overriders.emplace_back(index);
        m_animator->SetLayerWeight(index, 0);
    }
}

void EngineAnimatorOverride::SetSubAnimator(engine::Animator* controller)
{
    if (m_subAnimator != controller)
        TakeDefaultPose();
    EngineAnimator::SetSubAnimator(controller);
}

std::string_view EngineAnimatorOverride::PrepareState(std::string_view animationName, int layerIndex)
{
    // The index is valid because Play checks HasLayer first, and Init makes one overrider per
    // layer.
    AnimationClipOverrider& overrider = m_overriders[static_cast<std::size_t>(layerIndex)];
    if (const std::string_view known = overrider.FindState(animationName); !known.empty())
        return known;
    TakeDefaultPose();
    const std::string_view state = overrider.OverrideAnimation(animationName, *m_animator);
    // Evaluates the animator without moving its time, before Play asks it for the state.
    m_animator->Step(0);
    return state;
}

void EngineAnimatorOverride::TakeDefaultPose()
{
    if (m_animator && m_defaultClip)
        m_animator->Sample(m_defaultClip, 0);
}

}
