/*
 * Starts a fresh UpdateLoop at each enabling and keeps its routine for OnDisabled to stop.
 */
#include "screens/core/controls/LoopHolder.h"

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(LoopHolder, "CorvexSDK.Legacy.UI.LoopHolder")
{
    record.Base<engine::Component>();
}

void LoopHolder::OnEnabled()
{
    m_loop = StartRoutine([this] { return UpdateLoop(); });
}

}
