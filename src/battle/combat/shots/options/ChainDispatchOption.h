#pragma once

#include "battle/combat/shots/options/ProjectileOptionBase.h"

// Starts a chain from each actor that the shot hits. No other moment has an actor to start from.
class ChainDispatchOption final : public ProjectileOptionBase
{
public:
    using Data = ProjectileData::ChainDispatchOptionData;

    void OnHitActor(Actor& target) override;

private:
    void OnInit() override;
    void Act() override {}

    ProjectileData::CollisionInfo::EHitActorType m_hitActorType{}; // the shot's at its launch
};
