#pragma once

#include "screens/core/IUIModelBase.h"
#include "screens/popups/TooltipPopupOrder.h"

namespace Tarnwick::UI {

// A tooltip and the cell that it points at.
struct TooltipPopupUIModel : IUIModelBase
{
    TooltipPopupOrder order;
    std::function<void()> OnClose;
};

}
