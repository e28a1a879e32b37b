#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

namespace engine {
class LayoutRect;
class OpacityGroup;
}

namespace Tarnwick::UI {

// An element of the battle's screens that its owner hands out, steps, shows and hides: a number, a bar, a slot.
class UIObject : public engine::Component
{
public:
    // Both from Init on.
    engine::Ref<engine::LayoutRect> LayoutRect;
    engine::Ref<engine::OpacityGroup> OpacityGroup; // may be missing

    // Whether it is handed out.
    virtual bool IsUsing() const { return m_isUsing; }
    // Classes that override it call this one first.
    virtual void Init();
    virtual void CustomUpdate([[maybe_unused]] float dt) {}

    // By the opacity group, which hidden takes no touches either; without one, by the object's own switch.
    bool Visible() const;
    void SetVisible(bool isVisible);

protected:
    bool m_isUsing = false;
};
ENGINE_RECORD(UIObject);

}
