/*
 * Runs a chain attack from its first strike to its last link. Init strikes the start actor and
 * sends the first generation; after that CustomUpdate steps the links, and each arrival strikes
 * and sends the next generation through the same two calls. Spreading goes through fixed stages:
 * gather candidates in range, prefer those without a link, rank them, then spawn links. The list
 * of links is the shared state: it feeds the preference, caps the growth, and ends the chain once
 * it is empty.
 */
#include "battle/combat/chains/ChainDispatcher.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/chains/ChainLink.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/ProjectileByKey.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/Log.h"
#include "kit/util/FlagExtensions.h"
#include "services/ISoundHandler.h"

#include <algorithm>

using engine::Vector3;

namespace {

constexpr std::string_view ChainLinkAddress = "ChainLink";
// Of one chain at a time: their number is the spread to the power of the generation.
constexpr std::size_t MostLinks = 1000;

}

void ChainDispatcher::Init(const Desc& desc)
{
    m_isDone = false;
    m_data = desc.data;
    m_hitActorType = desc.hitActorType;
    m_reactionInfo = desc.reactionInfo;
    m_skillActionUID = desc.skillActionUID;
    m_caster = desc.caster;
    m_skillInfo = desc.skillInfo;
    m_parentProjectile = desc.projectile;

    // Taken before the strike, which may move or kill the actor, so that the first links leave
    // from where it stood.
    const Vector3 start = desc.startActor->MC().Position();
    ImpactChain(desc.startActor, start);
    DispatchChain(desc.startActor, start, 1);
}

void ChainDispatcher::CustomUpdate(float frameTime)
{
    // While the level's clock stands still, links do not move and the chain does not end, even if
    // it has no links.
    const float dt = frameTime * GameLogicHandler::Clock().LevelDesignClock()->TimeScale();
    if (m_isDone || dt == 0)
        return;
    // DispatchChain appends to this list, so the count is taken beforehand and elements are
    // reached by index, as growth would invalidate iterators. With 2 links and a spread of 3, an
    // arrival makes the list 5 long, but the new ones take their first step in the next update.
    for (std::size_t index = 0, count = m_chainList.size(); index < count; ++index) {
        ChainLink& link = *m_chainList[index];
        if (link.CustomUpdate(dt) != ChainLink::EChainState::Arrived)
            continue;
        ImpactChain(link.Dest(), link.DestPos());
        DispatchChain(link.Dest(), link.DestPos(), link.Gen() + 1);
    }
    // Erasing waits until the loop above has ended, since it would shift the indices. The
    // predicate runs once for each link, so each finished one goes back exactly once, before its
    // pointer is dropped.
    std::erase_if(m_chainList, [](ChainLink* link) {
        if (link->State() != ChainLink::EChainState::Done)
            return false;
        link->CleanUp();
        return true;
    });
    m_isDone = m_chainList.empty();
}

void ChainDispatcher::CleanUp()
{
    for (ChainLink* link : m_chainList)
        link->CleanUp();
    m_chainList.clear();
    m_caster = nullptr;
    m_isDone = true;
    // Comes last: from here on the object belongs to its pool and may be handed out again.
    Despawn();
}

// Striking.

void ChainDispatcher::ImpactChain(Actor* target, Vector3 targetPos)
{
    if (m_data.impactType == ChainDispatcherData::EImpactType::Explosion)
        Explode(targetPos);
    else
        Shoot(target);
}

// Needs only a position, so it works for a target that has died. Those who are hit are whoever the
// collision test finds around the point, not just the link's target.
void ChainDispatcher::Explode(Vector3 targetPos)
{
    const ChainDispatcherData::ExplosionData& explosion = m_data.explosionData;
    const Vector3 point = explosion.onGround ? targetPos.Flat() : targetPos;
    if (explosion.effect.empty())
        engine::Log::WarningOnce("폭발 이펙트 이름이 유효하지 않습니다.");
    else
        GameLogicHandler::Effect().PlayEffectFromInGame(explosion.effect, nullptr, point + explosion.effectOffset, {},
                                                        explosion.effectSize, nullptr, true);
    if (!explosion.sound.empty())
        GameLogicHandler::Sound().PlaySound(explosion.sound, point);

    GameLogicManager& logic = GameLogicHandler::Logic();
    m_targets = logic.TryCheckCollision(point, {}, m_hitActorType, explosion.collisionInfo);
    // One UID for the whole explosion, so that its hits share it however many targets there are.
    const std::uint32_t hitProcessUID = logic.GenerateUID();
    for (Actor* target : m_targets) {
        // A description for each, so that each hit is heard.
        HitProcessor::Desc hit;
        hit.caster = m_caster.Get();
        hit.target = target;
        hit.reactionInfo = m_reactionInfo;
        hit.skillInfo = m_skillInfo;
        hit.projectile = m_parentProjectile.Get();
        hit.skillActonUID = m_skillActionUID;
        hit.hitProcessUID = hitProcessUID;
        hit.playHitEffect = true;
        hit.playHitSound = true;
        HitProcessor::Do(hit);
    }
}

