/*
 * Draws a place for a module from a background, an icon and level pips. UpdateView starts from a
 * state without the icon group and shows it only when the model has a module whose maximum level
 * is found. The simple slot then draws the icon and LevelGroup the pips.
 */
#include "screens/widgets/modules/ModuleDetailSlotUI.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ModuleDetailSlotUI::LevelGroup, "Tarnwick.UI.ModuleDetailSlotUI+LevelGroup")
{
    ENGINE_MEMBERS(m_root, m_goEmptyArr, m_goFullArr, m_goFocusedArr);
}

ENGINE_DESCRIBE(ModuleDetailSlotUI, "Tarnwick.UI.ModuleDetailSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_view, m_simpleSlot, m_goBackBG, m_goFrontBG, m_goIconGroup, m_levelGroup);
}

void ModuleDetailSlotUI::LevelGroup::Init() const
{
    UpdateView(0, 0, false);
}

void ModuleDetailSlotUI::LevelGroup::UpdateView(std::int32_t nowLv, std::int32_t maxLv, bool useFocus) const
{
    // The root decides over all pips: at level 0 nothing shows, even if maxLv is 5.
    SetShown(m_root, nowLv >= 1);
    ShowFirst(m_goEmptyArr, maxLv);
    ShowFirst(m_goFullArr, nowLv);
    std::int32_t level = 0;
    // The counter rises before it is compared, so levels count from 1: at nowLv 3 the third pip
    // stands out, and without useFocus none does.
    for (const engine::Ref<engine::SceneObject>& pip : m_goFocusedArr)
        SetShown(pip, ++level == nowLv && useFocus);
}

void ModuleDetailSlotUI::Init(ModuleTable::EModuleType type, ModuleSimpleSlotUI::ClickMethod onClick)
{
    InitSimpleSlot(type, std::move(onClick));
    InitLevelGroup();
}

void ModuleDetailSlotUI::InitSimpleSlot(ModuleTable::EModuleType type, ModuleSimpleSlotUI::ClickMethod onClick)
{
    m_simpleSlot->Init(type, std::move(onClick));
}

void ModuleDetailSlotUI::UpdateView(const ModuleDetailSlotUIModel& model, ModuleDetailFlags flags)
{
    Object().SetActive(true);
    SetShown(m_goFrontBG, model.activateFrontBG);
    SetShown(m_goBackBG, !model.activateFrontBG);
    SetShown(m_goIconGroup, false);
    if (!model.ownedModuleInfo)
        return;

    const ModuleTable& module = *model.ownedModuleInfo->moduleTable;
    std::int32_t maxLevel = 0;
    const ModuleTable* lastRow = nullptr;
    if (!Design().TryFindModuleMaxLevel(module.ID, maxLevel, lastRow)) {
        engine::Log::Warning(engine::Format("{0}가 올바르지 않습니다.", module.ID));
        return;
    }
    SetShown(m_goIconGroup, true);
    m_simpleSlot->UpdateViewOwnedModule(*model.ownedModuleInfo, flags.icon);
    UpdateLevel(module.level, maxLevel, flags.useFocus, flags.isShowDetailLv);
}

void ModuleDetailSlotUI::UpdateLevel(std::int32_t nowLv, std::int32_t maxLv, bool useFocus, bool isShowDetailLv)
{
    // Without the flag the pips are left as they are, not hidden; after Init that means hidden.
    if (isShowDetailLv)
        m_levelGroup.UpdateView(nowLv, maxLv, useFocus);
}

// Empties the place but does not switch off its own object, as SetOff does.
void ModuleDetailSlotUI::SetEmpty()
{
    SetShown(m_goBackBG, false);
    m_simpleSlot->SetEmpty();
    m_levelGroup.Init();
}

void ModuleDetailSlotUI::SetOff()
{
    Object().SetActive(false);
}

}
