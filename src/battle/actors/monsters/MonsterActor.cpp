/*
 * Takes one monster through its life in battle, from table row and tuning to its return to the
 * pool. TakeRow opens both Preload and Init, because the later steps read the row and the tuning
 * it sets. During play, CustomUpdate advances the timers and refreshes the speeds, while the AI
 * asks the actor for skills, distances and targets. Hits and deaths go through the base Actor,
 * with loot, kill counts and the report to the wave added around it. Death and deletion both try
 * to leave the wave, and m_hasLeftWave lets the first alone report.
 */
#include "battle/actors/monsters/MonsterActor.h"

#include "battle/action/ActionPlayer.h"
#include "battle/actors/body/RendererController.h"
#include "battle/actors/body/SwitcherController.h"
#include "battle/actors/core/LocalSkillEventHandler.h"
#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/combat/hits/FunctionContext.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/waves/SpawnScheduler.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "kit/util/ELayer.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

#include <cmath>

namespace {

using EDropItemType = BattleCache::EDropItemType;
using Tarnwick::EActorStatusType;

constexpr float ShieldHitEffectInterval = 1; // seconds

bool IsGoldRush()
{
    return GameLogicHandler::Logic().LogicDesc().dungeonType == DungeonTable::DungeonType::GoldRush;
}

void DropLoot(MonsterActor& monster, EDropItemType part, std::int32_t dropTableID)
{
    GameLogicHandler::Logic().Cache().CreateDropItem(&monster, part, dropTableID, monster.MC().Position(),
                                                     monster.MC().Rotation());
}

}

ENGINE_DESCRIBE(MonsterActor, "MonsterActor")
{
    record.Base<Actor>();
}

std::shared_ptr<const MonsterConstants> MonsterActor::FindConstants(const ActorTable& data)
{
    // A row whose constantsName is "Slime" is looked up as "SlimeConstants". The leading :: is
    // needed because the member function MonsterConstants hides the type's name inside the class.
    return GameLogicHandler::Resource().Constants().FindConstants<::MonsterConstants>(data.constantsName + "Constants");
}

void MonsterActor::OnCreated()
{
    Actor::OnCreated();
    ActionPlayer().PrepareFromObject(Object());
}

void MonsterActor::Preload(const ActorTable& data)
{
    // Does ahead of time what Init would do on a first spawn. Init calls the same helpers, which
    // skip what already exists.
    TakeRow(data);
    Actor::Preload(data);
    CreateMissingAI();
    FitMonsterArea();
}

void MonsterActor::Init(const ActorTable& data, EGameLogicMode mode, std::string_view overrideAI,
                        std::string_view overrideStatusID)
{
    TakeRow(data);
    SetClock(&GameLogicHandler::Clock().GetClock(CorvexSDK::Legacy::Game::EntityClock::EType::EnemyGroup));
    SetActorType(EActorType::Monster);
    SetDefaultRotateSpeed(0);
    Actor::Init(data, mode, overrideAI, overrideStatusID);

    if (IsMonsterType(EMonsterType::Product) || IsMonsterType(EMonsterType::Normal))
        RC().EnableRimLight(false);
    if (IsMonsterType(EMonsterType::Product))
        SC().TrySetSwitch({ESwitcherType::EnableCollider, false, EPrioirty::Logic});

    CreateMissingAI();
    // An override graph wins over the one in the tuning. The AI reads this actor's tuning during
    // its Init, so TakeRow must have run by now.
    m_monsterAI->Init(*this, overrideAI.empty() ? m_monsterConstants->GraphName : overrideAI, mode);
    if (m_monsterConstants->UseSimpleBT && Status().GetValue(EActorStatusType::Endurability) > 0)
        engine::Log::WarningOnce(data.constantsName + " can go groggy, which takes a behaviour graph");

    m_canDropItemOnDead = true;
    // Below 0 the combat time stands still; CustomUpdate counts only from 0 upwards.
    m_combatTime = -1;
    FitMonsterArea();
    m_isInsidePortal = false;
    // Left at true from an earlier life, this would keep the monster from reporting its next death
    // to the wave.
    m_hasLeftWave = false;
}

void MonsterActor::TakeRow(const ActorTable& data)
{
    // Rows are compared by address, so spawning from the same row again skips the cast and the
    // lookup.
    if (&data == m_data)
        return;
    const auto& row = dynamic_cast<const MonsterActorTable&>(data);
    std::shared_ptr<const ::MonsterConstants> constants = FindConstants(row);
    // Thrown before any member changes, so a failed lookup leaves the former row and tuning in
    // place together.
    if (constants == nullptr)
        throw engine::Error("The monster " + row.constantsName + " has no tuning");
    m_data = &row;
    m_monsterConstants = std::move(constants);
    SetActorConstants(m_monsterConstants);
}

