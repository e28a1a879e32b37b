/*
 * Carries a zone through its life: Init sets it on its shot and starts its effect, CustomUpdate
 * ages it, moves it and lets the derived class act, and CleanUp stops the effect and returns it to
 * the pool. Derived classes supply OnInit, CheckArea and OnCleanUp, and use the helpers here to
 * find sides and actors. The object is pooled, so Init has to reset the state of the previous use.
 */
#include "battle/combat/zones/AreaEffectBase.h"

#include "battle/actors/core/Actor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "engine/text/Format.h"
#include "gamedesign/battle/KindConversions.h"

ENGINE_DESCRIBE(AreaEffectBase, "AreaEffectBase")
{
    record.Base<engine::Component>();
}

void AreaEffectBase::Init(const Desc& desc)
{
    const AreaEffectData& data = *desc.data;
    m_caster = desc.caster;
    m_projectile = desc.projectile;
    m_baseData = &data;
    m_durationTimer = 0;
    // Needs the projectile and the data set above, and puts the zone in place before the effect is
    // attached to its transform.
    FollowProjectile();
    m_effectKey = GameLogicHandler::Effect().PlayEffectFromInGame(data.effect, nullptr, data.effectOffset, {},
                                                                  data.effectScale, &GetTransform(), true);
    // The derived class casts m_baseData here, so that must be set already. If the cast fails,
    // m_isStarted stays false and CheckArea never runs, which keeps the derived class from reading
    // its null data pointer.
    m_isStarted = OnInit();
    m_isDone = !m_isStarted;
}

void AreaEffectBase::CustomUpdate(float frameTime)
{
    if (!m_isDone) {
        m_durationTimer += StageTime(frameTime);
        m_isDone = HasEnded();
    }
    // Tested again because the zone may just have ended. Then it keeps its last position, and the
    // final CheckArea below works from there.
    if (!m_isDone)
        FollowProjectile();
    if (m_isStarted)
        CheckArea(frameTime);
}

void AreaEffectBase::CleanUp()
{
    GameLogicHandler::Effect().StopEffect(m_effectKey);
    // Occupants get their exit calls while the zone is still set up, before its caster is dropped
    // and it is despawned.
    OnCleanUp();
    m_caster = nullptr;
    GameLogicHandler::ObjectPool().Despawn(*this);
}

bool AreaEffectBase::HasEnded() const
{
    // Reaching the duration exactly is enough: with 3 s, the zone ends in the step that brings the
    // timer to 3.
    const bool isOver = m_baseData->duration <= m_durationTimer;
    switch (m_baseData->destructionType) {
    case AreaEffectData::EDesturctionType::Duration:
        return isOver;
    case AreaEffectData::EDesturctionType::Dead:
        return isOver || m_caster.IsDead();
    }
    engine::Log::WarningOnce(
        engine::Format("{0}이 유효하지 않습니다.", static_cast<std::int32_t>(m_baseData->destructionType)));
    // With an unknown type time does not end the zone; it goes on until Done is called.
    return false;
}

void AreaEffectBase::FollowProjectile()
{
    // Once its shot is gone, the zone stays where it last was.
    if (!m_projectile)
        return;
    GetTransform().SetPosition(m_projectile->Position());
    if (m_baseData->areaEffectCollision.followParentRotation)
        GetTransform().SetRotation(m_projectile->GetTransform().Rotation());
}

void AreaEffectBase::LogWrongData(const engine::RecordType& expected) const
{
    engine::Log::WarningOnce(engine::Format("{0}를 {1}로 변환할 수 없습니다.", m_baseData->key, expected.Name()));
}

engine::Vector3 AreaEffectBase::Position() const
{
    return GetTransform().Position();
}

AreaEffectBase::EHitActorType AreaEffectBase::OwnSide() const
{
    return Script::Extension::EActorTypeExtensions::ToHitActorType(m_caster->ActorType());
}

AreaEffectBase::EHitActorType AreaEffectBase::EnemySide() const
{
    return Script::Extension::EHitActorTypeExtension::Override({}, {}, m_caster->ActorType());
}

const std::vector<Actor*>& AreaEffectBase::FindActors(EHitActorType sides) const
{
    return GameLogicHandler::Logic().TryCheckActorCollision(Position(), sides, m_baseData->areaEffectCollision);
}

float AreaEffectBase::StageTime(float frameTime)
{
    // Follows the stage's clock, not the caster's: at a scale of 0.5 a frame of 0.02 s counts as
    // 0.01 s, and at 0 the zone does not age.
    return frameTime * GameLogicHandler::Clock().LevelDesignClock()->TimeScale();
}
