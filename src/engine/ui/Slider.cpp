/*
 * Stores a value as given and derives from it the clamped value, its share of the range and the
 * anchors of bar and handle. Touches run the other way: a position becomes a share of the track,
 * then a value, which goes through SetValue like one set by code.
 */
#include "engine/ui/Slider.h"

#include <algorithm>

namespace engine {

ENGINE_DESCRIBE(Slider, "engine.Slider")
{
    record.Base<Control>();
    ENGINE_MEMBER_AS(m_minimum, "minimum");
    ENGINE_MEMBER_AS(m_maximum, "maximum");
    ENGINE_MEMBER_AS(m_value, "value");
    ENGINE_MEMBER_AS(m_axis, "axis");
    ENGINE_MEMBER_AS(m_bar, "bar");
    ENGINE_MEMBER_AS(m_handle, "handle");
    ENGINE_MEMBER_AS(m_onChange, "onChange");
}

float Slider::Value() const
{
    // The minimum is applied last and wins where the two are reversed: with a minimum of 5 and a
    // maximum of 2, 5 is read.
    return std::max(std::min(m_value, m_maximum), m_minimum);
}

float Slider::Share() const
{
    return InverseLerp(m_minimum, m_maximum, Value());
}

void Slider::SetValue(float value)
{
    // Compared as clamped: in a range of 0 to 1, a step from 1 to 3 stores 3 but raises nothing.
    const float former = Value();
    SetValueQuietly(value);
    RaiseIfChanged(former);
}

void Slider::SetValueQuietly(float value)
{
    m_value = value;
    Show();
}

void Slider::SetRange(float minimum, float maximum)
{
    const float former = Value();
    m_minimum = minimum;
    m_maximum = maximum;
    Show();
    RaiseIfChanged(former);
}

void Slider::RaiseIfChanged(float former)
{
    if (Value() != former)
        RaiseControlEvent(*this, m_onChange, m_changed, Value());
}

void Slider::OnEnabled()
{
    Control::OnEnabled();
    Show();
}

void Slider::Show() const
{
    if (m_bar) {
        Vector2 end = m_bar->AnchorMax();
        Along(end, m_axis) = Share();
        m_bar->SetAnchors(m_bar->AnchorMin(), end);
    }
    if (m_handle) {
        Vector2 begin = m_handle->AnchorMin();
        Vector2 end = m_handle->AnchorMax();
        // Both anchors meet at the share, so the handle moves with the value while the bar above
        // grows.
        Along(begin, m_axis) = Along(end, m_axis) = Share();
        m_handle->SetAnchors(begin, end);
    }
}

void Slider::OnPointerDown(const PointerTouch& touch)
{
    Control::OnPointerDown(touch);
    Follow(touch.position);
}

void Slider::Follow(Vector2 position)
{
    if (!IsInteractable())
        return;
    // The handle moves within its parent, which may be narrower than the slider.
    const SceneObject* track = m_handle ? m_handle->Object().Parent() : m_bar ? m_bar->Object().Parent() : nullptr;
    const LayoutRect* trackRect = track != nullptr ? LayoutRect::Of(*track) : nullptr;
    const LayoutRect& rect = trackRect != nullptr ? *trackRect : GetRect();
    // A touch has no depth, so it takes that of the rectangle.
    const Vector3 local = rect.PointToLocal({position.x, position.y, rect.Position().z});
    const Rect area = rect.Rect();
    const float share = m_axis == EAxis::Horizontal ? InverseLerp(area.x, area.XMax(), local.x)
                                                    : InverseLerp(area.y, area.YMax(), local.y);
    SetValue(Lerp(m_minimum, m_maximum, share));
}

}
