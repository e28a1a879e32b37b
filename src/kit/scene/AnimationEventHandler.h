#pragma once

#include "engine/ui/ControlEvent.h"

// What the events of an animation call, to switch its object or to reach others.
class AnimationEventHandler : public engine::Component
{
public:
    void Activate() { Object().SetActive(true); }
    void Deactivate() { Object().SetActive(false); }
    void CallEvent() { engine::CallOperations(customEvent, *this); }

    std::vector<engine::OperationCall> customEvent;
};
ENGINE_RECORD(AnimationEventHandler);
