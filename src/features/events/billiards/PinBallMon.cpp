/*
 * Drives one monster through its states. OnUpdate takes it from popping up to pauses and short
 * walks, for which it asks PinBallMonMng about free room; OnContact breaks in when something hits
 * it. At rest and on its walks the body is kinematic and is moved by its layout position; a blow
 * from the ball or a sliding monster makes it dynamic, and physics moves it until it is slow
 * enough for Rest. Init has to come before SetSpawnPosition, which plays a clip from the data that
 * Init stores.
 */
#include "features/events/billiards/PinBallMon.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutRect.h"
#include "features/events/billiards/PinBallMonMng.h"
#include "features/events/billiards/PinBallTable.h"
#include "user/convert/StringKey.h"

#include <algorithm>

namespace Tag = Tarnwick::StringKey::Tag;
using AniType = EventBilliardsConstants::AniType;

ENGINE_DESCRIBE(PinBallMon, "PinBallMon")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(Rigidbody2D, Collider, spriteAnimator, uiImage, MinIdleTime, MaxIdleTime, StopVelocity,
                   impulseForce);
}

void PinBallMon::Init(const EventBilliardsConstants::MonData& data, ScoreMethod onScore, bool allowCollisionMon,
                      PinBallMonMng& monsters)
{
    m_data = data;
    m_CallbackScore = std::move(onScore);
    m_AllowCollisionMon = allowCollisionMon;
    m_monsters = &monsters;
    GetTransform().SetLocalScale({data.Scale, data.Scale, 1});
    Rigidbody2D->SetMass(data.Weight);
    Rigidbody2D->SetLinearDrag(data.Drag);
    Collider->SetRadius(data.ColliderRadius);
    Collider->SetBounciness(data.Bounciness);
    Collider->SetFriction(data.Friction);
}

void PinBallMon::SetSpawnPosition(engine::Vector2 position)
{
    engine::LayoutRect::Of(Object())->SetAnchoredPosition(position);
    Rigidbody2D->SetKind(engine::EBodyKind2D::Kinematic);
    m_state = State::Spawn;
    Play(AniType::Spawn);
}

engine::Vector2 PinBallMon::Position() const
{
    return engine::LayoutRect::Of(Object())->AnchoredPosition();
}

void PinBallMon::Play(AniType clip)
{
    const auto name = std::ranges::find(m_data.AniDatas, clip, &EventBilliardsConstants::AniData::AniType);
    // A clip that the data does not name leaves the present one running.
    if (name != m_data.AniDatas.end())
        spriteAnimator->Play(name->AniName, 0, 0.0f);
}

void PinBallMon::Face(float direction) const
{
    if (direction != 0)
        uiImage->SetLocalScale({direction < 0 ? -1.0f : 1.0f, 1, 1});
}

void PinBallMon::OnUpdate()
{
    constexpr float LongestFirstPause = 1.5f;
    const auto seconds = static_cast<float>(engine::Time::Delta());
    switch (m_state) {
    // It starts to rest once the clip has played through; the random first pause, up to 1.5 s,
    // keeps the monsters from setting out all together.
    case State::Spawn:
        if (spriteAnimator->NormalizedTime() >= 1)
            Rest(m_monsters->AnyBetween(0, LongestFirstPause));
        break;
    case State::Idle:
        stateTimer -= seconds;
        if (stateTimer <= 0 && !TrySetOut())
            Rest(m_monsters->AnyBetween(MinIdleTime, MaxIdleTime));
        break;
    case State::Move:
        MoveCharacter(seconds);
        break;
    case State::Dead:
        // The larger limit counts: 40 and 60 on a table scaled by 0.5 give 30, below which it
        // stands up.
        if (Rigidbody2D->Velocity().Length() <
            std::max(StopVelocity, m_data.StopMinThreshold) * Tarnwick::TableScale(*this))
            Rest(m_monsters->AnyBetween(MinIdleTime, MaxIdleTime));
        break;
    }
}