void ChainDispatcher::Shoot(Actor* target) const
{
    CreateProjectileByKey(m_data.projectileId,
                          {.caster = m_caster.Get(), .offsetActor = target, .skillInfo = m_skillInfo});
}

// Spreading.

void ChainDispatcher::DispatchChain(Actor* from, Vector3 fromPos, std::int32_t gen)
{
    // Generations count from 1. With a dispatchCount of 2 and a spreadCount of 3, up to 3 links go
    // out, then up to 9, and the arrivals of those stop here as generation 3. With 0, only the
    // start actor is struck.
    if (gen > m_data.dispatchCount)
        return;
    DetectActorsInRange(from, fromPos);
    if (m_candidates.empty())
        return;
    PreferUnlinked();
    RankCandidates();
    // With too few candidates it goes round them again.
    for (std::int32_t index = 0; index < m_data.spreadCount; ++index) {
        if (m_chainList.size() >= MostLinks)
            return engine::Log::WarningOnce("A chain has too many links; further ones are dropped");
        ChainLink* link = GameLogicHandler::ObjectPool().Spawn<ChainLink>(ChainLinkAddress);
        if (link == nullptr)
            return;
        // With 2 candidates and a spread of 5, the places taken are 0, 1, 0, 1, 0. The check for
        // an empty list above keeps the divisor from being 0.
        Actor* dest = m_candidates[static_cast<std::size_t>(index) % m_candidates.size()].actor;
        // Distance over speed: 12 units at 24 per second take half a second.
        const float lifetime = m_data.speed > 0 ? Distance(fromPos, dest->MC().Position()) / m_data.speed : 0;
        link->Init({gen, from, dest, fromPos, m_data.chainLinkData, lifetime});
        m_chainList.push_back(link);
    }
}

void ChainDispatcher::DetectActorsInRange(const Actor* from, Vector3 fromPos)
{
    const auto detect = [&](EHitActorType side, const auto& actors) {
        if (!FlagExtensions::HasFlag(m_hitActorType, side))
            return;
        for (Actor* actor : actors) {
            // Only the actor that the links leave from is barred, so a chain may come back to
            // earlier ones. Where that actor is null, nobody is barred.
            if (actor == from || !actor->CanTarget() || actor->IgnoreFindTarget())
                continue;
            const float sqrDist = (actor->MC().Position() - fromPos).Flat().SquaredLength();
            // Squares are compared to spare a root, and both ends count as in range. With a range
            // of 2 to 5, an actor 3 and 4 units away along the two ground axes gives 25 and is
            // just accepted.
            if (sqrDist >= m_data.minRange * m_data.minRange && sqrDist <= m_data.maxRange * m_data.maxRange)
                m_candidates.push_back({actor, RankOf(*actor, sqrDist), m_candidates.size()});
        }
    };
    m_candidates.clear();
    detect(EHitActorType::Player, GameLogicHandler::Logic().ActivePlayerList);
    detect(EHitActorType::Monster, GameLogicHandler::Logic().ActiveMonsterList);
}

// Lower is better, hence the minus sign for the highest HP. A double holds every 32-bit HP
// exactly, whereas a float would start to merge neighbouring values above 16,777,216.
double ChainDispatcher::RankOf(const Actor& actor, float sqrDist) const
{
    switch (m_data.targetRule) {
    case EChainPriorityType::LowestHP:
        return actor.Status().HP();
    case EChainPriorityType::HighestHP:
        return -static_cast<double>(actor.Status().HP());
    default:
        return sqrDist;
    }
}

// Leaves out those at either end of a live link, as long as enough others remain.
void ChainDispatcher::PreferUnlinked()
{
    const auto isLinked = [this](const DetectInfo& candidate) {
        return std::ranges::any_of(m_chainList, [&](const ChainLink* link) { return link->Joins(*candidate.actor); });
    };
    // All or nothing: of 5 candidates with 2 linked, a spread of 3 drops both linked ones, while a
    // spread of 4 keeps all 5.
    if (std::ssize(m_candidates) - std::ranges::count_if(m_candidates, isLinked) >= m_data.spreadCount)
        std::erase_if(m_candidates, isLinked);
}

void ChainDispatcher::RankCandidates()
{
    // The sort is not stable by itself, so the place of detection settles equal ranks and keeps
    // the result repeatable. Players were detected first and so win ties against monsters.
    if (m_data.targetRule == EChainPriorityType::Random)
        GameLogicHandler::Logic().Shuffle(m_candidates);
    else
        std::ranges::sort(m_candidates, {}, [](const DetectInfo& info) { return std::pair(info.rank, info.place); });
}
