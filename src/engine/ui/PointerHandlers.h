#pragma once

#include "engine/Math.h"

#include <cstdint>

// What components implement to hear of fingers and the mouse. An event goes to the nearest enabled component that takes
// its kind, on the touched object or above it.

namespace engine {

// In logical pixels: a finger trembles that much while it presses a button.
inline constexpr float DragThreshold = 10;

// Positions are on the logical screen.
struct PointerTouch
{
    std::int32_t id = 0;
    Vector2 position;
    Vector2 movement; // since the last event
    Vector2 begin;    // where it went down
};

class IPointerHandler
{
public:
    virtual ~IPointerHandler() = default;

    virtual void OnPointerDown(const PointerTouch& touch) = 0;
    // Follows every down: also when the pointer left the object, the object was hidden or covered, a drag takes the
    // pointer away, or the window loses the focus.
    virtual void OnPointerUp(const PointerTouch& touch) = 0;
    // Went up where it went down; after OnPointerUp.
    virtual void OnPointerClick([[maybe_unused]] const PointerTouch& touch) {}
    // The mouse, or a pointer that is held down here.
    virtual void OnPointerEntered() {}
    virtual void OnPointerLeft() {}
};

// Drags what went down on it or below it, also outside. A component that handles the press as well gets every movement;
// else the innermost one that wants the pointer takes it from the pressed component.
class IDragHandler
{
public:
    virtual ~IDragHandler() = default;

    // A pointer went down on it or below it, and went up again, whoever had it between.
    virtual void OnTouched() {}
    virtual void OnTouchEnded() {}
    // Asked at every movement until somebody takes the pointer.
    virtual bool TakesDrag(const PointerTouch& touch) const
    {
        return Distance(touch.position, touch.begin) >= DragThreshold;
    }
    virtual void OnDragBegan([[maybe_unused]] const PointerTouch& touch) {}
    virtual void OnDrag(const PointerTouch& touch) = 0;
    virtual void OnDragEnded([[maybe_unused]] const PointerTouch& touch) {}
};

// The innermost one that takes the steps gets them. If none does, they are offered along the other axis.
class IWheelHandler
{
public:
    virtual ~IWheelHandler() = default;

    virtual bool TakesWheel(Vector2 steps) const = 0;
    virtual void OnWheel(Vector2 steps) = 0;
};

}
