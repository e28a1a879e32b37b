#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Record.h"
#include "engine/Ref.h"

#include <cstdint>
#include <functional>
#include <string>

namespace engine {
class Collider;
}

// Switches a collider of the stage, and an effect at its place, on for some waves and off for the others. It is an
// authored member of the component that it serves, which enables and disables it.
class ObjectVisibleHandler
{
public:
    enum class EVisibleState : std::uint8_t
    {
        Ready, // before the first wave: as authored
        Visible,
        Invisible
    };

    // The collider may be null, the effect's name empty.
    void Enable(engine::Collider* collider, std::string effectName,
                std::function<void(bool isVisible)> onVisibleChange = {});
    void Disable() { m_waveChanges.End(); }
    EVisibleState CurrentState() const { return m_currentState; }

private:
    ENGINE_DESCRIBES_PRIVATE(ObjectVisibleHandler);

    void SetVisible(bool isVisible);

    std::int32_t m_visibleWave = 1;
    std::int32_t m_invisibleWave = 3; // the first without it
    float m_visibleEffectScale = 1;
    engine::Vector3 m_visibleEffectRotation; // degrees

    engine::Ref<engine::Collider> m_visibleCollider;
    std::string m_visibleEffect;
    std::function<void(bool)> OnVisibleChange;
    engine::Subscription m_waveChanges;
    std::uint32_t m_effectKey = 0;
    EVisibleState m_currentState = EVisibleState::Ready;
};
ENGINE_RECORD(ObjectVisibleHandler);
