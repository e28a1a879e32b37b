/*
 * Turns drags and wheel steps into movements of the contents and lets them coast after a release.
 * During a frame OnDrag adds up what MoveContents really moved; the late update makes a velocity
 * of that sum, or coasts when nothing drags, and then clears it. One pointer drags at a time, and
 * OnReleased waits until that pointer and all counted touches are gone.
 */
#include "engine/ui/Scroller.h"

#include "engine/Clock.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr float WheelStep = 80;                      // canvas units
constexpr float Decay = std::numbers::ln10_v<float>; // a tenth of the speed is left after a second
constexpr float RestingSpeed = 1;                    // canvas units a second
constexpr float SwingSeconds = 0.04f;                // a fling has the speed of about this last part of the drag
constexpr float Unnoticed = 0.01f;                   // canvas units: less is rounding, not an edge

constexpr EAxis Axes[] = {EAxis::Horizontal, EAxis::Vertical};

}

ENGINE_DESCRIBE(Scroller, "engine.Scroller")
{
    record.Base<ClipArea>();
    ENGINE_MEMBER_AS(m_drags, "drags");
    ENGINE_MEMBER_AS(m_scrolls, "scrolls");
    ENGINE_MEMBER_AS(m_stopsOnTouch, "stopsOnTouch");
}

void Scroller::SetDrags(bool drags)
{
    m_drags = drags;
    if (drags || !m_pointer)
        return;
    // The pointer may still be down; without its id here, OnDrag and OnDragEnded disregard it.
    m_pointer.reset();
    m_dragged.reset();
    m_velocity = {};
}

float Scroller::Speed() const
{
    return Distance(m_velocity, Vector2());
}

void Scroller::OnTouched()
{
    // Counted before any return, to match OnTouchEnded.
    ++m_touches;
    if (!m_stopsOnTouch || !m_drags || m_pointer)
        return;
    // The speed has to be read before Stop clears it.
    m_isHeld |= Speed() > 0;
    Stop();
}

void Scroller::OnTouchEnded()
{
    // OnDisabled resets the count while fingers may still be down, so an end can come without its
    // beginning.
    m_touches = std::max(m_touches - 1, 0);
}

bool Scroller::TakesDrag(const PointerTouch& touch) const
{
    // Each axis is measured alone: a slanted movement of 8 by 8 is longer than the threshold of 10
    // but is not taken.
    return m_drags && !m_pointer && std::ranges::any_of(Axes, [&](EAxis axis) {
               return std::abs(Along(touch.position - touch.begin, axis)) >= DragThreshold && CanMove(axis);
           });
}

void Scroller::OnDragBegan(const PointerTouch& touch)
{
    m_pointer = touch.id;
    m_isHeld = true;
    Stop();
}

void Scroller::OnDrag(const PointerTouch& touch)
{
    if (m_pointer != touch.id)
        return;
    const Vector3 movement = GetRect().VectorToLocal({touch.movement.x, touch.movement.y, 0});
    const Vector2 moved = MoveContents({movement.x, movement.y});
    // Counts what the contents moved, not the pointer, so pushing against an edge builds up no
    // speed.
    m_dragged = m_dragged.value_or(Vector2()) + moved;
}

void Scroller::OnDragEnded(const PointerTouch& touch)
{
    if (m_pointer != touch.id)
        return;
    m_pointer.reset();
    // Set even without movement, so that IsDragged holds until the next late update.
    m_dragged = m_dragged.value_or(Vector2());
}

bool Scroller::TakesWheel(Vector2 steps) const
{
    return m_scrolls && std::ranges::any_of(Axes, [&](EAxis axis) { return Along(steps, axis) != 0 && CanMove(axis); });
}

void Scroller::OnWheel(Vector2 steps)
{
    if (!BeginsTurn(steps))
        return;
    m_velocity = {};
    m_dragged = Vector2();
    TurnWheel(steps);
}

void Scroller::TurnWheel(Vector2 steps)
{
    Stop();
    // Steps upwards show what is above, so the contents go down: one step up moves them by -80.
    MoveContents(steps * -WheelStep);
}

void Scroller::OnDisabled()
{
    ClipArea::OnDisabled();
    m_pointer.reset();
    m_dragged.reset();
    m_velocity = {};
    m_touches = 0;
}

void Scroller::OnLateUpdate()
{
    const auto seconds = static_cast<float>(Time::UnscaledDelta());
    // A pointer held still counts as zero movement, which lets the velocity fade before the
    // release. In a frame of 0.02 seconds the old velocity keeps a weight of exp(-0.5), about
    // 0.61.
    const Vector2 dragged = m_dragged.value_or(Vector2());
    if (!IsDragged())
        Coast(seconds);
    else if (seconds > 0)
        m_velocity = Lerp(dragged / seconds, m_velocity, std::exp(-seconds / SwingSeconds));
    m_dragged.reset();
    if (m_isHeld && !m_pointer && m_touches == 0) {
        m_isHeld = false;
        // The whole way of a speed that decays exponentially: from 230 units a second about 100
        // units are left.
        OnReleased(m_velocity / Decay);
    }
}

void Scroller::Coast(float seconds)
{
    // Asks for this class's own velocity, even where a derived class overrides Speed.
    if (Scroller::Speed() < RestingSpeed) {
        m_velocity = {};
        return;
    }
    const float left = std::exp(-Decay * seconds);
    // The exact way under the decay during this frame, so the distance does not depend on the
    // frame rate.
    const Vector2 movement = m_velocity * ((1 - left) / Decay);
    m_velocity *= left;
    // What an edge refused ends the motion on that axis alone; the other coasts on.
    const Vector2 missing = movement - MoveContents(movement);
    for (const EAxis axis : Axes) {
        if (std::abs(Along(missing, axis)) > Unnoticed)
            Along(m_velocity, axis) = 0;
    }
}

}
