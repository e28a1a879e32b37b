/*
 * Runs two popups around raising a core: one presents newly gained modules, the other asks before
 * a rise by several levels and shows its cost. The first cannot be closed until its list reports
 * that all modules are in, because the flag set then guards the model's TryClose. The second works
 * out the cost once, on opening, and its confirm button either passes the wish to the lobby or
 * shows a toast. Both need their models filled before they open.
 */
#include "engine/scene/ComponentRegister.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutOptions.h"
#include "features/cores/CoreCost.h"
#include "features/cores/CorePopupModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/cores/CoreUnlockModuleSlotUIList.h"
#include "screens/widgets/items/ConsumeSlotUI.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Takes what the player owns, to be held against the cost. InitOpenState dereferences
// stackItemList, so this must have run before.
void CoreEvolveGuideModel::Read(const IUserHandler& player)
{
    stackItemList = player.User()->GetStackItemList();
    commonCostState = player.User()->GetCommonCostState();
}

// The modules that a core's new levels have given. It can be closed when all have come in.
class LobbyCoreUnlockPopupUI : public ScreenView<LobbyCoreUnlockPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyCoreUnlockPopupUI);

    void Bind() override { On(m_btnClose->Clicked(), &LobbyCoreUnlockPopupUIModel::TryClose); }

    void InitOpenState() override
    {
        // Hides the texts and locks closing before the list is filled; the list's OnCompleteInsert
        // undoes both.
        ShowTexts(false);
        // The handler, the canvas and the tooltip method are set before UpdateModel, so that the
        // list has them when its modules come in.
        m_moduleList->OnCompleteInsert = [this] { ShowTexts(true); };
        m_moduleList->parentCanvas = m_canvas;
        m_moduleList->OpenTooltipPopup = m_model->OpenTooltipPopup;
        // Few of them stand in the middle.
        m_moduleList->Object().GetComponent<engine::LayoutOptions>()->SetPreferred(
            engine::EAxis::Horizontal,
            std::min(m_listWidth, m_moduleWidth * static_cast<float>(m_model->moduleIdList.size() + 1)));
        m_moduleList->UpdateModel(m_model->moduleIdList);
    }

    void ShowTexts(bool isComplete)
    {
        // The model's TryClose asks for this flag, so closing becomes possible together with the
        // texts.
        m_model->isComplete = isComplete;
        m_anim->SetEnabled(isComplete);
        for (const auto& text : {m_textTop, m_textBottom})
            text->SetAlpha(isComplete ? 1 : 0);
    }

    engine::Ref<engine::Canvas> m_canvas;
    engine::Ref<engine::Animator> m_anim; // brings the texts in
    engine::Ref<engine::Label> m_textTop;
    engine::Ref<engine::Label> m_textBottom;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<CoreUnlockModuleSlotUIList> m_moduleList;
    // Caps the list's width. At 154 a module, with one more added to the count, 2 modules ask for
    // 462, while 4 would ask for 770 and get 700.
    float m_listWidth = 700;
    float m_moduleWidth = 154; // with its gap
};
ENGINE_RECORD(LobbyCoreUnlockPopupUI);

ENGINE_DESCRIBE(LobbyCoreUnlockPopupUI, "Tarnwick.UI.LobbyCoreUnlockPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_canvas, m_anim, m_textTop, m_textBottom, m_btnClose, m_moduleList, m_listWidth, m_moduleWidth);
}

// Asks before a core rises by several levels, and says what they cost together.
class CoreEvolveGuideUI : public ScreenView<CoreEvolveGuideModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(CoreEvolveGuideUI);

    void Bind() override
    {
        On(m_btnConfirm->Clicked(), &CoreEvolveGuideUI::OnConfirm);
        for (const auto& button : {m_btnCancel, m_btnDimmed, m_btnClose})
            On(button->Clicked(), &CoreEvolveGuideModel::TryClose);
    }

    void InitOpenState() override
    {
        const CoreEvolveGuideData& guide = m_model->GuideData;
        m_textPrevLevel->SetText(std::to_string(guide.PrevLevel));
        m_textNextLevel->SetText(std::to_string(guide.NextLevel));
        // A cost that cannot be built counts as incomplete and without items, so the popup still
        // opens.
        const CoreCost cost =
            CoreCost::Build(guide.CoreID, guide.PrevLevel, guide.Amount()).value_or(CoreCost{.isComplete = false});
        cost.Show(m_consumeSlots, m_model->commonCostState, *m_model->stackItemList);
        // What is not known, the lobby checks.
        m_canEvolve = !cost.isComplete || cost.IsPayable(m_model->commonCostState, *m_model->stackItemList);
    }

    void OnConfirm()
    {
        // Uses the answer found on opening. From level 3 to 6 it asks for 3 levels, and
        // TryCoreLevelUp checks them once more.
        if (m_canEvolve)
            m_model->TryCoreLevelUp(m_model->GuideData.CoreID, m_model->GetAmount());
        else
            m_model->PopupToast(Translated("[UI_CORE_TOASTPOPUP_FAIL_EVOLVE_TEXT]"));
        // Closes in both cases, and last, since the calls above still use the model.
        m_model->TryClose();
    }

    engine::Ref<engine::Label> m_textPrevLevel;
    engine::Ref<engine::Label> m_textNextLevel;
    std::vector<engine::Ref<ConsumeSlotUI>> m_consumeSlots;
    engine::Ref<OxButton> m_btnConfirm;
    engine::Ref<OxButton> m_btnCancel;
    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnClose;

    bool m_canEvolve = true;
};
ENGINE_RECORD(CoreEvolveGuideUI);

ENGINE_DESCRIBE(CoreEvolveGuideUI, "Tarnwick.UI.CoreEvolveGuideUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_textPrevLevel, m_textNextLevel, m_consumeSlots, m_btnConfirm, m_btnCancel, m_btnDimmed,
                   m_btnClose);
}

}
