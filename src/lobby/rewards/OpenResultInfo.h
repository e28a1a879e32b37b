#pragma once

#include "resources/AtlasTarget.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Tarnwick {
class ItemInfo;
}

namespace Tarnwick::UI {

// What one draw of many gave.
struct OpenResultInfo
{
    std::optional<Tarnwick::AtlasTarget> AtlasTarget; // none: the icon is an asset of its own
    std::string IconName;
    std::string DisplayName; // translated
    bool UseSpecialColor = false;
    std::vector<std::shared_ptr<ItemInfo>> ResultItemList;
};

}
