#pragma once

#include "battle/actors/movement/ReactionMotion.h"
#include "battle/flow/camera/shake/CameraShakeInstance.h"
#include "engine/scene/Transform.h"

#include <cstdint>
#include <optional>
#include <utility>

class Actor;
namespace engine {
class RigidBody;
}

// Moves and turns one actor, and keeps its two capsules: the body that walls stop and the one that attacks find.
// Walking goes through physics; timed moves and reactions place the actor themselves. The ground is at height 0.
class MovingController
{
public:
    enum class EMoveType : std::int32_t
    {
        Move,
        MoveTween,
        Reaction,
    };
    using Vector3 = engine::Vector3;
    using Quaternion = engine::Quaternion;
    // Where a reaction ends, and after how many seconds.
    using Prediction = std::pair<Vector3, float>;

    void Preload(Actor& actor);
    void Init(Actor& actor);
    void CleanUp() { ReactionStop(); }
    // On the actor's clock.
    void CustomUpdate(float dt);
    // Before each step of physics.
    void CustomFixedUpdate();

    Vector3 Position() const { return m_tm->Position(); }
    // With the capsule's offset, neither turned nor scaled.
    Vector3 CenterPosition() const { return Position() + m_collider->Center(); }
    Quaternion Rotation() const { return m_tm->Rotation(); }
    Vector3 Forward() const { return m_tm->Forward(); }
    Vector3 Right() const { return m_tm->Right(); }
    Vector3 Forward2D() const { return Forward().Flat().Normalized(); }
    Vector3 Right2D() const { return Right().Flat(); }
    Vector3 Scale() const { return m_tm->LocalScale(); }
    EMoveType MoveType() const { return m_moveType; }

    // Move2D, MoveTween and MoveStop do nothing during a reaction.
    void Move2D(Vector3 direction, float speed);
    void MoveTween(Vector3 position, float duration);
    void MoveStop();
    // A drift that adds to walking.
    void MovePushing(Vector3 direction, float speed);
    // Along an obstacle that is no further ahead than rayDistance. Ends a push.
    void MoveWithAvoidance(Vector3 destination, bool isRight, float rayDistance, float speed, std::uint32_t layerMask);
    // The isRight for that.
    bool GenerateAvoidanceDirection(Vector3 destination, std::uint32_t layerMask) const;
    void ClearVelocity();

