#pragma once

#include "screens/widgets/items/ItemSlotUI.h"

#include <cstdint>
#include <span>

namespace Tarnwick::UI {

// Shows the items of a reward, as far as there are slots, and hides the other slots. False, with a line in the log, if
// the reward gives nothing; then all are hidden.
bool ShowReward(std::span<const engine::Ref<ItemSlotUI>> slots, std::int32_t rewardID);

}
