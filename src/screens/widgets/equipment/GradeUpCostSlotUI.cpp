#include "screens/widgets/equipment/GradeUpCostSlotUI.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/GradeLook.h"
#include "user/records/UserItemInfo.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GradeUpCostSlotUI, "Tarnwick.UI.GradeUpCostSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(imgLinkOn, imgLinkOff, itemSlot, goEmpty, m_goUnRegist, m_imgUnRegistBG, m_imgUnRegistIcon,
                   m_goUnRegistGrade, m_imgUnRegistGradeIcon);
}

void GradeUpCostSlotUI::SetCost(const UserEquipInfo* piece, std::int32_t unregistGrade,
                                std::string_view unregistIconName)
{
    if (piece != nullptr) {
        ShowLook(ELook::Filled);
        itemSlot->UpdateView(*piece);
        return;
    }
    ShowLook(ELook::Wanted);
    SetGradeFrame(m_imgUnRegistBG, unregistGrade);
    SetIcon(m_imgUnRegistIcon, AtlasTarget::EquipIcon, unregistIconName);
    SetShown(m_goUnRegistGrade, TrySetGradeBadge(m_imgUnRegistGradeIcon, unregistGrade));
}

void GradeUpCostSlotUI::SetCost(const ItemEquipInfo& equip)
{
    ShowLook(ELook::Filled);
    itemSlot->UpdateView(equip);
}

void GradeUpCostSlotUI::SetEmpty()
{
    ShowLook(ELook::Empty);
}

void GradeUpCostSlotUI::SetOff()
{
    Object().SetActive(false);
}

void GradeUpCostSlotUI::ShowLook(ELook look)
{
    Object().SetActive(true);
    SetShown(imgLinkOn, look == ELook::Filled);
    SetShown(imgLinkOff, look != ELook::Filled);
    SetShown(itemSlot, look == ELook::Filled);
    SetShown(goEmpty, look == ELook::Empty);
    SetShown(m_goUnRegist, look == ELook::Wanted);
}

}
