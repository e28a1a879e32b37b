/*
 * Drives the actor's animator, the weights of its layers and the weapon's animator from one
 * Update. Play lets PrepareState turn the animation's name into a state, cross-fades to it, and
 * then passes the name on to the weapon. Init comes first, as it makes the one transition per
 * layer that HasLayer relies on.
 */
#include "battle/action/animation/EngineAnimator.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

void EngineAnimator::Init(engine::SceneObject& actorObject)
{
    m_animator = actorObject.GetComponent<engine::Animator>();
    // Init runs again for each life, so the last one's weapon and transitions go even when no
    // animator is found.
    m_subAnimator = nullptr;
    m_layers.clear();
    if (!m_animator)
        return;
    m_animator->SetEnabled(false);
    for (int index = 0; index < m_animator->LayerCount(); ++index)
        m_layers.emplace_back(index);
}

void EngineAnimator::SetSubAnimator(engine::Animator* controller)
{
    m_subAnimator = controller;
    if (controller != nullptr)
        controller->SetEnabled(false);
}

void EngineAnimator::Update(float dt)
{
    if (engine::Animator* animator = m_animator.Get()) {
        animator->Step(dt);
        for (EngineAnimatorLayerTransition& layer : m_layers)
            layer.Update(*animator, dt);
    }
    if (m_subAnimator)
        m_subAnimator->Step(dt);
}

float EngineAnimator::Play(std::string_view animationName, EAnimationLayer layer, float transition, float timeOffset)
{
    if (!HasLayer(layer))
        return 0;
    const int index = static_cast<int>(layer);
    const std::string_view state = PrepareState(animationName, index);
    float length = 0;
    if (m_animator->HasState(state)) {
        m_animator->CrossFade(state, transition, index, timeOffset);
        // The length is asked for by layer, not by state, so this has to follow the CrossFade.
        length = m_animator->StateLength(index);
    }
    // Also reached when the actor's animator lacks the state; the length returned remains the
    // actor's alone.
    PlayOnSubAnimator(animationName, transition, timeOffset);
    return length;
}

std::string_view EngineAnimator::PrepareState(std::string_view animationName, int)
{
    return animationName;
}

// A weapon rests during all that its bearer does without it.
void EngineAnimator::PlayOnSubAnimator(std::string_view animationName, float transition, float timeOffset)
{
    if (!m_subAnimator)
        return;
    const auto contains = [animationName](std::string_view part) { return animationName.find(part) != part.npos; };
    // Case matters: a name with "Idle" in it rests the weapon, while one with "idle" is looked up
    // as it stands.
    const bool rests = contains("PlayerCommon") || contains("Idle");
    const std::string_view state = rests ? "Idle" : animationName;
    // The weapon plays on its layer 0, whichever layer the actor uses, and goes to rest without a
    // transition.
    if (m_subAnimator->HasState(state))
        m_subAnimator->CrossFade(state, rests ? 0 : transition, 0, timeOffset);
}

void EngineAnimator::SetLayerWeight(EAnimationLayer layer, float weight, float transition)
{
    if (HasLayer(layer))
        m_layers[static_cast<std::size_t>(layer)].Start(*m_animator, weight, transition);
}

void EngineAnimator::Rebind()
{
    if (m_animator)
        m_animator->Rebind();
}

bool EngineAnimator::HasLayer(EAnimationLayer layer) const
{
    // The cast turns a negative layer into a huge number, which fails the comparison too.
    return m_animator && static_cast<std::size_t>(layer) < m_layers.size();
}

}
