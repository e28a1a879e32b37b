/*
 * Switches between the two merge buttons according to whether a target is chosen in the shared
 * merge model. The panel with the pieces changes that model and calls ForceUpdateState, which
 * redraws the buttons here; clicks go out as orders through the inventory model. The guide for
 * merging all is registered at the automatic button while that button can be used, and withdrawn
 * otherwise.
 */
#include "engine/scene/ComponentRegister.h"
#include "features/equipment/merge/LobbyInvenGradeUpUIModel.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/GuideCell.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/state/ICheckItemEnough.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Above the grid during a merge: the way back, and one button that merges all there is, or the pieces chosen.
class LobbyInvenGradeUpSubUI : public UIView<LobbyInvenGradeUpUIModel, EmbeddedViewBase>
{
private:
    ENGINE_DESCRIBES_PRIVATE(LobbyInvenGradeUpSubUI);

    void Bind() override
    {
        On(m_btnEscape->Clicked(), [this] { m_model->EscapeMergeMode(); });
        On(m_btnGradeUp->Clicked(), [this] {
            // The target is tested again at the click, so no order goes out with NonValidUID as
            // its target.
            if (m_model->IsRegisteringTarget())
                m_model->inventory->OnRunGradeUpByMerge(m_model->GetTargetUID(), m_model->GetMatsUID());
        });
        On(m_btnMergeAuto->Clicked(), [this] {
            if (!m_model->IsRegisteringTarget())
                m_model->inventory->OnRunGradeUpByMergeAuto();
        });
    }

    void InitOpenState() override
    {
        // Installed before the first touch on a piece, since the other panel calls it whenever a
        // target is set or cleared. Nothing has called it yet at this point, so the buttons are
        // drawn once by hand.
        m_model->ForceUpdateState = [this] { ShowButtons(); };
        ShowButtons();
    }

    // The registered guide cell points at a button of this panel, so it must not outlast the
    // opening.
    void ReleaseModel() override { m_model->inventory->UnRegisterContentsCellGuide(EContentsType::TryToMergeAll); }

    void ShowButtons()
    {
        const bool isChosen = m_model->IsRegisteringTarget();
        const LobbyInvenUIModel& inventory = *m_model->inventory;
        SetShown(m_btnGradeUp, isChosen);
        SetShown(m_btnMergeAuto, !isChosen);
        // With a target chosen the checker is not asked, and the guide is withdrawn along with the
        // hidden button.
        const bool canMergeAll = !isChosen && inventory.CheckerItemEnough->CheckAutoGradeUpByMerge();
        m_btnMergeAuto->SetMode(canMergeAll ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
        if (canMergeAll)
            inventory.RegisterContentsCellGuide(EContentsType::TryToMergeAll, PointerCellAt(m_btnMergeAuto->Object()));
        else
            inventory.UnRegisterContentsCellGuide(EContentsType::TryToMergeAll);
    }

    engine::Ref<OxButton> m_btnEscape;
    engine::Ref<OxButton> m_btnGradeUp;
    engine::Ref<OxButton> m_btnMergeAuto;
};
ENGINE_RECORD(LobbyInvenGradeUpSubUI);

ENGINE_DESCRIBE(LobbyInvenGradeUpSubUI, "Tarnwick.UI.LobbyInvenGradeUpSubUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnEscape, m_btnGradeUp, m_btnMergeAuto);
}

}