void MonsterActor::CreateMissingAI()
{
    if (m_monsterAI != nullptr)
        return;
    auto ai = std::make_unique<::MonsterAI>();
    // SetAI takes over ownership, and m_monsterAI stays as a plain pointer to the same object. It
    // has to be read before the move, which empties ai.
    m_monsterAI = ai.get();
    SetAI(std::move(ai));
}

// The object may have served another row before.
void MonsterActor::FitMonsterArea()
{
    const float radius = m_data->monsterAreaRadius;
    // The child object is made when a row first has a radius, then kept for later rows.
    if (radius > 0 && !m_monsterAreaCollider) {
        engine::SceneObject& area = engine::SceneObject::Create("MonsterArea", &Object());
        area.SetLayer(static_cast<std::int32_t>(ELayer::MonsterArea));
        m_monsterAreaCollider = &area.AddComponent<engine::SphereCollider>();
    }
    if (!m_monsterAreaCollider)
        return;
    // A row without an area switches off the collider of an earlier one instead of destroying it.
    m_monsterAreaCollider->SetEnabled(radius > 0);
    if (radius > 0)
        m_monsterAreaCollider->SetRadius(radius);
}

void MonsterActor::CleanUp()
{
    Actor::CleanUp();
    // From here on LeaveWave does nothing, so a death has to be reported before CleanUp.
    m_spawnScheduler.reset();
    m_combatTime = -1;
    // Comes last, since the pool may hand the object out again once it has it.
    GameLogicHandler::ObjectPool().Despawn(*this);
}

void MonsterActor::CustomUpdate(float frameTime)
{
    Actor::CustomUpdate(frameTime);

    // These timers follow the monster's own clock: at a time scale of 0.5, a frame of 0.02 seconds
    // advances them by 0.01.
    const float dt = frameTime * Clock().TimeScale();
    if (m_combatTime >= 0)
        m_combatTime += dt;
    if (m_shieldHitEffectDelay > 0)
        m_shieldHitEffectDelay -= dt;
    if (IsSpeedRefreshDue()) {
        RefreshMoveSpeed();
        RefreshRotateSpeed();
    }
}

std::optional<float> MonsterActor::ChaseSpeedMultiplier() const
{
    const InGameConstants& tuning = GameLogicHandler::Logic().InGameConstants();
    switch (MonsterType()) {
    case EMonsterType::Normal:
        return tuning.NormalTypeChaseSpeedMultiplier;
    case EMonsterType::Elite:
        return tuning.EliteTypeChaseSpeedMultiplier;
    case EMonsterType::Boss:
        return tuning.BossTypeChaseSpeedMultiplier;
    default:
        // No multiplier means that this type has no chase speed of its own; both callers handle
        // that case.
        return std::nullopt;
    }
}

float MonsterActor::GetChaseSpeed() const
{
    const std::optional<float> multiplier = ChaseSpeedMultiplier();
    // A type without a multiplier gets the bare base speed, without the MoveSpeed status. For the
    // others, a base of 4, a multiplier of 1.5 and a status of 1.2 give 7.2.
    if (!multiplier)
        return m_data->baseMoveSpeed;
    return m_data->baseMoveSpeed * *multiplier * Status().GetValueFloat(EActorStatusType::MoveSpeed);
}

void MonsterActor::RefreshMoveSpeed()
{
    // The edge of the range still counts as near. Beyond it, a type without a multiplier keeps the
    // default speed it last had.
    if (DistanceToTarget() <= GameLogicHandler::Logic().InGameConstants().ChaseRange)
        SetDefaultMoveSpeed(m_data->baseMoveSpeed * Status().GetValueFloat(EActorStatusType::MoveSpeed));
    else if (ChaseSpeedMultiplier())
        SetDefaultMoveSpeed(GetChaseSpeed());
}

// It turns slowly until it has once come near its target along the axis that it faces.
void MonsterActor::RefreshRotateSpeed()
{
    if (m_lookPlayerWhenChase) {
        SetDefaultRotateSpeed(m_data->rotateSpeed);
        return;
    }
    const InGameConstants& tuning = GameLogicHandler::Logic().InGameConstants();
    SetDefaultRotateSpeed(m_data->rotateSpeed * tuning.ChaseRotateSpeedMultiplier);
    // Absolute values make the sign of the direction irrelevant. Facing (0.2, 0, -0.9) is mainly
    // along z, so the z offset is compared, with ChaseRotateYRange. The slow speed is already set
    // by now, so the full one follows at the next refresh.
    const engine::Vector3 facing = Abs(MC().Forward());
    const engine::Vector3 offset = Abs(DirectionToTarget());
    m_lookPlayerWhenChase =
        facing.x < facing.z ? offset.z <= tuning.ChaseRotateYRange : offset.x <= tuning.ChaseRotateXRange;
}

