#pragma once

#include "engine/Ref.h"
#include "engine/physics2d/Collider2D.h"
#include "engine/physics2d/IContactListener2D.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>

struct EventBilliardsConstants;

// The ball that a turn shoots over the table. Each contact makes it smaller; the last one takes it off, as a hole does.
class PinBall_Ball : public engine::Component, public engine::IContactListener2D
{
public:
    void SetConfig(const EventBilliardsConstants& constants);
    // Takes it off the table.
    void Reset();
    // From a point of the world; the impulse is in canvas units a second, for a mass of 1.
    void OnShooting(engine::Vector3 start, engine::Vector2 impulse);
    // It is off the table, or lies on it.
    bool IsStop() const;

private:
    ENGINE_DESCRIBES_PRIVATE(PinBall_Ball);

    void OnUpdate() override;
    void OnContact(const engine::Contact2D& contact) override;
    void OnTriggerStay(engine::Collider2D& other) override;
    void ShowImpact(engine::Vector2 point) const;

    engine::Ref<engine::SceneObject> goEffect; // shown where the ball hits a wall; it fades by itself
    engine::Ref<engine::CircleCollider2D> m_BallCollider;
    engine::Ref<engine::Body2D> m_Rigidbody2D;

    std::int32_t MaxCollisionCount = 5;
    std::int32_t CollisionCount = 0; // of this shot
    float m_StopMinThreshold = 0;    // a slower ball stops; canvas units a second
    float m_CollisionScaleRate = 0;
    float m_MinBallSize = 0.5f;
};
ENGINE_RECORD(PinBall_Ball);
