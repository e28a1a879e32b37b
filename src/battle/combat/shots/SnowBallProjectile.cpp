/*
 * Gathers actors that overlap the ball, holds them in the SnowBall state and moves them with it
 * until they come loose or the ball ends. Init clears the list and looks up the spinning part of
 * the effect. Each CustomUpdate captures newcomers, turns the spinner and then places those still
 * held. Release drops the rest beside the closest wall or where they are, knocks out those that
 * allow it and plays the end effect. The list of attached actors is the state that ties these
 * steps together.
 */
#include "battle/combat/shots/SnowBallProjectile.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/hits/HitProcessor.h"
#include "battle/combat/hits/HitReactionProcessor.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/shots/WorldLimit.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/battle/combat/ReactionInfo.h"

#include <algorithm>
#include <cmath>

using engine::Vector3;

namespace {

bool IsPlayer(const Actor& actor)
{
    return actor.ActorType() == EActorType::Player;
}

// Actors that are not monsters need only be targetable. For monsters the order of the enum
// decides: a type whose value lies above Boss is refused.
bool CanBeRolledUp(const Actor& actor)
{
    const auto* monster = dynamic_cast<const MonsterActor*>(&actor);
    return actor.CanTarget() && (monster == nullptr || monster->MonsterType() <= MonsterActorTable::EMonsterType::Boss);
}

// Radians.
Vector3 OnSphere(float theta, float phi)
{
    return {std::sin(phi) * std::cos(theta), std::sin(phi) * std::sin(theta), std::cos(phi)};
}

// The roll is a divisor of pi, so a larger roll gives a smaller angle: 0.5 gives 2 pi, 1 gives pi,
// 2 gives half of pi. A roll of 0 gives 0 instead of dividing by it.
float RollAngle(float least, float greatest)
{
    const float roll = GameLogicHandler::Logic().RollDice(least, greatest);
    return roll != 0 ? engine::Pi / roll : 0;
}

}

void SnowBallProjectile::Init()
{
    m_attachedActors.clear();
    const auto* effect =
        m_shot.BaseData().useSnowBall ? GameLogicHandler::Effect().FindEffect(m_shot.EffectKey()) : nullptr;
    // Without the snowball setting, the effect or the child, the spinner stays null. Actors are
    // then carried without any spin.
    const engine::SceneObject* spinner = effect != nullptr ? effect->Object().FindBelow("Snowball") : nullptr;
    m_spinner = spinner != nullptr ? &spinner->GetTransform() : nullptr;
}

void SnowBallProjectile::CustomUpdate(float dt)
{
    if (m_shot.IsDone())
        return;
    // Capturing comes before the loop below, so an actor is put in its place in the same step that
    // takes it. The spinner turns in between, so the places follow this step's rotation.
    Capture();
    if (m_spinner)
        m_spinner->Turn(Vector3::Right(), dt * 90 * m_shot.BaseData().snowBallRotateSpeed);
    // The predicate also does the work: it moves the carried actors and sets down the loose ones
    // while it decides which entries go.
    std::erase_if(m_attachedActors, [this](const AttachData& carried) {
        if (!carried.actor)
            return true;
        if (carried.actor->CurrentImmobilized().state == EImmobilizedState::SnowBall) {
            Carry(carried);
            return false;
        }
        // It has come loose, or another ball has let it go. Its next move would cut a gradual fall short.
        MovingController& body = carried.actor->MC();
        const Vector3 place = body.InsideWalls(body.Position());
        // An actor in the air keeps its height here; one that is not goes to the ground.
        body.SetPosition3D(body.IsAerial() ? place : place.Flat());
        return true;
    });
}

float SnowBallProjectile::BallRadius() const
{
    return m_shot.Radius() * m_shot.BaseData().snowBallAttachRadiusRatio;
}

void SnowBallProjectile::Capture()
{
    std::array<engine::Collider*, 100> room;
    // The room limits one step to 100 colliders.
    for (const engine::Collider* collider :
         engine::Physics::OverlapSphere(m_shot.Position(), BallRadius(), m_shot.HitLayerMask(), room)) {
        Actor* actor = GameLogicHandler::Logic().FindActor(*collider);
        const auto isActor = [actor](const AttachData& carried) { return carried.actor == actor; };
        // One actor may own several colliders. As the list grows within this loop, the check also
        // stops a second collider of an actor taken a moment ago from adding it twice.
        if (actor == nullptr || !CanBeRolledUp(*actor) || std::ranges::any_of(m_attachedActors, isActor))
            continue;
        Actor::Immobilized rolledUp;
        rolledUp.caster = m_shot.Caster().Get();
        rolledUp.state = EImmobilizedState::SnowBall;
        rolledUp.duration = -1;
        rolledUp.overrideHitReaction = true;
        // An actor that refuses the state is not listed, and later steps try it again while it
        // overlaps. The present radius is stored because the ball may change size afterwards.
        if (actor->TrySetImmobilized(rolledUp))
            m_attachedActors.push_back({actor, PlaceFor(*actor), BallRadius()});
    }
}

