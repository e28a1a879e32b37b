#pragma once

#include "battle/combat/shots/ProjectileDesc.h"
#include "battle/combat/shots/SizeChanger.h"
#include "battle/combat/shots/SnowBallProjectile.h"
#include "battle/flow/pools/CasterHandle.h"
#include "engine/scene/Component.h"
#include "gamedesign/battle/combat/ProjectileData.h"

#include <span>

class AreaEffectBase;
class ProjectileOptionBase;
namespace engine {
class Collider;
}

// What all shots share: whom they hit and how often, walls and the floor, their options and their end. The kinds place,
// aim and move them. The hub makes and steps them, and cleans them up after the pass in which they are done.
class ProjectileBase : public engine::Component
{
public:
    using Desc = ProjectileDesc;
    using CollisionInfo = ProjectileData::CollisionInfo;
    using EHitActorType = CollisionInfo::EHitActorType;
    using EntityClock = CorvexSDK::Legacy::Game::EntityClock;

    // Hits what it starts in. With data that does not fit its kind it is done at once.
    void Init(const Desc& desc);
    // The first step after Init is skipped. False when it did not move.
    bool CustomUpdate(float frameTime);
    // Ends it; only the first call counts.
    void Done();
    bool IsDone() const { return m_isDone; }
    // Back to its pool.
    void CleanUp();

    const CasterHandle& Caster() const { return m_caster; }
    const ProjectileData& BaseData() const { return *m_baseData; }
    engine::Vector3 Position() const;
    // Zero while it is attached.
    engine::Vector3 MoveDirection() const { return m_moveDirection; }
    // Not of length 1. A ring pushes to its nearer edge.
    engine::Vector3 GetPushDirection(const Actor& target) const;
    virtual bool IsReflectableType() const { return false; }
    void ChangeSpeed(float speedScale) { m_speedScale = speedScale; }
    void ResetSpeed() { m_speedScale = 1; }

    // For its options and parts.
    float Radius() const { return m_sizeChanger.Radius(); }
    EHitActorType HitActorType() const { return m_hitActorType; }
    std::uint32_t HitLayerMask() const { return m_hitLayerMask; }
    const ReactionInfo& GetReactionInfo() const { return *m_reactionInfo; }
    const SkillInfo* GetSkillInfo() const { return m_skillInfo; }
    std::uint32_t SkillActionUID() const { return m_skillActionUID; }
    float SpeedMultiplier() const { return m_speedMultiplier; }
    std::uint32_t EffectKey() const { return m_effectKey; }
    const EntityClock& Clock() const;
    // With the volume and effect size as they are now.
    void Explosion(const ProjectileData::ExplosionOptionData& data, const CollisionInfo& collision, float effectSize);

protected:
    using Colliders = std::span<engine::Collider*>;

    static constexpr float MaxSpeed = 250; // units per second

    // For Launch: false, with a log line, when the data is of another kind.
    template <class Data>
    bool TryGetData(const Data*& data) const
    {
        data = dynamic_cast<const Data*>(m_baseData);
        if (data == nullptr)
            LogWrongData();
        return data != nullptr;
    }
    // The parent's position, else the offset actor's.
    static engine::Vector3 GetOffsetPos(const Desc& desc);
    // That with the shot's offset, turned as the offset actor is.
    engine::Vector3 TurnedOffsetPos(const Desc& desc) const;
    // By the target rule, else at the caster's target if the data says so. None: the kind's own direction holds.
    std::optional<engine::Vector3> Aim(const Desc& desc) const;
    engine::Quaternion LaunchRotation() const { return engine::Quaternion::FromEuler(m_launchAngles); }
    // Looks and flies that way.
    void Head(engine::Vector3 direction);

    void SetHitActorType(EHitActorType type);
    void UpdateHitProcess(float dt);
    virtual Colliders FindTouched();
    // Its shape where it stands, with those radii. Lasts until its next query.
    Colliders OverlapShape(std::uint32_t mask, float radius, float innerRadius);
    Colliders OverlapRoom() { return m_overlapColliderArray; }
    // One batch of hits on all in the volume around it.
    void HitAllIn(const CollisionInfo& collision, engine::Vector3 direction);

    // Remembers the next wall that way, for UpdateHitBG.
    void TryRaycastHitWall(engine::Vector3 direction);
    void UpdateHitBG(engine::Vector3 direction);
    void OnHitBG(const engine::SceneObject& wall);
    virtual void OnHitFloor();
    void FinishDuration();

    engine::Ref<ProjectileBase> m_parentProjectile;
    engine::Vector3 m_finalPosOffset;
    engine::Vector3 m_launchAngles; // pitch and yaw, degrees
    engine::Vector3 m_moveDirection;
    float m_speedScale = 1; // of a slowing zone
    float m_clockStep = 0;  // seconds of the present step, without the speed multiplier

private:
    // Places and aims it; false when it cannot. The description's offset actor is never null here.
    virtual bool Launch(const Desc& desc) = 0;
    // One step, which ends with UpdateHitProcess.
    virtual void Move(float dt) = 0;
    virtual bool HitsCaster() const { return m_baseData->includeCaster; }
    virtual void OnTouchScenery(const engine::Collider&) {}
    virtual bool UseCustomRaycast() const { return true; }
    virtual bool ShowsHitEffects() const { return true; }
    virtual void OnDone() {}
    virtual void OnCleanUp() {}

    void TakeDescription(const Desc& desc);
    void GrowOverlapRoom();
    void StartOptions();
    void CreateAreaEffect();
    void LogWrongData() const;
    void SetScreenIndicator();
    bool TouchesFloor() const;

    void ClearHitEffectInterval();
    void ProcessHit();
    bool MayHit(const Actor& actor) const;
    void OnHitActor(Actor& target);
    // Hits the targets from that place on, as one batch, and takes them off the list.
    void DoHit(std::size_t first);
    void Reflect(engine::Vector3 obstaclePosition);

    bool m_isDone = false;
    bool m_isFirstFrame = false;
    bool m_hasScreenIndicator = false;
    CasterHandle m_caster;
    const ProjectileData* m_baseData = nullptr;
    const ReactionInfo* m_reactionInfo = nullptr;
    const SkillInfo* m_skillInfo = nullptr;
    const EntityClock* m_stageClock = nullptr;
    std::uint32_t m_projectileKey = 0;
    std::uint32_t m_skillActionUID = 0;
    std::uint32_t m_effectKey = 0;
    float m_speedMultiplier = 1;
    float m_elapsedTime = 0; // seconds

    EHitActorType m_hitActorType{};
    std::uint32_t m_hitLayerMask = 0;
    float m_interval = 0;                          // seconds until it forgets whom it has hit
    std::vector<engine::Ref<Actor>> m_ignoredHits; // until then
    std::vector<Actor*> m_targets;                 // of all its batches under way, the innermost last
    std::vector<engine::Collider*> m_overlapColliderArray;
    std::int32_t m_hitCount = 0;       // batches
    std::int32_t m_hitEffectsLeft = 0; // in the present window
    float m_hitEffectInterval = 0;     // seconds left of that window

    engine::Ref<engine::SceneObject> m_wallAhead;
    engine::Vector3 m_wallPoint; // where it will be met, on the ground
    std::int32_t m_wallReflectCount = 0;

    std::vector<ProjectileOptionBase*> m_options; // lent by their pools
    engine::Ref<AreaEffectBase> m_areaEffect;
    SizeChanger m_sizeChanger;
    SnowBallProjectile m_snowBall{*this};
};
ENGINE_RECORD(ProjectileBase);
