#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "screens/widgets/equipment/StatusDescSlotUI.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <array>
#include <cstddef>
#include <cstdint>

struct ItemEquipGradeTable;

namespace Tarnwick::UI {

// The widgets for a piece at its new grade: how far its level may rise now, and what the grade adds.
struct GradeUpGain
{
    void Show(const UserItemEquipData& piece, const ItemEquipGradeTable& before,
              const ItemEquipGradeTable& after) const;

    engine::Ref<ItemSlotUI> resultItem;
    engine::Ref<engine::Label> textName;
    engine::Ref<engine::Label> textBeforeLevelLimit;
    engine::Ref<engine::Label> textAfterLevelLimit;
    engine::Ref<engine::SceneObject> goUnLockDesc; // not for a grade that adds nothing
    engine::Ref<StatusDescSlotUI> statusDesc;
};
ENGINE_RECORD(GradeUpGain);

// Which of a merge's materials, from 0, each of the three cost slots shows. The first slot stands in the middle, so
// they lie there in their order.
constexpr std::size_t NoMaterial = 3;
constexpr std::array<std::size_t, 3> MaterialsInSlots(std::int32_t count)
{
    if (count == 1)
        return {0, NoMaterial, NoMaterial};
    if (count == 2)
        return {NoMaterial, 0, 1};
    return {1, 0, 2};
}

}
