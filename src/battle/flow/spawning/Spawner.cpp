/*
 * Brings monsters into the battle by two ways that meet in SpawnMonster. Waves go through Reserve,
 * which holds them until their time has come and there is room, shows an alert at the chosen
 * places and makes the monsters after a further delay. Summons go through Spawn, which queues them
 * for the next CustomUpdate, where they appear without alert or delay. The derived class picks the
 * places in MakeSpawnPoints, with the shared helpers at the end. Init must come before all of it,
 * and a wave's scheduler is told of each monster that was reserved but not made.
 */
#include "battle/flow/spawning/Spawner.h"

#include "battle/actors/monsters/MonsterAI.h"
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/waves/SpawnScheduler.h"
#include "engine/Log.h"
#include "engine/scene/Transform.h"
#include "gamedesign/battle/combat/FunctionData.h"
#include "gamedesign/tuning/InGameConstants.h"

using EMonsterType = MonsterActorTable::EMonsterType;
using ELevelApplyType = WaveTable::ELevelApplyType;
using engine::Vector3;

namespace {

// The y of the alert, whatever height the point has.
constexpr float AlertHeight = 0.1f;

// Null for an unknown ID, after one warning; the callers then leave the spawn out.
const MonsterActorTable* FindMonster(std::int32_t monsterID)
{
    const MonsterActorTable* monster = MonsterActorTable::Find(monsterID);
    if (monster == nullptr)
        engine::Log::WarningOnce("MonsterActorTable has no row " + std::to_string(monsterID) + " to spawn");
    return monster;
}

// The diameter of the scaled collider: a radius of 0.5 at scale 2 gives 2.
float SizeOf(const MonsterActorTable& monster)
{
    return monster.colliderRadius * monster.scale * 2;
}

// Only normal monsters have to wait for room.
bool CheckMonsterCountMax(const MonsterActorTable& monster, const SpawnTable& spawn)
{
    return monster.monsterType == EMonsterType::Normal &&
           GameLogicHandler::Logic().CheckMonsterCountMax(spawn.ignoreNormalMonsterMaxCount);
}

// A kind of monster has tokens of its own, shares those of its wave, or needs none.
std::int32_t SkillTokenOf(const MonsterActorTable& monster, std::int32_t waveSkillToken)
{
    // The sign decides: below 0 the wave's token is shared, 0 needs none, and above 0 the cache
    // gets an entry under the monster's ID, which then serves as the token.
    if (monster.skillTokenType <= 0)
        return monster.skillTokenType < 0 ? waveSkillToken : 0;
    GameLogicHandler::Logic().Cache().SetSkillToken(monster.ID, monster.skillTokenType, monster.skillTokenRegenTime,
                                                    monster.skillTokenRegenCount);
    return monster.ID;
}

std::int32_t DetermineLevel(std::int32_t baseLevel, ELevelApplyType applyType, const WaveTable* mainWaveData)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    // The dungeon's own level goes before every other rule.
    if (const auto level = logic.LogicDesc().dungeonOverride.globalMonsterLevel)
        return *level;
    // Replaced by the main wave's rule first, so that the tests below see the rule that counts.
    // Without a main wave nothing matches and the level is 0.
    if (applyType == ELevelApplyType::FollowMainWave && mainWaveData != nullptr)
        applyType = mainWaveData->levelApplyType;
    if (applyType == ELevelApplyType::AddPlayerLevel)
        return engine::SaturateToInt32(static_cast<double>(baseLevel) + logic.Cache().Level());
    return applyType == ELevelApplyType::FixedLevel ? baseLevel : 0;
}

Vector3 Facing(SpawnTable::ELookPlayerType look, Vector3 toPlayer)
{
    if (look == SpawnTable::ELookPlayerType::LookPlayer)
        return toPlayer;
    // On the axis only z is kept, so the monster looks straight up or down the map; otherwise it
    // looks towards -z.
    return look == SpawnTable::ELookPlayerType::LookPlayerAxis ? Vector3{0, 0, toPlayer.z} : -Vector3::Forward();
}

}

void Spawner::Init(const MapController& mapController, const SpawnerAreaConstants& constants)
{
    // Only the addresses are kept, so both must outlive the spawner's work.
    m_mapController = &mapController;
    m_constants = &constants;
}

bool Spawner::Reserve(const WaveTable& waveData, const WaveTable& mainWaveData,
                      std::shared_ptr<SpawnScheduler> scheduler, std::int32_t waveSkillToken, std::int32_t spawnCount)
{
    const SpawnTable& spawn = *scheduler->spawnData;
    const MonsterActorTable* monster = FindMonster(spawn.monsterID);
    if (monster == nullptr)
        return true; // so that the wave's other rows keep their interval
    // Nothing is stored in this case, so the caller can try the same row again.
    if (CheckMonsterCountMax(*monster, spawn))
        return false;
    SpawnDesc desc{.monster = monster,
                   .lookPlayerType = spawn.lookPlayer,
                   .lookCircleDirection = spawn.lookCircleDirection,
                   .skillTokenUID = SkillTokenOf(*monster, waveSkillToken),
                   .scheduler = std::move(scheduler)};
    // The spawn row can still be read after the move, because desc now holds the scheduler that
    // leads to it.
    m_spawnReserveList.push_back({std::move(desc), &waveData, &mainWaveData, spawnCount, spawn.waitingTime});
    return true;
}

