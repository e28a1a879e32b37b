#pragma once

#include "engine/Ref.h"

#include <cstdint>

namespace Tarnwick::UI {

class TutorialBinder;

// The step with which the tutorial's overlay opens.
struct TutorialStartingOrder
{
    std::int32_t TutorialGroupId = 0;
    std::int32_t LatestTutorialStep = 0;            // the one to show, from 0
    engine::Ref<UI::TutorialBinder> TutorialBinder; // none when no screen has bound objects to the group
};

}
