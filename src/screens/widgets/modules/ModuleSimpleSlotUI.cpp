/*
 * Draws a module's icon with its mask, frame and pips, and reports taps on it. Init stores the
 * action and the look of the selection mark; UpdateViewModule stores the module, root and flags
 * that OnClick later passes on, so a tap before the first showing does nothing. From the click,
 * its receiver can build a tooltip order, which carries a callback that switches the slot's mark.
 */
#include "screens/widgets/modules/ModuleSimpleSlotUI.h"

#include "engine/Log.h"
#include "engine/animation/ClipPlayer.h"
#include "screens/core/fitters/LayoutBuilder.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

using EModuleType = ModuleTable::EModuleType;

ENGINE_DESCRIBE(ModuleSimpleSlotUI, "Tarnwick.UI.ModuleSimpleSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgIcon, m_moduleMaskHolder, m_moduleFrameHolder, m_imgSelect, m_selectImgHolder, m_levelNoti,
                   m_levelIcons, m_btnIcon, m_layoutBuilder, m_anim);
}

Param_Skill BuildSkillTooltipParam(const ModuleTable& module, const ModuleSlotFlags& flags, std::int32_t order)
{
    Param_Skill param(Translated(module.name), Translated(module.description), order, module);
    param.IsShowLv = flags.isShowTooltipLv;
    param.IsShowEvolve = flags.isShowEvolve;
    param.IsShowCombination = flags.isShowCombination;
    param.UseOwnedFocus = flags.useOwnedFocus;
    return param;
}

TooltipPopupOrder ModuleSlotClick::TooltipOrder(std::int32_t requesterSortingOrder) const
{
    const engine::Transform& transform = slot.GetTransform();
    // The callback can run long after the click, so it holds a Ref and tests it instead of keeping
    // the plain reference to the slot.
    const auto switchSelected = [icon = engine::Ref(&slot)](bool selected) {
        if (icon)
            icon->SetSelectImageOnSwitchSelected(selected);
    };
    // Height() is the icon's size before scaling: 100 units in a slot scaled to 0.8 are passed on
    // as 80.
    TooltipPopupOrder order{.CellExtraInfo = {.CellPosRatioY = ShareFromTop(transform),
                                              .CellSizeHeight = slot.Height() * transform.LocalScale().y,
                                              .SwitchSelected = switchSelected}};
    if (module.moduleType != EModuleType::Supply) {
        auto param = std::make_shared<Param_Skill>(BuildSkillTooltipParam(module, flags, requesterSortingOrder));
        param->RootModule = rootModule;
        order.TooltipParam = std::move(param);
    }
    return order;
}

void ModuleSimpleSlotUI::OnCreated()
{
    m_btnIcon->Clicked().Add(this, &ModuleSimpleSlotUI::OnClick);
}

float ModuleSimpleSlotUI::Height() const
{
    return m_imgIcon->GetRect().Size().y;
}

// Each Init sets its own action and leaves the other's alone; a slot that went through both calls
// both on a tap.
void ModuleSimpleSlotUI::Init(EModuleType type, ClickMethod onClick)
{
    OnClickMethod0 = std::move(onClick);
    InitSelect(type);
}

void ModuleSimpleSlotUI::Init(EModuleType type, std::function<void(const Param_Skill&)> onClick,
                              Param_Skill tooltipParam)
{
    OnClickMethod1 = std::move(onClick);
    m_tooltipParam = std::move(tooltipParam);
    InitSelect(type);
}

void ModuleSimpleSlotUI::InitSelect(EModuleType type)
{
    // This undoes an earlier choice, so an owner that wants no mark on a tap must clear
    // ActiveSelect after Init.
    ActiveSelect = true;
    SetSelectImageOnSwitchSelected(false);
    SetSelectLook(type);
}

