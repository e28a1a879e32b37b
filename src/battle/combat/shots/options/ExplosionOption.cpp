/*
 * Sets off an explosion around the shot and can show its area beforehand. OnInit copies the volume
 * and effect size from the entry, so that shrinking them leaves the shared data untouched. If the
 * entry asks for it, hits on the caster are counted through a subscription and reduce the range,
 * the effect and the running warnings together. CleanUp ends all this before the option returns to
 * its pool.
 */
#include "battle/combat/shots/options/ExplosionOption.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "kit/util/FlagExtensions.h"

#include <algorithm>

using ECheck = ExplosionOption::Data::SubOption::ECheckConditionType;

void ExplosionOption::OnInit()
{
    const Data& data = EntryAs<Data>();
    m_collision = data.explosionCollision;
    m_effectSize = data.explosionEffectSize;
    // The option is pooled, so counts from an earlier shot must not carry over.
    m_accHitCount = 0;
    m_accDamage = 0;
    if (data.useIndicator)
        Warn();
    if (data.subOption.checkConditions == ECheck::None || Shot().Caster().IsRemoved())
        return;
    // The callback holds this option's address, so the subscription has to end before the option
    // is pooled.
    m_casterHits = Shot().Caster()->SkillEventHandler().HitEvent.Subscribe(
        [this](Actor*, Actor& victim, const FunctionContext& hit) {
            if (Shot().Caster() == &victim)
                OnCasterHit(hit);
        });
}

void ExplosionOption::Warn()
{
    const Data& data = EntryAs<Data>();
    const auto idle = std::ranges::find_if(m_indicatorGenerators, &IndicatorGenerator::IsDone);
    IndicatorGenerator& warning = idle != m_indicatorGenerators.end() ? *idle : m_indicatorGenerators.emplace_back();
    warning.Play({m_collision.shape, m_collision.range, engine::Vector3{m_collision.size.x, m_collision.size.z, 0},
                  Condition() == ECondition::Delay ? data.delay : data.castingTime, m_collision.offset.WithY(0.1f),
                  engine::Quaternion::FromEuler(0, m_collision.rotationAngle, 0), m_collision.angle,
                  &Shot().GetTransform()});
}

void ExplosionOption::Act()
{
    Shot().Explosion(EntryAs<Data>(), m_collision, m_effectSize);
}

void ExplosionOption::CustomUpdate(float dt)
{
    ProjectileOptionBase::CustomUpdate(dt);
    for (IndicatorGenerator& warning : m_indicatorGenerators)
        warning.CustomUpdate(dt);
}

void ExplosionOption::OnFinishInterval()
{
    // The base explodes first; the new warning then announces the next interval. An interval of 0
    // gets no warning.
    ProjectileOptionBase::OnFinishInterval();
    if (Condition() == ECondition::Interval && EntryAs<Data>().useIndicator && Shot().BaseData().interval != 0)
        Warn();
}

void ExplosionOption::CleanUp()
{
    m_casterHits.End();
    for (IndicatorGenerator& warning : m_indicatorGenerators)
        warning.CleanUp();
    m_indicatorGenerators.clear();
    ProjectileOptionBase::CleanUp();
}

void ExplosionOption::OnCasterHit(const FunctionContext& hit)
{
    const Data::SubOption& rule = EntryAs<Data>().subOption;
    const auto checks = [&rule](ECheck flag) { return FlagExtensions::HasFlag(rule.checkConditions, flag); };
    // The two checks are independent, so one hit can shrink the range twice. Each count restarts
    // at 0 and drops any excess: with a threshold of 100, hits of 60 and 70 shrink it once and the
    // extra 30 is lost.
    if (checks(ECheck::HitCount) && ++m_accHitCount >= rule.hitCount) {
        engine::Log::Information("HitCount달성");
        m_accHitCount = 0;
        DecreaseRange();
    }
    if (checks(ECheck::Damage) && (m_accDamage += hit.value) >= rule.damage) {
        engine::Log::Information("데미지 달성");
        m_accDamage = 0;
        DecreaseRange();
    }
}

void ExplosionOption::DecreaseRange()
{
    const float range = std::max(0.0f, m_collision.range - EntryAs<Data>().subOption.decreaseRange);
    const float former = std::exchange(m_collision.range, range);
    // A range already at 0 would make the ratio below divide by zero.
    if (former == 0)
        return;
    // The ratio is that of this one step: from range 5 with a decrease of 2, the range becomes 3
    // and the effect size is multiplied by 0.6.
    m_effectSize *= range / former;
    for (IndicatorGenerator& warning : m_indicatorGenerators)
        warning.SetScaleRatio(range / former);
}
