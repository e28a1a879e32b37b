#pragma once

#include "gamedesign/actions/ArtEventData.h"

#include <memory>
#include <string>
#include <vector>

namespace CorvexSDK::Legacy::Action::Art {

// The half of an action's timeline that is seen and heard.
struct ArtActionData
{
    std::string ID;
    std::string animationName;
    float duration = 0; // seconds, of the whole action
    // Ascending in time. None is null or of the plain base class.
    std::vector<std::shared_ptr<const ArtEventData>> eventDataArray;
};
ENGINE_RECORD(ArtActionData);

}
