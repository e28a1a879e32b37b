/*
 * Flies a damage number from Begin until its duration has passed. Each CustomUpdate advances the
 * time, projects the followed point onto the screen and then moves the element by curves, or by
 * its clip or not at all. CleanUp ends the flight and leaves the element hidden and ready for
 * another Begin.
 */
#include "battle/presentation/numbers/DamageElement.h"

#include "battle/actors/core/Actor.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/ui/OpacityGroup.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DamageElement, "Tarnwick.UI.DamageElement")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_animation);
}

void DamageElement::Init()
{
    UIObject::Init();
    // The player does not run by itself; CustomUpdate steps it with the flight's own time.
    m_animation->SetEnabled(false);
    CleanUp();
}

void DamageElement::Begin(const Flight& flight)
{
    m_flight = flight;
    m_isUsing = true;
    m_isEscape = m_isShown = false;
    m_durationTimer = m_distanceTimer = 0;
    // Relies on CleanUp having reset the local scale, or the last scale of an earlier flight's
    // curves would distort the unit. CalcScreenPoint below needs it.
    m_unit = GetTransform().Scale().x;
    m_basePosition = CalcWorldPosition();
    m_prevVP = ScreenPoints::ToViewport(CalcScreenPoint(m_basePosition));

    const DamageFontInfo& style = *flight.FontInfo;
    m_duration = style.useAnimationClip ? m_animation->LengthOf(style.animationClip) : style.duration;
    if (style.useAnimationClip)
        m_animation->Play(style.animationClip);
    OpacityGroup->SetAlpha(0);
}

void DamageElement::CustomUpdate(float dt)
{
    if (!m_isUsing)
        return;
    m_durationTimer += dt;
    UpdatePosition(dt);
    const bool playsClip = m_flight.FontInfo->useAnimationClip;
    // A clip still gets its step at exactly its length, while other flights end on reaching their
    // duration.
    if (playsClip ? m_durationTimer > m_duration : m_durationTimer >= m_duration)
        return CleanUp();
    if (m_flight.AnimCurveInfo != nullptr)
        return MoveByCurves(*m_flight.AnimCurveInfo);

    // Flights with curves never get here, since their alpha curve sets the opacity at each step.
    if (!std::exchange(m_isShown, true))
        OpacityGroup->SetAlpha(1);
    if (playsClip)
        m_animation->Step(dt);
    GetTransform().SetPosition(m_prevPosition);
}

void DamageElement::CleanUp()
{
    m_isUsing = false;
    // Lets go of the actor and style, so Shows no longer matches this element.
    m_flight = {};
    OpacityGroup->SetAlpha(0);
    GetTransform().SetLocalScale(engine::Vector3::One());
}

bool DamageElement::Shows(const Actor& actor, const DamageFontInfo& style) const
{
    return m_flight.FontInfo == &style && m_flight.Target.Get() == &actor;
}

void DamageElement::UpdatePosition(float dt)
{
    m_distanceTimer += dt;
    // Projected anew even when the actor is no longer followed, so the number keeps its point in
    // the world while the view moves.
    m_prevPosition = CalcScreenPoint(m_basePosition);
    if (m_isEscape || m_durationTimer > m_flight.FollowTime || !m_flight.Target)
        return;
    m_basePosition = CalcWorldPosition();
    // With an interval of 0.1 and steps of 0.04 the third step, at 0.12, is the first to measure.
    if (m_distanceTimer <= m_flight.DistanceInterval)
        return;
    m_distanceTimer = 0;
    const engine::Vector2 now = ScreenPoints::ToViewport(ScreenPoints::FromWorld(m_basePosition));
    m_isEscape = engine::Distance(now, m_prevVP) > m_flight.MaxDistance;
    m_prevVP = ScreenPoints::ToViewport(m_prevPosition);
}

engine::Vector3 DamageElement::CalcWorldPosition() const
{
    return ScreenPoints::OfBone(*m_flight.Target, m_flight.FontInfo->bonePositionType);
}

engine::Vector3 DamageElement::CalcScreenPoint(engine::Vector3 worldPosition) const
{
    // An offset of 30 canvas units at a unit of 2 moves the number 60 pixels.
    return ScreenPoints::FromWorld(worldPosition) + m_flight.AddPos * m_unit;
}

void DamageElement::MoveByCurves(const DamageFontAnimationCurveInfo& curves)
{
    const float time = m_durationTimer;
    engine::Transform& transform = GetTransform();
    const engine::Vector3 way{curves.positionCurveX.Evaluate(time), curves.positionCurveY.Evaluate(time), 0};
    transform.SetPosition(m_prevPosition + way * m_unit);
    transform.SetLocalScale({curves.scaleCurveX.Evaluate(time), curves.scaleCurveY.Evaluate(time), 1});
    OpacityGroup->SetAlpha(curves.alphaCurve.Evaluate(time));
}

}
