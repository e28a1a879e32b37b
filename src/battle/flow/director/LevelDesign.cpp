#include "battle/flow/director/LevelDesign.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/SpeechBubbleHandler.h"
#include "battle/flow/director/StageMode.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "kit/util/ELayer.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"

#include <algorithm>

using DungeonType = DungeonTable::DungeonType;
using run_state::Hud;
using run_state::HudModel;

namespace {

// Gold and experience monsters count as normal ones; chests and pods not at all.
std::optional<std::size_t> CountedAs(MonsterActorTable::EMonsterType type)
{
    using enum MonsterActorTable::EMonsterType;
    if (type == Chest || type == Product)
        return std::nullopt;
    return type == Elite ? 1 : type == Boss ? 2 : 0;
}

void Add(LevelDesign::KillCounts& counts, LevelDesign::KillCounts more)
{
    for (std::size_t kind = 0; kind < counts.size(); ++kind)
        counts[kind] = static_cast<std::int16_t>(counts[kind] + more[kind]);
}

}

ENGINE_DESCRIBE(LevelDesign, "LevelDesign")
{
    record.Base<engine::Component>();
}

LevelDesign::LevelDesign() = default;
LevelDesign::~LevelDesign() = default;

std::int32_t LevelDesign::XWallLayer()
{
    return static_cast<std::int32_t>(ELayer::XWall);
}

std::int32_t LevelDesign::ZWallLayer()
{
    return static_cast<std::int32_t>(ELayer::ZWall);
}

std::int32_t LevelDesign::ObstacleLayer()
{
    return static_cast<std::int32_t>(ELayer::Obstacle);
}

std::uint32_t LevelDesign::WallLayerMask()
{
    return XWallLayerMask() | ZWallLayerMask() | ObstacleLayerMask() | 1u << static_cast<std::int32_t>(ELayer::Portal);
}

LevelDesign::KillCounts LevelDesign::TargetsOf(const WaveTable& wave)
{
    KillCounts targets{};
    if (!wave.targetKillCount.empty() && wave.targetKillCount.size() < targets.size())
        engine::Log::WarningOnce("A wave of " + wave.ID + " has fewer than three kill targets");
    std::copy_n(wave.targetKillCount.begin(), std::min(wave.targetKillCount.size(), targets.size()), targets.begin());
    return targets;
}

bool LevelDesign::IsEventDungeon() const
{
    return m_mode->isEventDungeon;
}

Spawner& LevelDesign::GetSpawner(SpawnTable::ESpawnType spawnType) const
{
    const auto index = static_cast<std::size_t>(spawnType);
    if (index < m_spawners.size())
        return *m_spawners[index];
    engine::Log::WarningOnce(
        engine::Format("There is no spawn type {0}; a grid area serves for it", static_cast<std::int32_t>(spawnType)));
    return *m_spawners.at(0);
}

void LevelDesign::CancelSpawnerReservation()
{
    for (const std::unique_ptr<Spawner>& spawner : m_spawners)
        spawner->CancelAllReservation();
}

void LevelDesign::AddSpeechBubble(std::string_view key, Actor* actor)
{
    m_speechBubbleHandler->AddSpeechBubble(key, actor);
}

const WaveTable& LevelDesign::GetWaveData(std::int32_t wave) const
{
    return *m_waveDataTable[std::clamp(wave, 1, LastWave()) - 1];
}

const WaveTable& LevelDesign::GetWaveStepData(std::int32_t step) const
{
    return *m_steps[std::clamp(step, 1, LastWaveStep()) - 1].firstWave;
}

// The step is compared with the number of waves: the server expects that.
std::int32_t LevelDesign::GetClearWave() const
{
    const PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    const bool isOverrun = m_mode->type == DungeonType::Defence && IsPortalFull();
    const bool hasClearedAll =
        m_waveStep == LastWave() && TimeLimit > 0 && player != nullptr && !player->IsDead() && !isOverrun;
    return std::max(hasClearedAll ? m_waveStep : m_waveStep - 1, 1);
}

