/*
 * Makes the package screens, with their slots and lists, known to the engine as components.
 */
#include "features/packages/PackageViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/packages/HotPackageSlotUI.h"
#include "features/packages/deals/HotDealPackageStepSlotUI.h"
#include "features/packages/items/PackageItemSlotUIList.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(LobbyHotDealPackageUI);
ENGINE_COMPONENT(PackageItemDisplayPopupUI);
ENGINE_COMPONENT(PackageItemPopupUI);

void RegisterPackageViews()
{
    engine::ComponentRegister::Add<PackageItemPopupUI, PackageItemDisplayPopupUI, PackageComponentsSlotUI,
                                   PackageItemSlotUIList>();
    // The grid's cell, the package looks inside it and the lists are component types of their own,
    // so each is added beside the screen.
    engine::ComponentRegister::Add<LobbyHotDealPackageUI, HotPackageSlotUI, HotPackageGroupSlotUI, HotPackageSlotUIList,
                                   HotDealPackageStepSlotUI, HotDealPackageStepSlotUIList>();
}

}
