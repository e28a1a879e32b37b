/*
 * Base of the cards in stage lists. A derived class passes a stage, its name and its open
 * condition to ShowStage, reads the stage back through Stage, and decides in OnStartStage what a
 * press leads to. OnStartStage is pure virtual, so this class cannot stand in a list by itself.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// A stage in a list: its picture, the player's best attempt or what opens it, and the button that leads there.
class StageCardUI : public engine::Component
{
public:
    void SetOff() { Object().SetActive(false); }

protected:
    void ShowStage(const UserDungeonInfo& stage, const std::string& name, const std::string& openCondition);
    // The reference points into the card: it lives no longer than the card and follows
    // m_dungeonInfo. Copy it to keep a stage.
    const UserDungeonInfo& Stage() const { return m_dungeonInfo; }
    // The button of an open stage was pressed.
    virtual void OnStartStage() = 0;

private:
    ENGINE_DESCRIBES_PRIVATE(StageCardUI);

    void OnCreated() override;
    void ShowWaves();
    void ShowBestTime();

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

    // Held by value, so the card does not depend on the list it was filled from.
    UserDungeonInfo m_dungeonInfo;
    // A member, so that the click subscription shares the card's lifetime.
    engine::Subscription m_startClick;
};
ENGINE_RECORD(StageCardUI);

}
