/*
 * Fills a cell of the hard stage list, handing it the actions before the stage because SetOn
 * passes them on to the reward slots.
 */
#include "features/stage/hard/HardModeListScrollView.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeListScrollView, "Tarnwick.UI.HardModeListScrollView")
{
    record.Base<ListAdapter>();
}

void HardModeListScrollView::Show(HardModeSlotUI& slot, const UserDungeonInfo& stage, std::int32_t)
{
    slot.InitResource(m_actions);
    slot.SetOn(stage);
}

}
