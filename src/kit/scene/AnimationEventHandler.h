#pragma once

#include "engine/ui/ControlEvent.h"

// What the events of an animation call, to switch its object or to reach others.
class AnimationEventHandler : public engine::Component
{
public:
    void Activate() { Object().SetActive(true); }
    void Deactivate() { Object().SetActive(false); }
    void CallEvent() { engine::RaiseControlEvent(*this, customEvent, m_called); }

    // After the authored operations.
    engine::Event<>& Called() { return m_called; }

    std::vector<engine::OperationCall> customEvent;

private:
    engine::Event<> m_called;
};
ENGINE_RECORD(AnimationEventHandler);
