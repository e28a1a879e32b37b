/*
 * Shows the average frame rate in the object's label, rewritten on each update.
 */
#include "lobby/cheat/FrameRateOverlay.h"

#include "battle/flow/mode/FPSCounter.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(FrameRateOverlay, "Tarnwick.UI.FrameRateOverlay")
{
    record.Base<engine::Component>();
}

void FrameRateOverlay::OnUpdate()
{
    // Adding a half rounds to the nearest whole number: 59.6 becomes 60.1 and shows as 60 FPS.
    GetComponent<engine::Label>()->SetText(
        engine::Format("{0} FPS", engine::SaturateToInt32(FPSCounter::Instance().AverageFPS() + 0.5f)));
}

}
