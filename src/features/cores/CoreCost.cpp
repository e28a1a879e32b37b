/*
 * Adds up what a core's next levels consume into one merged list. A level that does not exist only
 * marks the cost incomplete, while a cost without consume rows voids the whole result.
 */
#include "features/cores/CoreCost.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <iterator>

namespace Tarnwick::UI {

std::optional<CoreCost> CoreCost::Build(std::int32_t coreID, std::int32_t level, std::int32_t amount)
{
    const CoreTable* core = nullptr;
    CoreCost cost;
    if (!Design().TryFindCoreTable(coreID, core))
        return std::nullopt;
    // From level 3 by 2 this reads the rows of levels 4 and 5: each row holds the cost of reaching
    // its level.
    for (std::int32_t next = level + 1; next <= level + amount; ++next) {
        const CoreLevelTable* row = nullptr;
        if (!Design().TryFindCoreLevelTable(core->coreLevelID, next, row)) {
            cost.isComplete = false;
            continue;
        }
        ItemConvert::ItemInfoList items;
        if (!Design().TryBuildConsumeItemInfoList(row->consumeID, items)) {
            engine::Log::Error(engine::Format("The cost {0} of core {1} has no rows", row->consumeID, coreID));
            return std::nullopt;
        }
        std::ranges::move(items, std::back_inserter(cost.items));
    }
    cost.items = ItemConvert::Merge(cost.items);
    return cost;
}

}