void PinBallMon::Rest(float seconds)
{
    m_state = State::Idle;
    // A monster struck with 1.2 s of its pause left waits those 1.2 s after it stands up, not the
    // new time.
    if (stateTimer <= 0)
        stateTimer = seconds;
    Rigidbody2D->SetVelocity({});
    Rigidbody2D->SetSpin(0);
    Rigidbody2D->SetKind(engine::EBodyKind2D::Kinematic);
    GetTransform().SetLocalRotation({}); // upright again
    Play(AniType::Idle);
}

bool PinBallMon::TrySetOut()
{
    // A walk covers half the radius, 20 units for a radius of 40, and on arrival comes a pause.
    const std::optional<engine::Vector2> clear = m_monsters->GetClearPositionIn8Directions(*this, Radius() / 2);
    if (!clear)
        return false;
    TargetPosition = *clear;
    Face(clear->x - Position().x);
    // On a change of course the walking clip goes on instead of starting over.
    if (m_state != State::Move)
        Play(AniType::Walk);
    m_state = State::Move;
    return true;
}

// Step by step, round what is in the way or with a pause before it.
void PinBallMon::MoveCharacter(float seconds)
{
    constexpr float ArrivalThreshold = 2;
    constexpr float BlockedPause = 1;
    const engine::Vector2 way = TargetPosition - Position();
    if (way.Length() <= ArrivalThreshold)
        return Rest(m_monsters->AnyBetween(MinIdleTime, MaxIdleTime));
    const engine::Vector2 next = Position() + way.Normalized() * m_data.MoveSpeed * seconds;
    const bool hitsObstacle = m_monsters->CheckObstacle(*this, next);
    const PinBallMon* neighbour = hitsObstacle ? nullptr : m_monsters->FindNear(*this, next);
    if (!hitsObstacle && neighbour == nullptr)
        return engine::LayoutRect::Of(Object())->SetAnchoredPosition(next);
    // A neighbour on the move may clear the way by itself, so this one waits; round an idle
    // neighbour or an obstacle it looks for another course first.
    if ((neighbour != nullptr && !neighbour->IsIdle()) || !TrySetOut())
        Rest(BlockedPause);
}

void PinBallMon::OnContact(const engine::Contact2D& contact)
{
    const std::string& tag = contact.other.Object().Tag();
    const engine::Vector2 push = contact.relativeVelocity * impulseForce;
    if (tag == Tag::PinBall_Ball) {
        Slide(push);
        Hit(push);
        Tarnwick::PlayTableSound("se_ui_christmas_minigame_damage");
        Tarnwick::PlayTableSound("se_ui_christmas_minigame_attack");
    } else if (tag == Tag::PinBall_SnowMan && m_AllowCollisionMon) {
        Tarnwick::PlayTableSound("se_ui_christmas_minigame_attack2");
        // Only a sliding monster knocks this one on; a resting or walking one is kinematic, and
        // the touch is merely heard.
        if (contact.otherKind == engine::EBodyKind2D::Dynamic) {
            Slide(push);
            Hit(push);
        }
    } else if (tag == Tag::PinBall_Wall || tag == Tag::PinBall_Tree) {
        // Slide is left out here, as it would wipe out the speed with which the body rebounds.
        Hit(push);
        Tarnwick::PlayTableSound("se_ui_christmas_minigame_attack2");
    }
}

void PinBallMon::Slide(engine::Vector2 impulse)
{
    Rigidbody2D->SetKind(engine::EBodyKind2D::Dynamic);
    // The old speed is dropped, so the impulse alone sets the new one: 600 on a mass of 2 gives
    // 300.
    Rigidbody2D->SetVelocity({});
    Rigidbody2D->AddImpulse(impulse);
}

void PinBallMon::Hit(engine::Vector2 push)
{
    m_state = State::Dead;
    Face(push.x);
    Play(AniType::Despawn);
    m_CallbackScore(m_data.RewardDropCount, GetTransform().Position());
}
