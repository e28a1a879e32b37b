/*
 * Plays the animations of one tile on the lucky draw's board and reports taps with the tile's
 * index. UpdateValue sets the resting state, while PlayOpenAnimation and PlayRewardAnimation start
 * a movement and return its length, so that the caller can wait. The two meet when a board is
 * redrawn in mid-animation: a running turn or reward effect is then left to finish.
 */
#include "features/events/luckydraw/EventLuckyDrawDrawingSlot.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EventLuckyDrawDrawingSlot::RewardAnimationGroup,
                "Tarnwick.UI.EventLuckyDrawDrawingSlot+RewardAnimationGroup")
{
    ENGINE_MEMBERS(itemID, itemType, rewardAnimation);
}

ENGINE_DESCRIBE(EventLuckyDrawDrawingSlot, "Tarnwick.UI.EventLuckyDrawDrawingSlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_button, m_canvas, m_animator, rewardAnimationGroups);
}

void EventLuckyDrawDrawingSlot::OnCreated()
{
    m_clicked = m_button->Clicked().Subscribe([this] { CallIfSet(m_onClick, m_slotIndex); });
}

void EventLuckyDrawDrawingSlot::UpdateValue(std::int32_t slotIndex, bool isOpen,
                                            std::function<void(std::int32_t slotIndex)> onClick)
{
    m_slotIndex = slotIndex;
    m_onClick = std::move(onClick);
    if (!m_reward.IsRunning()) { // one that was cut short would begin anew
        for (const RewardAnimationGroup& group : rewardAnimationGroups)
            SetShown(group.rewardAnimation, false);
    }
    UpdateOpenState(isOpen);
}

void EventLuckyDrawDrawingSlot::UpdateOpenState(bool isOpen)
{
    m_isOpen = isOpen;
    // A tile still turning is left alone, since it ends up open anyway. Covering it takes effect
    // at once, even in the middle of a turn.
    if (!isOpen || !IsOpenAnimating())
        m_animator->Play(isOpen ? "Opened" : "Not Opened");
}

float EventLuckyDrawDrawingSlot::PlayOpenAnimation()
{
    // Set at the start of the turn, so a redraw meanwhile does not take the tile for a covered
    // one.
    m_isOpen = true;
    m_animator->Play("Open", 0, 0);
    return m_animator->StateLength();
}

float EventLuckyDrawDrawingSlot::PlayRewardAnimation(std::int32_t itemID, EItemType itemType)
{
    const auto group = std::ranges::find_if(rewardAnimationGroups, [=](const RewardAnimationGroup& each) {
        return each.itemID == itemID && each.itemType == itemType;
    });
    // Zero tells the caller that there is nothing to wait for.
    if (group == rewardAnimationGroups.end() || !group->rewardAnimation)
        return 0;
    SetShown(group->rewardAnimation, true);
    const float length = group->rewardAnimation->FirstClipLength();
    // HideAfter takes its arguments by value, because it runs on after this method has returned.
    m_reward = StartRoutine([&] { return HideAfter(length, group->rewardAnimation); });
    return length;
}

engine::Task<> EventLuckyDrawDrawingSlot::HideAfter(float seconds, engine::Ref<engine::Animator> effect)
{
    co_await engine::Seconds(seconds);
    SetShown(effect, false);
}

}
