/*
 * Runs a death as a state machine driven by m_timer. OnStart chooses a knock-out, a death action
 * or neither, and OnUpdate moves on when the time of a state is over, except in the flight, which
 * lasts until the movement reports its end. All three ways meet in BeforeDissolve, after which the
 * material dissolves and the actor is marked for deletion. Wall contacts arrive through a callback
 * held by the AI and can stop or redirect the throw, so that callback has to be cleared before the
 * processor goes away.
 */
#include "battle/actors/monsters/processors/life/DeadBTProcessor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/movement/WallImpact.h"
#include "battle/combat/hits/HitReactionProcessor.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/ReactionConstants.h"

namespace Tarnwick::BTProcessor {

namespace {

using engine::Vector3;

constexpr std::string_view DeathGroup = "G_Dead_Default01"; // of knock-outs, and of walls
constexpr float LyingTime = 0.58f;                          // seconds from the landing to the dissolving

// The entry for the death group wins over "Default"; null means that neither exists. The result
// points into the tuning data.
const WallConstants::DynamicWallData* PickWall()
{
    const auto& walls = GameLogicHandler::Logic().WallConstants().WallDataDict;
    auto found = walls.find(std::string(HitReactionProcessor::CompareWallImpactKey("", DeathGroup)));
    if (found == walls.end())
        found = walls.find("Default");
    return found != walls.end() ? &found->second : nullptr;
}

}

void DeadBTProcessor::OnStart()
{
    m_ai.SetAITask(BaseAI::DEAD);
    m_ai.ClearAICache();
    m_ai.SetContactEvent([this](Vector3 normal) { OnWallContact(normal); });
    // Zero lets the first update move on at once where nothing is played, as with the Dissolve
    // type or a missing knock-out.
    m_timer = 0;
    m_onHitWall = false;

    // A monster flagged for a skill animation at death dissolves directly, whatever type its
    // constants name.
    const EEnemyDeadType type =
        m_actor.IsSkilAnimationWhenDead() ? EEnemyDeadType::Dissolve : m_actor.MonsterConstants().enemyDeadType;
    if (type == EEnemyDeadType::Knockout) {
        StartKnockOut();
    } else if (type == EEnemyDeadType::Dead) {
        m_actor.MC().SpinStop();
        m_timer = Play({.key = "Dead"});
        SwitchColliderOff();
        m_deadState = EDeadState::Dead;
    } else {
        SwitchColliderOff();
        m_deadState = EDeadState::BeforeDissolve;
    }
    if (m_actor.CanDropItemOnDead())
        DropLoot();
}

void DeadBTProcessor::StartKnockOut()
{
    PickKnockOut();
    if (m_knockOutInfo == nullptr) {
        engine::Log::WarningOnce("No knock-out for deaths in the group " + std::string(DeathGroup));
        // Skips the flight but not the rest: with the timer at 0 the next update goes on towards
        // dissolving, so the monster is still removed.
        m_deadState = EDeadState::KnockoutEnd;
        return;
    }
    m_timer = Play({.key = m_knockOutInfo->actionID, .suffix = "Start"});
    m_isFalling = false;

    std::string pushKey(HitReactionProcessor::ComparePushKey(m_knockOutInfo->pushKey, m_knockOutInfo->pushGroupKey));
    // While the level clock runs slower than normal, the suffix selects a separate set of push
    // data.
    if (GameLogicHandler::Clock().LevelDesignClock()->TimeScale() < 1)
        pushKey += GameLogicHandler::Logic().ReactionConstants().DeadPushKeySuffixWhenScaleDown();
    const MovingController& movement = m_actor.MC();
    // A monster already being pushed flies on in that direction; otherwise it is thrown backwards
    // from where it faces.
    Throw(pushKey, movement.IsPush() ? movement.Velocity().Normalized() : -movement.Forward2D());
    m_deadState = EDeadState::KnockoutStart;
}

void DeadBTProcessor::PickKnockOut()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const ReactionConstants::ReactionGroupInfo* group = nullptr;
    // An empty group counts as a missing one, so the dice never pick from an empty list.
    if (!logic.ReactionConstants().TryGetKnockOutGroupData(DeathGroup, group) || group->groupList.empty())
        return;
    const std::int32_t member = logic.RollDice(0, static_cast<std::int32_t>(group->groupList.size()));
    logic.ReactionConstants().TryGetKnockOutData(group->groupList[member], m_knockOutInfo);
}

