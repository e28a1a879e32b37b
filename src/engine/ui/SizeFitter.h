#pragma once

#include "engine/ui/Element.h"

namespace engine {

// Gives its object the size that the contents ask for. Derived classes may treat an axis in their own way.
class SizeFitter : public Element
{
public:
    bool Fits(EAxis axis) const { return axis == EAxis::Horizontal ? m_fitsWidth : m_fitsHeight; }
    void SetFits(EAxis axis, bool fits);

    // By the layout, the horizontal axis first.
    virtual void Fit(EAxis axis);

protected:
    void OnEnabled() override { TakePart(&UiParts::fitter); }
    void OnDisabled() override { LeavePart(&UiParts::fitter); }

private:
    ENGINE_DESCRIBES_PRIVATE(SizeFitter);

    bool m_fitsWidth = false;
    bool m_fitsHeight = false;
};
ENGINE_RECORD(SizeFitter);

}
