#pragma once

#include "engine/ui/Slider.h"
#include "features/stage/hard/HardModeRewardSlotUI.h"
#include "lobby/core/controls/TextHolder.h"

namespace Tarnwick::UI {

// One hard stage in the list: its picture, the player's best attempt or what opens it, its star rewards, and the button
// that leads to its popup.
class HardModeSlotUI : public engine::Component
{
public:
    // Before SetOn.
    void InitResource(HardModeActions actions) { m_actions = std::move(actions); }
    // An empty entry hides it.
    void SetOn(const UserDungeonInfo& info);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(HardModeSlotUI);

    void OnCreated() override;
    void SetBottomUI();
    void SetBestRecord();
    void OpenHardModeStageInfoUI() const;

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgBg;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgStage;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgActor;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStart;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageStart;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textStart;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goWave;
    engine::Ref<engine::SceneObject> m_goTime;
    engine::Ref<engine::Slider> m_sliderWave;
    engine::Ref<engine::Label> m_textWave;
    engine::Ref<engine::Label> m_textOpenCondition;
    engine::Ref<engine::Label> m_textBestClear;
    engine::Ref<engine::Label> m_textStageName;
    std::vector<engine::Ref<HardModeRewardSlotUI>> m_rewardSlots;

    UserDungeonInfo m_dungeonInfo;
    HardModeActions m_actions;
    engine::Subscription m_startClick;
};
ENGINE_RECORD(HardModeSlotUI);

}
