#pragma once

#include "features/stage/select/StageSlotUI.h"
#include "screens/core/lists/DragWatch.h"
#include "screens/core/lists/SlotGrid.h"

#include <optional>

namespace Tarnwick::UI {

// The pager of the stage selection: a snapping list, one stage a group, that tells where it has come to rest. Empty
// entries may pad its ends.
class StageListScrollView : public SlotGrid<UserDungeonInfo, StageSlotUI>
{
public:
    engine::Event<> ScrollingStarted;
    engine::Event<std::int32_t, std::int32_t> ScrollingEnded; // group and step of the stage in the middle

    // It watches the scrolling from now on, until Release.
    void SetItems(std::vector<UserDungeonInfo> stages);
    void Release() { m_watch.reset(); }
    // -1 for a stage that is not listed.
    std::int32_t GetDataIndex(std::int32_t groupLv, std::int32_t stepLv) const;
    // Brings it to the middle, if it is listed.
    void SetFocusDungeon(std::int32_t groupLv, std::int32_t stepLv);

private:
    void OnUpdate() override;
    void Show(StageSlotUI& slot, const UserDungeonInfo& stage, std::int32_t) override { slot.SetOn(stage); }
    void ReportMiddle();

    std::optional<DragWatch> m_watch;
};
ENGINE_RECORD(StageListScrollView);

}
