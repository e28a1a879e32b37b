#pragma once

#include "features/stage/stars/MainStageRewardSlotMethod.h"
#include "features/stage/stars/StarRewardCell.h"
#include "screens/core/controls/OxButton.h"

#include <array>

namespace Tarnwick::UI {

// One main stage with the rewards of its three stars. A reward that is due is claimed by a tap; any other tells what it
// is, and a star what it takes.
class MainStageRewardSlotUI : public engine::Component
{
public:
    using RewardCell = StarRewardCell;

    engine::LayoutRect& Views() const { return *m_rect; }
    void InitResource(MainStageRewardSlotMethod method) { slotMethod = std::move(method); }
    void SetOn(const UserDungeonInfo& info);
    void SetOff() { Object().SetActive(false); }

private:
    ENGINE_DESCRIBES_PRIVATE(MainStageRewardSlotUI);

    void OnCreated() override;
    // From the first star on.
    std::array<RewardCell*, 3> Cells() { return {&m_starReward1Cell, &m_starReward2Cell, &m_starReward3Cell}; }
    void OnStageStarRewardSlot(std::int32_t grade, const CellClickData& click) const;
    void OnStarCondition();

    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<engine::Label> m_textStage;
    engine::Ref<engine::Label> m_textLock;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::Image> m_imgBg;
    engine::Ref<engine::Image> m_imgActor;
    RewardCell m_starReward1Cell, m_starReward2Cell, m_starReward3Cell;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnStar1, m_btnStar2, m_btnStar3;

    MainStageRewardSlotMethod slotMethod;
    UserDungeonInfo m_dungeonInfo;
    std::vector<engine::Subscription> m_starClicks;
};
ENGINE_RECORD(MainStageRewardSlotUI);

}
