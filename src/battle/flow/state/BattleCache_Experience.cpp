/*
 * Turns experience gains into levels and keeps the HUD gauge and the saved battle in step with
 * them. InitLevels must run first, since it sets the level range that gains, level-ups and
 * restored values are checked against. ExpUp pays for each level and calls LevelUp, which grants
 * the rewards and loads the next requirement. The pickup sounds are counted separately and played
 * one at a time by Update_Exp.
 */
#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "services/ISoundHandler.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr std::int32_t LevelUpTutorialStep = 9;

const PlayerLevelTable* RowOfLevel(std::int32_t level)
{
    const PlayerLevelTable* row = PlayerLevelTable::Find(level);
    if (row == nullptr)
        engine::Log::WarningOnce("PlayerLevelTable has no level " + std::to_string(level));
    return row;
}

void ShowExp(const BattleCache& cache)
{
    Tarnwick::UI::MainUIModel& hud = run_state::HudModel();
    hud.Level = cache.Level();
    hud.Exp = cache.Exp();
    hud.NeedExp = cache.NextLevelExp();
    hud.EXPDirty = true;
}

}

void BattleCache::InitLevels()
{
    const CorvexSDK::RowList<PlayerLevelTable> levels = PlayerLevelTable::FindAll();
    if (levels.size() < 2)
        throw engine::Error("PlayerLevelTable needs at least two levels");
    // The rows are taken to be in ascending order: the first is the starting level and the last
    // the highest. A row's needEXP is the price of reaching that row, so the first gauge comes
    // from the second row.
    m_level = levels.front()->ID;
    m_maxLevel = levels.back()->ID;
    m_nextLevelExp = levels[1]->needEXP;
    m_exp = m_waitingExpSounds = m_expFrameCount = 0;
    ShowLevel();
}

// At the last level the gauge keeps the length that led to it.
std::int32_t BattleCache::NeedExpFrom(std::int32_t level) const
{
    // With 50 as the last level, level 49 reads row 50 and level 50 reads row 50 again. A missing
    // row leaves the present requirement in force.
    const PlayerLevelTable* row = RowOfLevel(level < m_maxLevel ? level + 1 : level);
    return row != nullptr ? row->needEXP : m_nextLevelExp;
}

void BattleCache::ShowLevel() const
{
    ShowExp(*this);
    run_state::HudModel().LevelDirty = true;
}

float BattleCache::ExpRatio() const
{
    return m_nextLevelExp > 0 ? static_cast<float>(m_exp) / static_cast<float>(m_nextLevelExp) : 0;
}

void BattleCache::ExpUp(std::int32_t value)
{
    if (m_level >= m_maxLevel)
        return;
    const ActorStatus& status = run_state::Player().Status();
    // The rate scales the gain and is rounded down, then Wit is added flat on each call: 10 at a
    // rate of 1.25 with Wit 3 gives 12 + 3 = 15.
    const float gained = std::floor(status.GetValueFloat(ActorStatus::EType::WitRate) * static_cast<float>(value));
    m_exp = engine::SaturateToInt32(static_cast<double>(m_exp) + gained + status.GetValue(ActorStatus::EType::Wit));

    // One gain can pass several levels: 250 against needs of 100 and 120 leaves 150, then 30. The
    // price is taken off before LevelUp, which replaces m_nextLevelExp. The max keeps a negative
    // need from adding experience.
    while (m_level < m_maxLevel && m_exp >= m_nextLevelExp) {
        m_exp -= std::max(m_nextLevelExp, 0);
        LevelUp(false);
    }
    if (m_level >= m_maxLevel)
        m_exp = 0;

    // LevelUp has already shown values from the middle of the loop, so the final ones are shown
    // and saved here.
    ShowExp(*this);
    GameLogicHandler::ContinueGameService().SetExpNLevel(m_exp, m_level);
}

void BattleCache::LevelUp(bool clearEXP)
{
    if (m_level >= m_maxLevel)
        return;
    ++m_level;
    if (clearEXP)
        m_exp = 0;
    const PlayerLevelTable* row = RowOfLevel(m_level);
    // A level without a row still counts, but brings neither the player's level-up handling nor
    // module resets.
    if (row != nullptr)
        run_state::Player().PlayerAI().OnLevelUp(m_level, *row);
    if (m_level == 2 && GameLogicHandler::Logic().LogicDesc().playTutorialWave)
        GameLogicHandler::SituationSignReceiver().SendSituationSign(Tarnwick::ESituationEnum::LEVEL_UP,
                                                                    LevelUpTutorialStep);
    if (row != nullptr)
        AddCostResource(ECostType::ModuleResetCount, row->addModuleResetCount);

    // Must follow the increment of m_level, as the requirement belongs to the level just reached.
    m_nextLevelExp = NeedExpFrom(m_level);
    if (m_level < m_maxLevel)
        GameLogicHandler::ContinueGameService().SetExpNLevel(m_exp, m_level);
    else
        m_exp = m_nextLevelExp;
    ShowLevel();
}

void BattleCache::SetContinueGameExpNLevel(std::int32_t exp, std::int32_t level)
{
    // The level is bounded first because the limit for the experience depends on it. With a need
    // of 100, a saved 140 becomes 100 and -5 becomes 0. LevelUp is not called, so its rewards are
    // not granted again.
    m_level = std::min(std::max(level, PlayerLevelTable::FindAll().front()->ID), m_maxLevel);
    m_nextLevelExp = NeedExpFrom(m_level);
    m_exp = std::max(std::min(exp, m_nextLevelExp), 0);
    if (m_level != level || m_exp != exp)
        engine::Log::Warning("The saved battle's level or experience lies outside PlayerLevelTable");
    ShowLevel();
}

void BattleCache::EnqueueExpSound()
{
    if (m_waitingExpSounds < GameLogicHandler::Logic().InGameConstants().ExpSoundCapacity)
        ++m_waitingExpSounds;
}

void BattleCache::Update_Exp()
{
    // At most one waiting sound plays per interval: with an interval of 5, three queued sounds
    // need three separate fifth frames.
    if (++m_expFrameCount < GameLogicHandler::Logic().InGameConstants().IntervalFrameCount)
        return;
    m_expFrameCount = 0;
    if (m_waitingExpSounds > 0) {
        --m_waitingExpSounds;
        GameLogicHandler::Sound().PlayEXPSound();
    }
}
