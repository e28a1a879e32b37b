#pragma once

#include "features/stage/StageCardUI.h"
#include "features/stage/hard/HardModeRewardSlotUI.h"

namespace Tarnwick::UI {

// One hard stage in the list, with its star rewards. Its button leads to the stage's popup.
class HardModeSlotUI : public StageCardUI
{
public:
    // Before SetOn.
    void InitResource(HardModeActions actions) { m_actions = std::move(actions); }
    // An empty entry hides it.
    void SetOn(const UserDungeonInfo& info);

private:
    ENGINE_DESCRIBES_PRIVATE(HardModeSlotUI);

    void OnStartStage() override;

    std::vector<engine::Ref<HardModeRewardSlotUI>> m_rewardSlots;

    HardModeActions m_actions;
};
ENGINE_RECORD(HardModeSlotUI);

}
