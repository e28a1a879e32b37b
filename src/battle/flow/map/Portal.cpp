/*
 * Collects normal monsters that touch the trigger and removes them together when a shared wait
 * runs out. The trigger callbacks only keep the list and start the wait; OnFixedStep advances this
 * and the other waits, and does so only while the portal is visible and the player alive. The
 * removal starts a second wait, after which one effect is shown for the whole group. Independently
 * of that, a crowd near the portal brings up a speech bubble, at most once per interval.
 */
#include "battle/flow/map/Portal.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleAccess.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "kit/util/ELayer.h"

#include <algorithm>

namespace {

// Null when the collider belongs to no actor, to something other than a monster, or to a monster
// of another type.
MonsterActor* NormalMonsterOf(const engine::Collider& collider)
{
    auto* monster = dynamic_cast<MonsterActor*>(GameLogicHandler::Logic().FindActor(collider));
    return monster != nullptr && monster->MonsterType() == MonsterActorTable::EMonsterType::Normal ? monster : nullptr;
}

}

ENGINE_DESCRIBE(Portal::SpeechBubbleCondition, "Portal+SpeechBubbleCondition")
{
    ENGINE_MEMBERS(key, repeatInterval, checkDistance, checkCount);
}

ENGINE_DESCRIBE(Portal, "Portal")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_monsterDeleteInterval, m_portalEffect, m_timerEffect, m_monsterDeleteEffect,
                   m_objectVisibleHandler, m_speechBubbleCondition, enableCollision);
}

void Portal::OnEnabled()
{
    // Allocated once for the overlap queries of IsCrowded. The five spare slots leave room for
    // hits that are not normal monsters: a count of 5 gives 10 slots.
    m_speechBubbleCheckColliders.resize(std::clamp(m_speechBubbleCondition.checkCount, 0, 1000) + 5);
    m_objectVisibleHandler.Enable(GetComponent<engine::Collider>(), m_portalEffect);
}

// Monsters of the ordinary graph are after the player, not the portal.
void Portal::OnTriggerEnter(engine::Collider& other)
{
    MonsterActor* monster = NormalMonsterOf(other);
    if (monster == nullptr || monster->IsDead() || monster->MonsterConstants().GraphName == "MonsterAI")
        return;
    m_monsterDeleteSet.push_back({other.InstanceID(), monster});
    // A wait that already runs is not restarted. With an interval of 0.5 seconds, a monster that
    // enters 0.4 seconds after the first is taken 0.1 seconds later.
    m_deleteAccTime = m_deleteAccTime.value_or(0);
}

// Monsters that UpdateDelete has taken are no longer listed, so their exit does nothing here. The
// shared wait is left as it is.
void Portal::OnTriggerExit(std::int32_t otherID)
{
    const auto inside = std::ranges::find(m_monsterDeleteSet, otherID, &Inside::colliderID);
    if (inside == m_monsterDeleteSet.end())
        return;
    if (inside->monster)
        inside->monster->ResetPortalDelete();
    m_monsterDeleteSet.erase(inside);
}

void Portal::OnFixedStep()
{
    if (!run_state::HasDirector())
        return;
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // While the portal is not visible the waits keep their values and merely pause.
    if (CurrentState() != ObjectVisibleHandler::EVisibleState::Visible) {
        StopTimeFX();
    } else if (player == nullptr || player->IsDead()) {
        // Set to 0 rather than ended, so the monsters inside face the full interval again once a
        // living player is back.
        if (m_deleteAccTime)
            m_deleteAccTime = 0;
        StopTimeFX();
    } else {
        // Scaled by the director's clock, so the waits slow down and stop with the stage.
        const float dt = static_cast<float>(engine::Time::FixedStep()) * run_state::Director().Clock().TimeScale();
        UpdateDelete(dt);
        UpdateDeleteFX(dt);
        UpdateSpeechBubbleCondition(dt);
    }
}

void Portal::UpdateDelete(float dt)
{
    if (!m_deleteAccTime)
        return;
    // The key is stored even if it is 0 for an unnamed effect; having a value is what prevents
    // another start on each step.
    if (!m_timerFXKey)
        m_timerFXKey = PlayEffect(m_timerEffect);
    *m_deleteAccTime += dt;
    if (*m_deleteAccTime < m_monsterDeleteInterval)
        return;

    for (const Inside& inside : m_monsterDeleteSet) {
        if (inside.monster && !inside.monster->IsDead()) {
            inside.monster->OnTriggerPortalEnter();
            // Set once however many monsters are taken. UpdateDeleteFX runs next and counts this
            // same step.
            m_fxDelayAccTime = m_fxDelayAccTime.value_or(0);
        }
    }
    m_monsterDeleteSet.clear();
    m_deleteAccTime.reset();
    StopTimeFX();
}

void Portal::UpdateDeleteFX(float dt)
{
    if (m_fxDelayAccTime &&
        (*m_fxDelayAccTime += dt) >= GameLogicHandler::Logic().InGameConstants().HideInPortal.fxDelayTime) {
        m_fxDelayAccTime.reset();
        PlayEffect(m_monsterDeleteEffect);
    }
}

// While no interval runs, the crowd is checked on every step. A bubble starts the interval, and
// the step after it has run out checks again.
void Portal::UpdateSpeechBubbleCondition(float dt)
{
    LevelDesign& director = run_state::Director();
    if (director.State() == LevelDesign::EState::StageEnd)
        return;
    if (m_nextCheckAccTime) {
        if ((*m_nextCheckAccTime += dt) > m_speechBubbleCondition.repeatInterval)
            m_nextCheckAccTime.reset();
    } else if (!m_speechBubbleCondition.key.empty() && IsCrowded()) {
        director.AddSpeechBubble(m_speechBubbleCondition.key, GameLogicHandler::Logic().FindPlayer());
        m_nextCheckAccTime = 0;
    }
}

// Counts colliders whose actor is a normal monster. A checkCount of 0 or less is always met.
bool Portal::IsCrowded()
{
    const auto near = engine::Physics::OverlapSphere(GetTransform().Position(), m_speechBubbleCondition.checkDistance,
                                                     LayerMask(ELayer::Monster), m_speechBubbleCheckColliders);
    return std::ranges::count_if(near, [](const engine::Collider* collider) {
               return NormalMonsterOf(*collider) != nullptr;
           }) >= m_speechBubbleCondition.checkCount;
}

std::uint32_t Portal::PlayEffect(const std::string& name) const
{
    return name.empty() ? 0
                        : GameLogicHandler::Effect().PlayEffectFromInGame(name, &run_state::Director().Clock(),
                                                                          GetTransform().Position(),
                                                                          engine::Quaternion(), 1, nullptr, true);
}

// Emptying the key first makes repeated calls harmless, as on each step while the portal is
// closed.
void Portal::StopTimeFX()
{
    if (const auto key = std::exchange(m_timerFXKey, std::nullopt))
        GameLogicHandler::Effect().StopEffect(*key);
}
