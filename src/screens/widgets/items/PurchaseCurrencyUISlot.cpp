/*
 * Joins an item slot to a selectable list cell: ShowUI binds the entry and its item, and
 * OnClickItem stores the click in that entry before it runs the base's callback.
 */
#include "screens/widgets/items/PurchaseCurrencyUISlot.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(PurchaseCurrencyUISlot, "PurchaseCurrencyUISlot")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_slotUI);
}

bool PurchaseCurrencyUISlot::ShowUI(Entry entry, SelectCallback callback, bool selected)
{
    InitUI();
    const auto data = std::dynamic_pointer_cast<PurchaseCurrencyUIListData>(entry);
    if (!BaseScrollListSlotUI::ShowUI(data, std::move(callback), selected))
        return false;
    // The entry may still hold the click of an earlier showing.
    data->ClickData = {};
    m_slotUI->SetMethod(std::bind_front(&PurchaseCurrencyUISlot::OnClickItem, this));
    m_slotUI->UpdateView(*data->RewardItem);
    return true;
}

void PurchaseCurrencyUISlot::OnClickItem(const CellClickData& click)
{
    if (m_entry == nullptr)
        return;
    static_cast<PurchaseCurrencyUIListData&>(*m_entry).ClickData = click;
    OnClickSlotCallback();
}

}
