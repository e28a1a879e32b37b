/*
 * Checks entries to three kinds of event dungeon and settles their battles. Enter looks for a
 * season that runs now and takes the price or counts an advert; Finish turns the battle's result
 * into a best value, coins and drawn rewards. Gathered candies and the coins that CoinsOf works
 * out by rule come together in Harvest, which holds them to a daily limit by the count in the
 * player's dungeonCoins.
 */
#include "server/EventDungeons.h"

#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/EventDungeonModeRewardRuleTable.h"
#include "gamedesign/tables/EventDungeonModeTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "server/Lists.h"
#include "server/Stages.h"

#include <algorithm>
#include <iterator>
#include <limits>

namespace LocalServer::EventDungeons {

using namespace Tarnwick;
using enum DungeonTable::DungeonType;
using EMonsterType = MonsterActorTable::EMonsterType;

namespace {

// Entries of the same type add up. Monsters without a row and negative counts add nothing, so no
// entry can lower the sum.
std::int64_t KillsOf(const Turn& turn, const Request::CFinishStageRequest& result, EMonsterType type)
{
    std::int64_t kills = 0;
    for (const Shared::CMonsterKillInfo& kill : result.MonsterKillInfoList) {
        const auto* monster = turn.rows.Find<MonsterActorTable>(kill.MonsterID);
        if (monster != nullptr && monster->monsterType == type)
            kills += std::max(kill.KillCount, 0);
    }
    return kills;
}

// For example, 10 waves at 2, 50 percent at 1 and 3 Gold kills at 0.5 make 20 + 50 + 1.5 = 71.5.
// The fraction is kept until Harvest, so that parts of coins from several sources can make a whole
// one.
double CoinsOf(const Turn& turn, const EventDungeonModeRewardRuleTable& rule,
               const Request::CFinishStageRequest& result)
{
    const auto forKills = [&](EMonsterType type, double rate) {
        return rate * static_cast<double>(KillsOf(turn, result, type));
    };
    return static_cast<double>(rule.countPerWave) * result.ClearWave +
           static_cast<double>(rule.countPerHP1Percent) * result.CountRemainHPPercent +
           forKills(EMonsterType::Normal, rule.ratePerKillNormal) +
           forKills(EMonsterType::Elite, rule.ratePerKillElite) + forKills(EMonsterType::Boss, rule.ratePerKillBoss) +
           forKills(EMonsterType::Gold, rule.ratePerKillGold);
}

Items Harvest(Turn& turn, double earned)
{
    auto& coins = turn.player.dungeonCoins;
    // Has to come before DailyQuantity is read, as the room for more coins is worked out from it.
    turn.BeginCoinDay();
    const std::int32_t most = turn.rows.Rule(EGlobalRuleID::EVENTDUNGEONCOIN_DAILY_LIMIT_COUNT) +
                              turn.BenefitOf(EEntryBuffType::AddEventModePointLimit);
    const std::int32_t room = most - coins.DailyQuantity;
    // A limit of 500 and a benefit of 100 with 590 already gained leave room for 10: then 71.5
    // gives 10, but 7.9 gives 7. The room can be negative once the benefit has gone; the outer max
    // turns that into 0.
    const auto gained = static_cast<std::int32_t>(std::max(std::min<double>(earned, room), 0.0));
    coins.DailyQuantity += gained;
    return turn.CurrencyItem(ECurrencyType::EventDungeonCoin, gained);
}

}

bool Includes(const DungeonTable& stage)
{
    return stage.type == GoldRush || stage.type == Defence || stage.type == CandyDrop;
}

EErrorCode Enter(Turn& turn, const DungeonTable& stage, bool isByAdvert)
{
    const auto seasons = turn.rows.FindGroup<EventDungeonModeTable>(stage.ID);
    const auto season = std::ranges::find_if(
        seasons, [&](const EventDungeonModeTable* row) { return turn.IsBetween(row->startTime, row->endTime); });
    // Stands before any payment, so that a refusal outside the season costs nothing.
    if (season == seasons.end())
        return EErrorCode::STAGEEVENTMODE_CANNOT_PLAYTIME;
    if (!isByAdvert)
        return turn.Pay(stage.consumeID);
    auto& views =
        EntryOf(turn.player.dungeonAdverts.StageEventAdViewInfoList, &Shared::CStageEventAdViewInfo::StageID, stage.ID);
    return turn.PayByAdvert(views.AdViewCount, views.AdViewTime,
                            {.mostPerDay = (*season)->adMaxCount,
                             .pause = (*season)->adCoolTime,
                             .tooMany = EErrorCode::STAGEEVENTMODE_ADVIEWCOUNT_OVER,
                             .tooSoon = EErrorCode::STAGEEVENTMODE_ADVIEW_COOLTIME});
}

Items Finish(Turn& turn, const DungeonTable& stage, const Request::CFinishStageRequest& result,
             Shared::CStageInfo& progress)
{
    const std::int64_t candies = Stages::CountGathered(turn, result, ECurrencyType::EventDungeonCoin);
    const std::int64_t record = stage.type == CandyDrop ? candies : KillsOf(turn, result, EMonsterType::Gold);
    // The former value is the lower bound, so the best never falls: with 30 noted, 25 leaves 30
    // and 45 makes it 45. The upper bound keeps the cast in range.
    progress.AccumulateValue = static_cast<std::int32_t>(
        std::clamp<std::int64_t>(record, progress.AccumulateValue, std::numeric_limits<std::int32_t>::max()));

    // The first rule says what counts; each gives its reward from its wave on.
    const auto rules = turn.rows.FindGroup<EventDungeonModeRewardRuleTable>(stage.ID);
    const double byRule = rules.empty() ? 0 : CoinsOf(turn, *rules.front(), result);
    // Summed first, so that both kinds of coins share one daily limit and are rounded down once.
    Items items = Harvest(turn, static_cast<double>(candies) + byRule);
    // With waveStep 5, 10 and 15, a ClearWave of 10 draws the first two rewards. The coin limit
    // does not touch these draws.
    for (const EventDungeonModeRewardRuleTable* rule : rules) {
        if (result.ClearWave >= rule->waveStep)
            std::ranges::move(turn.Draw(rule->rewardID, 1, turn.random), std::back_inserter(items));
    }
    return items;
}

}
