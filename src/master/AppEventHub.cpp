/*
 * Registers AppEventHub with the engine as a component.
 */
#include "master/AppEventHub.h"

namespace Tarnwick::EventHub {

ENGINE_DESCRIBE(AppEventHub, "Tarnwick.EventHub.AppEventHub")
{
    record.Base<engine::Component>();
}

}