bool MonsterActor::CanTarget() const
{
    return Actor::CanTarget() && !IsMonsterType(EMonsterType::Product);
}

bool MonsterActor::IsBossHPMonsterType() const
{
    return IsMonsterType(EMonsterType::Boss) || IsMonsterType(EMonsterType::Elite);
}

const MonsterSkillInfo* MonsterActor::FindSkill(std::string_view skillKey) const
{
    return GameLogicHandler::Logic().Cache().GetMonsterSkillInfo(m_data->constantsName, skillKey);
}

float MonsterActor::DefaultSkillRange() const
{
    const auto& skills = m_monsterConstants->SkillDataArray;
    // The first skill stands for all of them; with none, or an empty first slot, the range is 0.
    return !skills.empty() && skills.front() != nullptr ? skills.front()->range : 0;
}

Actor* MonsterActor::FindTarget(EMonsterTargetType type) const
{
    switch (type) {
    case EMonsterTargetType::Player: {
        Actor* player = GameLogicHandler::Logic().FindPlayer();
        // Sight limits the search for the player alone. The searches for an elite or a boss below
        // have no greatest distance.
        const bool isSeen =
            player != nullptr && Distance(MC().Position(), player->MC().Position()) <= m_data->sightRange;
        return isSeen ? player : nullptr;
    }
    case EMonsterTargetType::Elite:
        return FindNearest(EMonsterType::Elite);
    case EMonsterTargetType::Boss:
        return FindNearest(EMonsterType::Boss);
    }
    // Reached by a value that no case handles; the monster then gets no target.
    engine::Log::WarningOnce("타입(" + std::to_string(static_cast<std::int32_t>(type)) + ")이 올바르지 않습니다.");
    return nullptr;
}

// One that is in a fight counts as near by how close it is to its own target.
Actor* MonsterActor::FindNearest(EMonsterType type) const
{
    Actor* best = nullptr;
    float bestScore = 0;
    for (MonsterActor* candidate : GameLogicHandler::Logic().ActiveMonsterByType[static_cast<std::size_t>(type)]) {
        if (!candidate->CanTarget() || candidate->IgnoreFindTarget())
            continue;
        const engine::Vector3 way =
            candidate->HasTarget() ? candidate->DirectionToTarget() : candidate->MC().Position() - MC().Position();
        // Squared lengths are enough for comparing, and height is ignored: an offset of (3, 10, 4)
        // scores 25. On a tie the earlier candidate stays.
        if (const float score = way.XZ().SquaredLength(); best == nullptr || score < bestScore) {
            best = candidate;
            bestScore = score;
        }
    }
    return best;
}

bool MonsterActor::SearchTarget()
{
    Actor* found = FindTarget(m_monsterConstants->defaultTargetType);
    // Also called with null, so a search that finds nobody drops the old target.
    SetTarget(found);
    return found != nullptr;
}

bool MonsterActor::IsPlayerBeyond(float distance) const
{
    const Actor* player = GameLogicHandler::Logic().FindPlayer();
    // Compares squares to spare the root: a distance of 20 is tested against 400. Without a player
    // the answer is false.
    return player != nullptr && SquaredDistance(player->MC().Position(), MC().Position()) > distance * distance;
}

bool MonsterActor::IsLeftBehind() const
{
    // A monster with no base speed cannot follow, so it never counts as left behind.
    return m_data->baseMoveSpeed > 0 &&
           IsPlayerBeyond(GameLogicHandler::Logic().LevelDesign().Data().targetDistanceLimit);
}

void MonsterActor::OnAttack(Actor& target, FunctionContext& context)
{
    // Inside a portal a monster neither deals nor takes hits, nor dies: OnHit and OnDead return
    // early in the same way.
    if (m_isInsidePortal)
        return;
    Actor::OnAttack(target, context);
    if (context.onEvent) {
        SkillEventHandler().AttackEvent.Raise(this, target, context);
        GlobalSkillEventManager::Instance().AttackEvent.Raise(this, target, context);
    }
}

