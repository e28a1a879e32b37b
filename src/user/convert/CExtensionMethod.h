/*
 * Tells weapons from other equipment: weapon types must precede Glove in EEquipType.
 */
#pragma once

#include "gamedesign/tables/ItemEquipTable.h"

namespace Tarnwick::CExtensionMethod {

constexpr bool IsWeapon(EEquipType type)
{
    return type < EEquipType::Glove;
}

}
