/*
 * Runs the tooltip from its opening to its place on the screen. InitOpenState chooses what to show
 * by the dynamic type of the model's parameter, sets the box's height and starts PlaceLater, which
 * keeps the popup invisible until it has been placed. Touches inside the combination lead to
 * FocusSkill, which changes the texts and the level marks but does not move the box. The model
 * also carries the callback that marks the touched cell, so the mark has to be taken off while
 * that model is still held.
 */
#include "screens/widgets/tooltip/TooltipPopupUI.h"

#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/text/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/OpacityGroup.h"
#include "gamedesign/tables/ItemProfileTable.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/modules/ModuleSimpleSlotUI.h"
#include "screens/widgets/profile/ProfilePortraitIconUI.h"
#include "screens/widgets/profile/ProfileTitleIconUI.h"
#include "screens/widgets/tooltip/TooltipPlace.h"

#include <optional>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(TooltipPopupUI, "Tarnwick.UI.TooltipPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvas, m_canvasGroup, m_rect, m_popupMoveablePos, m_buttonClose, m_tipArrow, m_margineY,
                   m_popupOpenAnim, m_textTitle, m_textDesc, m_profilePortraitUI, m_profileTitleUI);
    ENGINE_MEMBERS(m_levelNoti, m_evolveNoti, m_levelIconSlotArray, m_levelIconArray, m_btnEmpty, m_goCombiBox,
                   m_activeSlot, m_passiveSlot, m_evolveSlot, m_originHeight, m_skillHeight);
}

namespace {

using EModuleType = ModuleTable::EModuleType;

constexpr std::int32_t OrderAboveRequester = 10;

// An active and a passive module, and what they evolve into.
struct Combination
{
    // ShowCombination dereferences all three, so the functions below hand out a combination only
    // after their lookups have succeeded.
    const ModuleTable* active = nullptr;
    const ModuleTable* passive = nullptr;
    const ModuleTable* evolve = nullptr;
};

// Returns nullopt so that a caller can warn and give up in one statement.
std::nullopt_t Invalid(const engine::FormatArgument& what)
{
    engine::Log::Warning(engine::Format("{0}이 유효하지 않습니다.", what));
    return std::nullopt;
}

// Starts from the active module: the first lookup gives the active row, the second both the
// evolved and the passive one.
std::optional<Combination> CombinationOfActive(const ModuleTable& module)
{
    const IUtilFunction& design = *ResourceHandler::Instance();
    Combination found;
    if (!design.TryFindModuleEvolvable(module.ID, found.active))
        return Invalid(module.ID);
    // Unlike the lookup above, a miss here gives no warning.
    if (!design.TryFindModuleEvolveAndCondition(module.ID, found.evolve, found.passive))
        return std::nullopt;
    return found;
}

// Starts from the passive module, which is taken as it is. The other two rows are looked up by the
// ID of the root, which must therefore be given and be active.
std::optional<Combination> CombinationOfPassive(const ModuleTable& module, const ModuleTable* root)
{
    if (root == nullptr)
        return Invalid("");
    if (root->moduleType != EModuleType::Active)
        return Invalid(root->moduleType);
    const IUtilFunction& design = *ResourceHandler::Instance();
    Combination found{.passive = &module};
    if (!design.TryFindModuleEvolveChange(root->ID, found.evolve))
        return Invalid(root->ID);
    if (!design.TryFindModuleEvolvable(root->ID, found.active))
        return Invalid(module.ID);
    return found;
}

}

void TooltipPopupUI::Open(std::shared_ptr<IUIModelBase> model)
{
    // SwitchSelected goes through m_model, so the old cell must lose its mark before the new model
    // is handed on.
    if (m_model != nullptr)
        SwitchSelected(false);
    UIView::Open(std::move(model));
}

void TooltipPopupUI::Bind()
{
    // m_model is read at the click, so the handler closes whichever model is open by then.
    On(m_buttonClose->Clicked(), [this] { CallIfSet(m_model->OnClose); });
    On(m_btnEmpty->Clicked(), &TooltipPopupUI::OnClickEmpty);
}

