#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <vector>

namespace Tarnwick {
enum class EItemType : std::uint8_t;
}

namespace Tarnwick::UI {

// A tile of the lucky draw's board, covered until a draw opens it.
class EventLuckyDrawDrawingSlot : public engine::Component
{
public:
    // What a tile shows when that item comes out of it; hidden until then.
    struct RewardAnimationGroup
    {
        std::int32_t itemID = 0;
        EItemType itemType{};
        engine::Ref<engine::Animator> rewardAnimation;
    };

    void UpdateValue(std::int32_t slotIndex, bool isOpen, std::function<void(std::int32_t slotIndex)> onClick);
    // Stirs, so that the player touches it.
    void PlayClickInductionAnimation() { m_animator->Play("Get", 0, 0); }
    // Both give the seconds that they take.
    float PlayOpenAnimation();
    float PlayRewardAnimation(std::int32_t itemID, EItemType itemType);
    void SetCanvasSortingOrder(std::int32_t order) { m_canvas->SetSortingOrder(order); }

    bool IsOpen() const { return m_isOpen; }
    bool IsOpenAnimating() const { return m_animator->StateName() == "Open" && m_animator->NormalizedTime() < 1; }

private:
    ENGINE_DESCRIBES_PRIVATE(EventLuckyDrawDrawingSlot);

    void OnCreated() override;
    void UpdateOpenState(bool isOpen);
    static engine::Task<> HideAfter(float seconds, engine::Ref<engine::Animator> effect);

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_button;
    engine::Ref<engine::Canvas> m_canvas; // raises it above its neighbours
    engine::Ref<engine::Animator> m_animator;
    std::vector<RewardAnimationGroup> rewardAnimationGroups;

    std::int32_t m_slotIndex = 0;
    std::function<void(std::int32_t slotIndex)> m_onClick;
    bool m_isOpen = false;
    engine::Routine m_reward;
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventLuckyDrawDrawingSlot);
ENGINE_RECORD(EventLuckyDrawDrawingSlot::RewardAnimationGroup);

}
