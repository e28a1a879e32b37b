#pragma once

#include "engine/Event.h"
#include "engine/Task.h"
#include "engine/scene/Component.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "gamedesign/tables/SpawnTable.h"
#include "gamedesign/tables/WaveTable.h"

#include <array>
#include <cstdint>
#include <deque>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

class Actor;
class MapController;
class Spawner;
class SpeechBubbleHandler;
struct StageMode;
namespace CorvexSDK::Legacy::Game {
class EntityClock;
}
namespace engine {
class GraphOwner;
}

// The stage director: loads the stage of one battle and holds its state, waves, kills and time. The hub takes it from
// the pool and steps it; the tasks of its graph "LevelDesign" move it from state to state. Waves and steps count
// from 1.
class LevelDesign final : public engine::Component
{
public:
    using EMonsterType = MonsterActorTable::EMonsterType;
    using KillCounts = std::array<std::int16_t, 3>; // normal, elite, boss

    ENGINE_NESTED_ENUM(EState, std::int32_t, "LevelDesign+EState",
                       StartWave, // its start delay runs
                       Battle, StageClear, StageFail,
                       StageEnd); // of an event dungeon, which is neither won nor lost

    struct WaveChange
    {
        bool isFirstWave = false;
        bool isFirstWavePerStep = false;
    };

    static std::int32_t XWallLayer();
    static std::int32_t ZWallLayer();
    static std::int32_t ObstacleLayer();
    static std::uint32_t XWallLayerMask() { return 1u << XWallLayer(); }
    static std::uint32_t ZWallLayerMask() { return 1u << ZWallLayer(); }
    static std::uint32_t ObstacleLayerMask() { return 1u << ObstacleLayer(); }
    // All walls, obstacles and portals.
    static std::uint32_t WallLayerMask();
    // The three targets of a row, 0 for those that it lacks.
    static KillCounts TargetsOf(const WaveTable& wave);

    float PlayTime = 0;              // seconds
    float TimeLimit = 0;             // seconds left in the wave step; below 0 it never runs out
    std::int32_t WaveSkillToken = 0; // of the running main wave
    float ContinueGameTimeScale = 1; // 0 until the player's entrance has restored a resumed battle
    engine::Event<std::int32_t> OnWaveChange;

    LevelDesign();
    ~LevelDesign() override;

    // LevelDesign_SetUp.cpp

    // Throws Error for a stage whose row, waves, scene or graph is missing or unsound.
    engine::Task<> Init(DungeonTable::DungeonType type, std::pair<std::int32_t, std::int32_t> dungeonLv,
                        bool playTutorialWave);
    void InitAfterMainUIOpen();
    // Also after an Init that failed or has not ended.
    void CleanUp();

    // LevelDesign.cpp

    CorvexSDK::Legacy::Game::EntityClock& Clock() const { return *m_clock; }
    ::MapController& MapController() const { return *m_mapController; }
    const DungeonTable& Data() const { return *m_dungeonData; }
    bool IsEventDungeon() const;
    Spawner& GetSpawner(SpawnTable::ESpawnType spawnType) const;
    void CancelSpawnerReservation();
    void AddSpeechBubble(std::string_view key, Actor* actor);

    EState State() const { return m_state; }
    void SetState(EState state) { m_state = state; }
    bool IsPause() const { return m_pause; }
    void Pause(bool pause) { m_pause = pause; }
    void SetPlayTimeUpdate(bool updates) { m_updatePlayTime = updates; }

    // Both are 0 before the first wave; a resumed battle has the step already that it goes on with.
    std::int32_t CurrentWave() const { return m_wave; }
    std::int32_t CurrentWaveStep() const { return m_waveStep; }
    std::int32_t LastWave() const { return static_cast<std::int32_t>(m_waveDataTable.size()); }
    std::int32_t LastWaveStep() const { return static_cast<std::int32_t>(m_steps.size()); }
    // A number outside gives the first or the last. A step's row is that of its first wave.
    const WaveTable& GetWaveData(std::int32_t wave) const;
    const WaveTable& GetWaveStepData(std::int32_t step) const;
    // How many waves count as cleared in the result.
    std::int32_t GetClearWave() const;

    WaveChange ChangeNextWave();
    // The battle goes on with the wave after that one.
    void SetContinueWave(std::int32_t wave, float timeLimit, float playTime);
    void SetCurrentWaveText() const;
    // The countdown and the counting of kills begin.
    void StartWaveDuration() { m_isRunGameTime = true; }
    void AddTimeLimit(float seconds);
    // Negative, so that it is no monster's ID.
    std::int32_t GenerateWaveSkillToken(bool isMainWave);

    void AddKillCount(KillCounts targets);
    void OnMonsterDead(EMonsterType monsterType);
    void OnMonsterDeadInsidePortal(EMonsterType monsterType);
    bool CheckWaveKillCount() const;
    // In the last wave: just one boss, or else one elite, is still required.
    bool CheckLastMonsterDead() const;

    void ClearStage();
    void SkipWave();
    static void KillAllMonsters();

    // LevelDesign_Step.cpp

    void CustomUpdate(float frameTime);

private:
    struct Step
    {
        const WaveTable* firstWave = nullptr;
        KillCounts targets{}; // of all its waves
    };

    void InitBeforeSceneLoad(DungeonTable::DungeonType type, std::pair<std::int32_t, std::int32_t> dungeonLv,
                             bool playTutorialWave);
    void InitMaxKillCount();
    void InitAfterSceneLoad();

    void ResumeStep(const WaveTable& wave);
    void BeginStep(const WaveTable& wave);
    void ShowResumedCounts();
    void ShowTime(float seconds, bool isForced) const;
    void ShowStepTargets(DungeonTable::DungeonType type) const;
    void SaveContinueWaveData() const;
    bool IsPortalFull() const { return m_monsterCountInPortal >= m_dungeonData->defenceModeLife; }

    void UpdateGameTime(float dt);
    void TimeOut();
    void UpdateKillCount();

    CorvexSDK::Legacy::Game::EntityClock* m_clock = nullptr;
    const DungeonTable* m_dungeonData = nullptr;
    const StageMode* m_mode = nullptr;
    std::unique_ptr<::MapController> m_mapController;
    std::unique_ptr<SpeechBubbleHandler> m_speechBubbleHandler;
    std::vector<std::unique_ptr<Spawner>> m_spawners; // by ESpawnType
    engine::Ref<engine::GraphOwner> m_aiOwner;

    EState m_state = EState::StartWave;
    bool m_pause = true;
    bool m_updatePlayTime = false;
    bool m_isRunGameTime = false;
    bool m_showTimeoutUI = false; // the warning that time is short has been shown
    bool m_hasTimedOut = false;

    CorvexSDK::RowList<WaveTable> m_waveDataTable;
    std::vector<Step> m_steps;
    std::int32_t m_wave = 0;
    std::int32_t m_waveStep = 0;
    bool m_resumesStep = false; // the next wave goes on with a step of the saved battle

    KillCounts m_killCountPerWave{};              // still required by the running main wave
    KillCounts m_totalKillCountPerStep{};         // still required in this step
    KillCounts m_killCountForContinueGame{};      // counted in the whole stage
    KillCounts m_totalKillCountForContinueGame{}; // the targets of all steps begun
    std::deque<std::size_t> m_monsterKillQueue;   // places in those counts; one is counted in each battle step
    std::int32_t m_monsterCountInPortal = 0;
};
ENGINE_RECORD(LevelDesign);