// Switches off the parts that InitOpenState shows for some parameters only; they would otherwise
// remain from an earlier tooltip.
void TooltipPopupUI::InitClear()
{
    ShowTexts({});
    for (const auto* part : {&m_levelNoti, &m_evolveNoti, &m_goCombiBox, &m_tipArrow})
        SetShown(*part, false);
    for (const auto* slot : {&m_activeSlot, &m_passiveSlot, &m_evolveSlot})
        (*slot)->SetEmpty();
    SetShown(m_profilePortraitUI, false);
    SetShown(m_profileTitleUI, false);
    // A guide tip leaves the animator disabled, and the other kinds need it again.
    m_popupOpenAnim->SetEnabled(true);
}

void TooltipPopupUI::InitOpenState()
{
    const IModelParam* param = m_model->order.TooltipParam.get();
    // Without a parameter there is nothing to explain: it asks to be closed before any cell is
    // marked.
    if (param == nullptr) {
        CallIfSet(m_model->OnClose);
        return;
    }
    // A requester at 20 puts the popup at 30; 0 leaves the canvas as it is.
    if (param->RequesterSortingOrder != 0)
        m_canvas->SetSortingOrder(param->RequesterSortingOrder + OrderAboveRequester);
    SwitchSelected(true);

    ShowTexts(*param);
    const auto* tip = dynamic_cast<const Param_GuideTipSlot*>(param);
    if (tip != nullptr) {
        m_popupOpenAnim->Step(m_popupOpenAnim->FirstClipLength()); // or it would stay in its first pose
        m_popupOpenAnim->SetEnabled(false);
        SetShown(m_tipArrow, true);
    } else if (const auto* skill = dynamic_cast<const Param_Skill*>(param); skill != nullptr && skill->Module) {
        ShowSkill(*skill);
        ShowCombination(*skill);
    } else if (const auto* profile = dynamic_cast<const Param_ProfileItem*>(param)) {
        ShowDecoration(*profile->ProfileTable);
    }
    // Must follow ShowCombination, which decides whether the combination box is active, and come
    // before the placing, which reads the box's size. By default the height is 315 with the
    // combination and 214 without.
    m_popupMoveablePos->SetSizeAlong(engine::EAxis::Vertical,
                                     m_goCombiBox->IsActive() ? m_skillHeight : m_originHeight);
    StartRoutine([this, tip] { return PlaceLater(tip); });
}

void TooltipPopupUI::SwitchSelected(bool selected) const
{
    CallIfSet(m_model->order.CellExtraInfo.SwitchSelected, selected);
}

void TooltipPopupUI::ShowTexts(const IModelParam& param)
{
    m_textTitle->SetText(param.NameText);
    m_textDesc->SetText(param.DescText);
}

void TooltipPopupUI::ShowDecoration(const ItemProfileTable& row)
{
    using enum EProfileItemSlotType;
    if (row.subType == Portrait || row.subType == PortraitEdge) {
        SetShown(m_profilePortraitUI, true);
        m_profilePortraitUI->InitUI();
        m_profilePortraitUI->SetUIData(&row, nullptr);
    } else if (row.subType >= Title && row.subType <= TitleBackground) {
        // Relies on the order of the enumerators: whatever lies from Title to TitleBackground goes
        // to the title widget. A type outside both branches shows its texts alone.
        SetShown(m_profileTitleUI, true);
        m_profileTitleUI->InitUI();
        m_profileTitleUI->SetUIData(&row, nullptr, false);
    }
}

