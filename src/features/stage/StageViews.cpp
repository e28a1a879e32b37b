#include "features/stage/StageViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/stage/stamina/StaminaChargePopupUI.h"

namespace Tarnwick::UI {

void RegisterStageViews()
{
    engine::ComponentRegister::Add<StaminaChargePopupUI>();
}

}
