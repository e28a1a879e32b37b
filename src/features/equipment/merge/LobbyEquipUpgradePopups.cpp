/*
 * Runs the two popups for raising a piece by paying materials: one asks beforehand and shows the
 * cost and the effect, the other shows the outcome. Both draw the level limit and the main stat as
 * before and after pairs through the same helpers, the first from the current and the next grade
 * row, the second from the item's earlier and present state. The first sends the order by UID and
 * leaves the rest to its model; the second tells its model whether its animation is still running.
 */
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentRegister.h"
#include "features/equipment/EquipTexts.h"
#include "features/equipment/merge/UpgradePopupModels.h"
#include "lobby/core/ScreenView.h"
#include "resources/items/EquipMainStat.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserItems.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// What an upgrade changes: a name, and its value before and after.
struct UpgradeEffectUI
{
    // Leaves the name label alone. ShowLimits relies on that and keeps the name already on the
    // label, while ShowMainStat sets it first.
    void Show(const std::string& before, const std::string& after) const
    {
        textBeforeEffect->SetText(before);
        textAfterEffect->SetText(after);
    }

    engine::Ref<engine::Label> textUpgradeEffectName;
    engine::Ref<engine::Label> textBeforeEffect;
    engine::Ref<engine::Label> textAfterEffect;
};
ENGINE_RECORD(UpgradeEffectUI);

ENGINE_DESCRIBE(UpgradeEffectUI, "Tarnwick.UI.UpgradeEffectUI")
{
    ENGINE_MEMBERS(textUpgradeEffectName, textBeforeEffect, textAfterEffect);
}

namespace {

void ShowLimits(const UpgradeEffectUI& line, const ItemEquipGradeTable& before, const ItemEquipGradeTable& after)
{
    line.Show(StringConvert::BuildLevelText(before.equipLevelLimit),
              StringConvert::BuildLevelText(after.equipLevelLimit));
}

// A piece shows one main stat, attack or HP, and GivesAttack decides which name stands beside the
// numbers.
void ShowMainStat(const UpgradeEffectUI& line, const ItemEquipTable& equip, std::int32_t before, std::int32_t after)
{
    line.textUpgradeEffectName->SetText(
        Translated(GivesAttack(equip) ? "[UI_EQIUP_UPGRADE_ATK_TEXT]" : "[UI_EQIUP_UPGRADE_HP_TEXT]"));
    line.Show(std::to_string(before), std::to_string(after));
}

}

// Asks before a piece leaves its grade for materials, and says what that changes.
class LobbyEquipUpgradePopupUI : public ScreenView<LobbyEquipUpgradePopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEquipUpgradePopupUI);

    void Bind() override
    {
        for (const auto& button : {m_btnClose, m_btnClosePanel})
            On(button->Clicked(), &LobbyEquipUpgradePopupUIModel::TryClose);
        On(m_btnUpgrade->Clicked(), [this] {
            // std::exchange sets the flag and returns its old value in one step. The first press
            // gets false and reports the guide as completed; a second press gets true and skips
            // the report.
            if (!std::exchange(m_model->isGuideSeen, true))
                m_model->RegisterEquipUpgradeGuideCompleted();
            SetShown(m_goGuide, false);
            // The popup does not close itself here; the handler just passes on the order.
            m_model->TryEquipGradeUpByUpgrade(m_model->targetItem->UID);
        });
    }

    void InitOpenState() override
    {
        const ItemEquipInfo& info = *m_model->itemInfo;
        const ItemEquipGradeTable& next = *m_model->nextGradeUpTable;
        m_slotFocus->UpdateView(info);
        // The cost is read from the row of the present grade, the one the piece is leaving, not
        // from the next one. ShowEquipCost fills the cost slots and also returns whether the
        // player has enough, which sets the mode of the button.
        const bool isEnough = ShowEquipCost(m_costs, info.gradeTable->upCostValue, *m_model->checkerItemEnough);
        m_btnUpgrade->SetMode(isEnough ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        ShowLimits(m_levelLimit, *info.gradeTable, next);
        // Both values use the same level row and differ in the grade row alone, so the line shows
        // what the grade adds at an unchanged level.
        ShowMainStat(m_mainStat, *info.equipTable, EquipMainStat(*info.gradeTable, *info.levelTable),
                     EquipMainStat(next, *info.levelTable));
        // Has to follow the flag at every opening, because a press on the upgrade button hides the
        // guide object.
        SetShown(m_goGuide, !m_model->isGuideSeen);
    }

    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<ItemSlotUI> m_slotFocus;
    UpgradeEffectUI m_levelLimit;
    UpgradeEffectUI m_mainStat;
    std::vector<engine::Ref<ConsumeSlotUI>> m_costs;
    engine::Ref<OxButton> m_btnUpgrade;
    engine::Ref<engine::SceneObject> m_goGuide;
};
ENGINE_RECORD(LobbyEquipUpgradePopupUI);

ENGINE_DESCRIBE(LobbyEquipUpgradePopupUI, "Tarnwick.UI.LobbyEquipUpgradePopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_btnClosePanel, m_slotFocus, m_levelLimit, m_mainStat, m_costs, m_btnUpgrade,
                   m_goGuide);
}

// The upgraded piece. It can be closed when all has come in.
class LobbyEquipUpgradeResultPopupUI : public ScreenView<LobbyEquipUpgradeResultPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyEquipUpgradeResultPopupUI);

    void Bind() override { On(m_btnClose->Clicked(), &LobbyEquipUpgradeResultPopupUIModel::TryClose); }

    void InitOpenState() override
    {
        // Any normalized time below 1 counts as playing, so 0.4 gives true and 1 gives false. The
        // lambda captures the view and reads its animator at the time of the call, so it must not
        // be called after the view is gone.
        m_model->IsPlayingAnimation = [this] { return m_animator->NormalizedTime() < 1; };
        const ItemEquipInfo& before = *m_model->previous;
        const ItemEquipInfo& after = *m_model->itemInfo;
        m_slotFocus->UpdateView(after);
        ShowLimits(m_levelLimit, *before.gradeTable, *after.gradeTable);
        // Unlike in the question popup, each side uses its own level row, so a level that changed
        // with the upgrade is part of the difference. The kind of stat is taken from the upgraded
        // piece for both numbers.
        ShowMainStat(m_mainStat, *after.equipTable, EquipMainStat(*before.gradeTable, *before.levelTable),
                     EquipMainStat(*after.gradeTable, *after.levelTable));
    }

    engine::Ref<engine::Animator> m_animator;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<ItemSlotUI> m_slotFocus;
    UpgradeEffectUI m_levelLimit;
    UpgradeEffectUI m_mainStat;
};
ENGINE_RECORD(LobbyEquipUpgradeResultPopupUI);

ENGINE_DESCRIBE(LobbyEquipUpgradeResultPopupUI, "Tarnwick.UI.LobbyEquipUpgradeResultPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_animator, m_btnClose, m_slotFocus, m_levelLimit, m_mainStat);
}

}
