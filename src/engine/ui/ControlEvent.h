#pragma once

#include "engine/Event.h"
#include "engine/Record.h"
#include "engine/Ref.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace engine {

// What an authored layout attaches to an event: an operation that a component of the target describes.
struct OperationCall
{
    Ref<SceneObject> target;
    std::string operation;
};
ENGINE_RECORD(OperationCall);

void CallOperations(const std::vector<OperationCall>& calls, const Component& control);
// The exception being handled is one error line.
void LogFailedHandler(const Component& control);

// The authored operations first, then the subscribers. One that fails does not keep the others from being called.
template <class... Arguments>
void RaiseControlEvent(const Component& control, const std::vector<OperationCall>& calls,
                       const Event<Arguments...>& event, std::type_identity_t<Arguments>... arguments)
{
    const Ref<const Component> raising(&control);
    CallOperations(calls, control);
    if (raising)
        event.RaiseForEach([&control] { LogFailedHandler(control); }, arguments...);
}

}
