/*
 * Fills the cells of an item grid. SetUp gives a cell its click relay and scale, and Show draws
 * the entry or switches the cell off where there is none.
 */
#include "screens/widgets/items/ItemSlotUIPopupList.h"

#include "engine/Log.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemSlotUIPopupList, "Tarnwick.UI.ItemSlotUIPopupList")
{
    record.Base<ListAdapter>();
    ENGINE_MEMBERS(pace);
}

void ItemSlotUIPopupList::InitList(ItemSlotUI::ClickMethod onClick, std::function<void(float)> onComplete)
{
    m_onClick = std::move(onClick);
    InitInsertion(std::move(onComplete));
}

void ItemSlotUIPopupList::UpdateModelWithoutAnimation(std::vector<Entry> items)
{
    if (IsInsert())
        return engine::Log::Information("이미 애니메이션이 진행중입니다.");
    ShowAtOnce(std::move(items));
}

void ItemSlotUIPopupList::SetUp(ItemSlotUI& slot)
{
    slot.OnClickMethod = Relay(m_onClick);
    slot.ChangeScale(1);
}

void ItemSlotUIPopupList::Show(ItemSlotUI& slot, const Entry& item, std::int32_t index)
{
    if (item == nullptr)
        return slot.SetOff();
    slot.UpdateView(*item);
    // Only the last entry can be the new one: index 2 of 3. TakeFirstShowing stands last, so it is
    // not asked about other cells or outside an insertion.
    if (IsInsert() && index == Count() - 1 && TakeFirstShowing(index))
        slot.PlayAppearAnimation();
}

}
