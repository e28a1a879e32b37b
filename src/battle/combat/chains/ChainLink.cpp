/*
 * Moves one link of a chain through its states and shows it as a flying effect or as a line
 * between two holders. Init has to fill in a link before its first step. CustomUpdate then adds
 * the time, refreshes both ends, picks the next state and draws, in that order, since the drawing
 * reads what the earlier steps wrote. CleanUp stops the effect and hands the link back to the
 * pool.
 */
#include "battle/combat/chains/ChainLink.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/scene/SceneObject.h"

#include <cmath>

using engine::Vector3;

ENGINE_DESCRIBE(ChainLink, "ChainLink")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(startEffectHolder, destEffectHolder);
}

// A template may leave the holders out.
void ChainLink::OnCreated()
{
    for (engine::Ref<engine::Transform>* holder : {&startEffectHolder, &destEffectHolder}) {
        if (!*holder)
            *holder = engine::SceneObject::Create("EffectHolder", &Object()).GetTransform();
    }
}

void ChainLink::Init(const Desc& desc)
{
    m_gen = desc.gen;
    m_start = {desc.start, desc.startPos};
    // The target's position is read at once, so the target must not be null; a missing start is
    // covered by the position given with it.
    m_dest = {desc.dest, desc.dest->MC().Position()};
    m_data = desc.data;
    m_lifetime = desc.lifetime;
    m_elapsedTime = 0;
    // NextState reports the arrival only when it comes from Progress, so a reused link has to
    // start there.
    m_lastState = EChainState::Progress;
    m_effectKey = 0;
    if (m_data.effectType != EChainEffectType::Fly)
        return;
    PlaceFlight(0);
    m_effectKey = GameLogicHandler::Effect().PlayEffectFromInGame(m_data.effectName, nullptr, {}, {}, 1,
                                                                  startEffectHolder.Get(), true);
}

ChainLink::EChainState ChainLink::CustomUpdate(float dt)
{
    m_elapsedTime += dt;
    m_start.Follow();
    m_dest.Follow();
    m_lastState = NextState();
    if (m_data.effectType == EChainEffectType::Fly)
        ShowFlight();
    else
        ShowBeam();
    return m_lastState;
}

void ChainLink::CleanUp()
{
    GameLogicHandler::Effect().StopEffect(m_effectKey);
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void ChainLink::End::Follow()
{
    // Letting go of a dead actor freezes this end at its last position until the next Init.
    if (actor && actor->IsDead())
        actor = nullptr;
    if (actor)
        position = actor->MC().Position();
}

ChainLink::EChainState ChainLink::NextState() const
{
    if (m_elapsedTime < m_lifetime)
        return EChainState::Progress;
    // The arrival is reported even if one long step also passes the delay. With a lifetime of 0.5,
    // a delay of 0.4 and steps of 0.2, the states are Progress, Progress, Arrived, AfterEffect,
    // Done.
    if (m_lastState == EChainState::Progress)
        return EChainState::Arrived;
    return m_elapsedTime < m_lifetime + m_data.afterDelay ? EChainState::AfterEffect : EChainState::Done;
}

Vector3 ChainLink::EffectPoint(const End& end) const
{
    return end.position.Flat() + m_data.effectOffset;
}

void ChainLink::ShowFlight()
{
    if (m_lastState == EChainState::Progress)
        PlaceFlight(m_elapsedTime / m_lifetime);
    else if (m_lastState == EChainState::Arrived)
        GameLogicHandler::Effect().StopEffect(std::exchange(m_effectKey, 0));
}

void ChainLink::PlaceFlight(float ratio)
{
    const Vector3 way = (EffectPoint(m_dest) - EffectPoint(m_start)).Normalized();
    startEffectHolder->SetPosition(engine::Lerp(EffectPoint(m_start), EffectPoint(m_dest), ratio));
    // Yaw counts from +z but atan2 from +x: a way along +z gives 90 - 90 = 0, one along +x gives
    // 90 - 0 = 90.
    startEffectHolder->SetEulerAngles({0, 90 - std::atan2(way.z, way.x) * engine::RadiansToDegrees, 0});
}

void ChainLink::ShowBeam()
{
    if (m_lastState != EChainState::Arrived && m_lastState != EChainState::AfterEffect)
        return;
    startEffectHolder->SetPosition(EffectPoint(m_start));
    destEffectHolder->SetPosition(EffectPoint(m_dest));
    if (m_lastState == EChainState::Arrived)
        m_effectKey = GameLogicHandler::Effect().PlayLineEffect(m_data.effectName, nullptr, {}, destEffectHolder.Get(),
                                                                1, startEffectHolder.Get());
}
