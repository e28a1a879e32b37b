#pragma once

#include "engine/Ref.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

// A button at the side of the home screen: the theme's part of the same name.
struct SideButton
{
    engine::Ref<engine::SceneObject> go;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> button;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::SceneObject> redDot;
    engine::Ref<engine::SceneObject> goExperienceGuide; // marks what is still to be tried; may be missing
    engine::Ref<engine::Label> text;

    void SwitchExperienceGuide(bool on) const { SetShown(goExperienceGuide, on); }
};
ENGINE_RECORD(SideButton);

}
