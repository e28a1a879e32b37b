#pragma once

#include "battle/combat/chains/ChainDispatcherData.h"
#include "battle/flow/pools/CasterHandle.h"
#include "kit/pools/PooledObject.h"

#include <vector>

class ChainLink;
class ProjectileBase;
struct ReactionInfo;
struct SkillInfo;

// The order to start a chain: ChainDispatcher::Desc. Only skill and projectile may be absent.
struct ChainDispatcherDesc
{
    ChainDispatcherData data;
    Actor* startActor = nullptr;
    CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EHitActorType hitActorType{};
    const ReactionInfo* reactionInfo = nullptr;
    std::uint32_t skillActionUID = 0;
    Actor* caster = nullptr;
    const SkillInfo* skillInfo = nullptr;
    ProjectileBase* projectile = nullptr;
};

// An attack that jumps from actor to actor: each link that arrives strikes, and sends the next generation. The hub
// takes it from its pool, steps it on the stage's clock and cleans it up when its last link has gone.
class ChainDispatcher final : public CorvexSDK::PooledObject
{
public:
    using Desc = ChainDispatcherDesc;

    // Strikes the start actor at once.
    void Init(const Desc& desc);
    void CustomUpdate(float frameTime);
    bool IsDone() const { return m_isDone; }
    // Back to its pool.
    void CleanUp();

private:
    using EHitActorType = CorvexSDK::Legacy::Action::GameDesign::CollisionInfo::EHitActorType;

    struct DetectInfo
    {
        Actor* actor;
        double rank;       // the lowest is taken first
        std::size_t place; // among equals
    };

    // The actor is null where it died before the link arrived.
    void ImpactChain(Actor* target, engine::Vector3 targetPos);
    void Explode(engine::Vector3 targetPos);
    void Shoot(Actor* target) const;

    void DispatchChain(Actor* from, engine::Vector3 fromPos, std::int32_t gen);
    void DetectActorsInRange(const Actor* from, engine::Vector3 fromPos);
    double RankOf(const Actor& actor, float sqrDist) const;
    void PreferUnlinked();
    void RankCandidates();

    bool m_isDone = true;
    ChainDispatcherData m_data;
    EHitActorType m_hitActorType{};
    const ReactionInfo* m_reactionInfo = nullptr;
    std::uint32_t m_skillActionUID = 0;
    CasterHandle m_caster;
    const SkillInfo* m_skillInfo = nullptr;
    engine::Ref<ProjectileBase> m_parentProjectile;
    std::vector<ChainLink*> m_chainList; // in order of creation; lent by their pool

    // Buffers, kept for their memory.
    std::vector<DetectInfo> m_candidates;
    std::vector<Actor*> m_targets;
};