void Spawner::CancelAllReservation()
{
    // None of these monsters was made, so each scheduler hears of its full count and does not go
    // on counting on them.
    for (const ReserveInfo& reservation : m_spawnReserveList)
        reservation.desc.scheduler->OnMonstersMissing(reservation.spawnCount);
    m_spawnReserveList.clear();
}

void Spawner::CustomUpdate(float dt)
{
    if (!m_summons.empty()) {
        // The list is taken out first: what a summons may queue in turn waits for the next update
        // instead of changing the list under the loop.
        for (const Summons& summons : std::exchange(m_summons, {}))
            Summon(summons);
    }
    // A reservation stays while UpdateReservation answers true; otherwise erase gives the next
    // one.
    for (auto reservation = m_spawnReserveList.begin(); reservation != m_spawnReserveList.end();)
        reservation = UpdateReservation(*reservation, dt) ? reservation + 1 : m_spawnReserveList.erase(reservation);
}

bool Spawner::UpdateReservation(ReserveInfo& reservation, float dt)
{
    SpawnDesc& desc = reservation.desc;
    // The order matters: while there is no room the timer stands still, so the waiting time goes
    // on from where it was.
    if (CheckMonsterCountMax(*desc.monster, *desc.scheduler->spawnData) || (reservation.timer -= dt) > 0)
        return true;
    // The timer runs out twice. The first time there are no places yet, so they are chosen and the
    // alert is shown; the second time they are there and the monsters come. If no place is found,
    // it goes on at once and the whole count is reported missing.
    if (reservation.spawnPointInfoList.empty()) {
        SpawnReady(reservation);
        if (!reservation.spawnPointInfoList.empty())
            return true;
    }
    // The rule is already the main wave's own, so there is no further wave to follow.
    desc.level = DetermineLevel(reservation.mainWaveData->baseLevel, reservation.mainWaveData->levelApplyType, nullptr);
    // With 5 reserved and 3 made, 2 are missing.
    desc.scheduler->OnMonstersMissing(reservation.spawnCount -
                                      SpawnMonster(desc, reservation.spawnPointInfoList, nullptr));
    return false;
}

// The places are fixed when the alert appears, from where the player is then; the monsters come
// there even if the player has moved on.
void Spawner::SpawnReady(ReserveInfo& reservation)
{
    const SpawnTable& spawn = *reservation.desc.scheduler->spawnData;
    const MonsterActorTable& monster = *reservation.desc.monster;
    reservation.spawnPointInfoList =
        MakeSpawnPoints({PlayerPosition(), reservation.spawnCount, reservation.waveData->spawnAreaMethod,
                         spawn.circleAreaNumber, spawn.spawnAreaKeys, SizeOf(monster), monster.monsterType});
    // Added rather than set, so time overrun in the last frame is not lost: -0.02 and a delay of 1
    // leave 0.98.
    reservation.timer += GameLogicHandler::Logic().InGameConstants().SpawnDelay;
    for (const SpawnPointInfo& point : reservation.spawnPointInfoList)
        GameLogicHandler::Effect().PlayEffectFromInGame("FX_Common_SpawnAlert", nullptr,
                                                        point.position.WithY(AlertHeight), engine::Quaternion(), 1,
                                                        nullptr, false);
}

void Spawner::Spawn(Actor* caster, const FunctionData::SpawnMonster& functionData, Vector3 originPosition,
                    std::int32_t waveSkillToken, const WaveTable* mainWaveData)
{
    // The function data and the main wave are kept as pointers until the next CustomUpdate and
    // must live that long.
    const MonsterActorTable* monster = FindMonster(functionData.monsterID);
    if (monster == nullptr)
        return;
    // At once, since the next wave may be saved before it comes.
    if (monster->monsterType == EMonsterType::Product)
        GameLogicHandler::ContinueGameService().AddPowerUpPod(monster->ID);
    // The HP rate is taken now, as the caster may be gone when the monster comes; without a caster
    // it is 1.
    m_summons.push_back({caster, caster != nullptr ? caster->Status().HPRate() : 1, monster, &functionData,
                         originPosition, waveSkillToken, mainWaveData});
}

void Spawner::Summon(const Summons& summons)
{
    const FunctionData::SpawnMonster& function = *summons.function;
    const MonsterActorTable* monster = summons.monster;
    const EMonsterType type = monster->monsterType;
    std::vector<SpawnPointInfo> points =
        MakeSpawnPoints({summons.origin, function.spawnCount, function.spawnAreaMethod, function.circleAreaNumber,
                         function.spawnAreaKeys, SizeOf(*monster), type});
    // A stage cannot do without these.
    if (points.empty() && (type == EMonsterType::Elite || type == EMonsterType::Boss))
        points.push_back({m_mapController->ClampIntoMap(PlayerPosition() + Vector3::Forward(), SizeOf(*monster) / 2),
                          -Vector3::Forward()});
    else if (points.empty() && type == EMonsterType::Product)
        points.push_back({PlayerPosition(), Vector3::Forward()});
    // Other kinds are left out in silence, since a summons has no scheduler to tell.
    if (points.empty())
        return;

    const SpawnDesc desc{monster, DetermineLevel(function.baseLevel, function.levelApplyType, summons.mainWaveData),
                         function.lookPlayer, function.lookCircleDirection,
                         SkillTokenOf(*monster, summons.waveSkillToken)};
    // Passing the summons is what marks these monsters as not from a wave and lets them inherit.
    SpawnMonster(desc, points, &summons);
}

