#include "battle/actors/monsters/MonsterActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/SpeechBubbleHandler.h"
#include "battle/flow/director/StageMode.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/spawning/CircleAreaSpawner.h"
#include "battle/flow/spawning/GridAreaSpawner.h"
#include "battle/flow/spawning/GridPointGroupSpawner.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/spawning/SquareAreaSpawner.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/waves/Wave.h"
#include "engine/Error.h"
#include "engine/assets/Assets.h"
#include "engine/graph/Graph.h"
#include "engine/graph/GraphOwner.h"
#include "engine/scene/SceneManager.h"
#include "engine/text/Format.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"
#include "kit/util/AssetHelper.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"

#include <algorithm>

using DungeonType = DungeonTable::DungeonType;

namespace {

std::string SceneOf(const DungeonTable& dungeon)
{
    return "Scenes/" + dungeon.stageSceneName;
}

// Readies all that the stage's waves, and the event waves within them, can spawn.
class MonsterPreloader
{
public:
    void Gather(CorvexSDK::RowList<WaveTable> waves)
    {
        for (const WaveTable* wave : waves) {
            if (std::ranges::count(m_seen, wave) != 0)
                continue;
            m_seen.push_back(wave);
            Count(*wave);
            Wave::ForEachEventGroup(*wave, [this](CorvexSDK::RowList<WaveTable> group) { Gather(group); });
        }
    }

    void Preload() const
    {
        const Tarnwick::ResourceHandler& resources = GameLogicHandler::Resource();
        for (const auto& [monsterID, count] : m_counts) {
            const MonsterActorTable* monster = MonsterActorTable::Find(monsterID);
            if (monster == nullptr)
                continue; // its spawn says so
            resources.Json().LoadArtActionData(monster->actionName);
            resources.Json().LoadGameDesignActionData(monster->actionName);
            GameLogicHandler::ObjectPool().Preload<MonsterActor>(monster->templateName, count);
            resources.Constants().FindConstants<MonsterConstants>(monster->constantsName + "Constants");
        }
    }

private:
    void Count(const WaveTable& wave)
    {
        const CorvexSDK::RowList<SpawnTable> spawns = SpawnTable::FindGroup(wave.spawnID);
        const bool isShared = wave.spawnCountMethod == WaveTable::ESpawnCountMethod::SumOrder;
        for (const SpawnTable* spawn : spawns) {
            std::int32_t& most = m_counts[spawn->monsterID];
            most = std::max(most, isShared ? wave.spawnCount / static_cast<std::int32_t>(spawns.size()) + 1
                                           : wave.spawnCount);
        }
    }

    std::vector<const WaveTable*> m_seen;
    engine::OrderedMap<std::int32_t, std::int32_t> m_counts; // the most of each monster that one wave has
};

}

engine::Task<> LevelDesign::Init(DungeonType type, std::pair<std::int32_t, std::int32_t> dungeonLv,
                                 bool playTutorialWave)
{
    InitBeforeSceneLoad(type, dungeonLv, playTutorialWave);
    (run_state::Hud().*m_mode->initHud)();
    if (m_mode->type == DungeonType::MainStage)
        run_state::Hud().ChangeMaxKillCount({m_steps.front().targets.begin(), m_steps.front().targets.end()}, type);

    const engine::CancellationToken battle = GameLogicHandler::Logic().BattleToken();
    co_await engine::SceneManager::Load(SceneOf(*m_dungeonData), engine::ESceneLoad::Beside);
    co_await engine::NextFrame(battle);
    InitAfterSceneLoad();
}

