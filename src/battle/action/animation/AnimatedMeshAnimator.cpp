/*
 * Hands the clips and steps of an actor to the AnimatedMesh that Init finds below its object;
 * without one, both do nothing. Clips start without looping, so each holds its last frame until
 * the next Play.
 */
#include "battle/action/animation/AnimatedMeshAnimator.h"

#include "battle/action/animation/AnimatedMesh.h"
#include "engine/scene/SceneObject.h"

namespace CorvexSDK::Legacy::Action::GameDesign {

void AnimatedMeshAnimator::Init(engine::SceneObject& actorObject)
{
    m_animatedMesh = actorObject.GetComponentInChildren<AnimatedMesh>(engine::ESearch::All);
}

void AnimatedMeshAnimator::Update(float dt)
{
    if (m_animatedMesh)
        m_animatedMesh->CustomUpdate(dt);
}

float AnimatedMeshAnimator::Play(std::string_view animationName, EAnimationLayer, float, float)
{
    if (m_animatedMesh)
        m_animatedMesh->Play(animationName, false);
    return 0;
}

}
