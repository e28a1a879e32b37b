/*
 * Treats EEquipFilter as a bit set of equipment slots, with Add and Remove as the basic steps.
 */
#include "user/convert/EquipFilterFunction.h"

#include <algorithm>

namespace Tarnwick::EquipFilterFunction {

bool CheckMultiple(EEquipFilter target)
{
    // Any value that is neither None nor exactly one slot counts as several, All included.
    return target != EEquipFilter::None && std::ranges::find(EquipSlots, target) == EquipSlots.end();
}

bool CheckContain(EEquipFilter target, EEquipFilter value)
{
    // Adding what is already there changes nothing.
    return target == EEquipFilter::All || (target != EEquipFilter::None && Add(target, value) == target);
}

EEquipFilter Add(EEquipFilter target, EEquipFilter value)
{
    return static_cast<EEquipFilter>(static_cast<std::int32_t>(target) | static_cast<std::int32_t>(value));
}

EEquipFilter Remove(EEquipFilter target, EEquipFilter value)
{
    return static_cast<EEquipFilter>(static_cast<std::int32_t>(target) & ~static_cast<std::int32_t>(value));
}

EEquipFilter CheckUpdateInstalled(const RawEquipInstalledState& before, const RawEquipInstalledState& after)
{
    EEquipFilter changed = EEquipFilter::None;
    for (const EEquipFilter slot : EquipSlots) {
        // A UID of -1 marks an empty slot, so taking a piece off is not reported, only putting on
        // or swapping.
        if (after.GetUID(slot) != -1 && after.GetUID(slot) != before.GetUID(slot))
            changed = Add(changed, slot);
    }
    return changed;
}

}
