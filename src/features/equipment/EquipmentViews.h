/*
 * Offers the one call that registers the equipment screens' components.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterEquipmentViews();

}
