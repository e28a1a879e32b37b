/*
 * Calls the operations that a layout attached to an event, in their order, and logs a failing or
 * unknown one without stopping the rest.
 */
#include "engine/ui/ControlEvent.h"

#include "engine/Log.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(OperationCall, "engine.OperationCall")
{
    ENGINE_MEMBERS(target, operation);
}

void CallOperations(const std::vector<OperationCall>& calls, const Component& control)
{
    // Works on a copy, since an operation may change the list it came from.
    for (const OperationCall& call : std::vector(calls)) {
        try {
            const std::vector<Component*> components =
                call.target ? call.target->Components() : std::vector<Component*>();
            // Stops at the first component that knows the operation; with no target the list is
            // empty and the warning follows.
            if (std::ranges::none_of(components,
                                     [&](Component* component) { return component->Invoke(call.operation); }))
                Log::Warning("The layout of " + control.Object().Name() + " calls an unknown operation " +
                             call.operation);
        } catch (...) {
            LogFailedHandler(control);
        }
    }
}

void LogFailedHandler(const Component& control)
{
    Log::CurrentException("A handler of " + control.Object().Name());
}

}
