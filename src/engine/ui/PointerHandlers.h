#pragma once

#include "engine/Math.h"

#include <cstdint>

// What components implement to hear of fingers and the mouse. An event goes to the nearest enabled component that takes
// its kind, on the touched object or above it.

namespace engine {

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
    // Also when it left the object meanwhile, or when a drag takes the pointer away.
    virtual void OnPointerUp(const PointerTouch& touch) = 0;
    // Went up where it went down; after OnPointerUp.
    virtual void OnPointerClick([[maybe_unused]] const PointerTouch& touch) {}
    // The mouse, or a pointer that is held down here.
    virtual void OnPointerEntered() {}
    virtual void OnPointerLeft() {}
};

// Drags what went down on it or below it, also outside. A component that handles the press as well gets every movement,
// another one takes the pointer from it once the movement is no more a trembling of the finger.
class IDragHandler
{
public:
    virtual ~IDragHandler() = default;

    virtual void OnDragBegan([[maybe_unused]] const PointerTouch& touch) {}
    virtual void OnDrag(const PointerTouch& touch) = 0;
    virtual void OnDragEnded([[maybe_unused]] const PointerTouch& touch) {}
};

class IWheelHandler
{
public:
    virtual ~IWheelHandler() = default;

    virtual void OnWheel(Vector2 steps) = 0;
};

}