// Monsters take turns among four bands of the ball.
Vector3 SnowBallProjectile::PlaceFor(const Actor& actor)
{
    if (IsPlayer(actor)) {
        const Vector3 toBall = m_shot.Position() - actor.MC().Position();
        // Rounding can leave the normalized component slightly outside -1 to 1, where acos gives
        // no number; the clamp prevents that.
        return OnSphere(std::atan2(toBall.z, toBall.x), std::acos(std::clamp(toBall.Normalized().y, -1.0f, 1.0f)));
    }
    // The counter rises before use, so successive monsters get bands 0.5, 1, 1.5, 0 and then 0.5
    // again. The first one thus rolls between 0.5 and 1, an angle from 2 pi down to pi. Players
    // leave the counter alone.
    const float band = static_cast<float>(++m_positionIndex % 4) / 2;
    const float theta = RollAngle(band, band + 0.5f);
    return OnSphere(theta, RollAngle(0, 2));
}

void SnowBallProjectile::Carry(const AttachData& carried) const
{
    Actor& actor = *carried.actor;
    // Players follow the ball's present radius, others keep the one from their capture. If the
    // ball grows from 1 to 2, a player moves out to 2 while a monster stays at 1.
    const float radius = m_shot.BaseData().attachOnlyCenterPos ? 0 : IsPlayer(actor) ? BallRadius() : carried.radius;
    const engine::Quaternion spin = m_spinner ? m_spinner->Rotation() : engine::Quaternion();
    const Vector3 place = m_shot.Position() + spin * (carried.direction * radius);
    // Outside the limit the actor keeps its last place and remains attached.
    if (!IsWithinWorldLimit(place))
        return;
    actor.GetTransform().LookAt(m_shot.Position());
    actor.MC().SetPosition3D(place);
}

void SnowBallProjectile::Release()
{
    if (!m_attachedActors.empty()) {
        const engine::Collider* wall = FindClosestWall();
        // The exchange empties the member before the first drop, so a further call finds nobody
        // left to drop. The wall is looked up once and shared by all of them.
        for (const AttachData& carried : std::exchange(m_attachedActors, {})) {
            if (carried.actor)
                Drop(*carried.actor, wall);
        }
    }
    GameLogicHandler::Effect().PlayProjectileEffectFromInGame(m_shot.BaseData().snowBallEndEffect, &m_shot.Clock(),
                                                              m_shot.Position(), {}, 1, nullptr);
}

const engine::Collider* SnowBallProjectile::FindClosestWall() const
{
    std::array<engine::Collider*, 20> room;
    const Vector3 center = m_shot.Position();
    const auto walls =
        engine::Physics::OverlapSphere(center, m_shot.BaseData().radius, LevelDesign::WallLayerMask(), room);
    // Closeness is measured to the position of each wall's transform, not to its surface. An empty
    // result gives null, and Drop then starts from the actor's own place.
    const auto closest = std::ranges::min_element(walls, {}, [center](const engine::Collider* wall) {
        return SquaredDistance(wall->GetTransform().Position(), center);
    });
    return closest != walls.end() ? *closest : nullptr;
}

void SnowBallProjectile::Drop(Actor& actor, const engine::Collider* wall) const
{
    actor.ClearImmobilized();
    MovingController& body = actor.MC();
    const float height = body.Collider().Height();
    Vector3 place = body.Position();
    if (wall != nullptr) {
        const Vector3 touch = wall->ClosestPoint(place);
        // The actor's height serves as its distance from the wall: with a height of 2, it is set 2
        // units from the touched point along the normal.
        place = touch + MapController::GetBoundaryNormal(touch, wall->GetBounds()) * height;
    }
    place = body.InsideWalls(place); // the wall's nearest side may be the outer one
    // The test reads the height from before the move. An actor of height 2 at y 1 is raised to
    // 2.1; one at y 3 takes the computed place as it is.
    body.SetPosition3D(body.Position().y < height ? place.WithY(height + 0.1f) : place);
    body.SetRotation({});

    const ReactionStatus& reactions = actor.RS();
    if (!reactions.IgnoreKnockOut() && !reactions.SupersedeKnockOut())
        KnockOut(actor);
    // Also when its gauge has withstood the knock-out: nothing else would bring it down.
    if (!body.IsAerial())
        body.SetPosition(body.Position().Flat());
}

void SnowBallProjectile::KnockOut(Actor& actor) const
{
    auto knockOut = std::make_shared<Hit>();
    knockOut->knockOutPoint = m_shot.BaseData().snowBallKnockOutPoint;
    knockOut->knockOutKey = m_shot.BaseData().snowBallEndKnockOutKey;
    ReactionInfo reaction;
    reaction.hit = std::move(knockOut);

    HitProcessor::Desc hit;
    hit.caster = m_shot.Caster().Get();
    hit.target = &actor;
    // The description points at a local reaction, so it is valid only until this method returns.
    hit.reactionInfo = &reaction;
    hit.hitProcessUID = GameLogicHandler::Logic().GenerateUID();
    hit.playHitEffect = true;
    hit.playHitSound = true;
    FunctionContext noDamage{};
    Tarnwick::HitReactionProcessor::Do(hit, noDamage);
}
