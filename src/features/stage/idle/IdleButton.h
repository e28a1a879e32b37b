#pragma once

#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"

namespace Tarnwick::UI {

// A button of the idle popups, whose picture and text follow its look.
struct IdleButton
{
    // NonCondition greys the button itself like Disable.
    void SetMode(EUIDisplayState mode) const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> img;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> text;
};
ENGINE_RECORD(IdleButton);

}