void DeadBTProcessor::Throw(std::string_view pushKey, Vector3 direction) const
{
    const Hit::PushInfo* push = nullptr;
    // Without push data there is no throw, and the flight state ends as soon as the movement
    // reports no reaction.
    if (GameLogicHandler::Logic().ReactionConstants().TryGetPushData(pushKey, push))
        WallImpact::Throw(m_actor, *push, direction.Flat());
    else
        engine::Log::WarningOnce(std::string(pushKey) + "에 대한 Push 데이터가 없습니다.");
}

void DeadBTProcessor::DropLoot() const
{
    constexpr float CoinScale = 0.75f;
    const MovingController& movement = m_actor.MC();
    GameLogicHandler::Logic().Cache().CreateDropItem(&m_actor, BattleCache::EDropItemType::Item,
                                                     m_actor.Data().dropTableID, movement.Position(),
                                                     movement.Rotation());
    GameLogicHandler::Effect().PlayEffectFromInGame(
        "FX_MobDead_GoldCoin", GameLogicHandler::Clock().LevelDesignClock(), movement.Position(),
        engine::Quaternion::LookRotation(-movement.Forward()), CoinScale, nullptr, false);
}

void DeadBTProcessor::OnUpdate()
{
    // Keeps falling below 0 during the flight, which does not read it; the landing sets a new
    // value.
    m_timer -= StepTime();
    if (m_deadState == EDeadState::KnockoutLoop) {
        UpdateFlight();
        return;
    }
    if (m_timer > 0)
        return;

    if (m_deadState == EDeadState::KnockoutStart) {
        PlayKnockOutLoop(m_knockOutInfo->actionID, m_knockOutInfo->upActionSpeed);
        m_deadState = EDeadState::KnockoutLoop;
    } else if (m_deadState == EDeadState::KnockoutEnd) {
        SwitchColliderOff();
        // Speed 0 holds the last pose while the body dissolves.
        m_actor.ActionPlayer().SetActionSpeed(0);
        m_deadState = EDeadState::BeforeDissolve;
    } else if (m_deadState != EDeadState::Dead) {
        UpdateDissolve();
    } else if (!m_actor.MC().IsReaction()) {
        m_deadState = EDeadState::BeforeDissolve;
    }
}

void DeadBTProcessor::UpdateFlight()
{
    MovingController& movement = m_actor.MC();
    // The exchange is reached only once the monster falls, so the falling speed is set a single
    // time, in the first such step.
    if (movement.IsFalling() && !std::exchange(m_isFalling, true))
        m_actor.ActionPlayer().SetActionSpeed(m_knockOutInfo->downActionSpeed);
    if (movement.IsReaction())
        return;
    m_actor.CurrentHitReaction().Clear();
    movement.SpinStop();
    Play({.key = m_knockOutInfo->actionID, .suffix = "End"});
    // Counts from the landing and replaces the length of the "End" action, which Play returns and
    // which is ignored here.
    m_timer = LyingTime;
    m_deadState = EDeadState::KnockoutEnd;
}

void DeadBTProcessor::UpdateDissolve()
{
    // Entered only with the timer run out. With a DissolveTime of 1, the first call starts the
    // effect and sets the timer, OnUpdate then returns early for one second, and the next call
    // removes the monster. A DissolveTime of 0 does both in one call.
    if (m_deadState == EDeadState::BeforeDissolve) {
        m_actor.RC().SetMaterialState(EMaterialState::Dissolve, true);
        m_timer = GameLogicHandler::Logic().InGameConstants().DissolveTime;
        m_deadState = EDeadState::Dissolve;
    }
    if (m_timer <= 0) {
        m_actor.SetDelete(true);
        m_ai.SetContactEvent({});
    }
}

void DeadBTProcessor::OnWallContact(Vector3 normal)
{
    using EWallType = WallConstants::EDynamicWallType;
    // The order matters: a contact that is ignored must not set m_onHitWall, or it would use up
    // the one wall that counts.
    if (m_actor.RS().IgnoreWallImpact() || std::exchange(m_onHitWall, true))
        return;
    const WallConstants::DynamicWallData* wall = PickWall();
    if (wall == nullptr || wall->type == EWallType::None) {
        m_actor.MC().ReactionStop();
        return;
    }
    if (wall->type == EWallType::Reflect) {
        m_actor.MC().Reflect(normal);
    } else {
        m_ai.SetAIState(EAIState::HitReaction);
        // The wall's normal is the new direction, so the monster is thrown off the wall.
        Throw(HitReactionProcessor::ComparePushKey(wall->knockOutInfo.pushKey, wall->knockOutInfo.pushGroupKey),
              normal);
    }
    WallImpact::StartHitStop(m_actor, *wall);
    m_actor.MC().Shake(true);
}

void DeadBTProcessor::OnAbandon()
{
    m_ai.SetContactEvent({});
}

}
