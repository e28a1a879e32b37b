#pragma once

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/telegraphs/IndicatorGenerator.h"

// A lobbed shell. It waits unseen, flies an arc to a point that a warning marks on the ground, and explodes when it
// ends.
class HowitzerProjectile final : public ProjectileBase
{
private:
    enum class EUpdateState : std::uint8_t
    {
        WaitDelay,
        UpdatePosition,
        End, // it slides on until something ends it
    };

    bool Launch(const Desc& desc) override;
    void Move(float dt) override;
    void OnHitFloor() override;
    void OnDone() override;
    void OnCleanUp() override { m_indicatorGenerator.CleanUp(); }

    engine::Vector3 PickDestination(const Actor& caster) const;
    void PlanFlight();
    void Warn();
    void Wait(float dt);
    void Fly(float dt);
    float NextHeight();

    const HowitzerProjectileData* m_data = nullptr;
    IndicatorGenerator m_indicatorGenerator;
    EUpdateState m_state = EUpdateState::WaitDelay;
    engine::Vector3 m_destination; // on the ground
    engine::Vector3 m_velocity;    // level
    float m_rise = 0;              // from the start to the top
    float m_startHeight = 0;       // of the present half of the arc
    bool m_isRising = false;
    float m_duration = 0; // seconds of flight
    float m_timer = 0;
    float m_startDelayTimer = 0;
};
ENGINE_RECORD(HowitzerProjectile);
