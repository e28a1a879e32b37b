/*
 * Drives one pooled telegraph by its owner's time instead of a timeline's. Play takes an indicator
 * from the pool and shapes it without calling its Init, so the caster, event and timer of the
 * indicator stay out of play and the countdown here does the filling. The moving and scaling
 * methods pass through to the indicator while there is one.
 */
#include "battle/combat/telegraphs/IndicatorGenerator.h"

#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/Log.h"
#include "engine/scene/SceneObject.h"

using engine::Quaternion;
using engine::Vector3;

void IndicatorGenerator::Play(const Desc& desc)
{
    // Comes before the shape test, so a refused shape still removes the old warning and leaves the
    // generator done.
    CleanUp();
    if (desc.shape != Desc::EShape::Fan && desc.shape != Desc::EShape::Box)
        return engine::Log::WarningOnce("A warning on the ground is neither a fan nor a box");
    m_isDone = false;
    m_timer = m_duration = desc.duration;
    m_indicator = GameLogicHandler::ObjectPool().Spawn<IndicatorBase>(
        desc.shape == Desc::EShape::Fan ? "FX_Indicator_Circle" : "FX_Indicator_Box", desc.position, desc.rotation,
        desc.parent);
    if (!m_indicator)
        return;
    m_indicator->SetShape({.radius = desc.radius, .arcAngle = desc.arcAngle, .size = {desc.boxSize.x, desc.boxSize.y}});
    m_indicator->SetDuration(1);
}

void IndicatorGenerator::CustomUpdate(float dt)
{
    if (!m_indicator)
        return;
    // Being done is seen one step late on purpose of the order here: the full shape stays visible
    // for the step that finishes it, and the next step hides it. The object goes back to the pool
    // only in CleanUp.
    if (m_isDone)
        return m_indicator->Object().SetActive(false);
    m_timer -= dt;
    // With a duration of 2 s and steps of 0.5 s the share left goes 0.75, 0.5, 0.25, 0. A duration
    // of zero counts as full at once, without dividing by it.
    m_indicator->SetDuration(m_duration > 0 ? m_timer / m_duration : 0);
    m_isDone = m_timer <= 0;
}

void IndicatorGenerator::CleanUp()
{
    m_isDone = true;
    // The reference is emptied before the indicator is handed back, so a second CleanUp finds
    // nothing to despawn.
    if (const engine::Ref<IndicatorBase> indicator = std::exchange(m_indicator, nullptr))
        indicator->CleanUp();
}

Vector3 IndicatorGenerator::Position() const
{
    return m_indicator ? m_indicator->GetTransform().LocalPosition() : Vector3();
}

Quaternion IndicatorGenerator::Rotation() const
{
    return m_indicator ? m_indicator->GetTransform().LocalRotation() : Quaternion();
}

void IndicatorGenerator::SetPositionAndRotation(Vector3 position, Quaternion rotation)
{
    if (!m_indicator)
        return;
    m_indicator->GetTransform().SetLocalPosition(position);
    m_indicator->GetTransform().SetLocalRotation(rotation);
}

void IndicatorGenerator::SetPosition(Vector3 position)
{
    if (m_indicator)
        m_indicator->GetTransform().SetPosition(position);
}

void IndicatorGenerator::SetRotation(Quaternion rotation)
{
    if (m_indicator)
        m_indicator->GetTransform().SetRotation(rotation);
}

void IndicatorGenerator::SetScaleRatio(float ratio)
{
    if (m_indicator)
        m_indicator->SetScaleRatio(ratio);
}
