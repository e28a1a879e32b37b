#pragma once

#include "features/equipment/LobbyInvenUIModel.h"
#include "resources/items/ItemChangeRecords.h"
#include "screens/widgets/items/ItemSlotLists.h"

#include <deque>

namespace Tarnwick::UI {

// The inventory's grid. Each category begins on a line of its own, the materials under a title.
class ItemSlotUIListCategory : public ItemSlotGrid<ItemSlotCellModel>
{
public:
    // What the marks go by: worn, better than what is worn, chosen for the merge.
    struct Environment
    {
        InvenSubUI parentUIMode = InvenSubUI::None;
        EquipInstalledData installedDatas;
        EquipmentUid gradeUpTargetUID = EquipMergeMats::NonValidUID;
        EquipMergeMats mergeMatUIDs{-1, -1, -1};
    };

    void UpdateEnvModel(Environment environment) { m_environment = std::move(environment); }
    void UpdateModel(const std::deque<ItemSlotCategoryModel>& categories);
    // The marks of one piece, if it is in sight.
    void RefreshGradeUpMatStateChange(EquipmentUid uid);

private:
    void Show(ItemSlotUI& slot, const ItemSlotCellModel& cell, std::int32_t index) override;
    void ShowGroup(engine::ListHolder& group, const ItemSlotCellModel& first) override;
    bool IsStronger(const UserEquipInfo& piece) const;

    Environment m_environment;
};
ENGINE_RECORD(ItemSlotUIListCategory);

}
