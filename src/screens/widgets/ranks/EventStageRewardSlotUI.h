/*
 * Describes the row for one star's reward. Its model compares the star with the stage's clear
 * grade and rewarded grade, and those answers set the marks as well as what a tap on the item
 * does.
 */
#pragma once

#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "user/records/UserStages.h"

namespace Script::UI::Slot {

// The reward for one star of an event stage. A tap claims it if it is due, and else shows the item.
class EventStageRewardSlotUI : public engine::Component
{
public:
    struct EventStageRewardSlotUIModel
    {
        std::int32_t grade = 0; // the star
        Tarnwick::UserDungeonInfo userDungeonInfo;
        std::function<void(const Tarnwick::CellClickData&)> OnClickItem;
        // Called in place of OnClickItem while the reward is due.
        std::function<void(std::int32_t groupLv, std::int32_t stepLv)> EventStageStarReward;
        std::function<void(Tarnwick::UI::ItemSlotUI&, const Tarnwick::UserDungeonInfo&)> OnClickStar;

        // A higher clear grade covers the lower stars: 2 reaches the stars 1 and 2, but not 3.
        bool IsReached() const { return userDungeonInfo.ClearGrade() >= grade; }
        // With clear grade 3 and rewarded grade 1, the stars 2 and 3 are both due.
        bool IsDue() const { return IsReached() && userDungeonInfo.RewardedGrade() < grade; }
    };
    struct ItemSlotGroup
    {
        // Needs m_itemSlot to be set, as it is dereferenced without a check.
        Tarnwick::UI::ItemSlotUI& itemSlotUI() const { return *m_itemSlot; }

        engine::Ref<Tarnwick::UI::ItemSlotUI> m_itemSlot;
        engine::Ref<engine::SceneObject> m_goRewarded;
        engine::Ref<engine::SceneObject> m_goRewardable;
    };

    void UpdateViews(EventStageRewardSlotUIModel model);
    void OnStar();

private:
    ENGINE_DESCRIBES_PRIVATE(EventStageRewardSlotUI);

    void OnCreated() override;
    void UpdateReward();
    void OnClickItem(const Tarnwick::CellClickData& cell);

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgHolderStar;
    ItemSlotGroup m_slotCell;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStar;

    EventStageRewardSlotUIModel m_model;
};
ENGINE_RECORD(EventStageRewardSlotUI::ItemSlotGroup);
ENGINE_RECORD(EventStageRewardSlotUI);

}
