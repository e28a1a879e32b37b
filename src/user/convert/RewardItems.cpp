/*
 * Follows a reward ID to its rows, from each row to its group, and builds an item from each row of
 * the group. The first failed lookup ends the whole run.
 */
#include "user/convert/RewardItems.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/RewardGroupTable.h"
#include "gamedesign/tables/RewardTable.h"
#include "user/rules/Design.h"

namespace Tarnwick::ItemConvert {

namespace {

bool FailFor(std::int32_t id)
{
    // Returns false so that a caller can log and leave in one statement.
    engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", id));
    return false;
}

}

bool TryAddReward(std::int32_t rewardID, ItemInfoList& items)
{
    IUtilFunction::RowList<RewardTable> rewards;
    if (!Design().TryFindRewardTable(rewardID, rewards))
        return FailFor(rewardID);
    for (const RewardTable* reward : rewards) {
        IUtilFunction::RowList<RewardGroupTable> group;
        if (!Design().TryFindRewardGroupTable(reward->rewardGroupID, group))
            return FailFor(reward->rewardGroupID);
        for (const RewardGroupTable* row : group) {
            std::shared_ptr<ItemInfo> item;
            if (!Design().TryBuildItemInfo(*row, item))
                return FailFor(row->ID);
            // Items are added at once and not taken back on a later failure.
            items.push_back(std::move(item));
        }
    }
    return true;
}

}
