/*
 * Gives a rectangle its preferred size along each axis that is switched on; along an axis that is
 * switched off, Fit does nothing.
 */
#include "engine/ui/SizeFitter.h"

#include "engine/ui/Layout.h"

namespace engine {

ENGINE_DESCRIBE(SizeFitter, "engine.SizeFitter")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_fitsWidth, "fitsWidth");
    ENGINE_MEMBER_AS(m_fitsHeight, "fitsHeight");
}

void SizeFitter::SetFits(EAxis axis, bool fits)
{
    (axis == EAxis::Horizontal ? m_fitsWidth : m_fitsHeight) = fits;
    MarkLayout();
}

void SizeFitter::Fit(EAxis axis)
{
    if (Fits(axis))
        GetRect().SetSizeAlong(axis, Layout::PreferredSize(GetRect(), axis));
}

}
