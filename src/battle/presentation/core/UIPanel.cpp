/*
 * Switches a panel's opacity and input together, but reads visibility back from the opacity alone.
 * Even that query adds an opacity group to an object that lacks one.
 */
#include "battle/presentation/core/UIPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/OpacityGroup.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(UIPanel, "Tarnwick.UI.UIPanel")
{
    record.Base<engine::Element>();
}

void SetGroupVisible(engine::OpacityGroup& group, bool isVisible)
{
    group.SetAlpha(isVisible ? 1 : 0);
    group.SetTakesTouches(isVisible);
    group.SetInteractable(isVisible);
}

engine::OpacityGroup& UIPanel::OpacityGroup() const
{
    return Object().GetOrAddComponent<engine::OpacityGroup>();
}

bool UIPanel::Visible() const
{
    return OpacityGroup().Alpha() > 0;
}

}