LevelDesign::WaveChange LevelDesign::ChangeNextWave()
{
    const WaveTable& wave = GetWaveData(++m_wave);
    const bool isResumed = std::exchange(m_resumesStep, false);
    const WaveChange change{.isFirstWave = m_wave == 1, .isFirstWavePerStep = isResumed || wave.waveStep != m_waveStep};
    m_isRunGameTime = false;

    if (!isResumed && change.isFirstWavePerStep) {
        BeginStep(wave);
    } else if (!isResumed) {
        TimeLimit = std::min(TimeLimit + wave.timeLimit, GetWaveStepData(m_waveStep).timeLimit);
        if (wave.timeLimit > 0)
            Hud().AddGameTime(wave.timeLimit);
    }
    ShowTime(TimeLimit, change.isFirstWave || isResumed);

    if (m_wave != 1)
        m_mapController->SwitchWaveView(m_wave - 1);
    SaveContinueWaveData();
    OnWaveChange.Raise(m_wave);
    return change;
}

void LevelDesign::BeginStep(const WaveTable& wave)
{
    m_waveStep = wave.waveStep;
    TimeLimit = wave.timeLimit;
    m_killCountPerWave = {};
    const KillCounts targets = m_steps[m_waveStep - 1].targets;
    Add(m_totalKillCountPerStep, targets);
    Add(m_totalKillCountForContinueGame, targets);
    for (std::int32_t kind = 0; kind < std::ssize(targets); ++kind)
        GameLogicHandler::ContinueGameService().SetTotalKillCount(m_totalKillCountForContinueGame[kind], kind);
    GlobalSkillEventManager::Instance().WaveClearEvent.Raise();
}

void LevelDesign::ResumeStep(const WaveTable& wave)
{
    const ContinueGameService& record = GameLogicHandler::ContinueGameService();
    m_waveStep = wave.waveStep;
    for (std::int32_t kind = 0; kind < std::ssize(m_totalKillCountPerStep); ++kind) {
        m_killCountForContinueGame[kind] = record.GetKillCount(kind);
        m_totalKillCountForContinueGame[kind] = record.GetTotalKillCount(kind);
        m_totalKillCountPerStep[kind] = static_cast<std::int16_t>(
            std::max(m_totalKillCountForContinueGame[kind] - m_killCountForContinueGame[kind], 0));
    }
    m_monsterCountInPortal = record.GetDefenceModeLife();
}

void LevelDesign::ShowResumedCounts()
{
    Tarnwick::UI::MainUIModel& hud = HudModel();
    if (m_mode->type == DungeonType::MainStage) {
        hud.WaveKillCountDirty = true;
        hud.CandyDropModeItemCountDirty =
            GameLogicHandler::Logic().Cache().PlayerConsumeItemRecord.GetHalloweenCandyCount() > 0;
        ShowStepTargets(DungeonType::MainStage);
    } else if (m_mode->type == DungeonType::GoldRush) {
        hud.GoldRushModeKillCount = GameLogicHandler::ContinueGameService().GetTotalGoldRushKillCount(
            static_cast<std::int32_t>(EMonsterType::Gold));
        hud.GoldRushModeKillCountDirty = true;
    } else if (m_mode->type == DungeonType::Defence) {
        hud.DefenceModeLifeCount = m_monsterCountInPortal;
        hud.UpdateDefenceModeLifeCountImmediately = true;
    } else if (m_mode->type == DungeonType::CandyDrop) {
        hud.CandyDropModeKillCount = GameLogicHandler::Logic().Cache().GetTotalKillCountPerStage(EMonsterType::Normal);
        hud.CandyDropModeKillCountDirty = hud.CandyDropModeItemCountDirty = true;
    }
}

void LevelDesign::ShowTime(float seconds, bool isForced) const
{
    Tarnwick::UI::MainUIModel& hud = HudModel();
    hud.GameTime = seconds;
    hud.ForceGameTime = isForced;
    hud.GameTimeIsDirty = true;
}

