/*
 * Compares a list of costs with the player's currencies and stacks. The test for payment and the
 * display both read the held amount through Owned, so they cannot disagree about it.
 */
#include "screens/widgets/items/ItemCost.h"

#include "screens/widgets/items/ConsumeSlotUI.h"
#include "user/convert/ItemConvert.h"
#include "user/records/UserAccount.h"

#include <algorithm>

namespace Tarnwick::UI {

namespace {

std::int64_t Owned(const ItemInfo& item, const CommonCostState& currencies, const ItemCost::StackItems& materials)
{
    // The kind vouches for the class here: the static_cast is unchecked.
    if (item.ItemType() == EItemType::Currency)
        return currencies.Get(static_cast<const ItemCurrencyInfo&>(item).Type());
    const auto held = materials.find(ItemConvert::GetItemID(item));
    return held != materials.end() ? held->second->Count : 0;
}

}

bool ItemCost::IsPayable(const CommonCostState& currencies, const StackItems& materials) const
{
    // Each entry is held against the full stock, which is why an item may be listed once only. An
    // empty list is payable.
    return std::ranges::all_of(items, [&](const std::shared_ptr<ItemInfo>& item) {
        return Owned(*item, currencies, materials) >= item->Count();
    });
}

void ItemCost::Show(std::span<const engine::Ref<ConsumeSlotUI>> slots, const CommonCostState& currencies,
                    const StackItems& materials) const
{
    for (std::size_t place = 0; place < slots.size(); ++place) {
        // With 3 slots and 2 items, the third slot is switched off.
        if (place < items.size())
            slots[place]->UpdateView(items[place]->ItemType(), items[place]->IconName(),
                                     Owned(*items[place], currencies, materials), items[place]->Count());
        else
            slots[place]->SetOff();
    }
}

}
