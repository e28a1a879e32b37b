#pragma once

#include "screens/core/lists/BaseScrollListSlotUI.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <memory>

namespace Tarnwick::UI {

struct PurchaseCurrencyUIListData : BaseScrollListData
{
    std::shared_ptr<const ItemInfo> RewardItem;
    CellClickData ClickData; // empty until its item is clicked
};

// An item slot as the cell of a selectable grid: a click is written into the entry, which is then reported.
class PurchaseCurrencyUISlot : public BaseScrollListSlotUI
{
public:
    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override;

private:
    ENGINE_DESCRIBES_PRIVATE(PurchaseCurrencyUISlot);

    void OnClickItem(const CellClickData& click);

    engine::Ref<ItemSlotUI> m_slotUI;
};
ENGINE_RECORD(PurchaseCurrencyUISlot);

}
