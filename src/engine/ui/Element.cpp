/*
 * Passes a component's request for a new layout on to Layout with its rectangle.
 */
#include "engine/ui/Element.h"

#include "engine/ui/Layout.h"

namespace engine {

ENGINE_DESCRIBE(Element, "engine.Element")
{
    record.Base<Component>();
}

void Element::MarkLayout() const
{
    Layout::Mark(GetRect());
}

}
