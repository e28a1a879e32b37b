#pragma once

#include "screens/core/lists/DragWatch.h"
#include "screens/core/lists/SlotList.h"
#include "screens/widgets/cores/CoreLevelSlotUI.h"

namespace Tarnwick::UI {

// A core's levels side by side: a snapping strip that tells on which level it has come to rest.
class CoreLevelSlotUIList : public SlotList<CoreLevelSlotInfo, CoreLevelSlotUI>
{
public:
    engine::Event<> OnStartScroll;
    engine::Event<const CoreLevelSlotInfo&> OnCompleteScroll;
    TooltipMethod OnClickMethod;

    // Replaces the levels, and watches their scrolling from now on.
    void UpdateModel(std::vector<CoreLevelSlotInfo> levels);
    // Moves smoothly, at most to the last level.
    void ScrollToEx(std::int32_t index);
    // Marks it as the next level.
    void SetTarget(std::int32_t index);
    void ClearTarget();
    void SetEvolveGuide(std::int32_t level);

private:
    ENGINE_DESCRIBES_PRIVATE(CoreLevelSlotUIList);

    void OnUpdate() override;
    void SetUp(Widget& slot) override { slot.SetMethod(Relay(OnClickMethod)); }
    void Show(Widget& slot, const Entry& level, std::int32_t index) override;

    float m_scrollDuration = 0.3f; // seconds

    DragWatch m_watch;
    std::int32_t m_target = -1;
};
ENGINE_RECORD(CoreLevelSlotUIList);

}
