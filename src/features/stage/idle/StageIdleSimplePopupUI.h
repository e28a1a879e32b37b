#pragma once

#include "features/stage/idle/IdleButton.h"
#include "features/stage/idle/StageIdleSimplePopupUIModel.h"
#include "screens/core/UIView.h"
#include "screens/widgets/items/ItemSlotLists.h"

namespace Tarnwick::UI {

struct StageIdlePopupUIModel;

// Shows the idle reward growing. It adds each base step's gold and experience by itself, and asks the server whenever a
// step of the extra rewards is complete. With a StageIdlePopupUIModel it is the plain preview of that model instead:
// without the server, buffs and red dots.
class StageIdleSimplePopupUI : public UIView<StageIdleSimplePopupUIModel>
{
public:
    struct ButtonGroup : IdleButton
    {
        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::SceneObject> redDot;
    };

    UIManager::EUIType UIType() const override { return m_screenType; }

private:
    ENGINE_DESCRIBES_PRIVATE(StageIdleSimplePopupUI);

    void Bind() override;
    void InitClear() override { StopWaits(); }
    void InitOpenState() override;
    void ReleaseModel() override;

    void OnRapid() const;
    void OnRun() const { m_model->OnRunStageIdle(); }
    void OnHelpCenter() const { m_model->TryHelpCenterOpen(EHelpCenter::Patrol); }
    // Null unless the model is one.
    StageIdlePopupUIModel* Preview() const;
    void StopWaits();
    // Closes the popup when no tier pays for the player's stage.
    void Refresh();
    void ShowPayingStage() const;
    std::string PerHourText(std::int32_t perMinute, EEntryBuffType buff) const;
    engine::Task<> UpdateElapsedTime(engine::CancellationToken token);
    // False when the server was asked, whose answer starts the popup anew.
    bool CompleteSteps(engine::TimeSpan from, engine::TimeSpan to);
    void ShowElapsed(engine::TimeSpan elapsed) const;
    void SetGetButton(bool canGet);
    void ShowRewards() const;
    bool IsBuffed(const ItemInfo& item) const;
    engine::Task<> UpdateRapidRedDot(engine::CancellationToken token);

    UIManager::EUIType m_screenType = UIManager::EUIType::StageIdleSimplePopupUI;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<engine::SceneObject> m_goValidStage;
    engine::Ref<engine::Image> m_imgStageBgIcon;
    engine::Ref<engine::Image> m_imgStageActorIcon;
    engine::Ref<engine::SceneObject> m_goNonValidStage;
    engine::Ref<engine::Label> m_textTargetStage;
    engine::Ref<engine::Label> m_textGoldPerTime;
    engine::Ref<engine::Label> m_textAccountExpPerTime;
    engine::Ref<engine::Label> m_textElapsedTime;
    engine::Ref<ItemSlotUIListBaseExInfo> m_scrollView;
    engine::Ref<engine::SceneObject> m_goNoReward;
    ButtonGroup m_btnRapid;
    ButtonGroup m_btnRun;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnHelpCenter;

    engine::CancellationSource taskElapsedView;
    engine::CancellationSource taskRapidRemain; // until the next ad
    engine::CancellationSource m_refreshToken;  // until the first subscription ends
    bool m_canGet = false;
};
ENGINE_RECORD(StageIdleSimplePopupUI);
ENGINE_RECORD(StageIdleSimplePopupUI::ButtonGroup);

}
