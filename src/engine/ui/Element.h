#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutRect.h"

namespace engine {

// Any component of the UI. Its object has a LayoutRect, which the first use of one brings if need be.
//
// Derived classes that override a hook call that of their base first.
class Element : public Component
{
public:
    LayoutRect& GetRect() const;

protected:
    // Says that the size this component asks for may have changed.
    void MarkLayout() const;

    template <class Part>
    void TakePart(Part* UiParts::* part)
    {
        GetRect().Parts().*part = static_cast<Part*>(this);
        MarkLayout();
    }
    template <class Part>
    void LeavePart(Part* UiParts::* part)
    {
        if (GetRect().Parts().*part != this)
            return;
        MarkLayout();
        GetRect().Parts().*part = nullptr;
    }

private:
    mutable LayoutRect* m_rect = nullptr;
};
ENGINE_RECORD(Element);

}
