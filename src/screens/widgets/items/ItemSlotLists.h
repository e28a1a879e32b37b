#pragma once

#include "resources/items/ItemInfo.h"
#include "screens/core/lists/SlotGrid.h"
#include "screens/widgets/items/ItemSlotCategoryModel.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <memory>

// The grids whose cells are item slots.
namespace Tarnwick::UI {

// What they share: a click on any cell goes to one action.
template <class Entry>
class ItemSlotGrid : public SlotGrid<Entry, ItemSlotUI>
{
public:
    ItemSlotUI::ClickMethod OnClickItem; // may be empty

    void InitList(ItemSlotUI::ClickMethod onClick) { OnClickItem = std::move(onClick); }

protected:
    void SetUp(ItemSlotUI& slot) override
    {
        slot.SetMethod(this->Relay(OnClickItem));
        slot.ChangeScale(1);
    }
};

// Rewards; fewer than a row stand in its middle.
class ItemSlotUIListBase : public ItemSlotGrid<std::shared_ptr<ItemInfo>>
{
private:
    bool CentersFirstGroup() const override { return true; }
    void Show(ItemSlotUI& slot, const Entry& item, std::int32_t index) override;
};
ENGINE_RECORD(ItemSlotUIListBase);

// Items with marks, from the left.
class ItemSlotUIListWithWish : public ItemSlotGrid<ItemInfoEx>
{
private:
    void Show(ItemSlotUI& slot, const ItemInfoEx& item, std::int32_t index) override;
};
ENGINE_RECORD(ItemSlotUIListWithWish);

// Rewards with marks; fewer than a row stand in its middle.
class ItemSlotUIListBaseExInfo : public ItemSlotUIListWithWish
{
private:
    bool CentersFirstGroup() const override { return true; }
};
ENGINE_RECORD(ItemSlotUIListBaseExInfo);

// What the player owns, with red dots.
class UserItemSlotUIList : public ItemSlotGrid<ItemSlotCellModel>
{
private:
    void Show(ItemSlotUI& slot, const ItemSlotCellModel& cell, std::int32_t index) override;
};
ENGINE_RECORD(UserItemSlotUIList);

}
