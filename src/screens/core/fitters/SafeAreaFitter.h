#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class LayoutRect;

}

namespace Tarnwick::UI {

// Fits the rectangle of its object whenever it becomes enabled, and from then on to every new size of the screen.
class SafeAreaFitter : public engine::Component
{
public:
    void Adjust();

private:
    void OnEnabled() override;
    void OnDisabled() override { m_screenChanged.End(); }

    // The safe area is in pixels of the screen.
    virtual void Fit(engine::LayoutRect& rect, const engine::Rect& safeArea) = 0;

    engine::Subscription m_screenChanged;
};
ENGINE_RECORD(SafeAreaFitter);

}
