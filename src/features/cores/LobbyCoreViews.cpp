#include "features/cores/LobbyCoreViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/cores/CoreLevelSlotUIList.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(CoreDetailUI);
ENGINE_COMPONENT(CoreEvolveGuideUI);
ENGINE_COMPONENT(LobbyCoreUI);
ENGINE_COMPONENT(LobbyCoreUnlockPopupUI);

void RegisterLobbyCoreViews()
{
    engine::ComponentRegister::Add<CoreDetailUI, CoreEvolveGuideUI, LobbyCoreUI, LobbyCoreUnlockPopupUI>();
    engine::ComponentRegister::Add<CoreLevelSlotUIList>();
}

}
