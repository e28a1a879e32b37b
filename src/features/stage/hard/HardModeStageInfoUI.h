#pragma once

#include "features/stage/hard/HardModeRewardSlotUI.h"
#include "features/stage/hard/HardModeStageInfoUIModel.h"
#include "screens/core/UIView.h"

namespace Tarnwick::UI {

// The entry popup of a hard stage: what weakens the player and strengthens the monsters, and its star rewards. It stays
// open after a start, until the lobby sleeps.
class HardModeStageInfoUI : public UIView<HardModeStageInfoUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::HardModeStageInfoUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(HardModeStageInfoUI);

    void Bind() override;
    void InitOpenState() override;
    void ReleaseModel() override { m_model->RefreshUI = nullptr; }

    void SetRewardSlot() const;
    void ShowCost() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStart;
    engine::Ref<engine::Label> m_textStage;
    engine::Ref<engine::Label> m_textDebuff;
    engine::Ref<engine::Label> m_textBuff;
    std::vector<engine::Ref<HardModeRewardSlotUI>> m_rewardSlots;
    engine::Ref<engine::Image> m_imgCost;
    engine::Ref<engine::Label> m_textCost;
};
ENGINE_RECORD(HardModeStageInfoUI);

}
