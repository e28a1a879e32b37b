#pragma once

#include "screens/widgets/items/ItemSlotUI.h"

#include <cstdint>
#include <string_view>

namespace Tarnwick {

struct UserEquipInfo;

}

namespace Tarnwick::UI {

// One place for a material of an equipment's grade-up: the chosen piece, the shadow of what is wanted there, or
// nothing.
class GradeUpCostSlotUI : public engine::Component
{
public:
    // Without a piece, the grade and icon say what is wanted.
    void SetCost(const UserEquipInfo* piece, std::int32_t unregistGrade, std::string_view unregistIconName);
    void SetCost(const ItemEquipInfo& equip);
    void SetEmpty();
    void SetOff();
    void SetMethod(ItemSlotUI::ClickMethod method) { itemSlot->SetMethod(std::move(method)); }

private:
    ENGINE_DESCRIBES_PRIVATE(GradeUpCostSlotUI);

    enum class ELook
    {
        Filled,
        Wanted,
        Empty
    };
    void ShowLook(ELook look);

    engine::Ref<engine::Image> imgLinkOn; // towards the piece that is raised
    engine::Ref<engine::Image> imgLinkOff;
    engine::Ref<ItemSlotUI> itemSlot;
    engine::Ref<engine::SceneObject> goEmpty;
    engine::Ref<engine::SceneObject> m_goUnRegist;
    engine::Ref<engine::Image> m_imgUnRegistBG;
    engine::Ref<engine::Image> m_imgUnRegistIcon;
    engine::Ref<engine::SceneObject> m_goUnRegistGrade;
    engine::Ref<engine::Image> m_imgUnRegistGradeIcon;
};
ENGINE_RECORD(GradeUpCostSlotUI);

}
