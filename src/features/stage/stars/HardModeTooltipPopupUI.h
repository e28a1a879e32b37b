#pragma once

#include "features/stage/stars/HardModeMissionSlotUI.h"
#include "features/stage/stars/HardModeTooltipPopupUIModel.h"
#include "features/stage/stars/ToolTipPositionSetter.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// Tells what each star of a stage takes, next to the star that was tapped.
class HardModeTooltipPopupUI : public ScreenView<HardModeTooltipPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(HardModeTooltipPopupUI);

    void Bind() override;
    void InitClear() override { m_screenChanged.End(); }
    void InitOpenState() override;
    void ReleaseModel() override { m_screenChanged.End(); }

    void SetTitle(const DungeonTable& stage);
    void SetMissionSlot();
    void SetPos();

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<ToolTipPositionSetter> m_positionSetter;
    engine::Ref<engine::Label> m_textTitle;
    std::vector<engine::Ref<HardModeMissionSlotUI>> m_missionSlots; // from the first star on

    engine::Subscription m_screenChanged;
};
ENGINE_RECORD(HardModeTooltipPopupUI);

}
