/*
 * Registers the authored customEvent and the handler's three operations under their names, so that
 * the engine can reach them.
 */
#include "kit/scene/AnimationEventHandler.h"

ENGINE_DESCRIBE(AnimationEventHandler, "AnimationEventHandler")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(customEvent);
    record.AddOperation<&AnimationEventHandler::Activate>("Activate");
    record.AddOperation<&AnimationEventHandler::Deactivate>("Deactivate");
    record.AddOperation<&AnimationEventHandler::CallEvent>("CallEvent");
}
