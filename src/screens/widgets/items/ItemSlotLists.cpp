/*
 * Connects the list classes to the item slot: each Show draws one entry into a slot that may have
 * held another. UpdateView comes first because it clears the marks, and marks set before it would
 * be lost.
 */
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemSlotUIListBase, "Tarnwick.UI.ItemSlotUIListBase")
{
    record.Base<ListAdapter>();
}

ENGINE_DESCRIBE(ItemSlotUIListWithWish, "Tarnwick.UI.ItemSlotUIListWithWish")
{
    record.Base<ListAdapter>();
}

// Inherits Show from its base and differs only in centring its first group.
ENGINE_DESCRIBE(ItemSlotUIListBaseExInfo, "Tarnwick.UI.ItemSlotUIListBaseExInfo")
{
    record.Base<ItemSlotUIListWithWish>();
}

ENGINE_DESCRIBE(UserItemSlotUIList, "Tarnwick.UI.UserItemSlotUIList")
{
    record.Base<ListAdapter>();
}

void ItemSlotUIListBase::Show(ItemSlotUI& slot, const Entry& item, std::int32_t)
{
    slot.UpdateView(*item);
}

void ItemSlotUIListWithWish::Show(ItemSlotUI& slot, const ItemInfoEx& item, std::int32_t)
{
    slot.UpdateView(*item.itemInfo);
    slot.AddOnExState(item.exState);
}

void UserItemSlotUIList::Show(ItemSlotUI& slot, const ItemSlotCellModel& cell, std::int32_t)
{
    slot.UpdateView(*cell.data);
    slot.AddOnReddot(cell.redDot);
}

}
