#pragma once

#include "gamedesign/battle/flow/DungeonOverride.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "user/records/ContinueGameData.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// Lets an interrupted battle go on after a restart. The battle writes its progress into a pending record, which goes to
// the local store at a few moments; a resumed battle takes back what the loaded record holds. The hub owns the one
// service for the whole run. Between ClearSaveData and the next InitInGame nothing is written or restored.
class ContinueGameService
{
public:
    using EMonsterType = MonsterActorTable::EMonsterType;

    // A wave's start is saved in every battle, offers and picks only in the boss challenge.
    enum class ESaveTiming : std::uint8_t
    {
        ContinueWave,
        RequestModule,
        SelectModule
    };

    std::string UniqueToken;  // the server's, of the stage attempt
    bool PickUpItem = false;  // an item has just been picked up: the next SetPassive is its module
    bool IsFirstSetUI = true; // until a resumed battle has shown its first wave step

    // ContinueGameService.cpp

    ContinueGameService() { TryLoadContinueGameData(); }
    // Also after a new login. Each load counts as one of the three times that a record may be resumed.
    bool TryLoadContinueGameData();
    void InitInGame(DungeonTable::DungeonType type);
    // This battle resumes a record.
    bool IsEnableSetContinueData() const { return m_handler == EHandler::Normal || m_handler == EHandler::Challenge; }

    // Of a paid entry, until the battle's first commit: it is then resumed as a new battle.
    void SaveEntry(const DungeonTable& stage, const std::optional<Tarnwick::DungeonScheduleInfo>& schedule,
                   std::int32_t guildLevel) const;
    void TryCommitSaveData(ESaveTiming timing);
    void CommitSaveData();
    // The token may come before or after the battle's first commit; after it, it is stored at once.
    void SetUniqueToken(const std::string& token) { UniqueToken = token; }
    void ForceSaveData(const std::string& token);
    void ClearSaveData();
    // Ends the record, and leaves it in the store for the next start.
    void LeaveSaveData();

    void SetGuildLevel(std::int32_t level) { m_pending.guildLevel = level; }
    void SetDungeonScheduleInfo(const std::optional<Tarnwick::DungeonScheduleInfo>& schedule);
    void SetDungeonOverride(const DungeonOverride& dungeonOverride);
    void SetStageID(std::int32_t stageID) { m_pending.stageID = stageID; }
    void SetDungeonLevel(std::int32_t group, std::int32_t step);
    void SetGold(std::int32_t gold) { m_pending.gold = gold; }
    void SetExpNLevel(std::int32_t exp, std::int32_t level);
    void SetWave(std::int32_t wave) { m_pending.wave = wave; }
    void SetTimeLimit(float seconds) { m_pending.timeLimit = seconds; }
    void SetPlayTime(float seconds) { m_pending.playTime = seconds; }
    void SetMaxHitCount(std::int32_t count) { m_pending.maxHitCount = count; }
    void SetDefenseModeLife(std::int32_t livesLost) { m_pending.defenceModeLife = livesLost; }
    // Revivals, rerolls and HP keep their loaded values until they are restored: a battle's set-up writes fresh ones.
    void SetADResurrection(std::int32_t remain);
    void SetStatusResurrection(std::int32_t remain);
    void SetRerollCount(std::int32_t count);
    void SetPlayerHP(std::int32_t hp);

    void SetKillCount(EMonsterType monsterType, std::int32_t count);
    void SetKillCount(std::int32_t monsterID, std::int32_t count)
    {
        m_pending.monsterIDToKillCountPerStage[monsterID] = count;
    }
    void SetKillCountForGoldRush(EMonsterType monsterType, std::int32_t count);
    void SetKillCountForGoldRush(std::int32_t monsterID, std::int32_t count)
    {
        m_pending.monsterIDToKillCountPerGoldRushStage[monsterID] = count;
    }
    // The director's kills and targets; the index is 0 for Normal, 1 for Elite, 2 for Boss.
    void SetCountedKills(std::int16_t count, std::int32_t index) { m_pending.killCount.at(index) = count; }
    void SetTotalKillCount(std::int32_t count, std::int32_t index)
    {
        m_pending.totalKillCount.at(index) = static_cast<std::int16_t>(count);
    }

    void SetSelectModule(std::vector<std::int32_t> selections, std::int32_t index);
    void SetLastRequestModule(std::vector<std::int32_t> selections);
    void SetPassive(std::int32_t moduleID);
    // Each counts one more.
    void SetConsumedItem(std::int32_t itemID) { ++m_pending.consumedItemIDToCount[itemID]; }
    void SetMonsterGroggyCount(std::int32_t monsterID) { ++m_pending.monsterIDToGroggyCount[monsterID]; }
    void AddPowerUpPod(std::int32_t monsterID);
    void RemovePowerUpPod(std::int32_t monsterID);

    // ContinueGameService_Restore.cpp. A new battle restores nothing; a boss challenge only the monsters' level, its
    // rerolls and its offers.

    void LoadDungeonOverride(DungeonOverride& dungeonOverride) const;
    void LoadGold() const;
    void LoadExpNLevel() const;
    void LoadWave() const;
    void LoadKillCount() const;
    void LoadMaxHitCount() const;
    void LoadConsumedItem() const;
    void LoadMonsterGroggyCount() const;
    void LoadModule();
    void LoadPassive() const;
    void LoadResurrectionCount();
    void LoadRerollCount();
    void LoadPlayerHP();
    void LoadPowerUpPod();

    // Only for a resumed battle.
    std::int32_t GetLevel() const;
    std::int16_t GetKillCount(std::int32_t index) const { return Restored().killCount.at(index); }
    std::int16_t GetTotalKillCount(std::int32_t index) const { return Restored().totalKillCount.at(index); }
    std::int32_t GetTotalGoldRushKillCount(std::int32_t index) const
    {
        return Restored().killCountPerGoldRushStage.at(index);
    }
    std::int32_t GetDefenceModeLife() const { return Restored().defenceModeLife; }

private:
    // What kind of battle runs: none, a new one, a resumed one, a resumed boss challenge.
    enum class EHandler : std::uint8_t
    {
        None,
        Empty,
        Normal,
        Challenge
    };

    void Forget();
    void Store();
    bool RestoresAll() const { return m_handler == EHandler::Normal; }
    const ContinueGameData& Restored() const;

    ContinueGameData m_continueGameData; // as loaded, and made sound
    ContinueGameData m_pending;
    bool m_emptyData = true;
    EHandler m_handler = EHandler::None;
    bool m_savesOffers = false;
    bool m_firstSaveComplete = false;
    bool m_awaitsResurrections = false;
    bool m_awaitsRerolls = false;
    bool m_awaitsHP = false;
    bool m_restoresPods = false;            // those that are ordered now are in the record already
    std::int32_t m_reservedModuleCount = 0; // and so are this many of the coming picks
};
