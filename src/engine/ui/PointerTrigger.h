#pragma once

#include "engine/ui/ControlEvent.h"
#include "engine/ui/Element.h"
#include "engine/ui/PointerHandlers.h"

#include <vector>

namespace engine {

// Tells others of the touches on its object, without any look of its own.
class PointerTrigger : public Element, public IPointerHandler, public IDragHandler
{
public:
    Event<const PointerTouch&>& Pressed() { return m_pressed; }
    Event<const PointerTouch&>& Dragged() { return m_dragged; }
    Event<const PointerTouch&>& Released() { return m_released; }

    void OnPointerDown(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onPress, m_pressed, touch); }
    void OnDrag(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onDrag, m_dragged, touch); }
    void OnPointerUp(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onRelease, m_released, touch); }

private:
    ENGINE_DESCRIBES_PRIVATE(PointerTrigger);

    std::vector<OperationCall> m_onPress;
    std::vector<OperationCall> m_onDrag;
    std::vector<OperationCall> m_onRelease;
    Event<const PointerTouch&> m_pressed;
    Event<const PointerTouch&> m_dragged;
    Event<const PointerTouch&> m_released;
};
ENGINE_RECORD(PointerTrigger);

}
