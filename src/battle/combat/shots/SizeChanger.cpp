/*
 * Moves the radii of a shot between the size in its data and an arrival size, and scales its
 * effect to match. InitChangeData has to come first, since the later steps read the data it
 * stores. Each update advances a share from 0 to 1 along the current leg, and Resize turns that
 * share into radii and effect size. Without a size change the state starts at End, so updates do
 * nothing.
 */
#include "battle/combat/shots/SizeChanger.h"

#include "battle/effects/EffectBehaviour.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/scene/Transform.h"
#include "gamedesign/battle/combat/ProjectileData.h"

using engine::Lerp;

void SizeChanger::InitChangeData(const ProjectileData& data, std::uint32_t effectKey)
{
    const bool changes = data.sizeChangeData.useSizeChange;
    m_data = &data;
    m_radius = data.radius;
    m_innerRadius = data.innerRadius;
    m_progress = 0;
    m_currentState = changes ? EChangeState::StartToEnd : EChangeState::End;
    m_effect = changes ? GameLogicHandler::Effect().FindEffect(effectKey) : nullptr;
    if (m_effect)
        m_originEffectScale = m_effect->GetTransform().LocalScale();
}

void SizeChanger::UpdateChangeSize(float dt)
{
    // The second test sees the new state, so a repeating change spends this same step on the way
    // back as well.
    if (m_currentState == EChangeState::StartToEnd && AdvanceLeg(dt))
        m_currentState = m_data->sizeChangeData.resizeRepeat ? EChangeState::EndToStart : EChangeState::End;
    if (m_currentState == EChangeState::EndToStart && AdvanceLeg(dt))
        m_currentState = EChangeState::StartToEnd;
}

bool SizeChanger::AdvanceLeg(float dt)
{
    const float duration = m_data->sizeChangeData.sizeChangeDuration;
    // A duration of 0 adds 2, which passes 1 at once and ends the leg in this step without a
    // division by zero.
    m_progress += duration > 0 ? 1 / duration * dt : 2;
    const float share = engine::Clamp01(m_progress);
    Resize(m_currentState == EChangeState::StartToEnd ? share : 1 - share);
    if (m_progress <= 1)
        return false;
    m_progress = 0;
    return true;
}

void SizeChanger::ResetRadius()
{
    if (m_data->sizeChangeData.useSizeChange)
        Resize(0);
}

void SizeChanger::Resize(float share)
{
    const SizeChangeData& change = m_data->sizeChangeData;
    m_radius = Lerp(m_data->radius, change.arrivalRadius, share);
    if (m_data->shape == ProjectileData::EShape::Tube)
        m_innerRadius = Lerp(m_data->innerRadius, change.arrivalInnerRadius, share);
    if (!m_effect)
        return;
    if (change.effectResizeType == SizeChangeData::EEffectResizeType::Radius)
        m_effect->ChangeRadius(Lerp(change.effectStartRadius, change.effectArrivalRadius, share),
                               change.effectRadiusTargetObject);
    else
        m_effect->ChangeScale(m_originEffectScale * (m_data->radius != 0 ? m_radius / m_data->radius : 1));
}
