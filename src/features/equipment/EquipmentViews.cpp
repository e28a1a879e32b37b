/*
 * Makes the equipment screens known to the engine's component register. RegisterEquipmentViews has
 * to run before the engine can create these components by their registration.
 */
#include "features/equipment/EquipmentViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/equipment/ItemSlotUIListCategory.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(EquipGradeUpResultDirectionUI);
ENGINE_COMPONENT(EquipGradeUpResultUI);
ENGINE_COMPONENT(LobbyEquipPopupUI);
ENGINE_COMPONENT(LobbyEquipUpgradePopupUI);
ENGINE_COMPONENT(LobbyEquipUpgradeResultPopupUI);
ENGINE_COMPONENT(LobbyInvenGradeUpSubUI);
ENGINE_COMPONENT(LobbyInvenGradeUpUI);
ENGINE_COMPONENT(LobbyInvenProfileUI);
ENGINE_COMPONENT(LobbyInvenUI);

void RegisterEquipmentViews()
{
    // ItemSlotUIListCategory is added here too, though its description stands in its own source
    // file.
    engine::ComponentRegister::Add<LobbyInvenUI, LobbyInvenProfileUI, LobbyEquipPopupUI, ItemSlotUIListCategory>();
    engine::ComponentRegister::Add<LobbyInvenGradeUpUI, LobbyInvenGradeUpSubUI, EquipGradeUpResultDirectionUI,
                                   EquipGradeUpResultUI, LobbyEquipUpgradePopupUI, LobbyEquipUpgradeResultPopupUI>();
}

}
