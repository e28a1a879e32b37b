/*
 * Runs a wave as a tree. Construction registers the row's skill tokens and kill targets, splits
 * the spawn count over its spawn rows and builds a nested Wave for each row of its event groups.
 * CustomUpdate then keeps a fixed order: end check, own spawning, and the nested waves once their
 * delay is over. Nested waves are stepped by their holder alone, so they stop when it is done.
 */
#include "battle/flow/waves/Wave.h"

#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"

#include <algorithm>

using ESpawnCountMethod = WaveTable::ESpawnCountMethod;

std::string Wave::NoRowsText(std::string_view waveID)
{
    return std::string(waveID) + " WaveTable 데이터가 없습니다.";
}

void Wave::ForEachEventGroup(const WaveTable& wave, engine::FunctionRef<void(CorvexSDK::RowList<WaveTable>)> visit)
{
    for (const std::vector<std::string>* ids : {&wave.eventWaveIDs_1, &wave.eventWaveIDs_2}) {
        for (const std::string& id : *ids) {
            // An ID listed in both columns is visited twice. An empty ID without rows is passed
            // over silently.
            if (const CorvexSDK::RowList<WaveTable> group = WaveTable::FindGroup(id); !group.empty())
                visit(group);
            else if (!id.empty())
                engine::Log::WarningOnce(NoRowsText(id));
        }
    }
}

Wave::Wave(LevelDesign& levelDesign, const WaveTable& waveData, bool isMainWave, std::vector<const WaveTable*> within)
    : m_levelDesign(&levelDesign),
      m_data(&waveData),
      m_isMainWave(isMainWave),
      m_waveSkillToken(levelDesign.GenerateWaveSkillToken(isMainWave)),
      m_waveTimer(waveData.duration)
{
    GameLogicHandler::Logic().Cache().SetSkillToken(m_waveSkillToken, waveData.skillTokenCount,
                                                    waveData.skillTokenRegenTime, waveData.skillTokenRegenCount);
    if (isMainWave && !waveData.targetKillCount.empty()) {
        const LevelDesign::KillCounts targets = LevelDesign::TargetsOf(waveData);
        // With all targets at 0 the kill check stays off, and the wave can end by its duration
        // alone.
        m_useKillCount = std::ranges::max(targets) > 0;
        levelDesign.AddKillCount(targets);
    }
    MakeSchedulers();

    // Each wave adds its own row to its copy of the list, so a group is refused if any of its rows
    // is an ancestor. Without this, a row that names itself would recurse without end.
    within.push_back(&waveData);
    ForEachEventGroup(waveData, [&](CorvexSDK::RowList<WaveTable> group) {
        if (std::ranges::find_first_of(group, within) != group.end()) {
            engine::Log::WarningOnce("The waves " + group.front()->ID + " contain themselves");
            return;
        }
        for (const WaveTable* row : group)
            m_eventWaveArray.push_back(Wave(levelDesign, *row, false, within));
    });
}

void Wave::MakeSchedulers()
{
    const CorvexSDK::RowList<SpawnTable> rows = SpawnTable::FindGroup(m_data->spawnID);
    const auto rowCount = static_cast<std::int32_t>(rows.size());
    // The divisions below need at least one row. A wave without spawn rows still steps its event
    // waves.
    if (rowCount == 0)
        return;
    const std::int32_t total = std::max<std::int32_t>(m_data->spawnCount, 0);
    const std::int32_t randomBase = total / rowCount / 2;
    std::int32_t randomRest = total - randomBase * rowCount;

    for (std::int32_t index = 0; index < rowCount; ++index) {
        std::int32_t count = total;
        if (m_data->spawnCountMethod == ESpawnCountMethod::SumOrder) {
            // A total of 10 over 3 rows gives 4, 3 and 3.
            count = total / rowCount + (index < total % rowCount ? 1 : 0);
        } else if (m_data->spawnCountMethod == ESpawnCountMethod::SumRandom) {
            // Every row gets half an even share and the rest is dealt at random, the last row
            // taking what is left so that the sum stays the total. For 10 over 3 rows the base is
            // 1 and the rest 7; shares of 5, 2 and 0 make 6, 3 and 1.
            const std::int32_t share =
                index + 1 < rowCount ? GameLogicHandler::Logic().RollDice(0, randomRest + 1) : randomRest;
            randomRest -= share;
            count = randomBase + share;
        }
        if (m_data->spawnAreaMethod == ESpawnCountMethod::Each)
            count *= static_cast<std::int32_t>(rows[index]->spawnAreaKeys.size());
        m_scheduler.push_back(std::make_shared<SpawnScheduler>(rows[index], 0, count));
    }
}

