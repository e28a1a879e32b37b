/*
 * Gives this background's canvas the same ratio adjustment as the title screen, in place of the
 * inherited scaling step.
 */
#include "lobby/system/VoidBackgroundUI.h"

#include "engine/ui/Canvas.h"
#include "user/convert/RatioConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(VoidBackgroundUI, "Tarnwick.UI.VoidBackgroundUI")
{
    record.Base<UIBase>();
}

void VoidBackgroundUI::SetScaleModeAndResolution()
{
    RatioConvert::AdjustLoadingRatio(GetComponent<engine::Canvas>());
}

}
