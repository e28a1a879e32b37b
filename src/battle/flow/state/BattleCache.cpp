/*
 * Resets and steps the state of a battle run, and keeps its gold, resurrections, rerolls and skill
 * tokens. Init empties the records and works out the rerolls, while InitBattleCache sets what
 * depends on the dungeon. InitResurrectionStatus has to come after the latter, which overwrites
 * the counts it adds to. Changes of gold and rerolls made here go straight into the continue-game
 * record, so a new way of changing them should pass through the same methods.
 */
#include "battle/flow/state/BattleCache.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/world/IEntityUI.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/PlayerLevelTable.h"
#include "gamedesign/tuning/GameConstants.h"
#include "user/records/UserSubscriptions.h"

#include <algorithm>

using Tarnwick::EEntryBuffType;

namespace {

// A buff that is not among the entry buffs counts as 0, so callers can add the result without a
// check.
std::int32_t BuffValue(const BattleCache::EntryBuffStates& buffs, EEntryBuffType type)
{
    const auto found = buffs.find(type);
    return found != buffs.end() ? found->second.Value : 0;
}

std::int32_t Sum(std::int32_t left, std::int32_t right)
{
    // A double holds the sum of two 32-bit integers exactly, so the limit is applied to the true
    // sum: 2147483647 + 1 stays 2147483647 and does not wrap.
    return engine::SaturateToInt32(static_cast<double>(left) + right);
}

Tarnwick::UI::IEntityUI& WorldUI()
{
    return GameLogicHandler::Logic().IEntityUI();
}

}

void BattleCache::Init(const EntryBuffStates& entryBuffStates)
{
    m_isEndurabilityRecoveryState = true;
    InitModules();
    m_playerSkillInfoDict.clear();
    m_monsterSkillInfoDict.clear();
    m_skillTokenDict.clear();
    m_itemDropInfoDict.clear();

    PlayerDamageRecord.Clear();
    PlayerConsumeItemRecord.Clear();
    GroggyRecord.Clear();
    PlayerDamageRecord.SetPrevRecord();

    m_maxHitUpCount = 0;
    BuildProjectileData();
    InitLevels();

    ContinueGameService& record = GameLogicHandler::ContinueGameService();
    // The buff's share is kept apart as well, because SetResetCount raises its limit by it. With 2
    // from the first level row and 1 from the buff, the count is 3 and the share 1.
    const std::int32_t rerollsFromBuff = BuffValue(entryBuffStates, EEntryBuffType::Status_AddModuleReroll);
    m_rerolls = {.rerollCount = Sum(PlayerLevelTable::FindAll().front()->addModuleResetCount, rerollsFromBuff),
                 .rerollBuffCount = rerollsFromBuff};
    record.SetRerollCount(m_rerolls.rerollCount);

    run_state::HudModel().TryGetHitSpriteCallback = &TryGetHitSprite;
    run_state::HudModel().TryGetHitIntervalCountCallback = &TryGetHitIntervalCount;

    // The loads come after the records and the highest hit count have been emptied above.
    record.LoadMaxHitCount();
    record.LoadConsumedItem();
    record.LoadMonsterGroggyCount();
}

void BattleCache::InitBattleCache(const DungeonTable& dungeonTable, const EntryBuffStates& entryBuffStates)
{
    m_nowDungeon = &dungeonTable;
    m_gold = 0;
    InitHits();
    m_skillTokenDict.clear();
    SetInitModules(dungeonTable);

    const std::int32_t fromBuff = BuffValue(entryBuffStates, EEntryBuffType::Status_AddResurrection);
    // The status counts start with the buff's share alone. At -1 the gem counts fail the test in
    // CheckCanResurrect, so gems give no resurrection until SetResurrectionData brings positive
    // ones.
    m_resurrections = {.adsCount = dungeonTable.useAdResurrection,
                       .adsMaxCount = dungeonTable.useAdResurrection,
                       .statusCount = fromBuff,
                       .statusMaxCount = fromBuff,
                       .statusAddCount = fromBuff,
                       .gemCount = -1,
                       .gemMaxCount = -1,
                       .disableResurrection = !dungeonTable.allResurrectionUse};
    GameLogicHandler::ContinueGameService().SetADResurrection(m_resurrections.adsCount);
}

void BattleCache::UpdateBattleCache()
{
    // Hits and tokens share one time step of the stage's clock, so they slow down or stand still
    // with it.
    const float dt = GameLogicHandler::Clock().LevelDesignClock()->DeltaTime();
    UpdateHits(dt);
    UpdateSkillTokens(dt);
    Update_Exp();
}

void BattleCache::IncreaseGold(Actor* actor, std::int32_t gold, bool showGoldText)
{
    m_gold = Sum(m_gold, gold);
    run_state::HudModel().Gold = m_gold;
    run_state::HudModel().GoldDirty = true;
    GameLogicHandler::ContinueGameService().SetGold(m_gold);
    // The text shows the gain, not the new total. Without an actor there is nowhere to show it,
    // but the gold still counts.
    if (showGoldText && actor != nullptr)
        WorldUI().SetDamageUI(*actor, gold, "Gold");
}

