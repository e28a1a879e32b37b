/*
 * Reflects or slows the opposing shots that a collision query finds in the zone. The detector
 * turns each step's result into enter, stay and exit calls, and the effect type of the data
 * decides what these do. A slowing zone also keeps its own list of shots with the time they spent
 * inside, which serves both to delete them late and to know whose speed to reset. A reflecting
 * zone tracks allies with a second detector and lends them a shared protection.
 */
#include "battle/combat/zones/AntiProjectileAreaEffect.h"

#include "battle/actors/core/Actor.h"
#include "battle/combat/shots/NormalProjectile.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

using engine::Vector3;

namespace {

void PlayEffect(Vector3 position, std::string_view name, float scale, Vector3 offset)
{
    GameLogicHandler::Effect().PlayEffectFromInGame(name, nullptr, position + offset, {}, scale, nullptr, true);
}

}

ENGINE_DESCRIBE(AntiProjectileAreaEffect, "AntiProjectileAreaEffect")
{
    record.Base<AreaEffectBase>();
}

void AntiProjectileAreaEffect::CheckArea(float frameTime)
{
    const auto& shots =
        GameLogicHandler::Logic().TryCheckProjectileCollision(Position(), EnemySide(), m_data->areaEffectCollision);
    // The shot that carries the zone is left out, so that it is neither reflected nor slowed by
    // its own zone.
    m_projectileDetector.CheckArea(shots, m_projectile.Get());
    if (m_data->effectType == EEffectType::Reflect)
        m_actorDetector.CheckArea(FindActors(OwnSide()), nullptr);
    // Must come before DeleteOverdue, which uses the references without testing them. Shots that
    // went back to their pool get no exit call, so their entries are dropped here.
    std::erase_if(m_slowed, [](const Slowed& slowed) { return !slowed.shot; });
    if (m_data->slowEffectData.deleteProjectile)
        DeleteOverdue(frameTime * m_caster.Clock().TimeScale());
}

void AntiProjectileAreaEffect::OnCleanUp()
{
    // The detectors go first, because their exit calls look shots up in m_slowed. With the list
    // cleared earlier, OnAreaExit would find no entry and the shots would keep their reduced
    // speed.
    m_actorDetector.CleanUp();
    m_projectileDetector.CleanUp();
    m_slowed.clear();
}

void AntiProjectileAreaEffect::OnAreaEnter(ProjectileBase& shot)
{
    if (m_data->effectType == EEffectType::Slow)
        m_slowed.push_back({shot});
    // The detector reports a newcomer only as entering, so without this call the effect would
    // start one step late.
    OnAreaStay(shot);
}

// At every step, since another zone that the shot leaves gives it its speed back.
void AntiProjectileAreaEffect::OnAreaStay(ProjectileBase& shot)
{
    if (m_data->effectType == EEffectType::Slow)
        shot.ChangeSpeed(m_data->slowEffectData.changeSpeedScale);
    else if (m_data->effectType == EEffectType::Reflect)
        Reflect(shot);
}

void AntiProjectileAreaEffect::OnAreaExit(ProjectileBase& shot)
{
    // An entry exists only if this zone slowed the shot, so a reflecting zone leaves the speed
    // alone.
    if (std::erase_if(m_slowed, [&shot](const Slowed& slowed) { return slowed.shot == &shot; }) > 0)
        shot.ResetSpeed();
}

void AntiProjectileAreaEffect::OnAreaEnter(Actor& ally)
{
    // The same condition object serves the allies inside, and the exit call takes it back, also
    // when the zone is cleaned up.
    ally.AddConditionInvincible(m_protection);
}

void AntiProjectileAreaEffect::OnAreaExit(Actor& ally)
{
    ally.RemoveConditionInvincible(m_protection);
}

void AntiProjectileAreaEffect::Reflect(ProjectileBase& shot) const
{
    auto* flying = shot.IsReflectableType() ? dynamic_cast<NormalProjectile*>(&shot) : nullptr;
    // This runs at every step that the shot stays inside, so one already reflected must be let
    // through or it could be turned again.
    if (flying == nullptr || flying->AlreadyReflect())
        return;
    const AntiProjectileAreaEffectData::ReflectEffectData& data = m_data->reflectEffectData;
    PlayEffect(shot.Position(), data.effect, data.effectScale, data.effectOffset);
    Vector3 direction = ReflectedDirection(shot);
    if (data.reflectYAngleNoise > 0) {
        const float turn = GameLogicHandler::Logic().RollDice(-data.reflectYAngleNoise, data.reflectYAngleNoise);
        direction = engine::Quaternion::AngleAxis(turn, Vector3::Up()) * direction;
    }
    // Normalized last, since a reflection about a normal that is not of unit length changes the
    // length of the direction.
    flying->ReflectByAreaEffect(data.reflectSpeedScale, data.reflectAccelerationScale, data.reflectFactorScale,
                                data.changeActorType, direction.Normalized());
}

Vector3 AntiProjectileAreaEffect::ReflectedDirection(const ProjectileBase& shot) const
{
    // In a circle the normal keeps its length, so that shots far from the centre leave almost straight outwards.
    const Vector3 offset = (shot.Position() - Position()).Flat();
    const bool isBox = m_data->areaEffectCollision.shape == AreaEffectCollision::EShape::Box;
    switch (m_data->reflectEffectData.reflectType) {
    case AntiProjectileAreaEffectData::EReflectType::Direction:
        return -shot.MoveDirection();
    case AntiProjectileAreaEffectData::EReflectType::Radial:
        // Take a direction of (0, -1) and an offset of (1, 3) in x and z. In a box the unit normal
        // gives the mirrored (0.6, 0.8); in a circle the raw offset gives (6, 17), which points
        // nearly along the offset itself.
        return engine::Reflect(shot.MoveDirection(), isBox ? offset.Normalized() : offset);
    }
    return {};
}

void AntiProjectileAreaEffect::DeleteOverdue(float dt)
{
    const AntiProjectileAreaEffectData::SlowEffectData& data = m_data->slowEffectData;
    for (Slowed& slowed : m_slowed) {
        slowed.timeInside += dt;
        // A shot that is done stays in the list until it leaves or its reference empties. Skipping
        // it keeps the delete effect from playing again at the next step.
        if (slowed.timeInside < data.deleteDelay || slowed.shot->IsDone())
            continue;
        PlayEffect(slowed.shot->Position(), data.deleteEffect, data.deleteEffectScale, data.deleteEffectOffset);
        slowed.shot->Done();
    }
}
