#include "features/cores/CoreCost.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/CoreLevelTable.h"
#include "gamedesign/tables/CoreTable.h"
#include "lobby/widgets/items/ConsumeSlotUI.h"
#include "user/convert/ItemConvert.h"
#include "user/records/UserAccount.h"
#include "user/rules/Design.h"

#include <algorithm>
#include <iterator>

namespace Tarnwick::UI {

namespace {

std::int64_t Owned(const ItemInfo& item, const CommonCostState& currencies, const CoreCost::StackItems& materials)
{
    if (item.ItemType() == EItemType::Currency)
        return currencies.Get(static_cast<const ItemCurrencyInfo&>(item).Type());
    const auto held = materials.find(ItemConvert::GetItemID(item));
    return held != materials.end() ? held->second->Count : 0;
}

}

std::optional<CoreCost> CoreCost::Build(std::int32_t coreID, std::int32_t level, std::int32_t amount)
{
    const CoreTable* core = nullptr;
    CoreCost cost;
    if (!Design().TryFindCoreTable(coreID, core))
        return std::nullopt;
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

bool CoreCost::IsPayable(const CommonCostState& currencies, const StackItems& materials) const
{
    return isComplete && std::ranges::all_of(items, [&](const std::shared_ptr<ItemInfo>& item) {
               return Owned(*item, currencies, materials) >= item->Count();
           });
}

void CoreCost::Show(std::span<const engine::Ref<ConsumeSlotUI>> slots, const CommonCostState& currencies,
                    const StackItems& materials) const
{
    for (std::size_t place = 0; place < slots.size(); ++place) {
        if (place < items.size())
            slots[place]->UpdateView(items[place]->ItemType(), items[place]->IconName(),
                                     Owned(*items[place], currencies, materials), items[place]->Count());
        else
            slots[place]->SetOff();
    }
}

}
