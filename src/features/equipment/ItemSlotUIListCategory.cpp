/*
 * Lays the inventory's categories out as one flat run of cells and draws the marks on each slot.
 * UpdateModel turns categories into items, titles and fillers; the grid then calls Show for a cell
 * and ShowGroup for a line. Both the worn and the merge marks come from m_environment, so
 * UpdateEnvModel must be called before the cells are drawn or refreshed.
 */
#include "features/equipment/ItemSlotUIListCategory.h"

#include "screens/core/lists/GridUtil.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/GridHeaderUI.h"
#include "user/convert/EnumConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemSlotUIListCategory, "Tarnwick.UI.ItemSlotUIListCategory")
{
    record.Base<ListAdapter>();
}

void ItemSlotUIListCategory::UpdateModel(const std::deque<ItemSlotCategoryModel>& categories)
{
    std::vector<GridUtil::Category> shape;
    for (const ItemSlotCategoryModel& category : categories)
        shape.push_back({static_cast<std::int32_t>(category.Count()), category.HaveHeader()});
    std::vector<ItemSlotCellModel> cells;
    for (const GridUtil::Cell& place : GridUtil::Flatten(shape, View().CellsPerGroup())) {
        using enum ItemSlotCellModel::EType;
        // Titles and fillers take up cells of their own but carry no data, so Show switches their
        // slots off. Without them a new category would start in the middle of a line.
        if (place.kind == GridUtil::ECellKind::Item)
            cells.push_back(
                categories[static_cast<std::size_t>(place.category)].Item(static_cast<std::size_t>(place.item)));
        else
            cells.push_back({.Id = -1, .Type = place.kind == GridUtil::ECellKind::Header ? Separator : Filler});
        cells.back().ParentCategory = nullptr; // the categories go
    }
    SlotGrid::UpdateModel(std::move(cells));
}

void ItemSlotUIListCategory::RefreshGradeUpMatStateChange(EquipmentUid uid)
{
    const std::int32_t index = IndexOf([uid](const ItemSlotCellModel& cell) {
        const auto* piece = dynamic_cast<const UserEquipInfo*>(cell.data.get());
        return piece != nullptr && piece->user->UID == uid;
    });
    // A piece out of sight has no widget and needs none: Show reads the current marks when it is
    // drawn later.
    if (ItemSlotUI* slot = WidgetAt(index))
        Show(*slot, At(index), index);
}

void ItemSlotUIListCategory::Show(ItemSlotUI& slot, const ItemSlotCellModel& cell, std::int32_t)
{
    if (cell.data == nullptr)
        return slot.SetOff();
    slot.UpdateView(*cell.data);
    // Materials fail this cast and get only their icon and red dot.
    if (const auto* piece = dynamic_cast<const UserEquipInfo*>(cell.data.get())) {
        const EquipmentUid uid = piece->user->UID;
        // A worn piece is never compared with itself, and the mark for a stronger one belongs to
        // the profile half alone.
        if (m_environment.installedDatas.CheckExistUID(uid))
            slot.AddOnEnableIntalled(true);
        else if (m_environment.parentUIMode == InvenSubUI::Profile)
            slot.AddOnCanMorePower(IsStronger(*piece));
        if (uid == m_environment.gradeUpTargetUID)
            slot.AddOnSelectedTarget();
        else if (m_environment.mergeMatUIDs.CheckExist(uid))
            slot.AddOnSelectedMat();
    }
    slot.AddOnReddot(cell.redDot);
}

bool ItemSlotUIListCategory::IsStronger(const UserEquipInfo& piece) const
{
    const auto worn = m_environment.installedDatas.GetData(EnumConvert::Equip2EquipFilter(piece.equipTable->equipType));
    // Any piece beats an empty slot.
    if (worn == nullptr)
        return true;
    const ItemEquipTable* row = nullptr;
    // Compared in this order, so grade 4 at level 1 beats grade 3 at level 50. A full tie is not
    // stronger, nor is anything when the worn piece has no design row.
    return Design().TryFindEquip(worn->ItemEquipID, row) &&
           std::tuple(piece.user->Grade, piece.equipTable->originGrade, piece.user->Level) >
               std::tuple(worn->Grade, row->originGrade, worn->Level);
}

void ItemSlotUIListCategory::ShowGroup(engine::ListHolder& group, const ItemSlotCellModel& first)
{
    auto* header = group.Root().GetComponent<GridHeaderUI>();
    // The title is closed explicitly on other lines, since a group may have shown one before.
    if (first.Type == ItemSlotCellModel::EType::Separator)
        header->ShowHeader(Translated("[UI_INVENTORY_MATERIAL_TITLE_TEXT]"));
    else
        header->CloseHeader();
    View().MeasureAfterLayout();
}

}
