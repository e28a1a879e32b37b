#pragma once

#include "battle/combat/shots/ProjectileBase.h"

// A volume that goes with its caster, for attacks with the body.
class ActorImpactProjectile final : public ProjectileBase
{
private:
    bool Launch(const Desc& desc) override;
    void Move(float dt) override;
    bool ShowsHitEffects() const override { return false; }
};
ENGINE_RECORD(ActorImpactProjectile);
