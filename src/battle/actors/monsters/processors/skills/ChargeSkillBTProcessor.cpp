/*
 * Drives a charge through wind-up, rush and finishing action. BeginCharge stores the data and
 * starts the wind-up; Advance counts it down, calls Launch, and from then on tests for contact
 * before it hands the step to the subclass's Rush. Recoil goes through Finish, and the end of that
 * action closes the run. The helpers read m_charge without a test, so BeginCharge has to come
 * before them. Leave goes through OnAbandon, which takes back the layer exclusion, the contact
 * event and the strike subscription.
 */
#include "battle/actors/monsters/processors/skills/ChargeSkillBTProcessor.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "kit/util/ELayer.h"
#include "kit/util/FlagExtensions.h"

#include <array>

namespace Tarnwick::BTProcessor {

namespace {

using engine::Vector3;

constexpr std::size_t MostWallsAtOnce = 10;

// At the map's edge the normal comes from the boundary; elsewhere it points from the wall's
// position to the monster. With forward (0, 0, 1) and normal (0, 0, -1) the lifted dot product is
// 0.01 - 1 = -0.99, so the heading is reflected. A monster that already heads away gets the normal
// itself, since a reflection would send it back at the wall.
Vector3 BounceDirection(Vector3 position, Vector3 forward, const engine::Collider& wall)
{
    constexpr float Lift = 0.1f;
    const bool isEdgeOfMap = engine::Layers::Has(LayerMask(ELayer::XWall, ELayer::ZWall), wall.Object().Layer());
    const Vector3 away = isEdgeOfMap ? MapController::GetBoundaryNormal(position, wall.GetBounds())
                                     : position - wall.GetTransform().Position();
    const Vector3 normal = away.WithY(Lift);
    return Dot(forward.WithY(Lift), normal) < 0 ? Reflect(forward.WithY(Lift), normal) : normal;
}

}

std::string_view ChargeSkillBTProcessor::TaskName() const
{
    return BaseAI::CHARGESKILL;
}

void ChargeSkillBTProcessor::BeginCharge(const MonsterChargeSkillBase& data)
{
    m_charge = &data;
    m_timer = PlayPhase("Ready", -1);
    Aim();
    m_actor.MC().PushStop();
    m_actor.MC().SetExcludeColliderLayers(LayerMask(ELayer::PlayerArea));
    m_sumOfRadius = GameLogicHandler::Logic().Player().GetColliderRadius() + m_actor.GetColliderRadius();
    m_onHitActor = false;
    m_phase = ChargePhase::Ready;
}

void ChargeSkillBTProcessor::ListenForStrikes()
{
    // The exchange makes a second call before OnAbandon harmless: the monster would otherwise
    // react twice to one hit. The flag stays untouched when the data asks for no bounce off
    // actors.
    if (!Reflects(EReflectTarget::Actor) || std::exchange(m_isListening, true))
        return;
    m_strikes = GlobalSkillEventManager::Instance().HitEvent.Subscribe(
        [this](Actor* attacker, Actor& victim, const FunctionContext&) {
            // Hits by others are dropped, and so are the monster's own outside the push, such as
            // in the finishing action.
            if (attacker == &m_actor && Reflects(EReflectTarget::Actor) && IsRushing())
                OnStruck(victim);
        });
}

void ChargeSkillBTProcessor::Advance()
{
    m_timer -= StepTime() * m_speedMultiplier;
    // Unlike the timer, this wait is not scaled by the skill's speed.
    m_reflectUpdateAccTime += StepTime();
    switch (m_phase) {
    case ChargePhase::Ready:
        AimUntilFirstAttack();
        if (m_timer <= 0) {
            PlayPhase("Charge", 0, true);
            m_phase = ChargePhase::Charge;
            m_timer = m_charge->duration;
            // The first Rush comes with the next Advance, as this step leaves the switch after the
            // launch.
            Launch();
        }
        break;
    case ChargePhase::Charge:
        TestContact();
        // TestContact may just have recoiled into the finishing action, and a Rush would then act
        // on a charge that is over.
        if (IsCharging())
            Rush();
        break;
    case ChargePhase::Finish:
        if (m_timer <= 0)
            EndAction(false);
        break;
    }
}

float ChargeSkillBTProcessor::ContactDistance() const
{
    return m_actor.DistanceToTarget();
}

void ChargeSkillBTProcessor::TestContact()
{
    // One contact has one impact, however many steps it lasts, because the flag is cleared only
    // out of reach. With a sum of 1.5, distances of 1.4, 1.2, 1.6 and 1.3 give an impact at 1.4
    // and, if the push still runs, another at 1.3.
    if (ContactDistance() > m_sumOfRadius) {
        m_onHitActor = false;
        return;
    }
    if (m_onHitActor || !IsRushing() || m_charge->actorImpactType == EImpact::None)
        return;
    m_onHitActor = true;
    // Finish empties the timer and leaves the ending to Rush, which follows in the same step. What
    // is neither of these two types recoils.
    if (m_charge->actorImpactType == EImpact::MoveStop)
        m_actor.MC().ReactionStop();
    else if (m_charge->actorImpactType == EImpact::Finish)
        m_timer = 0;
    else
        Recoil("HitStop", ProbesWallsOnRebound());
}

bool ChargeSkillBTProcessor::IsRushing() const
{
    return IsCharging() && m_actor.MC().IsPush();
}

bool ChargeSkillBTProcessor::Reflects(EReflectTarget target) const
{
    return FlagExtensions::HasFlag(m_charge->reflectTarget, target);
}

void ChargeSkillBTProcessor::StartRush(bool probesWalls) const
{
    m_actor.MC().Push(m_actor.MC().Forward(), m_charge->force, m_charge->deceleration, m_charge->factor, probesWalls);
}

void ChargeSkillBTProcessor::PushOff(Vector3 direction, bool probesWalls) const
{
    m_actor.MC().Push(direction, m_charge->reflectForce, m_charge->reflectDeceleration, m_charge->reflectFactor,
                      probesWalls);
}

void ChargeSkillBTProcessor::Recoil(std::string_view hitStop, bool probesWalls)
{
    m_actor.MC().PushStop(); // a rebound without force would let the rush go on
    PushOff(-m_actor.MC().Forward(), probesWalls);
    m_actor.StartHitStop(hitStop, m_charge->reflectHitStopDuration, m_charge->reflectHitStopTimeScale);
    Finish();
}

void ChargeSkillBTProcessor::Bounce(Vector3 direction, bool probesWalls) const
{
    PushOff(direction, probesWalls);
    // The body turns with the push because the next wall bounce and Recoil both take their
    // direction from Forward.
    m_actor.MC().RotateY(direction, 0, true);
}

bool ChargeSkillBTProcessor::TryBounceOffWall(float radius, bool probesWalls) const
{
    const Vector3 position = m_actor.MC().Position();
    std::array<engine::Collider*, MostWallsAtOnce> room;
    const auto walls = engine::Physics::OverlapSphere(position, radius, LevelDesign::WallLayerMask(), room);
    if (walls.empty())
        return false;
    Bounce(BounceDirection(position, m_actor.MC().Forward(), *walls.back()), probesWalls);
    return true;
}

void ChargeSkillBTProcessor::BounceOff(const Actor& victim) const
{
    Bounce((m_actor.MC().Position() - victim.MC().Position()).Flat(), false);
}

void ChargeSkillBTProcessor::Finish()
{
    m_timer = PlayPhase("Finish", 0);
    m_phase = ChargePhase::Finish;
    m_ai.SetContactEvent({});
}

void ChargeSkillBTProcessor::OnInterrupted()
{
    if (!SlidesOnWhenInterrupted())
        m_actor.MC().ReactionStop();
}

void ChargeSkillBTProcessor::Leave()
{
    OnAbandon();
}

// The body's layers would otherwise count as its own in its next life.
void ChargeSkillBTProcessor::OnAbandon()
{
    m_actor.MC().ResetExcludeColliderLayer();
    m_ai.SetContactEvent({});
    m_strikes.End();
    m_isListening = false;
}

}
