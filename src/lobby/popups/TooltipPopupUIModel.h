#pragma once

#include "lobby/core/IUIModelBase.h"
#include "lobby/popups/TooltipPopupOrder.h"

namespace Tarnwick::UI {

// A tooltip and the cell that it points at.
struct TooltipPopupUIModel : IUIModelBase
{
    TooltipPopupOrder order;
    std::function<void()> OnClose;
};

}
