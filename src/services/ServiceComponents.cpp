/*
 * Adds three service components to the engine's register in one call; a further one must join this
 * list.
 */
#include "services/ServiceComponents.h"

#include "engine/scene/ComponentRegister.h"
#include "services/attribution/AdJustManager.h"
#include "services/device/DeviceSetting.h"
#include "services/local/dialog/TestServiceDialog.h"

namespace Tarnwick {

void RegisterServiceComponents()
{
    engine::ComponentRegister::Add<AdJustManager, DeviceSetting, TestServiceDialog>();
}

}
