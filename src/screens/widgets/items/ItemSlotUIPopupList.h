#pragma once

#include "screens/core/lists/InsertingList.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/items/ItemSlotUI.h"

namespace Tarnwick::UI {

// Items that were just received: UpdateModel lets them pop into the grid one by one. The result screens of lobby and
// battle hold it, as the theme's part "RewardGrid".
class ItemSlotUIPopupList : public InsertingList<SlotGrid<std::shared_ptr<ItemInfo>, ItemSlotUI>>
{
public:
    // At every opening. The second action hears that all items are in, with the seconds that the screen should still
    // stay. Both may be empty.
    void InitList(ItemSlotUI::ClickMethod onClick, std::function<void(float)> onComplete);
    // Refused during an insertion.
    void UpdateModelWithoutAnimation(std::vector<Entry> items);

private:
    ENGINE_DESCRIBES_PRIVATE(ItemSlotUIPopupList);

    bool CentersFirstGroup() const override { return true; }
    void SetUp(ItemSlotUI& slot) override;
    void Show(ItemSlotUI& slot, const Entry& item, std::int32_t index) override;

    ItemSlotUI::ClickMethod m_onClick;
};
ENGINE_RECORD(ItemSlotUIPopupList);

}
