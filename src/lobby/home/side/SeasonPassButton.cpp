/*
 * Draws the season pass button from plain values: step, progress, tab text and red dot. Set builds
 * on SetNormalMax, which draws the full state, and then corrects the slider.
 */
#include "lobby/home/side/SeasonPassButton.h"

#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(SeasonPassButton, "Tarnwick.UI.SeasonPassButton")
{
    ENGINE_MEMBERS(go, btnSeasonPass, textStep, textStepProgress, sliderStepRatio, textTab, redDot, goExperienceGuide);
}

void SeasonPassButton::Set(std::int32_t step, std::int32_t progressValue, std::int32_t rangeValue,
                           std::string_view tabText, bool canReward) const
{
    SetNormalMax(step, StringConvert::BuildAPerB(progressValue, rangeValue), tabText, canReward);
    // SetNormalMax has left the slider full, so this must come after it. 3 of 4 gives 0.75;
    // without the casts, integer division would give 0. A range of 0 skips the division and keeps
    // the slider full.
    if (rangeValue > 0)
        sliderStepRatio->SetValue(static_cast<float>(progressValue) / static_cast<float>(rangeValue));
}

void SeasonPassButton::SetNormalMax(std::int32_t step, std::string_view valueText, std::string_view tabText,
                                    bool canReward) const
{
    SetShown(go, true);
    textStep->SetText(std::to_string(step));
    textStepProgress->SetText(std::string(valueText));
    sliderStepRatio->SetValue(1);
    textTab->SetText(std::string(tabText));
    SetShown(redDot, canReward);
}

}
