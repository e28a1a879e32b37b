/*
 * Carries an actor off with two separate progress values, one for scale and one for position, each
 * with its own duration. Init makes the actor a child of the visible portal and notes its starting
 * values, Update writes scale and position from them, and the actor is detached when both are
 * through. The owner calls Init first and then polls Complete.
 */
#include "battle/actors/monsters/processors/portal/ActorFloatUp.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/Portal.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace Tarnwick::BTProcessor {

namespace {

using EPositionDirection = InGameConstants::DefenseMode_HideInPortal::EPositionDirection;
using engine::Vector3;

const InGameConstants::DefenseMode_HideInPortal& PortalTuning()
{
    return GameLogicHandler::Logic().InGameConstants().HideInPortal;
}

float Progress(float dt, float duration)
{
    // With a duration of 2, a step of 0.5 adds 0.25. A duration of 0 or less finishes in one step
    // and avoids the division.
    return duration > 0 ? dt * (1 / duration) : 1;
}

}

void ActorFloatUp::Init()
{
    Portal* portal = nullptr;
    m_complete = !GameLogicHandler::Logic().TryGetVisiblePortal(portal);
    if (m_complete)
        return;
    // Read before SetParent, while the local values below are read after it; another order would
    // mix the two spaces.
    m_initialScale = m_actor.MC().Scale();
    m_scaleAccTime = 0;
    m_positionAccTime = 0;
    m_actor.Object().SetParent(&portal->Object());
    m_startPos = m_actor.GetTransform().LocalPosition();
    m_startScale = m_actor.GetTransform().LocalScale();
}

void ActorFloatUp::Update(float dt)
{
    if (m_complete)
        return;
    m_scaleAccTime += Progress(dt, PortalTuning().scaleTime);
    // The step that reaches 1 writes nothing: with steps of 0.25 the last value written is for
    // 0.75.
    if (m_scaleAccTime < 1)
        m_actor.MC().SetScale(Scale());
    m_positionAccTime += Progress(dt, PortalTuning().positionTime);
    if (m_positionAccTime < 1)
        m_actor.MC().SetLocalPosition3D(Position());

    m_complete = m_scaleAccTime >= 1 && m_positionAccTime >= 1;
    if (m_complete)
        m_actor.Object().SetParent(nullptr);
}

Vector3 ActorFloatUp::Scale() const
{
    const auto& tuning = PortalTuning();
    const float t = m_scaleAccTime;
    // The position setting also decides how scaling works: curves multiply the starting scale,
    // while the other modes blend towards a fixed target.
    if (tuning.positionDirection != EPositionDirection::AnimationCurve)
        return Lerp(m_initialScale, tuning.targetScale, t);
    return {tuning.scaleXCurve.Evaluate(t) * m_startScale.x, tuning.scaleYCurve.Evaluate(t) * m_startScale.y,
            tuning.scaleZCurve.Evaluate(t) * m_startScale.z};
}

Vector3 ActorFloatUp::Position() const
{
    const auto& tuning = PortalTuning();
    const float t = m_positionAccTime;
    // Progress serves as the distance, so the actor moves less than one unit up or down.
    if (tuning.positionDirection != EPositionDirection::AnimationCurve)
        return m_startPos + Vector3::Up() * (tuning.positionDirection == EPositionDirection::Up ? t : -t);
    // The curves scale x and z of the start, but the y curve gives the height itself.
    return {tuning.positionXCurve.Evaluate(t) * m_startPos.x, tuning.positionYCurve.Evaluate(t),
            tuning.positionZCurve.Evaluate(t) * m_startPos.z};
}

}
