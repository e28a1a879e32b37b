/*
 * Turns the director's wave changes into one visible or invisible state. Enable stores what is to
 * be switched and subscribes; each wave then passes through SetVisible, which acts only when the
 * state changes.
 */
#include "battle/flow/map/ObjectVisibleHandler.h"

#include "battle/effects/IEffectHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"

ENGINE_DESCRIBE(ObjectVisibleHandler, "ObjectVisibleHandler")
{
    ENGINE_MEMBERS(m_visibleWave, m_invisibleWave, m_visibleEffectScale, m_visibleEffectRotation);
}

void ObjectVisibleHandler::Enable(engine::Collider* collider, std::string effectName,
                                  std::function<void(bool)> onVisibleChange)
{
    m_visibleCollider = collider;
    m_visibleEffect = std::move(effectName);
    OnVisibleChange = std::move(onVisibleChange);
    // Nothing is switched here: the state stays Ready until a wave is announced. The end of the
    // range is exclusive, so 1 and 3 mean waves 1 and 2.
    if (run_state::HasDirector())
        m_waveChanges = run_state::Director().OnWaveChange.Subscribe(
            [this](std::int32_t wave) { SetVisible(wave >= m_visibleWave && wave < m_invisibleWave); });
}

void ObjectVisibleHandler::SetVisible(bool isVisible)
{
    const EVisibleState state = isVisible ? EVisibleState::Visible : EVisibleState::Invisible;
    // The new state is stored even without a collider, so CurrentState stays right although effect
    // and callback are skipped.
    if (std::exchange(m_currentState, state) == state || !m_visibleCollider)
        return;
    m_visibleCollider->SetEnabled(isVisible);
    if (isVisible && !m_visibleEffect.empty()) {
        m_effectKey = GameLogicHandler::Effect().PlayEffectFromInGame(
            m_visibleEffect, &run_state::Director().Clock(), m_visibleCollider->GetTransform().Position(),
            engine::Quaternion::FromEuler(m_visibleEffectRotation), m_visibleEffectScale, nullptr, true);
    } else if (m_effectKey != 0) {
        // Clearing the key as it is used keeps the same effect from being stopped twice.
        GameLogicHandler::Effect().StopEffect(std::exchange(m_effectKey, 0));
    }
    if (OnVisibleChange)
        OnVisibleChange(isVisible);
}