void TooltipPopupUI::ShowSkill(const Param_Skill& skill)
{
    const ModuleTable& module = *skill.Module;
    const CorvexSDK::RowList<ModuleTable> levels = ModuleTable::FindGroup(module.ID);
    // back() below needs at least one row. Without any, the level parts stay as they were.
    if (levels.empty()) {
        engine::Log::Warning(engine::Format("{0}가 유효하지 않습니다.", module.ID));
        return;
    }
    SetShown(m_levelNoti, skill.IsShowLv);
    // The slots go by the level of the group's last row, the icons by the module's own: 5 and 3
    // for a module at level 3 of 5. This takes the last row for the highest level.
    ShowFirst(m_levelIconSlotArray, levels.back()->level);
    ShowFirst(m_levelIconArray, module.level);
    SetShown(m_evolveNoti, skill.IsShowEvolve && module.moduleType == EModuleType::Evolve);
}

void TooltipPopupUI::ShowCombination(const Param_Skill& skill)
{
    const ModuleTable& module = *skill.Module;
    const bool isActive = module.moduleType == EModuleType::Active;
    if (!skill.IsShowCombination || !(isActive || module.moduleType == EModuleType::Passive))
        return;
    // Shown before the lookup: if that fails, the box stays open with the slots as InitClear
    // emptied them.
    SetShown(m_goCombiBox, true);
    const std::optional<Combination> combination =
        isActive ? CombinationOfActive(module) : CombinationOfPassive(module, skill.RootModule);
    if (!combination)
        return;

    // Each slot gets a tooltip parameter for its own row, which a touch hands to FocusSkill. The
    // evolved module shows its evolve mark where the other two show a level.
    const auto fill = [&](ModuleSimpleSlotUI& slot, EModuleType type, const ModuleTable& row) {
        const bool isEvolve = type == EModuleType::Evolve;
        const ModuleSlotFlags flags{.isShowLv = !isEvolve, .isShowTooltipLv = !isEvolve, .isShowEvolve = isEvolve};
        slot.Init(type, std::bind_front(&TooltipPopupUI::FocusSkill, this),
                  BuildSkillTooltipParam(row, flags, skill.RequesterSortingOrder));
        slot.UpdateViewModule(row, flags);
    };
    fill(*m_activeSlot, EModuleType::Active, *combination->active);
    fill(*m_passiveSlot, EModuleType::Passive, *combination->passive);
    fill(*m_evolveSlot, EModuleType::Evolve, *combination->evolve);
}

void TooltipPopupUI::FocusSkill(const Param_Skill& skill)
{
    for (const auto* slot : {&m_activeSlot, &m_passiveSlot, &m_evolveSlot})
        (*slot)->SetSelectImageOnSwitchSelected(false);
    ShowTexts(skill);
    // ShowCombination is left out, since the three modules stay the same and only the explained
    // one changes.
    ShowSkill(skill);
}

// Goes back to the skill that the tooltip was opened for. With any other parameter the touch does
// nothing.
void TooltipPopupUI::OnClickEmpty()
{
    const auto* skill = dynamic_cast<const Param_Skill*>(m_model->order.TooltipParam.get());
    if (skill != nullptr && skill->Module != nullptr)
        FocusSkill(*skill);
}

engine::Task<> TooltipPopupUI::PlaceLater(const Param_GuideTipSlot* tip)
{
    // Read before the wait, so that tip is not needed after it.
    const bool besideCell = tip != nullptr && tip->UseSetPosX;
    // Hidden by opacity until the wait is over, so the box is not seen jumping from its former
    // place.
    m_canvasGroup->SetAlpha(0);
    if (tip != nullptr && tip->OpenDelayTime != 0)
        co_await engine::Seconds(tip->OpenDelayTime, OpeningToken());
    else
        co_await engine::NextFrame(OpeningToken());
    Place(besideCell);
    m_canvasGroup->SetAlpha(1);
}

void TooltipPopupUI::Place(bool besideCell)
{
    // The box is anchored in the middle, which is also where TooltipPlace measures from, so its
    // result can be used unchanged.
    m_popupMoveablePos->SetAnchoredPosition(
        TooltipPlace(m_model->order.CellExtraInfo, m_rect->Size(), m_popupMoveablePos->Size(), m_margineY, besideCell));
}

}
