#include "features/equipment/EquipmentViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/equipment/ItemSlotUIListCategory.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(LobbyEquipPopupUI);
ENGINE_COMPONENT(LobbyInvenProfileUI);
ENGINE_COMPONENT(LobbyInvenUI);

void RegisterEquipmentViews()
{
    engine::ComponentRegister::Add<LobbyInvenUI, LobbyInvenProfileUI, LobbyEquipPopupUI, ItemSlotUIListCategory>();
}

}