void LevelDesign::ShowStepTargets(DungeonType type) const
{
    HudModel().TotalKillCountPerStep.assign(m_totalKillCountPerStep.begin(), m_totalKillCountPerStep.end());
    Hud().ChangeMaxKillCount(HudModel().TotalKillCountPerStep, type);
}

// A resumed battle begins with the wave that is beginning now.
void LevelDesign::SaveContinueWaveData() const
{
    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    record.SetPlayTime(PlayTime);
    record.SetTimeLimit(TimeLimit);
    record.SetWave(m_wave - 1);
    record.TryCommitSaveData(ContinueGameService::ESaveTiming::ContinueWave);
}

void LevelDesign::SetContinueWave(std::int32_t wave, float timeLimit, float playTime)
{
    m_wave = std::clamp(wave, 0, LastWave() - 1);
    if (m_wave != wave)
        engine::Log::Warning("The saved battle's wave is none of its stage");
    m_resumesStep = true;
    TimeLimit = timeLimit;
    PlayTime = std::max(playTime, 0.0f);
    ResumeStep(GetWaveData(m_wave + 1));
}

void LevelDesign::SetCurrentWaveText() const
{
    using Tarnwick::UI::Translated;
    if (!m_mode->showsWaveNumber)
        return Hud().SetCurrentWaveText(Translated("[UI_RESULT_TIME_TEXT]"));
    const std::int32_t wave = std::max(m_waveStep, 1);
    Hud().SetCurrentWaveText(Tarnwick::StringConvert::SafeStringFormat(Translated("[UI_HUD_WAVE_TEXT]"), wave));
}

void LevelDesign::AddTimeLimit(float seconds)
{
    TimeLimit = std::min(TimeLimit + seconds, GetWaveStepData(m_waveStep).timeLimit);
    Hud().AddGameTime(seconds);
    ShowTime(TimeLimit, false);
}

std::int32_t LevelDesign::GenerateWaveSkillToken(bool isMainWave)
{
    const std::int32_t token = -static_cast<std::int32_t>(GameLogicHandler::Logic().GenerateUID());
    if (isMainWave)
        WaveSkillToken = token;
    return token;
}

void LevelDesign::AddKillCount(KillCounts targets)
{
    Add(m_killCountPerWave, targets);
    if (m_mode->showsKills)
        ShowStepTargets(m_mode->type);
}

void LevelDesign::OnMonsterDead(EMonsterType monsterType)
{
    if (const auto kind = CountedAs(monsterType))
        m_monsterKillQueue.push_back(*kind);
}

void LevelDesign::OnMonsterDeadInsidePortal(EMonsterType monsterType)
{
    if (!CountedAs(monsterType))
        return;
    ++m_monsterCountInPortal;
    Tarnwick::UI::MainUIModel& hud = HudModel();
    hud.DefenceModeLifeCount = m_monsterCountInPortal;
    hud.DefenseModeLifeCountDirty = true;
    GameLogicHandler::ContinueGameService().SetDefenseModeLife(m_monsterCountInPortal);
    if (IsPortalFull())
        m_state = EState::StageEnd;
}

bool LevelDesign::CheckWaveKillCount() const
{
    return std::ranges::max(m_killCountPerWave) <= 0;
}

bool LevelDesign::CheckLastMonsterDead() const
{
    const auto [normals, elites, bosses] = m_killCountPerWave;
    return m_wave == LastWave() && (bosses > 0 ? bosses : elites) == 1;
}

void LevelDesign::ClearStage()
{
    m_state = IsEventDungeon() ? EState::StageEnd : EState::StageClear;
}

void LevelDesign::SkipWave()
{
    KillAllMonsters();
    m_killCountPerWave = m_totalKillCountPerStep = {};
    m_state = m_wave == LastWave() ? EState::StageClear : EState::StartWave;
}

void LevelDesign::KillAllMonsters()
{
    const auto& active = GameLogicHandler::Logic().ActiveMonsterList;
    for (MonsterActor* monster : std::vector<MonsterActor*>(active.begin(), active.end())) {
        if (!monster->IsDead())
            monster->OnDead(nullptr, false, false);
    }
}
