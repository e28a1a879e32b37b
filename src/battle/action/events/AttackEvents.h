#pragma once

#include "battle/action/EventBase.h"
#include "gamedesign/actions/GameDesignEventData.h"

class ProjectileBase;

// The events that make an action hurt.
namespace CorvexSDK::Legacy::Action::GameDesign {

// Hits all in a volume before the actor, once or at intervals.
class AttackEvent final : public EventOf<AttackEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override;
    void Strike();

    float m_tick = 0; // seconds until the next check
    std::int32_t m_count = 0;
};

// Fires one shot of any kind, and sees to what ends it.
class CreateProjectileEvent final : public EventOf<ProjectileEventData>
{
    void OnStart() override;
    void OnEnd() override;

    engine::Ref<ProjectileBase> m_projectile; // one that ends with the action
};

// Fires a salvo from the tuning, each shot after its delay, also after its action has ended.
class GroupProjectileEvent final : public EventOf<GroupProjectileEventData>
{
    void OnStart() override;
    void OnUpdate(float dt) override;
    void Fire(const GroupProjectileData& entry) const;

    std::vector<const GroupProjectileData*> m_pending;
    const SkillInfo* m_skillInfo = nullptr; // of the action that started it
    float m_elapsed = 0;                    // seconds
    float m_noiseAngle = 0;                 // degrees
};

}
