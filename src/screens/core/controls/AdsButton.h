#pragma once

#include "engine/Ref.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"

namespace Tarnwick::UI {

// A screen's button for watching an ad, and the picture on it.
struct AdsButton
{
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imageHolder;
};
ENGINE_RECORD(AdsButton);

}
