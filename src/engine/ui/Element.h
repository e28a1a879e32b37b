#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/LayoutRect.h"

namespace engine {

// Any component of the UI. Its object has a LayoutRect, which the first of them brings if need be.
//
// Derived classes that override a hook call that of their base first.
class Element : public Component
{
public:
    LayoutRect& GetRect() const { return static_cast<LayoutRect&>(GetTransform()); }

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
    const RecordType* RequiredTransform() const final { return &RecordOf<LayoutRect>(); }
};
ENGINE_RECORD(Element);

}
