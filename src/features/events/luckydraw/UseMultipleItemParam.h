#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace Tarnwick {
class ItemInfo;
}

namespace Tarnwick::UI {

// The question how many times an item shall be used.
struct UseMultipleItemParam
{
    std::int64_t MinimumCount = 0;
    std::int64_t MaximumCount = 0;
    std::int64_t ItemOwnCount = 0;
    std::string DescImageName;
    std::int32_t UseCountPerSelectedCount = 0; // items that one use takes
    std::shared_ptr<const ItemInfo> UseItemInfo;
    std::function<void(std::int32_t count)> OnUseItem; // may be empty
};

}
