#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

struct ProjectileData;
namespace CorvexSDK::Legacy::Game {
class EffectBehaviour;
}

// The radii of a shot, which its data may let grow or pulse together with its effect. The shot owns and steps it.
class SizeChanger
{
public:
    void InitChangeData(const ProjectileData& data, std::uint32_t effectKey);
    void UpdateChangeSize(float dt);
    void ResetRadius();

    float Radius() const { return m_radius; }
    float InnerRadius() const { return m_innerRadius; }

private:
    enum class EChangeState : std::uint8_t
    {
        StartToEnd,
        EndToStart,
        End,
    };

    // True at the end of the leg.
    bool AdvanceLeg(float dt);
    // 0 is the size at the start, 1 that at the end.
    void Resize(float share);

    const ProjectileData* m_data = nullptr;
    EChangeState m_currentState = EChangeState::End;
    float m_progress = 0; // of the leg, 0 to 1
    float m_radius = 0;
    float m_innerRadius = 0;
    engine::Ref<CorvexSDK::Legacy::Game::EffectBehaviour> m_effect;
    engine::Vector3 m_originEffectScale;
};
