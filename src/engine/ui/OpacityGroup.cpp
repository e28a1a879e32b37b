/*
 * Tells controls when the permission to use them may have changed. Enabling, disabling and
 * switching a group each refresh the controls below it, while AllowInteraction looks the other
 * way, from an object up through its ancestors.
 */
#include "engine/ui/OpacityGroup.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Control.h"

namespace engine {

ENGINE_DESCRIBE(OpacityGroup, "engine.OpacityGroup")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_alpha, "alpha");
    ENGINE_MEMBER_AS(m_isInteractable, "interactable");
    ENGINE_MEMBER_AS(m_takesTouches, "takesTouches");
}

void OpacityGroup::SetInteractable(bool interactable)
{
    if (m_isInteractable == interactable)
        return;
    m_isInteractable = interactable;
    RefreshControls();
}

void OpacityGroup::OnEnabled()
{
    // Registered before the refresh, so that AllowInteraction already finds this group while the
    // controls update.
    TakePart(&UiParts::opacity);
    RefreshControls();
}

void OpacityGroup::OnDisabled()
{
    LeavePart(&UiParts::opacity);
    RefreshControls();
}

void OpacityGroup::RefreshControls() const
{
    for (Control* control : Object().GetComponentsInChildren<Control>())
        control->RefreshState();
}

bool OpacityGroup::AllowInteraction(const SceneObject& object)
{
    // Begins at the object itself. One group that is off decides, whatever groups further in say;
    // disabled groups are not among the parts and do not count.
    for (const SceneObject* around = &object; around != nullptr; around = around->Parent()) {
        const OpacityGroup* group = LayoutRect::PartsOf(*around).opacity;
        if (group != nullptr && !group->IsInteractable())
            return false;
    }
    return true;
}

}
