/*
 * Stores what an object asks of the layout around it, and marks the layout after each setter.
 * Values are neither compared nor checked for range, so setting the same one again marks it too.
 */
#include "engine/ui/LayoutOptions.h"

namespace engine {

ENGINE_DESCRIBE(LayoutOptions, "engine.LayoutOptions")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_isIgnored, "ignored");
    ENGINE_MEMBER_AS(m_preferred, "preferred");
    ENGINE_MEMBER_AS(m_flexible, "flexible");
    ENGINE_MEMBER_AS(m_at, "at");
}

void LayoutOptions::SetIgnored(bool ignored)
{
    m_isIgnored = ignored;
    MarkLayout();
}

void LayoutOptions::SetPreferred(EAxis axis, float size)
{
    Along(m_preferred, axis) = size;
    MarkLayout();
}

void LayoutOptions::SetFlexible(EAxis axis, float part)
{
    Along(m_flexible, axis) = part;
    MarkLayout();
}

}
