/*
 * Keeps the combo, the running hit count and the kill counts of a battle. Attacks raise the first
 * two and restart their timers, and UpdateHits clears each count when its timer ends. The hit
 * count on screen trails the real one and climbs step by step, with a sound where a grade begins.
 * Kills are written to ContinueGameService as they happen and can be loaded back from its saved
 * data.
 */
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "gamedesign/tables/ComboDamageTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "services/ISoundHandler.h"

#include <algorithm>

namespace {

const InGameConstants& Tuning()
{
    return GameLogicHandler::Logic().InGameConstants();
}

// What a table by grade holds for the grade that begins at exactly this count; null when there is none.
template <class Value>
const Value* OfGradeAt(std::int32_t hitCount, const engine::OrderedMap<InGameConstants::EHitType, Value>& table)
{
    // Only the exact start of a grade matches: with grades from 10 and 50, a count of 11 gives
    // null. A grade that the second table lacks gives null as well.
    const auto grade = Tuning().HitTypeCountDict.find(hitCount);
    if (grade == Tuning().HitTypeCountDict.end())
        return nullptr;
    const auto entry = table.find(grade->second);
    return entry != table.end() ? &entry->second : nullptr;
}

void ShowHitCount(std::int32_t hitCount)
{
    run_state::HudModel().HitCount = hitCount;
    run_state::HudModel().HitDirty = true;
}

// True in the step in which a running timer ends.
bool RunsOut(float& timer, float dt)
{
    // A timer at 0 is stopped, so the end is reported once and not again in later steps.
    if (timer <= 0)
        return false;
    // The clamp makes the comparison with 0 exact: 0.01 left and a step of 0.02 ends at 0, not at
    // -0.01.
    timer = std::max(timer - dt, 0.0f);
    return timer == 0;
}

}

void BattleCache::InitHits()
{
    ClearComboCount();
    const CorvexSDK::RowList<ComboDamageTable> combos = ComboDamageTable::FindAll();
    // The highest combo row is the cap. An empty table gives a cap of 0, which holds the combo at
    // 0.
    m_comboMaxCount = combos.empty() ? 0 : combos.back()->ID;
    m_hitUpCount = m_viewHitUpCount = 0;
    m_hitUpTimer = m_hitUpCountUpTimer = 0;
    m_stageKills = {};
    m_goldRushKills = {};
}

void BattleCache::UpdateHits(float dt)
{
    if (RunsOut(m_comboTimer, dt))
        ClearComboCount();
    // Both counts are reset together, so the catch-up below finds them equal and does not count on
    // from an ended streak.
    if (RunsOut(m_hitUpTimer, dt)) {
        m_hitUpCount = m_viewHitUpCount = 0;
        ShowHitCount(0);
    }
    if (m_viewHitUpCount == m_hitUpCount)
        return;
    m_hitUpCountUpTimer -= dt;
    if (m_hitUpCountUpTimer <= 0) {
        // The timer is set anew rather than topped up, so the count climbs by at most one step per
        // call, however long dt is.
        m_hitUpCountUpTimer = Tuning().HitUpTimer;
        // The screen shows whole groups of hits: with HitUpAttackCount at 3, steps 1, 2 and 3 show
        // 0, 0 and 1. The max avoids a division by zero.
        OnUpdateHit(++m_viewHitUpCount / std::max(Tuning().HitUpAttackCount, 1));
    }
}

std::int32_t BattleCache::IncreaseComboCount(std::int32_t count)
{
    // The sum is formed as double and saturated before the cap applies, so a huge count cannot
    // wrap. The timer restarts even when the combo is already at its cap.
    m_comboCount = std::min(m_comboMaxCount, engine::SaturateToInt32(static_cast<double>(m_comboCount) + count));
    m_comboTimer = Tuning().ComboDuration;
    return m_comboCount;
}

void BattleCache::ClearComboCount()
{
    m_comboCount = 0;
    m_comboTimer = 0;
}

void BattleCache::IncreaseHitCount()
{
    // Only the real count moves here; UpdateHits brings m_viewHitUpCount after it. The best count
    // is stored at once and outlasts the end of the streak.
    m_maxHitUpCount = std::max(m_maxHitUpCount, ++m_hitUpCount);
    GameLogicHandler::ContinueGameService().SetMaxHitCount(m_maxHitUpCount);
    m_hitUpTimer = Tuning().HitDuration;
}

