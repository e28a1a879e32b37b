#include "engine/ui/Element.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"

namespace engine {

ENGINE_DESCRIBE(Element, "engine.Element")
{
    record.Base<Component>();
}

LayoutRect& Element::GetRect() const
{
    if (m_rect == nullptr)
        m_rect = &Object().GetOrAddComponent<LayoutRect>();
    return *m_rect;
}

void Element::MarkLayout() const
{
    Layout::Mark(GetRect());
}

}