void Wave::CustomUpdate(float dt)
{
    m_isDone = m_isDone || HasEnded(dt);
    if (m_isDone)
        return;
    UpdateSpawn(dt);

    // An event wave's start delay holds back those within it, not its own monsters.
    if (m_eventWaveDelayAccTime <= (m_isMainWave ? 0 : m_data->startDelay)) {
        // The limit itself still holds back: with a delay of 2 and steps of 0.5, five steps pass
        // before the event waves move. A main wave's limit is 0, which costs them its first step.
        m_eventWaveDelayAccTime += dt;
        return;
    }
    for (Wave& eventWave : m_eventWaveArray)
        eventWave.CustomUpdate(dt);
}

bool Wave::HasEnded(float dt)
{
    m_waveTimer -= dt;
    // A duration of 0 or less sets no time limit.
    return (m_data->duration > 0 && m_waveTimer <= 0) || (m_useKillCount && m_levelDesign->CheckWaveKillCount());
}

// Once the interval has run out, it is tried in every step until there is something to spawn and room for it.
void Wave::UpdateSpawn(float dt)
{
    m_spawnInterval -= dt;
    if (m_spawnInterval > 0)
        return;
    // The ignored first tick makes no roll. While an event wave retries a failed Spawn, it rolls
    // again in every step, and a lost roll costs a whole interval.
    const bool isLeftOut = (m_data->ignoreZeroTick && std::exchange(m_isFirstTick, false)) ||
                           (!m_isMainWave && !CalculateSpawnProbability());
    if (isLeftOut || Spawn())
        m_spawnInterval = m_data->spawnInterval;
}

bool Wave::CalculateSpawnProbability() const
{
    constexpr std::int32_t Always = 1000;
    const std::int32_t chance = m_data->spawnProbability;
    return chance == Always || (chance != 0 && GameLogicHandler::Logic().SuccessOrNot(chance, Always));
}

// What became of the last row that asked for any.
bool Wave::Spawn()
{
    const WaveTable& mainWave = m_levelDesign->GetWaveData(m_levelDesign->CurrentWave());
    bool isBooked = false;
    for (const std::shared_ptr<SpawnScheduler>& scheduler : m_scheduler) {
        // With a count method, a row asks just for what it lacks: at 3 of 5 it asks for 2. With
        // None it asks for the full spawnCount each time.
        const bool topsUp = m_data->spawnCountMethod != ESpawnCountMethod::None;
        const std::int32_t amount = topsUp ? scheduler->maxCount - scheduler->count : m_data->spawnCount;
        if (amount <= 0)
            continue;
        isBooked = m_levelDesign->GetSpawner(scheduler->spawnData->spawnType)
                       .Reserve(*m_data, mainWave, scheduler, m_waveSkillToken, amount);
        // Booked monsters count at once, or the next interval would ask for them again.
        if (isBooked)
            scheduler->count = scheduler->maxCount;
    }
    return isBooked;
}

void Wave::CleanUp()
{
    m_eventWaveArray.clear();
    if (m_isMainWave)
        m_levelDesign->CancelSpawnerReservation();
}