// Makes one monster per point and answers how many came. Without summons they count as a wave's.
std::int32_t Spawner::SpawnMonster(const SpawnDesc& desc, std::span<const SpawnPointInfo> points,
                                   const Summons* summons)
{
    std::int32_t made = 0;
    for (const SpawnPointInfo& point : points) {
        // The direction that came with the point goes before the look type.
        const Vector3 facing = desc.lookCircleDirection
                                   ? point.lookDirection
                                   : Facing(desc.lookPlayerType, PlayerPosition() - point.position);
        MonsterActor* monster = GameLogicHandler::Logic().CreateMonsterActor(
            desc.monster->ID, point.position.Flat(), engine::Quaternion::LookRotation(facing.Flat().Normalized()));
        // The points after a failed creation are not tried; for a wave they count as missing.
        if (monster == nullptr)
            break;
        monster->Status().ReCalcStatus(desc.monster->statusID, desc.level, true);
        monster->MonsterAI().SetSkillToken(desc.skillTokenUID);
        monster->SetScheduler(desc.scheduler);
        monster->LookPlayerWhenChase(desc.lookPlayerType == SpawnTable::ELookPlayerType::LookPlayer);
        monster->SetCameFrom(summons == nullptr);
        if (summons != nullptr)
            Inherit(*monster, *summons);
        ++made;
    }
    return made;
}

void Spawner::Inherit(MonsterActor& monster, const Summons& summons)
{
    using enum FunctionData::SpawnMonster::EInheritanceType;
    const auto inherits = [&](auto flag) {
        // The type is a set of bits, so one summons can inherit several things at once.
        return (static_cast<std::int32_t>(summons.function->inheritanceType) & static_cast<std::int32_t>(flag)) != 0;
    };
    // A caster that is still there gives its present rate, otherwise the one taken in Spawn
    // serves.
    if (inherits(HPRate))
        monster.Status().SetHPRate(summons.caster ? summons.caster->Status().HPRate() : summons.casterHPRate);
    // The cast gives null for a caster that is gone or no monster. Cooltimes pass only between
    // monsters of the same ID.
    if (const auto* caster = dynamic_cast<const MonsterActor*>(summons.caster.Get());
        inherits(Cooltime) && caster != nullptr && caster->Data().ID == monster.Data().ID)
        monster.MonsterAI().MigrateCooltime(*caster);
    if (inherits(IgnoreStartingPassive))
        monster.SetIgnoreStartPassive();
}

// Deals the total out evenly and gives the remainder to the first areas: 7 on 3 areas make 3, 2,
// 2. SumRandom shuffles these shares, so the sum stays the same. The callers loop over the result,
// so an empty one places nothing.
std::vector<std::int32_t> Spawner::CalcSpawnCount(const ReadyDesc& desc, std::size_t areaCount)
{
    if (desc.spawnAreaMethod == WaveTable::ESpawnCountMethod::None || areaCount == 0)
        return {};
    // A negative count would turn into a huge unsigned one, so it is raised to 0 first.
    const auto total = static_cast<std::size_t>(std::max(desc.spawnCount, 0));
    std::vector<std::int32_t> counts(areaCount, static_cast<std::int32_t>(total / areaCount));
    for (std::size_t area = 0; area < total % areaCount; ++area)
        ++counts[area];
    if (desc.spawnAreaMethod == WaveTable::ESpawnCountMethod::SumRandom)
        GameLogicHandler::Logic().Shuffle(counts);
    return counts;
}

Vector3 Spawner::PlayerPosition()
{
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    // Without a player the default position is used, so the callers need no test of their own.
    return player != nullptr ? player->GetTransform().Position() : Vector3();
}

void Spawner::WarnOfUnknownArea(const std::string& key)
{
    engine::Log::WarningOnce("The SpawnerAreaConstants have no area \"" + key + "\" of the kind that is asked for");
}

// What the player is to collect must not lie where it cannot go.
bool Spawner::IsSpawnablePoint(Vector3 point, const ReadyDesc& desc) const
{
    // The portal wall bars only chests and products, and only in Defence dungeons; an obstacle
    // bars every kind.
    const bool isCollected =
        desc.spawnMonsterType == EMonsterType::Chest || desc.spawnMonsterType == EMonsterType::Product;
    const bool isBarred = isCollected &&
                          GameLogicHandler::Logic().LogicDesc().dungeonType == DungeonTable::DungeonType::Defence &&
                          m_mapController->IsInsidePortalWall(point);
    return !isBarred && !m_mapController->IsObstacle(point);
}
