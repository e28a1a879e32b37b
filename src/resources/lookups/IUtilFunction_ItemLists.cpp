/*
 * Turns reward and price rows into lists of ItemInfo objects, checks which points may be given
 * out, and draws a row from a random group. The builders follow two policies:
 * TryBuildRewardItemInfoList skips what it cannot build and keeps the rest, while the price and
 * replacement lists fail as a whole. AppendItems is shared by the player builders and reports its
 * own failures to the log.
 */
#include "engine/Log.h"
#include "gamedesign/tables/BattlePassTable.h"
#include "gamedesign/tables/ConsumeTable.h"
#include "gamedesign/tables/PlayerActorTable.h"
#include "gamedesign/tables/PlayerUpgradeLevelTable.h"
#include "gamedesign/tables/RandomGroupTable.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "kit/core/RateBox.h"
#include "resources/items/ItemInfo.h"
#include "resources/lookups/IUtilFunction.h"
#include "resources/lookups/RowSearch.h"
#include "user/rules/DateTimeHelper.h"

#include <algorithm>
#include <string>

namespace Tarnwick {

namespace {

void LogMissing(const std::string& id, std::string_view table)
{
    engine::Log::Error(id + "로 " + std::string(table) + "을 찾을 수 없습니다.");
}

// Stops at the first row that is no item, with a line in the log.
template <class Row>
bool AppendItems(const IUtilFunction& lookups, CorvexSDK::RowList<Row> rows, IUtilFunction::ItemInfoList& list)
{
    for (const Row* row : rows) {
        std::shared_ptr<ItemInfo> info;
        if (!lookups.TryBuildItemInfo(*row, info)) {
            // Names the table and the row, since the function serves different row types.
            LogMissing(std::string(engine::RecordOf<Row>().Name()) + " " + std::to_string(row->ID), "ItemInfo");
            // Items added before the bad row stay in the list, so a caller that wants none of them
            // has to clear it.
            return false;
        }
        list.push_back(std::move(info));
    }
    return true;
}

}

// Goes from the reward's rows to their groups and from there to the items. A missing group or an
// item that cannot be built is logged and passed over, so one bad row does not cost the player the
// rest.
bool IUtilFunction::TryBuildRewardItemInfoList(std::int32_t rewardID, ItemInfoList& list) const
{
    list.clear();
    for (const RewardTable* reward : RewardTable::FindGroup(rewardID)) {
        RowList<RewardGroupTable> group;
        if (!TryFindRewardGroupTable(reward->rewardGroupID, group)) {
            engine::Log::Error("보상 그룹 테이블을 찾을 수 없습니다. (" + std::to_string(reward->rewardGroupID) + ")");
            continue;
        }
        for (const RewardGroupTable* row : group) {
            std::shared_ptr<ItemInfo> info;
            if (!TryBuildItemInfo(*row, info)) {
                engine::Log::Error("아이템을 빌드할 수 없습니다. (" + std::to_string(row->ID) + ")");
                continue;
            }
            // The item type is tested first because the cast is unchecked. Points that may not be
            // given out now are dropped without a log line.
            if (info->ItemType() != EItemType::Point || CheckRewardablePoint(static_cast<ItemPointInfo*>(info.get())))
                list.push_back(std::move(info));
        }
    }
    return !list.empty();
}

bool IUtilFunction::TryBuildRewardFirstItemInfo(std::int32_t rewardID, std::shared_ptr<ItemInfo>& info) const
{
    ItemInfoList list;
    // Takes the first item that survives the filtering above, which need not come from the first
    // row.
    info = TryBuildRewardItemInfoList(rewardID, list) ? list.front() : nullptr;
    return info != nullptr;
}

bool IUtilFunction::TryBuildConsumeItemInfoList(std::int32_t consumeID, ItemInfoList& list) const
{
    return TryBuildConsumeItemInfoList(consumeID, 1, list);
}

bool IUtilFunction::TryBuildConsumeItemInfoList(std::int32_t consumeID, std::int32_t multiple, ItemInfoList& list) const
{
    list.clear();
    for (const ConsumeTable* row : ConsumeTable::FindGroup(consumeID)) {
        std::shared_ptr<ItemInfo> info;
        if (!TryBuildItemInfoMultiple(*row, multiple, info)) {
            // A partial price would look too cheap, so one bad row discards the whole list.
            list.clear();
            return false;
        }
        list.push_back(std::move(info));
    }
    return !list.empty();
}

bool IUtilFunction::TryBuildConsumeFirstItemInfo(std::int32_t consumeID, std::shared_ptr<ItemInfo>& info) const
{
    info = nullptr;
    RowList<ConsumeTable> rows;
    // The first row may be read only after TryFindConsume has succeeded.
    return TryFindConsume(consumeID, rows) && TryBuildItemInfo(*rows.front(), info);
}

// Tells three outcomes apart: a built price, a failure in the data, and a player already at the
// top level. The last sets both flags, so callers should look at isMaxLevel before treating
// isFailed as an error.
UpgradeConsumeState IUtilFunction::TryBuildPlayerUpgradeConsumeList(std::int32_t playerID, std::int32_t playerLv,
                                                                    ItemInfoList& list) const
{
    constexpr UpgradeConsumeState Failed{.isMaxLevel = false, .isFailed = true};
    list.clear();
    const PlayerUpgradeLevelTable* upgrade = nullptr;
    if (!TryFindPlayerUpgradeLevelTable(playerID, playerLv, upgrade)) {
        LogMissing(std::to_string(playerID) + ", " + std::to_string(playerLv), "PlayerUpgradeLevelTable");
        return Failed;
    }
    // The last row of the group counts as the top level, so rows must be in level order. This
    // comes after the lookup above, as back() needs a group with rows, and before the price
    // lookup, so the top level needs no price.
    if (playerLv == PlayerUpgradeLevelTable::FindGroup(playerID).back()->level)
        return {.isMaxLevel = true, .isFailed = true};

    RowList<ConsumeTable> price;
    if (!TryFindConsume(upgrade->upgradeConsumeID, price)) {
        LogMissing(std::to_string(upgrade->upgradeConsumeID), "ConsumeTable");
        return Failed;
    }
    return AppendItems(*this, price, list) ? UpgradeConsumeState() : Failed;
}

bool IUtilFunction::TryBuildPlayerUnlockConsumeList(std::int32_t playerID, ItemInfoList& list) const
{
    list.clear();
    const PlayerActorTable* player = PlayerActorTable::Find(playerID);
    RowList<ConsumeTable> price;
    // A missing player or price fails without a log line here; only a row that is no item gets
    // one, from AppendItems.
    return player != nullptr && TryFindConsume(player->unlockConsumeID, price) && AppendItems(*this, price, list);
}

// Gathers the items given in place of the player character. Unlike TryBuildRewardItemInfoList it
// accepts no gaps and does not filter points.
bool IUtilFunction::TryBuildPlayerReplaceRewardList(std::int32_t playerID, ItemInfoList& list) const
{
    list.clear();
    const PlayerActorTable* player = PlayerActorTable::Find(playerID);
    if (player == nullptr) {
        LogMissing(std::to_string(playerID), "PlayerActorTable");
        return false;
    }
    RowList<RewardTable> rewards;
    if (!TryFindRewardTable(player->replaceRewardID, rewards)) {
        LogMissing(std::to_string(player->replaceRewardID), "RewardTable");
        return false;
    }
    for (const RewardTable* reward : rewards) {
        RowList<RewardGroupTable> group;
        const bool hasGroup = TryFindRewardGroupTable(reward->rewardGroupID, group);
        if (!hasGroup)
            LogMissing(std::to_string(reward->rewardGroupID), "RewardGroupTable");
        // AppendItems has already logged its own failure, so only the missing group needed a line
        // above.
        if (!hasGroup || !AppendItems(*this, group, list)) {
            // Removes items from earlier groups too, so a failed call never leaves a partial
            // reward.
            list.clear();
            return false;
        }
    }
    return true;
}

// MiragePoint is never given out and PassPoint only while some battle pass is running; other types
// always pass.
bool IUtilFunction::CheckRewardablePoint(const ItemPointInfo* pointInfo) const
{
    if (pointInfo == nullptr || pointInfo->pointTable->type == EPointType::MiragePoint)
        return false;
    if (pointInfo->pointTable->type != EPointType::PassPoint)
        return true;
    // Read once, so that all passes are compared with the same moment.
    const engine::DateTime now = DateTimeHelper::Now();
    return std::ranges::any_of(BattlePassTable::FindAll(), [now](const BattlePassTable* pass) {
        return IsRunning(*pass, &BattlePassTable::startTime, &BattlePassTable::closeTime, now);
    });
}

// Draws one row by weight. An unknown or empty group gives null, which callers must check before
// using the result.
const RandomGroupTable* IUtilFunction::CalculateRandomGroupTableResult(std::int32_t groupID) const
{
    const RowList<RandomGroupTable> rows = RandomGroupTable::FindGroup(groupID);
    if (rows.empty())
        return nullptr;
    return CorvexSDK::Roulette(rows, [](const RandomGroupTable* row) { return row->weight; }).Pick();
}

}
