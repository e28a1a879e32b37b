/*
 * Looks up the components that an element's visibility rests on, then reads and writes it through
 * the opacity group or the active switch. Init comes first, since the group is not looked up
 * before it.
 */
#include "battle/presentation/core/UIObject.h"

#include "battle/presentation/core/UIPanel.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/OpacityGroup.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(UIObject, "Tarnwick.UI.UIObject")
{
    record.Base<engine::Component>();
}

void UIObject::Init()
{
    LayoutRect = engine::LayoutRect::Of(Object());
    OpacityGroup = GetComponent<engine::OpacityGroup>();
}

bool UIObject::Visible() const
{
    return OpacityGroup ? OpacityGroup->Alpha() > 0 : Object().IsActive();
}

void UIObject::SetVisible(bool isVisible)
{
    if (OpacityGroup)
        SetGroupVisible(*OpacityGroup, isVisible);
    else
        Object().SetActive(isVisible);
}

}
