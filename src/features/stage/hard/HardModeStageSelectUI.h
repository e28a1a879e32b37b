#pragma once

#include "features/stage/hard/HardModeListScrollView.h"
#include "features/stage/hard/HardModeStageSelectUIModel.h"
#include "lobby/core/ScreenView.h"

namespace Tarnwick::UI {

// Hard mode's sub-screen: the list of its stages, over the home screen and without the bars.
class HardModeStageSelectUI : public ScreenView<HardModeStageSelectUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(HardModeStageSelectUI);

    void Bind() override { On(m_btnClose->Clicked(), &HardModeStageSelectUIModel::TryClose); }
    void InitOpenState() override;
    void ReleaseModel() override { m_model->RefreshUI = nullptr; }

    void Refresh();

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<HardModeListScrollView> m_scrollList;
};
ENGINE_RECORD(HardModeStageSelectUI);

}
