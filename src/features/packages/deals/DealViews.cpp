/*
 * Makes the popup of the timed deals and the slot inside it known to the engine as components.
 */
#include "features/packages/deals/DealViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/packages/deals/PeriodHotDealPackageSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(PeriodHotDealPackageUI);

void RegisterDealViews()
{
    engine::ComponentRegister::Add<PeriodHotDealPackageSlotUI, PeriodHotDealPackageUI>();
}

}