void BattleCache::OnUpdateHit(std::int32_t hitCount)
{
    if (const InGameConstants::HitSoundData* sound = OfGradeAt(hitCount, Tuning().m_hitSoundDatas))
        GameLogicHandler::Sound().PlayUISound(sound->ClipName(), 0);
    ShowHitCount(hitCount);
}

bool BattleCache::TryGetHitSprite(std::int32_t hitCount, std::shared_ptr<const engine::Sprite>& sprite)
{
    const std::string* name = OfGradeAt(hitCount, Tuning().HitSpriteDict);
    sprite = name != nullptr ? GameLogicHandler::Resource().Sprite().GetSprite(Tarnwick::AtlasTarget::InGameHUD, *name)
                             : nullptr;
    // The result tells whether a sprite name is set for this count, not whether GetSprite returned
    // a sprite.
    return name != nullptr;
}

bool BattleCache::TryGetHitIntervalCount(std::int32_t hitCount, std::int32_t& count)
{
    // The largest start is searched for, so the order of the dictionary does not matter.
    std::int32_t lastGrade = 0;
    for (const auto& [from, grade] : Tuning().HitTypeCountDict)
        lastGrade = std::max(lastGrade, from);
    const std::int32_t interval = Tuning().LastHitInterval;
    // Marks lie beyond the last grade at multiples of the interval: with a last grade of 100 and
    // an interval of 50, 150 gives 1, 200 gives 2 and 130 gives none. Testing interval > 0 first
    // protects the remainder and the division.
    const bool isMarked = hitCount > lastGrade && interval > 0 && hitCount % interval == 0;
    count = isMarked ? (hitCount - lastGrade) / interval : 0;
    return isMarked;
}

void BattleCache::IncreaseTotalKillCountPerStage(EMonsterType monsterType, std::int32_t monsterID)
{
    // Kills made after the battle is decided change neither the counts nor the record.
    if (run_state::IsWonOrLost())
        return;
    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    const std::int32_t kills = m_stageKills.Add(monsterType);
    record.SetKillCount(monsterType, kills);
    record.SetKillCount(monsterID, ++m_stageKills.byID[monsterID]);
    // Gold and Exp monsters count under their own type and again as Normal, so the counts by type
    // can add up to more than the kills. The count by ID rises once.
    if (monsterType == EMonsterType::Gold || monsterType == EMonsterType::Exp)
        record.SetKillCount(EMonsterType::Normal, m_stageKills.Add(EMonsterType::Normal));

    Tarnwick::UI::MainUIModel& hud = run_state::HudModel();
    if (monsterType == EMonsterType::Normal && m_nowDungeon->type == DungeonTable::DungeonType::CandyDrop) {
        hud.CandyDropModeKillCount = kills;
        hud.CandyDropModeKillCountDirty = true;
    } else if (monsterType == EMonsterType::Gold && m_nowDungeon->type == DungeonTable::DungeonType::GoldRush) {
        hud.GoldRushModeKillCount = kills;
        hud.GoldRushModeKillCountDirty = true;
    }
}

void BattleCache::IncreaseTotalKillCountPerGoldRushStage(EMonsterType monsterType, std::int32_t monsterID)
{
    if (run_state::IsWonOrLost())
        return;
    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    // Unlike the stage count, this one adds nothing to Normal and leaves the HUD alone.
    record.SetKillCountForGoldRush(monsterType, m_goldRushKills.Add(monsterType));
    record.SetKillCountForGoldRush(monsterID, ++m_goldRushKills.byID[monsterID]);
}

void BattleCache::SetTotalKillCountPerStage(const ContinueGameData& saved)
{
    const auto restore = [](Kills& kills, const std::vector<std::int32_t>& byType, const CountByID& byID) {
        // The shorter length decides: surplus saved types are ignored, and types missing from the
        // save keep their present count. The counts by ID are replaced as a whole.
        std::copy_n(byType.begin(), std::min(byType.size(), kills.byType.size()), kills.byType.begin());
        kills.byID = byID;
    };
    restore(m_stageKills, saved.killCountPerStage, saved.monsterIDToKillCountPerStage);
    restore(m_goldRushKills, saved.killCountPerGoldRushStage, saved.monsterIDToKillCountPerGoldRushStage);
}