// Active and evolved modules share the Normal look. A supply has none of its own and keeps the one
// set before.
void ModuleSimpleSlotUI::SetSelectLook(EModuleType type)
{
    if (!m_selectImgHolder)
        return;
    if (type == EModuleType::Passive)
        m_selectImgHolder->SetMode(EUIDisplayState::NonCondition);
    else if (type == EModuleType::Core)
        m_selectImgHolder->SetMode(EUIDisplayState::Disable);
    else if (type != EModuleType::Supply)
        m_selectImgHolder->SetMode(EUIDisplayState::Normal);
}

void ModuleSimpleSlotUI::UpdateViewOwnedModule(const Tarnwick::OwnedModuleInfo& owned, ModuleSlotFlags flags,
                                               const ModuleTable* rootModule)
{
    // UpdateViewModule makes the same test, but without this one the last line would still store a
    // module that is not shown.
    if (owned.moduleTable->freeSlot)
        return;
    const Tarnwick::OwnedModuleInfo kept = owned; // it may be this slot's own
    UpdateViewModule(*kept.moduleTable, flags, rootModule);
    // Set last, because UpdateViewModule empties this field.
    OwnedModuleInfo = kept;
}

void ModuleSimpleSlotUI::UpdateViewModule(const ModuleTable& module, ModuleSlotFlags flags,
                                          const ModuleTable* rootModule)
{
    if (module.freeSlot)
        return;
    Object().SetActive(true);
    OwnedModuleInfo.reset();
    // The rows are kept by address, not copied, so they must live as long as the slot can be
    // tapped.
    m_module = &module;
    m_rootModule = rootModule;
    m_flags = flags;

    m_moduleMaskHolder->SetMode(module.moduleType);
    m_moduleFrameHolder->SetMode(module.moduleType);
    SetIcon(m_imgIcon, AtlasTarget::ModuleIcon, module.icon);
    if (module.moduleType != EModuleType::Evolve)
        SetLevel(module.level);
    SetSelectLook(module.moduleType);
    // Must follow SetLevel, which shows the pips whatever the flag says. An evolved module has its
    // pips hidden here, so its level is not set above.
    ShowLevel(flags.isShowLv && module.moduleType != EModuleType::Evolve);
}

void ModuleSimpleSlotUI::SetEmpty()
{
    Object().SetActive(false);
    OwnedModuleInfo.reset();
}

void ModuleSimpleSlotUI::SetLevel(std::int32_t level)
{
    // A slot built without pips ends here, before m_levelNoti is shown.
    if (m_levelIcons.empty()) {
        engine::Log::Warning("0이 유효하지 않습니다.");
        return;
    }
    SetShown(m_levelNoti, true);
    ShowFirst(m_levelIcons, level);
    if (m_layoutBuilder)
        m_layoutBuilder->RebuildAndDisable();
}

void ModuleSimpleSlotUI::ShowLevel(bool shown)
{
    if (!m_levelNoti)
        engine::Log::Warning("m_levelNoti가 유효하지 않습니다.");
    SetShown(m_levelNoti, shown);
}

void ModuleSimpleSlotUI::PlayAnim(bool hasModule)
{
    if (m_anim)
        m_anim->Play(hasModule ? "UI_ANIM_SelectSkillSlot_my" : "UI_ANIM_SelectSkillSlot_Idle");
    else
        engine::Log::Warning("m_anim이 유효하지 않습니다.");
}

void ModuleSimpleSlotUI::SetSelectImageOnSwitchSelected(bool selected)
{
    SetShown(m_imgSelect, selected);
}

void ModuleSimpleSlotUI::OnClick()
{
    if (m_module == nullptr)
        return;
    // The click refers to the slot and the row, so a receiver that keeps it must not outlive them.
    // ActiveSelect is read after both actions, which lets an action clear it to prevent the mark.
    CallIfSet(OnClickMethod0, ModuleSlotClick{*this, *m_module, m_rootModule, m_flags});
    CallIfSet(OnClickMethod1, m_tooltipParam);
    if (ActiveSelect)
        SetSelectImageOnSwitchSelected(true);
}

}
