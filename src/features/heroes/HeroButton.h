#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// A button of the heroes' screens that may say that something can grow, or be had.
struct HeroButton
{
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> Button;
    engine::Ref<engine::Label> Text;
    engine::Ref<engine::SceneObject> GrowUp;
    engine::Ref<engine::SceneObject> RedDot;
};
ENGINE_RECORD(HeroButton);

}
