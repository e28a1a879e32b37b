#pragma once

#include "engine/Ref.h"
#include "resources/items/ItemInfo.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserItems.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace Tarnwick {

struct CommonCostState;

namespace UI {

class ConsumeSlotUI;

// What raising a core by some levels costs.
struct CoreCost
{
    using StackItems = HeldRecords<std::int32_t, UserItemStackData>;

    std::vector<std::shared_ptr<ItemInfo>> items; // each once; of the levels that exist
    bool isComplete = true;                       // all of the levels exist

    // None, with a line in the log, when a cost has no rows.
    static std::optional<CoreCost> Build(std::int32_t coreID, std::int32_t level, std::int32_t amount);

    bool IsPayable(const CommonCostState& currencies, const StackItems& materials) const;
    // One item to a slot, as far as they go.
    void Show(std::span<const engine::Ref<ConsumeSlotUI>> slots, const CommonCostState& currencies,
              const StackItems& materials) const;
};

}
}
