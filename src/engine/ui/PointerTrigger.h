/*
 * Turns the press, drag, release and click callbacks of the pointer interfaces into notifications.
 * Each callback hands its touch to RaiseControlEvent, with a described list of operation calls and
 * an event for subscribers in code. Nothing is remembered between touches, so notifications follow
 * the order of the callbacks.
 */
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
    Event<const PointerTouch&>& Clicked() { return m_clicked; }

    void OnPointerDown(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onPress, m_pressed, touch); }
    // As this class handles the press as well, it hears of every movement, even below the drag
    // threshold.
    void OnDrag(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onDrag, m_dragged, touch); }
    void OnPointerUp(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onRelease, m_released, touch); }
    void OnPointerClick(const PointerTouch& touch) override { RaiseControlEvent(*this, m_onClick, m_clicked, touch); }

private:
    ENGINE_DESCRIBES_PRIVATE(PointerTrigger);

    // These lists are part of the description; the events below are not, so their listeners have
    // to subscribe at run time.
    std::vector<OperationCall> m_onPress;
    std::vector<OperationCall> m_onDrag;
    std::vector<OperationCall> m_onRelease;
    std::vector<OperationCall> m_onClick;
    Event<const PointerTouch&> m_pressed;
    Event<const PointerTouch&> m_dragged;
    Event<const PointerTouch&> m_released;
    Event<const PointerTouch&> m_clicked;
};
ENGINE_RECORD(PointerTrigger);

}