void MonsterActor::OnHit(Actor* attacker, FunctionContext& context, std::string_view passiveID)
{
    if (m_isInsidePortal)
        return;
    if (IsMonsterType(EMonsterType::Gold) || IsMonsterType(EMonsterType::Exp)) {
        // Set before Actor::OnHit, which receives this context.
        context.showDamageUI = false;
        context.fixDamageValue = true;
    }
    // Must also precede Actor::OnHit, because PlayShieldHit turns off the usual hit effect in the
    // context passed on.
    if (Status().HasShield() && m_shieldHitEffectDelay <= 0 && IsMonsterType(EMonsterType::Normal))
        PlayShieldHit(attacker, context);
    Actor::OnHit(attacker, context, passiveID);
    DropLoot(*this, EDropItemType::Gold, m_data->hitDropTableID);
    DropLoot(*this, EDropItemType::Item, m_data->hitDropTableID);
}

void MonsterActor::PlayShieldHit(const Actor* attacker, FunctionContext& context)
{
    // Until this runs out, further hits on the shield do not come here and keep their usual
    // effect.
    m_shieldHitEffectDelay = ShieldHitEffectInterval;
    context.playHitEffect = false;
    // A hit without an attacker has no direction and passes the zero vector.
    const engine::Vector3 direction =
        attacker != nullptr ? (attacker->MC().Position() - MC().Position()).Normalized() : engine::Vector3{};
    GameLogicHandler::Effect().PlayShieldHitEffect(*this, "FX_Common_MonsterShieldHit", &Clock(), direction, 1,
                                                   &GetTransform());
}

void MonsterActor::OnDead(Actor* attacker, bool onEvent, bool isLastDead)
{
    // The test for death keeps a second call from dropping loot and counting the kill again.
    if (m_isInsidePortal || IsDead())
        return;
    // Can raise isLastDead but never lowers it, so a caller's true stands.
    if (IsBossHPMonsterType() && GameLogicHandler::Logic().LevelDesign().CheckLastMonsterDead())
        isLastDead = true;
    Actor::OnDead(attacker, onEvent, isLastDead);
    m_canDropItemOnDead = onEvent && !isLastDead;
    // Stands before the early return below, so products and chests report to their wave as well.
    LeaveWave();

    if (IsMonsterType(EMonsterType::Product))
        GameLogicHandler::ContinueGameService().RemovePowerUpPod(m_data->ID);
    if (IsMonsterType(EMonsterType::Product) || IsMonsterType(EMonsterType::Chest)) {
        // Objects are counted even when onEvent is false, and they skip the gold drop that
        // fighters make.
        CountKillOfObject();
        return;
    }
    RC().SetMaterialState(EMaterialState::Petrification, false);
    if (onEvent) {
        DropLoot(*this, EDropItemType::Gold, m_data->dropTableID);
        CountKillOfFighter();
    }
}

void MonsterActor::CountKillOfFighter()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    // A monster without a scheduler, or from a spawn that is not to be counted, adds nothing to
    // the stage's kills.
    if (m_spawnScheduler != nullptr && m_spawnScheduler->spawnData->includeKillCount) {
        logic.Cache().IncreaseTotalKillCountPerStage(MonsterType(), m_data->ID);
        logic.LevelDesign().OnMonsterDead(MonsterType());
    }
    // Independent of the test above, so one kill in a gold rush can enter both counts.
    // CountKillOfObject picks one of the two and does not ask the spawn data.
    if (IsGoldRush())
        logic.Cache().IncreaseTotalKillCountPerGoldRushStage(MonsterType(), m_data->ID);
}

void MonsterActor::CountKillOfObject() const
{
    BattleCache& cache = GameLogicHandler::Logic().Cache();
    if (IsGoldRush())
        cache.IncreaseTotalKillCountPerGoldRushStage(MonsterType(), m_data->ID);
    else
        cache.IncreaseTotalKillCountPerStage(MonsterType(), m_data->ID);
}

void MonsterActor::OnDelete()
{
    SetDelete(true);
    // Covers a monster removed without dying; after a death the wave has already been told and
    // this does nothing.
    LeaveWave();
    LeaveScreens();
}

void MonsterActor::LeaveWave()
{
    // The flag is raised only when there is a scheduler, and exchange returns its old value, so
    // the wave hears of this monster once per life.
    if (m_spawnScheduler != nullptr && !std::exchange(m_hasLeftWave, true))
        m_spawnScheduler->OnMonsterDead();
}

void MonsterActor::OnTriggerPortalEnter()
{
    // From now on OnAttack, OnHit and OnDead return at once; Init lowers the flag for the next
    // life.
    m_isInsidePortal = true;
    MC().ReactionStop();
}
