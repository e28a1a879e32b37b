/*
 * Blends a layer's weight by the time that remains. Start begins from the weight the animator has
 * at that moment, so it can replace a blend that is still running.
 */
#include "battle/action/animation/EngineAnimatorLayerTransition.h"

#include "engine/animation/Animator.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

void EngineAnimatorLayerTransition::Start(engine::Animator& animator, float weight, float duration)
{
    m_duration = m_remainTime = duration;
    m_from = animator.LayerWeight(m_layerIndex);
    m_to = weight;
    if (duration <= 0)
        animator.SetLayerWeight(m_layerIndex, weight);
}

void EngineAnimatorLayerTransition::Update(engine::Animator& animator, float dt)
{
    if (m_remainTime <= 0)
        return;
    m_remainTime -= dt;
    // From 0 to 1 over 0.5 seconds, with 0.1 left, the ratio is 0.2 and the weight 0.8.
    animator.SetLayerWeight(m_layerIndex, engine::Lerp(m_to, m_from, m_remainTime / m_duration));
}

}
