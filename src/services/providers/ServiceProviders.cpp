/*
 * Holds the one set of providers that Current hands out.
 */
#include "services/providers/ServiceProviders.h"

#include "engine/Global.h"

namespace Tarnwick {

namespace {

engine::Global<ServiceProviders> g_current;

}

ServiceProviders& ServiceProviders::Current()
{
    return *g_current;
}

}
