#pragma once

#include "screens/popups/TooltipPopupOrder.h"

namespace Tarnwick {

class IUserHandler;

// What the tooltip of a touched item cell says, in the lobby and in the battle. Null for what has none, like equipment
// and packages, which have popups of their own, and for an item without its row.
std::shared_ptr<const UI::IModelParam> BuildItemTooltip(const IItemCellData& cell, const IUserHandler& player,
                                                        std::int32_t requesterSortingOrder);

}
