#pragma once

#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotUI.h"

#include <span>

namespace Tarnwick::UI {

// Shows as many of the items as there are slots, and hides the slots that are left over.
inline void ShowItems(std::span<const engine::Ref<ItemSlotUI>> slots, std::span<const std::shared_ptr<ItemInfo>> items)
{
    for (std::size_t place = 0; place < slots.size(); ++place) {
        SetShown(slots[place], place < items.size());
        if (place < items.size())
            slots[place]->UpdateView(*items[place]);
    }
}

}
