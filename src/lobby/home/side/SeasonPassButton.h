#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

#include <cstdint>
#include <string_view>

namespace Tarnwick::UI {

// The home screen's way to the season pass, with the step that is done and the progress towards the next.
struct SeasonPassButton
{
    engine::Ref<engine::SceneObject> go;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnSeasonPass;
    engine::Ref<engine::Label> textStep;
    engine::Ref<engine::Label> textStepProgress;
    engine::Ref<engine::Slider> sliderStepRatio;
    engine::Ref<engine::Label> textTab;
    engine::Ref<engine::SceneObject> redDot;
    engine::Ref<engine::SceneObject> goExperienceGuide;

    void Set(std::int32_t step, std::int32_t progressValue, std::int32_t rangeValue, std::string_view tabText,
             bool canReward) const;
    // All steps are done.
    void SetNormalMax(std::int32_t step, std::string_view valueText, std::string_view tabText, bool canReward) const;
    void SetOff() const { SetShown(go, false); }
};
ENGINE_RECORD(SeasonPassButton);

}
