#pragma once

#include "battle/combat/shots/options/ProjectileOptionBase.h"

// Has monsters spawned where the shot is, while the stage is undecided.
class SummonOption final : public ProjectileOptionBase
{
public:
    using Data = ProjectileData::SummonOptionData;

private:
    void Act() override;
};
