#pragma once

#include "battle/combat/shots/options/ProjectileOptionBase.h"
#include "battle/combat/telegraphs/IndicatorGenerator.h"
#include "engine/Event.h"

#include <vector>

struct FunctionContext;

// Hits all in a volume around the shot, after a warning on the ground if its entry asks for one. Hits on the caster can
// make it smaller.
class ExplosionOption final : public ProjectileOptionBase
{
public:
    using Data = ProjectileData::ExplosionOptionData;

    void CustomUpdate(float dt) override;
    void OnFinishInterval() override;
    void CleanUp() override;

private:
    void OnInit() override;
    void Act() override;

    void Warn();
    void OnCasterHit(const FunctionContext& hit);
    void DecreaseRange();

    ProjectileData::CollisionInfo m_collision;             // as it is now
    float m_effectSize = 0;                                // as it is now
    std::vector<IndicatorGenerator> m_indicatorGenerators; // those that are done are played again
    engine::Subscription m_casterHits;
    std::int32_t m_accHitCount = 0; // since it last shrank for that reason
    std::int64_t m_accDamage = 0;   // since it last shrank for that reason
};
