#pragma once

#include "battle/combat/shots/options/ProjectileOptionBase.h"

// Fires a further shot from the shot.
class CreateProjectileOption final : public ProjectileOptionBase
{
public:
    using Data = ProjectileData::CreateProjectileOptionData;

private:
    void Act() override;
    bool CanRepeat() const override { return true; }
};