// Adds the player's own resurrections to those from the buff, both left and maximum. A second call
// would add them again.
void BattleCache::InitResurrectionStatus(const PlayerActor& player)
{
    const std::int32_t count = player.Status().GetValue(ActorStatus::EType::Resurrection);
    m_resurrections.statusCount = Sum(m_resurrections.statusCount, count);
    m_resurrections.statusMaxCount = Sum(m_resurrections.statusMaxCount, count);
    GameLogicHandler::ContinueGameService().SetStatusResurrection(m_resurrections.statusCount);
}

bool BattleCache::CheckCanResurrect() const
{
    // A kind counts only when its maximum and what is left are both above 0. The Increase methods
    // raise only what is left, so a kind with a maximum of 0 stays unusable.
    const ResurrectionData& left = m_resurrections;
    return !left.disableResurrection &&
           ((left.statusMaxCount > 0 && left.statusCount > 0) || (left.adsMaxCount > 0 && left.adsCount > 0) ||
            (left.gemMaxCount > 0 && left.gemCount > 0));
}

void BattleCache::InvalidateResurrect()
{
    // The maxima stay, so raising a count later can make its kind usable again.
    m_resurrections.adsCount = m_resurrections.statusCount = m_resurrections.gemCount = 0;
}

void BattleCache::SetResetCount(std::int32_t value)
{
    const std::int32_t most = GameLogicHandler::Logic().GameConstants().ModuleResetCountMax;
    // With a tuned maximum of 5 and 2 from the buff, a value of 9 becomes 7.
    m_rerolls.rerollCount = std::min(value, Sum(most, m_rerolls.rerollBuffCount));
    GameLogicHandler::ContinueGameService().SetRerollCount(m_rerolls.rerollCount);
}

void BattleCache::AddCostResource(ECostType target, std::int32_t value)
{
    if (target == ECostType::ModuleResetCount)
        SetResetCount(Sum(m_rerolls.rerollCount, value));
}

void BattleCache::SetSkillToken(std::int32_t uid, std::int32_t maxCount, float regenTime, std::int32_t regenCount)
{
    // A new token starts full. For a known UID nothing is changed, so further calls do not refill
    // it.
    m_skillTokenDict.try_emplace(
        uid, SkillToken{.count = maxCount, .maxCount = maxCount, .regenCount = regenCount, .regenTime = regenTime});
}

bool BattleCache::CheckSkillToken(std::int32_t uid) const
{
    const auto token = m_skillTokenDict.find(uid);
    // An unknown UID counts as used up.
    return token != m_skillTokenDict.end() && token->second.count > 0;
}

void BattleCache::UseSkillToken(std::int32_t uid)
{
    // Takes one without looking at what is left, so CheckSkillToken has to be asked first.
    if (auto token = m_skillTokenDict.find(uid); token != m_skillTokenDict.end())
        --token.value().count;
}

void BattleCache::UpdateSkillTokens(float dt)
{
    for (auto entry = m_skillTokenDict.begin(); entry != m_skillTokenDict.end(); ++entry) {
        SkillToken& token = entry.value();
        // A full token's timer stands still, so the wait for a refill begins only after a use.
        if (token.count >= token.maxCount)
            continue;
        token.timer += dt;
        // One refill per step at most, and time beyond regenTime is dropped. With 2 of 3 left and
        // a regenCount of 2, the sum of 4 is cut to 3.
        if (token.timer >= token.regenTime) {
            token.timer = 0;
            token.count = std::min(Sum(token.count, token.regenCount), token.maxCount);
        }
    }
}

bool BattleCache::CheckAutoOwnedHPUI(const Actor* actor)
{
    // A null actor ends here too, since the cast then gives null; below, actor can be
    // dereferenced.
    const auto* monster = dynamic_cast<const MonsterActor*>(actor);
    if (monster == nullptr)
        return true;
    const EMonsterType type = monster->MonsterType();
    const bool isSmall = type == EMonsterType::Normal || type == EMonsterType::Chest || type == EMonsterType::Product;
    // The world UI is asked only about small monsters; for others the answer is true at once.
    return !isSmall || WorldUI().CheckOwnedHPUI(*actor);
}

void BattleCache::PlayRiseBossHPUI(Actor& actor, float duration)
{
    run_state::Hud().PlayRiseBossHP(actor, duration);
}

void BattleCache::AssignBossHPUI(Actor& actor)
{
    run_state::Hud().AssignBossHP(actor);
}

void BattleCache::SetBossHPUI(Actor& actor)
{
    run_state::Hud().SetBossHP(actor);
}

void BattleCache::SetHPUI(Actor& actor)
{
    WorldUI().SetHPUI(actor);
}
