#include "screens/widgets/cores/CoreSpecialEffectSlotUI.h"

#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/WidgetRows.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CoreSpecialEffectSlotUI, "Tarnwick.UI.CoreSpecialEffectSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_passiveSlotTemplate, m_root, m_layout, m_gridRoot, m_dimed, m_icon, m_textModule, m_textLevel);
}

ENGINE_DESCRIBE(CoreSpecialEffectSlotUIList, "Tarnwick.UI.CoreSpecialEffectSlotUIList")
{
    record.Base<ListAdapter>();
}

void CoreSpecialEffectSlotUI::UpdateViews(const CoreSpecialEffectSlotDesc& desc)
{
    if (!std::exchange(m_isInitialized, true))
        Init();
    DestroyIcons();
    const CoreTable* core = nullptr;
    if (!Design().TryFindCoreTable(desc.CoreID, core))
        return LogMissingRow(desc.CoreID, "CoreTable");
    MakeIcons(*core);

    const bool isOpen = desc.UserAccountLevel >= core->unlockAccountLevel;
    SetIcon(m_icon, AtlasTarget::Core, core->subIcon);
    m_textModule->SetText(Translated(core->name));
    m_textLevel->SetText(isOpen ? engine::Format("Lv.{0}", desc.UserLevel) : "");
    SetShown(m_dimed, !isOpen);
    for (const CoreDetailInfo& info : desc.Infos) {
        const auto icon = m_passiveSlots.find(info.CoreInfo.Level());
        if (icon == m_passiveSlots.end())
            continue;
        SetShown(icon->second, true);
        icon->second->UpdateView(info);
        icon->second->SetActiveLevel(isOpen);
    }
}

void CoreSpecialEffectSlotUI::Init()
{
    m_layout->SetFlexible(engine::EAxis::Vertical, m_gridRoot->SizeDelta().y);
}

void CoreSpecialEffectSlotUI::DestroyIcons()
{
    for (const auto& [level, icon] : std::exchange(m_passiveSlots, {})) {
        SetShown(icon, false); // it lasts until the frame's end
        icon->Object().Destroy();
    }
}

// They stay hidden until they are filled.
void CoreSpecialEffectSlotUI::MakeIcons(const CoreTable& core)
{
    const std::shared_ptr<const engine::Template> iconTemplate = m_passiveSlotTemplate.Get();
    if (iconTemplate == nullptr)
        return;
    const CoreLevelTable* row = nullptr;
    for (std::int32_t level = 0; Design().TryFindCoreNextLevelTable(core.coreLevelID, level, row); ++level) {
        if (row->moduleID < 1)
            continue;
        const engine::Ref icon(iconTemplate->Instantiate(m_root.Get()).GetComponent<CorePassiveSlotUI>());
        icon->SetMethod(OnClickMethod);
        SetShown(icon, false);
        m_passiveSlots.emplace(row->level, icon);
    }
}

void CoreSpecialEffectSlotUI::SetOff()
{
    Object().SetActive(false);
}

void CoreSpecialEffectSlotUIList::Show(Widget& card, const Entry& desc, std::int32_t)
{
    card.UpdateViews(desc);
    View().MeasureAfterLayout();
}

}
