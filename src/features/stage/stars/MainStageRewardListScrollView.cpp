/*
 * Hands a row its three callbacks as relays to m_method; they are matched by position, so their
 * order must follow MainStageRewardSlotMethod.
 */
#include "features/stage/stars/MainStageRewardListScrollView.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(MainStageRewardListScrollView, "Tarnwick.UI.MainStageRewardListScrollView")
{
    record.Base<ListAdapter>();
}

void MainStageRewardListScrollView::SetUp(MainStageRewardSlotUI& slot)
{
    slot.InitResource({Relay(m_method.OnClickItemCell), Relay(m_method.MainStageStarReward),
                       Relay(m_method.OpenStageStarTooltipPopup)});
}

}
