#pragma once

#include "gamedesign/actions/GameDesignEventData.h"

#include <memory>
#include <string>
#include <vector>

namespace CorvexSDK::Legacy::Action::GameDesign {

// The half of an action's timeline that decides the battle. Its other half has the same ID.
struct GameDesignActionData
{
    std::string ID;
    float duration = 0; // the author's: the other half's counts
    // Ascending in time. None is null or of the plain base class.
    std::vector<std::shared_ptr<const GameDesignEventData>> eventDataArray;
};
ENGINE_RECORD(GameDesignActionData);

}
