#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/director/SpeechBubbleHandler.h"
#include "battle/flow/director/StageMode.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/map/MapController.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/graph/GraphOwner.h"

namespace {

constexpr float HurryFromSeconds = 33;
constexpr float HurryShownSeconds = 2;

}

void LevelDesign::CustomUpdate(float frameTime)
{
    if (m_pause)
        return;
    const float dt = frameTime * m_clock->TimeScale() * ContinueGameTimeScale;
    UpdateGameTime(dt);
    m_mapController->CustomUpdate(dt);
    m_aiOwner->Update();
    for (const std::unique_ptr<Spawner>& spawner : m_spawners)
        spawner->CustomUpdate(dt);
    UpdateKillCount();
    m_speechBubbleHandler->CustomUpdate(dt);
}

void LevelDesign::UpdateGameTime(float dt)
{
    if (!m_updatePlayTime)
        return;
    PlayTime += dt;
    if (!m_isRunGameTime || TimeLimit < 0)
        return;
    TimeLimit -= dt;
    GameLogicHandler::ContinueGameService().SetTimeLimit(TimeLimit);

    if (m_mode->warnsOfTime && TimeLimit <= HurryFromSeconds && !std::exchange(m_showTimeoutUI, true))
        run_state::Hud().ShowWaveDescription("[UI_HUD_HURRY_TEXT]", HurryShownSeconds);
    if (TimeLimit < 0)
        TimeOut();
    else
        ShowTime(TimeLimit, false);
}

void LevelDesign::TimeOut()
{
    TimeLimit = 0;
    if (std::exchange(m_hasTimedOut, true))
        return;
    if (m_mode->isEventDungeon) {
        m_state = EState::StageEnd;
        return;
    }
    GameLogicHandler::Logic().Cache().InvalidateResurrect();
    if (PlayerActor* player = GameLogicHandler::Logic().FindPlayer(); player != nullptr && !player->IsDead())
        player->OnDead(nullptr, false, false);
    run_state::Hud().ShowTimeOut();
}

void LevelDesign::UpdateKillCount()
{
    if (!m_isRunGameTime || m_monsterKillQueue.empty())
        return;
    const std::size_t kind = m_monsterKillQueue.front();
    m_monsterKillQueue.pop_front();
    if (m_killCountPerWave[kind] <= 0)
        return;

    --m_killCountPerWave[kind];
    if (m_totalKillCountPerStep[kind] > 0) {
        --m_totalKillCountPerStep[kind];
        ++m_killCountForContinueGame[kind];
    }
    if (m_mode->showsKills) {
        Tarnwick::UI::MainUIModel& hud = run_state::HudModel();
        hud.TotalKillCountPerStep.assign(m_totalKillCountPerStep.begin(), m_totalKillCountPerStep.end());
        hud.WaveKillCountDirty = true;
    }
    GameLogicHandler::ContinueGameService().SetCountedKills(m_killCountForContinueGame[kind],
                                                            static_cast<std::int32_t>(kind));
}