    // The nearest place to it at which the body is inside the map's outer walls.
    Vector3 InsideWalls(Vector3 position) const;
    // On the ground.
    void SetPosition(Vector3 position) { SetPosition3D(position.Flat()); }
    void SetPosition3D(Vector3 position);
    void SetLocalPosition3D(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetScale(Vector3 scale) { m_tm->SetLocalScale(scale); }

    // A speed of turning is the share of what is left that is turned in a second.
    void RotateY(Vector3 direction, float speed, bool immediately);
    void LookTarget(float speed, bool immediately);
    void LookTargetPortal(float speed);
    void LookTargetFromEvent(float speed, Vector3 direction) { RotateY(direction, speed, false); }
    void SetRotateSpeed(float speed) { m_rotateSpeed = speed; }
    void RotateStop();

    // Degrees a step, about an axis of its own. Turns wait until SpinStop.
    void Spin(Vector3 axis, float speed, float deceleration, float factor);
    void SpinStop();

    // The model only, by the actor's reaction settings.
    void Shake(bool skipWhenExist);
    void ResetBoneRoot();

    engine::CapsuleCollider& Collider() const { return *m_collider; }
    engine::CapsuleCollider& HitCollider() const { return *m_hitCollider; }
    // Of both capsules, until it is hit, groggy or dead.
    void SetColliderRadius(float radius);
    void ResetColliderRadius();
    // Its body passes through these as well.
    void SetExcludeColliderLayers(std::uint32_t layerMask);
    void ResetExcludeColliderLayer() { SetExcludeColliderLayers(0); }

    // MovingController_Reaction.cpp. The actor's AI is told of the walls that it meets.

    // A force of 0 or less does nothing. To do both, push first.
    void Push(Vector3 direction, float force, float deceleration, float factor, bool useRayHitWall);
    void PushUp(float force, float gravity, float fallAcceleration, float upFactor, float downFactor);
    void Pull(Vector3 direction, float force, float deceleration, float factor, bool useRayHitWall)
    {
        Push(direction, force, deceleration, factor, useRayHitWall);
    }
    void PullUp(float force, float gravity, float fallAcceleration, float upFactor, float downFactor)
    {
        PushUp(force, gravity, fallAcceleration, upFactor, downFactor);
    }
    void PushStop();
    void AerialStop();
    // A spin as well.
    void ReactionStop();
    void Reflect(Vector3 direction);
    void SetVelocityDirection(Vector3 direction) { m_motion.velocity = direction.Normalized(); }
    void CheckHitWall(Vector3 direction) { Probe(m_motion, direction); }

    // Nothing of the actor changes. The second tries a push and a launch that it has not been given. For a step that
    // takes no time they answer as they did last.
    Prediction FastForwardWithReaction(float dt);
    Prediction FastForwardWithReaction(float dt, const PushMotion& push, const AerialMotion& aerial);

    Vector3 Velocity() const { return m_motion.velocity; }
    bool IsReaction() const { return m_motion.IsRunning(); }
    bool IsPush() const { return m_motion.state.isPush; }
    bool IsAerial() const { return m_motion.isAerial; }
    bool IsFalling() const { return IsAerial() && Velocity().y < 0; }
    // Whether this step reported a wall.
    bool HasCollision() const { return m_hasCollision; }

private:
    using ReactionSnapshot = ReactionMotion::ReactionSnapshot;

    void FitCapsule(engine::CapsuleCollider& capsule) const;
    void CreateHitCollider();
    void Walk(Vector3 direction, float speed);
    // Never below the ground, nor anywhere that is no number.
    void Place(Vector3 position) const;
    void UpdateTween(float dt);
    void UpdateSpin();
    void UpdateTurn(float dt);
    void UpdateShake();

    void EnterReaction();
    void AfterReactionPartStopped();
    void RestoreBody();
    void Probe(ReactionMotion& motion, Vector3 direction) const;
    void StartPush(ReactionMotion& motion, const PushMotion& push) const;
    float BodyWidth() const;
    void UpdateReaction(float dt);
    void UpdateAerial(Vector3& position, float dt);
    // Tells the AI; without a listener there the push ends where it was.
    void ReportContact(Vector3 normal, Vector3& position, std::optional<ReactionSnapshot>& snapshot);
    void UpdateReactionPosition(Vector3 position, const ReactionSnapshot& state);
    Prediction Simulate(ReactionMotion motion, float dt);
    // One step of the copy; true when it met a wall.
    bool ReactionRoutine(ReactionMotion& motion, Vector3& position, float dt) const;

    Actor* m_actor = nullptr;
    // These are on or below the actor's object, and last as long as it does.
    engine::Transform* m_tm = nullptr;
    engine::RigidBody* m_body = nullptr;
    engine::CapsuleCollider* m_collider = nullptr;
    engine::CapsuleCollider* m_hitCollider = nullptr;
    engine::Ref<engine::Transform> m_boneRoot; // a model may have none
    std::uint32_t m_originColliderExcludeLayer = 0;
    bool m_radiusChanged = false;

    EMoveType m_moveType = EMoveType::Move;
    Vector3 m_moveDirection;
    float m_speed = 0;
    Vector3 m_pushingVelocity;
    Vector3 m_prevPosition; // where the timed move began
    Vector3 m_tweenPosition;
    float m_tweenDuration = 0;
    float m_tweenTimer = 0; // seconds left

    std::optional<Quaternion> m_lookRotation; // of the turn under way
    float m_rotateSpeed = 0;
    bool m_isSpin = false;
    Vector3 m_spinAxis;
    float m_spinSpeed = 0;
    float m_spinDeceleration = 0; // a step
    float m_spinFactor = 0;
    CorvexSDK::Legacy::Game::CameraShakeInstance m_shake;

    ReactionMotion m_motion;
    bool m_hasCollision = false;
    bool m_isAboveWall = false; // its body is switched off for that
    std::optional<Prediction> m_lastPrediction;
};
