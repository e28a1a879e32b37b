#pragma once

#include "engine/Ref.h"
#include "screens/core/controls/ImageHolder.h"

namespace Tarnwick::UI {

// One place of a plain row of stars, with a look for each of the two sets: Normal is lit, Disable dim.
struct ImageHolderGroup
{
    void SetActive(bool active) const;
    void SetModeGrade1(EUIDisplayState state) const { m_grade1->SetMode(state); }
    void SetModeGrade2(EUIDisplayState state) const { m_grade2->SetMode(state); }

    engine::Ref<engine::SceneObject> go;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_grade1;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_grade2;
};
ENGINE_RECORD(ImageHolderGroup);

}
