/*
 * Ends a run, offers the player a way back into it, and pauses the battle. TryResurrection either
 * opens the popup and stops both the actors and the level, or moves the level to an end state.
 * OnResrrectionSuccess lifts those pauses and books the use in the cache and the continue service.
 * OnCompleteDungeon gathers its report from the level, the player and the cache as they are at the
 * call, so they must still hold the run's figures.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/events/GlobalSkillEventManager.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/world/IEntityUI.h"
#include "modes/records/CompleteDungeonDesc.h"

#include <cmath>

using DungeonType = DungeonTable::DungeonType;
using Tarnwick::UI::EResurrectionType;

void GameLogicManager::OnCompleteDungeon(bool isVictory)
{
    // The flag is set and its old value tested in one go, so the first call decides the result and
    // later ones are dropped.
    if (std::exchange(m_isReported, true))
        return;
    const ::LevelDesign& director = LevelDesign();
    const DungeonTable& dungeon = director.Data();
    const PlayerActor* player = FindPlayer();
    // A run without a player is reported with 0 percent.
    const std::int32_t hpPercent = player != nullptr ? player->Status().CalculateNSaveServerSendHPRate() : 0;
    // Defence reports the waves cleared, other dungeons the current step. An event dungeon counts
    // as won even when isVictory is false.
    LogicDesc().inGameManager->CompleteDungeon({
        .dungeonType = dungeon.type,
        .groupLv = dungeon.groupLevel,
        .stepLv = dungeon.stepLevel,
        .waveStep = dungeon.type == DungeonType::Defence ? director.GetClearWave() : director.CurrentWaveStep(),
        .result = isVictory || director.IsEventDungeon(),
        .resultGold = m_cache->Gold(),
        .playTimeTick = PlayTimeTicks(),
        .monsterKillInfoList = GetMonsterKillInfo(dungeon.type),
        .userOwnedModuleList = m_cache->GetUserOwnModuleList(),
        .userOwnedCoreModuleList = BattleCache::GetUserOwnedCoreModuleList(),
        .countRemainHPPercent = hpPercent,
        .maxHitCount = m_cache->MaxHitUpCount(),
        .consumedItemList = m_cache->PlayerConsumeItemRecord.GetConsumedItems(),
        .monsterGroggyInfoList = m_cache->GroggyRecord.GetGroggyInfos(),
        .totalDamage = m_cache->PlayerDamageRecord.TotalDamage,
    });
}

std::vector<Tarnwick::Shared::CMonsterKillInfo> GameLogicManager::GetMonsterKillInfo(DungeonType type) const
{
    std::vector<Tarnwick::Shared::CMonsterKillInfo> kills;
    for (const auto& [id, count] : type == DungeonType::GoldRush ? Cache().IDToTotalKillCountPerGoldRushStageDict()
                                                                 : Cache().IDToTotalKillCountPerStageDict())
        kills.push_back({.MonsterID = id, .KillCount = count});
    return kills;
}

std::int64_t GameLogicManager::PlayTimeTicks() const
{
    const double seconds = HasLevelDesign() ? m_levelDesign->PlayTime : 0;
    // Rounded to whole milliseconds before the change to ticks: 12.3456 seconds become 12346
    // milliseconds. Longer times stop at the largest 32-bit number of milliseconds, a little under
    // 25 days.
    return engine::SaturateToInt32(std::round(seconds * 1000)) * engine::TimeSpan::TicksPerMillisecond;
}

void GameLogicManager::TryResurrection()
{
    using enum ::LevelDesign::EState;
    ::LevelDesign& director = LevelDesign();
    if (director.State() != StartWave && director.State() != Battle)
        return;
    // A resurrection left in the cache is not enough: with no time on the level's clock the run
    // ends here as well.
    if (m_cache->CheckCanResurrect() && director.TimeLimit > 0) {
        IMainUI().OpenReusrrectionUI(true);
        Pause(true);
        director.Pause(true);
    } else {
        director.SetState(director.IsEventDungeon() ? StageEnd : StageFail);
    }
}

void GameLogicManager::OnResrrectionSuccess(EResurrectionType type)
{
    Player().Resurrect();
    isOpendPopup = false;
    // The level's pause and the hub's are separate, and TryResurrection set both, so both must be
    // lifted.
    LevelDesign().Pause(false);
    Pause(false);
    IMainUI().OnResurrect();
    if (IMainUI().IsOpenPauseUI())
        IMainUI().ClosePauseUI();

    if (type == EResurrectionType::AD) {
        m_cache->DecreaseResurrectionCountAds();
        // Read after the decrease, so the service receives what is left. Types other than AD and
        // Status change neither count.
        m_continueGameService->SetADResurrection(m_cache->GetResurrectionData().adsCount);
    } else if (type == EResurrectionType::Status) {
        m_cache->DecreaseResurrectionCountStatus();
        m_continueGameService->SetStatusResurrection(m_cache->GetResurrectionData().statusCount);
    }
    GlobalSkillEventManager::Instance().PlayerResurrectionEvent.Raise(type == EResurrectionType::AD);
}

void GameLogicManager::Pause(bool flag)
{
    // BeginStep_In copies this flag, so a change in the middle of a step holds actors back only
    // from the next one. Calls are not counted: one Pause(false) ends any number of earlier pauses
    // and sets the clock's scale to 1, whatever it was before.
    m_isPause = flag;
    if (auto* stageClock = GameLogicHandler::Clock().LevelDesignClock())
        stageClock->SetLocalTimeScale(flag ? 0 : 1);
}

void GameLogicManager::SetBattleHUDVisible(bool flag) const
{
    IMainUI().SetVisible(flag);
    IEntityUI().SetVisible(flag);
}
