/*
 * Runs the ball through one shot: SetConfig hands over the tuning, OnShooting places the ball and
 * pushes it, and contacts, a hole or a low speed end the shot. Whether the object is active tells
 * whether the ball is on the table. OnShooting leaves the collision count and the size alone, so
 * Reset belongs between two shots.
 */
#include "features/events/billiards/PinBall_Ball.h"

#include "features/events/billiards/PinBallHole.h"
#include "features/events/billiards/PinBallTable.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"
#include "user/convert/StringKey.h"

#include <algorithm>

namespace Tag = Tarnwick::StringKey::Tag;

ENGINE_DESCRIBE(PinBall_Ball, "PinBall_Ball")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(goEffect, m_BallCollider, m_Rigidbody2D);
}

void PinBall_Ball::SetConfig(const EventBilliardsConstants& constants)
{
    m_StopMinThreshold = constants.BulletStopMinThreshold;
    m_CollisionScaleRate = constants.BulletCollisionScaleRate;
    m_MinBallSize = constants.MinBallSize;
    MaxCollisionCount = constants.BulletColliderCount;
    m_BallCollider->SetRadius(constants.BulletColliderRadius);
    m_BallCollider->SetBounciness(constants.BulletBounciness);
    m_BallCollider->SetFriction(constants.BulletFriction);
    m_Rigidbody2D->SetLinearDrag(constants.BulletDrag);
}

void PinBall_Ball::Reset()
{
    CollisionCount = 0;
    GetTransform().SetLocalScale(engine::Vector3::One());
    Object().SetActive(false);
}

void PinBall_Ball::OnShooting(engine::Vector3 start, engine::Vector2 impulse)
{
    Object().SetActive(true);
    GetTransform().SetPosition(start);
    // An impulse adds to the present velocity, so the rest of an earlier motion has to go first.
    m_Rigidbody2D->SetVelocity({});
    m_Rigidbody2D->AddImpulse(impulse * Tarnwick::TableScale(*this));
}

bool PinBall_Ball::IsStop() const
{
    return !Object().IsActive() ||
           m_Rigidbody2D->Velocity().Length() <= m_StopMinThreshold * Tarnwick::TableScale(*this);
}

void PinBall_Ball::OnUpdate()
{
    if (IsStop())
        m_Rigidbody2D->SetVelocity({});
}

void PinBall_Ball::OnContact(const engine::Contact2D& contact)
{
    const std::string& tag = contact.other.Object().Tag();
    if (tag == Tag::PinBall_Launcher)
        return;
    if (tag == Tag::PinBall_Wall)
        ShowImpact(contact.point);
    if (tag == Tag::PinBall_Wall || tag == Tag::PinBall_Tree)
        Tarnwick::PlayTableSound("se_ui_christmas_minigame_attack");
    // Counted before the test: with a limit of 5, the fifth contact takes the ball off. Launcher
    // contacts returned earlier and cost nothing.
    if (++CollisionCount >= MaxCollisionCount)
        return Object().SetActive(false);
    // Shrinks by equal steps from full size: at a rate of 0.1, the third contact gives 1 - 0.3 =
    // 0.7.
    const float size = std::max(1 - m_CollisionScaleRate * static_cast<float>(CollisionCount), m_MinBallSize);
    GetTransform().SetLocalScale({size, size, 1});
}

void PinBall_Ball::OnTriggerStay(engine::Collider2D& other)
{
    const auto* hole = dynamic_cast<const engine::CircleCollider2D*>(&other);
    if (hole == nullptr || other.Object().Tag() != Tag::PinBall_Hole)
        return;
    // Touching the rim is not enough. Radii of 30 and 10 at a scale of 2 give 40, half the
    // distance at which the circles first meet.
    const float depth = (hole->Radius() + m_BallCollider->Radius()) / 2 * Tarnwick::TableScale(*this);
    if ((hole->Center() - m_BallCollider->Center()).Length() >= depth)
        return;
    if (const auto* effect = other.GetComponent<PinBallHole>())
        effect->OnEffect();
    Object().SetActive(false);
}

void PinBall_Ball::ShowImpact(engine::Vector2 point) const
{
    goEffect->SetActive(false); // begins anew
    goEffect->GetTransform().SetPosition({point.x, point.y, 0});
    goEffect->SetActive(true);
}
