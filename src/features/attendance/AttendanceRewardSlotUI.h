#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "kit/scene/AnimationEventHandler.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <span>

namespace Tarnwick::UI {

// One day on the board: its rewards, and a stamp once they were taken.
class AttendanceRewardSlotUI : public engine::Component
{
public:
    ENGINE_NESTED_ENUM(EReceiveState, std::int32_t, "Tarnwick.UI.AttendanceRewardSlotUI+EReceiveState", NotYet,
                       TodayReceive, Received);

    void Init(std::int32_t step);
    void SetMethod(const ItemSlotUI::ClickMethod& method);
    void UpdateView(std::span<const std::shared_ptr<ItemInfo>> items);
    // Without any movement.
    void DisplayReceiveState(EReceiveState state);
    // Called when the stamp has come down; an empty one takes back the last.
    void SubscribeEvent(std::function<void()> stamped) { m_stamped = std::move(stamped); }
    // Calls it at once if the animation would not.
    void PlayStamp();

private:
    ENGINE_DESCRIBES_PRIVATE(AttendanceRewardSlotUI);

    void OnCreated() override;

    std::vector<engine::Ref<ItemSlotUI>> itemSlotUIList;
    engine::Ref<engine::Label> textName;
    engine::Ref<engine::SceneObject> glow;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> stemp;
    engine::Ref<engine::Animator> animator;
    std::vector<engine::Ref<CorvexSDK::Legacy::UI::ImageHolder>> imageHolders;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> textHolder;
    engine::Ref<AnimationEventHandler> animationEventHandler;
    engine::Ref<engine::SceneObject> dimed;

    std::function<void()> m_stamped;
    engine::Subscription m_event;
};
ENGINE_RECORD(AttendanceRewardSlotUI);

}
