#pragma once

#include "engine/ui/ClipArea.h"
#include "engine/ui/PointerHandlers.h"

#include <optional>

namespace engine {

// A viewport whose contents the player drags, flings and turns with the mouse wheel. What was flung runs on in real
// time, slows down, and ends hard at the edges. Derived classes say where their contents are.
//
// Movements are those of the contents, in this object's space.
class Scroller : public ClipArea, public IDragHandler, public IWheelHandler
{
public:
    // Whether a pointer moves the contents.
    bool Drags() const { return m_drags; }
    void SetDrags(bool drags);
    // Whether the mouse wheel does.
    void SetScrolls(bool scrolls) { m_scrolls = scrolls; }
    // Whether a pointer that goes down here stops the motion, even if it does not drag.
    void SetStopsOnTouch(bool stops) { m_stopsOnTouch = stops; }

    // Up to the late update after the release, so that whoever asks once a frame misses no drag. A turn of the wheel
    // counts as one.
    bool IsDragged() const { return m_pointer.has_value() || m_dragged.has_value(); }
    // Canvas units a second; 0 at rest.
    virtual float Speed() const;

    void OnTouched() final;
    void OnTouchEnded() final;
    bool TakesDrag(const PointerTouch& touch) const final;
    void OnDragBegan(const PointerTouch& touch) final;
    void OnDrag(const PointerTouch& touch) final;
    void OnDragEnded(const PointerTouch& touch) final;
    bool TakesWheel(Vector2 steps) const final;
    void OnWheel(Vector2 steps) final;

protected:
    void OnDisabled() override;
    void OnLateUpdate() override;

    // Whether there is more than is seen.
    virtual bool CanMove(EAxis axis) const = 0;
    // As far as the edges allow; answers how far that was.
    virtual Vector2 MoveContents(Vector2 movement) = 0;
    // Steps are positive towards what is above and to the right.
    virtual void TurnWheel(Vector2 steps);
    // False when they only go on with a turn that has had its effect.
    virtual bool BeginsTurn([[maybe_unused]] Vector2 steps) { return true; }
    virtual void Stop() { m_velocity = {}; }
    // The player has let go. What was flung will come to rest after this movement, if no edge is in the way.
    virtual void OnReleased([[maybe_unused]] Vector2 coasting) {}

private:
    ENGINE_DESCRIBES_PRIVATE(Scroller);

    void Coast(float seconds);

    bool m_drags = true;
    bool m_scrolls = true;
    bool m_stopsOnTouch = true;
    std::optional<std::int32_t> m_pointer; // the one that drags
    std::optional<Vector2> m_dragged;      // in this frame
    Vector2 m_velocity;                    // canvas units a second
    bool m_isHeld = false;                 // the player stopped or dragged the contents, and OnReleased is still due
    int m_touches = 0;
};
ENGINE_RECORD(Scroller);

}
