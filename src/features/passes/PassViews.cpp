/*
 * Makes the components of the pass screens known to the engine; the views declared here by name
 * are defined in their own source files, the other types come from the included headers.
 */
#include "features/passes/PassViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/passes/BattlePassSlotUI.h"
#include "features/passes/CommonShopProductCostSlotUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(BattlePassExtensionUI);
ENGINE_COMPONENT(BattlePassUI);
ENGINE_COMPONENT(ConsumeActionUI);
ENGINE_COMPONENT(EventPassUI);
ENGINE_COMPONENT(SeasonPassUI);

void RegisterPassViews()
{
    engine::ComponentRegister::Add<BattlePassExtensionUI, BattlePassSlotList, BattlePassSlotUI, BattlePassUI,
                                   CommonShopProductCostSlotUI, ConsumeActionUI, EventPassUI, SeasonPassUI>();
}

}
