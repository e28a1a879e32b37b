#include "screens/widgets/equipment/EquipFilterUI.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EquipFilterUI::FilterSlot, "Tarnwick.UI.EquipFilterUI+FilterSlot")
{
    ENGINE_MEMBERS(equipFilter, imgBG, imgIcon, btnFilter);
}

ENGINE_DESCRIBE(EquipFilterUI, "Tarnwick.UI.EquipFilterUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(goFilterUI, btnOpenFilter, imgFocusingType, rectTrsArrow, goSelectList, goSelectBG, btnSelectCancel,
                   filterAll, filterWeapon, filterArmor, filterPants, filterGlove, filterNeclace, filterBoots);
}

void EquipFilterUI::Bind(const std::function<void(EEquipFilter)>& clickMethod)
{
    m_bindings.clear();
    for (const FilterSlot* slot : Slots()) {
        m_bindings.push_back(slot->btnFilter->Clicked().Subscribe(
            [clickMethod, filter = slot->equipFilter] { CallIfSet(clickMethod, filter); }));
    }
    m_bindings.push_back(btnOpenFilter->Clicked().Subscribe([this] { ShowSelectList(!goSelectList->IsActive()); }));
    m_bindings.push_back(btnSelectCancel->Clicked().Subscribe([this] { CloseSelectList(); }));
}

void EquipFilterUI::SetActive(bool active)
{
    SetShown(goFilterUI, active);
}

void EquipFilterUI::SetFocus(EEquipFilter filter)
{
    for (const FilterSlot* slot : Slots()) {
        const bool isChosen = slot->equipFilter == filter;
        slot->imgIcon->SetMode(isChosen ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
        if (isChosen)
            imgFocusingType->SetSprite(slot->imgIcon->Image().GetSprite());
    }
}

bool EquipFilterUI::CloseSelectList()
{
    const bool wasOpen = goSelectList->IsActive();
    ShowSelectList(false);
    return wasOpen;
}

std::array<EquipFilterUI::FilterSlot*, 7> EquipFilterUI::Slots()
{
    return {&filterAll, &filterWeapon, &filterArmor, &filterPants, &filterGlove, &filterNeclace, &filterBoots};
}

void EquipFilterUI::ShowSelectList(bool shown)
{
    SetShown(goSelectList, shown);
    SetShown(goSelectBG, shown);
    rectTrsArrow->SetLocalEulerAngles({0, 0, shown ? 180.0f : 0.0f});
}

}
