#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/WaveTable.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

class Actor;
class MapController;
class MonsterActor;
struct SpawnScheduler;
struct SpawnerAreaConstants;
namespace FunctionData {
struct SpawnMonster;
}

// Brings monsters onto the field, for waves and for skills. A wave's booking waits, shows warnings where the monsters
// will be, waits again and makes them. The stage director owns and steps one of each kind; the kinds differ only in how
// they find the places.
class Spawner
{
public:
    struct SpawnPointInfo
    {
        engine::Vector3 position;
        engine::Vector3 lookDirection; // zero: none
    };

    // What places are asked for.
    struct ReadyDesc
    {
        engine::Vector3 originPosition; // the player's for a wave, the caller's for a skill
        std::int32_t spawnCount = 0;
        WaveTable::ESpawnCountMethod spawnAreaMethod{};
        std::span<const std::uint8_t> circleAreaNumber;
        std::span<const std::string> spawnAreaKeys;
        float monsterSize = 0; // across
        MonsterActorTable::EMonsterType spawnMonsterType{};
    };

    virtual ~Spawner() = default;

    void Init(const MapController& mapController, const SpawnerAreaConstants& constants);
    void CustomUpdate(float dt);

    // False while the field is full of monsters. Those that then never come go back to the scheduler.
    bool Reserve(const WaveTable& waveData, const WaveTable& mainWaveData, std::shared_ptr<SpawnScheduler> scheduler,
                 std::int32_t waveSkillToken, std::int32_t spawnCount);
    void CancelAllReservation();
    // A skill's monsters come without warning, at the spawner's next step.
    void Spawn(Actor* caster, const FunctionData::SpawnMonster& functionData, engine::Vector3 originPosition,
               std::int32_t waveSkillToken, const WaveTable* mainWaveData);

    // As many as it finds, in the order of the areas. An area that the tuning lacks is logged once and left out.
    virtual std::vector<SpawnPointInfo> MakeSpawnPoints(const ReadyDesc& desc) = 0;

protected:
    static constexpr int MostDraws = 999; // for one area

    // How many go to each of the areas; empty for the method None.
    static std::vector<std::int32_t> CalcSpawnCount(const ReadyDesc& desc, std::size_t areaCount);
    static engine::Vector3 PlayerPosition();
    static void WarnOfUnknownArea(const std::string& key);

    template <class Areas>
    static const typename Areas::mapped_type* FindArea(const Areas& areas, const std::string& key)
    {
        const auto area = areas.find(key);
        if (area == areas.end())
            WarnOfUnknownArea(key);
        return area != areas.end() ? &area->second : nullptr;
    }

    bool IsSpawnablePoint(engine::Vector3 point, const ReadyDesc& desc) const;

    const MapController* m_mapController = nullptr;
    const SpawnerAreaConstants* m_constants = nullptr;

private:
    // What the monsters of one spawn have in common.
    struct SpawnDesc
    {
        const MonsterActorTable* monster = nullptr;
        std::int32_t level = 0;
        SpawnTable::ELookPlayerType lookPlayerType{};
        bool lookCircleDirection = false;
        std::int32_t skillTokenUID = 0;
        std::shared_ptr<SpawnScheduler> scheduler; // null: a skill's
    };

    struct ReserveInfo
    {
        SpawnDesc desc;
        const WaveTable* waveData = nullptr;
        const WaveTable* mainWaveData = nullptr;
        std::int32_t spawnCount = 0;
        float timer = 0;                                // seconds until its next stage
        std::vector<SpawnPointInfo> spawnPointInfoList; // empty until the warnings show
    };

    struct Summons
    {
        engine::Ref<Actor> caster;
        float casterHPRate = 0;
        const MonsterActorTable* monster = nullptr;
        const FunctionData::SpawnMonster* function = nullptr;
        engine::Vector3 origin;
        std::int32_t waveSkillToken = 0;
        const WaveTable* mainWaveData = nullptr;
    };

    // False when it has ended.
    bool UpdateReservation(ReserveInfo& reservation, float dt);
    void SpawnReady(ReserveInfo& reservation);
    void Summon(const Summons& summons);
    static void Inherit(MonsterActor& monster, const Summons& summons);
    // Answers how many it has made.
    static std::int32_t SpawnMonster(const SpawnDesc& desc, std::span<const SpawnPointInfo> points,
                                     const Summons* summons);

    std::vector<ReserveInfo> m_spawnReserveList; // in the order of booking
    std::vector<Summons> m_summons;
};
