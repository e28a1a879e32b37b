#pragma once

#include "battle/combat/shots/ProjectileBase.h"

// A shot that turns towards its target, or back to its caster. It finds walls by touching them.
class HomingProjectile final : public ProjectileBase
{
private:
    using Section = HomingProjectileData::SectionHomingData;

    bool Launch(const Desc& desc) override;
    void Move(float dt) override;
    Colliders FindTouched() override;
    void OnTouchScenery(const engine::Collider& collider) override;
    bool UseCustomRaycast() const override { return false; }

    void SortSections();
    const HomingMovement& GetStatusInDistance();
    void Steer(const HomingMovement& status, float dt);

    // Whom it follows now: the target or the caster. Each target may be null.
    const Actor* GetTarget();
    // Another takes the place of one that is lost.
    Actor* Target();
    Actor* FindRetarget() const;
    Actor* FindClosestTarget() const;

    const HomingProjectileData* m_data = nullptr;
    engine::Ref<Actor> m_target;
    std::vector<const Section*> m_sections; // the nearest first; empty: the data's own numbers hold
    float m_homingDelay = 0;                // seconds left of flying straight
};
ENGINE_RECORD(HomingProjectile);
