/*
 * Registers the goods inventory screen with the engine as a component.
 */
#include "features/inventory/InventoryViews.h"

#include "engine/scene/ComponentRegister.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(GoodsInventoryUI);

void RegisterInventoryViews()
{
    engine::ComponentRegister::Add<GoodsInventoryUI>();
}

}
