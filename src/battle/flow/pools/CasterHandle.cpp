/*
 * Answers for an actor that may have gone back to its pool, by asking the shared hold state first.
 */
#include "battle/flow/pools/CasterHandle.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/Error.h"

CasterHandle::CasterHandle(Actor* actor) : m_actor(actor), m_hold(actor != nullptr ? actor->Hold() : nullptr) {}

Actor& CasterHandle::operator*() const
{
    Actor* actor = Get();
    if (actor == nullptr)
        throw engine::Error("A caster is asked for where there is none");
    return *actor;
}

bool CasterHandle::IsDead() const
{
    // IsRemoved must come first: it is also true without an actor, so m_actor is not followed when
    // null.
    return IsRemoved() || m_actor->IsDead();
}

CorvexSDK::Legacy::Game::EntityClock& CasterHandle::Clock() const
{
    return IsRemoved() ? *GameLogicHandler::Clock().LevelDesignClock() : m_actor->Clock();
}
