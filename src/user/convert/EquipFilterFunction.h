#pragma once

#include "user/records/EEquipFilter.h"
#include "user/records/EquipInstalledState.h"

// Sets of equipment slots.
namespace Tarnwick::EquipFilterFunction {

// Whether it is more than one slot.
bool CheckMultiple(EEquipFilter target);
// Whether all slots of value are in target; nothing is in None.
bool CheckContain(EEquipFilter target, EEquipFilter value);
EEquipFilter Add(EEquipFilter target, EEquipFilter value);
EEquipFilter Remove(EEquipFilter target, EEquipFilter value);
// The slots that hold a piece afterwards that they did not hold before.
EEquipFilter CheckUpdateInstalled(const RawEquipInstalledState& before, const RawEquipInstalledState& after);

}
