#pragma once

#include "user/convert/ItemConvert.h"

#include <cstdint>

namespace Tarnwick::ItemConvert {

// Adds all that a reward can give, in the order of its rows. False, with a line in the log, when something is missing;
// the list then has what came before that.
bool TryAddReward(std::int32_t rewardID, ItemInfoList& items);

}
