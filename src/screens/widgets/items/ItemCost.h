#pragma once

#include "engine/Ref.h"
#include "resources/items/ItemInfo.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserItems.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Tarnwick {

struct CommonCostState;

namespace UI {

class ConsumeSlotUI;

// What something costs, to be compared with what the player holds.
struct ItemCost
{
    using StackItems = HeldRecords<std::int32_t, UserItemStackData>;

    std::vector<std::shared_ptr<ItemInfo>> items; // each once

    bool IsPayable(const CommonCostState& currencies, const StackItems& materials) const;
    // One item to a slot, as far as they go.
    void Show(std::span<const engine::Ref<ConsumeSlotUI>> slots, const CommonCostState& currencies,
              const StackItems& materials) const;
};

}
}
