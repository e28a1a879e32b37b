#pragma once

#include "user/records/UserItemInfo.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace Tarnwick::UI {

struct ItemSlotCategoryModel;

// One cell of an inventory.
struct ItemSlotCellModel
{
    enum class EType
    {
        Item,
        Filler,   // completes the last row of a category
        Separator // of the row above a category with a header
    };

    bool redDot = false;
    std::shared_ptr<const UserItemInfo> data;
    const ItemSlotCategoryModel* ParentCategory = nullptr;
    std::int32_t Id = 0; // -1 for the cells that a grid adds
    EType Type = EType::Item;
};

// The owned items of one kind. Its cells point back at it, so it stays where it is made.
struct ItemSlotCategoryModel
{
    explicit ItemSlotCategoryModel(EItemType type) : itemType(type) {}
    ItemSlotCategoryModel(const ItemSlotCategoryModel&) = delete;
    ItemSlotCategoryModel& operator=(const ItemSlotCategoryModel&) = delete;

    void Insert(std::shared_ptr<const UserItemInfo> item, bool redDot)
    {
        items.push_back({.redDot = redDot, .data = std::move(item), .ParentCategory = this});
    }
    std::size_t Count() const { return items.size(); }
    const ItemSlotCellModel& Item(std::size_t index) const { return items.at(index); }
    bool HaveHeader() const { return itemType == EItemType::Material; }

    EItemType itemType;
    std::vector<ItemSlotCellModel> items;
};

}
