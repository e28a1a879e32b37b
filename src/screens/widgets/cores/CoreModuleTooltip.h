#pragma once

#include "engine/ui/Image.h"
#include "screens/popups/TooltipPopupOrder.h"

struct ModuleTable;

namespace Tarnwick::UI {

using TooltipMethod = std::function<void(const TooltipPopupOrder&)>;

// The name and description of a core's module, above or below its icon. The tooltip switches the mark.
TooltipPopupOrder CoreModuleTooltip(const ModuleTable& module, const engine::Image& icon,
                                    const engine::Ref<engine::Image>& selectMark, std::int32_t requesterSortingOrder);

}
