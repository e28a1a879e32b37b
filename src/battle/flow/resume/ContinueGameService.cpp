/*
 * Keeps the record of the running battle and writes it to the local store. TryLoadContinueGameData
 * reads the last record, counts the attempt and repairs the values; InitInGame then decides from
 * it what kind of battle runs and copies it into the pending record. From there on the battle's
 * setters change the pending record in memory, and only a commit or a forced save stores it.
 * InitInGame has to follow a load and precede the first commit, since without a handler
 * CommitSaveData does nothing. While loaded values wait to be restored, some setters ignore what
 * the battle's set-up reports.
 */
#include "battle/flow/resume/ContinueGameService.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Device.h"
#include "engine/Log.h"
#include "services/store/OxPrefs.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr std::int32_t NotBegun = 0; // a battle's level before its first wave

// Brings a stored record's lists to their lengths and its numbers into a range in which counting on cannot overflow.
// What depends on the stage, its wave and level, is checked where it is restored.
class Repair
{
public:
    explicit Repair(ContinueGameData& data)
    {
        for (std::int32_t* count :
             {&data.gold, &data.exp, &data.remainADResurrection, &data.remainStatusResurrection, &data.remainReroll,
              &data.maxHitCount, &data.currentPlayerHP, &data.defenceModeLife})
            Count(*count);
        Seconds(data.timeLimit);
        Seconds(data.playTime);
        Counts(data.killCountPerStage, ContinueGameData::MonsterClasses);
        Counts(data.killCountPerGoldRushStage, ContinueGameData::MonsterClasses);
        Counts(data.killCount, ContinueGameData::TargetClasses);
        Counts(data.totalKillCount, ContinueGameData::TargetClasses);
        for (ContinueGameData::CountByID* counts :
             {&data.consumedItemIDToCount, &data.monsterIDToGroggyCount, &data.monsterIDToKillCountPerStage,
              &data.monsterIDToKillCountPerGoldRushStage}) {
            // Only the counts are bounded, in place; the ids that serve as keys are left as they
            // are.
            for (auto entry = counts->begin(); entry != counts->end(); ++entry)
                Count(entry.value());
        }
        // A pick must point into its own list of offers: with three offers 0 to 2 are kept, -1 and
        // 3 are dropped, and a pick without offers is always dropped. The open offer in
        // lastRequestModule, whose index is -1, is not in this list.
        m_wasDamaged |= 0 != std::erase_if(data.modules, [](const ContinueGameData::ModuleSelectInfo& pick) {
                            return pick.selectedIndex < 0 || pick.selectedIndex >= std::ssize(pick.moduleSelections);
                        });
    }