void LevelDesign::InitBeforeSceneLoad(DungeonType type, std::pair<std::int32_t, std::int32_t> dungeonLv,
                                      bool playTutorialWave)
{
    m_pause = true;
    m_mode = &StageMode::Of(type);
    m_clock = GameLogicHandler::Clock().LevelDesignClock();
    m_mapController = std::make_unique<::MapController>();
    m_speechBubbleHandler = std::make_unique<SpeechBubbleHandler>();

    const Tarnwick::ResourceHandler& resources = GameLogicHandler::Resource();
    if (!resources.TryFindDungeon(type, dungeonLv.first, dungeonLv.second, m_dungeonData))
        throw engine::Error(engine::Format("There is no stage {0} {1}-{2}", engine::EnumerationText(type),
                                           dungeonLv.first, dungeonLv.second));
    const std::string waveID = playTutorialWave ? "Tutorial_Stage" : m_dungeonData->waveID;
    if (!resources.TryFindDungeonWave(waveID, m_waveDataTable) || m_waveDataTable.empty())
        throw engine::Error(Wave::NoRowsText(waveID));
    InitMaxKillCount();
}

void LevelDesign::InitMaxKillCount()
{
    m_steps.clear();
    for (const WaveTable* wave : m_waveDataTable) {
        if (wave->waveStep == LastWaveStep() + 1)
            m_steps.push_back({wave});
        else if (m_steps.empty() || wave->waveStep != LastWaveStep())
            throw engine::Error("The steps of the waves " + wave->ID + " are not numbered 1, 2, 3 and so on");
        const KillCounts targets = TargetsOf(*wave);
        std::ranges::transform(m_steps.back().targets, targets, m_steps.back().targets.begin(), std::plus());
    }
}

void LevelDesign::InitAfterSceneLoad()
{
    MonsterPreloader preloader;
    preloader.Gather(m_waveDataTable);
    preloader.Preload();

    m_mapController->Init(m_dungeonData->gridCount, m_dungeonData->infiniteType, m_dungeonData->timeOfDayKey);

    const auto areas =
        GameLogicHandler::Resource().Constants().FindConstants<SpawnerAreaConstants>("SpawnerAreaConstants");
    if (!areas)
        throw engine::Error("A stage needs the SpawnerAreaConstants");
    m_spawners.push_back(std::make_unique<GridAreaSpawner>());
    m_spawners.push_back(std::make_unique<CircleAreaSpawner>());
    m_spawners.push_back(std::make_unique<SquareAreaSpawner>());
    m_spawners.push_back(std::make_unique<GridPointGroupSpawner>());
    for (const std::unique_ptr<Spawner>& spawner : m_spawners)
        spawner->Init(*m_mapController, *areas);

    m_aiOwner = Object().GetOrAddComponent<engine::GraphOwner>();
    m_aiOwner->SetGraph(*engine::Assets::Load<engine::Graph>(AssetHelper::MakeAssetAddress("Graph", "LevelDesign")));
    m_aiOwner->Start();

    const ContinueGameService& record = GameLogicHandler::ContinueGameService();
    ContinueGameTimeScale = record.IsEnableSetContinueData() ? 0 : 1;
    m_pause = false;
    m_updatePlayTime = true;
    record.LoadWave();
    SetCurrentWaveText();
}

void LevelDesign::InitAfterMainUIOpen()
{
    if (m_mode->type == DungeonType::BossChallenge || m_mode->type == DungeonType::CandyDrop)
        (run_state::Hud().*m_mode->initHud)();
    if (m_mode->type == DungeonType::BossChallenge)
        run_state::Hud().SetBossLevelUI(1, false);
    if (m_resumesStep)
        ShowResumedCounts();

    // The clock shows what the first wave will have, not 00:00 while the hero lands.
    ShowTime(m_resumesStep ? TimeLimit : GetWaveStepData(1).timeLimit, true);
}

// The graph is abandoned: a task that merely stopped would let the player appear, or start the tutorial.
void LevelDesign::CleanUp()
{
    m_pause = true;
    if (m_aiOwner)
        m_aiOwner->Abandon();
    m_spawners.clear();
    if (m_mapController)
        m_mapController->CleanUp();
    if (const DungeonTable* dungeon = std::exchange(m_dungeonData, nullptr))
        engine::SceneManager::Unload(SceneOf(*dungeon)).Forget();
}
