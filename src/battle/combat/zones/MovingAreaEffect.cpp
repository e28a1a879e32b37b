/*
 * Pushes the actors inside a zone at a speed and in a direction worked out anew at each step. The
 * derived kind gives the direction and the data; an actor outside the distance band is treated as
 * if it had left.
 */
#include "battle/combat/zones/MovingAreaEffect.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/ActorTable.h"

ENGINE_DESCRIBE(PullingAreaEffect, "PullingAreaEffect")
{
    record.Base<AreaEffectBase>();
}

ENGINE_DESCRIBE(PushingAreaEffect, "PushingAreaEffect")
{
    record.Base<AreaEffectBase>();
}

void MovingAreaEffect::OnAreaStay(Actor& actor)
{
    const float distance = Distance(Position(), actor.MC().Position());
    // An actor can be inside the collision shape yet outside the band. Its push is then set to
    // zero, so that the one from an earlier step does not carry on.
    if (distance < Data().minRange || distance > Data().maxRange)
        return OnAreaExit(actor);
    const float speed = SpeedFor(actor);
    if (speed < 0)
        return engine::Log::WarningOnce(engine::Format("{0}가 유효하지 않습니다.", speed));
    actor.MC().MovePushing(DirectionFor(actor), speed);
}

void MovingAreaEffect::OnAreaExit(Actor& actor)
{
    actor.MC().MovePushing({}, 0);
}

float MovingAreaEffect::SpeedFor(const Actor& actor) const
{
    switch (Data().speedType) {
    case MovingAreaEffectData::ESpeedType::Fixed:
        return Data().startSpeed;
    case MovingAreaEffectData::ESpeedType::TargetRate:
        // Here startSpeed is a factor: a base speed of 4 and a startSpeed of 0.5 give 2.
        return actor.BaseData().baseMoveSpeed * Data().startSpeed;
    }
    // Negative marks an unknown speed type; OnAreaStay logs it and sends no new push.
    return -1;
}

engine::Vector3 MovingAreaEffect::AwayFromCenter(const Actor& actor) const
{
    return (actor.MC().Position() - Position()).Normalized();
}

engine::Vector3 MovingAreaEffect::Forward() const
{
    return GetTransform().Forward();
}
