#pragma once

#include "battle/flow/waves/SpawnScheduler.h"
#include "engine/FunctionRef.h"
#include "gamedesign/tables/WaveTable.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class LevelDesign;

// One running wave: asks the spawners for its monsters at every interval, steps the event waves that its row names, and
// ends by its duration or, a main wave, by its kill targets. The task RunWave owns and steps it.
class Wave
{
public:
    using SpawnScheduler = ::SpawnScheduler;

    static std::string NoRowsText(std::string_view waveID);
    // The groups that the row names; one without rows is logged once and left out.
    static void ForEachEventGroup(const WaveTable& wave,
                                  engine::FunctionRef<void(CorvexSDK::RowList<WaveTable>)> visit);

    Wave(LevelDesign& levelDesign, const WaveTable& waveData, bool isMainWave)
        : Wave(levelDesign, waveData, isMainWave, {})
    {
    }

    bool IsDone() const { return m_isDone; }
    void CustomUpdate(float dt);
    // A main wave cancels all that the spawners have booked.
    void CleanUp();

private:
    // `within` are the rows of the waves that hold this one.
    Wave(LevelDesign& levelDesign, const WaveTable& waveData, bool isMainWave, std::vector<const WaveTable*> within);

    void MakeSchedulers();
    bool HasEnded(float dt);
    void UpdateSpawn(float dt);
    bool CalculateSpawnProbability() const;
    bool Spawn();

    LevelDesign* m_levelDesign;
    const WaveTable* m_data;
    bool m_isMainWave;
    std::int32_t m_waveSkillToken;
    std::vector<std::shared_ptr<SpawnScheduler>> m_scheduler;
    std::vector<Wave> m_eventWaveArray;

    bool m_isDone = false;
    bool m_useKillCount = false;
    bool m_isFirstTick = true;
    float m_waveTimer;                 // seconds left
    float m_spawnInterval = 0;         // seconds until the next spawn
    float m_eventWaveDelayAccTime = 0; // seconds that its event waves have been held back
};
