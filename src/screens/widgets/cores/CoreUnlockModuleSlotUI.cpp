#include "screens/widgets/cores/CoreUnlockModuleSlotUI.h"

#include "gamedesign/tables/ModuleTable.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/WidgetRows.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreUnlockModuleSlotUI, "Tarnwick.UI.CoreUnlockModuleSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(rect, iconImg, selectImg, clickBtn, anim, particle);
}

void CoreUnlockModuleSlotUI::OnCreated()
{
    clickBtn->Clicked().Add(this, &CoreUnlockModuleSlotUI::OnClick);
}

void CoreUnlockModuleSlotUI::SetMethod(TooltipMethod openTooltip, std::function<void()> cancelSelect)
{
    m_openTooltipPopup = std::move(openTooltip);
    m_setCancleSelect = std::move(cancelSelect);
}

void CoreUnlockModuleSlotUI::UpdateViews(std::int32_t moduleId)
{
    const CorvexSDK::RowList<ModuleTable> levels = ModuleTable::FindGroup(moduleId);
    m_moduleTable = levels.empty() ? nullptr : levels[0];
    SetShown(iconImg, m_moduleTable != nullptr);
    if (m_moduleTable == nullptr)
        return LogMissingRow(moduleId, "ModuleTable");
    SetIcon(iconImg, AtlasTarget::ModuleIcon, m_moduleTable->icon);
}

void CoreUnlockModuleSlotUI::SetSelectMode(bool selected)
{
    SetShown(selectImg, selected);
}

void CoreUnlockModuleSlotUI::SetOff()
{
    Object().SetActive(false);
}

void CoreUnlockModuleSlotUI::OnClick()
{
    if (m_moduleTable == nullptr)
        return;
    const std::int32_t order = m_parentCanvas ? m_parentCanvas->SortingOrder() : 0;
    CallIfSet(m_setCancleSelect);
    CallIfSet(m_openTooltipPopup, CoreModuleTooltip(*m_moduleTable, *iconImg, selectImg, order));
    SetSelectMode(true);
}

}
