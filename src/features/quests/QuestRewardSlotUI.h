#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "user/records/UserQuests.h"

#include <functional>

struct PointStepTable;

namespace Tarnwick::UI {

// The chest of one step of a point track. Once the points reach it, it cannot keep still; a touch has it spring open,
// and only then tells of the click.
class QuestRewardSlotUI : public engine::Component
{
public:
    using ImageHolder = CorvexSDK::Legacy::UI::ImageHolder;

    std::function<void(std::int32_t pointID, std::int32_t step, engine::Transform& box)> OnClick; // may be empty

    void UpdateView(const PointStepTable& row, std::int32_t points, std::int32_t rewardedStep);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(QuestRewardSlotUI);

    void OnCreated() override;
    void OnPressed();
    // By the clip of the opening: the lid is up; it falls shut again, unless the reward has come.
    void OnOpened();
    void OnShut();

    bool IsOpening() const;
    void PlayState();

    engine::Ref<ImageHolder> m_imageHolder1; // the chest
    engine::Ref<ImageHolder> m_imageHolder2; // what shines behind it
    engine::Ref<engine::Animator> m_anim;
    engine::Ref<engine::Label> m_textPoint;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClick;

    EQuestEachState m_questState{};
    std::int32_t m_id = 0; // of the points
    std::int32_t m_step = 0;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(QuestRewardSlotUI);

}
