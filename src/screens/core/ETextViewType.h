#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

namespace Tarnwick::UI {

// How the selection popup shows its text: plainly, or as a ScrollView in a box that scrolls.
ENGINE_ENUM(ETextViewType, std::int32_t, "Tarnwick.UI.SelectPopupUIModel+ETextViewType", None, Normal, ScrollView);

}
