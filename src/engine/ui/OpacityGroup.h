#pragma once

#include "engine/ui/Element.h"

namespace engine {

// Three switches for an object and all below it.
class OpacityGroup : public Element
{
public:
    // 0 to 1, multiplied with those of the groups around.
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = Clamp01(alpha); }
    // Off: touches end here without effect.
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool interactable);
    // Off: touches go through to what lies behind.
    bool TakesTouches() const { return m_takesTouches; }
    void SetTakesTouches(bool takes) { m_takesTouches = takes; }

    // Whether all groups around the object allow interaction.
    static bool AllowInteraction(const SceneObject& object);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    ENGINE_DESCRIBES_PRIVATE(OpacityGroup);

    void RefreshControls() const;

    float m_alpha = 1;
    bool m_isInteractable = true;
    bool m_takesTouches = true;
};
ENGINE_RECORD(OpacityGroup);

}
