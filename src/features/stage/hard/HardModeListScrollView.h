#pragma once

#include "features/stage/hard/HardModeSlotUI.h"
#include "screens/core/lists/SlotGrid.h"

namespace Tarnwick::UI {

// The cells of the hard stages. Each gets the list's actions with its entry, so none keeps those of an earlier login.
class HardModeListScrollView : public SlotGrid<UserDungeonInfo, HardModeSlotUI>
{
public:
    void InitResource(HardModeActions actions) { m_actions = std::move(actions); }
    void SetItems(std::vector<UserDungeonInfo> stages) { UpdateModel(std::move(stages)); }

private:
    void Show(HardModeSlotUI& slot, const UserDungeonInfo& stage, std::int32_t index) override;

    HardModeActions m_actions;
};
ENGINE_RECORD(HardModeListScrollView);

}
