/*
 * Hands the loaded record back to the run state, the director, the player and the HUD of a resumed
 * battle. The Load methods check the kind of battle themselves, so a caller may use them in any
 * battle once InitInGame has chosen the handler. They read the record as loaded, not the pending
 * one, which the battle's set-up may have changed by then. Restoring revivals, rerolls or HP also
 * lets the matching setters record again.
 */
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Log.h"

namespace {

BattleCache& Cache()
{
    return GameLogicHandler::Logic().Cache();
}

// The passive that summons a pod; empty for other monsters.
std::string_view PassiveOfPod(std::int32_t monsterID)
{
    if (monsterID == 2000)
        return "PassiveSkill/Player/LevelUp_Spwan_Common";
    if (monsterID == 2001)
        return "PassiveSkill/Player/LevelUp_Spwan_Passive";
    // The ids 2002 to 2005 share one passive. For 2006 the result is empty, and LoadPowerUpPod
    // leaves that pod out.
    return monsterID >= 2002 && monsterID <= 2005 ? "PassiveSkill/Player/LevelUp_Spwan_Active" : "";
}

}

const ContinueGameData& ContinueGameService::Restored() const
{
    // Static, because a reference to it is returned. A resumed boss challenge gets this blank
    // record without an error; a battle that resumes nothing gets it with one.
    static const ContinueGameData nothing;
    if (!IsEnableSetContinueData())
        engine::Log::Error("ContinueData not exist.");
    return RestoresAll() ? m_continueGameData : nothing;
}

// That of the run state, which has brought it within its table.
std::int32_t ContinueGameService::GetLevel() const
{
    // The saved level reaches the run state through LoadExpNLevel, so that has to come before this
    // call.
    return RestoresAll() ? Cache().Level() : Restored().level;
}

void ContinueGameService::LoadDungeonOverride(DungeonOverride& dungeonOverride) const
{
    const ContinueGameData::DungeonOverrideInfo& saved = m_continueGameData.dungeonOverrideInfo;
    // A record without an override also removes one that the caller had set: {false, 30} gives no
    // level, not 30.
    if (IsEnableSetContinueData())
        dungeonOverride.globalMonsterLevel =
            saved.useGlobalMonsterLevel ? std::optional(saved.globalMonsterLevel) : std::nullopt;
}

void ContinueGameService::LoadGold() const
{
    if (RestoresAll())
        Cache().IncreaseGold(nullptr, m_continueGameData.gold, false);
}

void ContinueGameService::LoadExpNLevel() const
{
    if (RestoresAll())
        Cache().SetContinueGameExpNLevel(m_continueGameData.exp, m_continueGameData.level);
}

void ContinueGameService::LoadWave() const
{
    if (RestoresAll())
        run_state::Director().SetContinueWave(m_continueGameData.wave, m_continueGameData.timeLimit,
                                              m_continueGameData.playTime);
}

void ContinueGameService::LoadKillCount() const
{
    if (RestoresAll())
        Cache().SetTotalKillCountPerStage(m_continueGameData);
}

void ContinueGameService::LoadMaxHitCount() const
{
    if (RestoresAll())
        Cache().SetMaxHitCount(m_continueGameData.maxHitCount);
}

void ContinueGameService::LoadConsumedItem() const
{
    if (!RestoresAll())
        return;
    for (const auto& [itemID, count] : m_continueGameData.consumedItemIDToCount)
        Cache().PlayerConsumeItemRecord.SetConsumedItemCount(itemID, count);
}

void ContinueGameService::LoadMonsterGroggyCount() const
{
    if (!RestoresAll())
        return;
    for (const auto& [monsterID, count] : m_continueGameData.monsterIDToGroggyCount)
        Cache().GroggyRecord.SetGroggyCount(monsterID, count);
}

void ContinueGameService::LoadModule()
{
    const ContinueGameData& saved = m_continueGameData;
    if (RestoresAll()) {
        // All picks are handed over at once. The reserved count stays 0 here, so SetSelectModule
        // records each pick reported from now on.
        Cache().AddContinueInstantModule(saved.modules);
    } else if (m_handler == EHandler::Challenge) {
        // The count is set before the picks are handed over, so that none of them is recorded
        // twice. The open offer is not counted because its pick is still to be made: with 3 saved
        // picks and an open offer, the fourth pick is the first to be appended.
        m_reservedModuleCount = static_cast<std::int32_t>(saved.modules.size());
        Cache().AddContinueReservedModule(saved.modules);
        if (!saved.lastRequestModule.IsEmpty())
            Cache().AddContinueReservedModule({&saved.lastRequestModule, 1});
    }
}

void ContinueGameService::LoadPassive() const
{
    if (!RestoresAll())
        return;
    PlayerActor& player = run_state::Player();
    for (const std::int32_t moduleID : m_continueGameData.passiveModuleIds) {
        const CorvexSDK::RowList<ModuleTable> rows = ModuleTable::FindGroup(moduleID);
        if (rows.empty())
            return;
        player.AppendPassives(&player, rows.front()->addPassiveID, false);
        run_state::Hud().AddPassiveSlot(*rows.front());
    }
}

void ContinueGameService::LoadResurrectionCount()
{
    if (!RestoresAll())
        return;
    // Opens SetADResurrection and SetStatusResurrection again; left set, revivals used from now on
    // would be missing from the record.
    m_awaitsResurrections = false;
    // The current data is read first so that its other fields survive the write.
    BattleCache::ResurrectionData left = Cache().GetResurrectionData();
    left.statusCount = m_continueGameData.remainStatusResurrection;
    left.adsCount = m_continueGameData.remainADResurrection;
    Cache().SetResurrectionData(left);
}

void ContinueGameService::LoadRerollCount()
{
    if (!IsEnableSetContinueData())
        return;
    // The pending record already holds this count, so nothing is lost by opening the setter before
    // the run state gets it.
    m_awaitsRerolls = false;
    Cache().SetResetCount(m_continueGameData.remainReroll);
}

void ContinueGameService::LoadPlayerHP()
{
    if (!RestoresAll())
        return;
    m_awaitsHP = false;
    ActorStatus& status = run_state::Player().Status();
    // 0 means that no HP was recorded, and the player keeps what it has. Otherwise a saved 900
    // with a maximum of 800 gives 800, so whatever raises the maximum has to be restored before
    // this call.
    if (m_continueGameData.currentPlayerHP != 0)
        status.SetHP(std::min(m_continueGameData.currentPlayerHP, status.MaxHP()));
    // Works only because the flag was cleared above. It records the HP after the limit, and from
    // then on Store keeps it up to date.
    SetPlayerHP(status.HP());
}

void ContinueGameService::LoadPowerUpPod()
{
    if (!RestoresAll())
        return;
    std::vector<std::string> passives;
    for (const std::int32_t monsterID : m_continueGameData.powerUpPodIDs) {
        if (const std::string_view passive = PassiveOfPod(monsterID); !passive.empty())
            passives.emplace_back(passive);
    }
    PlayerActor& player = run_state::Player();
    // The pods ordered inside AppendPassives are in the pending record already; without the flag
    // AddPowerUpPod would turn {2000} into {2000, 2000}, and each resume would add more. It is
    // lowered right after, so later pods are recorded.
    m_restoresPods = true;
    player.AppendPassives(&player, passives, true);
    m_restoresPods = false;
}
