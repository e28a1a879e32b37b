/*
 * Gives a passive to the actors inside a zone, and gives it again to those still there whenever
 * the interval has passed. Unless the passive keeps its own duration, the zone renews it at each
 * stay and removes it on exit.
 */
#include "battle/combat/zones/PassiveAreaEffect.h"

#include "battle/actors/core/Actor.h"

ENGINE_DESCRIBE(PassiveAreaEffect, "PassiveAreaEffect")
{
    record.Base<AreaEffectBase>();
}

bool PassiveAreaEffect::OnInit()
{
    if (!TryGetData(m_data))
        return false;
    m_passiveID.Path = m_data->passiveId;
    m_timer = 0;
    return true;
}

void PassiveAreaEffect::CheckArea(float frameTime)
{
    ActorAreaEffectBase::CheckArea(frameTime);
    const float dt = StageTime(frameTime);
    m_timer += dt;
    // Nothing repeats while the stage's clock stands still. The interval must be exceeded, and the
    // excess is dropped: with 1 s and steps of 0.3 s it fires at 1.2 s, then counts from 0.
    if (dt == 0 || m_timer <= m_data->interval)
        return;
    m_timer = 0;
    m_actorDetector.ApplyInside([this](Actor& actor) { OnAreaEnter(actor); });
}

void PassiveAreaEffect::OnAreaEnter(Actor& actor)
{
    actor.AppendPassive(m_caster.Get(), m_passiveID, false);
}

void PassiveAreaEffect::OnAreaStay(Actor& actor)
{
    if (!m_data->usePassiveDuration)
        actor.SetPassiveDuration(m_passiveID.ID(), m_data->duration);
}

void PassiveAreaEffect::OnAreaExit(Actor& actor)
{
    if (!m_data->usePassiveDuration)
        actor.RemovePassive(m_passiveID.ID());
}
