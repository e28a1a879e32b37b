#pragma once

#include "features/stage/hard/HardModeUIActionParams.h"
#include "features/stage/stars/StarRewardCell.h"
#include "screens/core/controls/OxButton.h"

#include <span>

namespace Tarnwick::UI {

// One star of a hard stage over its reward. A tap on the star tells what it takes; one on the reward claims it when it
// is due, and else tells what it is.
class HardModeRewardSlotUI : public engine::Component
{
public:
    using SlotCell = StarRewardCell;

    // A row of them, from the first star on.
    static void SetRewardSlot(std::span<const engine::Ref<HardModeRewardSlotUI>> slots, const UserDungeonInfo& stage,
                              const HardModeActions& actions);
    // A reward without an item hides it.
    void SetData(std::int32_t grade, const UserDungeonInfo& stage, HardModeActions actions);

private:
    ENGINE_DESCRIBES_PRIVATE(HardModeRewardSlotUI);

    void OnCreated() override;
    void OnClickItem(const CellClickData& click) const;
    void OnClickStar() const;

    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStar; // may be missing
    SlotCell m_slotCell;

    std::int32_t m_grade = 0;
    UserDungeonInfo m_dungeonInfo;
    HardModeActions m_actions;
    engine::Subscription m_starClick;
};
ENGINE_RECORD(HardModeRewardSlotUI);

}
