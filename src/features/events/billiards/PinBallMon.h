#pragma once

#include "engine/Ref.h"
#include "engine/animation/Animator.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/IContactListener2D.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"

#include <cstdint>
#include <functional>

class PinBallMonMng;

// A monster on the billiards table. It wanders until it is struck; then it slides, and scores at every touch.
class PinBallMon : public engine::Component, public engine::IContactListener2D
{
public:
    enum class State : std::uint8_t
    {
        Spawn, // it pops up
        Idle,
        Move,
        Dead // struck and sliding; it stands up again
    };
    // The place is one of the world.
    using ScoreMethod = std::function<void(std::int32_t score, engine::Vector3 place)>;

    void Init(const EventBilliardsConstants::MonData& data, ScoreMethod onScore, bool allowCollisionMon,
              PinBallMonMng& monsters);
    void SetSpawnPosition(engine::Vector2 position);

    // In the plane of the table, as is the radius.
    engine::Vector2 Position() const;
    float Radius() const { return m_data.ColliderRadius; }
    bool IsDead() const { return m_state == State::Dead; }
    bool IsIdle() const { return m_state == State::Idle; }

private:
    ENGINE_DESCRIBES_PRIVATE(PinBallMon);

    void OnUpdate() override;
    void OnContact(const engine::Contact2D& contact) override;

    void Play(EventBilliardsConstants::AniType clip);
    void Face(float direction) const;
    // For the rest of a pause that was cut short, if there is one.
    void Rest(float seconds);
    bool TrySetOut();
    void MoveCharacter(float seconds);
    void Slide(engine::Vector2 impulse);
    void Hit(engine::Vector2 push);

    engine::Ref<engine::Body2D> Rigidbody2D;
    engine::Ref<engine::CircleCollider2D> Collider;
    engine::Ref<engine::Animator> spriteAnimator;
    engine::Ref<engine::Transform> uiImage; // looks to the right
    float MinIdleTime = 1.5f;
    float MaxIdleTime = 3;
    float StopVelocity = 40; // a slower one stands up; canvas units a second
    float impulseForce = 1;  // of the other's speed that it takes over, for a mass of 1

    EventBilliardsConstants::MonData m_data;
    ScoreMethod m_CallbackScore;
    bool m_AllowCollisionMon = true; // monsters score on each other
    engine::Ref<PinBallMonMng> m_monsters;
    State m_state = State::Spawn;
    float stateTimer = 0; // what is left of the pause
    engine::Vector2 TargetPosition;
};
ENGINE_RECORD(PinBallMon);
