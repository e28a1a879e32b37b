#include "screens/widgets/cores/CorePassiveSlotUI.h"

#include "engine/text/Format.h"
#include "gamedesign/tables/ModuleTable.h"
#include "screens/core/GuideCell.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CorePassiveSlotUI::LockGroup, "Tarnwick.UI.CorePassiveSlotUI+LockGroup")
{
    ENGINE_MEMBERS(m_root, m_textLevel);
}

ENGINE_DESCRIBE(CorePassiveSlotUI, "Tarnwick.UI.CorePassiveSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_textLevel, m_icon, m_selectImage, m_btn);
}

void CorePassiveSlotUI::OnCreated()
{
    m_btn->Clicked().Add(this, &CorePassiveSlotUI::OpenTooltip);
}

void CorePassiveSlotUI::UpdateView(const CoreLevelSlotInfo& info)
{
    Show(info.CoreInfo, false);
}

void CorePassiveSlotUI::UpdateView(const CoreDetailInfo& info)
{
    Show(info.CoreInfo, !info.IsUnlock);
    if (!info.IsUnlock)
        m_textLevel.m_textLevel->SetText(engine::Format("Lv.{0}", info.CoreInfo.Level()));
}

void CorePassiveSlotUI::Show(const CoreInfo& core, bool isLocked)
{
    m_moduleTable = core.moduleTable;
    if (m_moduleTable != nullptr)
        SetIcon(m_icon, AtlasTarget::ModuleIcon, m_moduleTable->icon);
    SetActiveLock(isLocked);
}

void CorePassiveSlotUI::SetActiveLock(bool active)
{
    SetShown(m_textLevel.m_root, active);
}

void CorePassiveSlotUI::SetActiveLevel(bool active)
{
    SetShown(m_textLevel.m_textLevel, active);
}

void CorePassiveSlotUI::SetSelect(bool selected)
{
    SetShown(m_selectImage, selected);
}

void CorePassiveSlotUI::OpenTooltip()
{
    if (m_moduleTable == nullptr)
        return;
    CallIfSet(OnClickMethod, CoreModuleTooltip(*m_moduleTable, *m_icon, m_selectImage, SortingOrderOf(Object())));
    SetSelect(true);
}

}
