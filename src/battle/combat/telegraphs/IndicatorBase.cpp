/*
 * Runs a ground telegraph from its start to its return to the pool. Init takes over the order,
 * places the shape and draws it empty; CustomUpdate then counts the time down, hands the share
 * left to the derived shape's SetDuration, and places the shape again if the event attaches it.
 * Clock and event are kept as pointers, so they must outlive the steps that read them.
 */
#include "battle/combat/telegraphs/IndicatorBase.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/telegraphs/IndicatorData.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/Clock.h"
#include "engine/scene/Transform.h"
#include "kit/core/UtilRoutine.h"

using engine::Quaternion;
using engine::Vector3;

ENGINE_DESCRIBE(IndicatorBase, "IndicatorBase")
{
    record.Base<engine::Component>();
}

void IndicatorBase::Init(const IndicatorData& data)
{
    const IndicatorEventData& event = data.event;
    m_isDone = false;
    m_caster = &data.caster;
    m_event = &event;
    m_clock = &data.clock;
    m_speedMultiplier = data.speedMultiplier;
    m_timer = m_total =
        event.destructionType == IndicatorEventData::EDestructionType::CastingTime ? event.castingTime : event.duration;
    Place();
    SetShape({event.radius, event.arcAngle, event.size, event.innerRadius, event.outerRadius});
    SetDuration(1);
}

void IndicatorBase::CustomUpdate(float frameTime)
{
    // Tested before the countdown, so the step that crosses zero is still drawn and the next one
    // ends it: with 1 s and steps of 0.4 s the timer goes 0.6, 0.2, -0.2, and the fourth call is
    // done. Returning here also keeps a dead caster's clock from being read.
    m_isDone = m_timer < 0 || IsCasterInterrupted();
    if (m_isDone)
        return;
    m_timer -= frameTime * m_clock->TimeScale() * m_speedMultiplier;
    SetDuration(m_total > 0 ? m_timer / m_total : 0);
    if (m_event->attach)
        Place();
}

bool IndicatorBase::IsCasterInterrupted() const
{
    // Death is ruled out first, since the other two tests go through the handle to the actor.
    return m_caster.IsDead() || m_caster->IsImmobilized() || m_caster->AI().CheckAIState(EAIState::HitReaction);
}

void IndicatorBase::Place()
{
    const Actor* target =
        m_event->followActor == IndicatorEventData::EFollowActor::Target ? m_caster->TargetActor() : nullptr;
    const MovingController& followed = (target != nullptr ? *target : *m_caster).MC();
    const Vector3 direction = Quaternion::AngleAxis(m_event->rotationAngle, Vector3::Up()) * followed.Forward();
    // The offset turns with the followed actor alone; rotationAngle changes only the facing.
    GetTransform().SetPosition(followed.Position() + followed.Rotation() * m_event->positionOffset);
    GetTransform().SetRotation(Quaternion::LookRotation(direction.Flat()));
}

void IndicatorBase::CleanUp()
{
    StopRoutine(m_scaleRoutine);
    m_caster = nullptr;
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void IndicatorBase::SetScaleRatio(float ratio)
{
    const Vector3 origin = GetTransform().LocalScale();
    UtilRoutine::PlayRoutine(m_scaleRoutine, [&] { return ChangeScale(origin, origin * ratio); }, *this);
}

engine::Task<> IndicatorBase::ChangeScale(Vector3 origin, Vector3 target)
{
    constexpr float SharePerSecond = 5;
    for (float progress = 0; progress < 1;) {
        progress += static_cast<float>(engine::Time::Delta()) * SharePerSecond;
        GetTransform().SetLocalScale(engine::Lerp(origin, target, progress));
        co_await engine::NextFrame();
    }
    // Progress can overshoot: frames of 0.03 s add 0.15, so the seventh gives 1.05. This sets the
    // exact target.
    GetTransform().SetLocalScale(target);
}
