#pragma once

#include "screens/widgets/items/ItemCost.h"

#include <optional>

namespace Tarnwick::UI {

// What raising a core by some levels costs.
struct CoreCost : ItemCost
{
    bool isComplete = true; // all of the levels exist

    // None, with a line in the log, when a cost has no rows.
    static std::optional<CoreCost> Build(std::int32_t coreID, std::int32_t level, std::int32_t amount);

    bool IsPayable(const CommonCostState& currencies, const StackItems& materials) const
    {
        return isComplete && ItemCost::IsPayable(currencies, materials);
    }
};

}
