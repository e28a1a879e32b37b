#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <vector>

namespace engine {

// A value within a range, shown by how far a bar and a handle reach; also a gauge where it takes no touches. Both may
// be missing.
class Slider : public Control, public IDragHandler
{
public:
    // The value is kept as it was set and clamped when it is read, so it may be set before its range.
    float Value() const;
    // From 0 at the range's beginning to 1 at its end.
    float Share() const;
    // Raises Changed when another value is read from now on.
    void SetValue(float value);
    void SetValueQuietly(float value);
    float Minimum() const { return m_minimum; }
    float Maximum() const { return m_maximum; }
    void SetRange(float minimum, float maximum);
    // What grows with the value; null when there is none.
    LayoutRect* Bar() const { return m_bar.Get(); }

    Event<float>& Changed() { return m_changed; }

    void OnPointerDown(const PointerTouch& touch) override;
    void OnDrag(const PointerTouch& touch) override { Follow(touch.position); }

protected:
    void OnEnabled() override;
    void OnClicked() override {}

private:
    ENGINE_DESCRIBES_PRIVATE(Slider);

    void Follow(Vector2 position);
    void RaiseIfChanged(float former);
    void Show() const;

    float m_minimum = 0;
    float m_maximum = 1;
    float m_value = 0;
    EAxis m_axis = EAxis::Horizontal; // from left to right or from the bottom to the top
    Ref<LayoutRect> m_bar;
    Ref<LayoutRect> m_handle;
    std::vector<OperationCall> m_onChange;
    Event<float> m_changed;
};
ENGINE_RECORD(Slider);

}
