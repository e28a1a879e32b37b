/*
 * Declares the view that ties the reward list and the claim-all button to their model. Opening and
 * later updates share Refresh, which ends in ScrollToFocus, so an update also moves the list back
 * to the focused stage.
 */
#pragma once

#include "features/stage/stars/MainStageRewardListScrollView.h"
#include "features/stage/stars/MainStageStarRewardPopupUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/TextHolder.h"

namespace Tarnwick::UI {

// Lists the star rewards of the main stages, to be claimed stage by stage or all at once.
class MainStageStarRewardPopupUI : public ScreenView<MainStageStarRewardPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(MainStageStarRewardPopupUI);

    void Bind() override;
    void InitOpenState() override;

    void Refresh();
    void ScrollToFocus();
    // Asks the model again whether a reward is due, and shows a toast if none is.
    void OnGetAll() const;

    // Closes the popup just as m_btnClose does.
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnGetAll;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageGetAll;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textGetAll;
    engine::Ref<MainStageRewardListScrollView> m_scrollList;
};
ENGINE_RECORD(MainStageStarRewardPopupUI);

}