    bool WasDamaged() const { return m_wasDamaged; }

private:
    template <class Number>
    void Count(Number& count)
    {
        // -5 becomes 0 and 2'000'000'000 becomes 1'000'000'000; two counts at the upper bound
        // still add up within 32 bits. The clamp works on 32 bits so that the bound fits for
        // narrower counts too, and the cast back loses nothing, as the value never grows beyond
        // what it was or zero.
        const auto sound = static_cast<Number>(std::clamp<std::int32_t>(count, 0, 1'000'000'000));
        // std::exchange hands back the old value, so the flag is raised only if clamping changed
        // it.
        m_wasDamaged |= std::exchange(count, sound) != sound;
    }

    template <class Number>
    void Counts(std::vector<Number>& counts, std::size_t length)
    {
        // Later code indexes these lists with at(), which throws on a short one. Missing entries
        // become 0 and surplus ones are cut; a changed length alone does not count as damage.
        counts.resize(length);
        for (Number& count : counts)
            Count(count);
    }

    void Seconds(float& seconds)
    {
        // NaN and infinity would spoil every later sum of times. Negative but finite values pass
        // unchanged.
        if (!std::isfinite(seconds)) {
            seconds = 0;
            m_wasDamaged = true;
        }
    }

    bool m_wasDamaged = false;
};

}

bool ContinueGameService::TryLoadContinueGameData()
{
    // Starting from the default record means that each early return below leaves the service
    // without anything to resume.
    Forget();
    IsFirstSetUI = true;
    try {
        // The count is raised on the store's own instance, where the check at launch sees it.
        const auto stored =
            Tarnwick::OxPrefs::GetObject(ContinueGameData::StoreKey, std::make_shared<ContinueGameData>());
        if (!stored || !stored->CanResume())
            return false;
        // A negative count is treated as 0, so -3 becomes 1. The second CanResume judges the
        // record with this attempt included; the raised count remains in the stored instance even
        // if the answer is no.
        stored->saveCount = std::max(stored->saveCount, 0) + 1;
        if (!stored->CanResume())
            return false;
        // A copy, so the repair below does not alter the store's instance.
        m_continueGameData = *stored;
    } catch (const std::exception& error) {
        engine::Log::Warning(std::string("이어하기 데이터 읽기 오류\n\n") + error.what());
        return false;
    }
    if (Repair(m_continueGameData).WasDamaged())
        engine::Log::Warning("The saved battle was damaged; what could not be right is left out");
    UniqueToken = m_continueGameData.uniqueToken; // its result needs it, however soon it comes
    // Such a record comes from SaveEntry and holds no progress. The result is true, yet
    // m_emptyData stays set, so InitInGame starts a new battle while UniqueToken keeps the
    // attempt's token.
    if (m_continueGameData.level == NotBegun) {
        m_continueGameData = ContinueGameData::Default();
        return true;
    }
    m_emptyData = false;
    return true;
}

void ContinueGameService::SaveEntry(const DungeonTable& stage,
                                    const std::optional<Tarnwick::DungeonScheduleInfo>& schedule,
                                    std::int32_t guildLevel) const
{
    const auto entry = std::make_shared<ContinueGameData>();
    entry->dungeonScheduleInfo =
        ContinueGameData::DungeonScheduleInfo::From(schedule.value_or(Tarnwick::DungeonScheduleInfo()));
    entry->groupLevel = stage.groupLevel;
    entry->stepLevel = stage.stepLevel;
    entry->stageID = stage.ID;
    // This level is what makes TryLoadContinueGameData treat the record as a battle without
    // progress. The pending record is not touched.
    entry->level = NotBegun;
    entry->guildLevel = guildLevel;
    entry->uniqueToken = UniqueToken;
    entry->version = engine::Device::Facts().applicationVersion;
    Tarnwick::OxPrefs::SetObject(ContinueGameData::StoreKey, entry);
}

void ContinueGameService::InitInGame(DungeonTable::DungeonType type)
{
    // The handler depends on the type of the saved stage, not on the type passed in, which only
    // decides whether offers are saved. A saved stage that is no longer in the table counts as a
    // normal one.
    const DungeonTable* saved = m_emptyData ? nullptr : DungeonTable::Find(m_continueGameData.stageID);
    const bool wasChallenge = saved != nullptr && saved->type == DungeonTable::DungeonType::BossChallenge;
    m_handler = m_emptyData ? EHandler::Empty : wasChallenge ? EHandler::Challenge : EHandler::Normal;
    m_savesOffers = type == DungeonTable::DungeonType::BossChallenge;
    // Starting from the loaded record keeps values that the battle has not reported yet from being
    // lost in the first commit.
    m_pending = m_continueGameData;
    // Rerolls are restored in both kinds of resumed battle, revivals and HP only in a normal one.
    // A flag set without a matching Load call would block its setter for the whole battle.
    m_awaitsRerolls = IsEnableSetContinueData();
    m_awaitsResurrections = m_awaitsHP = RestoresAll();
    m_firstSaveComplete = PickUpItem = false;
    m_reservedModuleCount = 0;
}

void ContinueGameService::TryCommitSaveData(ESaveTiming timing)
{
    if (timing == ESaveTiming::ContinueWave || m_savesOffers)
        CommitSaveData();
}

void ContinueGameService::CommitSaveData()
{
    // After ClearSaveData or LeaveSaveData a late commit must not write a record again.
    if (m_handler == EHandler::None)
        return;
    m_firstSaveComplete = true;
    // A token that has arrived since the load wins; the record's own is only the fallback.
    if (UniqueToken.empty())
        UniqueToken = m_pending.uniqueToken;
    m_pending.uniqueToken = UniqueToken;
    m_pending.version = engine::Device::Facts().applicationVersion;
    Store();
}

void ContinueGameService::ForceSaveData(const std::string& token)
{
    // Before the first commit the store may still hold the entry's record, which must not be
    // replaced by a half-filled pending one. The token is not kept in that case.
    if (!m_firstSaveComplete)
        return;
    m_pending.uniqueToken = UniqueToken = token;
    Store();
}

void ContinueGameService::ClearSaveData()
{
    // The reset comes first, so Store writes the default record over the saved one.
    LeaveSaveData();
    Store();
}

void ContinueGameService::LeaveSaveData()
{
    Forget();
    UniqueToken.clear();
}

void ContinueGameService::Forget()
{
    m_continueGameData = m_pending = ContinueGameData::Default();
    m_emptyData = true;
    m_handler = EHandler::None;
    m_firstSaveComplete = false;
}

void ContinueGameService::Store()
{
    // A power changes the life without a hit or a heal.
    const PlayerActor* player = m_pending.currentPlayerHP != 0 ? GameLogicHandler::Logic().FindPlayer() : nullptr;
    // A recorded HP of 0 means none yet, and the player is not asked. SetPlayerHP still refuses
    // while the loaded HP waits, so a save before LoadPlayerHP keeps the loaded value.
    if (player != nullptr)
        SetPlayerHP(player->Status().HP());
    // The store gets its own copy; later setters do not change it until the next save.
    Tarnwick::OxPrefs::SetObject(ContinueGameData::StoreKey, std::make_shared<ContinueGameData>(m_pending));
}

void ContinueGameService::SetDungeonScheduleInfo(const std::optional<Tarnwick::DungeonScheduleInfo>& schedule)
{
    m_pending.dungeonScheduleInfo =
        ContinueGameData::DungeonScheduleInfo::From(schedule.value_or(Tarnwick::DungeonScheduleInfo()));
}

void ContinueGameService::SetDungeonOverride(const DungeonOverride& dungeonOverride)
{
    ContinueGameData::DungeonOverrideInfo& info = m_pending.dungeonOverrideInfo;
    // Without an override the flag is cleared and the old number stays: after {true, 30} comes
    // {false, 30}. Readers must look at the flag first.
    info = {dungeonOverride.globalMonsterLevel.has_value(),
            dungeonOverride.globalMonsterLevel.value_or(info.globalMonsterLevel)};
}

void ContinueGameService::SetDungeonLevel(std::int32_t group, std::int32_t step)
{
    m_pending.groupLevel = group;
    m_pending.stepLevel = step;
}

void ContinueGameService::SetExpNLevel(std::int32_t exp, std::int32_t level)
{
    m_pending.exp = exp;
    m_pending.level = level;
}

void ContinueGameService::SetADResurrection(std::int32_t remain)
{
    if (!m_awaitsResurrections)
        m_pending.remainADResurrection = remain;
}

void ContinueGameService::SetStatusResurrection(std::int32_t remain)
{
    if (!m_awaitsResurrections)
        m_pending.remainStatusResurrection = remain;
}

void ContinueGameService::SetRerollCount(std::int32_t count)
{
    if (!m_awaitsRerolls)
        m_pending.remainReroll = count;
}

void ContinueGameService::SetPlayerHP(std::int32_t hp)
{
    if (!m_awaitsHP)
        m_pending.currentPlayerHP = hp;
}

void ContinueGameService::SetKillCount(EMonsterType monsterType, std::int32_t count)
{
    m_pending.killCountPerStage.at(static_cast<std::size_t>(monsterType)) = count;
}

void ContinueGameService::SetKillCountForGoldRush(EMonsterType monsterType, std::int32_t count)
{
    m_pending.killCountPerGoldRushStage.at(static_cast<std::size_t>(monsterType)) = count;
}

void ContinueGameService::SetSelectModule(std::vector<std::int32_t> selections, std::int32_t index)
{
    // Picks replayed from the record are in it already and only count down. With 3 reserved, the
    // first three calls store nothing and the fourth is appended.
    if (m_reservedModuleCount > 0)
        --m_reservedModuleCount;
    else
        m_pending.modules.push_back({std::move(selections), index});
}

void ContinueGameService::SetLastRequestModule(std::vector<std::int32_t> selections)
{
    // An offer made during the replay is an old one and must not replace the open offer. The index
    // -1 stands for nothing chosen yet.
    if (m_reservedModuleCount == 0)
        m_pending.lastRequestModule = {std::move(selections), -1};
}

void ContinueGameService::SetPassive(std::int32_t moduleID)
{
    // Reading the flag also clears it, so one pickup records one module, and passives gained in
    // other ways are not recorded.
    if (std::exchange(PickUpItem, false))
        m_pending.passiveModuleIds.push_back(moduleID);
}

void ContinueGameService::AddPowerUpPod(std::int32_t monsterID)
{
    if (!m_restoresPods)
        m_pending.powerUpPodIDs.push_back(monsterID);
}

void ContinueGameService::RemovePowerUpPod(std::int32_t monsterID)
{
    std::vector<std::int32_t>& pods = m_pending.powerUpPodIDs;
    // Removes a single entry, as several pods may share an id: {2000, 2000} becomes {2000}. An
    // unknown id changes nothing.
    if (const auto pod = std::ranges::find(pods, monsterID); pod != pods.end())
        pods.erase(pod);
}
