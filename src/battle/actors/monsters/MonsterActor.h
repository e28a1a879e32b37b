#pragma once

#include "battle/actors/core/Actor.h"
#include "gamedesign/battle/actors/MonsterSkillData.h"
#include "gamedesign/tables/MonsterActorTable.h"

#include <memory>
#include <optional>
#include <string_view>

class MonsterAI;
struct MonsterConstants;
struct MonsterSkillInfo;
struct SpawnScheduler;
namespace engine {
class SphereCollider;
}

// The actor of all that the player fights or collects: monsters, chests and power-up pods. The hub takes it from its
// pool, steps it and cleans it up, which gives it back; the lobby shows the same class as a figure.
class MonsterActor final : public Actor
{
public:
    using EMonsterType = MonsterActorTable::EMonsterType;

    // Null, with a log line, when the row's tuning asset is missing: such a monster cannot be made.
    static std::shared_ptr<const ::MonsterConstants> FindConstants(const ActorTable& data);

    // The row is a MonsterActorTable. Both throw engine::Error without its tuning asset.
    void Preload(const ActorTable& data) override;
    void Init(const ActorTable& data, EGameLogicMode mode, std::string_view overrideAI,
              std::string_view overrideStatusID) override;
    void CleanUp() override;
    void CustomUpdate(float frameTime) override;

    bool CanTarget() const override;
    bool IsMonsterType(EMonsterType type) const override { return type == MonsterType(); }
    bool IsBossHPMonsterType() const override;

    // Inside a portal attacks, hits and deaths do nothing.
    void OnAttack(Actor& target, FunctionContext& context) override;
    void OnHit(Actor* attacker, FunctionContext& context, std::string_view passiveID) override;
    void OnDead(Actor* attacker, bool onEvent, bool isLastDead) override;
    // Removal without a death.
    void OnDelete();

    // Its AI, row, constants and type are there from the first Init on, also after CleanUp.
    ::MonsterAI& MonsterAI() const { return *m_monsterAI; }
    const MonsterActorTable& Data() const { return *m_data; }
    const ::MonsterConstants& MonsterConstants() const { return *m_monsterConstants; }
    EMonsterType MonsterType() const { return m_data->monsterType; }

    // One of its own skills, as the run state has built it; null when it has no such skill.
    const MonsterSkillInfo* FindSkill(std::string_view skillKey) const;
    // Of its first skill; 0 without any.
    float DefaultSkillRange() const;
    float GetChaseSpeed() const;
    // Null when none is in sight.
    Actor* FindTarget(EMonsterTargetType type) const;
    // Makes what it finds of its default kind the target, or none. True when it has found one.
    bool SearchTarget();
    // In space; false without a player.
    bool IsPlayerBeyond(float distance) const;
    // It can walk, and is farther from the player than the stage allows.
    bool IsLeftBehind() const;

    // Seconds since it first found a target; below 0 until then.
    float CombatTime() const { return m_combatTime; }
    void StartCombatTimer() { m_combatTime = 0; }

    // Whether its death leaves the items of its loot.
    bool CanDropItemOnDead() const { return m_canDropItemOnDead; }
    void SetCanDropItemOnDead(bool flag) { m_canDropItemOnDead = flag; }

    // The spawner sets scheduler, facing and origin right after it has made the monster.
    void SetScheduler(std::shared_ptr<SpawnScheduler> scheduler) { m_spawnScheduler = std::move(scheduler); }
    void LookPlayerWhenChase(bool flag) { m_lookPlayerWhenChase = flag; }
    void SetCameFrom(bool fromWaveEvent) { m_cameFromWaveSpawnEvent = fromWaveEvent; }
    bool CameFromWaveSpawnEvent() const { return m_cameFromWaveSpawnEvent; }

    // The portal of a defence stage takes it in, or lets it go again.
    void OnTriggerPortalEnter();
    void ResetPortalDelete() { m_isInsidePortal = false; }
    bool IsInsidePortal() const { return m_isInsidePortal; }
    // Tells its spawn scheduler that it counts no more; once in a life.
    void LeaveWave();

private:
    void OnCreated() override;

    void TakeRow(const ActorTable& data);
    void CreateMissingAI();
    void FitMonsterArea();
    // None for the kinds that do not chase.
    std::optional<float> ChaseSpeedMultiplier() const;
    void RefreshMoveSpeed();
    void RefreshRotateSpeed();
    void PlayShieldHit(const Actor* attacker, FunctionContext& context);
    Actor* FindNearest(EMonsterType type) const;
    void CountKillOfFighter();
    void CountKillOfObject() const;

    ::MonsterAI* m_monsterAI = nullptr; // the actor's AI
    const MonsterActorTable* m_data = nullptr;
    std::shared_ptr<const ::MonsterConstants> m_monsterConstants;
    std::shared_ptr<SpawnScheduler> m_spawnScheduler; // null: of no wave
    engine::Ref<engine::SphereCollider> m_monsterAreaCollider;
    float m_combatTime = -1;
    float m_shieldHitEffectDelay = 0;   // seconds until it may play again
    bool m_lookPlayerWhenChase = false; // turns at its full speed
    bool m_canDropItemOnDead = false;
    bool m_isInsidePortal = false;
    bool m_hasLeftWave = false;
    bool m_cameFromWaveSpawnEvent = false;
};
ENGINE_RECORD(MonsterActor);
