#pragma once

#include "battle/combat/telegraphs/IIndicator.h"
#include "battle/flow/pools/CasterHandle.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"

struct IndicatorData;
namespace CorvexSDK::Legacy::Action::GameDesign {
struct IndicatorEventData;
}

// A warning on the ground that fills while an attack is prepared. The hub starts and steps those of timelines, which
// end early when their caster is interrupted; an IndicatorGenerator only shapes and fills one. All shapes share a pool.
class IndicatorBase : public engine::Component, public IIndicator
{
public:
    // Each shape reads its own.
    struct Shape
    {
        float radius = 0;
        float arcAngle = 0;   // degrees; 0: the full circle
        engine::Vector2 size; // width and length
        float innerRadius = 0;
        float outerRadius = 0;
    };

    void Init(const IndicatorData& data);
    bool IsDone() const override { return m_isDone; }
    void CustomUpdate(float frameTime) override;
    void CleanUp() override;

    virtual void SetShape(const Shape& shape) = 0;
    // The share of its time that is left: 1 is empty, 0 full.
    virtual void SetDuration(float ratio) = 0;
    // Multiplies the scale that it has now, within 0.2 s of frames.
    void SetScaleRatio(float ratio);

private:
    using IndicatorEventData = CorvexSDK::Legacy::Action::GameDesign::IndicatorEventData;

    bool IsCasterInterrupted() const;
    void Place();
    engine::Task<> ChangeScale(engine::Vector3 origin, engine::Vector3 target);

    bool m_isDone = false;
    CasterHandle m_caster;
    const IndicatorEventData* m_event = nullptr;
    const CorvexSDK::Legacy::Game::EntityClock* m_clock = nullptr; // not read once the caster is dead
    float m_speedMultiplier = 1;
    float m_total = 0; // seconds
    float m_timer = 0; // seconds left
    engine::Routine m_scaleRoutine;
};
ENGINE_RECORD(IndicatorBase);
