#pragma once

#include "battle/combat/shots/ProjectileBase.h"

// A shot that flies straight, or a volume that is attached to its caster, a target or the shot that fired it.
class NormalProjectile final : public ProjectileBase
{
public:
    using EChangeActorType = AntiProjectileAreaEffectData::EChangeActorType;

    bool IsReflectableType() const override { return m_data != nullptr && Flies(); }
    bool AlreadyReflect() const { return m_reflectByAreaEffect; }
    // Only the first call counts. The speed scale compounds with every step. From then on it can hit its caster.
    void ReflectByAreaEffect(float flySpeedScale, float flyAccelerationScale, float flyFactorScale,
                             EChangeActorType changeActorType, engine::Vector3 direction);

private:
    struct Anchor
    {
        engine::Vector3 position;
        engine::Vector3 look;
    };

    bool Launch(const Desc& desc) override;
    void Move(float dt) override;
    Colliders FindTouched() override;
    bool HitsCaster() const override { return m_reflectByAreaEffect; }

    bool Flies() const { return m_data->moveType == NormalProjectileData::EMoveType::Fly; }
    engine::Vector3 CalculateInstantiatePosition(const Desc& desc) const;
    void Fly(float dt);
    float GetSpeed(float dt);

    void Attach(const Desc& desc);
    Anchor FindAnchor(const Desc& desc);
    // With the shot's offset; none when what it follows is gone.
    std::optional<Anchor> FollowedAnchor() const;
    void Follow();
    engine::Quaternion TurnedLook(engine::Vector3 look) const;
    void KeepOnGround();

    const NormalProjectileData* m_data = nullptr;
    engine::Vector3 m_prevPos; // before this step

    float m_flyDelayTimer = 0; // seconds since the launch
    float m_speed = 0;
    bool m_reflectByAreaEffect = false;
    float m_flySpeedScale = 1;
    float m_flyAccelerationScale = 1;
    float m_flyFactorScale = 1;
    std::optional<engine::Vector3> m_firstTargetPosition;

    bool m_isNoneFly = false;
    engine::Ref<engine::Transform> m_attachBone; // of the caster
    engine::Ref<Actor> m_attachActor;            // the target; the offset actor in place of a parent
};
ENGINE_RECORD(NormalProjectile);
