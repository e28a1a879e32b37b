/*
 * Joins the main stages to their row widgets. InitResource keeps the popup's callbacks, SetItems
 * passes the stages to the grid, and SetUp and Show wire and fill a row.
 */
#pragma once

#include "features/stage/stars/MainStageRewardSlotUI.h"
#include "screens/core/lists/SlotGrid.h"

namespace Tarnwick::UI {

// The rows of the star rewards, one for each main stage.
class MainStageRewardListScrollView : public SlotGrid<UserDungeonInfo, MainStageRewardSlotUI>
{
public:
    void InitResource(MainStageRewardSlotMethod method) { m_method = std::move(method); }
    void SetItems(std::vector<UserDungeonInfo> stages) { UpdateModel(std::move(stages)); }

private:
    void SetUp(MainStageRewardSlotUI& slot) override;
    // The index goes unused, since the stage carries what the row shows.
    void Show(MainStageRewardSlotUI& slot, const UserDungeonInfo& stage, std::int32_t) override { slot.SetOn(stage); }

    MainStageRewardSlotMethod m_method;
};
ENGINE_RECORD(MainStageRewardListScrollView);

}
